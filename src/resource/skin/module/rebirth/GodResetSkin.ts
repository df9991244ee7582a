/*
 * Layouts for resetting a goddess and for passing her levels on to another, with the card, the
 * popup to choose a goddess and the small cells these need. Both pages are built alike: cards in
 * the upper room, and a foot with the returned items, the rules, the cost and one button. Empty
 * groups around the cards leave places for effects. The chooser shows the selected goddess above a
 * virtual list, and has separate notes for no selection, no jewellery, no tarots and an empty
 * list, each lying where its content would be.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Has the size of the whole card, so the lower and upper frame match. The chooser reuses it at a
 * scale of 0.8, which gives 176 by 256, exactly the size of group_godShow.
 */
const face = { is: 'image', w: 220, h: 320 } as const;
/**
 * Has no size of its own; spread it together with whole to darken the group that it stands in.
 */
const shade = { is: 'rect', color: 0x0f0a24, alpha: 0.75 } as const;

/**
 * The order of the kids builds the card: lower frame, picture, the strip for changing, upper
 * frame, and then the marks, which must stay above the frame. Touches on the kids are off, so the
 * card answers as one piece and the strip is just a hint, not a button.
 */
export const GodExtendsItemSkin = {
  w: 220,
  h: 320,
  touchKids: false,
  kids: [
    { ...face, id: 'img_bg', src: 'ns_dk_2_png' },
    { is: 'image', id: 'img_icon', src: 'ns_bg_ns_png', cx: 0, cy: 0 },
    {
      is: 'group',
      id: 'group_change',
      x: 6,
      y: 274,
      w: 208,
      h: 38,
      kids: [
        { ...shade, ...whole },
        { ...value, id: 'lbl_changeTxt', text: '点击更换', size: 18, cx: 0, cy: -1 },
      ],
    },
    { ...face, id: 'img_topBg', src: 'ns_zl_2_png' },
    { is: 'image', id: 'img_type', x: 12, y: 12, w: 44, h: 44 },
    { is: 'image', id: 'img_type2', x: 22, y: 236, w: 30, h: 30 },
    { is: 'image', id: 'img_name', cx: 10, y: 232 },
    { is: 'image', id: 'img_add', src: 'tl_btn_+_png', w: 56, h: 56, cx: 0, cy: 20 },
  ],
} as const satisfies SkinData;

/**
 * The height equals the room that GodRecoverMainSkin leaves above its tabs, 947 − 110. Change them
 * together.
 */
const page = { w: 640, h: 837 } as const;
/**
 * The user adds the id and the horizontal place. The size of 220 by 320 comes from the card's own
 * skin, and the holders below repeat it.
 */
const card = { is: 'GodExtendsItemView', y: 0 } as const;
/**
 * An empty place for an effect, as large as a card, so that an effect lines up with the card at
 * the same x. Touch is off for it and its kids because some holders lie over a card and would
 * otherwise take its presses.
 */
const holder = { is: 'group', y: 0, w: 220, h: 320, touch: false, touchKids: false } as const;
/** The cards stand in the middle of the room that the foot leaves. */
const cards = { is: 'group', id: 'group_top', x: 0, w: 640, h: 320, cy: -116 } as const;
/**
 * Positioned within the foot, between the rules that start at 180 and the button at 302.
 */
const cost = { is: 'CostItem2View', id: 'cost_need', w: 230, cx: 0, y: 266 } as const;
/**
 * Ends at 302 + 59 = 361, just inside the foot's height of 366.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, y: 302 } as const;

/** The items that the player gets back, and the rules. */
const foot = { is: 'group', id: 'group_bottom', x: 12, w: 616, h: 366, bottom: 0 } as const;
/**
 * Shared by both pages and spread into the foot, so ids and positions agree. The scroller has a
 * maximum width and is centred: a short row of items stays in the middle, and a long one stops at
 * 592 and scrolls. The group_noneSelect text lies in the same area as group_reward and is its
 * alternative while nothing is selected.
 */
const refunds = [
  { ...well, w: 616, h: 166 },
  { ...caption, text: '返还材料', cx: 0, y: 12 },
  {
    is: 'group',
    id: 'group_reward',
    x: 12,
    y: 40,
    w: 592,
    h: 120,
    kids: [
      {
        is: 'scroller',
        id: 'scroll_god',
        cx: 0,
        maxW: 592,
        h: 120,
        vertical: 'off',
        kids: [{ is: 'list', id: 'list_reward', layout: 'row', gap: 20, rowClass: 'GridTipsItemView' }],
      },
    ],
  },
  { is: 'group', id: 'group_noneSelect', cx: 0, y: 84, kids: [{ ...value, id: 'lbl_noneTips', color: COLOR.quiet }] },
  { ...value, id: 'lbl_des', size: 18, x: 16, y: 180, w: 584, lineSpacing: 8, wrap: true, multiline: true },
] as const;

/**
 * One holder comes before the card and one after it, so an effect can play behind and in front of
 * the goddess. The cards' centre lies 116 above the middle of the page: 418.5 − 116 = 302.5, so
 * they end at 462.5, above the foot that begins at 837 − 366 = 471.
 */
export const GodResetSkin = {
  ...page,
  kids: [
    {
      ...cards,
      kids: [
        { ...holder, id: 'group_downEff', cx: 0 },
        { ...card, id: 'godSelect', cx: 0 },
        { ...holder, id: 'group_upEff', cx: 0 },
      ],
    },
    { ...foot, kids: [...refunds, cost, { ...button, id: 'btn_reset', label: '重  生' }] },
  ],
} as const satisfies SkinData;

