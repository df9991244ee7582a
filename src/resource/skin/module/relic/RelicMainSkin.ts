/*
 * Lays out the relic screen, which serves two kinds of relic with one skin. Each kind has its own
 * controls around the figure, `normalGrp` or `fmGrp`, and its own content in the lower panel,
 * `normalInfoGrp` or `rareInfoGrp`. These pairs overlap and start visible, so the code that uses
 * the skin has to show one and hide the other. The constants above the main skin are its larger
 * parts, moved out to keep the tree readable, and the ids in them belong to the same skin.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { capPlate, capText, figure, medallion, partCell, propList, rareSkill } from './pieces.ts';

const page = { w: 640, h: 947 } as const;
/**
 * The screen uses this box twice, once centred and once at the bottom. At the design height of
 * 1100 the first starts at (1100 - 947) / 2 = 76.5 and the second at 153, so equal `y` values in
 * the two don't meet on the screen.
 */
const layer = { is: 'group', ...page, through: true } as const;
const inPanel = { is: 'group', ...whole, through: true } as const;
/**
 * `cy` here is the picture's centre measured from the layer's top, unlike the `cy` of a skin part,
 * which is an offset from the parent's middle. A height of 230 with a centre of 380 gives y = 380
 * - 115 = 265.
 */
const ornament = (src: string, w: number, h: number, cy: number) => ({ is: 'image', src, w, h, cx: 0, y: cy - h / 2, alpha: 0.6, touch: false }) as const;
/**
 * `n` counts from 1, so the five holes stand at x 9, 133, 257, 381 and 505. The caller gives `y`,
 * which makes them sag in an arc: 500, 536, 556, 536, 500.
 */
const hole = <const N extends number>(n: N, y: number) => ({ is: 'RareEquipSkillGridView', id: `mount${n}`, x: 9 + (n - 1) * 124, y }) as const;
const dot = { is: 'image', src: 'icn_yd_png', w: 20, h: 20, y: 400, touch: false } as const;

/**
 * The part cells form two columns at x 104 and 448 with the same two heights, leaving the middle
 * to the figure. The dots for the arrows keep the default height of 400, which is that of the
 * arrows; the one on the star button sets its own place and starts hidden.
 */
const normalControls = {
  ...layer,
  id: 'normalGrp',
  kids: [
    {
      is: 'group',
      id: 'grp_star',
      x: 16,
      y: 246,
      w: 72,
      h: 84,
      kids: [
        { is: 'image', id: 'img_star', src: 'sw_btn_swsx_png', w: 72, h: 74 },
        {
          is: 'group',
          id: 'grp_starNum',
          cx: 0,
          y: 64,
          layout: 'row',
          gap: 2,
          touch: false,
          touchKids: false,
          kids: [
            { ...onPicture, id: 'lbl_star', size: 18 },
            { ...onPicture, text: '星', size: 18 },
          ],
        },
        { ...dot, id: 'img_red', x: 52, y: 0, visible: false },
      ],
    },
    partCell('item_0', 104, 308),
    partCell('item_1', 104, 414),
    partCell('item_2', 448, 308),
    partCell('item_3', 448, 414),
    { is: 'RelicPartItemView', id: 'skill', x: 280, y: 430, scale: 0.9 },
    { is: 'ScaleButton', id: 'btnPre', skin: 'ButtonLeft9Skin', x: 16, y: 400 },
    { is: 'ScaleButton', id: 'btnNext', skin: 'ButtonRight9Skin', x: 564, y: 400 },
    { ...dot, id: 'img_leftRed', x: 58 },
    { ...dot, id: 'img_rightRed', x: 562 },
  ],
} as const;

/**
 * Fills the panel from the top: name and level, a wrapped line of properties, then the scrolling
 * property list in its well. The well ends at 112 + 150 = 262, before the plate at 286. Inside
 * `grp_prop`, coordinates count from that group.
 */
const normalInfo = {
  ...inPanel,
  id: 'normalInfoGrp',
  kids: [
    { is: 'image', id: 'gradeImg', x: 20, y: 12, w: 64, h: 30 },
    { ...onPicture, id: 'relicName', x: 94, y: 15, size: 24, bold: true },
    { ...value, id: 'txtLvl', x: 400, y: 17 },
    { ...value, id: 'propName', x: 22, y: 54, w: 572, size: 18, color: COLOR.highlight, lineSpacing: 4, wrap: true },
    {
      is: 'group',
      id: 'grp_prop',
      x: 14,
      y: 112,
      w: 588,
      h: 150,
      kids: [
        { ...well, ...whole },
        { is: 'scroller', id: 'scrollerProp', x: 56, w: 525, h: 88, cy: 0, kids: [propList] },
      ],
    },
    capPlate(286, 520),
    capText(286),
  ],
} as const;

/**
 * Mind the case of the ids: `rareInfoGrp` is the whole content, and `rareinfoGrp` is the group
 * inside it with the fitted skills. The inner well, 58 to 272, covers the effect text at 62 to
 * 172, so showing the inner group hides that text. `grpNone` lies in the area of the skill list
 * and is the hint for when nothing is fitted.
 */
