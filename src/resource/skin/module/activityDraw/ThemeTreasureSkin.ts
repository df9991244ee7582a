/*
 * Lays out two drawing pages, a preview of prizes, a page of targets and a shop. Both drawing
 * pages spread the same buttons and costs, but one sets its prizes around a rectangular board and
 * the other on a circle. The places come from small functions of an index, which also goes into
 * the id, so index, id and place belong together. Code that moves a highlight along the prizes
 * depends on that order.
 */
import type { SkinData } from '#engine';
import { pictureFace } from '#skin/activity/draws';
import { fullGround, panelRows } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';
import { inLine } from '#skin/common/costs/parts';

const line = { ...onPicture, size: 18 } as const;
const item = { is: 'GridTipsItemView', skin: 'GridItemSkin' } as const;
const icon = { is: 'image', src: 'itemIcon_1_png', w: 30, h: 30 } as const;
/**
 * The help button's face, used with a size of 48 by 49.
 */
const help = pictureFace('gh_ghhd_btn_bz_png');

// ---- drawing ----

const drawButton = <const I extends string, const S extends string>(id: I, skin: S, label: string, cx: number) =>
  ({ is: 'ScaleButton', id, skin, label, cx, bottom: 40, w: 159, h: 59 }) as const;
/** The cost of draws, above their button. */
const cost = <const G extends string, const I extends string, const L extends string>(id: G, iconId: I, label: L, cx: number) =>
  ({
    ...inLine,
    id,
    cx,
    bottom: 102,
    h: 30,
    kids: [
      { ...icon, id: iconId },
      { ...line, id: label, text: '0', size: 20 },
    ],
  }) as const;
/**
 * Spread into both drawing pages, so a change here shows on each. The buttons reach from 40 to 99
 * above the bottom and the costs from 102 to 132. The free text starts hidden and lies where
 * grpOne does, so grpOne has to be hidden while it shows.
 */
const drawing = [
  drawButton('btnOne', 'Button2Skin', '寻宝1次', -150),
  cost('grpOne', 'imgIconOne', 'lblCostOne', -150),
  { ...line, id: 'lblFree', text: '本次免费', size: 20, cx: -150, bottom: 106, color: COLOR.good, visible: false },
  drawButton('btnTen', 'Button1Skin', '寻宝10次', 150),
  cost('grpTen', 'imgIconTen', 'lblCostTen', 150),
] as const;

/**
 * Distance between neighbouring places. With the 90 that BOARD counts for an item, it leaves 12
 * between them.
 */
const STEP = 102;
const COLUMNS = 5;
const ROWS = 4;
/** The places run clockwise around the board, from the upper left corner. */
const placeOf = (i: number): { x: number; y: number } => {
  // Steps along a side, one fewer than its places: 4 and 3. The way round is 2 * (4 + 3) = 14
  // steps, which is why the board has prizes 0 to 13.
  const [right, down] = [COLUMNS - 1, ROWS - 1];
  // The upper side, 0 to 4, including the right corner: place 4 is at x 408, y 0.
  if (i <= right) return { x: i * STEP, y: 0 };
  // Down the right side, 5 to 7. Place 5 is at y 102, and place 7 is the lower right corner at x
  // 408, y 306.
  if (i <= right + down) return { x: right * STEP, y: (i - right) * STEP };
  // Back along the lower side, 8 to 11. Place 8 is at x (11 - 8) * 102 = 306, and place 11 is the
  // left corner at x 0.
  if (i <= 2 * right + down) return { x: (2 * right + down - i) * STEP, y: down * STEP };
  // Up the left side: 12 is at y 204 and 13 at y 102. An index of 14 would land on place 0 again,
  // so indexes must stay below 14.
  return { x: 0, y: (2 * (right + down) - i) * STEP };
};
/**
 * The type parameter keeps the exact number, so the id of prize(3) has the type 'item3' and not
 * just string.
 */
const prize = <const I extends number>(i: I) => ({ ...item, id: `item${i}`, ...placeOf(i) }) as const;
/**
 * The last place begins (count - 1) steps in, and 90 is added for the item itself: 498 by 396.
 */
const BOARD = { w: (COLUMNS - 1) * STEP + 90, h: (ROWS - 1) * STEP + 90 } as const;

