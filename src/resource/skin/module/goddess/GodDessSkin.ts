/*
 * Describes the goddess screen and its smaller cells as plain data, which "as const satisfies
 * SkinData" checks while keeping the literal ids and sizes. Shared settings are spread first and
 * the differing ones written after them, because the later key wins: the button in group_jiBan
 * resets x to 0, since its group already stands at 552. The lower 330 units belong to the tabs, so
 * the goddess and the strip above them are both placed with bottom 330. A tab's content goes into
 * grpContent, 640 by 280, which fits the 640 by 278 of the level and star skins.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godSkillCell } from '#skin/common/goddess/godCells';
import { caption, onPicture, redDot, value, well, whole } from '#skin/common/pieces';
import { round, side } from './parts.ts';

/**
 * What the four tabs share; label, tag and x are added where they are used. The step from tab to
 * tab is 154, the width of 150 plus a gap of 4, so the last one starts at 462 and ends at 612,
 * exactly the width of the bar. A fifth tab or a wider one would therefore need new numbers for
 * the whole row. The tags run from 0 to 3 in the order shown.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn6Skin', w: 150, h: 44, y: 0 } as const;
/**
 * Holds the size and height of both arrows so that they stay level. They are measured from the
 * bottom, like the tabs and the strip, and so keep their distance to these if the panel's height
 * differs from 947. The x values mirror each other: the left arrow starts at 10, and the right one
 * ends at 579 + 51 = 630, which also leaves 10.
 */
const arrow = { is: 'ScaleButton', w: 51, h: 40, bottom: 534 } as const;

