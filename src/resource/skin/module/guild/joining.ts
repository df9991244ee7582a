/*
 * Covers the way into a guild: a popup that lists guilds to apply to, a popup to found one, and
 * the gift offered to founders. The list popup holds the gift's small button and the button for
 * founding, and names its row class as a string. The founding popup shows two cards built by one
 * function, whose number goes into every id and so keeps the two sets of elements apart.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { action, column, field } from './pieces.ts';

/** The guilds that a player can join. */
export const FamilyMyApplySkin = {
  w: 546,
  h: 848,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '加入公会', w: 548, h: 846 },
    { is: 'image', src: 'gh_yzt_cjgh_txt_qxzyj_png', cx: 0, y: 80 },
    {
      is: 'scroller',
      x: 17,
      y: 124,
      w: 512,
      h: 580,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list_fam', layout: 'column', gap: 0, rowClass: 'FamilyMyApplyRender', virtual: true }],
    },
    { ...value, id: 'lbl_des', text: '当前还没有勇者创建公会', color: COLOR.quiet, cx: 0, cy: 0 },
    {
      is: 'group',
      id: 'grp',
      cx: 0,
      y: 716,
      layout: 'row',
      kids: [
        { ...caption, text: '可加入新公会冷却时间：', size: 18 },
        { ...onPicture, id: 'lblTime', size: 18, color: COLOR.bad },
      ],
    },
    { is: 'FamilyBtnMasterGiftView', id: 'btnGift', x: 26, y: 712 },
    { ...action, id: 'btn_create', label: '创建公会', cx: 0, y: 752 },
  ],
} as const satisfies SkinData;

/**
 * The row is 512 wide like its scroller, and the list's gap is 0, so rows touch. Both field labels
 * have three characters, which puts both values at 66 + 3 * 18 = 120. The button has no label
 * here, so its text has to come from elsewhere.
 */
export const FamilyMyApplyRenderSkin = {
  w: 512,
  h: 114,
  kids: [
    rowGround,
    { ...caption, id: 'lblRank', ...column(8, 52), cy: 0, size: 24 },
    { ...caption, id: 'lbl_famName', x: 66, y: 16, size: 22 },
    ...field('会长：', 'lbl_huizhang', 66, 48, 18),
    ...field('人数：', 'lbl_famNums', 66, 76, 18),
    { ...caption, id: 'lbl_fight', ...column(330, 180), y: 18, size: 18 },
    { is: 'ScaleButton', id: 'btn_apply', skin: 'Button3Skin', x: 356, y: 48 },
  ],
} as const satisfies SkinData;

/** One of the two levels at which a guild can be founded. */
const card = <const N extends 1 | 2>(n: N, x: number) =>
  ({
    is: 'group',
    id: `grp${n}`,
    x,
    y: 84,
    w: 240,
    h: 290,
    kids: [
      { ...well, id: `imgBg${n}`, ...whole, touch: true },
      { is: 'image', id: `imgSelect${n}`, src: 'gh_cjgh_dk_png', grid: [24, 24, 40, 40], ...whole, touch: false },
      { is: 'image', id: `img${n}`, src: `gh_cjgh_icn_${n}_png`, cx: 0, y: 14, w: 130, h: 130 },
      { is: 'image', id: `imgYiOk${n}`, src: 'btn_select_02_png', right: 14, y: 14 },
      { ...caption, id: `lbl_famLvl${n}`, cx: 0, y: 154 },
      { ...value, id: `lblFamlLvl${n}`, cx: 0, y: 188, size: 18 },
      { ...value, id: `lblRwd${n}`, cx: 0, y: 216, size: 18 },
      { ...value, id: `lbl_cost${n}`, cx: 0, y: 248 },
    ],
  }) as const;

/**
 * The cards span 26 to 266 and 280 to 520, which leaves 26 at both edges of the 546 width. Both
 * selection frames start without a hidden flag, so the popup's code has to mark the chosen card.
 * The name's limit of 6 stands in the prompt and in maxChars; keep them equal.
 */
export const FamilyCreateSkin = {
  w: 546,
  h: 570,
  kids: [
    { is: 'PopupBackPlaneView', id: 'view', title: '创建公会', w: 546, h: 570 },
    card(1, 26),
    card(2, 280),
    { ...caption, id: 'inputTxt', text: '公会名称：', x: 60, y: 410 },
    { is: 'input', id: 'input', prompt: '最多6个字', x: 170, y: 398, w: 310, h: 44, maxChars: 6 },
    { ...action, id: 'btnCreate', label: '创建', cx: 0, y: 474 },
  ],
} as const satisfies SkinData;

/**
 * The caption starts at 66, so it covers the last 6 of the 72 high picture. lblState has no text
 * until code sets it.
 */
export const FamilyBtnMasterGiftSkin = {
  w: 96,
  h: 108,
  kids: [
    { is: 'image', id: 'imgIcon', src: 'gh_btn_hzlb_png', cx: 0, w: 72, h: 72 },
    { ...onPicture, text: '会长礼包', cx: 0, y: 66, size: 18 },
    { ...onPicture, id: 'lblState', cx: 0, y: 88, size: 16, color: COLOR.time },
  ],
} as const satisfies SkinData;

/**
 * Brings its own background and close picture instead of a shared popup frame. The terms, 7 days
 * and the first 10 guilds, are fixed words in txt1 and txt2; changing them here changes no rule.
 */
export const FamilyMasterGiftSkin = {
  w: 575,
  h: 534,
  kids: [
    { is: 'image', id: 'imghg', src: 'sgzd_bg_03_jpg', w: 575, h: 534 },
    { is: 'image', src: 'sgzd_title_hzlb_png', cx: 0, y: 30 },
    { ...well, x: 20, y: 250, w: 535, h: 260 },
    { ...onPicture, id: 'txt1', text: '开服前7天，前10名创建公会的创建者可领取专属礼包', cx: 0, y: 276 },
    { is: 'list', id: 'listRwd', layout: 'row', gap: 15, cx: 0, y: 326, rowClass: 'GridTipsItemView' },
    { ...onPicture, id: 'txt2', text: '活动结束或前十公会产生后奖励以邮件形式发送', cx: 0, y: 466, size: 18 },
    { is: 'image', id: 'img_close', src: 'qrhd_btn_close_png', right: 6, y: 6 },
  ],
} as const satisfies SkinData;
