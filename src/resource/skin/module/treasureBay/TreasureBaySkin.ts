/*
 * Lays out the treasure bay: the sea or harbour, a single ship, the chests, the list of ships and
 * the details before a plunder. The main screen stacks layers of one size, then the cannon, the
 * panels and last the bar of buttons, so what comes later lies on top. Panels for the two
 * situations share places, such as `boxOpen` and `boxTm` at y 296, and nothing here hides either;
 * the code that shows the screen has to choose. Small helpers work out the places in the bar and
 * the row of chests when the module loads.
 */
import type { SkinData } from '#engine';
import { goldTitle } from '#skin/common/frame/popups';
import { COLOR } from '#skin/common/colors';
import { hubSize } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { redDot } from './parts.ts';

/**
 * The layers share this origin and size, so a point in one is the same point in another: a ship in
 * `boxShips` and a shot in `boxShelling` need no conversion. A new layer should spread this too.
 * The mask and the shelling also switch touch off, so that they don't take taps meant for the
 * ships.
 */
const sea = { is: 'group', x: 0, y: 0, w: 640, h: 1100, through: true } as const;
/**
 * Empty on purpose for looks whose kids stay the same in all three states.
 */
const states = { up: {}, down: {}, disabled: {} } as const;
/**
 * Also used by itself for the text under the comment button, so that it stands level with the
 * captions of the buttons beside it.
 */
const captionInBar = { ...onPicture, size: 18, cx: 0, y: 70 } as const;
/**
 * Centres a square picture in the upper 74 px, so pictures of different sizes keep one middle
 * line: size 60 gets y 7 and size 74 gets y 0. A size above 74 would get a negative y and stick
 * out at the top. The caption at y 70 overlaps the largest picture by 4 px.
 */
const inBarLook = (src: string, text: string, size: number) =>
  ({
    w: 88,
    h: 92,
    kids: [
      { is: 'image', src, w: size, h: size, cx: 0, y: (74 - size) / 2 },
      { ...captionInBar, text },
    ],
    states,
  }) as const satisfies SkinData;

/**
 * The picture is sized in percent, so it fills whatever size the button is given, here 44 by 44.
 */
const closeCross = { kids: [{ is: 'image', src: 'qrhd_btn_close_png', pw: 100, ph: 100 }], states } as const satisfies SkinData;
/**
 * Stands in place 1 of the bar; its smaller picture gets 7 px of room above it.
 */
const helpButton = inBarLook('gh_ghhd_btn_bz_png', '玩法', 60);
/**
 * Has the look of a bar button but stands at the right edge below the points, with the size
 * written out there, so changes to `inBar` don't reach it.
 */
const listButton = inBarLook('cbw_btn_ldlb_png', '商船列表', 74);

/**
 * The step from one place to the next, equal to the width that `inBar` gives, so neighbours touch
 * without a gap. Place 7 runs from 554 to 632 and leaves 8 px of the 640, so there is no room for
 * a place 8. Place 0 is taken by the back button, which has its own numbers.
 */
const PLACE = 78;
/** Negative, as the screen also fills the room of the main screen's bar below the module. */
const BELOW = -74;
/** A place in the lower bar, from the left. */
const inBar = (i: number) => ({ x: 8 + i * PLACE, bottom: BELOW + 2, w: 78, h: 92 }) as const;
/**
 * `inBar` is spread last and sets the place and size. `btnTask` and `btnOpenTask` both use place 5
 * with the same icon and label, so they cover each other and just one should be visible. Place 4
 * is left to the comment button and its caption.
 */
const barButton = <const Id extends string>(id: Id, icon: string, label: string, i: number) =>
  ({ is: 'ScaleButton', id, skin: 'CaptionButtonSkin', icon, label, ...inBar(i) }) as const;

/**
 * Places go by index alone, at even steps of 95, and not by the points a chest needs. At the size
 * of `TreasureRwdSkin`, 88 by 111, a scaled chest is about 70 wide and ends near y 93, just above
 * the bar at 98. The last one starts at 544 and ends near 614.
 */
const chest = <const Id extends string>(id: Id, i: number) => ({ is: 'TreasureRwdView', id, x: 164 + i * 95, y: 4, scale: 0.8 }) as const;

/**
 * Used by the main screen, the list of ships and its rows, so a change here reaches all three. The
 * rows put their own size of 16 after the spread.
 */
const count = { ...value, size: 18 } as const;
/**
 * The y counts from the top of `boxLock` and places the reward 6 px inside the panel that starts
 * at 414.
 */
const cell = { is: 'GridTipsItemView', scale: 0.7, y: 420 } as const;

