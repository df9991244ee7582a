/*
 * Lays out, as plain data without behaviour, the popup where three figures are picked and a fight
 * is started. Three slots with order labels stand at the top, then the team's power, then a row of
 * types above a scrolling grid, then two buttons. Code reaches the changing parts by `id`; the
 * rest is fixed decoration. Later kids are drawn over earlier ones, so the order labels have to
 * follow the slots they lie on.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { godGridCell, godGridSize, godPowerBadge } from '#skin/common/goddess/godPlaces';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Slots are 162 wide at x 49, 231 and 413, which leaves 20 between neighbours and 49 at both edges
 * of the 624 panel.
 */
const figure = { is: 'TarotRealmOutGodRender', y: 84, w: 162, h: 261 } as const;
/**
 * Sits 8 in from its slot's corner: x 57 against 49, y 92 against 84. Move it together with
 * `figure`. It takes no touch, so it does not block a tap meant for the slot.
 */
const hint = { is: 'group', y: 92, w: 72, h: 28, touch: false } as const;
const plate = { is: 'rect', color: 0x0f0a24, alpha: 0.75, ...whole } as const;
const order = { ...onPicture, size: 16, cx: 0, cy: 0, color: COLOR.caption } as const;

/** The team above those who can join it. */
export const TarotRealmOutFightSkin = {
  w: 624,
  h: 930,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '女神出战', ...whole },
    { ...figure, id: 'outFightGod0', x: 49 },
    { ...figure, id: 'outFightGod1', x: 231 },
    { ...figure, id: 'outFightGod2', x: 413 },
    { ...hint, id: 'boxTips0', x: 57, kids: [plate, { ...order, text: '首战' }] },
    { ...hint, id: 'boxTips1', x: 239, kids: [plate, { ...order, text: '次战' }] },
    { ...hint, id: 'boxTips2', x: 421, kids: [plate, { ...order, text: '末战' }] },
    {
      is: 'group',
      cx: 0,
      y: 352,
      h: 36,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...caption, text: '阵容战力', size: 22 },
        { ...value, id: 'lblCombat', size: 24, bold: true, color: COLOR.highlight },
      ],
    },
    { ...well, x: 22, y: 396, w: 580, h: 424 },
    { ...caption, text: '可出战女神', x: 40, y: 414 },
    { is: 'list', id: 'lstTypes', right: 40, y: 402, layout: 'row', gap: 12, rowClass: 'GodDessOverLookTypeRender' },
    {
      is: 'scroller',
      x: 28,
      y: 454,
      w: 568,
      h: 360,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstGods', layout: 'tile', columns: 5, gap: [2, 4], rowClass: 'TarotRealmGodRender', virtual: true }],
    },
    { ...value, id: 'lblEmpty', text: '暂无该类型的女神', color: COLOR.quiet, cx: 0, y: 620 },
    {
      is: 'group',
      cx: 0,
      y: 836,
      h: 60,
      layout: 'row',
      gap: 40,
      kids: [
        { is: 'ScaleButton', id: 'btnTalent', skin: 'Button2Skin', label: '出战效果', w: 160, h: 60 },
        { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '开始挑战', w: 160, h: 60 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * `btnFight` fills the cell, so `imgInfo` has to come after it; in the other order the group would
 * lie over the picture and take its taps.
 */
export const TarotRealmGodRenderSkin = {
  ...godGridSize,
  touchKids: true,
  kids: [
    ...godGridCell,
    godPowerBadge,
    { is: 'group', id: 'btnFight', ...whole },
    { is: 'image', id: 'imgInfo', src: 'gh_ghhd_btn_bz_png', right: 2, y: 44, w: 34, h: 35 },
  ],
} as const satisfies SkinData;

/**
 * The size repeats that of `figure`, so change both together. `boxGod` starts at x 81, half of
 * 162.
 */
export const TarotRealmOutGodRenderSkin = {
  w: 162,
  h: 261,
  kids: [
    rowGround,
    { is: 'image', id: 'imgNoGod', src: 'ns_bg_ns_png', cx: 0, cy: 0, w: 120, h: 140 },
    { is: 'group', id: 'boxGod', x: 81, y: 214, scale: 0.68, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;