/**
 * The board is centred in the space left between top 150 and bottom 176, so it moves with the page
 * height. Its inner picture starts one step in and is 294 by 192, which frames the 250 by 176 log.
 * The focus picture has no place of its own: it starts hidden at the corner and must be moved to a
 * prize, and it follows the prizes in the list so that it is drawn over them.
 */
export const ThemeTreasureSkin = {
  w: 640,
  h: 902,
  kids: [
    fullGround('fzxb_bg_jpg'),
    { ...line, id: 'lblTime', x: 16, y: 98 },
    { is: 'ScaleButton', id: 'btnExplin', skin: help, right: 14, y: 94, w: 48, h: 49 },
    { ...line, is: 'textLink', id: 'lblLinkRwd', text: '奖励预览', color: COLOR.good, right: 76, y: 98 },
    { ...line, is: 'textLink', id: 'txtRate', text: '概率公示', color: COLOR.good, right: 76, y: 124 },
    {
      is: 'group',
      cx: 0,
      top: 150,
      bottom: 176,
      w: 640,
      through: true,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          ...BOARD,
          through: true,
          kids: [
            { ...well, left: -16, right: -16, top: -16, bottom: -16 },
            { is: 'image', src: 'fzxb_bg_rz_png', x: STEP, y: STEP, w: (COLUMNS - 3) * STEP + 90, h: (ROWS - 3) * STEP + 90, touch: false },
            {
              is: 'group',
              id: 'grp_noneItems',
              cx: 0,
              y: -2,
              h: 90,
              visible: false,
              kids: [{ ...caption, id: 'lbl_noneItems', text: '暂无奖励', cx: 0, cy: 0 }],
            },
            prize(0),
            prize(1),
            prize(2),
            prize(3),
            prize(4),
            prize(5),
            prize(6),
            prize(7),
            prize(8),
            prize(9),
            prize(10),
            prize(11),
            prize(12),
            prize(13),
            { is: 'image', id: 'imgFocus', src: 'icn_djk_ns_xz_png', w: 90, h: 90, visible: false, touch: false },
            {
              is: 'scroller',
              cx: 0,
              cy: 0,
              w: 250,
              h: 176,
              horizontal: 'off',
              kids: [{ is: 'list', id: 'listLog', layout: 'column', gap: 4, rowClass: 'ThemeLogRender' }],
            },
          ],
        },
      ],
    },
    { ...line, id: 'lblTotalNum', x: 16, y: 124 },
    ...drawing,
    { ...line, id: 'costOne', cx: -150, bottom: 14, size: 17 },
    { ...line, id: 'costTen', cx: 150, bottom: 14, size: 17 },
    {
      ...inLine,
      left: 16,
      bottom: 142,
      kids: [
        { ...icon, id: 'imgCurrency' },
        { ...line, id: 'lblScore', text: '0' },
      ],
    },
    {
      ...inLine,
      right: 16,
      bottom: 142,
      kids: [
        { ...icon, id: 'imgItem' },
        { ...line, id: 'itemNum', text: '0' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Radius plus half a ball is 190 + 48 = 238, which just fits the 240 from the middle to the edge
 * of the square.
 */
const RADIUS = 190;
const BALL = 96;
const MIDDLE = 240;
const onCircle = (i: number): { x: number; y: number } => {
  // Eight balls stand 45 degrees apart. Taking off 90 puts ball 0 at the top, and as y grows
  // downwards, higher indexes run clockwise.
  const angle = ((i * 45 - 90) * Math.PI) / 180;
  // Half a ball is taken off to turn the centre into the upper left corner. Ball 0 gets x 192, y
  // 2, ball 1 gets 326 and 58 after rounding, and ball 2 gets 382 and 192.
  return { x: Math.round(MIDDLE + RADIUS * Math.cos(angle) - BALL / 2), y: Math.round(MIDDLE + RADIUS * Math.sin(angle) - BALL / 2) };
};
const ball = <const I extends number>(i: I) =>
  ({ is: 'image', id: `imgBall${i}`, src: 'fzxb_icn_qiu_png', ...onCircle(i), w: BALL, h: BALL, touch: false }) as const;
/**
 * Icons count from 1 and balls from 0, so icon 1 belongs to ball 0. The 16 on each side centres a
 * 64 icon in the 96 ball: icon 1 is at x 208, y 18. The icon takes the touches; the ball does not.
 */
const runeIcon = <const I extends number>(i: I) => {
  const { x, y } = onCircle(i - 1);
  return { is: 'image', id: `imgIcon${i}`, x: x + 16, y: y + 16, w: BALL - 32, h: BALL - 32, touch: true } as const;
};

/**
 * The icons come after all balls and so are drawn on top of them. The group boxMc1 has the size of
 * a ball but no place, so it can be laid on a ball by giving it that ball's x and y.
 */
export const ThemeTreasureRuneSkin = {
  w: 640,
  h: 1280,
  kids: [
    fullGround('fzxb_fw_bg_jpg'),
    {
      is: 'group',
      cx: 0,
      top: 150,
      bottom: 176,
      w: 640,
      through: true,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          w: 2 * MIDDLE,
          h: 2 * MIDDLE,
          through: true,
          kids: [
            { is: 'image', src: 'fzxb_fw_zhen_png', cx: 0, cy: 0, w: 300, h: 300, touch: false },
            ball(0),
            ball(1),
            ball(2),
            ball(3),
            ball(4),
            ball(5),
            ball(6),
            ball(7),
            runeIcon(1),
            runeIcon(2),
            runeIcon(3),
            runeIcon(4),
            runeIcon(5),
            runeIcon(6),
            runeIcon(7),
            runeIcon(8),
            { is: 'group', id: 'boxMc1', w: BALL, h: BALL, touch: false, touchKids: false },
          ],
        },
      ],
    },
    { ...line, id: 'lblTime', x: 16, y: 98 },
    { ...line, id: 'lblTotalNum', x: 16, y: 124 },
    {
      is: 'group',
      id: 'boxItem',
      right: 16,
      bottom: 142,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...icon, id: 'imgItem' },
        { ...line, id: 'lblCurrery', text: '0' },
      ],
    },
    { is: 'ScaleButton', id: 'btnRate', skin: 'Button3Skin', label: '概率公示', fontSize: 18, w: 110, h: 42, right: 16, y: 98 },
    { is: 'ScaleButton', id: 'btnLinkRwd', skin: 'Button3Skin', label: '奖励预览', fontSize: 18, w: 110, h: 42, right: 16, y: 146 },
    ...drawing,
  ],
} as const satisfies SkinData;

