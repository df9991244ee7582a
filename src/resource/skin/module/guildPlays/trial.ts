/*
 * Lays out the guild trial: its entry page with score boxes, rankings, the fight display and the
 * popups opened around it. The entry page and the fight are full screens, the others are popups or
 * cells that lists repeat. One builder makes both ranking rows, and one buff row class serves the
 * status list as well as the purchase popup. Several parts share a place and start visible or
 * hidden, so the code that fills them has to switch them by id; the purchase popup does this with
 * named states instead.
 */
import type { SkinData } from '#engine';
import { displaySize, fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { banner, caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import { rankPopup } from '#skin/common/players/rankPopup';
import { action } from '../guild/pieces.ts';
import { ownPlace, small } from './pieces.ts';

/** The trial's entry page, with the day's score and its boxes. */
export const FamilySLSkin = {
  w: 640,
  h: 1000,
  kids: [
    { is: 'image', src: 'gh_ghsl_bg_jpg', ...whole },
    { ...banner('gh_ghsl_banner_png', '公会试炼', '与公会成员并肩击退一波波敌人'), x: 12, y: 136 },
    { is: 'ScaleButton', id: 'btnExplain', skin: 'Button18Skin', label: '', right: 24, y: 148 },
    { ...well, x: 12, y: 324, w: 616, h: 350 },
    { ...caption, id: 'txtScore', x: 34, y: 340, size: 24 },
    { is: 'ScaleButton', id: 'btnRank', skin: 'Button4Skin', label: '试炼排行', x: 468, y: 334, w: 140, h: 50, fontSize: 20 },
    { is: 'list', id: 'lstBox', layout: 'tile', columns: 4, gap: [6, 8], x: 26, y: 394, rowClass: 'FamilySLRwdRender' },
    { ...well, cx: 0, bottom: 100, w: 360, h: 72 },
    { ...onPicture, id: 'txtOpen', cx: 0, bottom: 140 },
    { ...onPicture, id: 'txtTimes', cx: 0, bottom: 108 },
    { ...action, id: 'btnFight', skin: 'Button1Skin', label: '进入试炼', cx: 0, bottom: 26, w: 190, h: 70 },
  ],
} as const satisfies SkinData;

/**
 * The order sets the layers: `grpEff` comes after the frame but before the icon, so an effect
 * plays behind the icon, and its touch is off so that it takes no taps. `imgCan`, `imgHas` and
 * `imgRed` all start visible; since list cells may be reused, set each of them for every row, not
 * just when it applies. The count is 150 wide in a cell of 142 and so reaches 4 past each side.
 */
export const FamilySLRwdRenderSkin = {
  w: 142,
  h: 130,
  kids: [
    { is: 'image', src: 'gh_ghsl_icn_bxdk_png', w: 142, h: 108 },
    { is: 'image', id: 'imgCan', src: 'gh_ghsl_icn_bxdkxz_png', w: 142, h: 108 },
    { is: 'image', src: 'ns_bg_kpmzd_png', cx: 0, bottom: 0, w: 142, h: 28 },
    { is: 'group', id: 'grpEff', w: 142, h: 130, touch: false, touchKids: false },
    { is: 'image', id: 'imgIcon', cx: 0, y: 12, w: 84, h: 84 },
    { is: 'image', id: 'imgHas', src: 'bq_ylq1_png', cx: 0, y: 30, touch: false },
    { is: 'image', id: 'imgRed', src: 'icn_yd_png', right: 4, y: 2, w: 20, h: 20, touch: false },
    { ...onPicture, id: 'lblCount', text: '匹配12/12次', size: 18, cx: 0, bottom: 4, w: 150, align: 'center' },
  ],
} as const satisfies SkinData;

/**
 * The widths sum to 504, the width of a row. The row builder repeats 171 and 128 as its own
 * numbers, and 299 is their sum, so a changed column has to be carried over there.
 */
const columns = [
  ['排名', 92],
  ['名称', 171],
  ['战斗力', 128],
  ['积分', 113],
] as const;

/** A member's place, name, combat power and score; `start` is the left edge of the name. */
const memberRank = (start: number, h: number) =>
  ({
    w: 504,
    h,
    kids: [
      { ...rowGround, id: 'imgBg' },
      { is: 'image', id: 'img_rank', src: 'ph_icn_03_png', x: 22, cy: 0, scale: 0.8 },
      {
        is: 'group',
        id: 'grpRank',
        x: 22,
        cy: 0,
        kids: [
          { is: 'image', src: 'jw_icn_png', scale: 0.8 },
          { ...value, id: 'lbl_rank', size: 20, w: 42, cx: 0, cy: 0, align: 'center' },
        ],
      },
      { ...value, id: 'txtName', size: 20, x: start, w: 171, cy: 0, align: 'center', multiline: false },
      { ...value, id: 'txtFight', size: 20, x: start + 171, w: 128, cy: 0, align: 'center', multiline: false },
      { ...value, id: 'txtValue', size: 20, x: start + 299, w: 100, cy: 0, align: 'center', multiline: false },
    ],
  }) as const satisfies SkinData;
/**
 * The start of 92 is the width of the place column above, so the name lies under its heading.
 * Combat power then starts at 92 + 171 = 263 and the score at 92 + 299 = 391. In the row
 * `img_rank` and `grpRank` share x 22, so one of them has to be hidden for each place.
 */
export const FamilySLRankRenderSkin = memberRank(92, 44);
/**
 * Shifts the three text columns 13 to the right. The score now runs from 105 + 299 = 404 to 504,
 * the very edge of the row, so a larger start would push it out.
 */
export const FamilySLBuffRankRenderSkin = memberRank(105, 43);

/**
 * The row skin is given by name, so this text has to follow if the export is renamed.
 */
const ranks = rankPopup({ id: 'lstRank', title: '试炼排行', columns, row: 'FamilySLRankRenderSkin', rowClass: 'FamilySLRankRender', h: 676, own: true });
/**
 * Spreads `ranks.kids` into the new array because `kids` here replaces the one from `ranks`; the
 * own place then lies on top of the popup's parts.
 */
export const FamilySLRankSkin = { ...ranks, kids: [...ranks.kids, ...ownPlace('txtMyRank')] } as const satisfies SkinData;

// ---- the fight ----

export const FamilySLFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      x: 8,
      y: 142,
      w: 280,
      h: 128,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'txtWave', x: 12, y: 8, size: 22, bold: true, color: COLOR.caption },
        { ...onPicture, id: 'txtTime', x: 12, y: 40, size: 18 },
        { ...onPicture, id: 'txtScore', x: 12, y: 68, size: 18 },
        { ...onPicture, id: 'txtPoints', x: 12, y: 96, size: 18, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'hurtGroup',
      x: 8,
      y: 278,
      w: 208,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { is: 'list', id: 'hurtList', rowClass: 'FamilySLhurtInfoRender', layout: 'column', gap: 2, padding: 10 },
      ],
    },
    { ...fieldButton('btnStatus', 'gh_ghsl_btn_zt_png', '状态'), x: 494, y: 136 },
    { ...fieldButton('btnRank', 'sjboss_btn_shph_png', '排行'), x: 566, y: 136 },
    { is: 'list', id: 'lstGod', right: 6, y: 230, layout: 'column', gap: 8, rowClass: 'FamilySLGodRender' },
    { is: 'list', id: 'lstBuff', cx: 0, bottom: 296, layout: 'row', gap: 4, rowClass: 'FamilySLFightBuffRender' },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;