/** The sea, or the harbour while no ship is out. */
export const TreasureBaySkin = {
  ...hubSize,
  kids: [
    { is: 'image', src: 'cbw_bg_hm_jpg', ...whole, bottom: BELOW, touch: false },
    { ...sea, id: 'boxMask', touch: false, touchKids: false },
    { ...sea, id: 'boxMain' },
    {
      ...sea,
      id: 'boxMc',
      kids: [
        { ...sea, id: 'boxShips' },
        { ...onPicture, id: 'lblCalm', text: '海面上没有商船，刷新看看吧', cx: 0, y: 520, touch: false },
      ],
    },
    { is: 'image', id: 'imgCrossHair', src: 'cbw_icn_mz_png', x: 321, y: 713, ax: 30, ay: 30, w: 60, h: 60, touch: false },
    { ...sea, id: 'boxShelling', touch: false, touchKids: false },
    { is: 'image', id: 'imgCannon', src: 'cbw_icn_pao_png', x: 320, bottom: 92, ax: 55, ay: 147, w: 110, h: 174, touch: false },

    // Points and their chests.
    {
      is: 'group',
      x: 4,
      y: 134,
      w: 632,
      h: 158,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '个人积分', size: 18, x: 12, y: 14, w: 84, align: 'center' },
        { is: 'bitmapLabel', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4, text: '0', x: 12, y: 46, w: 84, align: 'center', scale: 1 },
        { is: 'image', src: 'jdt_bg_01_png', x: 102, y: 98, w: 525, h: 14, touch: false },
        { is: 'image', id: 'img_bar', src: 'bar_green_png', x: 102, y: 100, w: 525, h: 10, touch: false },
        chest('rwd0', 0),
        chest('rwd1', 1),
        chest('rwd2', 2),
        chest('rwd3', 3),
        chest('rwd4', 4),
        { is: 'RichTextField', id: 'lblPlunder', size: 18, x: 14, y: 124, w: 170 },
        { is: 'RichTextField', id: 'lblFree', size: 18, x: 190, y: 124, w: 190 },
        { is: 'group', id: 'boxCD', x: 430, y: 124, w: 190, h: 24, kids: [{ ...count, id: 'lblCD', right: 0, color: COLOR.time }] },
        { is: 'ScaleButton', id: 'btnPlunder', skin: 'ButtonJiaSkin', x: 312, y: 118, w: 32, h: 32 },
      ],
    },

    // Shown while ships are at sea: the time that is left, and the refresh of the list.
    {
      is: 'group',
      id: 'boxOpen',
      cx: 0,
      y: 296,
      w: 340,
      h: 34,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblEndLeftTm', size: 18, cx: 0, cy: 0 },
      ],
    },
    // No ship floats in this corner.
    { is: 'ScaleButton', id: 'btnList', skin: listButton, right: 6, y: 296, w: 78, h: 92 },
    {
      is: 'group',
      id: 'boxBottom',
      x: 4,
      bottom: 26,
      w: 632,
      h: 62,
      kids: [
        { ...well, ...whole },
        { is: 'group', id: 'boxRefreshTm', x: 16, y: 0, w: 250, h: 62, kids: [{ ...count, id: 'lblRefreshTm', x: 0, cy: 0, color: COLOR.time }] },
        {
          is: 'group',
          id: 'boxRefreshCost',
          right: 180,
          y: 0,
          h: 62,
          layout: 'row',
          valign: 'middle',
          gap: 4,
          kids: [
            { ...caption, id: 'lblRefreshTips', size: 18 },
            { is: 'image', src: 'itemIcon_1_png', w: 32, h: 32 },
            { ...count, id: 'lblRefreshCost' },
          ],
        },
        { ...count, id: 'lblFreeRefresh', x: 16, cy: 0 },
        { is: 'ScaleButton', id: 'btnRefresh', skin: 'Button3Skin', label: '刷新商船', right: 12, cy: 0, w: 150, h: 50 },
      ],
    },

    // Shown while all ships are in the harbour: the next departure, and today's two ships.
    {
      is: 'group',
      id: 'boxTm',
      cx: 0,
      y: 296,
      w: 632,
      h: 34,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '下次启航：', size: 18, x: 90, cy: 0 },
        { ...count, id: 'lblNextTm', x: 184, cy: 0 },
        { ...caption, text: '剩余时间：', size: 18, x: 330, cy: 0 },
        { ...count, id: 'lblLeftTm', x: 424, cy: 0, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'boxLock',
      cx: 0,
      y: 360,
      w: 640,
      h: 600,
      kids: [
        { is: 'image', src: '3ji_bg_01_png', grid: [80, 80, 330, 160], ...whole },
        { ...goldTitle({ text: '今日商船' }), y: 12 },
        { is: 'ScaleButton', id: 'btnLockClose', skin: closeCross, right: 12, y: 8, w: 44, h: 44 },
        { is: 'TreasureEscortInfoView', id: 'shipView0', x: 64, y: 62, scale: 0.88 },
        { is: 'TreasureEscortInfoView', id: 'shipView1', x: 349, y: 62, scale: 0.88 },
        { ...well, x: 20, y: 414, w: 600, h: 106 },
        { ...caption, text: '公会奖励', size: 16, x: 28, y: 496, w: 80, align: 'center' },
        { ...cell, id: 'guildRwd', x: 34 },
        { ...caption, text: '个人奖励', size: 16, x: 116, y: 496, w: 80, align: 'center' },
        { ...cell, id: 'personalRwd', x: 122 },
        { ...count, id: 'lblPlayer', x: 212, y: 426 },
        { is: 'textLink', id: 'linkInfo', text: '查看护送详情', size: 18, color: COLOR.good, x: 400, y: 426 },
        { ...count, id: 'lblNpc', x: 212, y: 456 },
        { is: 'RichTextField', id: 'lblMyNpc', size: 18, x: 212, y: 486 },
        { ...caption, text: '雇佣守卫', size: 18, x: 466, y: 470 },
        { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', x: 558, y: 460, w: 44, h: 44 },
        { is: 'group', id: 'boxCount', x: 40, y: 530, w: 340, h: 52, kids: [{ is: 'RichTextField', id: 'lblCount', size: 20, x: 0, y: 14 }] },
        { ...value, id: 'lblNoShips', text: '加入公会后才能护送商船', color: COLOR.quiet, cx: 0, y: 224, touch: false },
        { ...value, id: 'lblReservation', text: '今日商船已全部返航，可预约明日商船', size: 18, x: 40, y: 546 },
        { is: 'ScaleButton', id: 'btnReservation', skin: 'Button3Skin', label: '预约商船', right: 30, y: 530, w: 154, h: 52 },
      ],
    },

    // The bar of buttons.
    { is: 'image', src: 'common_101_png', left: 0, right: 0, bottom: BELOW, h: 96, touch: false },
    { is: 'ScaleButton', id: 'btnBack', skin: 'Button9Skin', x: 6, bottom: BELOW + 10, w: 74, h: 74 },
    { is: 'ScaleButton', id: 'btnInfo', skin: helpButton, ...inBar(1) },
    barButton('btnRank', 'xs_btn_phb_png', '排行榜', 2),
    barButton('btnFightLog', 'pvp_btn_rz_png', '战报', 3),
    { is: 'CommentBtnView', id: 'btnComment', x: 323, bottom: BELOW + 22, scale: 0.9 },
    { is: 'group', ...inBar(4), touch: false, kids: [{ ...captionInBar, text: '评论' }] },
    barButton('btnTask', 'cbw_btn_xcb_png', '修复宝船', 5),
    barButton('btnOpenTask', 'cbw_btn_xcb_png', '修复宝船', 5),
    barButton('btnReservation0', 'cbw_btn_yy_png', '预约', 6),
    barButton('btnJoin', 'cbw_btn_hpgj_png', '火炮攻击', 7),
  ],
} as const satisfies SkinData;

