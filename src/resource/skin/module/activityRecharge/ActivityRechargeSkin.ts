/*
 * Lays out the recharge and spending activities: rewards for days in a row, rewards for a total,
 * daily returns and a spending rebate with a progress bar. The two screens for days in a row share
 * the bottom box built by `foot`, and `goddess` builds the numbered figure and preview button
 * pairs. Claim buttons and stamps lie on the same spot, with the stamp hidden at first, so the
 * owner switches between them. Texts such as counts and dates are defaults to be replaced at run
 * time. Backgrounds come first in each screen, tied to its edges through the shared area helpers
 * or, in one case, handed to a list view.
 */
import type { SkinData } from '#engine';
import { fixedArea, fullGround, wideArea } from '#skin/activity/panels';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';
import { cells, line, stamp } from './parts.ts';

/**
 * Has no id and no position, so each use adds them. In `foot` only the id is added, because
 * `grpBtn` already has the same 159 by 59 size and holds the place.
 */
const claim = { is: 'ScaleButton', skin: 'Button1Skin', label: '领取', w: 159, h: 59 } as const;
/** Only shown in builds that count recharges in diamonds. */
const hint = { ...line, id: 'txt_TipHw', text: '赠送钻石不计入充值活动', size: 17, visible: false } as const;

// ---- days in a row ----

export const ActivityRewardRenderSkin = {
  w: 115,
  h: 134,
  kids: [
    { is: 'image', src: 'sw_bg_ewtj_png', ...whole },
    { is: 'image', id: 'imgIcon', scale: 0.85, cx: 0, cy: 2 },
    { ...value, id: 'lblName', size: 17, w: 150, align: 'center', cx: 0, y: 8 },
    {
      is: 'group',
      cx: 0,
      y: 106,
      layout: 'row',
      gap: 0,
      kids: [
        { ...value, text: '数量:', size: 17 },
        { ...value, id: 'lblNum', text: '1', size: 17, color: COLOR.highlight },
      ],
    },
  ],
} as const satisfies SkinData;

/** Today's progress and rewards, with buttons to recharge and to claim. */
const foot = <const M extends readonly object[]>(more: M) =>
  ({
    is: 'group',
    cx: 0,
    bottom: 8,
    w: 620,
    h: 310,
    kids: [
      { ...well, ...whole },
      { ...line, id: 'lblProgress', x: 16, y: 12 },
      { ...line, id: 'lblTime', right: 16, y: 12 },
      { is: 'list', id: 'listRwd', cx: 0, y: 46, layout: 'row', gap: 8 },
      { ...line, id: 'lblInfo', cx: 0, y: 190 },
      { is: 'ScaleButton', id: 'btnRecharge', skin: 'Button2Skin', label: '前往充值', w: 159, h: 59, cx: -120, y: 232 },
      { is: 'group', id: 'grpBtn', cx: 120, y: 232, w: 159, h: 59, through: true, kids: [{ ...claim, id: 'btnGet' }] },
      { ...stamp, cx: 120, y: 240 },
      ...more,
    ],
  }) as const;

/**
 * The number becomes part of the ids, giving `figure0` and `btnGod0` or `figure1` and `btnGod1`,
 * and the type allows no other index. Both nodes share `cx`, so the button stays under its figure.
 * The figure hangs from the top and the button from the bottom: at a height of 902 the figure ends
 * at 530 and the button runs from 522 to 572, just above the foot at 584. On a taller screen they
 * move apart. The button stays hidden until it is switched on.
 */
const goddess = <const I extends 0 | 1>(i: I, cx: number) =>
  [
    { is: 'RewardFigure', id: `figure${i}`, cx, top: 130, w: 300, h: 400 },
    { is: 'ScaleButton', id: `btnGod${i}`, skin: 'Button3Skin', label: '女神预览', w: 128, h: 50, cx, bottom: 330, visible: false },
  ] as const;

