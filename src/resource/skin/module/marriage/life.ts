/*
 * Describes, as plain data, the couple's own screen, the popups for gifts, achievements and roses,
 * and the rows their lists show. A skin is a size plus a tree of kids, built by spreading shared
 * fragments and then adding keys; the later key wins, so overrides have to follow the spread.
 * Lists name the class of their rows as a string in rowClass, and the matching row skin repeats
 * the width of the scroller around it, so the two sizes change together. The ids tie elements to
 * the code that fills them, while preset texts and visible: false give only the opening state. `as
 * const satisfies SkinData` checks the shape but keeps the literal ids and numbers in the type.
 */
import type { SkinData } from '#engine';
import { goldTitle } from '#skin/common/frame/popups';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { timeText } from '#skin/common/controls/timeText';
import { button, close, column, named, partnerName, picture, rows, sheet } from './parts.ts';

/**
 * Shared by both partners so that their figures have the same size and place. It ends at 70 + 330
 * = 400, inside the role groups of height 410. The id is left out because the two uses need
 * different ones.
 */
const figure = { is: 'RewardFigure', cx: 0, y: 70, w: 290, h: 330 } as const;
/**
 * Size of the picture buttons in the top row. The two BtnGetWayRender entries repeat 84 by 84 by
 * hand to match it.
 */
const way = { is: 'ScaleButton', w: 84, h: 84 } as const;

/**
 * The halves meet in the middle: grpMyRole covers 10 to 320 and grpOther 320 to 630, which leaves
 * 10 on both outer sides. Their contents differ only in ids. The top right row is 4 * 84 + 3 * 24
 * = 408 wide and starts at 640 - 18 - 408 = 214, clear of btnCause, which ends at 102; a further
 * button of 84 with its gap would still fit, but with just 4 to spare.
 */
export const WedLoveSkin = {
  w: 640,
  h: 1280,
  kids: [
    { is: 'image', src: 'la_ea_bg_jpg', ...whole },
    { is: 'group', id: 'boxMc', w: 640, cy: -60, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'grpMyRole',
      x: 10,
      cy: 0,
      w: 310,
      h: 410,
      kids: [{ ...well, x: 35, y: 0, w: 240, h: 62 }, ...partnerName('imgMySex', 'lblMyName', 'lblMyLvl'), { ...figure, id: 'myRole' }],
    },
    {
      is: 'group',
      id: 'grpOther',
      x: 320,
      cy: 0,
      w: 310,
      h: 410,
      kids: [{ ...well, x: 35, y: 0, w: 240, h: 62 }, ...partnerName('imgOtherSex', 'lblOtherName', 'lblOtherLvl'), { ...figure, id: 'otherRole' }],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 40,
      w: 420,
      h: 100,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, text: '携手相伴', size: 18, cx: -110, y: 16 },
        { ...caption, id: 'lblDays', size: 34, bold: true, cx: -110, y: 44 },
        { ...onPicture, text: '结婚日期', size: 18, cx: 110, y: 16 },
        { ...value, id: 'lblTime', size: 22, cx: 110, y: 50 },
      ],
    },
    { is: 'BtnGetWayRender', id: 'btnCause', x: 18, top: 146, w: 84, h: 84 },
    {
      is: 'group',
      right: 18,
      top: 146,
      layout: 'row',
      gap: 24,
      kids: [
        { ...way, id: 'btnAchieve', skin: named('hycj_icn_lacj_png', '成就') },
        { ...way, id: 'btnZf', skin: named('la_icn_zfk_png', '祝福') },
        { ...way, id: 'btnXinYi', skin: named('hycj_icn_xy_png', '心意') },
        { is: 'BtnGetWayRender', id: 'btnGift', w: 84, h: 84 },
      ],
    },
    {
      is: 'group',
      right: 12,
      bottom: 8,
      w: 110,
      h: 32,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblInfo', text: '恋爱信息栏', cx: 0, cy: 0, color: COLOR.time },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The button has an empty label because its text is the separate btnTxt, which turns touch off so
 * that taps reach the button below. grpBtnEff sits at y 453, the middle of the button (420 + 66 /
 * 2), so moving the button means moving the effect and the text too. imgGet overlaps the button's
 * place and therefore starts hidden.
 */
export const MarriageGiftSkin = {
  w: 600,
  h: 560,
  kids: [
    sheet('lalh_bg_png', whole),
    { ...goldTitle({ text: '恋爱礼盒' }), y: 28 },
    { is: 'image', id: 'imgBg', cx: 0, y: 84 },
    { is: 'group', id: 'stackView', through: true },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 146, w: 560, h: 44 },
    { ...well, x: 30, y: 200, w: 540, h: 170 },
    { ...value, id: 'lblRechargeDes', cx: 0, y: 214 },
    { is: 'list', id: 'listRwd', cx: 0, y: 252, layout: 'row', gap: 20, rowClass: 'GridTipsItemView' },
    { is: 'image', id: 'imgGet', src: 'bq_ylq04_png', cx: 0, y: 400, visible: false },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '', cx: 0, y: 420, w: 180, h: 66 },
    { is: 'group', id: 'grpBtnEff', cx: 0, y: 453, touch: false, touchKids: false },
    { ...value, id: 'btnTxt', cx: 0, y: 440, size: 24, bold: true, stroke: 1.6, strokeColor: COLOR.ink, touch: false },
    { ...close, right: 14, y: 14 },
  ],
} as const satisfies SkinData;