/**
 * The level plate is 98 − 24 = 74 wide. Its text is aligned right, 4 from the edge, so more digits
 * grow to the left, with 65 to spare before they leave the plate. Plate and text are grouped in
 * `boxLvl` and can be hidden as one for a skill without a level.
 */
export const FamilySLFightBuffRenderSkin = {
  w: 98,
  h: 113,
  kids: [
    { is: 'SkillGridRender', id: 'skillView', skin: 'SkillGridSkin', cx: 0, y: 0 },
    { is: 'image', src: 'll_line_png', cx: 0, bottom: 0, w: 80, h: 6, touch: false },
    {
      is: 'group',
      id: 'boxLvl',
      left: 12,
      right: 12,
      y: 64,
      h: 18,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblLvl', text: 'Lv6', size: 18, right: 4, cy: 0, w: 65, align: 'right' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The countdown shade and its text are hidden together through `boxTm`, but the name needs two
 * switches, `nameBg` and `lblName`. The shade reaches down to y 69 while the name plate starts at
 * 80 − 24 = 56; the plate comes later in the array and so stays readable over the shade.
 */
export const FamilySLGodRenderSkin = {
  w: 100,
  h: 80,
  kids: [
    { is: 'image', id: 'bg', src: 'ns_nsbg_6_png', cx: 0, y: 0, scale: 0.7 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 0, scale: 0.7 },
    {
      is: 'group',
      id: 'boxTm',
      x: 0,
      y: 0,
      w: 99,
      h: 69,
      visible: false,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'rect', ...whole, color: 0x080416, alpha: 0.6 },
        { ...onPicture, id: 'lblTm', text: '10s', size: 18, cx: 0, cy: 0 },
      ],
    },
    { is: 'image', id: 'nameBg', src: 'ns_bg_kpmzd_png', cx: 0, bottom: 0, w: 100, h: 24, visible: false, touch: false },
    { ...onPicture, id: 'lblName', size: 18, cx: 0, bottom: 2, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The width is that of the panel less the list's padding: 208 − 2 × 10 = 188. The number is
 * centred in 20 units from x 4, the same span as its badge. `txtHurt` starts hidden and is tied to
 * the right edge, so it grows leftwards towards the name, which has no width limit of its own.
 */
export const FamilySLhurtInfoRenderSkin = {
  w: 188,
  h: 28,
  kids: [
    { is: 'image', src: 'szgd_icn_1_png', x: 4, y: 4, w: 20, h: 20 },
    { ...onPicture, id: 'lblIdx', size: 16, x: 4, cy: 0, w: 20, align: 'center' },
    { ...onPicture, id: 'txtName', size: 18, x: 33, cy: 0, multiline: false },
    { ...onPicture, id: 'txtHurt', size: 17, right: 0, cy: 0, color: COLOR.highlight, visible: false },
  ],
} as const satisfies SkinData;

// ---- its popups ----

export const FamilySLBuffListSkin = {
  w: 550,
  h: 669,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '状态列表', w: 550, h: 669 },
    { is: 'image', src: 'gh_ghsl_txt_zyztyl_png', cx: 0, y: 84, touch: false },
    {
      is: 'scroller',
      x: 23,
      y: 112,
      w: 504,
      h: 528,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstAddBuff', layout: 'column', gap: 3, rowClass: 'FamilySLBuffRender' }],
    },
    { ...value, id: 'txtEmpty', text: '暂无增益', cx: 0, cy: 30, color: COLOR.quiet },
  ],
} as const satisfies SkinData;

/**
 * Shared by the purchase and the call popup; each adds its own id, label and place.
 */
const box = { is: 'checkBox', skin: 'CheckBox1Skin' } as const;
/**
 * Used twice in the popup below, for the current level and, hidden at first, for the next. In the
 * state `raise` the next one starts at y 246, while at the height of 400 the cost line's lower
 * edge is at 400 − 136 = 264. The two would collide, so the popup has to grow; the parts tied to
 * `bottom` then move down by themselves. `btnBuy` and `btnBuy1` share one place, and the state
 * swaps them.
 */
const buff = { is: 'FamilySLBuffRender', x: 22, w: 504 } as const;

/** In the state `raise` it also shows the buff's next level; the view makes it higher then. */
export const FamilySLBuyBuffSkin = {
  w: 548,
  h: 400,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', ...whole },
    { ...buff, id: 'curBuff', y: 84 },
    { ...caption, id: 'lblNext', text: '下一级', cx: 0, y: 218, visible: false },
    { ...buff, id: 'nextBuff', y: 246, visible: false },
    { ...small, id: 'lblTimes', cx: 0, bottom: 166, visible: false },
    { ...value, id: 'lblCost', cx: 0, bottom: 136 },
    { ...box, id: 'btnCheck', label: '下次直接购买', cx: 0, bottom: 98 },
    { ...action, id: 'btnBuy', label: '购 买', cx: 0, bottom: 32 },
    { ...action, id: 'btnBuy1', label: '提 升', cx: 0, bottom: 32, visible: false },
  ],
  states: {
    first: {},
    raise: { lblNext: { visible: true }, nextBuff: { visible: true }, lblTimes: { visible: true }, btnBuy: { visible: false }, btnBuy1: { visible: true } },
  },
} as const satisfies SkinData;

/**
 * The skill picture sits 4 inside its frame on each side (36 + 4 = 40, 76 − 8 = 68). The
 * description wraps within a height of 70 and ends at 394 + 70 = 464, 6 above the end of the
 * backing at 470. Cost is placed from the top but the check box and button from the bottom, so a
 * lower popup would bring them together.
 */
export const FamilySLCallSkin = {
  w: 548,
  h: 650,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '女神召唤', ...whole },
    { is: 'image', id: 'imgGod', x: 22, y: 84, w: 504, h: 260, touch: false },
    { ...well, x: 22, y: 350, w: 504, h: 120 },
    { is: 'image', src: 'jw_icn_jndk_png', x: 36, y: 372, w: 76, h: 76 },
    { is: 'image', id: 'imgSkill', x: 40, y: 376, w: 68, h: 68 },
    { ...caption, id: 'lblSkill', x: 128, y: 364 },
    { ...small, id: 'lblDesc', x: 128, y: 394, w: 384, h: 70, wrap: true, lineSpacing: 4 },
    { ...value, id: 'lblCost', cx: 0, y: 484, w: 500, align: 'center' },
    { ...box, id: 'btnCheck1', label: '下次直接召唤', cx: 0, bottom: 98 },
    { ...action, id: 'btnCall', label: '召 唤', cx: 0, bottom: 32 },
  ],
} as const satisfies SkinData;