/** The goddess panel: a goddess as large as the screen, and below her the tabs to raise her. */
export const GodDessSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', id: 'img_back', src: 'zhhd_bg_0_jpg', ...whole, touch: false },
    {
      is: 'group',
      id: 'group_top',
      left: 0,
      right: 0,
      top: 134,
      bottom: 330,
      kids: [
        { is: 'rect', id: 'group_mask', color: COLOR.white, ...whole, top: -60 },
        { is: 'group', id: 'group_god', cx: 0, cy: 116, scale: 0.9, touchKids: false },
      ],
    },
    { ...side, id: 'img_lookGod', skin: round('ns_btn_yl_png'), label: '预览', x: 4, y: 246 },
    { is: 'GodDessInfoCompView', id: 'godInfoComp', x: 12, y: 140 },

    { ...side, id: 'btnDetail', skin: round('js_btn_xq_png'), label: '详情', y: 140 },
    {
      is: 'group',
      id: 'group_jiBan',
      x: 552,
      y: 232,
      w: 76,
      h: 92,
      kids: [{ ...side, id: 'img_jiBan', skin: round('ns_btn_jb_png'), label: '羁绊', x: 0, y: 0 }],
    },
    { ...side, id: 'btnReach', skin: round('ns_btn_dblb_png'), label: '达标礼', x: 472, y: 140 },
    { is: 'CommentBtnView', id: 'btnComment', x: 472, y: 232 },
    { ...arrow, id: 'btnLeft', skin: 'ButtonLeft4Skin', x: 10 },
    { ...arrow, id: 'btnRight', skin: 'ButtonRight4Skin', x: 579 },

    {
      is: 'group',
      id: 'group_recommend',
      x: 16,
      bottom: 448,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      touchKids: false,
      kids: [
        { ...onPicture, id: 'lbl_recommendFightPos', text: '推荐站位', size: 18, color: COLOR.caption },
        { is: 'list', id: 'list_recomendFightPos', layout: 'row', gap: 0, rowClass: 'GodPlaceRender' },
      ],
    },
    { ...side, id: 'img_fight', skin: round('ns_btn_cz_png'), label: '出战', y: NaN, bottom: 424 },

    // Between the goddess and the tabs: her skills, jewelry or cards.
    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 330,
      h: 143,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'group_equipInfo',
          x: 0,
          y: 43,
          w: 640,
          h: 100,
          through: true,
          kids: [
            { is: 'image', id: 'img_centerBg', src: 'jq_ns_nsbg_namedb_png', x: 0, y: -6, w: 640, h: 106 },
            {
              is: 'scroller',
              id: 'scrolSkill',
              cx: 0,
              y: -2,
              maxW: 616,
              h: 104,
              vertical: 'off',
              kids: [{ is: 'list', id: 'skillList', layout: 'row', rowClass: 'GodSkillRender' }],
            },
            {
              is: 'group',
              id: 'group_tarot',
              w: 640,
              h: 100,
              through: true,
              kids: [
                { is: 'image', id: 'img_tarotSet', x: 28, y: 10, w: 76, h: 76 },
                { ...onPicture, id: 'lbl_tarotName', x: 120, y: 10 },
                { ...onPicture, id: 'lbl_tarotActive', x: 120, y: 40, w: 420, size: 18, lineSpacing: 4, wrap: true },
                { ...side, id: 'btnTarotSuit', skin: round('tl_btn_tltz_png'), label: '套装', y: 4 },
              ],
            },
          ],
        },
      ],
    },

    {
      is: 'group',
      left: 0,
      right: 0,
      bottom: 0,
      h: 330,
      kids: [
        { is: 'rect', color: 0x181238, x: 0, y: 4, w: 640, h: 326 },
        { is: 'image', src: 'ns_bg_03_png', x: 0, y: 0, touch: false },
        {
          is: 'TabBar',
          id: 'tabBtn',
          x: 14,
          y: 2,
          w: 612,
          h: 44,
          kids: [
            { ...tab, label: '升  级', tag: 0, x: 0 },
            { ...tab, label: '升  星', tag: 1, x: 154 },
            { ...tab, label: '首  饰', tag: 2, x: 308 },
            { ...tab, id: 'tabTarot', label: '塔  罗', tag: 3, x: 462 },
          ],
        },
        { is: 'group', id: 'grpContent', x: 0, y: 50, w: 640, h: 280, through: true },
      ],
    },
    {
      is: 'group',
      id: 'group_attack',
      left: 0,
      right: 0,
      bottom: 334,
      h: 34,
      kids: [
        { is: 'image', src: 'jq_ns_nsbg_namedb_png', w: 500, h: 34, cx: 0, touch: false },
        { is: 'RichTextField', id: 'lbl_jiDes', w: 500, cx: 0, cy: 0, size: 20, align: 'center', color: COLOR.caption },
      ],
    },
    {
      is: 'group',
      id: 'group_extFight_tips',
      cx: 0,
      bottom: 374,
      w: 420,
      h: 74,
      visible: false,
      kids: [
        { ...well, ...whole },
        { ...value, text: '女神出战时，会继承角色的部分攻击力。女神的品质越高，继承的比例越高。', size: 18, x: 18, w: 384, cy: 0, wrap: true, multiline: true },
      ],
    },
  ],
} as const satisfies SkinData;

/** The goddess's name card. */
export const GodDessInfoCompSkin = {
  w: 260,
  h: 190,
  touch: false,
  kids: [
    { is: 'image', id: 'img_name', x: 0, y: 4, touch: false },
    { is: 'image', id: 'img_quality', x: 128, y: 4, touch: false },
    { is: 'image', id: 'img_type', x: 2, y: 44, w: 52, h: 52 },
    {
      is: 'group',
      x: 64,
      y: 46,
      w: 120,
      h: 52,
      touchKids: false,
      kids: [
        { ...onPicture, id: 'lbl_level', x: 0, y: 0 },
        { is: 'image', src: 'zb_icn_star_01_png', x: -3, y: 25, w: 26, h: 26 },
        { ...onPicture, id: 'lbl_star', x: 26, y: 28 },
      ],
    },
    { ...onPicture, id: 'lbl_potential', text: '资质', visible: false },
    { is: 'GodDessAssitTipView', id: 'boxTypeView', x: 0, y: 104, visible: false },
  ],
} as const satisfies SkinData;

/**
 * One place in the row of recommended places. That list has a gap of 0, so the width of 30 is
 * itself the distance between the pictures: three of them take 90. The image has no src or size
 * here and is centred, so pictures of different sizes share one middle.
 */