/**
 * Gives two pictures of the same place and size: the empty track, then the fill on top of it under
 * the id imgBar. The result is an array, so callers spread it into kids. The id is fixed, so two
 * bars in one skin would share it.
 */
const bar = <const W extends number>(w: W, place: { x: number; y: number }) =>
  [
    { is: 'image', src: 'la_hj_bar01_png', ...place, w, h: 18 },
    { is: 'image', id: 'imgBar', src: 'la_hj_bar02_png', ...place, w, h: 18 },
  ] as const;
/**
 * Text for the number on a bar. Users put it 1 below the bar's y and repeat the bar's width with
 * align center, as with bar(220) and w: 220; if one width changes alone, the number is no longer
 * centred on the bar.
 */
const onBar = { ...onPicture, size: 16 } as const;

/**
 * The scroller is as wide as a row of MarriageActiveRenderSkin, 556. With rows of 124 and a gap of
 * 4, four rows take 4 * 124 + 3 * 4 = 508 of its 518, and further ones need scrolling. The close
 * button uses its own picture but keeps the id btnClose that `close` has elsewhere.
 */
export const MarriageActiveSkin = {
  w: 600,
  h: 760,
  kids: [
    { is: 'image', src: '2ji_bg01_png', ...whole, grid: [92, 80, 370, 350] },
    { is: 'image', src: 'hycj_tiele_lacj_png', cx: 0, y: 22 },
    { is: 'image', src: 'hycj_banner_png', cx: 0, y: 80, w: 556, h: 130 },
    { ...column, id: 'scrol', x: 22, y: 220, w: 556, h: 518, kids: [{ ...rows, gap: 4, rowClass: 'MarriageActiveRender' }] },
    { is: 'ScaleButton', id: 'btnClose', skin: picture('3ji_btn_close_png'), right: 31, y: 10, w: 44, h: 44 },
  ],
} as const satisfies SkinData;

/**
 * btnGet and imgStatus share the right side of the row, so the status picture starts hidden and
 * should not be shown together with the button. The bar and lblNum both run from 114 to 334, well
 * short of the button, whose left edge is at 556 - 16 - 130 = 410.
 */