/**
 * The cards cover 30 to 250 and 390 to 610, with the arrow and the levels in the gap of 140
 * between them. Just the target has a holder behind its card; the giving goddess has one in front.
 * The cost view and group_cost lie on almost the same height, 266 and 264, both centred, so one
 * replaces the other and they must not be visible together.
 */
export const GodExtendsSkin = {
  ...page,
  kids: [
    {
      ...cards,
      kids: [
        { ...holder, id: 'group_targetDownEff', x: 390 },
        { ...card, id: 'item_from', x: 30 },
        { ...card, id: 'item_target', x: 390 },
        { is: 'image', src: 'jw_icn_jt02_png', cx: 0, cy: -20, scale: 2 },
        { ...onPicture, id: 'lbl_levels', size: 18, cx: 0, cy: 30 },
        { ...holder, id: 'group_fromEff', x: 30 },
        { ...holder, id: 'group_targetUpEff', x: 390 },
      ],
    },
    {
      ...foot,
      kids: [
        ...refunds,
        cost,
        {
          is: 'group',
          id: 'group_cost',
          cx: 0,
          y: 264,
          layout: 'row',
          gap: 4,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'img_iconCost', w: 34, h: 34 },
            { ...value, id: 'lbl_itemNumCost' },
          ],
        },
        { ...button, id: 'btn_extends', label: '传  承' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * A row of worn pieces, shrunk to fit the info group. Four cells take (4 × 90 + 3 × 4) × 0.62,
 * about 231, so from 56 they end near 287 of 300; a fifth would run out of the group.
 */
const worn = { is: 'list', x: 56, layout: 'row', gap: 4, scale: 0.62, rowClass: 'GodExtendsWornRender' } as const;
/**
 * Stands in for an empty row of worn pieces. It is placed 19 below the top of its list to meet the
 * middle of the shrunken cells, so move both together.
 */
const none = { ...value, text: '未佩戴', size: 18, color: COLOR.quiet, x: 60 } as const;

/** The selected goddess with her level and pieces, above the list of goddesses. */
export const GodExtendsChangeSkin = {
  w: 560,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'panelBg', title: '选择女神', w: 560, h: 780 },
    { ...well, x: 22, y: 84, w: 516, h: 270 },
    {
      is: 'group',
      id: 'group_godShow',
      x: 34,
      y: 92,
      w: 176,
      h: 256,
      kids: [
        { is: 'group', id: 'group_god', scale: 0.8, kids: [{ ...face, id: 'img_god' }] },
        { is: 'image', id: 'img_noGod', src: 'ns_bg_ns_png', cx: 0, cy: 0 },
        {
          is: 'group',
          id: 'group_name',
          w: 176,
          h: 34,
          bottom: 2,
          kids: [
            { is: 'image', id: 'img_nameBg', src: 'jq_ns_nsbg_namedb_png', w: 176, h: 34 },
            { ...onPicture, id: 'lbl_godName', bold: true, cx: 0, cy: 0 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'group_godInfo',
      x: 228,
      y: 104,
      w: 300,
      h: 240,
      kids: [
        { ...caption, id: 'txthg1', text: '等级', y: 8 },
        { ...value, id: 'lbl_level', x: 60, y: 8 },
        { ...caption, id: 'txthg2', text: '星级', y: 46 },
        { ...value, id: 'lbl_starLv', x: 60, y: 46 },
        { ...caption, text: '首饰', y: 106 },
        { ...worn, id: 'list_jewerly', y: 88 },
        { ...none, id: 'lbl_noneJewerly', y: 107 },
        { ...caption, text: '塔罗', y: 180 },
        { ...worn, id: 'list_tarots', y: 162 },
        { ...none, id: 'lbl_noneTarot', y: 181 },
      ],
    },
    { is: 'group', id: 'group_noneSelect', x: 270, y: 208, kids: [{ ...value, text: '请在下方选择女神', color: COLOR.quiet }] },
    { ...well, x: 22, y: 364, w: 516, h: 310 },
    {
      is: 'scroller',
      id: 'scroll_god',
      x: 30,
      y: 372,
      w: 500,
      h: 294,
      kids: [{ is: 'list', id: 'list_god', layout: 'tile', columns: 5, gap: [0, 0], rowClass: 'GodExtendsChangeRender', virtual: true }],
    },
    { is: 'group', id: 'group_noneGodList', cx: 0, y: 508, kids: [{ ...value, id: 'lbl_none', text: '没有符合条件的女神', color: COLOR.quiet }] },
    { is: 'ScaleButton', id: 'btn_sure', skin: 'Button3Skin', fontSize: 24, label: '确定', w: 159, h: 59, cx: 0, y: 688 },
  ],
} as const satisfies SkinData;

/**
 * The width of 100 with no gap makes five cells fill the chooser's scroller of 500 exactly. The
 * head is 5 smaller than its frame on each side. The selection picture comes last, over the rest,
 * and starts hidden; since the list is virtual, set it for selected and unselected goddesses
 * alike.
 */
export const GodExtendsChangeRenderSkin = {
  w: 100,
  h: 104,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_cell', src: 'color_4_png', x: 6, y: 8, w: 88, h: 88 },
    { is: 'image', id: 'img_head', x: 11, y: 13, w: 78, h: 78 },
    { is: 'image', id: 'img_team', src: 'ns_bq_czz_png', x: 2, y: 6, scale: 0.8 },
    { ...onPicture, id: 'lbl_level', size: 18, right: 12, y: 70 },
    { is: 'image', id: 'img_select', src: 'ns_panel_xz_png', y: 2, w: 100, h: 100, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The fixed 90 by 90 gives the row list an even step before its scale is applied.
 */
export const GodExtendsWornRenderSkin = { w: 90, h: 90, kids: [{ is: 'GridTipsItemView', id: 'itemView' }] } as const satisfies SkinData;
