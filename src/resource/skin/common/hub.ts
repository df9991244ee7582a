import type { SkinData } from '#engine';
import { unlitDot } from './pieces.ts';

/** The size of a module that fills the screen. */
export const hubSize = { w: 640, h: 1143 } as const;

/** The place for the page of the selected tab. */
export const hubPages = { is: 'group', id: 'stackView', left: 0, right: 0, top: 0, bottom: 115, through: true } as const;

/** The strip under the tabs. */
export const hubGround = { is: 'image', id: 'bottomBg', src: 'common_101_png', left: 0, right: 0, bottom: 0, touch: false } as const;

/** Where the tabs stand in a module of the main screen's own bar: beside the goddess above that bar. */
export const besideGoddess = { right: 92, bottom: 22 } as const;

const tab = { is: 'TabBtn', skin: 'TabBtn5Skin', w: 102, h: 100 } as const;

interface HubTab {
  readonly label: string;
  /** The tab's module. It gives the tab its page, lock, picture and red dot. */
  readonly moduleId?: number;
  readonly icon?: string;
  readonly id?: string;
  /** By default the tab's index in the list. */
  readonly tag?: number;
}

/** The width of a tab in a bar of six or more: six of them fit without scrolling. */
const CLOSE = 84;

/** The bar `tabBtn` with these tabs, for a layout that has more parts than `hub` gives. */
export const hubBar = <const T extends HubTab>(tabs: readonly T[], place = { right: 5, bottom: 6 }) => {
  const w = tabs.length > 5 ? CLOSE : tab.w;
  return { is: 'BottomBar', id: 'tabBtn', h: 100, ...place, kids: tabs.map((own, i) => ({ ...tab, w, tag: i, x: i * w, ...own })) } as const;
};

/** The whole layout of a hub: pages in `stackView` above the bar `tabBtn`. See `linkModel.registerHub`. */
export const hub = <const T extends HubTab>(tabs: readonly T[], place?: { right: number; bottom: number }) =>
  ({ ...hubSize, kids: [hubPages, hubGround, hubBar(tabs, place)] }) as const satisfies SkinData;

const innerTab = { is: 'TabBtn', skin: 'TabGetWaySkin', w: 84, h: 94, y: 0 } as const;

/**
 * A hub that is itself a page of a hub: smaller tabs on a strip of their own. Its pages are 847 high on the short
 * phone.
 */
export const innerHub = <const T extends HubTab>(tabs: readonly T[]) =>
  ({
    w: 640,
    h: 947,
    kids: [
      { ...hubPages, bottom: 100 },
      {
        is: 'group',
        id: 'group_bottom',
        left: 0,
        right: 0,
        bottom: 0,
        h: 100,
        kids: [
          { is: 'image', src: 'common_100_png', left: 0, right: 0, top: 0, bottom: 0, touch: false },
          { is: 'TabBar', id: 'tabBtn', cx: 0, y: 2, h: 94, kids: tabs.map((own, i) => ({ ...innerTab, tag: i, x: i * 104, ...own })) },
        ],
      },
    ],
  }) as const satisfies SkinData;

const PAGE = 947;

/**
 * A hub's page whose lower part, from `split` on, stands on the tabs, and whose upper part keeps the middle of what a
 * tall phone leaves above it.
 */
export const splitPage = <const A extends readonly object[], const B extends readonly object[]>(split: number, upper: A, lower: B) =>
  [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 0,
      bottom: PAGE - split,
      through: true,
      kids: [{ is: 'group', w: 640, h: split, cy: 0, through: true, kids: upper }],
    },
    { is: 'group', w: 640, h: PAGE - split, bottom: 0, through: true, kids: lower },
  ] as const;

const arrow = { is: 'ScaleButton', y: 50, w: 45, h: 40, visible: false } as const;
const sideRed = { ...unlitDot, y: 38 } as const;

/**
 * A bar of tabs with pictures, `listBtn`, that scrolls between two arrows. The ids are those of the arrows' red dots.
 */
export const pictureTabs = <const S extends object, const L extends object, const A extends string, const B extends string>(
  scroller: S,
  list: L,
  [leftRed, rightRed]: readonly [A, B],
) =>
  ({
    is: 'group',
    left: 0,
    right: 0,
    bottom: 0,
    h: 125,
    through: true,
    kids: [
      { is: 'scroller', right: 65, vertical: 'off', ...scroller, kids: [{ is: 'list', id: 'listBtn', layout: 'row', ...list }] },
      { ...arrow, id: 'btnLeft', skin: 'ButtonLeft9Skin', left: 12 },
      { ...arrow, id: 'btnRight', skin: 'ButtonRight9Skin', right: 12 },
      { ...sideRed, id: leftRed, left: 38 },
      { ...sideRed, id: rightRed, right: 38 },
    ],
  }) as const;
