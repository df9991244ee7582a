/*
 * Describes the maze: the controls laid over the field, the compass button, the entrance, and the
 * popups for boxes, speed, purchases, clues, privileges and floor rewards. The smaller popups
 * share one pattern, a frame, a well with the contents and a button at the bottom, with a price
 * row between them where something is paid for. The constants at the top keep these parts alike,
 * and a popup adds ids, texts and places after spreading them. Item and reward lists get their
 * entries from the class named in rowClass; MazeRewardSkin and MazeRewardRenderSkin depend on each
 * other's size.
 */
import type { SkinData } from '#engine';
import { displaySize, fieldButton } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * Local to the maze skins, so changing it here leaves the buttons of other modules alone.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
/**
 * Background of a popup, filling the skin whatever its size. Callers pass either a plain text or
 * the name of a title picture, such as '提示' or 'hxmz_title_gmdj_png'.
 */
const frame = (title: string) => ({ is: 'PopupTipsBackPlaneView', id: 'bgView', title, ...whole }) as const;
/** A price above a button. */
const price = { is: 'group', cx: 0, h: 32, layout: 'row', gap: 6, valign: 'middle' } as const;
/**
 * At 30 high it fits the 32 of the price row. It has no src, so the picture of the currency has to
 * be set through the id that its user adds.
 */
const icon = { is: 'image', w: 30, h: 30 } as const;