/**
 * No height is set, because the text wraps at 239 and may take several lines. The width stays
 * within the log's 250.
 */
export const ThemeLogRenderSkin = {
  w: 239,
  kids: [{ ...value, id: 'lblDes', size: 16, w: 239, align: 'center', lineSpacing: 4, wrap: true, multiline: true }],
} as const satisfies SkinData;

/**
 * Gives two kids, a heading picture and the scroller below it, to be spread into a skin. The title
 * is the name of a picture, not a text. The height h covers both parts, so the scroller gets h -
 * 36.
 */
const prizes = <const I extends string>(id: I, title: string, y: number, h: number) =>
  [
    { is: 'image', src: title, cx: 0, y },
    {
      is: 'scroller',
      cx: 0,
      y: y + 36,
      w: 504,
      h: h - 36,
      horizontal: 'off',
      kids: [{ is: 'list', id, layout: 'tile', columns: 5, gap: [6, 8], padding: [15, 0, 0, 15], rowClass: 'GridTipsItemView' }],
    },
  ] as const;

/**
 * The first block ends at 94 + 270 = 364, 10 above the second, which ends at 654, inside the
 * ground that reaches 664.
 */
export const ThemeRwdInfoSkin = {
  w: 550,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '奖励预览', w: 550, h: 700 },
    { ...well, x: 22, y: 84, w: 506, h: 580 },
    ...prizes('list', 'xb_txt_jpjl_png', 94, 270),
    ...prizes('listRwd', 'xb_txt_qtjl_png', 374, 280),
  ],
} as const satisfies SkinData;

// ---- targets ----

export const ThemeTreasureStandardSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'fzxb_banner_jpg', w: 640, h: 216 },
    fullGround('fzxb_bg_lb_jpg'),
    { is: 'image', src: 'fzxb_txt_xbmb_png', x: 24, y: 104, touch: false },
    { ...line, id: 'lblTime', x: 24, y: 184 },
    panelRows(220, { rowClass: 'ThemeTreasureStandardRender' }),
  ],
} as const satisfies SkinData;

