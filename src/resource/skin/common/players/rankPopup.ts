import type { ClassName, SkinData, SkinName } from '#engine';
import { COLOR } from '../colors.ts';
import { caption, rowGround, value, well, whole } from '../pieces.ts';

// Popups that are a table: a ranking, a record, the rewards by place. See `RankPopup`.

/** A column's head and width. */
type Column = readonly [head: string, width: number];

const SIDE = 22;
const startOf = (columns: readonly Column[], i: number): number => columns.slice(0, i).reduce((x, [, width]) => x + width, 0);
const widthOf = (columns: readonly Column[]): number => startOf(columns, columns.length);

/**
 * A row for `RankLineRender`, with `txtInfo1`, `txtInfo2` ... under the heads. A line's place stands in the first
 * column.
 */
export const rankRow = (columns: readonly Column[], h = 44) =>
  ({
    w: widthOf(columns),
    h,
    kids: [
      rowGround,
      ...columns.map(([, w], i) => ({ ...value, id: `txtInfo${i + 1}`, x: startOf(columns, i), w, cy: 0, align: 'center', multiline: false }) as const),
      { is: 'RankItemView', id: 'rankItem', cx: (columns[0]![1] - widthOf(columns)) / 2, cy: 0, scale: Math.min(1, h / 64), visible: false },
    ],
  }) as const satisfies SkinData;

interface Table<Id, Row> {
  /** The id of the list. */
  readonly id: Id;
  readonly title: string;
  /** A picture with words that say what the table ranks. */
  readonly heading?: string;
  readonly columns: readonly Column[];
  readonly row: SkinName;
  readonly rowClass: Row;
  readonly h: number;
  /** Uses the smaller frame of tips. */
  readonly small?: boolean;
  /** Leaves room for `txtOwn`, a line about the player himself. */
  readonly own?: boolean;
  readonly empty?: string;
}

/** The whole popup, as wide as its columns. */
export const rankPopup = <const Id extends string, const Row extends ClassName>(table: Table<Id, Row>) => {
  const { id, title, heading, columns, row, rowClass, h, small, own, empty = '暂无排行' } = table;
  const [start, bottom, w] = [small ? 66 : 84, own ? 76 : 30, widthOf(columns)];
  const top = heading ? start + 32 : start;
  return {
    w: w + 2 * SIDE,
    h,
    kids: [
      { is: small ? 'PopupTipsBackPlaneView' : 'PopupBackPlaneView', id: 'bgView', title, ...whole },
      ...(heading ? [{ is: 'image', src: heading, cx: 0, y: start - 2 } as const] : []),
      { ...well, x: SIDE, y: top, w, h: 36 },
      {
        is: 'group',
        x: SIDE,
        y: top + 7,
        kids: columns.map(
          ([text, width], i) => ({ ...caption, text, x: startOf(columns, i), w: width, align: 'center' }) as const,
        ) as readonly (typeof caption)[],
      },
      {
        is: 'scroller',
        x: SIDE,
        w,
        top: top + 43,
        bottom,
        horizontal: 'off',
        kids: [{ is: 'list', id, row, rowClass, layout: 'column', gap: 7, virtual: true }],
      },
      { ...value, id: 'txtEmpty', text: empty, color: COLOR.quiet, size: 22, cx: 0, cy: 30 },
      { ...caption, id: 'txtOwn', cx: 0, bottom: 38 },
    ],
  } as const;
};

/** A range of places, or words in its place, and what it gives. */
export const RankRewardRenderSkin = {
  w: 506,
  h: 112,
  kids: [
    rowGround,
    { is: 'RankItemView', id: 'rankItem', x: 28, cy: 0 },
    {
      is: 'scroller',
      x: 120,
      y: 8,
      w: 376,
      h: 100,
      vertical: 'off',
      kids: [
        { is: 'group', kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 20, padding: [2, 10, 24, 10], scale: 0.85, rowClass: 'GridTipsItemView' }] },
      ],
    },
  ],
} as const satisfies SkinData;

export const RankRewardSkin = rankPopup({
  id: 'rewardList',
  title: 'hllx_title_phjl_png',
  columns: [
    ['排名', 120],
    ['奖励', 386],
  ],
  row: 'RankRewardRenderSkin',
  rowClass: 'RankRewardRender',
  h: 763,
  own: true,
  empty: '暂无奖励',
}) satisfies SkinData;