/**
 * The offsets of 155 keep the two figures side by side. With a width of 300 they cover x 15 to 315
 * and 325 to 625, which leaves 10 between them, so a wider figure needs new offsets. `boxTips` at
 * y 292 fits under the buttons, which end at 291 in a foot 310 high.
 */
export const ActivityLianChongSkin = {
  w: 640,
  h: 902,
  kids: [
    fullGround('lcfl_bg_ns_jpg'),
    { is: 'image', src: 'lcfl_txt_lxcz_png', cx: 0, y: 94, touch: false },
    ...goddess(0, -155),
    ...goddess(1, 155),
    foot([{ ...line, id: 'boxTips', text: '今日充值达标即可领取', size: 17, color: COLOR.quiet, cx: 0, y: 292 }]),
  ],
} as const satisfies SkinData;

/**
 * The outer group spans the free space between the title and the foot, and the inner box of 260 is
 * centred in it. At a height of 902 the space is 902 - 150 - 330 = 422, so the box starts at 150 +
 * 81 = 231 and stays in the middle when the height changes. The skill's type and name stand in a
 * row, so the pair stays centred whatever the length of the name.
 */
export const ActivityContinueRechargeSkin = {
  w: 640,
  h: 902,
  kids: [
    fullGround('lcfl_bg_jn_jpg'),
    { is: 'image', src: 'lcfl_txt_lcjn_png', cx: 0, y: 94, touch: false },
    {
      is: 'group',
      cx: 0,
      top: 150,
      bottom: 330,
      w: 560,
      kids: [
        {
          is: 'group',
          cx: 0,
          cy: 0,
          w: 560,
          h: 260,
          kids: [
            { ...well, ...whole },
            { is: 'ActivityGoddessSkillRender', id: 'skillItem', cx: 0, y: 20 },
            {
              is: 'group',
              cx: 0,
              y: 126,
              layout: 'row',
              gap: 0,
              kids: [
                { ...caption, id: 'lblSkillType', text: '主动技能：', size: 22 },
                { ...value, id: 'lblSkillName', size: 22, color: COLOR.highlight },
              ],
            },
            { ...value, id: 'lblSkillDes', x: 30, y: 166, w: 500, lineSpacing: 6, align: 'center' },
          ],
        },
      ],
    },
    foot([]),
  ],
} as const satisfies SkinData;

/**
 * The list view fills the screen and the other nodes lie over its header. `scrollerTop` and the
 * height of the picture group are both 255, and the texts at y 232 stay above that line, so a
 * taller header means changing all of these. The picture group takes no touches. `imgWear` lies in
 * the same area but stands outside the group, because it has to be tapped. The hidden hint gets
 * its position here, just above the charge text.
 */
export const RmbContinueChargeSkin = {
  w: 620,
  h: 902,
  kids: [
    { is: 'ActivityContentListView', id: 'listView', skin: 'ActivityContentListSkin', bgSource: 'lcfl_bg_01_jpg', scrollerTop: 255, cx: 0, top: 0, bottom: 0 },
    {
      is: 'group',
      w: 306,
      h: 255,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgShow', cx: -38, y: 92 },
        { is: 'image', id: 'imgSlogan', cx: -38, y: 192 },
      ],
    },
    {
      is: 'group',
      right: 16,
      y: 202,
      h: 30,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgValue' },
        { is: 'image', src: 'lcfl_txt_02_png' },
      ],
    },
    { is: 'ActivityDes8View', id: 'desView', skin: 'ActivityDes8Skin', right: 4, y: 88 },
    { is: 'image', id: 'imgWear', src: 'lcfl_btn_sc_png', x: 178, y: 92, w: 52, h: 52, touch: true },
    { ...line, id: 'lblDay', text: '已充值：0天', size: 18, x: 12, y: 232 },
    { ...line, id: 'lblCharge', text: '今日已累计充值：0元', size: 18, right: 12, y: 232 },
    { ...hint, x: 246, y: 209 },
  ],
} as const satisfies SkinData;