/** Over the field: where the player is, what helps him, and his compasses. */
export const MazeFightSkin = {
  ...displaySize,
  kids: [
    {
      is: 'group',
      id: 'grpFloor',
      cx: 0,
      y: 130,
      w: 240,
      h: 66,
      touch: false,
      touchKids: false,
      kids: [
        { ...well, ...whole },
        { ...onPicture, id: 'lblFloor', text: '第1层', cx: 0, y: 8, size: 26, bold: true, color: COLOR.caption },
        { ...onPicture, id: 'lblTime', cx: 0, y: 42, size: 16, color: COLOR.time },
      ],
    },
    {
      is: 'group',
      id: 'grpTools',
      ...whole,
      through: true,
      kids: [
        { ...fieldButton('btnReward', 'hxmz_btn_jl_png', '楼层奖励'), left: 10, y: 210 },
        { ...fieldButton('btnSpeed', 'hxmz_btn_js_png', '提升移速'), left: 10, y: 300 },
        { ...onPicture, id: 'lblSpeed', left: 84, y: 330, size: 18, color: COLOR.time },
        { ...fieldButton('btnClue', 'hxmz_btn_lx_png', '发布线索'), left: 10, y: 390 },
        { ...fieldButton('btnPrivilege', 'mgtq_icn_tq_png', '迷宫特权'), left: 10, y: 480 },
        { is: 'CompassItemView', id: 'compassA', right: 4, y: 210 },
        { is: 'CompassItemView', id: 'compassB', right: 4, y: 330 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The round ground is placed by its middle: anchored at 40, 40 and scaled by 1.4, it spans 80 *
 * 1.4 = 112 around the point 80, 46. The icon, from y 10 with a height of 72, has the same centre,
 * so both must move together. The frame picture is 1 higher than the dark strip at top and bottom.
 * MazeFightSkin stacks two of these 120 apart, which leaves 8 between them.
 */
export const CompassItemSkin = {
  w: 160,
  h: 112,
  kids: [
    { is: 'image', src: 'hxmz_btn_dk_png', x: 80, y: 46, ax: 40, ay: 40, w: 80, h: 80, scale: 1.4 },
    { is: 'image', id: 'imgIcon', cx: 0, y: 10, w: 72, h: 72 },
    { is: 'rect', x: 0, y: 85, w: 160, h: 24, color: COLOR.ink, alpha: 0.6 },
    { is: 'image', src: 'icn_djk_sld_png', x: 0, y: 84, w: 160, h: 26, grid: [31, 6, 11, 7], alpha: 0.5 },
    { ...onPicture, id: 'lblCost', text: '普通的指南针：999/1', size: 16, cx: 0, y: 88 },
  ],
} as const satisfies SkinData;

/**
 * The scroller has a maxW in place of a fixed width and is centred, so a few rewards stand in the
 * middle, and a longer row stops at 425 and scrolls sideways. The preset label says that opening
 * is free; it has to be replaced when the price in grpCost applies. That price ends at 374, 8
 * above the button.
 */
export const MazeBoxSkin = {
  w: 481,
  h: 475,
  kids: [
    frame('开启宝箱'),
    { ...well, x: 20, y: 66, w: 441, h: 130 },
    { is: 'GridTipsItemView', id: 'itemView', x: 36, y: 82 },
    { ...value, id: 'lblName', x: 144, y: 80, size: 22 },
    { ...value, id: 'lblDesc', x: 144, y: 112, w: 304, size: 18, lineSpacing: 6, wrap: true },
    { ...well, x: 20, y: 204, w: 441, h: 130 },
    {
      is: 'scroller',
      cx: 0,
      y: 212,
      maxW: 425,
      h: 118,
      vertical: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'row', gap: 14, padding: [4, 8, 0, 8], rowClass: 'GridTipsItemView' }],
    },
    {
      ...price,
      id: 'grpCost',
      y: 342,
      kids: [
        { ...icon, id: 'imgIcon' },
        { ...value, id: 'costCount', size: 22 },
      ],
    },
    { ...button, id: 'btnDo', label: '免费开启', cx: 0, y: 382 },
  ],
} as const satisfies SkinData;

/**
 * The duration of 5 minutes and the gain of 30% are written into the texts and not computed here,
 * so they must be kept in step with the real effect. lblTm has no preset and stays blank until it
 * is given a text.
 */
export const MazeSpeedSkin = {
  w: 488,
  h: 390,
  kids: [
    frame('提升移速'),
    { ...well, x: 20, y: 66, w: 448, h: 170 },
    {
      ...value,
      id: 'lblDesc',
      text: '购买加速效果，可在玩法内提升对应的移动速度,持续时间5分钟',
      x: 44,
      y: 96,
      w: 400,
      align: 'center',
      lineSpacing: 12,
      wrap: true,
    },
    { ...value, id: 'lblTm', cx: 0, y: 194, color: COLOR.time },
    {
      ...price,
      id: 'grpCost',
      y: 248,
      kids: [
        { ...icon, id: 'imgCost' },
        { ...value, id: 'lblCost', size: 22 },
      ],
    },
    { ...button, id: 'btnGet', label: '提速30%', cx: 0, y: 298 },
  ],
} as const satisfies SkinData;

/**
 * Unlike in the box and speed popups, the price row has no id; just its icon and amount can be
 * reached, not the row as a whole. The row runs from 234 to 266, between the well that ends at 222
 * and the button at 284.
 */
export const MazeBuySkin = {
  w: 481,
  h: 378,
  kids: [
    frame('hxmz_title_gmdj_png'),
    { ...well, x: 20, y: 66, w: 441, h: 156 },
    { is: 'GridTipsItemView', id: 'itemView', x: 40, y: 88 },
    { ...value, id: 'lblName', x: 154, y: 90, size: 22, color: COLOR.caption },
    { ...value, id: 'lblDesc', x: 154, y: 126, w: 290, size: 18, lineSpacing: 6, wrap: true },
    {
      ...price,
      y: 234,
      kids: [
        { ...icon, id: 'imgIcon' },
        { ...value, id: 'costCount', size: 22 },
      ],
    },
    { ...button, id: 'btnBuy', label: '购买', cx: 0, y: 284 },
  ],
} as const satisfies SkinData;

/**
 * The figure picture reaches beyond the skin, 6 to the left, 20 above and 7 below, and takes no
 * touches. The titles are anchored at half their width of 280, so x: 450 is their middle, the same
 * as that of the well from 300 to 600. The message has a width but no height: it grows with its
 * text inside the group, and the scroller shows 180 of it at a time.
 */
export const MazeEnterSkin = {
  w: 640,
  h: 573,
  kids: [
    { is: 'image', src: 'sgzd_bg_db01_png', w: 640, h: 573 },
    { is: 'image', src: 'hxmz_bg_ns_png', x: -6, y: -20, w: 312, h: 600, touch: false },
    { is: 'image', id: 'img_mg', src: 'hxmz_txt_hxmz_png', x: 450, y: 76, ax: 140, w: 280, h: 56, touch: false },
    { is: 'image', src: 'hxmz_txt_gjdd_png', x: 450, y: 142, ax: 140, w: 280, h: 36, touch: false },
    { ...well, x: 300, y: 196, w: 300, h: 214 },
    {
      is: 'scroller',
      x: 318,
      y: 214,
      w: 264,
      h: 180,
      horizontal: 'off',
      kids: [{ is: 'group', kids: [{ is: 'RichTextField', id: 'lblMsg', w: 264, size: 20, lineSpacing: 12, color: COLOR.text }] }],
    },
    { is: 'ScaleButton', id: 'btnEnter', skin: 'Button3Skin', fontSize: 24, label: '立即前往', x: 370, y: 436, w: 159, h: 59 },
    { is: 'ScaleButton', id: 'btnClose', skin: 'Button94Skin', right: 20, y: 20 },
  ],
} as const satisfies SkinData;

/** Shares the way on in the chat. */
export const MazeLXSkin = {
  w: 481,
  h: 340,
  kids: [
    frame('提示'),
    { ...well, x: 20, y: 66, w: 441, h: 172 },
    { is: 'RichTextField', id: 'LblMsg', x: 40, y: 92, w: 400, align: 'center', size: 20, lineSpacing: 10, color: COLOR.text },
    { is: 'checkBox', id: 'btnCheck', skin: 'CheckBox1Skin', label: '仅发布到公会聊天', cx: 0, y: 190 },
    { ...button, id: 'btnLX', label: '发布', cx: 0, y: 252 },
  ],
} as const satisfies SkinData;

/**
 * The height of 455 is exactly four rows of MazeRewardRenderSkin, 4 * 110 + 3 * 5. Another row
 * height or gap would cut the last visible row.
 */
export const MazeRewardSkin = {
  w: 550,
  h: 554,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'szgd_jltxt_jlyl_png', ...whole },
    {
      is: 'scroller',
      x: 21,
      y: 72,
      w: 508,
      h: 455,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'listRank', layout: 'column', gap: 5, rowClass: 'MazeRewardRender' }],
    },
  ],
} as const satisfies SkinData;

