/*
 * Describes the chapter page, the routes of its lands, the lands themselves, the star bar and the
 * reward popups. The page leaves `grpContent` empty between the top bar and the bottom panel. A
 * route holds six empty anchors of 140 by 120, the size of a land of either kind, and a layer of
 * road pieces below them. The fragments at the top and before the lands are spread or placed
 * directly into several skins, so a change to one shows in each of its uses.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Later keys win over the spread ones, so each use adds its own id, label, place and size.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin' } as const;
/**
 * It has no position, so it can stand directly in a group that lays out its row;
 * `HolyLandRewardRenderSkin` spreads it to add x and y. Where it stands directly, the skins share
 * one object, so nothing should change it in place.
 */
const star = { is: 'image', src: 'zb_icn_star_01_png', w: 26, h: 26 } as const;
/**
 * Takes no touches, so a press on the dot isn't caught by it. Id and place come from the use, and
 * the size isn't given.
 */
const dot = { is: 'image', src: 'icn_yd_png', touch: false } as const;

/** The chapter above, its lands around the goddess, and its stars below. */
export const HolyLandMainSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', id: 'imgBg', ...whole, touch: false },
    { is: 'image', id: 'imgTop', x: 0, y: 134, w: 640, h: 72, touch: false },
    { is: 'group', id: 'grpContent', left: 0, right: 0, top: 212, bottom: 156, through: true },
    { is: 'group', id: 'boxAvatar', x: 320, cy: 56, scale: 0.48, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'boxGodBottom',
      cx: 0,
      bottom: 158,
      w: 316,
      h: 128,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'lstRwd', x: 10, y: 8, layout: 'row', gap: 8, scale: 0.8, rowClass: 'GridTipsItemView' },
        {
          is: 'group',
          x: 176,
          y: 8,
          w: 130,
          h: 30,
          layout: 'row',
          align: 'center',
          valign: 'middle',
          gap: 4,
          kids: [
            { is: 'image', src: 'itemIcon_20_png', w: 28, h: 28 },
            { ...value, id: 'lblCost' },
          ],
        },
        { ...button, id: 'btnSure', label: '兑换', x: 176, y: 42, w: 128, h: 50 },
        { ...onPicture, id: 'lblLimit', size: 18, cx: 0, y: 100 },
      ],
    },
    {
      is: 'group',
      id: 'grpTop',
      x: 236,
      y: 138,
      w: 168,
      h: 64,
      touch: false,
      kids: [
        { is: 'image', id: 'imgChapter', x: 44, cy: 0, w: 124, h: 44 },
        { is: 'bitmapLabel', id: 'fntNum', font: 'srsj_txt_sz_fnt', x: 0, w: 44, cy: 0, align: 'center' },
      ],
    },
    {
      is: 'group',
      id: 'grpPoint',
      x: 8,
      y: 140,
      w: 166,
      h: 60,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'itemIcon_20_png', x: 6, y: 4, w: 32, h: 32 },
        { ...value, id: 'lblCount', x: 44, y: 10 },
        { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', right: 4, y: 3, w: 36, h: 36 },
        { ...onPicture, id: 'lblRecover', size: 16, x: 8, y: 39, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'grpLeft',
      x: 180,
      y: 146,
      w: 54,
      h: 50,
      kids: [
        { is: 'ScaleButton', id: 'btnLeft', skin: 'ButtonLeft4Skin', cx: 0, cy: 0, w: 51, h: 40 },
        { ...dot, id: 'imgLeftRed', right: 0, y: 0 },
      ],
    },
    {
      is: 'group',
      id: 'grpRight',
      x: 408,
      y: 146,
      w: 54,
      h: 50,
      kids: [
        { is: 'ScaleButton', id: 'btnRight', skin: 'ButtonRight4Skin', cx: 0, cy: 0, w: 51, h: 40 },
        { ...dot, id: 'imgRightRed', right: 0, y: 0 },
      ],
    },
    { ...onPicture, id: 'lblCondition', size: 18, right: 70, y: 190, color: COLOR.highlight },
    { ...fieldButton('btnExplain', 'pvp_btn_gz_png', '规则'), right: 4, y: 136 },
    {
      is: 'group',
      id: 'grpBottom',
      left: 0,
      right: 0,
      bottom: 0,
      h: 152,
      kids: [
        { is: 'image', src: 'clfb_panel_01_png', grid: [20, 20, 80, 60], ...whole, touch: false },
        { is: 'HolyLandGoddessItemView', id: 'goddessItem', x: 10, y: 22, scale: 0.88, touch: true },
        { ...value, id: 'lblPass', x: 136, y: 14, size: 18 },
        { is: 'HolyLandStarProgress', id: 'starProgress', x: 130, y: 36, scale: 0.8 },
        {
          is: 'group',
          id: 'grpTotal',
          right: 12,
          y: 10,
          h: 28,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [star, { ...value, id: 'lblStar', underline: true }],
        },
        { ...fieldButton('btnActivity', 'srsj_btn_jl_png', '星座令'), right: 14, y: 40 },
        { ...onPicture, id: 'lblActivity', size: 16, right: 0, w: 100, y: 124, align: 'center', color: COLOR.time },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- routes ----

const anchor = <const Id extends string>(id: Id, x: number, y: number) => ({ is: 'group', id, x, y, w: 140, h: 120, through: true }) as const;
/**
 * The pieces start at the origin without length or angle, since these depend on the two lands that
 * a piece joins.
 */
const road = { is: 'HolyLandRouteEffView', x: 0, y: 0 } as const;
/**
 * No place enters here, so the three routes share this one object. It has the same origin and size
 * as `grpItem`, which lets a land's coordinates serve for the roads without conversion. It comes
 * before `grpItem` in the route, so the lands are drawn over the roads.
 */
const roads = {
  is: 'group',
  id: 'grpRoad',
  w: 640,
  h: 927,
  touch: false,
  touchKids: false,
  kids: [
    { ...road, id: 'route0' },
    { ...road, id: 'route1' },
    { ...road, id: 'route2' },
    { ...road, id: 'route3' },
    { ...road, id: 'route4' },
    { ...road, id: 'route5' },
  ],
} as const;
/**
 * The top left corner of an anchor, not its centre. The centre lies 70 to the right and 60 below:
 * [6, 807] has its centre at [76, 867].
 */
type Place = readonly [x: number, y: number];
/**
 * Puts the places into the anchors by index, so the order of the array decides which land is
 * `item0`, `item1` and so on. The tuple type makes a route with five or seven places a compile
 * error. `cy: -110` raises the whole group, roads included: it is as high as the skin, so its top
 * lies at -110 and a land at 807 appears at 697. Coordinates in `places` don't include this shift.
 */
const route = (places: readonly [Place, Place, Place, Place, Place, Place]) =>
  ({
    w: 640,
    h: 927,
    through: true,
    kids: [
      {
        is: 'group',
        id: 'grpRoute',
        cx: 0,
        cy: -110,
        w: 640,
        h: 927,
        through: true,
        kids: [
          roads,
          {
            is: 'group',
            id: 'grpItem',
            w: 640,
            h: 927,
            through: true,
            kids: [
              anchor('item0', ...places[0]),
              anchor('item1', ...places[1]),
              anchor('item2', ...places[2]),
              anchor('item3', ...places[3]),
              anchor('item4', ...places[4]),
              anchor('item5', ...places[5]),
            ],
          },
        ],
      },
    ],
  }) as const satisfies SkinData;

/**
 * The columns are 244 apart and symmetrical: 6 is left free at the left, and 494 + 140 = 634
 * leaves 6 at the right. This is why a route can be mirrored by swapping LEFT and RIGHT. The rows
 * used below are 269 apart, from 0 to 807, and the lowest land ends exactly at the height of 927.
 * A land placed outside these ranges would leave the group.
 */
const [LEFT, MIDDLE, RIGHT] = [6, 250, 494];
/** This route crosses from left to right, returns to the left side, and leads up there and over the top. */
// oxfmt-ignore
export const HolyLandRoute0Skin = route([[LEFT, 807], [RIGHT, 807], [LEFT, 538], [LEFT, 269], [MIDDLE, 0], [RIGHT, 269]]);
/** The route of `HolyLandRoute0Skin`, mirrored. */
// oxfmt-ignore
export const HolyLandRoute1Skin = route([[RIGHT, 807], [LEFT, 807], [RIGHT, 538], [RIGHT, 269], [MIDDLE, 0], [LEFT, 269]]);
/** This route leads up the left side, over the top and down the right side. */
// oxfmt-ignore
export const HolyLandRoute2Skin = route([[LEFT, 807], [LEFT, 538], [LEFT, 269], [MIDDLE, 0], [RIGHT, 269], [RIGHT, 538]]);

/** A piece of the road, which is turned and stretched to lie between two lands. */
export const HolyLandRouteEffSkin = {
  w: 100,
  h: 14,
  kids: [
    { is: 'rect', left: 0, right: 0, y: 0, h: 14, color: 0x3a2a70, alpha: 0.35 },
    { is: 'rect', id: 'light', left: 0, right: 0, y: 4, h: 6, color: 0xffe9a8 },
  ],
} as const satisfies SkinData;

// ---- lands ----

export const HolyLandStarRenderSkin = {
  w: 126,
  h: 42,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg0', src: 'zb_icn_star_02_png', x: 0, y: 0, w: 42, h: 42 },
    { is: 'image', id: 'imgBg1', src: 'zb_icn_star_02_png', x: 42, y: 0, w: 42, h: 42 },
    { is: 'image', id: 'imgBg2', src: 'zb_icn_star_02_png', x: 84, y: 0, w: 42, h: 42 },
    { is: 'image', id: 'imgStar0', src: 'zb_icn_star_01_png', x: 0, y: 0, w: 42, h: 42 },
    { is: 'image', id: 'imgStar1', src: 'zb_icn_star_01_png', x: 42, y: 0, w: 42, h: 42 },
    { is: 'image', id: 'imgStar2', src: 'zb_icn_star_01_png', x: 84, y: 0, w: 42, h: 42 },
  ],
} as const satisfies SkinData;

/**
 * The picture's anchor, 23 and 18, is the middle of its 46 by 36, so the quarter turn leaves the
 * centre in place and gives a shape 36 wide and 46 high. That centre lies at the land's middle, 34
 * above its top edge. The arrow therefore needs free space above the land.
 */
const arrow = {
  is: 'group',
  id: 'grpArrow',
  cx: 0,
  y: -34,
  w: 40,
  h: 50,
  touch: false,
  kids: [{ is: 'image', id: 'imgArrow', src: 'wjzt_icn_jt_png', x: 20, y: 0, ax: 23, ay: 18, w: 46, h: 36, rotation: 90 }],
} as const;
/**
 * Shared by both kinds of land, so the dot has the same id and place in an ordinary land and in a
 * boss land.
 */
const red = { ...dot, id: 'imgRed', right: 14, y: 0 } as const;
/**
 * An empty holder without size, so what is put into it is placed from this point; x 70 is the
 * middle of a land. Both lands list it first, which keeps its content behind the picture.
 */
const light = { is: 'group', id: 'imgEff', x: 70, y: 52, touch: false, touchKids: false } as const;
/** The land's name, and below it the player's progress. The row removes the parts that don't apply. */
const options = {
  is: 'group',
  id: 'grpOption',
  cx: 0,
  y: 74,
  layout: 'column',
  align: 'center',
  gap: 0,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'HolyLandStarRender', id: 'star', scale: 0.5 },
    {
      is: 'group',
      id: 'grpName',
      w: 120,
      h: 26,
      kids: [
        { is: 'image', src: 'ns_nsbg_namedb_png', ...whole },
        { ...onPicture, id: 'lblName', size: 18, cx: 0, cy: 0 },
      ],
    },
    { is: 'image', id: 'imgCan', src: 'srsj_txt_ktz_png', w: 70, h: 22 },
    { is: 'image', id: 'imgNo', src: 'srsj_txt_wkq_png', w: 70, h: 22 },
  ],
} as const;

