/*
 * Lays out the maze's popups: the circles with their orbs and upgrade cost, the privilege card
 * with its price, and the alert for received rewards. Repeated nodes come from small helpers, and
 * `orb` derives both the id and the picture from one number, the picture counting from 1: `orb(0,
 * …)` gives `boxBallMc0` with `nsmg_qiu_1_png`. On the privilege card the mark `imgBuyed` shares
 * its place with the price and the button, so it stands in for them. In the alert the wells hang
 * on all four edges of `grpBg` and stretch with it, while `imgClose` keeps its fixed y of 265.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, unlitDot, value, well, whole } from '#skin/common/pieces';

// ---- the circles ----

const orb = <const N extends 0 | 1 | 2>(n: N, x: number, y: number) =>
  ({ is: 'group', id: `boxBallMc${n}`, x, y, touch: false, kids: [{ is: 'image', src: `nsmg_qiu_${n + 1}_png`, x: -32, y: -32, w: 64, h: 64 }] }) as const;

/**
 * Each orb's picture is shifted by -32 in both directions, half its size of 64, so the group's
 * origin is the middle of the orb and scaling or turning the group keeps it in place. The orb at
 * (226, 81) thus covers x 194 to 258. The outer two stand 134 to either side of it, and `boxMc`
 * shares its x. Three list rows of 154 with a gap of -4 make 454, the list's width; neighbouring
 * cards overlap by 4.
 */
export const GodMazeFaZhenSkin = {
  w: 481,
  h: 678,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '迷宫法阵', w: 481, h: 678 },
    {
      is: 'group',
      x: 14,
      y: 72,
      w: 453,
      h: 250,
      touch: false,
      kids: [
        { is: 'image', src: 'nsmg_bg_fz_png', w: 453, h: 250 },
        { is: 'group', id: 'boxMc', x: 226, y: 150, scale: 0.6, touchKids: false },
        orb(0, 92, 151),
        orb(1, 226, 81),
        orb(2, 360, 151),
      ],
    },
    { is: 'list', id: 'lstFaZhen', cx: 0, y: 332, w: 454, layout: 'row', gap: -4, rowClass: 'GodMazeFaZhenRender' },
    { ...caption, text: '本次活动中法阵将永久提升女神队伍属性', size: 18, cx: 0, y: 534 },
    { is: 'CostItemView', id: 'costItem', x: 66, y: 543 },
    { is: 'ScaleButton', id: 'btnRevive', skin: 'Button3Skin', label: '提升', x: 262, y: 590, w: 154, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * Base of the small texts in a circle's card. They are centred because their length varies, and
 * each adds its own y after the spread.
 */
const line = { ...value, size: 16, cx: 0 } as const;

/**
 * The texts form two pairs, 84 and 103 above and 144 and 163 below, with the heading for the next
 * level between them at 124. `touchKids` is off, so a tap counts for the card as a whole and not
 * for a picture in it. The selection frame has the size of the background and comes after the
 * texts, and the red dot comes last so that the frame can't cover it.
 */
export const GodMazeFaZhenRenderSkin = {
  w: 154,
  h: 199,
  touchKids: false,
  kids: [
    { is: 'image', id: 'imgBg', src: 'nsmg_panel_fz_png', w: 154, h: 199 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 8, w: 50, h: 50 },
    { ...caption, id: 'lblName', size: 18, x: 17, y: 60, w: 120, align: 'center' },
    { ...line, id: 'lblTips0', y: 84 },
    { ...line, id: 'lblProp0', color: COLOR.good, y: 103 },
    { ...line, id: 'lblTips2', text: '下一级', color: COLOR.caption, y: 124 },
    { ...line, id: 'lblTips1', y: 144 },
    { ...line, id: 'lblProp1', color: COLOR.good, y: 163 },
    { is: 'image', id: 'img_select', src: 'nsmg_fz_xz_png', w: 154, h: 199, visible: false },
    { ...unlitDot, id: 'imgRed', x: 130, y: 6 },
  ],
} as const satisfies SkinData;

// ---- the card ----

export const GodMazePrivilegeSkin = {
  w: 600,
  h: 780,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '迷宫特权', ...whole },
    { is: 'image', src: 'nsmg_bg_tq_jpg', x: 22, y: 78, w: 556, h: 330 },
    { is: 'group', id: 'boxAvatar', x: 170, y: 370, scale: 0.7, touch: false, touchKids: false },
    { is: 'image', id: 'imgName', x: 320, y: 96, w: 230, h: 56 },
    { is: 'list', id: 'lstSkill', x: 330, y: 176, layout: 'row', gap: 20, rowClass: 'GodMazeGodSkillRender' },
    { ...onPicture, text: '随行守护者的技能', size: 16, x: 334, y: 276 },
    { ...onPicture, text: '复活次数不受限制', size: 20, bold: true, color: COLOR.time, x: 334, y: 320 },
    { ...well, x: 22, y: 416, w: 556, h: 122 },
    {
      is: 'group',
      id: 'boxSkill',
      x: 44,
      y: 430,
      w: 510,
      h: 92,
      kids: [
        { is: 'image', src: 'nv_jnicon_jnbk_png', w: 92, h: 92 },
        { is: 'image', id: 'imgIcon', x: 8, y: 8, w: 76, h: 76 },
        { ...caption, id: 'lblTalent', size: 22, x: 112, y: 16 },
        { ...value, id: 'lblLvl', x: 112, y: 54 },
      ],
    },
    { ...well, x: 22, y: 546, w: 556, h: 80 },
    { is: 'list', id: 'lstProp', x: 50, y: 558, w: 510, layout: 'tile', columns: 2, gap: [80, 8], rowClass: 'PropRender' },
    {
      is: 'group',
      id: 'boxPrice',
      cx: 0,
      y: 636,
      h: 36,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { ...caption, text: '特惠价', size: 22 },
        { is: 'bitmapLabel', id: 'fntPrice', font: 'mrlb_numb_fnt', scale: 0.9 },
        { ...value, id: 'lblprice', size: 24 },
      ],
    },
    { is: 'ScaleButton', id: 'btnResove', skin: 'Button3Skin', fontSize: 24, label: '购买', cx: 0, y: 684, w: 160, h: 60 },
    { is: 'image', id: 'imgBuyed', src: 'bq_yyy_png', cx: 0, y: 660 },
  ],
} as const satisfies SkinData;

