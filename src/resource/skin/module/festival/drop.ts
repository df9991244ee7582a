/*
 * Builds the panels that show which items drop during a festival and in which modules, with the
 * rows for both. Most panels come from `dropPanel`, which stacks the grounds, a plate with
 * description and time, the items and the modules; `featured` puts one main item in the middle
 * instead. Panels differ mainly in pictures and row classes, and ids stay the same from one to the
 * next. The builders are constants that run while the module loads, so they have to stand above
 * the exports that call them.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, whole } from '#skin/common/pieces';
import { framed, FREE, grounds, type Grounds, strip, UNDER_TABS, wordsLine } from './pieces.ts';

/**
 * Spread into each panel here, whichever builder it comes from. The `foot` of the modules is
 * measured from the bottom of this height.
 */
const PANEL = { w: 640, h: 980 } as const;

// ---- panels ----

/** Description and time on a plate. */
const plate = <const V extends boolean>(visible: V) =>
  ({
    is: 'group',
    id: 'group_top',
    cx: 0,
    y: 190,
    w: 616,
    h: 62,
    visible,
    kids: [
      { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], ...whole },
      { ...onPicture, id: 'lblDes', x: 14, cy: 0, w: 390, h: 52, size: 18, lineSpacing: 4, wrap: true, valign: 'middle' },
      { ...onPicture, id: 'lblTime', text: '活动时间', right: 22, cy: 0, size: 18 },
    ],
  }) as const;

/** The items that drop, side by side. */
const items = <const R extends string>(rowClass: R, gap = 25) => ({ is: 'list', id: 'list_reward', cx: 0, y: 270, layout: 'row', gap, rowClass }) as const;

/** Two rows of modules. On a tall phone the festival's picture shows below them. */
const TWO_LINES = 450;
/**
 * Where the scroller lies within its frame: `top` with either `bottom`, which lets it stretch, or
 * a fixed `h`. A place that is passed in replaces the default as a whole, so the default's
 * `bottom` of 12 is not kept. By default 450 - 92 - 12 = 346 remain at full height, enough for two
 * rows of 133 with their gap of 20, 286 in total.
 */
type Place = { readonly top: number; readonly bottom?: number; readonly h?: number };
/** The modules in which the items drop, below the items' names. */
const places = <const M extends object>(modules: M, foot: number, place: Place = { top: 92, bottom: 12 }) =>
  ({
    is: 'group',
    id: 'group_bottom',
    cx: 0,
    top: 462,
    bottom: foot,
    maxH: TWO_LINES,
    w: 616,
    kids: [
      ...framed('dlhl_bg_03_png', 'xsdl_txt_dltj_png'),
      { ...wordsLine, id: 'lbl_centerReward', text: '活动剩余时间', cx: 0, y: 48, w: 590 },
      {
        is: 'scroller',
        cx: 0,
        w: 552,
        horizontal: 'off',
        ...place,
        kids: [{ is: 'group', kids: [{ is: 'list', id: 'list_module', x: 10, layout: 'tile', columns: 3, gap: [32, 20], ...modules }] }],
      },
    ],
  }) as const;

/**
 * The optional differences between panels. `V` carries the literal `true` or `false` of
 * `showsPlate` into the type of the finished skin.
 */
interface Variant<V> {
  /**
   * False hides the plate but still builds it, so `group_top`, `lblDes` and `lblTime` exist in
   * either case.
   */
  readonly showsPlate?: V;
  /**
   * Space kept free below the modules, `UNDER_TABS` unless given.
   */
  readonly foot?: number;
  /**
   * Left out, it falls back to the default of `places`.
   */
  readonly place?: Place;
  /**
   * Space between the items. Left out, it becomes 25 in `items`; 0 counts as a value and is kept.
   */
  readonly gap?: number;
}
/**
 * Leaves `place` and `gap` undefined when they are not given, which lets the defaults of `places`
 * and `items` apply. The cast in `true as V` is needed because the compiler cannot know that `V`
 * is `true` when the option is missing. Grounds come first in `kids`, so everything else lies over
 * them.
 */
