/*
 * Lays out the popups around the battle: the entry, the change of floor, the score ranking, the
 * result, the rewards and the rules. Entry and ranking come from shared builders and add just
 * their own pictures and columns. The headings of a table and the cells of its rows are placed
 * separately, so their numbers have to be changed together. `column` styles the cells of both
 * tables, and the rest of the link between list and row is by name.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { closeButton, goldTitle } from '#skin/common/frame/popups';
import { playEntry } from '#skin/common/frame/playEntry';
import { caption, rowGround, value, well, whole } from '#skin/common/pieces';
import { rankPopup } from '#skin/common/players/rankPopup';

/**
 * Kept in a constant because the skin below reads it twice, once for its frame and once for its
 * kids.
 */
const entry = playEntry('yhzc_bg_db01_png', 'yhzc_txt_yhzc_png', 'yhzc_txt_zqwz_png');

/**
 * `kids` replaces the list that `...entry` brought in, so the entry's own kids are spread again
 * before the extra button. Without that the popup would hold the button alone.
 */
export const EternalBattleEnterSkin = {
  ...entry,
  kids: [...entry.kids, { ...fieldButton('btnWen', 'kfboss_btn_wen_png', '规则'), x: 41, y: 37 }],
} as const satisfies SkinData;

/** A disc that closes over the screen, and the words on it. */
export const EterWarNextFloorSkin = {
  w: 640,
  h: 1100,
  touch: false,
  touchKids: false,
  kids: [
    { is: 'image', id: 'img_mask', src: 'kuafu_heidi_png', x: 320, y: 531, w: 500, h: 500, ax: 250, ay: 250 },
    { is: 'group', id: 'grp_tip', x: 118, y: 455, kids: [{ is: 'image', src: 'yhzc_bg_ssyc_png' }] },
  ],
} as const satisfies SkinData;

// ---- rankings ----

const COLUMNS = [
  ['名次', 76],
  ['公会', 168],
  ['勇者', 160],
  ['积分', 100],
] as const;

/**
 * The widths in `COLUMNS` add up to 76 + 168 + 160 + 100 = 504, the width of
 * `EternalRankRenderSkin`.
 */
export const EternalScoreRankSkin = {
  ...rankPopup({
    id: 'scoreList',
    title: 'szgd_phbtxt_phb_png',
    heading: 'szgd_txt_grjfb_png',
    columns: COLUMNS,
    row: 'EternalRankRenderSkin',
    rowClass: 'EternalRankRender',
    h: 670,
  }),
} as const satisfies SkinData;

/**
 * Has no `x` or width, since each table sets its own. One line per cell keeps long names within
 * the row.
 */
const column = { ...value, cy: 0, align: 'center', multiline: false } as const;

/**
 * Cells follow the sums of `COLUMNS`: the second column runs from 76 to 244 and its cell from 78
 * to 242, the third from 244 to 404 and its cell from 246 to 402.
 */
export const EternalRankRenderSkin = {
  w: 504,
  h: 45,
  kids: [
    { is: 'image', id: 'rankDi', src: 'ph_pm_04_jpg', w: 504, h: 45 },
    { is: 'RankItemView', id: 'rankItem', x: 15, cy: 0, scale: 0.7 },
    { ...column, id: 'txtInfo1', x: 78, w: 164 },
    { ...column, id: 'txtInfo2', x: 246, w: 156 },
    { ...column, id: 'txtInfo3', x: 404, w: 100, color: COLOR.highlight },
  ],
} as const satisfies SkinData;

/**
 * The headings of the result stand outside its list, so their `x` includes the list's own 56: a
 * cell at 76 has its heading at 132, and one at 250 has it at 306.
 */
const heading = { ...caption, y: 4, align: 'center' } as const;

