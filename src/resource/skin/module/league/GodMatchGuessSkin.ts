/*
 * Lays out betting on matches: the popup with a list of pairings or one large duel, the list's
 * row, the popup to choose a stake, and the preview of rewards. Both views of a pairing are built
 * from the same button, stamp and text pieces, with the two players mirrored or shifted by a fixed
 * distance. The ids tell the sides apart, by Left and Right in the duel and by number in the rows,
 * so a piece added for one side needs its partner with a matching id.
 */
import type { SkinData } from '#engine';
import { caption as words } from '#skin/common/controls/buttons/parts';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { fighterInfo, figure, pictureButton, stamp } from './parts.ts';

/**
 * Common size of the bet and look buttons, so that either kind fits the same slot.
 */
const small = { is: 'ScaleButton', w: 104, h: 46 } as const;
/**
 * In the rows, the words on this button come from a separate label laid over it; see `betCaption`.
 */
const bet = { ...small, skin: 'Button3Skin', label: '' } as const;
/**
 * Differs from the bet button in skin, to set viewing a line-up apart from betting.
 */
const look = { ...small, skin: 'Button4Skin', label: '阵容' } as const;
/**
 * Box of one side's share of the bets. Its 230 by 26 is repeated in the progress picture, which
 * therefore covers the ground completely at full width.
 */
const share = { is: 'group', w: 230, h: 26, touch: false, touchKids: false } as const;
/**
 * Must come first in the box, below the progress picture and the percentage.
 */
const barGround = { is: 'image', src: 'ghrw_bar_ac_png', grid: [3, 2, 25, 20], ...whole } as const;

/**
 * The list and `grpDob` take nearly the same area, 138 to 768 and 146 to 766, and neither starts
 * hidden, so one has to be hidden when the other is in use. In the duel, the right side is the
 * left one moved by 258: figures at 130 and 388, infos at 10 and 268, bars at 15 and 273, bet
 * buttons at 136 and 394. Keep that distance when moving a piece.
 */