/**
 * An empty spot for a fire, with no picture of its own. Both spots lie inside `boxShip`, which is
 * anchored at its middle (120, 85), so they follow when the ship is turned or scaled. `boxBoom`
 * and the name plate are outside it and stay as they are, which keeps the text upright.
 */
const flame = { is: 'group', touch: false, touchKids: false, w: 10, h: 10 } as const;

/** Another guild's ship at sea. */
export const TreasureShipItemSkin = {
  w: 240,
  h: 170,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'boxShip',
      x: 120,
      y: 85,
      ax: 120,
      ay: 85,
      w: 240,
      h: 170,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'group', id: 'boxIcon', x: 120, y: 92, w: 0, h: 0 },
        { ...flame, id: 'boxFire0', x: 92, y: 84 },
        { ...flame, id: 'boxFire1', x: 138, y: 76 },
      ],
    },
    { is: 'group', id: 'boxBoom', x: 120, y: 85, touch: false, touchKids: false },
    {
      is: 'group',
      cx: 0,
      y: 104,
      w: 232,
      h: 64,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgBg', src: 'cbw_icn_1jia_png', ...whole },
        { ...onPicture, id: 'lblServer', size: 18, x: 4, y: 6, w: 224, align: 'center', multiline: false },
        { is: 'image', id: 'imgLvl', src: 'cbw_icn_1ji_png', x: 6, y: 33, w: 48, h: 26 },
        { ...onPicture, id: 'lblPlayer', size: 15, x: 60, y: 37 },
        { ...onPicture, id: 'lblFight', text: '可击破', size: 15, right: 10, y: 37, color: COLOR.highlight },
      ],
    },
    { is: 'group', id: 'boxInfo', cx: 0, y: 30, w: 200, h: 120 },
  ],
} as const satisfies SkinData;

