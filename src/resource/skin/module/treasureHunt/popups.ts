/*
 * Lays out the popups around the treasure hunt: the gains of a draw, the lucky reward, the
 * warehouse, the reward overviews, the item details and the shop. Shared constants keep grids,
 * buttons and title pictures alike, and the functions `score` and `price` build small rows of icon
 * and number. Several parts lie on the same spot and depend on code outside to show the right one:
 * two cost views in `ItemRwdSkin`, and in a shop row the two price buttons, with a dark cover and
 * a mark that lie over the goods.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { amount, coin, inLine } from '#skin/common/costs/parts';

/**
 * Grid of five columns used for gains, the warehouse and both overview lists. Each use adds its
 * own id and, where needed, a position or `virtual`.
 */
const cells = { is: 'list', layout: 'tile', columns: 5, gap: [8, 6], rowClass: 'GridTipsItemView' } as const;
/**
 * Common size of the popup buttons; skin, label and position come from each use.
 */
const button = { is: 'ScaleButton', w: 154, h: 60, fontSize: 22 } as const;
/**
 * Title picture of the two popups that show gains. It has no id of its own, so
 * `LotterySharpRwdSkin` adds `img_title`.
 */
const gains = { is: 'image', src: 'xb_title_gxhd_png', cx: 0 } as const;
/**
 * Builds the row with the points gained. The `const` type parameter keeps the numbers passed in as
 * literals, and `place` is spread before `kids`, so it can set the position but cannot replace the
 * content. The ids `grp_score` and `txtScore` are the same in both popups that use it.
 */
const score = <const P extends object>(place: P) =>
  ({
    ...inLine,
    id: 'grp_score',
    ...place,
    kids: [
      { ...value, text: '获得积分' },
      { ...coin, src: 'itemIcon_27_png' },
      { ...amount, id: 'txtScore', color: COLOR.highlight },
    ],
  }) as const;

/**
 * `costOne` and `costView` have the same place above `btnLottery`, so just one should be visible.
 * That button has no label here, and its text has to be set from outside.
 */
export const ItemRwdSkin = {
  w: 560,
  h: 520,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', ...whole, grid: [50, 30, 275, 248] },
    { ...gains, y: 18 },
    { ...well, x: 20, y: 74, w: 520, h: 252 },
    { ...cells, id: 'boxItem', cx: 0, y: 88 },
    score({ cx: 0, y: 336 }),
    { ...onPicture, id: 'txtLink', right: 30, y: 342, size: 18, color: COLOR.good },
    { is: 'ReplaceCostView', id: 'costOne', cx: 120, y: 382 },
    { is: 'ReplaceCostView', id: 'costView', cx: 120, y: 382 },
    { ...button, id: 'btnSure', skin: 'Button4Skin', label: '确认', cx: -120, y: 416 },
    { ...button, id: 'btnLottery', skin: 'Button3Skin', cx: 120, y: 416 },
  ],
} as const satisfies SkinData;

/**
 * Holds a single reward and a single button, so unlike `ItemRwdSkin` it offers no further draw
 * from here.
 */
export const LotteryLuckRwdSkin = {
  w: 481,
  h: 340,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', ...whole, grid: [50, 30, 275, 248] },
    { is: 'image', src: 'xb_title_xyjl_png', cx: 0, y: 20 },
    { ...well, x: 20, y: 80, w: 441, h: 150 },
    { is: 'GridTipsItemView', id: 'item', cx: 0, y: 96 },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '点击继续', cx: 0, y: 248 },
  ],
} as const satisfies SkinData;

/**
 * `lblEmpty` lies at y 330 over the grid and must be hidden while there are items. The button at y
 * 628 stands below the panel, which ends at 610, so it stays in place while the grid scrolls.
 */
export const ItemHouseSkin = {
  w: 550,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xb_title_xbck_png', w: 550, h: 720 },
    { ...well, x: 22, y: 84, w: 506, h: 526 },
    { is: 'scroller', x: 34, y: 96, w: 486, h: 504, kids: [{ ...cells, id: 'lstItem', virtual: true }] },
    { ...caption, id: 'lblEmpty', text: '仓库里还没有宝物', cx: 0, y: 330, size: 22 },
    { ...button, id: 'btnGet', skin: 'Button3Skin', label: '全部领取', cx: 0, y: 628 },
  ],
} as const satisfies SkinData;

/**
 * Two panels, y 84 to 362 and 370 to 766, each with its own scroller, so a long `listRwd` does not
 * push the upper `list` out of sight.
 */
export const LotteryLookSkin = {
  w: 550,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'xb_title_jlzs01_png', w: 550, h: 800 },
    { ...well, x: 22, y: 84, w: 506, h: 278 },
    { is: 'image', src: 'xb_txt_jpjl_png', cx: 0, y: 94 },
    { is: 'scroller', x: 34, y: 132, w: 486, h: 222, kids: [{ ...cells, id: 'list' }] },
    { ...well, x: 22, y: 370, w: 506, h: 396 },
    { is: 'image', src: 'xb_txt_qtjl_png', cx: 0, y: 380 },
    { is: 'scroller', x: 34, y: 418, w: 486, h: 338, kids: [{ ...cells, id: 'listRwd' }] },
  ],
} as const satisfies SkinData;

/**
 * The grid is written out here instead of using `cells`, as its second gap is 20 and not 6. It has
 * no scroller, so the rows must fit the panel's height of 262.
 */
export const LotterySharpRwdSkin = {
  w: 560,
  h: 440,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', ...whole, grid: [50, 30, 275, 248] },
    { ...gains, id: 'img_title', y: 18 },
    { ...well, x: 20, y: 74, w: 520, h: 262 },
    { is: 'list', id: 'lstRwd', cx: 0, y: 90, layout: 'tile', columns: 5, gap: [8, 20], rowClass: 'GridTipsItemView' },
    score({ cx: 0, y: 346 }),
    { ...value, id: 'txtDes', cx: 0, y: 388, color: COLOR.caption },
  ],
} as const satisfies SkinData;

