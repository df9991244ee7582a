/*
 * Lays out a task screen as plain data: a sideways strip of point rewards, three tabs and a
 * scrolling column of tasks, followed by the skins for one task and one reward. The objects hold
 * places, pictures and starting states but no behaviour. Ids such as 'lstTask' and 'tabBtn' are
 * the handles by which code can reach the parts. The lists name their row classes as strings, and
 * the row sizes are matched to the scrollers around them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { closeButton } from '#skin/common/frame/popups';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Each tab is 180 wide and the tabs start at 0, 186 and 372, which leaves 6 between neighbours. A
 * new width needs new x values in the tab bar.
 */
const tab = { is: 'TabBtn', skin: 'TabBtn30Skin', w: 180, h: 48 } as const;

/**
 * The reward scroller sits 4 inside its well on each side (26 against 22, 568 against 576), and
 * its height of 144 just holds a reward row of 140.
 */
export const ChuangshiTaskSkin = {
  w: 620,
  h: 900,
  kids: [
    { is: 'image', src: '2ji_bg01_png', ...whole, grid: [92, 80, 370, 350] },
    { is: 'image', src: 'csrw_title_csrw_png', cx: 0, y: 21, touch: false },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 31, top: 10 },
    { ...value, id: 'lbl_time', x: 28, y: 92 },
    { ...value, id: 'lbl_dian', x: 300, y: 92 },
    { is: 'ScaleButton', id: 'btnLook', skin: 'Button4Skin', label: '查看女神', right: 24, y: 80, w: 118, h: 44, fontSize: 20 },
    { ...well, x: 22, y: 130, w: 576, h: 152 },
    {
      is: 'scroller',
      x: 26,
      y: 134,
      w: 568,
      h: 144,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 8, rowClass: 'ChuangshiRwdRender' }],
    },
    {
      is: 'TabBar',
      id: 'tabBtn',
      cx: 0,
      y: 292,
      kids: [
        { ...tab, tag: 0, label: '成长之路' },
        { ...tab, tag: 1, label: '挑战之路', x: 186 },
        { ...tab, tag: 2, label: '荣耀之路', x: 372 },
      ],
    },
    {
      is: 'scroller',
      x: 22,
      y: 356,
      w: 576,
      h: 512,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstTask', layout: 'column', gap: 6, rowClass: 'ChuangshiTaskRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * Builds an icon with its amount beside it. The label starts at x + 38, so reward('icon1', 'lbl1',
 * 100) puts the icon at 100 to 132 and the text at 138. It returns two kids, so callers must
 * spread it.
 */
const reward = <const I extends string, const L extends string>(icon: I, label: L, x: number) =>
  [
    { is: 'image', id: icon, x, y: 58, w: 32, h: 32, touch: false },
    { ...value, id: label, x: x + 38, y: 64, size: 18 },
  ] as const;

/**
 * The 'img_over' stamp shares its centre with the button: 576 / 2 + 206 = 494, and 576 - 18 - 128
 * / 2 = 494. Move both together. The stamp starts hidden while the button starts visible, so code
 * has to swap them.
 */
export const ChuangshiTaskRenderSkin = {
  w: 576,
  h: 104,
  kids: [
    { ...rowGround, id: 'img_bg' },
    { is: 'image', src: 'csrw_icn_dian_png', x: 14, cy: 0, w: 70, h: 70, touch: false },
    { ...onPicture, id: 'lbl_dian', x: 14, cy: 0, w: 70, size: 24, bold: true, align: 'center', touch: false },
    {
      is: 'group',
      x: 100,
      y: 18,
      h: 28,
      layout: 'row',
      valign: 'middle',
      touch: false,
      touchKids: false,
      kids: [
        { ...caption, id: 'lbl_taskinfo' },
        { ...value, id: 'lbl_progress', size: 18 },
      ],
    },
    ...reward('icon1', 'lbl1', 100),
    ...reward('icon2', 'lbl2', 220),
    { is: 'ScaleButton', id: 'btn_goto', skin: 'Button3Skin', label: '领取', right: 18, cy: 0, w: 128, h: 50 },
    { is: 'image', id: 'img_over', src: 'bq_ylq_02_png', cx: 206, cy: 0, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/**
 * 'imgGetLab' ignores touch because it lies on 'imgGetDi', which can then take the tap. 'imgHas'
 * covers the same spot and starts hidden.
 */
export const ChuangshiRwdRenderSkin = {
  w: 314,
  h: 140,
  kids: [
    { is: 'image', id: 'imgBg', src: 'csrw_bg_jd_png', ...whole },
    { ...caption, text: '创世点', size: 16, x: 8, y: 38, w: 60, align: 'center' },
    { ...onPicture, id: 'lbl_dian', x: 8, y: 62, w: 60, size: 22, align: 'center', color: COLOR.highlight },
    { is: 'list', id: 'rwdList', x: 76, y: 8, scale: 0.85, layout: 'row', gap: 3, rowClass: 'GridTipsItemView', row: 'GridItemSkin' },
    { is: 'image', id: 'imgGetDi', src: 'qrhd_bg_an01_new_png', grid: [11, 10, 107, 29], x: 96, y: 103, w: 120, h: 32 },
    { is: 'image', id: 'imgGetLab', src: 'csrw_txt_klq_png', x: 116, y: 105, h: 26, touch: false },
    { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', scale: 0.7, x: 116, y: 100, touch: false, visible: false },
  ],
} as const satisfies SkinData;