// ---- alerts ----

/** Received rewards. The panel grows with their number. */
export const GodRwdAlertSkin = {
  w: 640,
  h: 466,
  kids: [
    { is: 'group', id: 'mcGrp', cx: 0, y: 110, touch: false },
    {
      is: 'group',
      id: 'grpBg',
      y: 120,
      w: 640,
      h: 222,
      kids: [
        { is: 'image', id: 'img1', src: 'nsmg_panel_jl_png', ...whole },
        { ...well, id: 'img2', left: 20, right: 20, top: 18, bottom: 18 },
        { ...well, id: 'img3', left: 28, right: 28, top: 26, bottom: 26 },
        { is: 'image', id: 'imgClose', src: 'click_area_close_png', cx: 0, y: 265 },
      ],
    },
    { is: 'image', id: 'imgBg', src: 'nsmg_title_hdjl_png', cx: 0, y: 60, w: 300, h: 64 },
    {
      is: 'scroller',
      id: 'scroller',
      cx: 0,
      top: 145,
      bottom: 35,
      maxW: 665,
      maxH: 426,
      touch: false,
      kids: [{ is: 'list', id: 'rwdList', layout: 'tile', gap: [35, 30], padding: [30, 80, 50, 80], rowClass: 'GridTipsItemView' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The item is placed by its anchor: the point (44, 56) of the item sits at (45, 45), the middle of
 * `grp`, which puts its corner at (1, -11). Scaling it therefore grows it around that point. The
 * group is 90 wide in a row of 88 and extends 1 beyond each side.
 */
export const GodRwdAlertRenderSkin = {
  w: 88,
  h: 90,
  kids: [{ is: 'group', id: 'grp', cx: 0, cy: 0, w: 90, h: 90, kids: [{ is: 'GridSkillView', id: 'item', ax: 44, ay: 56, x: 45, y: 45 }] }],
} as const satisfies SkinData;