/** The lines of a battle's result, with kills beside the score. */
export const WinEternalSkin = {
  w: 560,
  h: 244,
  kids: [
    { ...heading, text: '名次', x: 56, w: 70 },
    { ...heading, text: '勇者', x: 132, w: 170 },
    { ...heading, text: '积分', x: 306, w: 96 },
    { ...heading, text: '击杀', x: 406, w: 96 },
    { is: 'list', id: 'resultList', x: 56, y: 32, layout: 'column', gap: 4, row: 'EtrResultRenderSkin', rowClass: 'EtrResultRender' },
  ],
} as const satisfies SkinData;

/**
 * Changing a cell's `x` or width here means changing the matching heading in `WinEternalSkin`.
 */
export const EtrResultRenderSkin = {
  w: 448,
  h: 50,
  kids: [
    rowGround,
    { is: 'RankItemView', id: 'rankItem', x: 14, cy: 0, scale: 0.65 },
    { ...column, id: 'txtInfo1', x: 76, w: 170 },
    { ...column, id: 'txtInfo2', x: 250, w: 96 },
    { ...column, id: 'txtInfo3', x: 350, w: 96 },
  ],
} as const satisfies SkinData;

// ---- rewards ----

export const EternalBattleRwdSkin = {
  w: 548,
  h: 610,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'szgd_jltxt_jlyl_png', ...whole },
    { is: 'image', src: 'szgd_jltxt_grjfpm_png', cx: 0, y: 82 },
    {
      is: 'scroller',
      x: 22,
      y: 116,
      w: 504,
      h: 276,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list1', layout: 'column', gap: 6, rowClass: 'EterPreRwdRender' }],
    },
    { is: 'image', src: 'szgd_jltxt_grjfdb_png', cx: 0, y: 402 },
    { ...well, x: 22, y: 436, w: 504, h: 136 },
    { is: 'scroller', x: 30, y: 448, w: 488, h: 116, vertical: 'off', kids: [{ is: 'list', id: 'list2', layout: 'row', gap: 4, rowClass: 'EterRdDbRender' }] },
  ],
} as const satisfies SkinData;

/**
 * Fills the scroller's width of 504. Two rows with their gap take 212 of its 276, so the third
 * shows in part.
 */
export const EterPreRwdRenderSkin = {
  w: 504,
  h: 103,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ph_pm_04_jpg', w: 504, h: 103 },
    { is: 'SgzdRankNumView', id: 'txtRank', skin: 'SgzdRankNumSkin', x: 6, cy: 0 },
    { is: 'list', id: 'rewardList', x: 172, y: 6, layout: 'row', gap: 24, scale: 0.8, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

/**
 * Fits the sideways scroller, 112 of 116 high. Three rows need 3 * 170 + 2 * 4 = 518 of its 488,
 * so from the third on the list scrolls. The line break in the title puts number and unit on two
 * lines.
 */
export const EterRdDbRenderSkin = {
  w: 170,
  h: 112,
  kids: [
    rowGround,
    { ...caption, id: 'lblTitle', text: '100\n积分', x: 4, w: 68, cy: 0, align: 'center', lineSpacing: 6 },
    { is: 'GridTipsItemView', id: 'itemBase', x: 78, y: 8, scale: 0.85 },
  ],
} as const satisfies SkinData;

/**
 * The scroller keeps 20 from the well on each side, 440 - 2 * 20 = 400 wide, and the rules have
 * that same width, so the text grows downwards alone.
 */
export const EterTipSkin = {
  w: 492,
  h: 690,
  kids: [
    { is: 'image', src: 'yhzc_bg_sm_png', w: 492, h: 690 },
    { ...goldTitle({ text: '战场说明' }), y: 20 },
    { ...well, x: 26, y: 84, w: 440, h: 576 },
    {
      is: 'scroller',
      x: 46,
      y: 104,
      w: 400,
      h: 536,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'RichTextField', id: 'lblRules', w: 400, size: 20, lineSpacing: 16, color: COLOR.text }] }],
    },
    { is: 'ScaleButton', id: 'btnClose', skin: closeButton, w: 44, h: 44, right: 10, y: 10 },
  ],
} as const satisfies SkinData;
