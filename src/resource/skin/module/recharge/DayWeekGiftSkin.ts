/*
 * Layouts for pages that sell packs: a banner with title and time on top and a grid of packs
 * below, three in a row. Two pages share this frame and differ in their pictures, texts and list
 * ids. Their measures all start from TOP, so the banner, the ground and the grid move together.
 * One pack is a tile with an icon, rewards, purchase limit and price, and a cover for when no
 * purchases remain; both pages use the same tile layout.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround } from '#skin/common/pieces';
import { amount, cells, inLine } from '#skin/common/costs/parts';
import { face, page, priceFont, priceLabel, TOP } from './parts.ts';

/**
 * The banner ends at TOP + 150. The ground below starts at TOP + 156, which leaves a seam of 6,
 * and the grid at TOP + 162, another 6 inside the ground.
 */
const head = { is: 'image', x: 12, y: TOP, w: 616, h: 150, touch: false } as const;
const ground = { is: 'image', x: 0, w: 640, top: TOP + 156, bottom: 0, touch: false } as const;
const title = { is: 'image', src: 'rmlb_txt_dd_png', x: 20, y: 16, scale: 1.3 } as const;
/**
 * Covers exactly the rectangle of the banner, so the texts in it are placed from the banner's
 * corner and not from the page's.
 */
const box = { is: 'group', x: 12, y: TOP, w: 616, h: 150 } as const;
const time = { ...onPicture, color: COLOR.time } as const;
/**
 * Stretches with the page but stops 220 above its end, while the ground picture runs on to the
 * bottom.
 */
const tiles = { is: 'scroller', x: 8, w: 624, top: TOP + 162, bottom: 220 } as const;
/**
 * Three tiles of 208 fill the scroller's 624 without a gap. A wider tile or any gap would break
 * the row.
 */
const three = { is: 'list', layout: 'tile', columns: 3, gap: 0 } as const;

/** The daily or the weekly packs. */
export const DayWeekGiftSkin = {
  ...page,
  through: true,
  kids: [
    { ...ground, id: 'img_bg1', src: 'xslb_bg_mrlb_jpg' },
    { ...head, id: 'img_bg', src: 'xslb_bg_mrlb_1_jpg' },
    {
      ...box,
      kids: [
        title,
        {
          ...inLine,
          x: 22,
          y: 74,
          kids: [
            { ...onPicture, id: 'lbl_hg', text: '活动时间：' },
            { ...time, id: 'lbl_time' },
          ],
        },
        { ...onPicture, id: 'lbl_des', x: 22, y: 108 },
        { ...onPicture, id: 'lbl_qq', text: '适度游戏，理性消费', right: 14, y: 118, size: 18, visible: false },
      ],
    },
    { ...tiles, kids: [{ ...three, id: 'list', rowClass: 'DayWeekGiftRender' }] },
  ],
} as const satisfies SkinData;

/** The gifts that the server recommends. */
export const NewProductGiftSkin = {
  ...page,
  through: true,
  kids: [
    { ...ground, src: 'rmtj_bg_1_jpg' },
    { ...head, src: 'rmtj_bg_1_1_jpg' },
    { ...box, kids: [title, { ...time, id: 'lblTm', text: '00:00', x: 22, y: 74 }, { ...onPicture, id: 'lblDesc', text: '活动时间：', x: 22, y: 108 }] },
    { ...tiles, kids: [{ ...three, id: 'lstRwd', row: 'NewProductGiftRenderSkin', rowClass: 'NewProductGiftRender' }] },
  ],
} as const satisfies SkinData;

/**
 * Used for the tile's ground and for the cover that lies over it, so the cover never sticks out
 * beyond the ground.
 */
const inset = { left: 4, right: 4, top: 3, bottom: 3 } as const;
/**
 * Given to the button face and to the group with the price, so the price is centred on the face.
 * The group has touch off and leaves presses to what lies under it.
 */
const price = { cx: 0, bottom: 14, w: 160, h: 48 } as const;

/**
 * The fntPrice and lblPrice parts are two forms of the same price on one spot, and img_freeBuy
 * lies there as well, so code has to show one and hide the others. The discount badge and the red
 * dot come later in the list, to stay above the icon and the price. The group_notTimes cover is
 * last and darkens the rest; its touch is off, so it does not block presses on the tile by itself.
 */
export const DayWeekGiftRenderSkin = {
  w: 208,
  h: 272,
  kids: [
    { ...rowGround, ...inset },
    { is: 'image', id: 'img_icon', src: 'czsc_z0_png', cx: 0, y: 12, scale: 0.75 },
    { ...cells, id: 'list_reward', cx: 0, y: 102, gap: 0 },
    { ...caption, id: 'lbl_limitBuy', cx: 0, y: 186, size: 18 },
    { ...face, ...price },
    {
      is: 'group',
      id: 'boxPrice',
      ...price,
      touch: false,
      kids: [
        { ...priceFont, id: 'fntPrice', cx: 0, cy: 0 },
        { ...priceLabel, id: 'lblPrice', cx: 0, cy: -1 },
      ],
    },
    { is: 'image', id: 'img_freeBuy', src: 'mrlb_txt_mflq_png', cx: 0, bottom: 23, touch: false },
    {
      is: 'group',
      id: 'group_rate',
      x: 8,
      y: 8,
      w: 64,
      h: 28,
      kids: [
        { is: 'image', src: 'sd_bg_zk02_png', w: 64, h: 28 },
        { ...amount, id: 'bmp_rate', cx: 0, cy: -1, size: 17 },
      ],
    },
    { ...redDot, id: 'img_red', right: 18, bottom: 48 },
    {
      is: 'group',
      id: 'group_notTimes',
      ...inset,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'rect', color: 0x080416, alpha: 0.55, left: 3, right: 3, top: 3, bottom: 4 },
        { is: 'image', src: 'bq_ysk_01_png', cx: 0, y: 16 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The same object under a second name, not a copy, so a change to the tile shows on both pages.
 * The export is needed because the list lstRwd names its row skin by this string.
 */
export const NewProductGiftRenderSkin = DayWeekGiftRenderSkin;
