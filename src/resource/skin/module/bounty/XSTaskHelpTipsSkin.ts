/*
 * Lays out a small dialog that asks whether to invite helpers, with a check box for also posting
 * to the guild chat.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { value, well, whole } from '#skin/common/pieces';

/**
 * Centred 100 either side of the middle, two buttons 154 wide leave a gap of 200 - 154 = 46.
 */
const button = { is: 'ScaleButton', bottom: 28, w: 154, h: 60 } as const;

export const XSTaskHelpTipsSkin = {
  w: 480,
  h: 310,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: 'xsrw_title_xzxz_png', ...whole },
    { ...well, x: 22, y: 66, w: 436, h: 142 },
    { ...value, text: '是否发布消息邀请其他人来协助挑战呢？', cx: 0, y: 84 },
    { ...value, id: 'txtPerson', text: '最多可邀请2人进入', cx: 0, y: 116, size: 18, color: COLOR.caption },
    { is: 'checkBox', id: 'btnCheck', label: '同步发送消息到公会聊天', skin: 'CheckBox1Skin', cx: 0, y: 156 },
    { ...button, id: 'btncal', skin: 'Button4Skin', label: '取消', cx: -100 },
    { ...button, id: 'btnSure', skin: 'Button3Skin', label: '确定', cx: 100 },
  ],
} as const satisfies SkinData;
