/*
 * Describes the wall of love notices, the popup for writing one, the list of love news, and the
 * popups for sending and receiving blessings or ending a marriage, together with their list rows.
 * The larger pieces come from parts.ts and are spread into place, with local constants where two
 * elements must stay alike. Long lists are virtual and take their rows from the class named in
 * rowClass; the row skins here have the width of the scrollers that hold them. Elements that share
 * one spot are alternatives, and the code that fills the skin has to choose between them.
 */
import type { SkinData } from '#engine';
import { goldTitle } from '#skin/common/frame/popups';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { button, close, column, marks, picture, rows, sheet } from './parts.ts';

/**
 * The note for an empty list, centred over it. Despite the prefix of its id, lblNo is a group
 * around a picture and not a text. It is visible from the start, so it has to be hidden once there
 * are entries.
 */
const nobody = { is: 'group', id: 'lblNo', cx: 0, cy: 0, touch: false, kids: [{ is: 'image', src: 'la_laq_txt_dqwrzh_png', cx: 0, cy: 0 }] } as const;

/**
 * The gap of -10 cancels the margins inside WedNoticeRenderSkin, whose background is inset by 5 at
 * top and bottom. A row's background ends at 171, the next row begins at 176 - 10 = 166, and its
 * background at 171, so the two just meet. The scroller stops 96 above the bottom, 4 clear of the
 * bar of height 92 that holds the button.
 */
export const WedWallSkin = {
  w: 640,
  h: 909,
  kids: [
    { is: 'image', src: 'js_bg05_jpg', ...whole },
    { is: 'image', src: 'la_laq_bg_jpg', ...whole },
    { is: 'image', src: 'la_bg_db03_jpg', left: 0, right: 0, bottom: 0, h: 92 },
    { ...column, x: 12, w: 616, top: 138, bottom: 96, kids: [{ ...rows, gap: -10, virtual: true, rowClass: 'WedNoticeRender' }] },
    { is: 'ScaleButton', id: 'btnMarry', skin: 'Button1Skin', label: '发布恋爱宣言', fontSize: 24, cx: 0, bottom: 16, w: 210, h: 62 },
    {
      is: 'group',
      cx: 0,
      bottom: 96,
      visible: false,
      kids: [
        { ...well, w: 300, h: 36 },
        { ...value, text: '双方在线即可求婚', size: 18, cx: 0, cy: 0 },
      ],
    },
    nobody,
    { ...value, id: 'lblInfo', text: '恋爱信息栏', right: 24, bottom: 36, color: COLOR.time },
  ],
} as const satisfies SkinData;

/**
 * The marks, the name and lblSvrLvl share one row, so the name moves left when marks are missing.
 * The text lies inside the well with a margin of 8 to 10, and its height allows about three lines:
 * 3 * 18 + 2 * 5 = 64 of 76. The well ends at 466, 16 before the button at 616 - 14 - 120 = 482.
 */
export const WedNoticeRenderSkin = {
  w: 616,
  h: 176,
  kids: [
    { ...rowGround, top: 5, bottom: 5 },
    { is: 'DressfaceView', id: 'boxFace', x: 16, y: 24 },
    {
      is: 'group',
      x: 130,
      y: 22,
      h: 26,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      touch: false,
      kids: [marks, { ...caption, id: 'lblName', size: 22 }, { ...value, id: 'lblSvrLvl', size: 18 }],
    },
    {
      is: 'group',
      x: 130,
      y: 54,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      touch: false,
      kids: [
        { ...caption, text: '战力', size: 18 },
        { is: 'CombatNum', id: 'fntCombat', font: 'main_numb_1_fnt', scale: 0.7 },
      ],
    },
    { ...value, id: 'lblStatus', size: 18, x: 42, y: 130, w: 60, align: 'center' },
    { is: 'image', id: 'imgTuiJie', src: 'la_laq_bq_tj_png', right: 12, y: 10 },
    { ...well, x: 126, y: 84, w: 340, h: 76 },
    { ...value, id: 'lblDes', x: 136, y: 92, w: 322, size: 18, lineSpacing: 5, wrap: true },
    { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '申请', right: 14, y: 94, w: 120, h: 52 },
  ],
} as const satisfies SkinData;

/**
 * One ready-made sentence with its check box, 58 below the one before: n = 1 gives y 316 for the
 * box and 312 for the text, n = 3 gives 432 and 428. The box is 486 wide and so reaches under the
 * text up to 522; the text turns touch off, so a tap on the sentence also lands on the box. The
 * type of n allows just the three places that fit above the button.
 */