/** A chest for personal points. */
export const TreasureRwdSkin = {
  w: 88,
  h: 111,
  kids: [
    { is: 'group', id: 'boxEffect', x: 44, y: 44, touch: false, touchKids: false },
    { is: 'image', id: 'imgIcon', src: 'gh_box_1_0_png', cx: 0, y: 4, w: 80, h: 80 },
    { is: 'image', id: 'imgState', src: 'bq_ylq_01_png', cx: 0, y: 34, visible: false, touch: false },
    { ...redDot, id: 'imgRed', right: 0, y: 0, visible: false },
    { ...onPicture, id: 'lblCount', size: 22, cx: 0, bottom: 0 },
  ],
} as const satisfies SkinData;

/**
 * The scroller is as wide as a row, 410. Five rows of 86 with gaps of 6 take 454 of its 490.
 * `boxCost` has no width and lays its kids in a row, so the icon and the number move along when
 * the text of `lblTips` changes. The label 'CD:180S' is a fixed sample; no countdown runs here.
 */
export const TreasureShipListSkin = {
  w: 425,
  h: 660,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'cbw_title_ldlb_png', ...whole },
    {
      is: 'scroller',
      x: 8,
      y: 66,
      w: 410,
      h: 490,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstShip', layout: 'column', gap: 6, rowClass: 'TreasureShipRender' }],
    },
    { ...value, id: 'lblEmpty', text: '海面上没有商船', color: COLOR.quiet, cx: 0, cy: 0 },
    {
      is: 'group',
      id: 'boxCost',
      x: 24,
      y: 584,
      h: 40,
      layout: 'row',
      valign: 'middle',
      gap: 4,
      kids: [
        { ...caption, id: 'lblTips', text: '刷新消耗：', size: 18 },
        { is: 'image', src: 'itemIcon_1_png', w: 32, h: 32 },
        { ...count, id: 'lblCost' },
      ],
    },
    { is: 'ScaleButton', id: 'btnRefresh', skin: 'Button3Skin', label: 'CD:180S', fontSize: 20, right: 20, y: 578, w: 140, h: 52 },
  ],
} as const satisfies SkinData;

/**
 * The name is held to one line and 256 px, so it ends at x 272, before the button that starts at
 * 410 - 10 - 104 = 296. The id `lblfight` has a small f, unlike `lblFight` in the other skins;
 * code that looks it up must spell it this way.
 */
export const TreasureShipRenderSkin = {
  w: 410,
  h: 86,
  kids: [
    { is: 'image', src: 'common_bg_row_png', grid: [20, 20, 80, 60], ...whole },
    { ...caption, id: 'lblName', text: '本公会', x: 16, y: 12, w: 256, multiline: false },
    { is: 'RichTextField', id: 'lblLvl', size: 18, x: 16, y: 48 },
    { ...count, id: 'lblCount', size: 16, x: 116, y: 50 },
    { ...count, id: 'lblfight', text: '可击破', size: 16, x: 202, y: 50, color: COLOR.highlight },
    { is: 'ScaleButton', id: 'btnLink', skin: 'Button4Skin', label: '掠夺', right: 10, cy: 0, w: 104, h: 46 },
  ],
} as const satisfies SkinData;

/** Before a plunder: what the ship carries, and who defends it. */
export const TreasureShipInfoSkin = {
  w: 550,
  h: 640,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '商船信息', ...whole },
    { ...well, x: 22, y: 84, w: 506, h: 190 },
    { is: 'image', id: 'imgIcon', x: 36, y: 92, w: 200, h: 170 },
    { ...caption, id: 'lblName', x: 252, y: 100, w: 268, multiline: false },
    { is: 'RichTextField', id: 'lblLvl', x: 252, y: 134 },
    { ...value, id: 'lblPoint', x: 252, y: 168 },
    { ...value, id: 'lblPlayer', x: 252, y: 202 },
    { ...value, id: 'lblFight', x: 252, y: 236, color: COLOR.highlight },
    { is: 'PropTitleView', title: '护送队伍', w: 506, x: 22, y: 286 },
    {
      is: 'scroller',
      x: 26,
      y: 320,
      w: 498,
      h: 200,
      vertical: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'lstGuard', layout: 'row', gap: 18, padding: [4, 8, 4, 8], rowClass: 'TreasureGuardsRender' }] }],
    },
    { ...value, id: 'lblWait', size: 18, cx: 0, y: 522, color: COLOR.time },
    { is: 'ScaleButton', id: 'btnPlunder', skin: 'Button3Skin', label: '掠夺', cx: 0, bottom: 32, w: 154, h: 60 },
  ],
} as const satisfies SkinData;