const dropPanel = <const M extends object, const R extends string, const V extends boolean = true>(
  pictures: Grounds,
  modules: M,
  item: R,
  { showsPlate = true as V, foot = UNDER_TABS, place, gap }: Variant<V> = {},
) => ({ ...PANEL, kids: [...grounds(...pictures), plate(showsPlate), items(item, gap), places(modules, foot, place)] }) as const;

/**
 * The class for the modules in most of the panels. A panel that wants another look adds a `row`
 * with the name of a skin.
 */
const usual = { rowClass: 'BusinessDropModuleRender' } as const;
/**
 * Shared with `ActivityXRDropSkin`, so a change here reaches both panels.
 */
const dragonBoat = { rowClass: 'ActivityDWDropModuleRender' } as const;

/**
 * The items are 209 wide here, so they stand without a gap: three take 627 of the panel's 640,
 * while the usual 25 would make it 677.
 */
export const ActivityBusinessLimitDropSkin = dropPanel(['rysb_bg_sbdl1_1_jpg', 'rysb_bg_sbdl1_jpg'], usual, 'BusinessDropItemRender', {
  showsPlate: false,
  gap: 0,
}) satisfies SkinData;
/**
 * Keeps the usual class for its modules and swaps just their skin through `row`.
 */
export const ActivityCFLimitDropSkin = dropPanel(
  ['xrqd_xsdl_bg_1_1_jpg', 'xrqd_xsdl_bg_1_jpg'],
  { ...usual, row: 'ActivityCFDropModuleRenderSkin' },
  'ActivityCFDropRender',
) satisfies SkinData;
export const ActivityDWLimitDropSkin = dropPanel(['zqdw_bg_xsdl_jpg', 'zqdw_bg_xsdl_1_jpg'], dragonBoat, 'ActivityDWDropRender') satisfies SkinData;
export const LanternFestivalLimitDropSkin = dropPanel(['yx_xsdl_bg_1_jpg', 'yx_xsdl_bg_jpg'], usual, 'LanternFestivalDropItemRender') satisfies SkinData;
/**
 * With the fixed height the scroller ends at 80 + 351 = 431, inside the frame's greatest height of
 * 450.
 */
export const ActivityLDLimitDropSkin = dropPanel(
  ['ldj_bg_xsdl_1_1_jpg', 'ldj_bg_xsdl_1_jpg'],
  { ...usual, row: 'ActivityLDDropModuleRenderSkin' },
  'ActivityMayDropItemRender',
  { showsPlate: false, place: { top: 80, h: 351 } },
) satisfies SkinData;
export const ActivitySDLimitDropSkin = dropPanel(
  ['wmcr_bg_xsdl_jpg', 'wmcr_bg_xsdl_1_jpg'],
  { rowClass: 'ActivitySDDropModuleRender' },
  'ActivitySDDropRender',
) satisfies SkinData;
export const ActivityWhiteLoveLimitDropSkin = dropPanel(['bsqrj_xfdl_bg_jpg', 'bsqrj_xfdl_bg_1_jpg'], usual, 'ActivityWhiteLoveDropRender') satisfies SkinData;
export const ActivityYHLimitDropSkin = dropPanel(['xslr_bg_1_1_jpg', 'xslr_bg_1_jpg'], usual, 'ActivityYHDropRender') satisfies SkinData;
/**
 * Passes `FREE` as `foot` in place of the default `UNDER_TABS`.
 */
export const ActivityXRDropSkin = dropPanel(['xrdl_bg_1_1_jpg', 'xrdl_bg_1_jpg'], dragonBoat, 'ActivityXRDropRender', { foot: FREE }) satisfies SkinData;
/**
 * A gap of 2 suits its wide items: three of 209 take 631 of 640.
 */
