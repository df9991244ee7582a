/*
 * Lays out the page of the present job stage and the rows its lists show for tasks, features and
 * skills of the next one. The upper panel stretches between top 134 and bottom 437, while the
 * lower block keeps its height of 947 and hangs from the bottom edge. On a page 1100 high the
 * panel ends at 663 and grpLimit starts at 1100 - 947 + 516 = 669, so the gap of 6 px holds at
 * each height. In that block grp_max and grpLimit cover nearly the same area, as do grpTask and
 * btnUp, so showing both of a pair would stack them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Has no kind of its own, since it is spread into groups that already name theirs. Keys after the
 * spread win: the row with the special skill's name and level sets gap 14 behind it and so
 * replaces the 6, and moving that key in front would bring the 6 back. The row places its kids one
 * after the other, so in grpStage the closing caption moves right by itself when the number in
 * fntCombat gets wider.
 */
const line = { layout: 'row', gap: 6, valign: 'middle' } as const;
/**
 * Stands twice in the title row of a task, once on each side of imgPre, so one change here alters
 * both sides. It has no id because nothing needs to address it, and no x because the row places
 * it. As the row is centred as a whole, a wider title picture pushes the two ornaments apart
 * evenly.
 */
const ornament = { is: 'image', src: 'bb_rl_zs_png' } as const;
/**
 * A flat picture turned upright. The anchor 90, 6 is half of 180 by 12, so x and y give the middle
 * of the line and the turn happens around it. At x 308, y 106 in the task panel of 616 by 212 it
 * stands in the exact centre and reaches from y 16 to 196. In a task row, x 204 puts it on the
 * right edge, between that row and the next, because the list has no gap. A new width or height
 * needs a new anchor, or the line shifts.
 */
const divider = { is: 'image', id: 'imgLine', src: 'ns_sxcg_line_png', w: 180, h: 12, ax: 90, ay: 6, rotation: 90 } as const;

/** The stage's special skill. */
const special = {
  is: 'group',
  id: 'grpZhiYe',
  x: 12,
  bottom: 12,
  w: 592,
  h: 96,
  kids: [
    { ...well, ...whole, touch: true },
    { is: 'image', id: 'imgAsIcon', x: 14, y: 12, w: 72, h: 72 },
    { is: 'group', id: 'grpAct', x: 10, y: 8, kids: [{ is: 'image', src: 'nv_jnicon_jnbk_png', w: 80, h: 80 }] },
    {
      is: 'group',
      id: 'grpNoAct',
      x: 14,
      y: 12,
      kids: [
        { is: 'rect', color: 0, alpha: 0.5, w: 72, h: 72 },
        { is: 'image', src: 'icn_suo_png', x: 20, y: 18, w: 32, h: 36 },
      ],
    },
    {
      is: 'group',
      x: 104,
      y: 16,
      ...line,
      gap: 14,
      kids: [
        { ...caption, id: 'txtAsName', size: 22, bold: true },
        { ...value, id: 'txtAsLevel' },
      ],
    },
    { ...value, id: 'txtAsDes', x: 104, y: 56, w: 476 },
  ],
} as const;

