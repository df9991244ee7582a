/*
 * Lays out a popup with two pages of equal size and the panel that announces a new level.
 * `boxLink` is shown first and `boxList` starts hidden. The large icon in `boxIcon` belongs to
 * neither page: it stays when they are switched, lies above both and takes no taps. Its anchor is
 * its middle, so it covers x 164 to 384 and y 140 to 360, and scaling or turning keeps it centred
 * on (274, 250). On the second page that area overlaps the level line and the progress bar unless
 * the icon is moved or hidden.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';

/**
 * Shared by both pages, so switching them changes just `visible`. The texts for an empty list and
 * for the hint inside `boxList` are not hidden here; showing the right one is left to the code
 * that fills the list.
 */
const face = { is: 'group', w: 548, h: 760, through: true } as const;
/**
 * Keeps the buttons of both pages on one line. On the second page one has `x: 82` and the other
 * `right: 82`: they span 82 to 241 and 307 to 466, with 66 between them.
 */
const button = { is: 'ScaleButton', y: 672, w: 159, h: 60, fontSize: 24 } as const;
/**
 * One style for the current and the next level, so that they match at both sides of the arrow. The
 * next level overrides just the colour. The bar's `imgProgress` below has the full width of 413
 * and looks complete until it is narrowed or masked.
 */
const level = { ...caption, size: 24, bold: true } as const;

/** The level with its attributes, and a second page for selecting items, which replaces it. */
export const SkillRecycleSkin = {
  w: 548,
  h: 764,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '技能回收', w: 548, h: 764 },
    {
      ...face,
      id: 'boxLink',
      kids: [
        { is: 'AwakeSkillAddView', id: 'addGrid', x: 420, y: 92 },
        { ...level, id: 'txtLvl', cx: 0, y: 374 },
        { is: 'ProgBar', id: 'expBar', skin: 'ProgressBar1Skin', cx: 0, y: 414 },
        { ...well, x: 22, y: 456, w: 504, h: 160 },
        { is: 'PropTitleView', cx: 0, y: 468, w: 504, title: '回收属性' },
        { is: 'list', id: 'proList', x: 40, y: 508, layout: 'column', gap: 8, rowClass: 'Prop2Render' },
        { ...value, text: '回收多余的技能书，可提升回收等级', cx: 0, y: 634, size: 18, color: COLOR.good },
        { ...button, id: 'btnDo', skin: 'Button3Skin', label: '前往回收', cx: 0 },
      ],
    },
    {
      ...face,
      id: 'boxList',
      visible: false,
      kids: [
        {
          is: 'group',
          x: 220,
          y: 104,
          layout: 'row',
          gap: 14,
          valign: 'middle',
          kids: [
            { ...level, id: 'lblCurLv' },
            { is: 'image', id: 'imgArrow', src: 'zb_icn_jt01_png' },
            { ...level, id: 'lblNextLv', color: COLOR.good },
          ],
        },
        {
          is: 'group',
          x: 220,
          y: 144,
          layout: 'row',
          gap: 8,
          valign: 'middle',
          kids: [
            { ...caption, text: '战力' },
            { is: 'bitmapLabel', id: 'fntCombat', font: 'combat_fnt' },
          ],
        },
        {
          is: 'group',
          id: 'boxProgess',
          cx: 0,
          y: 214,
          w: 413,
          h: 24,
          kids: [
            { is: 'image', src: 'ghrw_bar_ac_png', w: 413, h: 24, grid: [3, 2, 25, 20] },
            { is: 'image', id: 'imgProgress', src: 'ghrw_bar_z_png', w: 413, h: 24, grid: [4, 9, 23, 5] },
            { ...onPicture, id: 'lblProgress', cx: 0, cy: 0, size: 18 },
          ],
        },
        { ...well, x: 22, y: 254, w: 504, h: 124 },
        { is: 'list', id: 'lstProp', x: 126, y: 270, layout: 'column', gap: 8, rowClass: 'Prop3Render' },
        { ...well, x: 22, y: 388, w: 504, h: 236 },
        {
          is: 'scroller',
          x: 32,
          y: 398,
          w: 484,
          h: 220,
          horizontal: 'off',
          kids: [{ is: 'list', id: 'lstItem', layout: 'tile', columns: 4, gap: [28, 10], padding: [4, 0, 0, 20], rowClass: 'GridCountItemView' }],
        },
        { is: 'group', id: 'boxEmpty', cx: 0, y: 494, kids: [{ ...value, text: '没有可回收的道具', size: 22, color: COLOR.quiet }] },
        { is: 'group', id: 'boxDesc', cx: 0, y: 638, kids: [{ ...value, id: 'lbl_des', text: '点击道具进行选择，长按可连续添加', size: 18 }] },
        { ...button, id: 'btnKeyAdd', skin: 'Button4Skin', label: '一键添加', x: 82 },
        { ...button, id: 'btnUp', skin: 'Button3Skin', label: '回收', right: 82 },
        { is: 'group', id: 'boxAddExp', x: 370, y: 130, w: 150, h: 60, touch: false, touchKids: false },
      ],
    },
    {
      is: 'group',
      id: 'boxIcon',
      x: 274,
      y: 250,
      ax: 110,
      ay: 110,
      w: 220,
      h: 220,
      touch: false,
      touchKids: false,
      kids: [{ is: 'image', src: 'jn_icn_jnhs_png', w: 220, h: 220 }],
    },
  ],
} as const satisfies SkinData;

/**
 * `bgGrp` has the same point as position and anchor, (320, 233), so it rests at the top left and
 * scales around that point. The level line and the attributes are its siblings, not its children,
 * so they don't scale with it, though they are drawn on its ground. In the level line, 290 wide,
 * the old level ends at 290 - 175 = 115 and the new one starts at 175. Both keep 30 from the
 * middle at 145, and longer numbers grow away from the arrow.
 */
export const RecycleSucSkin = {
  w: 640,
  h: 405,
  kids: [
    { is: 'group', id: 'mcGrp', touch: false, touchKids: false },
    {
      is: 'group',
      id: 'bgGrp',
      x: 320,
      y: 233,
      ax: 320,
      ay: 233,
      w: 640,
      h: 348,
      kids: [
        { is: 'image', src: 'bb_bg_gxhd_png', w: 640, h: 240 },
        { ...well, x: 60, y: 200, w: 520, h: 132 },
        { is: 'image', src: 'jn_txt_sjcg_png', cx: 0, y: 75 },
      ],
    },
    {
      is: 'group',
      id: 'lvlGrp',
      cx: 0,
      y: 160,
      w: 290,
      h: 36,
      kids: [
        { is: 'image', src: 'bb_rl_bg01_png', w: 290, h: 36, grid: [14, 3, 84, 17] },
        { ...value, id: 'txtOldLvl', right: 175, cy: 0, size: 24 },
        { is: 'image', src: 'zb_icn_jt01_png', cx: 0, cy: 0 },
        { ...value, id: 'txtNewLvl', x: 175, cy: 0, size: 24, color: COLOR.good },
      ],
    },
    { is: 'list', id: 'proList', x: 76, y: 214, layout: 'column', gap: 14, rowClass: 'Prop2Render' },
    { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, bottom: 0 },
  ],
} as const satisfies SkinData;
