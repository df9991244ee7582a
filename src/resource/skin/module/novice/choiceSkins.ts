/*
 * Lays out four separate windows of the opening chapters: choosing a goddess, signing a contract,
 * choosing between weapon and clothes, and receiving wings. They share style pieces but no ids
 * that need to agree, apart from the three image ids that aboutGoddess brings into the first.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well } from '#skin/common/pieces';
import { aboutGoddess } from './parts.ts';

/**
 * The three heads stand 140 apart, at 126, 266 and 406, and their ids count from 0.
 */
const head = { is: 'GodSelectItemView', y: 760 } as const;
/**
 * Drawn pointing right. The left one is mirrored about its x, so it covers 44 to 96, while the
 * right one covers 544 to 596; both keep 44 from the edge.
 */
const arrow = { is: 'image', src: 'xsrw_icn_jt_png', y: 788, w: 52, h: 52 } as const;
const choice = { is: 'ScaleButton', skin: 'Button46Skin', icon: 'npc_btn_an_png', cx: 0, w: 154, h: 60 } as const;

/**
 * The text block from 596 is 148 high and ends at 744, 16 above the heads.
 */
export const GodSelectSkin = {
  w: 640,
  h: 980,
  kids: [
    { is: 'group', id: 'com_god', x: 320, y: 400, scale: 0.72 },
    { is: 'image', src: 'xsyd_xzzy_title_png', cx: 0, y: 0 },
    ...aboutGoddess(596),
    { ...head, id: 'god_head0', x: 126 },
    { ...head, id: 'god_head1', x: 266 },
    { ...head, id: 'god_head2', x: 406 },
    { ...arrow, id: 'img_left', x: 96, scaleX: -1 },
    { ...arrow, id: 'img_right', x: 544 },
    { is: 'ScaleButton', id: 'btnActive', skin: 'Button3Skin', label: '选择', cx: 0, y: 900, w: 190, h: 60 },
  ],
} as const satisfies SkinData;

/**
 * The button's anchor is its middle: ax 95 is half of 190, and x 260 is half of the popup. A new
 * width needs a new ax. The icon sits 6 inside its coloured frame on all sides.
 */
export const QiYueSkin = {
  w: 520,
  h: 420,
  kids: [
    { is: 'image', src: 'xsyd_qdqy_panel_png', w: 520, h: 420 },
    { is: 'image', id: 'img_title', cx: 0, y: 30 },
    { is: 'image', src: 'color_5_png', cx: 0, y: 96, w: 124, h: 124 },
    { is: 'image', id: 'img_icon', cx: 0, y: 102, w: 112, h: 112 },
    { ...caption, id: 'lbl_name', cx: 0, y: 232, size: 24, bold: true },
    { is: 'ScaleButton', id: 'btn_qianYue', skin: 'Button3Skin', label: '签订契约', x: 260, y: 279, w: 190, h: 60, ax: 95 },
    { ...value, id: 'lbl_time', cx: 0, y: 356, color: COLOR.time },
  ],
} as const satisfies SkinData;

export const SelectEquipSkin = {
  w: 481,
  h: 400,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '选择', w: 481, h: 400 },
    { ...well, x: 14, y: 66, w: 453, h: 84 },
    { ...value, text: '来自神恩庇佑的装备，请告诉我你的选择', cx: 0, y: 97 },
    { ...choice, id: 'btn_selectEquip', label: '选武器', y: 168 },
    { ...choice, id: 'btn_selectCloth', label: '选衣服', y: 244 },
    { ...value, id: 'lbl_time', text: '(0s)后自动选择衣服', cx: 0, y: 326 },
  ],
} as const satisfies SkinData;

/**
 * The wings come before the lower plate and its label, which therefore stay readable on top. That
 * label has the plate's height of 44, so its text is centred on it.
 */
export const WingActPalSkin = {
  w: 640,
  h: 680,
  kids: [
    { is: 'image', src: 'xshy_bg_01_png', w: 640, h: 680 },
    { is: 'image', src: 'panel_mz_png', cx: 0, y: 36, w: 320, h: 56 },
    { is: 'image', id: 'img_name', src: 'xshy_txt_shzy_png', cx: 0, y: 38 },
    { is: 'group', id: 'grp_wing', x: 320, y: 500, scale: 1.6, touch: false },
    { is: 'image', src: 'panel_mz_png', cx: 0, y: 470, w: 240, h: 44 },
    { ...onPicture, id: 'lbl_lookProp', text: '查看属性详情', cx: 0, y: 470, h: 44, valign: 'middle' },
    { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '领取', cx: 0, y: 530, w: 210, h: 60 },
    { ...onPicture, id: 'lbl_des', text: '首充可立即领取', cx: 0, y: 608, color: COLOR.highlight },
  ],
} as const satisfies SkinData;