/**
 * The picture and the text for the floor are presets of one sample row and have to be set for the
 * others. lblProm ends at 184, 12 before the list, so a longer sentence needs more room or the
 * list a larger x. The list is scaled as a whole, so its gap of 20 appears as 18.
 */
export const MazeRewardRenderSkin = {
  w: 508,
  h: 110,
  kids: [
    rowGround,
    { is: 'image', id: 'imgRank', src: 'hxmz_txt_1_png', x: 14, y: 22, w: 120, h: 36 },
    { ...value, id: 'lblProm', text: '抵达第20层可开启', x: 14, y: 66, w: 170, size: 18 },
    { is: 'list', id: 'list', x: 196, y: 8, layout: 'row', gap: 20, scale: 0.9, rowClass: 'GridTipsItemView' },
  ],
} as const satisfies SkinData;

/**
 * The text wraps at 400 and starts at 180, below the picture that ends at 164. It has 72 before
 * the well ends at 252, enough for about two lines with their spacing; longer texts need a taller
 * well and a lower button.
 */
export const MazeTQTipsSkin = {
  w: 481,
  h: 354,
  kids: [
    frame('mgtq_title_viptq_png'),
    { ...well, x: 20, y: 66, w: 441, h: 186 },
    { is: 'image', src: 'mgtq_icn_tq_png', cx: 0, y: 80, w: 84, h: 84 },
    { ...caption, id: 'lblDesc', x: 40, y: 180, w: 400, align: 'center', lineSpacing: 8, wrap: true },
    { ...button, id: 'btnSure', label: '确定', cx: 0, y: 264 },
  ],
} as const satisfies SkinData;