export const MarriageActiveRenderSkin = {
  w: 556,
  h: 124,
  kids: [
    rowGround,
    { is: 'GridItemView', id: 'itemView', x: 16, y: 18, scale: 0.9 },
    { ...caption, id: 'lblTitle', x: 114, y: 16, size: 22 },
    { ...value, id: 'lblDes', x: 114, y: 50, size: 18 },
    ...bar(220, { x: 114, y: 84 }),
    { ...onBar, id: 'lblNum', x: 114, y: 85, w: 220, align: 'center' },
    { ...button, id: 'btnGet', label: '领取', right: 16, cy: 0, w: 130, h: 54 },
    { is: 'group', id: 'group_tj', right: 8, y: 4, visible: false, kids: [{ ...value, text: '0点刷新', size: 16 }] },
    { is: 'image', id: 'imgStatus', src: 'icn_ylq02_png', right: 30, cy: 0, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The names have no fixed width. They stand in one centred row with the picture between them, so a
 * long name pushes its neighbours aside instead of running over them. The two sex pictures are
 * only presets, one of each kind, and have to be set for the actual couple.
 */
export const WeddingGiftSkin = {
  w: 600,
  h: 440,
  kids: [
    sheet('la_bg_sl_png', whole),
    { ...goldTitle({ text: '新婚贺礼' }), y: 28 },
    {
      is: 'group',
      cx: 0,
      y: 92,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgMySex', src: 'la_icn_02nan_png', w: 24, h: 24 },
        { ...onPicture, id: 'lblMyName', size: 22 },
        { is: 'image', src: 'la_icn_ax_png', w: 36, h: 36 },
        { is: 'image', id: 'imgOtherSex', src: 'la_icn_01nv_png', w: 22, h: 26 },
        { ...onPicture, id: 'lblOtherName', size: 22 },
      ],
    },
    { is: 'list', id: 'list', cx: 0, y: 152, layout: 'row', gap: 20, rowClass: 'WeddingGiftRender' },
    { ...close, right: 14, y: 14 },
  ],
} as const satisfies SkinData;

/**
 * The shared button is 154 wide, more than this whole cell of 134, so w and h are overridden after
 * the spread; 118 leaves 8 on both sides. The price row is centred as a whole, which keeps icon
 * and amount together for any number of digits.
 */
export const WeddingGiftRenderSkin = {
  w: 134,
  h: 236,
  kids: [
    { ...well, ...whole },
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 18 },
    {
      is: 'group',
      cx: 0,
      y: 132,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgIcon', scale: 0.5 },
        { ...value, id: 'lblGold' },
      ],
    },
    { ...button, id: 'btnSend', label: '送礼', cx: 0, y: 176, w: 118, h: 48 },
  ],
} as const satisfies SkinData;

/**
 * The lower part is two panels, and their contents are placed by offset from the middle of the
 * popup. The left well runs from 30 to 292 with its centre at 161, which is 300 - 139, hence cx:
 * -139; the right one is centred at 439, hence cx: 139. Moving a well means changing these offsets
 * as well. On the left, imgGet lies in the place of btnGet and starts hidden.
 */
export const MarriageRegardSkin = {
  w: 600,
  h: 640,
  kids: [
    sheet('hycj_bg_xy_png', whole),
    { ...goldTitle({ text: '心 意' }), y: 28 },
    { ...well, x: 30, y: 92, w: 540, h: 120 },
    { ...caption, id: 'lblTitle', x: 50, y: 106, size: 22 },
    { ...value, id: 'lblDes', x: 50, y: 140, size: 18 },
    ...bar(307, { x: 50, y: 176 }),
    { ...onBar, id: 'lblCount', x: 50, y: 177, w: 307, align: 'center' },
    { ...well, x: 30, y: 224, w: 262, h: 290 },
    { ...caption, text: '每日心意', cx: -139, y: 238 },
    { is: 'GridTipsItemView', id: 'itemViewGet', cx: -139, y: 276 },
    { ...button, id: 'btnGet', label: '领取', cx: -139, y: 436 },
    { is: 'image', id: 'imgGet', src: 'bq_ylq04_png', cx: -139, y: 444, visible: false },
    { ...well, x: 308, y: 224, w: 262, h: 290 },
    { ...caption, text: '赠送玫瑰', cx: 139, y: 238 },
    { is: 'GridTipsItemView', id: 'itemView', cx: 139, y: 276 },
    { ...value, id: 'lblHas', cx: 139, y: 396, size: 18 },
    { ...button, id: 'btn', label: '赠送', cx: 139, y: 436 },
    { ...column, cx: 0, y: 516, w: 540, h: 60, touch: false, kids: [{ ...rows, rowClass: 'MarriageRegardRender' }] },
    { ...value, id: 'lblRecord', text: '玫瑰记录', cx: 0, y: 580, color: COLOR.good },
    { ...close, right: 14, y: 14 },
  ],
} as const satisfies SkinData;

