/*
 * Lays out the ladder: the page for finding an opponent, and the popup with the rewards for
 * division and rank along with the renders of its two lists. The page consists of a background,
 * the shared seats group with both players, and an information panel at the foot. Both sides use
 * the same division pieces with their own ids, so a change to a piece moves it for the player and
 * the opponent alike. The popup puts both lists in one rectangle, and the renders keep equal sizes
 * so that the tabs look the same.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { star, starCount, starRow } from '#skin/common/battle/ladder';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { segments } from '#skin/common/controls/tabs/segments';
import { doubleBox, items, pictureButton } from './parts.ts';

/** The parts of a group that shows a division. */
const division = {
  box: { is: 'group', y: 140, w: 290, h: 124 },
  emblem: { is: 'image', x: 10, y: 14, w: 96, h: 96 },
  title: { is: 'image', x: 116, y: 20, w: 84, h: 36 },
  stage: { ...caption, size: 28, bold: true, x: 204, y: 22, w: 30, align: 'center' },
  mark: { is: 'image', src: 'tt_txt_jie_png', x: 236, y: 20, w: 36, h: 36 },
  stars: { x: 114, y: 72 },
} as const;
/**
 * Centred in a seat; only the id differs between the two uses.
 */
const silhouette = { is: 'image', cx: 0, y: 365, w: 250, h: 270 } as const;
/**
 * Used for enemyGrp and for both groups inside it, so all three have the same size. The second
 * inner group relies on that height of 856 for its offset.
 */
const seat = { is: 'group', w: 314, h: 856 } as const;

/**
 * en2Grp lies one full seat below en1Grp, so moving the content up by 856 puts the second
 * silhouette exactly where the first was. If the seat's height changes, that y must follow. The
 * star row and the star count share one place on each side and are alternatives, as are otherDw
 * and otherDwNo. The opponent's mark has an id, unlike the player's, so it can be hidden along
 * with a division that is not known yet. txtClosed starts hidden and takes the place of btnMatch.
 */
const seats = {
  is: 'group',
  cy: 0,
  w: 640,
  h: 902,
  through: true,
  kids: [
    { is: 'RewardFigure', id: 'myRole', x: 10, y: 280, w: 300, h: 280 },
    {
      ...seat,
      id: 'enemyGrp',
      x: 322,
      y: -80,
      touch: false,
      touchKids: false,
      kids: [
        { ...seat, id: 'en1Grp', kids: [{ ...silhouette, id: 'iconOther' }] },
        { ...seat, id: 'en2Grp', y: 856, kids: [{ ...silhouette, id: 'iconOther1' }] },
      ],
    },
    { is: 'image', src: 'jjc_txt_vs_png', cx: 0, y: 380 },
    {
      ...division.box,
      x: 16,
      kids: [
        { ...well, ...whole },
        { ...division.emblem, id: 'myDw' },
        { ...division.title, id: 'imgMyDw' },
        { ...division.stage, id: 'imgMyJie' },
        division.mark,
        { ...starRow, id: 'lstMyStar1', ...division.stars },
        { ...starCount('txtMyStarNum'), id: 'lstMyStar2', ...division.stars },
      ],
    },
    {
      ...division.box,
      id: 'otherInfoGrp',
      x: 334,
      kids: [
        { ...well, ...whole },
        { ...division.emblem, id: 'otherDw' },
        { ...division.emblem, id: 'otherDwNo' },
        { ...caption, id: 'txtOtherNo', size: 26, x: 130, cy: 0 },
        { ...division.title, id: 'imgOtherDw' },
        { ...division.stage, id: 'imgOtherJie' },
        { ...division.mark, id: 'imgJie' },
        { ...starRow, id: 'lstOtherStar1', ...division.stars },
        { ...starCount('txtOtherStarNum'), id: 'lstOtherStar2', ...division.stars },
      ],
    },
    { ...pictureButton('btnMatch', 'tt_btn_pp_png', 210, 76), cx: 0, y: 596 },
    { ...onPicture, id: 'txtClosed', text: '竞技场已关闭', size: 30, cx: 0, y: 616, visible: false },
    { is: 'ActivityFunctionLabelView', id: 'activityLabel', x: 400, y: 574 },
    { ...fieldButton('btnReward', 'tt_btn_dwjl_png', '奖励'), x: 24, y: 596 },
    { is: 'image', id: 'imgRewardRed', src: 'icn_yd_png', x: 74, y: 592, touch: false },
    { ...fieldButton('btnExplain', 'pvp_btn_gz_png', '规则'), right: 24, y: 596 },
  ],
} as const;

/**
 * The panel is 200 high and 10 above the foot, so it begins at 902 - 210 = 692, while btnMatch
 * ends at 596 + 76 = 672. The controls of the lowest line are centred 56 below the panel's middle,
 * which gives them a common axis at 156 whatever their heights. btnZk and btnLog are placed from
 * the right, 80 apart.
 */