const box = <const N extends 1 | 2 | 3>(n: N) =>
  [
    { is: 'checkBox', id: `box${n}`, skin: 'CheckBox2Skin', x: 36, y: 258 + n * 58, w: 486 },
    { ...value, id: `lblDes${n}`, x: 82, y: 254 + n * 58, w: 440, h: 46, size: 18, lineSpacing: 4, wrap: true, valign: 'middle', touch: false },
  ] as const;

/**
 * Offers a free text or one of three sentences. Nothing in the skin links the boxes to each other
 * or to the input, so choosing one over the others is up to the code behind it. The last sentence
 * ends at 428 + 46 = 474, and the button follows at 498. Here the title is the name of a picture,
 * not a text.
 */
export const WedNoticeAlertSkin = {
  w: 560,
  h: 590,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'la_title_fblaxy_png', w: 560, h: 590 },
    { is: 'input', id: 'input', skin: 'TextAreaSkin', prompt: '写下你的恋爱宣言', multiline: true, x: 28, y: 88, w: 504, h: 170 },
    { ...caption, text: '或者选择一句：', size: 18, x: 32, y: 272 },
    ...box(1),
    ...box(2),
    ...box(3),
    { ...button, id: 'btnGo', label: '发布', cx: 0, y: 498 },
  ],
} as const satisfies SkinData;

/**
 * The background gets no title here. A row takes 137 + 2 = 139, so the 646 of the scroller show
 * between four and five rows.
 */
export const MarriageLoveInfoSkin = {
  w: 560,
  h: 760,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', w: 560, h: 760 },
    { ...well, x: 20, y: 82, w: 520, h: 658 },
    { ...column, id: 'scrol', x: 24, y: 88, w: 512, h: 646, kids: [{ ...rows, gap: 2, virtual: true, rowClass: 'MarriageLverInfoRender' }] },
    nobody,
  ],
} as const satisfies SkinData;

/**
 * Used twice in the row skin below, for lblTitle and lblTitle1 at the very same place. Filling
 * both at once would print one text over the other.
 */
const text = { ...value, x: 16, y: 46, w: 480, size: 20, lineSpacing: 6, wrap: true } as const;

/**
 * The head line ends at 38, the text starts at 46, and the dividing line lies at 135. That leaves
 * room for about three lines of text, 3 * 20 + 2 * 6 = 72; a fourth would cross the divider.
 */
export const MarriageLverInfoRenderSkin = {
  w: 512,
  h: 137,
  kids: [
    { ...text, id: 'lblTitle' },
    { is: 'group', id: 'grp', x: 16, y: 12, h: 26, layout: 'row', gap: 6, valign: 'middle', touch: false, kids: [marks, { ...caption, id: 'lblName' }] },
    { ...value, id: 'lblTime', size: 18, right: 16, y: 14, color: COLOR.quiet },
    { ...text, id: 'lblTitle1' },
    { is: 'rect', x: 10, y: 135, w: 492, h: 1, color: COLOR.caption, alpha: 0.25 },
  ],
} as const satisfies SkinData;

/**
 * The anchor of grp equals its position, 40 and 60, so its corner still falls on 0, 0 while
 * scaling or turning happens around that point. Changing x or y without ax or ay would shift the
 * picture.
 */
