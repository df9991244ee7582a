/*
 * Lays out two popups of the tarot realm: the first-clear rewards of each floor and the ranking.
 * In the rewards popup, small functions turn a column number from 0 to 2 into a heading, an item,
 * a received mark and a dot, with x values that share FIRST and STEP. In the ranking, three cards
 * stand above a scrolling list, and a separate row below repeats the list's columns. Both popups
 * carry the same mode tabs.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';
import { modeTabs } from './parts.ts';

// ---- the rewards of all floors ----

const [FIRST, STEP] = [190, 108];
/**
 * Gives x 190, 298 and 406. Because n has a literal type, the id is typed as lblWave0, lblWave1 or
 * lblWave2 and not as any string.
 */
const column = <const N extends 0 | 1 | 2>(n: N) => ({ ...caption, id: `lblWave${n}`, size: 18, x: FIRST + n * STEP, y: 178, w: 90, align: 'center' }) as const;
/**
 * Counts x within a row and not within the popup: column 0 is at 190 - 16 + 8 = 182, and the row
 * itself starts 22 further right, which puts the item at 204 under a heading from 190 to 280.
 */
const item = <const N extends 0 | 1 | 2>(n: N) => ({ is: 'GridItemView', id: `item${n}`, x: FIRST - 16 + n * STEP + 8, y: 12, scale: 0.85 }) as const;
/**
 * Repeats the item's x so that the mark lies on it; if one formula changes, the other must too. It
 * starts hidden and takes no touches, so the item below can still be tapped.
 */
const got = <const N extends 0 | 1 | 2>(n: N) =>
  ({ is: 'image', id: `imgGet${n}`, src: 'bq_ylq_01_png', x: FIRST - 16 + n * STEP + 8, y: 28, w: 76, h: 44, touch: false, visible: false }) as const;
/**
 * Sits 68 to the right of the item's left edge: 250 against 182 in column 0.
 */
const dot = <const N extends 0 | 1 | 2>(n: N) => ({ ...unlitDot, id: `imgRed${n}`, x: FIRST + 60 + n * STEP, y: 6 }) as const;

/**
 * The header box and the scroller have the same x 22 and width 512 as the rows need, so headings
 * and items stay in line. The scroller ends at 212 + 518 = 730, 30 above the popup's lower edge.
 */
export const TarotRealmRwdSkin = {
  w: 556,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '首通奖励', ...whole },
    { ...modeTabs, cx: 0, y: 84 },
    { ...well, x: 22, y: 144, w: 512, h: 62 },
    { ...caption, text: '挑战波数', x: 46, y: 164 },
    column(0),
    column(1),
    column(2),
    {
      is: 'scroller',
      x: 22,
      y: 212,
      w: 512,
      h: 518,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'column', gap: 2, rowClass: 'TarotRealmRwdRender', virtual: true }],
    },
  ],
} as const satisfies SkinData;

/**
 * Marks and dots come after the items in kids, so they lie on top. Mixing the order could hide a
 * mark behind its item.
 */
export const TarotRealmRwdRenderSkin = {
  w: 512,
  h: 100,
  kids: [
    { ...rowGround, id: 'imgBg' },
    {
      is: 'group',
      x: 16,
      cy: 0,
      h: 44,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'tlxj_txt_di_png', h: 36 },
        { is: 'bitmapLabel', id: 'lblCeng', font: 'tarot_num_big_fnt', text: '1', scale: 0.8 },
        { is: 'image', src: 'tlxj_txt_ceng_png', h: 36 },
      ],
    },
    item(0),
    item(1),
    item(2),
    got(0),
    got(1),
    got(2),
    dot(0),
    dot(1),
    dot(2),
  ],
} as const satisfies SkinData;

// ---- the ranking ----

const card = { is: 'TarotRealmRankItemView', y: 144, w: 164, h: 184 } as const;
/**
 * Shared by the list's rows and the separate row in the popup, which both place floor at 340 and
 * wave at 424.
 */
const way = { ...value, size: 18, cy: 0 } as const;

/**
 * The three cards stand 172 apart, their width of 164 plus 8, and end at 532, which leaves 24 on
 * both sides. The row at the bottom starts at x 26 like the scroller and uses the same inner x
 * values as TarotRealmRankRenderSkin, so its columns line up with the list. Change both together.
 */
export const TarotRealmRankSkin = {
  w: 556,
  h: 860,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '星界排行', ...whole },
    { ...modeTabs, cx: 0, y: 84 },
    { ...card, id: 'rankItem0', x: 24 },
    { ...card, id: 'rankItem1', x: 196 },
    { ...card, id: 'rankItem2', x: 368 },
    { ...well, x: 22, y: 336, w: 512, h: 392 },
    {
      is: 'scroller',
      x: 26,
      y: 340,
      w: 504,
      h: 384,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 4, rowClass: 'TarotRealmRankRender', virtual: true }],
    },
    { is: 'group', id: 'emptyView', cx: 0, y: 510, kids: [{ ...value, text: '暂无更多排名', color: COLOR.quiet, size: 22 }] },
    {
      is: 'group',
      x: 26,
      y: 738,
      w: 504,
      h: 84,
      kids: [
        rowGround,
        { is: 'RankItemView', id: 'rankItem', x: 10, cy: 0 },
        { is: 'DressfaceView', id: 'faceView', x: 84, cy: 0, scale: 0.7 },
        { ...value, id: 'lblName', x: 168, cy: 0, color: COLOR.time },
        { ...way, id: 'lblCeng', x: 340 },
        { ...way, id: 'lblWave', x: 424 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Face, name and value sit in one group, so a single id can show or hide them against the picture
 * for an empty place.
 */
export const TarotRealmRankItemSkin = {
  w: 164,
  h: 184,
  kids: [
    rowGround,
    {
      is: 'group',
      id: 'boxInfo',
      ...whole,
      kids: [
        { is: 'DressfaceView', id: 'faceView', cx: 0, y: 26 },
        { ...value, id: 'lblName', cx: 0, y: 124 },
        { ...value, id: 'lblValue', size: 16, cx: 0, y: 154, color: COLOR.caption },
      ],
    },
    { is: 'image', id: 'imgNoRank', src: 'jjbz_txt_xwyd_png', cx: 0, cy: 10 },
    { is: 'image', id: 'imgRank', src: 'jw_icn_mc1_png', x: 4, y: 4, w: 46, h: 50 },
  ],
} as const satisfies SkinData;

/**
 * A row of 80 and a gap of 4 give steps of 84, so the 384 high scroller shows four rows and part
 * of a fifth.
 */
export const TarotRealmRankRenderSkin = {
  w: 504,
  h: 80,
  kids: [
    { ...rowGround, id: 'imgBg' },
    { is: 'RankItemView', id: 'rankItem', x: 10, cy: 0 },
    { is: 'DressfaceView', id: 'faceView', x: 84, cy: 0, scale: 0.7 },
    { ...value, id: 'lblName', x: 168, cy: 0 },
    { ...way, id: 'lblCeng', x: 340 },
    { ...way, id: 'lblWave', x: 424 },
  ],
} as const satisfies SkinData;