/**
 * `grpHotspot` comes last and covers the whole land, so it lies over the picture, name and marks
 * and can take a press anywhere on them. The options start at 74 while the picture ends at 84, so
 * the stars overlap its foot by 10. The ids of the main parts are the same as in
 * `HolyLandSectionBossRenderSkin`; keep them alike if one class is to handle both.
 */
export const HolyLandSectionRenderSkin = {
  w: 140,
  h: 120,
  kids: [
    light,
    { is: 'group', id: 'grpImg', cx: 0, y: 0, w: 90, h: 84, touchKids: false, kids: [{ is: 'image', src: 'srsj_icn_gk_png', ...whole }] },
    options,
    red,
    arrow,
    { is: 'group', id: 'grpHotspot', ...whole },
  ],
} as const satisfies SkinData;

/**
 * The picture group starts 24 above the land and ends at 84, as in the ordinary land, so the
 * shared options fit below both. The figure's anchor, 65 and 114, lies at the middle of its width
 * and near its foot; scaling `grpBoss` thus leaves the foot in place. The hotspot begins at -20 to
 * take in part of the raised figure, whose box reaches up to -38.
 */
export const HolyLandSectionBossRenderSkin = {
  w: 140,
  h: 120,
  kids: [
    light,
    {
      is: 'group',
      id: 'grpImg',
      cx: 0,
      y: -24,
      w: 140,
      h: 108,
      touchKids: false,
      kids: [
        { is: 'image', src: 'yzsl_panel_bossdz_png', cx: 0, y: 70, w: 120, h: 46 },
        { is: 'group', id: 'grpBoss', x: 70, y: 100, kids: [{ is: 'RewardFigure', id: 'figure', x: 0, y: 0, ax: 65, ay: 114, w: 130, h: 120 }] },
      ],
    },
    options,
    red,
    arrow,
    { is: 'group', id: 'grpHotspot', left: 0, right: 0, top: -20, bottom: 0 },
  ],
} as const satisfies SkinData;

