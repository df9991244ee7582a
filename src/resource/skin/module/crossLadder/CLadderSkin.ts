/*
 * Describes the cross-server ladder: its hub, the display of a division and its stars, the match
 * page, the best players, the division rewards and the two cards shown before a match. The
 * division and star displays have skins of their own, and the pages place their views at different
 * scales instead of repeating the parts. Repeated pieces are kept as constants and spread, with
 * the id or position added after them so that it wins over the shared value. Several places hold
 * two groups in the same spot, and which of them is seen is not decided here.
 */
import type { SkinData } from '#engine';
import { fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * The hub builder makes the whole layout from these entries. They hold a label and a picture but
 * no moduleId, so the skin itself does not say where an entry leads.
 */
export const CLadderSkin = hub(
  [
    { label: '跨服竞技', icon: 'btn_fun_300_png' },
    { label: '王者霸主', icon: 'btn_fun_300_1_png' },
    { label: '段位奖励', icon: 'btn_fun_300_2_png' },
  ],
  besideGoddess,
);

// ---- a place in the ladder ----

export const CladderDanSkin = {
  h: 40,
  kids: [
    {
      is: 'group',
      h: 40,
      layout: 'row',
      gap: 4,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'imgDan', src: 'kfjj_icn_1_txt_png', h: 36 },
        { is: 'bitmapLabel', id: 'fntStage', font: 'main_numb_1_fnt', text: '5' },
        { is: 'image', id: 'imgStage', src: 'tt_txt_jie_png', h: 36 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Holds two forms of the same count in one spot: a row of stars, and one star with a number beside
 * it. Neither is hidden here, so they overlap unless one is switched off. The fixed width of 492
 * matters to parents: both forms are centred in it, so at scale 0.7 and x 60 the stars centre on
 * 60 + 172 = 232.
 */
export const CladderStarSkin = {
  w: 492,
  h: 42,
  kids: [
    { is: 'StarListView', id: 'startView', gap: 4, cx: 0 },
    {
      is: 'group',
      id: 'boxCount',
      cx: 0,
      h: 42,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'zb_icn_star_01_png', w: 42, h: 42 },
        { ...onPicture, id: 'lblCount', text: 'x7', size: 26 },
      ],
    },
  ],
} as const satisfies SkinData;

// ---- matches ----

const chest = { is: 'CLadderBoxView', y: 0, w: 118, h: 120 } as const;

/**
 * The upper parts hang from the top and end at 504, while the chests and what lies below hang from
 * the bottom and reach 436 up. A page of 1028 leaves 88 between them, and one lower than 940 would
 * make them overlap. Five chests of 118 fill the 590 of their group, and their ids count from 0.
 * boxInfo and boxLock take the same rectangle, with boxLock on top, so one of the two has to be
 * hidden.
 */
export const CLadderPvpSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'kfjj_bg_jpg', ...whole, touch: false },
    { ...fieldButton('btnHelp', 'pvp_btn_gz_png', '规则'), right: 16, y: 144 },
    { is: 'image', id: 'imgIcon', src: 'kfjj_icn_1_png', cx: 0, y: 150, w: 190, h: 190 },
    { is: 'CladderDanView', id: 'stageView', cx: 0, y: 348 },
    { is: 'CladderStarView', id: 'startView', cx: 0, y: 396 },
    {
      is: 'group',
      cx: 0,
      y: 444,
      w: 260,
      h: 60,
      touch: false,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblTips1', size: 18, cx: 0, cy: 0, align: 'center', lineSpacing: 6 },
      ],
    },
    {
      is: 'group',
      cx: 0,
      bottom: 290,
      w: 616,
      h: 146,
      kids: [
        { ...well, ...whole },
        {
          is: 'group',
          x: 13,
          y: 14,
          w: 590,
          h: 120,
          kids: [
            { ...chest, id: 'box0', x: 0 },
            { ...chest, id: 'box1', x: 118 },
            { ...chest, id: 'box2', x: 236 },
            { ...chest, id: 'box3', x: 354 },
            { ...chest, id: 'box4', x: 472 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'boxInfo',
      cx: 0,
      bottom: 140,
      w: 616,
      h: 130,
      kids: [
        { ...well, ...whole },
        { ...caption, text: '挑战次数', size: 22, x: 30, y: 26 },
        { ...value, id: 'lblLeft', size: 22, x: 134, y: 26 },
        { is: 'ScaleButton', id: 'btnAdd', skin: 'ButtonJiaSkin', x: 206, y: 16, w: 44, h: 44 },
        { is: 'SkipBoxView', id: 'checkSkip', right: 24, y: 16 },
        { is: 'AssistantLinkView', right: 170, y: 14 },
        { ...value, id: 'lblTips0', size: 18, x: 30, y: 84 },
      ],
    },
    { is: 'ScaleButton', id: 'btnSearch', skin: 'Button3Skin', label: '寻找对手', cx: 0, bottom: 44, w: 220, h: 72 },
    {
      is: 'group',
      id: 'boxLock',
      cx: 0,
      bottom: 140,
      w: 616,
      h: 130,
      kids: [
        { ...well, ...whole },
        { ...value, id: 'lblTips2', size: 24, cx: 0, cy: 0, align: 'center', lineSpacing: 10 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The size must match the 118 by 120 given where the chests are placed, and their step of 118.
 * Touches on the children are off, so a tap counts for the chest as a whole. Anything added to
 * boxMc is drawn over the pictures but under lblCount, because of its place in the list.
 */
export const CLadderBoxSkin = {
  w: 118,
  h: 120,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgCan', src: 'common_btn_glow_round_png', cx: 0, y: -6, w: 104, h: 106 },
    { is: 'image', id: 'imgIcon', src: 'gh_box_1_0_png', cx: 0, y: 6, w: 80, h: 80 },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', x: 88, y: 4, w: 20, h: 20 },
    { is: 'image', id: 'imgHas', src: 'nscz_icn_gou_png', cx: 0, y: 30, w: 38, h: 36, visible: false },
    { is: 'group', id: 'boxMc' },
    { ...onPicture, id: 'lblCount', size: 16, cx: 0, y: 94 },
  ],
} as const satisfies SkinData;

// ---- the best players ----

const list = { is: 'scroller', horizontal: 'off' } as const;

/**
 * The list stretches with the page between fixed margins. At a height of 1028 it gets 844, which
 * shows seven rows of 106 with gaps of 6 and part of an eighth.
 */
export const CLadderKingSkin = {
  w: 640,
  h: 1028,
  kids: [
    { is: 'image', src: 'kfjj_bg_king_jpg', ...whole, touch: false },
    { ...onPicture, text: '赛季结算时，按名次通过邮件发放奖励', size: 18, cx: 0, y: 144, color: COLOR.caption },
    { ...list, x: 31, w: 578, top: 176, bottom: 8, kids: [{ is: 'list', id: 'lstKing', layout: 'column', gap: 6, rowClass: 'CLadderKingItemRender' }] },
  ],
} as const satisfies SkinData;

/**
 * boxRank and boxEmpty fill the same area, from 70 to 400, one for a player and one for a free
 * place. The skin leaves both visible, so a reused row must set both each time it is filled.
 */
export const CLadderKingItemRenderSkin = {
  w: 578,
  h: 106,
  kids: [
    rowGround,
    { is: 'group', x: 8, w: 60, h: 106, touch: false, kids: [{ is: 'bitmapLabel', id: 'fntRank', font: 'main_numb_1_fnt', text: '1', cx: 0, cy: 0 }] },
    {
      is: 'group',
      id: 'boxRank',
      x: 70,
      w: 330,
      h: 106,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgIcon', src: 'kfjj_icn_1_png', x: 0, cy: 0, w: 84, h: 84 },
        { ...value, id: 'lblName', x: 94, y: 12 },
        { ...caption, id: 'lblSvrName', size: 16, x: 94, y: 42 },
        { is: 'CladderDanView', id: 'stageView', x: 94, y: 66, scale: 0.75 },
        { is: 'CladderStarView', id: 'starView', x: 60, y: 66, scale: 0.7 },
      ],
    },
    { is: 'group', id: 'boxEmpty', x: 70, w: 330, h: 106, kids: [{ ...value, text: '虚位以待', color: COLOR.quiet, size: 24, cx: 0, cy: 0 }] },
    { is: 'list', id: 'lstItem', right: 14, cy: 0, layout: 'row', gap: 14, scale: 0.75, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

// ---- what divisions give ----

export const CLadderDwRwdSkin = {
  w: 640,
  h: 1083,
  kids: [
    { is: 'image', src: 'kfjj_bg_king_jpg', ...whole, touch: false },
    {
      ...list,
      x: 12,
      w: 616,
      top: 136,
      bottom: 92,
      kids: [{ is: 'list', id: 'lstRwd', layout: 'tile', columns: 2, gap: [8, 8], rowClass: 'CLadderKingAwardRender' }],
    },
    {
      is: 'group',
      left: 8,
      right: 8,
      bottom: 6,
      h: 80,
      kids: [
        { ...well, ...whole },
        { is: 'image', id: 'imgIcon', src: 'kfjj_icn_1_png', x: 18, y: 11, scale: 0.2 },
        { is: 'CladderDanView', id: 'stageView', x: 86, cy: 0, scale: 0.9 },
        { is: 'CladderStarView', id: 'startView', x: 176, cy: 0, scale: 0.6 },
        { ...value, id: 'txtFirstMatch', text: '完成首场匹配后可领取', x: 222, cy: 0, visible: false },
        { is: 'ScaleButton', id: 'btnRwd', skin: 'Button3Skin', label: '一键领取', right: 16, cy: 0, w: 154, h: 60 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * Two of these fill a line of the reward page: 304 + 8 + 304 = 616, the width of its scroller. A
 * wider card needs a wider scroller or a smaller gap. imgHasGet is not hidden here, so the stamp
 * shows until it is switched off.
 */
export const CLadderKingAwardRenderSkin = {
  w: 304,
  h: 214,
  kids: [
    rowGround,
    { is: 'image', id: 'imgIcon', src: 'kfjj_icn_1_png', x: 14, y: 8, scale: 0.45, touch: false },
    {
      is: 'group',
      x: 140,
      y: 48,
      h: 36,
      layout: 'row',
      gap: 4,
      touch: false,
      kids: [
        { is: 'image', id: 'imgStage0', src: 'kfjj_icn_1_txt_png', h: 36 },
        { is: 'image', id: 'imgStage1', src: 'kfjj_txt_dw_png', h: 36 },
      ],
    },
    { is: 'list', id: 'lstRwd', cx: 0, y: 118, layout: 'row', gap: 12, scale: 0.75, rowClass: 'GridTipsItemView' },
    { is: 'image', id: 'imgHasGet', src: 'bq_ylq_01_png', right: 12, y: 82, touch: false },
  ],
} as const satisfies SkinData;

// ---- before a match ----

const side = { is: 'group', w: 331, h: 300 } as const;
/**
 * Listed as it is for the top line of a card, and with y 296 for the bottom one, which is the
 * card's 300 less this height of 4.
 */
const edge = { is: 'rect', w: 331, h: 4, color: 0xf3c04a } as const;
/**
 * Ends at x 90, which leaves 6 before the division name at 96.
 */
const emblem = { is: 'image', x: 6, y: 8, w: 84, h: 84 } as const;
const dan = { is: 'CladderDanView', x: 96, y: 14, scale: 0.9 } as const;
/**
 * At scale 0.64 the star display is 492 * 0.64 = 315 wide, so from x 12 it ends at 327, just
 * inside the card's 331. A larger scale would push it out.
 */
const stars = { is: 'CladderStarView', x: 12, y: 60, scale: 0.64 } as const;
/**
 * An empty group whose origin is the middle of the card, 14 above the name, so a figure put at 0,
 * 0 stands centred there at half size.
 */
const figure = { is: 'group', x: 166, y: 214, scale: 0.5 } as const;
/**
 * 20 + 291 + 20 makes 331, so the text centres on the card. The fixed width keeps both cards alike
 * whatever the length of the name.
 */
const name = { ...onPicture, size: 24, x: 20, y: 228, w: 291, h: 30, align: 'center' } as const;
const server = { ...onPicture, size: 18, x: 20, y: 262, w: 291, h: 24, align: 'center', color: COLOR.caption } as const;

/**
 * The cards are 331 wide and start at 0 and 309, so they share 22 in the middle, where the right
 * one is drawn on top. Both use the same pieces, so the ids must differ, and those of the left
 * card carry My. The figure is listed before the emblem and the texts, which keeps these readable
 * over it. imgVs comes last, over both cards, and starts hidden.
 */
export const CLadderVSAniSkin = {
  w: 640,
  h: 300,
  touch: false,
  kids: [
    {
      ...side,
      id: 'leftGrp',
      x: 0,
      kids: [
        { is: 'rect', w: 331, h: 300, color: 0x24347c, alpha: 0.92 },
        edge,
        { ...edge, y: 296 },
        { ...figure, id: 'boxMyAvatar' },
        { ...emblem, id: 'imgMyIcon' },
        { ...dan, id: 'stageMyView' },
        { ...stars, id: 'myStartView' },
        { ...name, id: 'lblMyName' },
        { ...server, id: 'lblMySName' },
      ],
    },
    {
      ...side,
      id: 'rightGrp',
      x: 309,
      kids: [
        { is: 'rect', w: 331, h: 300, color: 0x7a2038, alpha: 0.92 },
        edge,
        { ...edge, y: 296 },
        { ...figure, id: 'boxAvatar' },
        { ...emblem, id: 'imgIcon' },
        { ...dan, id: 'stageView' },
        { ...stars, id: 'startView' },
        { ...name, id: 'lblName' },
        { ...server, id: 'lblSName' },
      ],
    },
    { is: 'image', id: 'imgVs', src: 'jjc_txt_vs_png', cx: 0, cy: 0, visible: false },
  ],
} as const satisfies SkinData;