export const ActivityLimitDropSkin = dropPanel(
  ['hdsj_xsdl_bg_1_1_jpg', 'hdsj_xsdl_bg_1_jpg'],
  { rowClass: 'ActivityLimitDropModuleRender' },
  'ActivityLimitDropItemRender',
  { gap: 2 },
) satisfies SkinData;

/**
 * Written out by hand because its modules stand in one row without a scroller. Four of them take 4
 * * 84 + 3 * 75 = 561 of the 616; a fifth would need 720. The `y` after the spread moves the items
 * from 270 to 340, and with a height of 176 they end at 516, above the frame at 600.
 */
export const ActivityMidLimitDropSkin = {
  ...PANEL,
  kids: [
    ...grounds('wsj_bg_1_jpg', 'wsj_bg_jpg'),
    strip,
    { ...onPicture, id: 'lblTime', text: '活动剩余时间', cx: 0, y: 224, size: 18 },
    { ...items('ActivityMidDropItemRender', 65), y: 340 },
    {
      is: 'group',
      id: 'group_bottom',
      cx: 0,
      top: 600,
      w: 616,
      h: 170,
      kids: [
        ...framed('dlhl_bg_03_png', 'xsdl_txt_dltj_png'),
        { is: 'list', id: 'list_module', cx: 0, y: 60, layout: 'row', gap: 75, rowClass: 'ActivityMidDropModuleRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/** The festival's main item on a frame. Its name stands on a plate and again above the modules. */
const featured = <const N extends object, const R extends string>(pictures: Grounds, frame: string, icon: string, name: N, rowClass: R) =>
  ({
    ...PANEL,
    kids: [
      ...grounds(...pictures),
      {
        is: 'group',
        cx: 0,
        y: 200,
        w: 260,
        h: 250,
        kids: [
          { is: 'image', src: frame, cx: 0, y: 0, w: 210, h: 200 },
          { is: 'image', id: 'imgIcon', src: icon, cx: 0, y: 30, w: 140, h: 140 },
          { is: 'image', src: 'zq_bg_tzb_png', cx: 0, y: 204, w: 240, h: 36, touch: false },
          name,
        ],
      },
      places({ rowClass }, FREE),
    ],
  }) as const;
/**
 * `y` counts from the top of the group in `featured`, where the name's plate spans 204 to 240.
 */
const featuredName = { ...onPicture, id: 'lblName', cx: 0, y: 211, size: 22, color: COLOR.caption } as const;

/**
 * Shows the name as a text, so `featuredName` goes in unchanged.
 */
export const ActivityFirstSnowDropSkin = featured(
  ['cx_hy_bg_1_1_jpg', 'cx_hy_bg_1_jpg'],
  'cx_hy_bg_cxk_png',
  'cx_hy_icn_cx_png',
  featuredName,
  'ActivityFirstSnowDropRender',
) satisfies SkinData;
/**
 * A picture carries the name here. The label stays in the tree but hidden, so the id `lblName`
 * exists in this panel too.
 */
export const ActivityFirstSpringSunDropSkin = featured(
  ['crrr_crfl_bg_jpg', 'crrr_crfl_bg_1_jpg'],
  'crrr_crzg_bg_th_png',
  'crrr_crzg_icn_fl_png',
  {
    is: 'group',
    cx: 0,
    y: 204,
    h: 36,
    kids: [
      { is: 'image', src: 'crrr_crzg_txt_th_png', cx: 0, cy: 0, h: 32 },
      { ...featuredName, visible: false },
    ],
  },
  'ActivitySpringSunDropRender',
) satisfies SkinData;

// ---- rows of modules ----

const way = { is: 'BtnGetWayRender', id: 'img_icon', cx: 0, touch: false } as const;
/**
 * The size is tied to the tiles in `places`: three columns take 3 * 156 + 2 * 32 = 532, and with
 * the list's `x` of 10 they end at 542 of the scroller's 552. `way` takes no touches, which leaves
 * a tap to the row.
 */
const moduleRow = (ground: string) =>
  ({
    w: 156,
    h: 133,
    kids: [
      { is: 'image', id: 'img_bg', src: ground, ...whole },
      { ...way, y: 18 },
    ],
  }) as const;

export const BusinessDropModuleRenderSkin = moduleRow('xsdl_bg_icn_png') satisfies SkinData;
/**
 * Reached by name, through `row` in `ActivityCFLimitDropSkin`; a new name has to be written there
 * as well.
 */
export const ActivityCFDropModuleRenderSkin = moduleRow('xrqd_xsdl_bg_hd_png') satisfies SkinData;
export const ActivityDWDropModuleRenderSkin = moduleRow('dwj_bg_getway_png') satisfies SkinData;
export const ActivitySpringSunDropRenderSkin = moduleRow('dwj_bg_getway_png') satisfies SkinData;
export const ActivitySDDropModuleRenderSkin = moduleRow('wmcr_bg_getway_png') satisfies SkinData;
/**
 * The `row` of `ActivityLDLimitDropSkin` names this skin.
 */
export const ActivityLDDropModuleRenderSkin = moduleRow('ldj_bg_getway_png') satisfies SkinData;
export const ActivityLimitDropModuleRenderSkin = moduleRow('xsdl_bg_getway_png') satisfies SkinData;
/**
 * Smaller than the other module rows, as it stands in the single row of
 * `ActivityMidLimitDropSkin`. The ground starts hidden but keeps its id.
 */
export const ActivityMidDropModuleRenderSkin = {
  w: 84,
  h: 84,
  kids: [{ is: 'image', id: 'img_bg', src: 'xsdl_bg_getway_png', ...whole, visible: false }, way],
} as const satisfies SkinData;
/**
 * Has an icon and a label of its own where `moduleRow` puts `way`, but keeps the size of 156 by
 * 133 that the tiles need.
 */
export const ActivityFirstSnowDropRenderSkin = {
  w: 156,
  h: 133,
  kids: [
    { is: 'image', id: 'img_bg', src: 'cx_hy_bg_hd_png', ...whole },
    { is: 'image', id: 'imgIcon', src: 'cx_hy_icn_hd_png', cx: 0, y: 12, w: 80, h: 80 },
    { ...onPicture, id: 'lblName', cx: 0, bottom: 10 },
  ],
} as const satisfies SkinData;

// ---- rows of items ----

const itemName = { ...onPicture, id: 'lblName', text: 'Label', cx: 0, bottom: 8, w: 150, align: 'center' } as const;

/**
 * The pictures in which one festival's item row differs from another's. `itemRow` turns each entry
 * of `base` into an image of the same size and place, so a second one covers the first.
 */
interface ItemArt {
  /** One or two pictures below the item. */
  readonly base: readonly string[];
  /**
   * Drawn over the base and over the mark, if there is one.
   */
  readonly icon: string;
  /**
   * Goes to `img_name`, which starts hidden and shares its place on the plate with the label
   * `lblName`. Showing one calls for hiding the other.
   */
  readonly name: string;
}
/** An item with its name. The festival's own item has a picture of its name, all others a text. */
const itemRow = <const K extends readonly object[]>({ base, icon, name }: ItemArt, more: K, [w, h] = [150, 176]) =>
  ({
    w,
    h,
    touchKids: false,
    kids: [
      ...base.map((src) => ({ is: 'image', src, cx: 0, y: 0, w: 140, h: 136 }) as const),
      ...more,
      { is: 'image', id: 'img_icon', src: icon, cx: 0, y: 20, w: 96, h: 96 },
      { is: 'image', src: 'zq_bg_tzb_png', cx: 0, bottom: 0, w: 146, h: 36 },
      { is: 'image', id: 'img_name', src: name, cx: 0, bottom: 3, h: 30, visible: false },
      itemName,
    ],
  }) as const;
/**
 * Returns a list, because `itemRow` spreads its `more` between base and icon. The mark therefore
 * covers the base, which has the same size, but lies under the icon.
 */
const markOf = (src: string) => [{ is: 'image', id: 'img_select', src, cx: 0, y: 0, w: 140, h: 136, touch: false }] as const;
const mark = markOf('hljt_btn_xz_png');

/**
 * Overrides the usual 150 by 176 with a wider cell. The art keeps its size and stays centred, so
 * the extra width acts as the space between items, which is why the panel's gap is 0.
 */
export const BusinessDropItemRenderSkin = itemRow(
  { base: ['xsdl_json.xsdl_bg_aql_png'], icon: 'rysb_icon_sbzl_png', name: 'rysb_bg_sbzl_png' },
  markOf('xsdl_bg_ybd02_png'),
  [209, 187],
) satisfies SkinData;
export const ActivityCFDropRenderSkin = itemRow({ base: ['xrqd_xsdl_bg_pqyz_png'], icon: 'xrqd_icn_yz_png', name: 'xrqd_txt_yz_png' }, mark) satisfies SkinData;
export const ActivityDWDropRenderSkin = itemRow({ base: ['dwj_icn_lz_png'], icon: 'dwj_icn_xrz_png', name: 'dwj_txt_xrz_png' }, mark) satisfies SkinData;
export const LanternFestivalDropItemRenderSkin = itemRow(
  { base: ['yx_xsdl_bg_ty_png'], icon: 'yx_icn_ty_png', name: 'yx_txt_ty_png' },
  mark,
) satisfies SkinData;
export const ActivityMayDropItemRenderSkin = itemRow({ base: ['ldj_bg_xhh_png'], icon: 'ldj_h_png', name: 'dwj_txt_xrz_png' }, mark) satisfies SkinData;
/**
 * Two base pictures and no mark: with the empty list this row has no `img_select`, so code shared
 * with other rows cannot count on that id.
 */
export const ActivitySDDropRenderSkin = itemRow(
  { base: ['wmcr_icn_xgd_png', 'wmcr_icn_xh_png'], icon: 'wmcr_icn_xg_png', name: 'wmcr_txt_xg_png' },
  [],
) satisfies SkinData;
export const ActivityWhiteLoveDropRenderSkin = itemRow(
  { base: ['bsqrj_tmjl_bg_lh_png'], icon: 'rysb_icon_sbzl_png', name: 'rysb_bg_sbzl_png' },
  mark,
) satisfies SkinData;
export const ActivityYHDropRenderSkin = itemRow({ base: ['xslr_db_2_png'], icon: 'xslr_db_3_png', name: 'rysb_bg_sbzl_png' }, mark) satisfies SkinData;
export const ActivityXRDropRenderSkin = itemRow({ base: ['crrr_crzg_bg_th_png'], icon: 'dwj_icn_xrz_png', name: 'dwj_txt_xrz_png' }, mark) satisfies SkinData;
/**
 * Icon and name picture have no `src`, so both stay empty until code sets one. There is no
 * `img_select` in this row.
 */
export const ActivityMidDropItemRenderSkin = {
  w: 150,
  h: 176,
  touchKids: false,
  kids: [
    { is: 'image', src: 'wsj_icn_bg_png', cx: 0, y: 0, w: 140, h: 136 },
    { is: 'image', id: 'img_icon', cx: 0, y: 20, w: 96, h: 96 },
    { is: 'image', id: 'img_name', cx: 0, bottom: 3, h: 30, visible: false },
    itemName,
  ],
} as const satisfies SkinData;
/**
 * The `id` after the spread turns `lblName` into `lbl_name`, so code for the other item rows does
 * not find the label here. The row has no `img_name` either, and its icon gets its picture from
 * code.
 */
export const ActivityLimitDropItemRenderSkin = {
  w: 209,
  h: 173,
  touchKids: false,
  kids: [
    { is: 'image', src: 'khsdj_icn_sjq_png', cx: 0, y: 0, w: 136, h: 136 },
    { is: 'image', id: 'img_icon', cx: 0, y: 27, w: 82, h: 82 },
    { ...itemName, id: 'lbl_name', text: '物品名字', w: 200 },
  ],
} as const satisfies SkinData;