// ---- sums ----

export const ActivityLeiChongSkin = {
  w: 640,
  h: 902,
  kids: [
    fixedArea([{ is: 'image', id: 'imgPicture', src: 'lcdj_bg_01_jpg', w: 640, h: 1100 }]),
    { is: 'image', src: 'lcdj_txt_01_png', cx: 0, y: 96, touch: false },
    { is: 'RewardFigure', id: 'figure', cx: 0, bottom: 300, w: 480, h: 420 },
    { ...hint, cx: 0, y: 134 },
    { is: 'ScaleButton', id: 'btnWear', skin: 'Button3Skin', label: '试穿', w: 128, h: 50, right: 20, bottom: 300 },
    {
      is: 'group',
      cx: 0,
      bottom: 8,
      w: 620,
      h: 270,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblTime', cx: 0, y: 14 },
        { ...cells, id: 'rewardList', cx: 0, y: 48 },
        { ...line, id: 'lblCharge', cx: 0, y: 170 },
        { ...claim, id: 'btnGet', cx: 0, y: 200 },
        { ...stamp, cx: 0, y: 206 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The upper scroller ends at 188 + 138 = 326 and the lower one starts at 330, so the two heights
 * belong together. The upper list shows five columns at a scale of 0.8. The lower list gives no
 * row class here, unlike the upper one.
 */
export const ActivityDayFanliSkin = {
  w: 620,
  h: 902,
  kids: [
    wideArea([{ is: 'image', id: 'imgBg', src: 'ttfl_bg_banner10_jpg', w: 640, h: 330 }]),
    { is: 'ActivityDes7View', id: 'desView', skin: 'ActivityDes7Skin', x: 8, y: 92 },
    { ...hint, right: 12, y: 96 },
    {
      is: 'scroller',
      x: 12,
      y: 188,
      w: 596,
      h: 138,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'list', id: 'listRwd', scale: 0.8, layout: 'tile', columns: 5, gap: [45, 25], rowClass: 'GridTipsItemView' }] }],
    },
    { is: 'scroller', cx: 0, w: 618, top: 330, bottom: 7, horizontal: 'off', kids: [{ is: 'list', id: 'list', layout: 'column', gap: 5 }] },
  ],
} as const satisfies SkinData;

/**
 * Shared by the strip, its inner box and `grpBar`, so the three keep one width. Centred on a
 * screen of 640, it leaves 20 on each side for items that reach past the ends.
 */
const BAR = 600;
/**
 * The strip lies between top 300 and bottom 300, and its inner box of 120 is centred there: with
 * 302 free at a height of 902 it starts at 391. `img_di`, `imgBar` and `spMask` have no width in
 * this data, and `grpItem` starts empty, so the bar's lengths and the items on it come from the
 * code that owns the screen. The claim button and the stamp both start at y 206 and replace each
 * other.
 */
