/*
 * Describes the pages of the guild war: its hub, the bracket of the final, the liveness ranking
 * and the popup for stakes. The war page holds the best three and the bracket in the same area;
 * the bracket starts hidden, so showing it also means hiding topThreeGrp. The fight button, the
 * stake group and txtInfo overlap lower down in the same way. A banner takes its pictures and ids
 * from its place, so place 2 gives txtQu2 and txtFamily2. The slots of the bracket share their
 * plate and labels with the wider slot.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/** The cross-server war: a page for its season, and one with the guilds' liveness. */
export const CrossSgzdMainSkin = hub(
  [
    { label: '神域争夺', moduleId: Module.crossGuildWar },
    { label: '公会活跃榜', moduleId: Module.guildLiveness, x: 122 },
  ],
  besideGoddess,
) satisfies SkinData;

/** A guild's name on its banner, written from top to bottom. */
export const bannerName = {
  ...onPicture,
  w: 30,
  h: 128,
  size: 26,
  lineSpacing: 4,
  align: 'center',
  valign: 'middle',
  wrap: true,
  bold: true,
  color: COLOR.highlight,
} as const;

/** The banner of one of the best three. */
const banner = <const N extends 1 | 2 | 3>(place: N, x: number, y: number) =>
  ({
    is: 'group',
    x,
    y,
    w: 170,
    h: 300,
    kids: [
      { is: 'image', src: `syzd_bg_qz_${place}_png`, ...whole, touch: false },
      { is: 'image', src: `ph_icn_0${place}_png`, cx: 0, y: 14, touch: false },
      { ...onPicture, id: `txtQu${place}`, cx: 0, y: 66, w: 150, align: 'center', size: 18 },
      { ...bannerName, id: `txtFamily${place}`, cx: 0, y: 100 },
      { is: 'image', id: `imgNo${place}`, cx: 0, y: 140, touch: false },
    ],
  }) as const;

/**
 * The columns mirror each other: 640 - 163 - 8 = 469. The connecting lines start at 176 and end at
 * 464, 5 away from the slots, so a new slot width or x means moving them as well.
 */
const SLOT = { left: { is: 'CrossSgzdFamilyLView', x: 8 }, right: { is: 'CrossSgzdFamilyRView', x: 469 } } as const;
/**
 * Rows count from 1: row 1 gives 0, row 3 gives 192 and row 5 gives 384. A slot is 84 high, so 12
 * stay free between two, and the fifth ends at 468, inside the group's 480. A sixth row would
 * start at 480, outside it.
 */
const at = (row: number): number => (row - 1) * 96;
/**
 * The literal type of the id survives the call, so l1 to l5 stay known names in the skin's type
 * instead of becoming a plain string.
 */
const left = <const Id extends string>(id: Id, row: number) => ({ ...SLOT.left, id, y: at(row) }) as const;
const right = <const Id extends string>(id: Id, row: number) => ({ ...SLOT.right, id, y: at(row) }) as const;

