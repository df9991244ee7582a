/*
 * Lays out the speed-turn shops as plain constant objects: the mall, the card exchange, their
 * popups and the packs sold for money. A screen is a tree of kids, and its lists name their row by
 * a class in rowClass. Several of those rows have their layout here too, so row size, list size
 * and gap have to be changed together. Shared pieces are spread first and overridden after, so the
 * order inside an object literal decides which value wins. The check by satisfies SkinData keeps
 * the literal types.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { goldTitle } from '#skin/common/frame/popups';
import { caption, onPicture, rowGround, unlitDot, value, well, whole } from '#skin/common/pieces';

/**
 * Spread into the plate and into several groups that hold a card, so one edit resizes them
 * together. The 90 is also built into other numbers, such as the price list's gap of -51 and the
 * tap area of 39 by 90.
 */
const CARD = { w: 90, h: 90 } as const;
/**
 * Has no id; each use adds its own. Touch is left unset, so the price card has to switch it off
 * itself.
 */
const plate = { is: 'image', src: 'card2_png', cx: 0, cy: 0, ...CARD } as const;
/**
 * 62 in a card of 90 leaves a margin of 14 on each side. No src is given, so a use shows no
 * picture until one is set.
 */
const face = { is: 'image', cx: 0, cy: 0, w: 62, h: 62, touch: false } as const;
/** A card: the background with the icon on it. */
const card = <const P extends string, const I extends string>(bg: P, icon: I) =>
  [
    { ...plate, id: bg },
    { ...face, id: icon },
  ] as const;
const item = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
/**
 * The size follows the spread and so wins over one in onPicture. A use can replace it again in the
 * same way, as txtBuyCount does with 17.
 */
const line = { ...onPicture, size: 18 } as const;
/**
 * The mall puts it at right 92: the explain button there takes 22 to 82 from that edge, which
 * leaves a gap of 10.
 */
const comment = { is: 'CommentBtnView', id: 'btnComment', skin: 'CommentBtnSkin', scale: 0.9 } as const;

// ---- the mall ----