/**
 * Shows an exchange from left to right: itemView, an arrow, then itemView1, with the button that
 * triggers it. The name boxes differ in width but are centred alike under their items: 4 + 102 / 2
 * = 55 and 192 + 146 / 2 = 265, both 39 right of the item's x. A new width needs a new x to keep
 * that.
 */
export const MarriageRegardRenderSkin = {
  w: 540,
  h: 109,
  kids: [
    { ...rowGround, id: 'img_bg' },
    { is: 'GridItemView', id: 'itemView', x: 16, y: 8, scale: 0.85 },
    { is: 'image', src: 'hp_icn_jt_png', x: 160, cy: -8, w: 40, h: 30 },
    { is: 'GridItemView', id: 'itemView1', x: 226, y: 8, scale: 0.85 },
    { ...value, id: 'lblName', x: 4, y: 86, w: 102, size: 16, align: 'center' },
    { ...value, id: 'lblName1', x: 192, y: 86, w: 146, size: 16, align: 'center' },
    { ...value, id: 'lbl_times', right: 8, y: 12, size: 16, w: 190, align: 'center' },
    { ...button, id: 'btn_goto', label: '兑换', right: 36, y: 42, w: 130, h: 52 },
  ],
} as const satisfies SkinData;

/**
 * The background view repeats the size of the skin, so both have to change together. btnUse hangs
 * from the bottom edge and begins at 480 - 32 - 60 = 388, which leaves numChoose the space from
 * 282 down to there.
 */
export const MarriageSendChangeSkin = {
  w: 475,
  h: 480,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '赠送玫瑰', w: 475, h: 480 },
    { is: 'GridItemView', id: 'itemView', cx: 0, y: 92 },
    {
      is: 'group',
      cx: 0,
      y: 220,
      layout: 'row',
      gap: 4,
      kids: [
        { ...caption, text: '拥有：' },
        { ...value, id: 'lblCount' },
      ],
    },
    { is: 'NumChooseView', id: 'numChoose', cx: 0, y: 282 },
    { ...button, id: 'btnUse', label: '确定', cx: 0, bottom: 32 },
  ],
} as const satisfies SkinData;

/**
 * A caption with its number right behind it. Users add x and kids; as the row starts at a fixed x
 * and is not centred, it grows to the right. The first one at 40 has 270 before it would reach the
 * second at 310.
 */
const sum = { is: 'group', y: 92, layout: 'row', touch: false } as const;

/**
 * The list is virtual and names its row skin as a string in `row`, next to the row class, so
 * renaming MarriageRecordRenderSkin means changing that string too. grpNo, the note for an empty
 * list, has no visible: false and therefore shows until it is hidden.
 */
export const MarriageRecordSkin = {
  w: 560,
  h: 700,
  kids: [
    { is: 'WedBackPlaneView', id: 'bgView', title: '邮件', w: 560, h: 700 },
    {
      ...sum,
      x: 40,
      kids: [
        { ...caption, text: '已收到玫瑰：' },
        { ...value, id: 'lblGetNum' },
      ],
    },
    {
      ...sum,
      x: 310,
      kids: [
        { ...caption, text: '已赠送玫瑰：' },
        { ...value, id: 'lblSendNum' },
      ],
    },
    { ...well, x: 20, y: 130, w: 520, h: 548 },
    {
      ...column,
      id: 'scrol',
      x: 24,
      y: 136,
      w: 512,
      h: 536,
      kids: [{ ...rows, virtual: true, row: 'MarriageRecordRenderSkin', rowClass: 'MarriageRecordRender' }],
    },
    { is: 'group', id: 'grpNo', cx: 0, cy: 40, touch: false, kids: [{ ...value, text: '暂无记录', color: COLOR.quiet }] },
  ],
} as const satisfies SkinData;

/**
 * The 512 is the width of the scroller in MarriageRecordSkin; change them together.
 */
export const MarriageRecordRenderSkin = timeText(512, 100);