export const GodPlaceRenderSkin = { w: 30, h: 40, kids: [{ is: 'image', id: 'img', cx: 0, cy: 0 }] } as const satisfies SkinData;

/**
 * Kept apart from tipParts so that one of the two tip skins can do without it. It has to come
 * before the parts in kids, because later kids are drawn over earlier ones and it would otherwise
 * cover the text. At alpha 0.9 a little of what lies behind still shows.
 */
const tipGround = { is: 'rect', color: 0x1c173d, ...whole, alpha: 0.9 } as const;
/**
 * The content common to both tip skins; as the ids are the same, code that fills one skin by id
 * can fill the other. The numbers assume a box of 360 by 112: the icon has (112 - 76) / 2 = 18
 * above and below it, and the text runs from 106 to 342, which leaves 18 on the right. The content
 * wraps at 236 and starts at y 48, so it has 64 units of height before it leaves the box.
 */
const tipParts = [
  { ...well, ...whole },
  { is: 'image', id: 'img_typeTips', x: 16, y: 18, w: 76, h: 76 },
  { ...caption, id: 'lbl_typeTipsName', x: 106, y: 18 },
  { ...value, id: 'lbl_typeTipsContent', x: 106, y: 48, w: 236, size: 18, wrap: true, multiline: true },
] as const;

/** The strengths of a goddess, over her picture or on a dark ground. */
export const GodDessAssitTipSkin = { w: 360, h: 112, touchKids: false, kids: [tipGround, ...tipParts] } as const satisfies SkinData;
/**
 * The variant without the dark ground. Size and touchKids come from GodDessAssitTipSkin, so a
 * change there reaches both, while kids is replaced as a whole and not merged. It must stay after
 * the spread, or the list with tipGround would win.
 */
export const GodDessAssitTip1Skin = { ...GodDessAssitTipSkin, kids: tipParts } as const satisfies SkinData;

/** A cell of the strip: a skill of a goddess, or a slot for her jewelry. */
export const GodSkillRenderSkin = {
  w: 140,
  h: 104,
  kids: [
    {
      is: 'group',
      id: 'grpSkill',
      w: 140,
      h: 104,
      kids: [
        ...godSkillCell,
        { ...onPicture, id: 'lblStates', size: 16, color: COLOR.highlight, cx: 0, y: 53 },
        {
          is: 'group',
          id: 'grpTip',
          cx: 0,
          y: 52,
          layout: 'row',
          gap: 2,
          visible: false,
          kids: [
            { ...onPicture, id: 'lbl_cur', size: 16 },
            { is: 'image', src: 'jw_icn_jt02_png', scale: 0.6 },
            { ...onPicture, id: 'lbl_nxt', size: 16, color: COLOR.good },
          ],
        },
        { ...onPicture, id: 'lbl_act', text: '激活', size: 16, color: COLOR.good, cx: 0, y: 53, visible: false },
        { ...onPicture, id: 'lbl_name', size: 18, cx: 0, y: 77 },
      ],
    },
    {
      is: 'group',
      id: 'boxEquip',
      w: 140,
      h: 104,
      kids: [
        {
          is: 'group',
          id: 'group_equip',
          x: 34,
          y: 4,
          w: 88,
          h: 88,
          scale: 0.82,
          kids: [
            { is: 'image', id: 'imgBg', w: 88, h: 88 },
            { is: 'image', id: 'imgEquip', w: 68, h: 68, cx: 0, cy: 0 },
            {
              is: 'group',
              id: 'boxAbyss',
              w: 88,
              h: 88,
              kids: [
                { is: 'rect', id: 'starDi', color: 0x0f0a24, alpha: 0.6, x: 4, y: 64, w: 80, h: 20 },
                { is: 'list', id: 'lstAbyssStar', layout: 'row', gap: -8, cx: 0, y: 65, scale: 0.42, row: 'StarItemSkin', rowClass: 'AbyssStarRender' },
              ],
            },
          ],
        },
        { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 77 },
        { ...redDot, id: 'imgRed', x: 92, y: 0 },
      ],
    },
  ],
} as const satisfies SkinData;