/** The bracket of the final, or the best three guilds while there is no final. */
export const CrossSgzdSkin = {
  w: 640,
  h: 1280,
  kids: [
    {
      is: 'group',
      ...whole,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'bgTop', src: 'syzd_bg_1_1_jpg', w: 640, h: 256 },
        { is: 'image', id: 'bgBottom', src: 'syzd_bg_1_jpg', w: 640, top: 256, bottom: 0, minH: 1024 },
      ],
    },
    { is: 'group', id: 'topThreeGrp', x: 0, y: 300, w: 640, h: 420, kids: [banner(2, 30, 80), banner(1, 235, 0), banner(3, 440, 80)] },
    { is: 'group', id: 'grpFaBgGrp', x: 0, y: 293, w: 640, h: 480, touch: false, touchKids: false, kids: [{ ...well, x: 214, y: 100, w: 212, h: 240 }] },
    {
      is: 'group',
      id: 'grpFaLst',
      x: 0,
      y: 293,
      w: 640,
      h: 480,
      visible: false,
      kids: [
        // Lines from both columns to the domain in the middle.
        { is: 'image', src: 'zd_bg_fgx01_png', x: 176, y: 130, w: 80, h: 3, touch: false },
        { is: 'image', src: 'zd_bg_fgx01_png', x: 176, y: 326, w: 80, h: 3, touch: false },
        { is: 'image', src: 'zd_bg_fgx01_png', x: 384, y: 130, w: 80, h: 3, touch: false },
        { is: 'image', src: 'zd_bg_fgx01_png', x: 384, y: 326, w: 80, h: 3, touch: false },
        left('l1', 1),
        left('l2', 2),
        left('l3', 3),
        left('l4', 4),
        left('l5', 5),
        right('r1', 1),
        right('r2', 2),
        right('r3', 3),
        right('r4', 4),
        right('r5', 5),
        { is: 'image', src: 'syzd_icn_jb_png', cx: 0, y: 130, w: 150, h: 150, touch: false },
        { is: 'image', src: 'syzd_txt_js_png', cx: 0, y: 288, touch: false },
        { is: 'image', id: 'img_y', touch: false },
      ],
    },
    {
      is: 'group',
      x: 12,
      y: 146,
      w: 400,
      h: 64,
      kids: [
        { ...well, x: 56, y: 10, w: 330, h: 44 },
        { ...value, id: 'txtTime', x: 72, cy: 0, w: 306, color: COLOR.time },
        { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', x: 0, cy: 0 },
      ],
    },
    { is: 'BtnGetWayRender', id: 'btnRank', right: 120, y: 146 },
    { is: 'BtnGetWayRender', id: 'btnRwd', right: 20, y: 146 },
    { is: 'ScaleButton', id: 'btnFight', skin: 'Button1Skin', label: '前往战场', cx: 0, y: 800, w: 159, h: 59 },
    {
      is: 'group',
      id: 'grpGuess',
      cx: 0,
      y: 792,
      w: 220,
      h: 74,
      kids: [
        { ...well, ...whole },
        { is: 'image', src: 'syzd_icn_jc_png', x: 20, cy: 0, w: 44, h: 44, touch: false },
        {
          is: 'group',
          id: 'btnGuss',
          x: 70,
          cy: 0,
          w: 140,
          h: 60,
          kids: [{ ...onPicture, text: '我要竞猜', cx: 0, cy: 0, size: 24, underline: true, color: COLOR.good }],
        },
      ],
    },
    { ...onPicture, id: 'txtInfo', cx: 0, y: 800, w: 600, align: 'center', touch: true },
  ],
} as const satisfies SkinData;

/**
 * Centred on the slot rather than placed by x, so the same labels suit widths of 163 and 226. A
 * long name stays on one line, since there is no room for a second in 84.
 */
const slotText = { ...onPicture, cx: 0, size: 18, align: 'center', multiline: false } as const;
/**
 * Three slot skins spread these same two objects, so a change here reaches them all, and code can
 * fill any of the three through the same ids. The width of 150 leaves 6.5 on either side in the
 * narrow slots.
 */
const slotWords = [
  { ...slotText, id: 'txtQu', y: 28, w: 150, color: COLOR.caption },
  { ...slotText, id: 'txtFamilyName', text: '虚位以待', y: 54, w: 150 },
] as const;
/**
 * Has no size or place, because the skins differ in that: two stretch it over the whole slot, and
 * the right column turns it round.
 */
const plate = { is: 'image', id: 'imgBg', src: 'syzd_bg_sgh_png', touch: false } as const;

/** A guild of the final, in the left column and the right one. */
export const CrossSgzdFamilyLSkin = { w: 163, h: 84, kids: [{ ...plate, ...whole }, ...slotWords] } as const satisfies SkinData;
/**
 * A scaleX of -1 flips the plate about its own x, so it has to start at 163 to cover 0 to 163; at
 * x 0 it would lie outside on the left. The flip is on the picture alone, which keeps the words
 * readable.
 */
export const CrossSgzdFamilyRSkin = { w: 163, h: 84, kids: [{ ...plate, x: 163, w: 163, h: 84, scaleX: -1 }, ...slotWords] } as const satisfies SkinData;

/** A wider slot, with the mark of the player's stake. */
export const CrossSgzdFamilyRenderSkin = {
  w: 226,
  h: 84,
  kids: [{ ...plate, ...whole }, ...slotWords, { ...onPicture, id: 'imgYa', text: '押', right: 14, y: 8, size: 22, bold: true, color: COLOR.highlight }],
} as const satisfies SkinData;

