/*
 * Lays out two windows with privileges of the game hall, their pages and the rows of their gift
 * lists. Each window builds its bar of tabs from the same three gifts, the second with one more
 * tab in front. The pages of the first window bring their own background and banner. The second
 * window draws both itself, so its pages are transparent and leave that area free.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub, hubBar, hubGround, hubPages, hubSize } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, whole } from '#skin/common/pieces';
import { cells } from '#skin/common/costs/parts';

/** Content of the pages starts here, below the window's title. */
const TOP = 134;
/**
 * Position and size of the banner without its y, which each use adds. It ends at 134 + 176 = 310,
 * and the lists start at TOP + 188 = 322.
 */
const BANNER = { x: 12, w: 616, h: 176 } as const;
/**
 * Common size of the pages; their scrollers end 12 above its bottom.
 */
const page = { w: 640, h: 1028 } as const;

/**
 * The order is the order of the tabs. In the second window an extra entry precedes them, so the
 * daily gift is at index 1 in one bar and 2 in the other.
 */
const gifts = [
  { label: '新手礼包', icon: 'dttq_btn_xs_png' },
  { label: '每日礼包', icon: 'dttq_btn_mr_png' },
  { label: '成长礼包', icon: 'dttq_btn_cz_png' },
] as const;

export const QQHallTeQuanSkin = hub(gifts, besideGoddess);

/**
 * The banner comes after hubPages and is drawn over the pages, so it stays in place whichever page
 * is open. It takes no taps and therefore doesn't block a page beneath it. hubGround and hubBar
 * follow, and lie above both.
 */
export const QQHallBluezuanSkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'lztq_bg_jpg', ...whole, touch: false },
    hubPages,
    {
      is: 'group',
      y: TOP,
      ...BANNER,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'lztq_banner_png', w: 616, h: 176 },
        { ...onPicture, text: '蓝钻特权', x: 28, y: 34, size: 38, bold: true, color: COLOR.caption, stroke: 3 },
        { ...onPicture, text: '开通蓝钻，尊享专属礼包', x: 30, y: 96 },
      ],
    },
    hubGround,
    hubBar([{ label: '特  权', icon: 'lztq_btn_tq_png' }, ...gifts], besideGoddess),
  ],
} as const satisfies SkinData;

// ---- one gift ----