export const ActivityConsumeRebateSkin = {
  w: 640,
  h: 902,
  kids: [
    fullGround('jbp_bg_01_jpg'),
    { is: 'image', src: 'jbp_txt_01_png', cx: 0, y: 96, touch: false },
    { ...line, id: 'lblTime', cx: 0, y: 150 },
    {
      is: 'group',
      cx: 0,
      y: 190,
      w: 560,
      h: 110,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '已消费钻石', cx: -140, y: 18 },
        { is: 'bitmapLabel', id: 'lblNum', font: 'js_numb_fnt', letterSpacing: -4, text: '0', cx: -140, y: 54 },
        { ...caption, text: '活动结束返还', cx: 140, y: 18 },
        { is: 'bitmapLabel', id: 'lblReturn', font: 'js_numb_fnt', letterSpacing: -4, text: '0', cx: 140, y: 54 },
      ],
    },
    {
      is: 'group',
      cx: 0,
      top: 300,
      bottom: 300,
      w: BAR,
      through: true,
      kids: [
        {
          is: 'group',
          cy: 0,
          w: BAR,
          h: 120,
          through: true,
          kids: [
            {
              is: 'group',
              id: 'grpBar',
              y: 72,
              w: BAR,
              h: 20,
              touch: false,
              touchKids: false,
              kids: [
                { is: 'image', id: 'img_di', src: 'dlhl_bar01_png', y: 3, grid: [8, 7, 50, 6] },
                { is: 'image', id: 'imgBar', src: 'dlhl_bar02_png', y: 3, grid: [8, 4, 48, 12] },
                { is: 'rect', id: 'spMask', h: 22 },
              ],
            },
            { is: 'group', id: 'grpItem' },
          ],
        },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 8,
      w: 620,
      h: 280,
      kids: [
        { ...well, ...whole },
        { ...line, id: 'lblInfo', cx: 0, y: 14 },
        { ...cells, id: 'list', cx: 0, y: 50 },
        { ...line, id: 'lblProgress', cx: 0, y: 172 },
        { ...claim, id: 'btnGet', cx: 0, y: 206 },
        { ...stamp, cx: 0, y: 206 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Has no position, so each use sets x and y to the middle of the picture it belongs to. Touch is
 * off for the group and its children, so an effect does not catch taps meant for the item.
 */
const effect = { is: 'group', id: 'grpEff', scale: 0.6, touch: false, touchKids: false } as const;
/**
 * Uses the id of the shared `stamp` but another picture, and is already centred, so a use adds
 * only y. Hidden until the reward has been claimed.
 */
const small = { is: 'image', id: 'imgHas', src: 'bq_ylq_01_png', cx: 0, touch: false, visible: false } as const;

/**
 * The effect's point is the middle of the box picture: x 38 is half of 76, and y 32 is 2 + 30. Two
 * texts lie outside the declared size of 96, `lblNum` at y 100 and `lblMax` at y -24, so whatever
 * holds these items must leave room above and below and must not cut them off. `lblMax` starts
 * hidden.
 */
export const ActivityConsumeRebateRenderSkin = {
  w: 76,
  h: 96,
  kids: [
    { ...effect, x: 38, y: 32 },
    { is: 'image', id: 'imgBox', src: 'jbp_icn_bx_png', cx: 0, y: 2, w: 60, h: 60 },
    { is: 'image', src: 'jbp_bar01_a_png', cx: 0, y: 68 },
    { ...onPicture, id: 'lblNum', text: '00', size: 18, cx: 0, y: 100 },
    { ...small, y: 16 },
    { ...unlitDot, id: 'red', right: 0, top: 0 },
    { ...onPicture, id: 'lblMax', text: '返还封顶', size: 18, color: COLOR.highlight, cx: 0, y: -24, visible: false },
  ],
} as const satisfies SkinData;

/**
 * Shares the ids `grpEff`, `lblNum`, `imgHas` and `red` with the box above, but shows an item view
 * in place of `imgBox` and has no `lblMax`. Here the number stays inside the item: its strip ends
 * at 118 + 28 = 146 of 150.
 */
export const ActivityRichGiftRenderSkin = {
  w: 81,
  h: 150,
  kids: [
    { ...effect, x: 40, y: 40 },
    { is: 'GridItemView', id: 'itemView', skin: 'GridItemSkin', scale: 0.9, cx: 0 },
    { is: 'image', id: 'img_tab', src: 'jbp_bar01_a_png', cx: 0, y: 86 },
    {
      is: 'group',
      cx: 0,
      y: 118,
      w: 81,
      h: 28,
      kids: [
        { is: 'image', src: 'xs_bg_mzdk_png', ...whole },
        { ...value, id: 'lblNum', size: 16, cx: 0, cy: 0 },
      ],
    },
    { ...small, y: 26 },
    { ...unlitDot, id: 'red', right: 0, top: 0 },
  ],
} as const satisfies SkinData;