export const ActivitySpeedPointsMallSkin = {
  w: 640,
  h: 980,
  kids: [
    { is: 'image', src: 'jfsc_bg_01_jpg', ...whole },
    {
      is: 'group',
      cx: 0,
      top: 88,
      bottom: 2,
      w: 640,
      through: true,
      kids: [
        { is: 'image', src: 'jfsc_bg_02_png', grid: [60, 60, 120, 120], x: 6, top: 0, bottom: 96, w: 628, touch: false },
        { is: 'image', id: 'img_tilte', src: 'jfsc_txt_lmtx_png', cx: 0, y: 8, touch: false },
        { ...line, id: 'lblTime', x: 22, y: 50 },
        { ...line, id: 'txtleague', x: 22, y: 78 },
        { is: 'ScaleButton', id: 'btnExplain', skin: 'Button79Skin', right: 22, y: 38, w: 60, h: 70 },
        { ...line, text: '玩法\n说明', right: 32, y: 54, size: 17, touch: false },
        { ...comment, right: 92, y: 32 },
        {
          is: 'group',
          x: 42,
          top: 0,
          bottom: 96,
          through: true,
          // The cells of the outer columns begin below those of the middle one, which reach up to the group's edge.
          kids: [{ is: 'group', cy: 7, h: 630, through: true, kids: [{ is: 'group', id: 'grpItem', y: 126, through: true }] }],
        },
        { is: 'list', id: 'list', cx: 0, bottom: 10, h: 80, layout: 'row', gap: 10, rowClass: 'ActivityPetBtnRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * imgIcon and itemCard are two ways to fill the same spot, both centred at -8; the card starts
 * hidden and at scale 0.66 is about 59 wide, close to the icon's 62. The height of 126 matches the
 * y of grpItem in the mall, whose frame of 630 is five such heights.
 */
export const ActivitySpeedPmItemRenderSkin = {
  w: 139,
  h: 126,
  kids: [
    { is: 'image', id: 'imgBg', src: 'jfsc_bg_lg_png', grid: [44, 40, 51, 46], ...whole },
    { is: 'image', id: 'imgIcon', cx: 0, cy: -8, w: 62, h: 62, touch: false },
    {
      is: 'group',
      id: 'itemCard',
      cx: 0,
      cy: -8,
      w: 90,
      h: 106,
      scale: 0.66,
      touch: false,
      touchKids: false,
      visible: false,
      kids: card('imgCardBg', 'imgCardIcon'),
    },
    { is: 'image', id: 'imgSelect', src: 'jfsc_bg_lgxz_png', grid: [44, 40, 51, 46], ...whole, touch: false, visible: false },
    { ...line, id: 'txtBuyCount', cx: 0, y: 92, size: 17, align: 'center', touch: false },
    { ...unlitDot, id: 'imgRed', src: 'icn_yd_png', right: 30, top: 8 },
  ],
} as const satisfies SkinData;

/**
 * The height equals that of the mall's list. With its gap of 10, six of these take 6 * 92 + 5 * 10
 * = 602 of the 640 across; a seventh would run over.
 */
export const ActivityPetBtnRenderSkin = {
  w: 92,
  h: 80,
  kids: [
    { is: 'image', id: 'imgBg', src: 'dhsd_btn_yq02_png', cx: 0, cy: 0, w: 88, h: 78 },
    { ...unlitDot, id: 'imgRed', right: 2, top: 2 },
    { is: 'image', id: 'imgIcon', src: 'jfsc_icn_sl_png', cx: 0, cy: 0, w: 56, h: 56, touch: false },
  ],
} as const satisfies SkinData;

/**
 * With centres at 110 and -110 and a width of 154, the two buttons stand 66 apart.
 */
const button = { is: 'ScaleButton', bottom: 34, w: 154, h: 60 } as const;
/**
 * Needs a y from each use. It is 4 wider than the text columns of 436 that it divides.
 */
const rule = { is: 'image', src: 'mj_3_png', cx: 0, w: 440, h: 4, touch: false } as const;
/**
 * The explanation has to fit between its start at 334 and the lower rule at 412. Counting 18 for a
 * line and 6 between lines, three lines take 66 of those 78, and a fourth would cross the rule.
 */
export const ActivitySpeedShopMallSkin = {
  w: 551,
  h: 632,
  kids: [
    { is: 'image', id: 'imgBgClose', src: 'djmz_bg_01_png', ...whole },
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '', ...whole },
    { ...goldTitle({ id: 'txtTitle' }), y: 12 },
    { ...item, id: 'item', cx: 0, y: 100 },
    { ...value, id: 'txtDes', cx: 0, y: 226, w: 436, lineSpacing: 6, align: 'center' },
    { ...rule, y: 318 },
    { ...value, id: 'txtExplain', cx: 0, y: 334, w: 436, size: 18, lineSpacing: 6, align: 'left' },
    { ...rule, y: 412 },
    { ...value, id: 'txtScore', cx: 0, y: 434 },
    { ...value, id: 'txtBuyCount', cx: 0, y: 470 },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '购买', cx: 110 },
    { ...button, id: 'btnCancel', skin: 'Button4Skin', label: '取消', cx: -110 },
  ],
} as const satisfies SkinData;

// ---- the card shop ----

export const ActivitySpeedCardShopSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'dhsd_bg_01_jpg', ...whole },
    { ...line, id: 'lblTime', x: 20, y: 96 },
    { ...line, id: 'lblHave', text: '我的卡片', right: 20, y: 96, color: COLOR.caption },
    { ...well, cx: 0, y: 124, w: 616, h: 112 },
    { is: 'list', id: 'listHave', cx: 0, y: 130, layout: 'row', gap: 14, rowClass: 'AcardItemRender' },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      w: 618,
      top: 242,
      bottom: 106,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivityCardExchangeShopRender' }],
    },
    { is: 'list', id: 'listTab', cx: 0, bottom: 6, layout: 'row', gap: 10, rowClass: 'ActivityCardBtnRender' },
  ],
} as const satisfies SkinData;

/**
 * Plate and icon stand here without a group, so each carries the scale of 0.68 itself; change both
 * or the icon no longer fits its plate. The plate is called imgCardBg because imgBg is the tab's
 * own ground.
 */
export const ActivityCardBtnRenderSkin = {
  w: 96,
  h: 92,
  kids: [
    { is: 'image', id: 'imgBg', src: 'dhsd_btn_yq02_png', cx: 0, cy: 0, w: 94, h: 90 },
    { ...plate, id: 'imgCardBg', scale: 0.68 },
    { ...face, id: 'imgIcon', scale: 0.68 },
    { is: 'image', id: 'imgLock', src: 'main_btn_suo_png', scale: 0.7, cx: 0, cy: 0, touch: false },
    { ...unlitDot, id: 'imgRed', right: 4, top: 2 },
  ],
} as const satisfies SkinData;

/**
 * Price cards are 90 wide with a gap of -51, so one starts every 39, the width of grpTap. Four
 * take 90 + 3 * 39 = 207 of the list's 228; five would need 246. The item and the card share the
 * place at x 322 and both start hidden, so one has to be switched on. imgHas lies over the column
 * of the button.
 */
export const ActivityCardExchangeShopRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    { ...rowGround, src: 'dhsd_bg_dk_png' },
    { is: 'list', id: 'listPrice', x: 18, cy: 0, w: 228, layout: 'row', gap: -51, rowClass: 'ActivityCardItemRender' },
    { is: 'image', src: 'sgmh_icn_=_png', x: 262, cy: 0, w: 40, h: 30, touch: false },
    { ...item, id: 'item', x: 322, y: 12, visible: false },
    { is: 'group', id: 'itemCard', x: 322, cy: 0, ...CARD, visible: false, kids: card('imgBg', 'imgIcon') },
    { ...value, id: 'lblLimit', right: 16, y: 20, w: 154, size: 18, align: 'center' },
    { is: 'ScaleButton', id: 'btnExchange', skin: 'Button3Skin', label: '兑换', right: 16, y: 52, w: 154, h: 60 },
    { is: 'image', id: 'imgHas', src: 'bq_yjs_png', right: 40, cy: 0, touch: false, visible: false },
  ],
} as const satisfies SkinData;

/** The cards of a price overlap, so only the left part of each can be tapped. */
export const ActivityCardItemRenderSkin = {
  ...CARD,
  through: true,
  kids: [
    { ...plate, id: 'imgBg', touch: false },
    { ...face, id: 'imgIcon' },
    { is: 'group', id: 'grpTap', w: 39, h: 90 },
  ],
} as const satisfies SkinData;

/**
 * Shows either the item or the card above the name. Unlike in the exchange row, the item is
 * visible from the start, so showing a card means hiding the one and showing the other.
 */
export const ActivitySpeedExShopSkin = {
  w: 499,
  h: 383,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'view', title: '物品兑换', cx: 0, w: 480, h: 383 },
    { ...item, id: 'item', cx: 0, y: 74 },
    { is: 'group', id: 'itemCard', cx: 0, y: 66, ...CARD, visible: false, kids: card('imgBg', 'imgIcon') },
    { ...value, id: 'lblName', cx: 0, y: 182, w: 400, align: 'center' },
    {
      is: 'group',
      id: 'grp_num',
      cx: 0,
      y: 224,
      w: 440,
      h: 44,
      through: true,
      kids: [
        { ...caption, text: '兑换数量：', size: 18, x: 0, cy: 0 },
        { is: 'NumChooseView', id: 'numChoose', skin: 'NumChooseSkin', x: 96, cy: 0, scale: 0.9 },
      ],
    },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '兑换', cx: 0, bottom: 30, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * At scale 0.92 the group of 106 is about 98 high and fits the row's 100. The icon is raised by 8
 * so that it ends at 76, just above the count strip that begins at 78. Six cards with the shop's
 * gap of 14 take 610, inside its well of 616.
 */
export const AcardItemRenderSkin = {
  w: 90,
  h: 100,
  kids: [
    {
      is: 'group',
      id: 'itemCard',
      cx: 0,
      cy: 0,
      w: 90,
      h: 106,
      scale: 0.92,
      kids: [
        { ...plate, id: 'imgBg', grid: [20, 20, 50, 50] },
        { ...face, id: 'imgIcon', cy: -8 },
        { is: 'image', src: 'icn_djk_sld_png', cx: 0, bottom: 6, w: 74, h: 22, alpha: 0.8, touch: false },
        { ...line, id: 'lblCount', right: 12, bottom: 7, align: 'right', touch: false },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The count comes after the spread card because it overlaps the lower part of the icon and has to
 * be drawn over it.
 */
export const ActivityCardNumRenderSkin = {
  ...CARD,
  kids: [{ is: 'group', id: 'grdItem', ...whole, kids: [...card('imgBg', 'imgIcon'), { ...line, id: 'lblCount', cx: 0, bottom: 6, w: 50, align: 'center' }] }],
} as const satisfies SkinData;

// ---- packs for money ----

export const ActivitySpeedTurnDirectPurchaseSkin = {
  w: 640,
  h: 1100,
  kids: [
    { is: 'image', src: 'mhzg_bg_1_1_jpg', w: 640, h: 256 },
    { is: 'image', src: 'mhzg_bg_1_jpg', w: 640, top: 256, bottom: 0 },
    { is: 'image', src: 'ldj_bg_txt_png', grid: [40, 4, 84, 35], y: 92, w: 640, h: 43, touch: false },
    { ...line, id: 'lblLimitTime', x: 20, y: 103 },
    { ...line, id: 'lbl_des', right: 20, y: 103, w: 300, align: 'right' },
    {
      is: 'scroller',
      cx: 0,
      w: 620,
      top: 238,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 6, rowClass: 'ActivitySpeedTurnDirectPurchaseRender' }],
    },
  ],
} as const satisfies SkinData;