/** The present job stage, and what the next one gives and needs. */
export const LifeTreeSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'zs_bg_grove_jpg', ...whole },
    {
      is: 'group',
      id: 'grpCurChange',
      x: 12,
      w: 616,
      top: 134,
      bottom: 437,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'imgRoleBg', src: 'zs_bg_js_0_png', x: 12, y: 62, w: 220, h: 200 },
        {
          is: 'group',
          id: 'grpStage',
          x: 252,
          y: 72,
          ...line,
          kids: [
            { ...caption, text: '当前职阶', size: 22 },
            { is: 'bitmapLabel', id: 'fntCombat', font: 'main_numb_1_fnt', text: '0' },
            { ...caption, text: '阶', size: 22 },
          ],
        },
        { ...value, id: 'lblLink', right: 16, y: 70, h: 44, valign: 'middle', touch: true },
        { is: 'list', id: 'listProp', x: 198, y: 128, layout: 'column', gap: 8, rowClass: 'Prop7Render' },
        special,
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 136, isShowDatail: false },
    // The next stage stands right above the tabs, also on a tall phone.
    {
      is: 'group',
      w: 640,
      h: 947,
      bottom: 0,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'grp_max',
          x: 12,
          y: 520,
          w: 616,
          h: 176,
          kids: [
            { ...well, ...whole },
            { ...caption, text: '已达到最高职阶', size: 30, bold: true, cx: 0, cy: 0 },
          ],
        },
        {
          is: 'group',
          id: 'grpLimit',
          x: 12,
          y: 516,
          w: 616,
          h: 172,
          kids: [
            { ...well, w: 340, h: 172 },
            { ...well, x: 346, w: 270, h: 172 },
            { is: 'image', id: 'lblTitle1', src: 'zs_txt_zsjn1_png', cx: -138, y: 6 },
            { is: 'image', id: 'lblTitle2', src: 'zs_txt_zsgn1_png', cx: 173, y: 6 },
            { is: 'list', id: 'skillList', cx: -138, y: 66, layout: 'row', gap: 0, rowClass: 'LifeSkillRender' },
            { is: 'list', id: 'listWay', cx: 173, y: 46, layout: 'row', gap: 8, rowClass: 'LifeBtnRender' },
          ],
        },
        {
          is: 'group',
          id: 'grpTask',
          x: 12,
          y: 728,
          w: 616,
          h: 212,
          kids: [
            { ...well, ...whole },
            { is: 'list', id: 'listTask', cx: 0, y: 6, layout: 'row', gap: 0, rowClass: 'LifeTaskRender' },
            { ...divider, x: 308, y: 106 },
          ],
        },
        {
          is: 'group',
          id: 'grpUpLevel',
          cx: 0,
          y: 696,
          ...line,
          kids: [
            { ...onPicture, text: '进阶至', color: COLOR.caption },
            { ...onPicture, id: 'nxtStage', bold: true },
            { ...onPicture, text: '阶，战力提升', color: COLOR.caption },
            { ...onPicture, id: 'upStage', bold: true, color: COLOR.good },
          ],
        },
        { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, label: '进阶', cx: 0, y: 790, w: 200, h: 68 },
      ],
    },
  ],
  states: {
    short: {},
    // The hero is larger, with his stage and its attributes below him instead of beside him.
    tall: { imgRoleBg: { x: 154, y: 54, w: 308, h: 280 }, grpStage: { x: 222, y: 346 }, listProp: { y: 396 } },
  },
} as const satisfies SkinData;

/** A requirement of the next job stage. */
export const LifeTaskRenderSkin = {
  w: 204,
  h: 200,
  kids: [
    { is: 'group', cx: 0, y: 2, h: 36, ...line, kids: [ornament, { is: 'image', id: 'imgPre', src: 'zs_txt_jsdj_png' }, ornament] },
    { ...value, id: 'lblMsg', size: 18, x: 8, y: 40, w: 188, h: 48, align: 'center', valign: 'middle', lineSpacing: 4 },
    {
      is: 'group',
      id: 'grpBar',
      cx: 0,
      y: 114,
      w: 184,
      h: 18,
      kids: [
        { is: 'image', src: 'zs_bar_01_png' },
        { is: 'image', id: 'imgBar', src: 'zs_bar_01_1_png', x: 4, y: 3, w: 176, h: 12 },
      ],
    },
    { ...onPicture, id: 'lblCount', size: 18, cx: 0, y: 92 },
    { is: 'ScaleButton', id: 'btnGo', skin: 'Button3Skin', label: '前往', fontSize: 22, cx: 0, y: 142, w: 144, h: 52 },
    { is: 'image', id: 'imgHas', src: 'xwqzrw_bq_ywc_png', cx: 0, cy: 68 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', x: 160, y: 138, visible: false },
    { ...divider, x: 204, y: 100 },
  ],
} as const satisfies SkinData;

/** A feature that the next job stage unlocks. */
export const LifeBtnRenderSkin = {
  w: 112,
  h: 120,
  kids: [
    { is: 'image', id: 'img_bg', cx: 0, y: 22, w: 72, h: 72 },
    { ...onPicture, id: 'lblStage', size: 16, cx: 0, y: 0, color: COLOR.good },
    { ...onPicture, id: 'lblName', size: 18, cx: 0, y: 97 },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, visible: false },
  ],
} as const satisfies SkinData;

/** A skill that the next job stage gives, or a picture in its place. */
export const LifeSkillRenderSkin = {
  w: 108,
  h: 100,
  kids: [
    { is: 'image', id: 'icon1', cx: 0, cy: 4, w: 112, h: 112 },
    {
      is: 'group',
      id: 'grp',
      ...whole,
      visible: false,
      kids: [
        { is: 'image', id: 'bg', src: 'jw_icn_jndk_png', cx: 0, y: 0, w: 74, h: 74 },
        { is: 'image', id: 'icon', cx: 0, y: 3, w: 68, h: 68 },
        { is: 'image', id: 'imgSelected', src: 'btn_xz_png', cx: 0, y: -6, w: 86, h: 86, visible: false },
        { ...onPicture, id: 'txtSkillName', size: 18, cx: 0, y: 77 },
      ],
    },
  ],
} as const satisfies SkinData;
