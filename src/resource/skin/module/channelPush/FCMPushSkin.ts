/*
 * Lays out the popup of push-message options as plain data: two general switches in an upper
 * panel, then seven kinds of message in two columns of a lower one. The small helpers build all
 * the check boxes, so these share one shape and differ only in id, label and place.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

const [LEFT, RIGHT] = [44, 296];
const box = <const I extends string>(id: I, label: string, x: number, y: number) => ({ is: 'checkBox', id, skin: 'CheckBoxSkin', label, x, y }) as const;
/**
 * The number becomes part of the id, so `kind(4, …)` gives `select_fcm4`, kept as a literal type.
 * The numbers used skip 5, 6 and 9, so don't read them as positions.
 */
const kind = <const N extends number>(n: N, label: string, x: number, y: number) => box(`select_fcm${n}` as const, label, x, y);

/** Settings for push messages, with a check box for each kind. */
export const FCMPushSkin = {
  w: 560,
  h: 620,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '推送设置', w: 560, h: 620 },
    { ...well, x: 22, y: 84, w: 516, h: 130 },
    box('select_collectAd', '接收推送消息', LEFT, 96),
    box('select_nightPush', '夜间推送', LEFT, 154),
    { ...value, text: '21:00 — 次日 08:00', x: 296, y: 164, color: COLOR.quiet },
    { ...caption, text: '推送内容', x: 36, y: 232 },
    { ...well, x: 22, y: 262, w: 516, h: 236 },
    kind(1, '活动开启(*)', LEFT, 274),
    kind(2, '世界首领(*)', RIGHT, 274),
    kind(3, '公会战(*)', LEFT, 328),
    kind(4, '离线收益已满', RIGHT, 328),
    kind(7, '免费召唤', LEFT, 382),
    kind(8, '好友消息(*)', RIGHT, 382),
    kind(10, '版本更新', LEFT, 436),
    { ...value, id: 'lblDesc', x: 36, y: 518, w: 488, lineSpacing: 8, wrap: true },
  ],
} as const satisfies SkinData;