export const WedSendTipSkin = {
  w: 81,
  h: 93,
  kids: [
    {
      is: 'group',
      id: 'grp',
      x: 40,
      y: 60,
      w: 80,
      h: 93,
      ax: 40,
      ay: 60,
      kids: [
        { is: 'group', id: 'grpEff', cx: 0, cy: 0, touch: false, touchKids: false },
        { is: 'image', src: 'la_icn_zfk_png', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;

const face = { is: 'DressfaceView', y: 132 } as const;
/**
 * The fixed width with align center keeps a name centred in its box however long it is. The boxes
 * at 86 and 354 have their centres at 186 and 454, both 134 away from the middle of the 640 wide
 * skin.
 */
const name = { is: 'group', y: 238, w: 200, layout: 'row', gap: 6, align: 'center', valign: 'middle', touch: false } as const;

/**
 * The skin is larger than its sheet, which covers 40 to 600 across and 40 to 580 down, so effects
 * can show around it. grpEff2 and grpEff3 come before the sheet and so lie behind it; they mirror
 * each other, at 30 and 640 - 30 = 610 with scaleX -1. As the sheet does not fill the skin, the
 * close button is placed by x: 546 + 44 = 590, 10 inside the sheet's edge.
 */
export const WedZhuFuSkin = {
  w: 640,
  h: 620,
  kids: [
    { is: 'group', id: 'grpEff2', x: 30, y: 300, touch: false, touchKids: false },
    { is: 'group', id: 'grpEff3', x: 610, y: 300, scaleX: -1, touch: false, touchKids: false },
    sheet('la_bg_zhufu_png', { cx: 0, y: 40, w: 560, h: 540 }),
    { is: 'group', id: 'boxMc', w: 640, y: 200, touch: false, touchKids: false },
    { is: 'group', id: 'grpEff1', x: 320, y: 90, touch: false, touchKids: false },
    { ...goldTitle({ text: '送上祝福' }), y: 70, touch: false, touchKids: false },
    { ...face, id: 'boxFace', x: 138 },
    { ...face, id: 'otherFace', x: 404 },
    { is: 'image', src: 'la_icn_ax_png', cx: 0, y: 156, w: 64, h: 64 },
    {
      ...name,
      x: 86,
      kids: [
        { is: 'image', id: 'imgMySex', w: 22, h: 24 },
        { ...caption, id: 'lblMyName' },
      ],
    },
    {
      ...name,
      x: 354,
      kids: [
        { is: 'image', id: 'imgOtherSex', w: 22, h: 24 },
        { ...caption, id: 'lblOtherName' },
      ],
    },
    { is: 'input', id: 'input', skin: 'TextAreaSkin', prompt: '写下你的祝福', multiline: true, cx: 0, y: 284, w: 460, h: 170 },
    { ...button, id: 'btnSend', label: '送出祝福', cx: 0, y: 482 },
    { ...close, x: 546, y: 54 },
  ],
} as const satisfies SkinData;

/**
 * btnOk is a bare picture without a label, so its text is lbl_qr on top, with touch off to let
 * taps through to the button. Both are placed from the bottom and must move together. Four rows
 * fit into the scroller: 4 * 118 + 3 * 6 = 490 of 504.
 */
export const WedShowZfSkin = {
  w: 600,
  h: 760,
  kids: [
    sheet('la_bg_zfk_png', whole),
    { is: 'image', src: 'la_bg_xfsc_png', cx: 0, bottom: 108, touch: false },
    { ...goldTitle({ text: '收到的祝福' }), y: 30 },
    { ...column, x: 40, y: 92, w: 520, h: 504, kids: [{ ...rows, gap: 6, virtual: true, rowClass: 'WedShowZfRender' }] },
    { is: 'ScaleButton', id: 'btnOk', skin: picture('la_btn_yjqr_png'), cx: 0, bottom: 28, w: 190, h: 62 },
    { ...value, id: 'lbl_qr', text: '一键确认', size: 24, bold: true, cx: 0, bottom: 46, touch: false },
    { ...close, right: 14, y: 14 },
  ],
} as const satisfies SkinData;

/**
 * boxFace and grpHead lie at the same place and neither starts hidden, so the code filling the row
 * has to show one and hide the other. The message keeps 40 from the left and right edges of its
 * bubble, which runs from 104 to 504, and its height of 60 holds two lines of size 18.
 */
export const WedShowZfRenderSkin = {
  w: 520,
  h: 118,
  kids: [
    { is: 'DressfaceView', id: 'boxFace', x: 10, y: 16, scale: 0.8, touch: false, touchKids: false },
    {
      is: 'group',
      id: 'grpHead',
      x: 10,
      y: 16,
      kids: [
        { is: 'image', id: 'imgHead', x: 4, y: 4, scale: 0.8 },
        { is: 'image', src: 'main_icn_tx_png', scale: 0.8 },
      ],
    },
    { is: 'group', x: 112, y: 10, h: 26, layout: 'row', gap: 6, valign: 'middle', kids: [marks, { ...caption, id: 'lblName' }] },
    { is: 'image', src: 'la_bg_qp_png', x: 104, y: 40, w: 400, h: 72, grid: [30, 20, 40, 20] },
    { ...value, id: 'lblMsg', x: 144, y: 46, w: 320, h: 60, size: 18, align: 'center', valign: 'middle', lineSpacing: 4, wrap: true },
  ],
} as const satisfies SkinData;

/**
 * btnBack replaces the skin of the shared button, which works because the key follows the spread.
 * With a width of 154 and offsets of -100 and 100, the two buttons stand 46 apart.
 */
export const WedBreakSkin = {
  w: 480,
  h: 330,
  kids: [
    { is: 'image', src: 'tips_bg_01_png', ...whole, grid: [50, 30, 275, 248] },
    { ...goldTitle({ text: '缘 尽' }), y: 24 },
    { ...value, id: 'lbDes', cx: 0, y: 96, w: 396, size: 22, align: 'center', lineSpacing: 10, wrap: true },
    { ...button, id: 'btnBack', skin: 'Button4Skin', label: '返回', cx: -100, bottom: 32 },
    { ...button, id: 'btnGo', label: '确定', cx: 100, bottom: 32 },
    { ...close, right: 10, y: 10 },
  ],
} as const satisfies SkinData;
