/*
 * Layout of the popup with gifts for reached goals and of one row in it. Two tabs sit above a
 * single list, so both kinds of gift pass through the same list and row class. The label for an
 * empty list starts hidden and has to be switched on by code.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { onPicture, rowGround, value } from '#skin/common/pieces';
import { amount, cells, coin, inLine } from '#skin/common/costs/parts';

/**
 * The tag sets the position too: tag 1 stands at 156, and with a width of 150 the tabs are 6
 * apart. Tags should therefore run from 0 without holes.
 */
const tab = (tag: number, label: string) => ({ is: 'TabBtn', skin: 'TabBtn7Skin', tag, label, x: tag * 156, w: 150, h: 46 }) as const;

export const ReachGiftSkin = {
  w: 544,
  h: 852,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'module_title_99_png', w: 544, h: 852 },
    { is: 'image', id: 'imgBg', src: 'dbfl_bg_1_jpg', x: 20, y: 84, w: 505, h: 170 },
    { ...onPicture, text: '达成目标\n豪礼相赠', x: 44, y: 110, size: 34, bold: true, color: COLOR.caption, stroke: 3, lineSpacing: 8 },
    { is: 'ActivityConsumeTipView', id: 'txtTips', x: 30, y: 220, w: 260, h: 28 },
    { is: 'TabBar', id: 'tabBtn', x: 22, y: 262, h: 46, kids: [tab(0, '达标豪礼'), tab(1, '达标回馈')] },
    { is: 'scroller', x: 20, y: 314, w: 505, h: 510, kids: [{ is: 'list', id: 'list', layout: 'column', gap: 4, rowClass: 'ReachGiftRender' }] },
    { ...value, color: COLOR.quiet, id: 'lblNone', text: '暂无礼包', cx: 0, y: 540, visible: false },
  ],
} as const satisfies SkinData;

/**
 * The cost line, the button and the received mark share the right side of the row. The mark
 * overlaps the button, so the two are alternatives; its touch is off, so it takes no presses
 * itself.
 */
export const ReachGiftRenderSkin = {
  w: 505,
  h: 140,
  kids: [
    rowGround,
    { ...onPicture, id: 'txt_name', x: 18, y: 16 },
    { ...cells, id: 'rewardList', x: 18, y: 46, gap: 10, scale: 0.8 },
    { ...inLine, id: 'grp_zs', cx: 168, y: 32, h: 32, kids: [coin, { ...amount, id: 'lblOriginal' }] },
    { is: 'ScaleButton', id: 'btnBuy', skin: 'Button3Skin', label: '领取', right: 16, y: 68, w: 136, h: 56 },
    { is: 'image', id: 'imgGet', src: 'bq_ylq_02_png', right: 30, cy: 10, touch: false },
  ],
} as const satisfies SkinData;