// ---- the chapter's stars ----

export const HolyLandStarProgressSkin = {
  w: 500,
  h: 110,
  through: true,
  kids: [
    { is: 'image', src: 'srsj_bara_01_png', x: 0, y: 52, w: 500, h: 26, touch: false },
    { is: 'image', id: 'imgBar', src: 'srsj_bara_02_png', x: 6, y: 57, w: 488, h: 16, touch: false },
    { is: 'rect', id: 'spMask', x: 6, y: 57, w: 488, h: 16, visible: false },
    { is: 'group', id: 'grpItem', x: 20, y: 0, w: 460, h: 110, through: true },
  ],
} as const satisfies SkinData;

/**
 * The height of 110 equals that of `grpItem` in `HolyLandStarProgressSkin`. The effect holder
 * comes first, so its content stays behind the box. `grpTotal` has no width: it is centred by its
 * content, and the star and number stay in the middle whether the number has one digit or three.
 * The dot starts hidden.
 */
export const HolyLandStarProgressRenderSkin = {
  w: 84,
  h: 110,
  kids: [
    { is: 'group', id: 'grpEff', x: 42, y: 44, touch: false, touchKids: false },
    { is: 'image', id: 'imgBox', src: 'srsj_icn_bx_1_png', cx: 0, y: 6, w: 76, h: 72, touch: false },
    {
      is: 'group',
      id: 'grpTotal',
      cx: 0,
      y: 80,
      h: 28,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      touch: false,
      kids: [star, { ...onPicture, id: 'lblStar', size: 22 }],
    },
    { ...dot, id: 'red', right: 0, y: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The sentence in the upper row is made of four parts, laid out in a row so that the words move
 * apart when `lblStar` gets a longer number. The list is centred too, whatever its number of
 * rewards. `btnGet` and `imgHas` lie over each other and neither starts hidden, so the popup has
 * to choose one.
 */
export const HolyLandRewardShowSkin = {
  w: 482,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '奖励', ...whole },
    { ...well, x: 22, y: 110, w: 438, h: 134 },
    {
      is: 'group',
      cx: 0,
      y: 72,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [{ ...caption, text: '累计' }, { ...value, id: 'lblStar' }, star, { ...caption, text: '可获得奖励' }],
    },
    { is: 'list', id: 'list', cx: 0, y: 122, layout: 'row', gap: 15, rowClass: 'GridTipsItemView' },
    { ...button, id: 'btnGet', label: '领取', cx: 0, y: 262, w: 154, h: 60 },
    { is: 'image', id: 'imgHas', src: 'icn_ylq02_png', cx: 0, y: 256 },
  ],
} as const satisfies SkinData;

/**
 * The scroller's height shows exactly four rows: 4 × 120 + 3 × 8 = 504. `0/18` is the text until a
 * real count is set, and fits six lands with three stars each. The title here is the name of a
 * picture, while `HolyLandRewardShowSkin` passes words.
 */
export const HolyLandStarRewardSkin = {
  w: 546,
  h: 671,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'srsj_title_xjjl_png', ...whole },
    {
      is: 'group',
      cx: 0,
      y: 88,
      h: 30,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [{ ...caption, text: '我的星数' }, star, { ...value, id: 'lblMyStar', text: '0/18' }],
    },
    {
      is: 'scroller',
      x: 26,
      y: 130,
      w: 495,
      h: 504,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 8, rowClass: 'HolyLandRewardRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The list's scale also shrinks its gaps. Three cells take (3 × 90 + 2 × 20) × 0.8 = 248 and end
 * at 344, before the button at 365; a fourth would end at 432 and run under it. `imgHas` lies in
 * the button's place, so one of the two has to be hidden.
 */
export const HolyLandRewardRenderSkin = {
  w: 493,
  h: 120,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { ...caption, id: 'lblTitle', x: 16, y: 30, size: 18 },
    { ...star, x: 16, y: 62 },
    { ...value, id: 'lblStar', x: 46, y: 64 },
    { is: 'list', id: 'list', x: 96, cy: 0, layout: 'row', gap: 20, scale: 0.8, rowClass: 'HolyLandGridRender' },
    { ...button, id: 'btnGet', label: '领取', right: 12, cy: 0, w: 116, h: 50 },
    { is: 'image', id: 'imgHas', src: 'icn_ylq02_png', right: 20, cy: 0, w: 96, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * `grpItem` is as large as the cell and wraps the item, so the whole content can be changed or
 * moved while the cell keeps its place in the list.
 */
export const HolyLandGridRenderSkin = {
  w: 90,
  h: 108,
  kids: [{ is: 'group', id: 'grpItem', w: 90, h: 108, kids: [{ is: 'GridTipsItemView', id: 'item' }] }],
} as const satisfies SkinData;