export const GodMatchGuessSkin = {
  w: 555,
  h: 800,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '赛事竞猜', ...whole },
    {
      is: 'group',
      id: 'timeGrp',
      cx: 0,
      y: 84,
      w: 511,
      h: 44,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'txtGuessTime', cx: 0, cy: 0 },
      ],
    },
    {
      is: 'scroller',
      id: 'guessScroll',
      x: 22,
      y: 138,
      w: 511,
      h: 630,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'guessList', layout: 'column', gap: 6, rowClass: 'GodMatchGuessRender', virtual: true }],
    },
    { ...value, id: 'txtEmpty', text: '对阵名单尚未公布', color: COLOR.quiet, cx: 0, cy: 40 },
    {
      is: 'group',
      id: 'grpDob',
      cx: 0,
      y: 146,
      w: 518,
      h: 620,
      kids: [
        { ...well, ...whole },
        { ...figure, id: 'avatarLeft', x: 130, y: 280 },
        { ...figure, id: 'avatarRight', x: 388, y: 280 },
        { is: 'image', src: 'nsls_icn_vs_png', cx: 0, y: 130, w: 78, h: 62, touch: false },
        { ...stamp, id: 'resultLeft', x: 98, y: 8 },
        { ...stamp, id: 'resultRight', x: 356, y: 8 },
        { ...fighterInfo('grpInfoLeft', ['txtSvr1', 'txtName1', 'txtLvlLeft', 'fntPowerLeft']), x: 10, y: 296 },
        { ...fighterInfo('grpInfoRight', ['txtSvr2', 'txtName2', 'txtLvlRight', 'fntPowerRight']), x: 268, y: 296 },
        {
          ...share,
          id: 'tzGrpLeft',
          x: 15,
          y: 426,
          kids: [
            barGround,
            { is: 'image', id: 'img_progress1', src: 'ghrw_bar_z_png', w: 230, h: 26, grid: [5, 6, 17, 5] },
            { ...onPicture, id: 'txtPerLeft', size: 16, cx: 0, cy: 0 },
          ],
        },
        {
          ...share,
          id: 'tzGrpRight',
          x: 273,
          y: 426,
          kids: [
            barGround,
            { is: 'image', id: 'img_progress2', src: 'ghrw_bar_z_png', w: 230, h: 26, grid: [5, 6, 17, 5] },
            { ...onPicture, id: 'txtPerRight', size: 16, cx: 0, cy: 0 },
          ],
        },
        { ...look, id: 'btnLookLeft', x: 20, y: 472 },
        { ...bet, id: 'btnTzLeft', x: 136, y: 472 },
        { ...look, id: 'btnLookRight', x: 278, y: 472 },
        { ...bet, id: 'btnTzRight', x: 394, y: 472 },
        { ...pictureButton('btnPlay', 'nsls_btn_hk_png', 104, 46), cx: 0, y: 546 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Long names wrap within the width; the rows narrow it to 142 by setting `w` after the spread.
 */
const name = { ...value, size: 16, w: 164, wrap: true, lineSpacing: 2 } as const;
/**
 * The negative spacing draws the wide digits together before the label is scaled.
 */
const power = { is: 'bitmapLabel', font: 'mrlb_numb_fnt', letterSpacing: -4, scale: 0.7 } as const;
/** The label of a bet button, in the style of the buttons beside it. */
const betCaption = { ...words, size: 22, y: 104, w: 104, h: 46, valign: 'middle', touch: false } as const;

/**
 * The two sides mirror each other: the buttons run from 12 to 230 and from 281 to 499, 12 short of
 * the right edge. The names end at 230 and start at 281, which leaves 51 for the 48 wide picture
 * between them. The second player's power is `txtFight0`; it is held at `right: 88`, the edge
 * where the name ends too (281 + 142 = 423), so a longer number grows to the left. The captions
 * cover the bet buttons and ignore touches, so taps still reach the buttons.
 */
export const GodMatchGuessRenderSkin = {
  w: 511,
  h: 164,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'face1', x: 12, y: 14, scale: 0.7 },
    { ...name, id: 'txtName1', x: 88, y: 12, w: 142 },
    { ...power, id: 'txtFight1', x: 88, y: 60 },
    { is: 'DressfaceView', id: 'face2', x: 429, y: 14, scale: 0.7 },
    { ...name, id: 'txtName2', x: 281, y: 12, w: 142, align: 'right' },
    { ...power, id: 'txtFight0', right: 88, y: 60 },
    { is: 'image', src: 'nsls_icn_vs_png', cx: 0, y: 22, w: 48, h: 38, touch: false },
    { ...stamp, id: 'resultView1', x: 15, y: 40 },
    { ...stamp, id: 'resultView2', x: 432, y: 40 },
    { ...look, id: 'btnLook1', x: 12, y: 104 },
    { ...bet, id: 'btnTz1', x: 126, y: 104 },
    { ...betCaption, id: 'btnTz1Lab', x: 126 },
    { ...bet, id: 'btnTz2', x: 281, y: 104 },
    { ...betCaption, id: 'btnTz2Lab', x: 281 },
    { ...look, id: 'btnLook2', x: 395, y: 104 },
  ],
} as const satisfies SkinData;

/**
 * Three of these stand at 22, 185 and 348, with 13 between them and 22 left at both edges of the
 * 520 wide popup.
 */
const column = { is: 'group', y: 136, w: 150, h: 200 } as const;
/**
 * Its 138 plus 6 on both sides fill the column. The text may take several lines, but has to end
 * above the button, which starts at 132.
 */
const stake = { ...value, size: 18, x: 6, y: 18, w: 138, align: 'center', wrap: true, multiline: true, lineSpacing: 4 } as const;
/**
 * Held from the column's bottom, so the three buttons stay level however long the texts above are.
 */
const put = { is: 'ScaleButton', skin: 'Button3Skin', label: '投注', cx: 0, bottom: 14, w: 126, h: 54 } as const;

/**
 * Text and button of a stake share the number in their ids, 1 to 3 from left to right. The hint
 * above has room for two lines: 74 + 18 + 6 + 18 = 116, with the columns starting at 136.
 */
export const GodMatchTouzhuSkin = {
  w: 520,
  h: 370,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '选择投注', ...whole },
    { ...value, id: 'txtPer', size: 18, x: 30, y: 74, w: 460, align: 'center', wrap: true, lineSpacing: 6 },
    {
      ...column,
      x: 22,
      kids: [
        { ...well, ...whole },
        { ...stake, id: 'txtTz1' },
        { ...put, id: 'btnTz1' },
      ],
    },
    {
      ...column,
      x: 185,
      kids: [
        { ...well, ...whole },
        { ...stake, id: 'txtTz2' },
        { ...put, id: 'btnTz2' },
      ],
    },
    {
      ...column,
      x: 348,
      kids: [
        { ...well, ...whole },
        { ...stake, id: 'txtTz3' },
        { ...put, id: 'btnTz3' },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- rewards ----

export const GodMatchRwdPreviewSkin = {
  w: 550,
  h: 750,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'syzd_txt_jlyl_png', ...whole },
    { ...caption, text: '排名', x: 44, y: 74 },
    { ...caption, text: '奖励', x: 280, y: 74 },
    {
      is: 'scroller',
      x: 18,
      y: 102,
      w: 514,
      h: 620,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'column', gap: 5, rowClass: 'GodMatchRwdPreviewRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * `eftImg` frames the row 4 outside its edges. The list's gap is 5, so the frame doesn't touch the
 * next row. It starts hidden and ignores touches, which keeps the rewards below tappable.
 */
export const GodMatchRwdPreviewRenderSkin = {
  w: 514,
  h: 83,
  kids: [
    { is: 'image', id: 'imgBg', src: 'ns_bg_1j_sxd002_png', ...whole },
    { is: 'list', id: 'rwdList', x: 130, y: 5, layout: 'row', gap: 4, scale: 0.85, rowClass: 'GridTipsItemView' },
    { is: 'RankItemView', id: 'txtRank', x: 24, cy: 0 },
    { is: 'image', id: 'eftImg', src: 'icn_djk_ns_xz_png', grid: [30, 30, 42, 42], left: -4, right: -4, top: -4, bottom: -4, visible: false, touch: false },
  ],
} as const satisfies SkinData;