/** The ranking of guilds by liveness. */
export const CrossSgzdActiveRankSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'syzd_bg_hyb_jpg', ...whole, touch: false },
    {
      is: 'group',
      x: 10,
      y: 140,
      w: 620,
      h: 76,
      kids: [
        { ...well, ...whole },
        { ...caption, id: 'txtInfo1', cx: 0, y: 10 },
        { ...value, id: 'txtInfo2', cx: 0, y: 42, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      x: 10,
      y: 222,
      w: 620,
      h: 36,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', src: 'ph_bg_bt_jpg', ...whole },
        { ...caption, text: '排名', x: 20, cy: 0, w: 80, align: 'center' },
        { ...caption, text: '公会', cx: 0, cy: 0 },
        { ...caption, text: '活跃度', right: 20, cy: 0, w: 150, align: 'center' },
      ],
    },
    {
      is: 'scroller',
      x: 10,
      w: 620,
      top: 262,
      bottom: 70,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'rankLst', layout: 'column', gap: 4, virtual: true, rowClass: 'CrossSgzdActiveRender' }],
    },
    { is: 'group', id: 'boxEmpty', cx: 0, y: 480, kids: [{ ...onPicture, text: '还没有公会上榜', size: 22, color: COLOR.text }] },
    { ...onPicture, id: 'txtInfo3', cx: 0, bottom: 24, touch: true },
  ],
} as const satisfies SkinData;

/**
 * The name is centred and the number stands 20 from the right in a width of 150, the same as the
 * headings above the list, and both are 620 wide. img_kuang has no picture here and covers rendBg
 * exactly, but lies below the place and the texts.
 */
export const CrossSgzdActiveRenderSkin = {
  w: 620,
  h: 80,
  kids: [
    { is: 'image', id: 'rendBg', src: 'ph_pm_04_jpg', w: 620, h: 80 },
    { is: 'image', id: 'img_kuang', cx: 0, bottom: 0, w: 620, h: 80 },
    { is: 'RankItemView', id: 'randItem', skin: 'RankItemSkin', x: 28, cy: 0 },
    { ...value, id: 'txtName', cx: 0, cy: 0, w: 250, align: 'center', multiline: false },
    { ...value, id: 'txtNum', right: 20, cy: 0, w: 150, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * The list starts at x 15, so 4 and 206 here fall under the headings at 19 and 221. Rows follow
 * each other without a gap, and the thin line at the bottom parts them. At 58 each, seven fit
 * whole in the 415 of the scroller.
 */
export const CrossSgzdGuessRenderSkin = {
  w: 450,
  h: 58,
  kids: [
    { ...value, id: 'lbl_family', x: 4, cy: 0, w: 212, align: 'center', multiline: false },
    { ...value, id: 'lbl_score', x: 206, cy: 0, w: 150, align: 'center' },
    { is: 'ScaleButton', id: 'btnYazhu', skin: 'Button3Skin', label: '押注', scale: 0.8, right: 0, cy: 0 },
    { is: 'image', src: 'zd_bg_fgx01_png', bottom: 0, w: 450, h: 2, touch: false },
  ],
} as const satisfies SkinData;

/** The guilds of the final, on which the player can stake. */
export const CrossSgzdGuessSkin = {
  w: 480,
  h: 590,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'syzd_txt_jc_png', w: 480, h: 589 },
    { ...caption, text: '公会名', x: 19, y: 70, w: 212, align: 'center' },
    { ...caption, text: '公会活跃度', x: 221, y: 70, w: 150, align: 'center' },
    { ...rowGround, left: 12, right: 12, top: 96, bottom: 78 },
    {
      is: 'scroller',
      x: 15,
      y: 98,
      w: 450,
      h: 415,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lst', layout: 'column', gap: 0, rowClass: 'CrossSgzdGuessRender' }],
    },
    { ...value, text: '任选一个公会押注，押注公会名次越高，奖励越好', cx: 0, y: 516 },
    { ...onPicture, text: '(活动结束后奖励发送至邮件)', cx: 0, y: 544 },
  ],
} as const satisfies SkinData;