/**
 * The fill lies 2 inside the track's left and upper edge, and its full width is 155, not the
 * track's 160, so a share must be taken of 155. The rewards end at x 478 and the button starts at
 * 482. The imgGet picture shares the button's place and starts hidden.
 */
export const ThemeTreasureStandardRenderSkin = {
  w: 618,
  h: 132,
  kids: [
    { is: 'image', src: 'zcxb_bg_xb_png', grid: [20, 20, 80, 60], ...whole },
    { ...caption, id: 'lblName', text: '个人寻宝1000次', x: 18, y: 26, w: 190, align: 'center' },
    { is: 'image', src: 'zs_bar_01_png', x: 33, y: 62, w: 160, h: 20 },
    { is: 'image', id: 'imgValue', src: 'zs_bar_01_1_png', x: 35, y: 64, w: 155, h: 16 },
    { ...value, id: 'lblValue', size: 18, x: 18, y: 90, w: 190, align: 'center' },
    {
      is: 'scroller',
      x: 202,
      cy: 0,
      w: 276,
      h: 110,
      vertical: 'off',
      kids: [{ is: 'list', id: 'lstRwd', layout: 'row', gap: 2, rowClass: 'GridTipsItemView' }],
    },
    { is: 'image', id: 'imgGet', src: 'icn_ylq02_png', right: 24, cy: 0, touch: false, visible: false },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', right: 8, cy: 0, w: 128, h: 50 },
  ],
} as const satisfies SkinData;

// ---- the shop ----

const PLACE = 122;
const tab = pictureFace('fzxb_btn_cs_png');
/**
 * One tab of the shop, with a frame and a dot over its button. Both start hidden or unlit and
 * carry the same index as the button, from 0 to 4. The frame takes no touches, so the button still
 * works when selected.
 */
const place = <const I extends number>(i: I) =>
  ({
    is: 'group',
    id: `boxItme${i}`,
    x: i * PLACE,
    w: 100,
    h: 60,
    through: true,
    kids: [
      { is: 'ScaleButton', id: `boxBtn${i}`, skin: tab, label: '', fontSize: 20, w: 100, h: 60 },
      { is: 'image', id: `imgSelect${i}`, src: 'hdzp_xz_png', grid: [16, 16, 20, 18], ...whole, touch: false, visible: false },
      { ...unlitDot, id: `imgRed${i}`, right: -4, top: -4 },
    ],
  }) as const;
/**
 * The line that leads to the tab before which it stands, counted from 1: joint(2) lies between
 * place(0) and place(1). It runs from x 98 to 124 across the gap from 100 to 122, so it reaches 2
 * under each tab.
 */
const joint = <const I extends number>(i: I) =>
  ({ is: 'image', id: `imgLine${i}`, src: 'fzxb_line_png', x: (i - 1) * PLACE - 24, y: 26, w: 26, h: 8, touch: false }) as const;

/**
 * Five tabs need 4 * 122 + 100 = 588. The joints are listed before the tabs so that the tabs cover
 * their ends.
 */
export const ThemeTreasureShopSkin = {
  w: 640,
  h: 1100,
  kids: [
    fullGround('fzxb_bg_sd_jpg'),
    {
      is: 'group',
      cx: 0,
      y: 214,
      w: 4 * PLACE + 100,
      h: 60,
      through: true,
      kids: [joint(2), joint(3), joint(4), joint(5), place(0), place(1), place(2), place(3), place(4)],
    },
    { ...line, id: 'lblCurrency', x: 16, y: 130 },
    {
      is: 'group',
      id: 'boxCore',
      x: 16,
      y: 160,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { ...icon, id: 'imgCurrency' },
        { ...line, id: 'lblScore', text: '0', size: 20 },
      ],
    },
    { ...line, id: 'lblTime', x: 16, y: 98 },
    { is: 'image', id: 'imgOpen', src: 'fzxb_icn_bx_png', right: 50, y: 92, w: 84, h: 84, touch: true },
    { ...line, id: 'lblOpen', right: 14, y: 180, w: 156, align: 'center', size: 17 },
    { ...line, id: 'lblTips', cx: 0, y: 284 },
    {
      is: 'scroller',
      cx: 0,
      top: 312,
      bottom: 6,
      w: 628,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstShop', layout: 'tile', columns: 4, gap: [1, 4], rowClass: 'ThemeTreasureShopRender' }],
    },
  ],
} as const satisfies SkinData;