export const LadderSkin = {
  w: 640,
  h: 902,
  kids: [
    { is: 'image', src: 'tt_bg_jpg', ...whole },
    seats,
    {
      is: 'group',
      id: 'infoGrp',
      cx: 0,
      bottom: 10,
      w: 630,
      h: 200,
      kids: [
        { ...well, ...whole },
        { ...caption, id: 'txtCount', x: 24, y: 24 },
        { is: 'ScaleButton', id: 'btnJia', skin: 'ButtonJiaSkin', x: 196, y: 12, w: 44, h: 44 },
        { ...caption, id: 'txtRemain', x: 256, y: 24 },
        { ...caption, id: 'txtWinCount', x: 24, y: 76 },
        { ...value, id: 'txtTime', x: 196, y: 76, color: COLOR.time },
        { ...fieldButton('btnZk', 'tt_btn_zk_png', '月卡'), right: 96, y: 18 },
        { ...fieldButton('btnLog', 'pvp_btn_rz_png', '日志'), right: 16, y: 18 },
        { ...doubleBox, x: 24, cy: 56 },
        { is: 'SkipBoxView', id: 'checkSkip', x: 240, cy: 56 },
        { is: 'AssistantLinkView', right: 24, cy: 56 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- rewards ----

const rows = { x: 22, y: 240, w: 508, h: 510 } as const;
/**
 * First kid of both renders, so that the other parts are drawn on it.
 */
const row = { is: 'image', src: 'phb_bg_pw4_png', ...whole } as const;

/**
 * scrollerDw and boxRank take the same rectangle from rows, so the tabs have to show one and hide
 * the other; neither starts hidden. The ids sit on different levels: the division list is switched
 * by its scroller, the ranking by the group around its scroller. The rectangle begins at 240,
 * below the tabs at 180, and ends at 750, 30 above the popup's edge.
 */
export const LadderRewardSkin = {
  w: 552,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '竞技奖励', ...whole },
    { ...well, x: 22, y: 84, w: 508, h: 88 },
    { is: 'image', id: 'imgDw', x: 36, y: 90, w: 76, h: 76 },
    { ...caption, text: '我的排名', x: 130, y: 117 },
    { ...value, id: 'lblRank', x: 222, y: 117 },
    { is: 'group', id: 'boxStar', x: 316, y: 112, kids: [star] },
    { ...caption, text: '胜场', x: 356, y: 117 },
    { ...value, id: 'lblWin', x: 406, y: 117 },
    { is: 'TabBar', id: 'tabBtn', x: 22, y: 180, kids: segments('段位奖励', '排名奖励') },
    { is: 'scroller', id: 'scrollerDw', ...rows, horizontal: 'off', kids: [{ is: 'list', id: 'lstDW', layout: 'column', gap: 4, rowClass: 'LdDwRwdRender' }] },
    {
      is: 'group',
      id: 'boxRank',
      ...rows,
      kids: [{ is: 'scroller', ...whole, horizontal: 'off', kids: [{ is: 'list', id: 'lstRank', layout: 'column', gap: 4, rowClass: 'LdZsRwdRender' }] }],
    },
  ],
} as const satisfies SkinData;

/**
 * Gives both buttons the same place, so switching between them does not shift the row.
 */
const claim = { is: 'ScaleButton', fontSize: 20, right: 14, cy: 0, w: 120, h: 52 } as const;

/**
 * btnGet, btnNoGet and imgGet are three looks of one spot, and one at a time should be visible.
 * The buttons cover 374 to 494 with their middle at 434, and imgGet is centred there too: 254 +
 * 180 = 434. btnNoGet takes no touches, so a reward not yet reached cannot be pressed.
 */
export const LdDwRwdRenderSkin = {
  w: 508,
  h: 99,
  kids: [
    row,
    { is: 'image', id: 'imgDw', src: 'tt_icn_qt_png', x: 30, y: 6, scale: 0.5 },
    { ...caption, id: 'lblDW', size: 18, x: 12, y: 72, w: 100, align: 'center' },
    { ...items, id: 'lstRwd', x: 130, y: 6, scale: 0.72 },
    { ...claim, id: 'btnGet', skin: 'Button3Skin', label: '可领取' },
    { ...claim, id: 'btnNoGet', skin: 'Button4Skin', label: '未达标', touch: false },
    { is: 'image', id: 'imgGet', src: 'bq_ylq1_png', cx: 180, cy: 0 },
  ],
} as const satisfies SkinData;

/**
 * The name has a fixed width and is centred between 86 and 286, so the star at 296 and the count
 * at 332 stay in line from row to row whatever the name's length. A longer count grows to the
 * right, towards the item at 410.
 */
export const LdZsRwdRenderSkin = {
  w: 508,
  h: 99,
  kids: [
    row,
    { is: 'RankItemView', id: 'rankItem', x: 18, cy: 0 },
    { ...value, id: 'lblName', text: '勇者名称六个字', size: 18, x: 86, cy: 0, w: 200, align: 'center' },
    { ...star, id: 'imgStar', x: 296, cy: 0 },
    { ...value, id: 'lblCount', text: '2', size: 18, x: 332, cy: 0 },
    { is: 'GridTipsItemView', id: 'itemView', x: 410, y: 6, scale: 0.72 },
  ],
} as const satisfies SkinData;
