/*
 * Row layouts for the ranking lists. The two large rows share their background, rank, name line
 * and value, and differ in what fills the gap between rank and name: a player's face or a
 * goddess's head. The smaller rows are laid out on their own, though one of them reuses the badge,
 * the cards and the VIP parts. Ids such as lbl_name and lbl_data repeat from row to row, so code
 * that fills a row finds them under the same names.
 */
import type { SkinData } from '#engine';
import { cardMark, nameLine, vipMark, vipNumber } from '#skin/common/players/marks';
import { caption, value } from '#skin/common/pieces';

const NAME = 0xc6c6ff;
const badge = { is: 'BlueInfoItemView', id: 'blueitem' } as const;
/**
 * An array, not a group, so that it is spread into a name line and the mark and number take part
 * in that line as two separate kids.
 */
const vip = [
  { ...vipMark, id: 'img_vip' },
  { ...vipNumber, id: 'lbl_vip' },
] as const;
const monthCard = { ...cardMark, id: 'img_card' } as const;
/**
 * The src stands after the spread and therefore wins over one that cardMark may bring. The month
 * card above sets none and keeps what the mark gives.
 */
const supremeCard = { ...cardMark, id: 'img_zun', src: 'title_zun_png' } as const;

/**
 * Used for the row and for its background picture, so the two cannot drift apart when the height
 * changes.
 */
const size = { w: 600, h: 99 } as const;
/** The parts of a row without the head. */
const ranked = [
  { is: 'image', id: 'img_bg', src: 'phb_bg_pw4_png', ...size, grid: [20, 14, 460, 70] },
  { is: 'RankItemView', id: 'rankItem', x: 18, y: 20 },
  {
    ...nameLine,
    x: 192,
    y: 18,
    kids: [
      badge,
      { is: 'label', id: 'lbl_name', size: 22, color: NAME, stroke: 1.5 },
      ...vip,
      { is: 'group', id: 'group_card', w: 33, h: 26, kids: [monthCard] },
      { is: 'group', id: 'group_zun', w: 33, h: 26, kids: [supremeCard] },
    ],
  },
  { ...caption, id: 'lbl_data', x: 192, y: 56, stroke: 1.5 },
] as const;

/**
 * The face is added after the shared parts so that it lies over the background. Its box runs from
 * 98 to 182, which leaves 10 before the texts at 192.
 */
export const RankRoleRenderSkin = {
  ...size,
  kids: [...ranked, { is: 'DressfaceView', id: 'faceView', x: 98, y: 12, w: 84, h: 84, scale: 0.9 }],
} as const satisfies SkinData;

/**
 * The head picture is 76 wide and ends at 174, so the shared texts at 192 need no shift. The
 * picture of the name hangs on the right edge instead and leaves lbl_name free.
 */
export const RankGodRenderSkin = {
  ...size,
  kids: [
    ...ranked,
    { is: 'group', x: 98, y: 11, kids: [{ is: 'image', id: 'img_godHead', x: 0, y: 0, w: 76, h: 76 }] },
    { is: 'image', id: 'img_godName', right: 20, y: 52, scale: 0.8 },
  ],
} as const satisfies SkinData;

/** A ranked player, without a head. */
export const RankRenderSkin = {
  w: 430,
  h: 56,
  kids: [
    { is: 'image', id: 'img_bg', src: 'phb_panel_01_png' },
    { is: 'RankItemView', id: 'rankItem', x: 4, cy: 0, scale: 0.8 },
    { ...value, id: 'lbl_name', font: 'SimHei', x: 62, cy: 0, color: NAME },
    { ...nameLine, id: 'group_vip', x: 190, cy: 0, gap: 2, scale: 0.8, kids: [badge, supremeCard, monthCard, ...vip] },
    { ...value, id: 'lbl_data', font: 'SimHei', right: 12, cy: 0 },
  ],
} as const satisfies SkinData;

/** Rank, name and one value. */
export const Rank2RenderSkin = {
  h: 43,
  kids: [
    { is: 'image', id: 'rendBg', src: 'ph_pm_01_jpg', w: 430, h: 43 },
    { is: 'image', id: 'imgRankIndex', src: 'ph_icn_01_png', x: 30, cy: 0, w: 45, h: 40 },
    { ...value, id: 'txtIndex', x: 22, cy: 0, w: 61, align: 'center' },
    { ...value, id: 'lbl_name', x: 116, cy: 0, w: 171, align: 'center' },
    { ...value, id: 'lbl_level', text: '关卡', x: 310, cy: 0, w: 100, align: 'center' },
  ],
} as const satisfies SkinData;