/** A page with a single gift. */
const gift = <const B extends string, const T extends string>(background: B, title: T, words: string) =>
  ({
    ...page,
    kids: [
      { is: 'image', src: background, ...whole, touch: false },
      { is: 'image', src: 'dttq_banner_png', y: TOP, ...BANNER, touch: false },
      { ...onPicture, text: '游戏大厅特权', x: 40, y: TOP + 34, size: 34, bold: true, color: COLOR.caption, stroke: 3 },
      { ...onPicture, text: '从游戏大厅登录即可领取', x: 42, y: TOP + 94 },
      {
        is: 'group',
        x: 12,
        y: TOP + 194,
        w: 616,
        h: 380,
        kids: [
          rowGround,
          { is: 'image', src: title, cx: 0, y: 26, touch: false },
          { ...value, text: words, cx: 0, y: 84 },
          { ...cells, id: 'lstRwd', cx: 0, y: 132 },
          { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 280, w: 172, h: 60, fontSize: 24 },
          { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', cx: 0, y: 268, touch: false, visible: false },
        ],
      },
    ],
  }) as const satisfies SkinData;
/**
 * Both single gifts come from one helper and have the same ids, lstRwd, btnGet and imgHas. imgHas
 * starts hidden in the area of btnGet, so the two are meant to be swapped.
 */
export const TequanNewerSkin = gift('dttq_bg_jpg', 'dttq_txt_xslb_png', '初次来到大厅的见面礼，每个角色一份');
export const TequanDaySkin = gift('dttq_bg_jpg', 'dttq_txt_mrlb_png', '每天都能领取一次');

// ---- lists of gifts ----

const rows = <const I extends string, const R extends 'TequanGrowRender' | 'BluezuanRwdRender'>(id: I, rowClass: R, top: number) =>
  ({ is: 'scroller', x: 12, w: 616, top, bottom: 12, horizontal: 'off', kids: [{ is: 'list', id, layout: 'column', gap: 6, rowClass }] }) as const;

/**
 * The list gets the height between y 322 and 1028 - 12 = 1016, which is 694, or about four rows of
 * 166 with gaps of 6.
 */
export const TequanGrowSkin = {
  ...page,
  kids: [
    { is: 'image', src: 'dttq_bg_jpg', ...whole, touch: false },
    { is: 'image', src: 'dttq_banner_png', y: TOP, ...BANNER, touch: false },
    { ...onPicture, text: '游戏大厅特权', x: 40, y: TOP + 34, size: 34, bold: true, color: COLOR.caption, stroke: 3 },
    { ...onPicture, text: '与您一同成长的礼物', x: 42, y: TOP + 94 },
    rows('lstRwd', 'TequanGrowRender', TOP + 188),
  ],
} as const satisfies SkinData;

/**
 * Only a list, with no background, because the window behind it supplies that. One object serves
 * three pages, so a change made for one reaches all three.
 */
const members = { ...page, through: true, kids: [rows('rwdlst', 'BluezuanRwdRender', TOP + 188)] } as const satisfies SkinData;
export const BluezuanNewerSkin = members;
export const BluezuanDaySkin = members;
export const BluezuanLvlSkin = members;

/**
 * Common part of both gift rows. Button and mark are tied to the right edge and set 12 below the
 * middle, to leave room for the title line above. The title is not included, because its x differs
 * between the rows.
 */
const row = [
  rowGround,
  { ...cells, id: 'lstRwd', x: 20, y: 52, gap: 10 },
  { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', right: 20, cy: 12, w: 128, h: 50 },
  { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', right: 30, cy: 12, touch: false, visible: false },
] as const;
/**
 * Has no x yet; each row adds one, 22 at the plain left edge or 62 behind an icon.
 */
const title = { ...caption, id: 'lstTitle', text: '礼包', y: 18, size: 22 } as const;

export const TequanGrowRenderSkin = { w: 616, h: 166, kids: [...row, { ...title, x: 22 }] } as const satisfies SkinData;

/**
 * Skin of a button that is just a picture. All three states are empty, so pressing or disabling it
 * changes nothing in this skin.
 */
const kind = {
  kids: [{ is: 'image', id: 'iconDisplay', src: 'dttq_icn_qq_1_png', w: 34, h: 34 }],
  states: { up: {}, down: {}, disabled: {} },
} as const satisfies SkinData;
/**
 * The icon covers x 20 to 54, so the title starts at 62, 8 further on.
 */
export const BluezuanRwdRenderSkin = {
  w: 616,
  h: 166,
  kids: [...row, { is: 'ScaleButton', id: 'btnBluezuan', skin: kind, x: 20, y: 11, w: 34, h: 34 }, { ...title, x: 62 }],
} as const satisfies SkinData;

// ---- what members have ----

const tile = <const N extends number>(n: N, text: string, words: string) =>
  ({
    is: 'group',
    id: `tab${n}` as const,
    x: 12 + (n % 2) * 312,
    y: TOP + 190 + Math.floor(n / 2) * 260,
    w: 304,
    h: 250,
    touch: true,
    touchKids: false,
    kids: [
      rowGround,
      { is: 'image', src: `lztq_icn_tq${n}_png`, cx: 0, y: 26, w: 120, h: 120 },
      { ...onPicture, text, cx: 0, y: 162, size: 26, bold: true, color: COLOR.caption },
      { ...value, text: words, cx: 0, y: 204, size: 18 },
    ],
  }) as const;

/**
 * Tiles fill a grid of two columns by number: tile 3 lands at x 12 + 312 = 324 and y 134 + 190 +
 * 260 = 584. The number also selects the picture and the id, tab0 to tab3. Kids take no taps, so a
 * tap anywhere on a tile goes to its group.
 */
export const BluezuanFirstPageSkin = {
  ...page,
  through: true,
  kids: [
    tile(0, '新手礼包', '开通即可领取'),
    tile(1, '每日礼包', '等级越高，奖励越丰厚'),
    tile(2, '升级礼包', '每次成长都有惊喜'),
    tile(3, '更多特权', '前往官网了解'),
  ],
} as const satisfies SkinData;
