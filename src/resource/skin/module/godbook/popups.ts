/*
 * Lays out the tips of a book's skills, the popup for secret upgrades and the text that rises when
 * points are gained. Both tips start from the same head, so a change to its icon, name or
 * description moves them together. In the upgrade popup, `type` produces three nodes for each
 * place, which is why its result is spread into the list. The last popup darkens a band with two
 * copies of one picture: the second hangs from y 540 and is flipped upwards, so their dark edges
 * meet at 270, the middle of the group.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround, value, well } from '#skin/common/pieces';
import { heading, line } from '#skin/common/tips/parts';

// ---- the tips of skills ----

const TIP_WIDTH = 440;
/**
 * Margins are equal because 24 + 392 + 24 gives the tip width of 440. The 392 is a plain number
 * and has to change along with `TIP_WIDTH`.
 */
const text = { ...value, x: 24, w: 392, lineSpacing: 8 } as const;
/** The ground, which reaches beyond the tip on all sides, and the skill's icon and name. */
const tipHead = [
  { is: 'image', src: 'tips_bg_pz_0_png', x: -10, w: TIP_WIDTH + 20, top: -12, bottom: -28, grid: [50, 60, 275, 60] },
  { is: 'image', id: 'imgIcon', x: 28, y: 22, w: 72, h: 72 },
  { is: 'image', src: 'nv_jnicon_jnbk_png', x: 24, y: 18, w: 80, h: 80 },
  { ...caption, id: 'lblName', x: 124, y: 26, size: 22, bold: true, color: COLOR.highlight },
  { ...heading('技能效果'), x: 14, y: 112 },
  { ...text, id: 'lblDesc', y: 150 },
] as const;

/** The view arranges the parts below the description. */
export const GodBookSkillSkin = {
  w: TIP_WIDTH,
  h: 340,
  kids: [
    ...tipHead,
    { ...value, id: 'lblLev', x: 124, y: 64 },
    {
      is: 'group',
      id: 'nextGrp',
      kids: [
        { ...heading('下级效果'), x: 14 },
        { ...text, id: 'lblDescNext', y: 38 },
      ],
    },
    { ...value, id: 'lblAct', cx: 0, h: 34 },
    { ...line, id: 'imgline', cx: 0 },
    { is: 'ScaleButton', id: 'btnAct', skin: 'Button3Skin', fontSize: 24, label: '激活', cx: 0, bottom: -2, w: 159, h: 59 },
  ],
} as const satisfies SkinData;

/**
 * The ground follows the height through its top and bottom: for 220 it is 220 + 12 + 28 = 260
 * high. The description starts at 150, which leaves 70 for it within the tip. The type stands on
 * the line where the other tip has the level.
 */
export const GodBookSkillTipsSkin = {
  w: TIP_WIDTH,
  h: 220,
  kids: [...tipHead, { ...caption, text: '类型：', x: 124, y: 64 }, { ...value, id: 'lblType', text: '秘卷技能', x: 184, y: 64 }],
} as const satisfies SkinData;

// ---- the secret upgrade ----

/** A type: its skill, and below that its points. */
const type = <N extends 0 | 1 | 2>(place: N) =>
  [
    {
      is: 'group',
      cx: (place - 1) * 170,
      y: 152,
      w: 84,
      h: 84,
      kids: [
        { is: 'image', id: `img_icon${place}`, x: 4, y: 4, w: 76, h: 76 },
        { is: 'image', src: 'nv_jnicon_jnbk_png', w: 84, h: 84, touch: false },
      ],
    },
    { ...caption, id: `lbl_name${place}`, cx: (place - 1) * 170, y: 242, bold: true },
    { ...value, id: `txt${place}`, cx: (place - 1) * 170, y: 270, size: 18 },
  ] as const;

/**
 * The three types are centred at -170, 0 and 170 from the middle, which is x 120, 290 and 460 in a
 * popup of 580. Three point rows of 172 with two gaps of 10 fill the scroller's 536 exactly, and
 * its height of 296 shows exactly two rows of 144 with the gap of 8. Changing the row's size
 * therefore means adjusting the scroller as well.
 */
export const GodBookSecretSkin = {
  w: 580,
  h: 820,
  kids: [
    { is: 'PopupBackPlaneView', id: 'pnlView', title: 'mjzs_title_mjzs_png', w: 580, h: 820 },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 84, isShowDatail: false },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', right: 24, y: 86 },
    ...type(0),
    ...type(1),
    ...type(2),
    { ...well, x: 22, y: 304, w: 536, h: 116 },
    { is: 'list', id: 'listProp', x: 56, y: 318, layout: 'tile', columns: 2, gap: [60, 8], rowClass: 'Prop5Render' },
    {
      is: 'scroller',
      x: 22,
      y: 430,
      w: 536,
      h: 296,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [10, 8], rowClass: 'GodBookPointRender' }],
    },
    { ...well, x: 22, y: 738, w: 536, h: 48 },
    { ...value, id: 'txtHint', x: 40, y: 753, size: 18 },
    { ...caption, id: 'txtLimit', right: 40, y: 753, size: 18 },
  ],
} as const satisfies SkinData;

/**
 * Shared by the row and the rising text, so the same id finds the picture in both. It has no fixed
 * size.
 */
const typeName = { is: 'image', id: 'img_title', src: 'liliang_1_txt_png' } as const;
/**
 * Laying the parts out in a row keeps the text 4 behind the picture whatever the picture's width.
 */
const inLine = { is: 'group', layout: 'row', gap: 4, valign: 'middle' } as const;

/**
 * The parts stack without overlap: the book ends at 8 + 68 = 76, where the line with the name
 * begins, and that line ends at 110, just above the number at 112.
 */
export const GodBookPointRenderSkin = {
  w: 172,
  h: 144,
  kids: [
    rowGround,
    { is: 'image', id: 'img_book', cx: 0, y: 8, w: 68, h: 68 },
    { ...inLine, cx: 0, y: 76, h: 34, kids: [typeName, { ...value, id: 'txtPoint', text: '1点' }] },
    { ...value, id: 'lbl_num', cx: 0, y: 112, size: 18 },
    { ...redDot, id: 'imgRed', right: 8, y: 8 },
  ],
} as const satisfies SkinData;

/**
 * The "+1" has no id and is the same for every type; the picture before it tells the types apart.
 * No width or height is set, as the content is a single short line.
 */
export const GodBookPointStrSkin = {
  kids: [{ ...inLine, kids: [typeName, { ...onPicture, text: '+1', size: 28, bold: true, color: COLOR.time }] }],
} as const satisfies SkinData;

/** Darkest at its lower edge. */
const shade = { is: 'image', src: 'jhcg_bg_yy_png', w: 640, h: 270 } as const;

/** The popup takes no taps: they reach the screen below, which is dimmed where the points rise. */
export const GodBookSucSkin = {
  w: 640,
  h: 1000,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'group', id: 'grpShade', y: 240, w: 640, h: 540, alpha: 0, kids: [shade, { ...shade, y: 540, scaleY: -1 }] },
    { is: 'group', id: 'grpEff', x: 320, y: 600, w: 0, h: 0 },
    { is: 'group', id: 'grpItem', w: 640, h: 1000 },
  ],
} as const satisfies SkinData;
