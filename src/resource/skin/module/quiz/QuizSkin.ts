/*
 * Lays out the quiz screens: two entry cards made by one function, a progress bar, a result popup,
 * two reward popups and a character's invitation panel. Shared constants carry the button, reward
 * list and text settings, and each use spreads them first and then adds or overrides its own
 * position. The rows for the ranking popup are laid out separately at the same 504 width.
 */
import type { SkinData } from '#engine';
import { buttonStates } from '#skin/common/controls/buttons/parts';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';

// The quizzes are switched off: no view wears these layouts.

const cross = { kids: [{ is: 'image', src: '2ji_btn_close_png', pw: 100, ph: 100 }], states: buttonStates } as const satisfies SkinData;
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60, fontSize: 24 } as const;
/**
 * Fixes the id `list`, so a skin can use it only once without two elements sharing that id.
 */
const rewards = { is: 'list', id: 'list', layout: 'row', gap: 10, rowClass: 'GridTipsItemView' } as const;
/**
 * Wraps at a width the user of it must add; both uses choose one slightly narrower than the
 * scroller around it.
 */
const words = { ...value, id: 'lblDes', wrap: true } as const;

/**
 * `enterAt` shifts the enter button from the card's centre: 70 puts its middle at 311 + 70 = 381,
 * so it spans 304 to 458. The text scrolls only vertically and the rewards only horizontally. The
 * close picture is sized in percent, so it follows the 48 by 48 button.
 */
const entryCard = (enterAt: number) =>
  ({
    w: 622,
    h: 366,
    kids: [
      { is: 'image', src: 'zhdt_bg_png', w: 622, h: 366 },
      { is: 'scroller', x: 180, y: 70, w: 410, h: 90, horizontal: 'off', kids: [{ ...words, w: 400, lineSpacing: 2 }] },
      { is: 'image', src: 'zhdt_bq_jl_png', x: 110, y: 190 },
      { is: 'scroller', x: 200, y: 170, w: 400, h: 110, scale: 0.9, vertical: 'off', kids: [rewards] },
      { ...button, id: 'btnEnter', label: '前往答题', cx: enterAt, bottom: 24 },
      { is: 'image', id: 'btnAwd', src: 'zhdt_btn_jlyl_png', x: 32, bottom: 24 },
      { is: 'ScaleButton', id: 'btnClose', skin: cross, right: 8, y: 8, w: 48, h: 48 },
    ],
  }) as const satisfies SkinData;

export const QuizEnterSkin = entryCard(70) satisfies SkinData;
export const SpeedQuizEnterSkin = entryCard(75) satisfies SkinData;

/**
 * The fill is inset by 3 on all sides of the 170 by 20 track: it runs from 3 to 167 and from 28 to
 * 42. Its 164 width is the full state, so a partial bar has to be cut or shrunk from that.
 */
export const QuizProgressSkin = {
  h: 45,
  kids: [
    { ...caption, id: 'txtLv', font: 'SimHei', w: 170, y: 0, align: 'center' },
    { is: 'image', src: 'zhdt_bar_ac_png', y: 25, w: 170, h: 20 },
    { is: 'image', id: 'img_bar', src: 'zhdt_bar_z_png', x: 3, y: 28, w: 164, h: 14 },
    { ...onPicture, id: 'txtCount', size: 16, w: 170, y: 26, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * `lblNo` starts hidden at 350, inside the reward list's band from 310 to 420, so the two are
 * alternatives. `grpEff` is an empty holder on the centre line; it refuses touches so that effects
 * put there cannot block the popup.
 */
export const QuizResultSkin = {
  w: 480,
  h: 560,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'zhdt_txt_dtmc_png', ...whole },
    { ...caption, id: 'lblRank', size: 36, cx: 0, y: 110 },
    { ...caption, text: '今日成绩', size: 22, x: 160, y: 190 },
    { ...value, id: 'lblScore', text: '0', size: 22, x: 266, y: 190 },
    { is: 'image', src: 'zhdt_txt_dajl_png', cx: 0, y: 260 },
    { ...rewards, gap: 20, cx: 0, y: 310, h: 110 },
    { ...value, id: 'lblNo', text: '无', size: 24, cx: 0, y: 350, visible: false },
    { ...button, id: 'btnSure', label: '确定', cx: 0, bottom: 32 },
    { is: 'group', id: 'grpEff', x: 240, y: 360, touch: false, touchKids: false },
  ],
} as const satisfies SkinData;

export const QuizRewardShowSkin = {
  w: 510,
  h: 354,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '目标奖励', ...whole },
    { ...rewards, scale: 0.9, cx: 0, y: 120, h: 110 },
    { ...caption, text: '目标奖励通过邮件发放', cx: 0, bottom: 40 },
  ],
} as const satisfies SkinData;

/**
 * The title strip ends at 118, the scroller runs from 120 to 592 and the tabs start at 598.
 * `listRank` names no `rowClass`, so this layout does not settle which row it repeats.
 */
export const QuizRewardSkin = {
  w: 550,
  h: 672,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'szgd_jltxt_jlyl_png', w: 550, h: 672 },
    {
      is: 'group',
      id: 'grpTitle',
      x: 23,
      y: 78,
      w: 504,
      h: 40,
      kids: [
        { is: 'image', src: 'szgd_jlbg_db_png', w: 504, h: 40 },
        { is: 'image', id: 'imgTitle', src: 'szgd_jltxt_grjfpm_png', cx: 0, cy: 0 },
      ],
    },
    { is: 'scroller', x: 23, y: 120, w: 504, h: 472, horizontal: 'off', kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 5 }] },
    { is: 'TabBar', id: 'tabBtn', cx: 0, y: 598, w: 314, kids: segments('自由答题', '竞速答题') },
  ],
} as const satisfies SkinData;

const link = { ...value, color: COLOR.good, underline: true } as const;

/**
 * The two links stack in a column layout, so hiding or rewording one needs no coordinates here.
 */
export const SpeedQuizNpcSkin = {
  w: 520,
  h: 290,
  kids: [
    { is: 'image', src: 'npc_bg_png', w: 520, h: 290 },
    { is: 'image', src: 'npc_zhns_png', x: 6, y: 30, w: 170, h: 250 },
    { is: 'image', src: 'npc_bg_x_png', x: 180, y: 150, w: 320, h: 4 },
    { is: 'scroller', x: 180, y: 40, w: 320, h: 99, horizontal: 'off', kids: [{ ...words, w: 308, lineSpacing: 8 }] },
    {
      is: 'group',
      id: 'grpTxt',
      x: 190,
      y: 176,
      layout: 'column',
      gap: 22,
      kids: [
        { ...link, id: 'lblEnter', text: '参与竞速答题' },
        { ...link, id: 'lblBuy', text: '购买参与资格' },
      ],
    },
  ],
} as const satisfies SkinData;