/**
 * There is no fixed height: the parts stand in a column that grows with the skills and rewards,
 * and `bgView` is tied to top and bottom to follow it. The column starts at y 66 to leave room for
 * the title.
 */
export const LotteryEquipTipsSkin = {
  w: 481,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '宝物详情', w: 481, top: 0, bottom: 0 },
    {
      is: 'group',
      x: 16,
      y: 66,
      w: 449,
      layout: 'column',
      gap: 10,
      padding: [0, 0, 30, 0],
      kids: [
        {
          is: 'group',
          w: 449,
          h: 126,
          kids: [
            { ...well, ...whole },
            { is: 'GridTipsItemView', id: 'itemView', x: 14, y: 14 },
            { ...caption, id: 'lblName', x: 122, y: 14, size: 24, bold: true },
            { ...value, id: 'lblDes', x: 122, y: 48, w: 312, size: 18, lineSpacing: 6, wrap: true },
          ],
        },
        { is: 'list', id: 'lstSkill', layout: 'row', gap: 12, rowClass: 'LotterySkillRender' },
        { ...caption, id: 'lblOthers', text: '此处还可获得' },
        { is: 'list', id: 'lstRwd', layout: 'tile', columns: 4, gap: [16, 6], rowClass: 'GridTipsItemView' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The icon of 64 sits in the frame of 76 with a margin of 6 above and below. `imgIcon` and
 * `imgFlag` have no picture here and get theirs from outside.
 */
export const LotterySkillRenderSkin = {
  w: 90,
  h: 104,
  kids: [
    { is: 'image', src: 'nv_jnicon_dk_png', cx: 0, w: 76, h: 76 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 6, w: 64, h: 64 },
    { is: 'image', id: 'imgFlag', x: 4, y: 0 },
    { ...value, id: 'txtName', cx: 0, y: 80, size: 17 },
  ],
} as const satisfies SkinData;

/**
 * The `cy` of -290 counts from the middle of the 800, so the picture is centred at 400 - 290 =
 * 110, the middle of the strip from 84 to 136. Two goods of 265 and the gap of 6 fill the
 * scroller's 536 exactly.
 */
export const LotteryShopSkin = {
  w: 580,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '', w: 580, h: 800 },
    { ...well, x: 22, y: 84, w: 536, h: 52 },
    { is: 'image', src: 'xbsd_txt_wdjf_png', x: 36, cy: -290, touch: false },
    { ...coin, src: 'itemIcon_27_png', x: 154, y: 94 },
    { ...amount, id: 'lbl_money', x: 192, y: 99 },
    { ...value, id: 'lblTips', text: '寻宝1次获得100点积分', right: 36, y: 100, size: 18 },
    {
      is: 'scroller',
      x: 22,
      y: 146,
      w: 536,
      h: 622,
      kids: [{ is: 'list', id: 'list_shop', layout: 'tile', columns: 2, gap: 6, rowClass: 'LotteryShopRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * One rectangle for both kinds of price button, `grp_shou` and `grp_shoubtn`, so the row looks
 * alike whichever is shown. It ends at x 252 and y 128, inside the row's 265 by 140.
 */
const buy = { x: 110, y: 84, w: 142, h: 44 } as const;
/**
 * The ids are parameters because one row holds two prices, `lbl_price` with `img_icon` and
 * `lbl_price0` with `img_icon0`, and equal ids could not be told apart. The type parameters keep
 * them as literal types. The second use adds `touch: false`, which leaves the press to the button
 * beneath the price.
 */
const price = <L extends string, I extends string>(label: L, icon: I) =>
  ({
    ...inLine,
    cx: 0,
    cy: -1,
    kids: [
      { ...coin, id: icon, w: 28, h: 28 },
      { ...amount, id: label, size: 20 },
    ],
  }) as const;

/** Goods with a limit have another button. */
export const LotteryShopRenderSkin = {
  w: 265,
  h: 140,
  kids: [
    { ...rowGround, id: 'imgBg', src: 'xbsd_bg_db_png' },
    { is: 'GridTipsItemView', id: 'itemView', x: 10, y: 30 },
    { ...caption, id: 'lbl_itemName', x: 110, y: 14, bold: true },
    { ...value, id: 'lbl_times', x: 110, y: 50, size: 16 },
    { is: 'group', id: 'grp_shou', ...buy, kids: [{ is: 'image', id: 'img_icon1', src: 'qrhd_bg_an01_new_png', ...whole }, price('lbl_price', 'img_icon')] },
    {
      is: 'group',
      id: 'grp_shoubtn',
      ...buy,
      kids: [
        { is: 'ScaleButton', id: 'btnGm', skin: 'Button3Skin', label: '', w: 142, h: 44 },
        { ...price('lbl_price0', 'img_icon0'), touch: false },
      ],
    },
    {
      is: 'group',
      id: 'grpDiscost',
      x: 6,
      y: 4,
      w: 58,
      h: 26,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'sd_bg_zk01_png', w: 58, h: 26 },
        { ...amount, id: 'lbl_disCost', cx: 0, cy: -1, size: 17 },
      ],
    },
    { is: 'rect', id: 'rect_mask', ...whole, left: 3, right: 3, top: 3, bottom: 4, color: 0x080416, alpha: 0.55, touch: false },
    { is: 'image', id: 'img_chushou', src: 'bq_ysk_01_png', cx: 40, cy: 0, touch: false },
  ],
} as const satisfies SkinData;