const rareInfo = {
  ...inPanel,
  id: 'rareInfoGrp',
  kids: [
    { is: 'image', id: 'rareType', x: 20, y: 12, w: 64, h: 30 },
    { is: 'group', id: 'grp_ylzxNm', cx: 0, y: 6, w: 220, h: 44, kids: [{ is: 'image', id: 'imgRareName', cx: 0, cy: 0 }] },
    { ...onPicture, id: 'txtJie', right: 24, y: 16, size: 22, bold: true },
    { ...well, id: 'bgRareEft', x: 14, y: 62, w: 588, h: 110 },
    { ...value, id: 'txtRareEft', x: 38, y: 62, w: 540, h: 110, color: COLOR.highlight, align: 'center', valign: 'middle', lineSpacing: 8, wrap: true },
    {
      ...inPanel,
      id: 'rareinfoGrp',
      kids: [
        { ...well, x: 8, y: 58, w: 600, h: 214 },
        { ...caption, text: '已装配的圣物技能', cx: 0, y: 76 },
        { is: 'list', id: 'relicSkillLst', cx: 0, y: 116, layout: 'row', gap: 0, rowClass: 'RareSkillGridView' },
        { is: 'group', id: 'grpNone', cx: 0, y: 166, kids: [{ ...value, text: '点击上方孔位，装配其他圣物的技能', color: COLOR.quiet }] },
      ],
    },
  ],
} as const;

/**
 * Order matters here: both backgrounds fill the screen and the second covers the first, the
 * ornaments come before the figure, and the buttons after it. In the panel, `costItem` and `cost`
 * have the same place, and the activate button, the text and the full mark share the middle of the
 * bottom edge, so they are alternatives too. The level list, 100 to 236, also lies over the info
 * groups.
 */
export const RelicMainSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'group', id: 'grpBg', ...whole, touch: false, kids: [{ is: 'image', id: 'imgBg', src: 'sw_bg_jpg', ...whole, touch: false }] },
    { is: 'group', id: 'grpBg1', ...whole, touch: false, kids: [{ is: 'image', src: 'xysw_bg_jpg', ...whole, touch: false }] },
    {
      ...layer,
      cy: 0,
      kids: [
        { ...well, id: 'imgTopBg', x: 8, y: 132, w: 624, h: 108 },
        {
          is: 'scroller',
          id: 'scroll_list',
          x: 14,
          y: 136,
          w: 612,
          h: 100,
          kids: [{ is: 'list', id: 'btnList', layout: 'row', gap: 4, rowClass: 'RelicBtnRender' }],
        },
        { ...ornament('panel_fz01_png', 230, 230, 380), id: 'img_x1' },
        { ...ornament('jhcg_bg02_png', 280, 200, 370), id: 'img_x2' },
        { ...ornament('panel_fz03_png', 250, 250, 410), id: 'img_x3' },
        { ...ornament('jhcg_bg02_png', 320, 230, 400), id: 'img_x4' },
        { ...figure, x: 320, y: 432 },
        { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 246 },
        { is: 'image', id: 'img_type', x: 204, y: 304, w: 34, h: 34, touch: false },
        normalControls,
        { ...layer, id: 'fmGrp', kids: [hole(1, 500), hole(2, 536), hole(3, 556), hole(4, 536), hole(5, 500)] },
        { ...rareSkill, x: 36, y: 356 },
        { is: 'ScaleButton', id: 'btnSuit', skin: 'RelicSuitButtonSkin', label: '附魔', x: 514, y: 360 },
        { ...medallion, id: 'btnFight', icon: 'ns_btn_cz_png', label: '出战', x: 544, y: 246 },
        { is: 'image', id: 'fightState', src: 'bq_ycz_png', x: 544, y: 248, touch: false },
      ],
    },
    // On a tall phone the panel stands on the tabs, and the relic keeps the middle.
    {
      ...layer,
      bottom: 0,
      kids: [
        {
          is: 'group',
          id: 'opGrp',
          x: 12,
          y: 516,
          w: 616,
          h: 426,
          kids: [
            rowGround,
            normalInfo,
            rareInfo,
            {
              is: 'scroller',
              id: 'scroller',
              cx: 0,
              y: 100,
              h: 136,
              maxW: 588,
              kids: [{ is: 'list', id: 'lveList', layout: 'row', gap: 20, rowClass: 'RelicLevItemRender' }],
            },
            { is: 'CostItemView', id: 'costItem', x: 128, bottom: 26 },
            { is: 'CostItemView', id: 'cost', x: 128, bottom: 26 },
            { is: 'ScaleButton', id: 'btnActive', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '激活', cx: 0, bottom: 16 },
            { is: 'group', id: 'groupActTxt', cx: 0, bottom: 36, kids: [{ ...caption, id: 'txtAct' }] },
            { is: 'image', id: 'imgRareFull', src: 'sw_txt_ymj_png', cx: 0, bottom: 24, visible: false },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The three states change nothing, so the button looks the same when pressed or disabled. The
 * label starts at 74 while the icon ends at 88, so it overlaps the icon's lower edge and has to
 * come after it.
 */
export const RelicSuitButtonSkin = {
  w: 88,
  h: 96,
  kids: [
    { is: 'image', src: 'sw_icn_fmjj_png', w: 88, h: 88 },
    { ...onPicture, id: 'labelDisplay', cx: 0, y: 74 },
  ],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;
