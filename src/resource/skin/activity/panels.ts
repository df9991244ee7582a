/*
 * Lays out whole activity panels and offers the grounds and row lists they are made of. A panel
 * stacks a picture, a head and then either a list of rows or a button, in that order, so that the
 * later parts lie over the picture. Pictures larger than their panel go into a scroller with both
 * directions off, which only clips them. Row lists hang between a given top and the panel's lower
 * edge, so they follow its height.
 */
import type { SkinData } from '#engine';
import { onPicture, value, well, whole } from '#skin/common/pieces';

/** The rows of a panel, from `top` down. */
export const panelRows = <const L extends object>(top: number, list: L) =>
  ({
    is: 'scroller',
    id: 'scroller',
    cx: 0,
    w: 618,
    top,
    bottom: 7,
    horizontal: 'off',
    kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, padding: [1, 0, 0, 0], ...list }],
  }) as const;

/** Cuts off a picture that is higher than the panel. */
export const fixedArea = <const K extends readonly object[]>(kids: K) =>
  ({ is: 'scroller', ...whole, horizontal: 'off', vertical: 'off', kids: [{ is: 'group', kids }] }) as const;
/** An area as wide as the screen, in a panel that is only 620 wide. */
export const wideArea = <const K extends readonly object[]>(kids: K) => ({ ...fixedArea(kids), left: -10, right: -10 }) as const;
/** A picture for the highest phone, of which the panel shows the lower part. */
export const panelGround = (src: string) => fixedArea([{ is: 'image', src, cx: 0, bottom: 0, w: 640, h: 1280 }]);
/** A picture as high as the panel, from `top` down. */
export const fullGround = (src: string, top = 0) => ({ is: 'image', src, w: 640, cx: 0, top, bottom: 0 }) as const;

/**
 * Users add the id, the label and the distance from the lower edge.
 */
const goButton = { is: 'ScaleButton', skin: 'Button1Skin', cx: 0, w: 159, h: 59 } as const;

/**
 * The rows start 4 below the 216 high picture. The empty object adds no row class, so this skin
 * leaves that choice open. `grpDes` has no kids here; it is only a place for a head.
 */
export const ActivityContentListSkin = {
  w: 640,
  h: 902,
  kids: [fixedArea([{ is: 'image', id: 'imgBg', w: 640, h: 216 }]), panelRows(220, {}), { is: 'group', id: 'grpDes', w: 617, h: 175, through: true }],
} as const satisfies SkinData;

/**
 * The description strip ends at 156 + 60 = 216, just on the picture's lower edge. Its text ends at
 * 14 + 370 = 384, which keeps the right side free for `lblTime`.
 */
export const ActivityTotalRechargeSkin = {
  w: 620,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgBg', src: 'hflc_bg_01_jpg', w: 620, h: 216 }]),
    {
      is: 'group',
      id: 'grpDes',
      y: 156,
      w: 620,
      h: 60,
      kids: [
        { ...well, ...whole, src: 'hfhd_bg_wzdb_png' },
        { ...onPicture, id: 'lblDes', x: 14, cy: 0, w: 370, size: 18, lineSpacing: 4 },
      ],
    },
    { ...onPicture, id: 'lblTime', right: 14, y: 177, size: 18 },
    panelRows(220, { rowClass: 'MergeTotalRechargeRender' }),
  ],
} as const satisfies SkinData;

/**
 * Drawn once as it is and once with `scaleX: -1`, to frame a line from both sides.
 */
const ornament = { is: 'image', src: 'jhcg_icn_hw_png' } as const;

/**
 * Two pictures meet at 229. The line below them ends at 237 + 28 = 265, just above the rows at
 * 270.
 */
export const ActivityConsumeSkin = {
  w: 640,
  h: 770,
  kids: [
    { is: 'image', src: 'activity_banner_7_1_jpg', w: 640, h: 229 },
    { is: 'image', src: 'activity_banner_7_jpg', w: 640, top: 229, bottom: 0 },
    { is: 'ActivityDes9View', id: 'desView', x: 244, y: 128 },
    {
      is: 'group',
      cx: 0,
      y: 237,
      h: 28,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        ornament,
        { is: 'image', src: 'xfdr_txt_dqyljxf_png' },
        { is: 'image', src: 'itemIcon_1_png', scale: 0.4 },
        { ...value, id: 'lblNum', text: '0', size: 22, align: 'center' },
        { ...ornament, scaleX: -1 },
      ],
    },
    panelRows(270, { rowClass: 'ActivityConsumeRender' }),
  ],
} as const satisfies SkinData;

/**
 * The ground starts at 229, right under the banner head, and would reach 1189; the clipping area
 * cuts it at the panel's edge.
 */
export const ActivityPicture1Skin = {
  w: 620,
  h: 902,
  kids: [
    wideArea([{ is: 'image', id: 'imgPanel', src: 'jjds_bg_02_jpg', y: 229, w: 640, h: 960 }]),
    { is: 'ActivityDes1View', id: 'desView', banner: 'activity_banner_11_jpg' },
    { is: 'rect', id: 'spMask', y: 229, w: 620, h: 660, visible: false },
    { ...goButton, id: 'btnLink', label: '前往挑战', bottom: 40 },
  ],
} as const satisfies SkinData;

/**
 * Two cards at -140 and 140 have centres 280 apart, so their width of 264 leaves a gap of 16.
 */
const card = { ...well, w: 264, h: 330, cy: -2 } as const;
const prize = { is: 'image', src: 'hfxb_icn_14201_png', w: 220, h: 220, cy: -30 } as const;
const prizeName = { is: 'image', src: 'hfxb_icn_14201_name_png', cy: 110, touch: false } as const;

/**
 * Prizes and names repeat the `cx` of their card; move all three together. The ground is 1200
 * high, and the panel shows its upper 980.
 */
export const MergeTreasureSkin = {
  w: 620,
  h: 980,
  kids: [
    wideArea([{ is: 'image', id: 'imgBg', src: 'hfxb_bg_01_jpg', w: 640, h: 1200 }]),
    { ...card, cx: -140 },
    { ...card, cx: 140 },
    { ...prize, id: 'img_csyd', cx: -140 },
    { ...prizeName, id: 'img_csydn', cx: -140 },
    { ...prize, id: 'img_cszx', cx: 140 },
    { ...prizeName, id: 'img_cszxn', cx: 140 },
    { ...goButton, id: 'btn', label: '前往寻宝', bottom: 80 },
    { ...onPicture, id: 'time', text: '剩余时间：99天23时59分', cx: 0, bottom: 40 },
  ],
} as const satisfies SkinData;
