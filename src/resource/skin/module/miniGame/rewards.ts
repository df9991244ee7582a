/*
 * Lays out five popups that mostly follow one pattern: a frame, a banner, then text or numbered
 * steps, and in three of them a sideways list of rewards above a claim button. The small helpers
 * take a y and fix the rest, so blocks are stacked by hand and a taller block means moving those
 * below it.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { openFrame } from '#skin/common/frame/popups';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';

/**
 * H belongs to the first skin alone. The others write their height twice, as h and as an argument
 * of openFrame, and the two must agree or the frame won't fit the popup.
 */
const [W, H] = [560, 620];
/**
 * Leaves out y and label for the skin to add. The id is fixed, so a skin can hold one such button.
 */
const button = { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', cx: 0, w: 172, h: 60, fontSize: 24 } as const;
/**
 * Ends at 84 + 150 = 234, so what follows starts at 244 or lower.
 */
const picture = (src: string) => ({ is: 'image', src, x: 30, y: 84, w: 500, h: 150, touch: false }) as const;
/**
 * The type parameter keeps the id as a literal such as 'lstRwd' instead of widening it to string.
 */
const goods = <const I extends string>(id: I, y: number) =>
  ({ is: 'scroller', x: 42, y, w: 476, h: 108, vertical: 'off', kids: [{ is: 'list', id, layout: 'row', gap: 16, rowClass: 'GridTipsItemView' }] }) as const;

export const QQCaiQianSkin = {
  w: W,
  h: H,
  kids: [
    ...openFrame('彩签有礼', W, H),
    picture('qqcq_banner_png'),
    { ...well, x: 30, y: 244, w: 500, h: 110 },
    { ...value, id: 'txtInfo', x: 50, y: 260, w: 460, lineSpacing: 8, wrap: true },
    { ...caption, text: '奖励', x: 34, y: 368 },
    goods('rwdList', 402),
    { ...button, y: 526, label: '领取' },
  ],
} as const satisfies SkinData;

/**
 * The number also picks the image: step 2 shows wxgz_txt_2_png. It gives an array of two siblings,
 * so callers must spread it.
 */
const step = (n: number, text: string, y: number) =>
  [
    { is: 'image', src: `wxgz_txt_${n}_png`, x: 48, y, w: 34, h: 34, touch: false },
    { ...value, text, x: 96, y: y + 7 },
  ] as const;

export const WxminiGzhSkin = {
  w: W,
  h: 690,
  kids: [
    ...openFrame('关注有礼', W, 690),
    picture('wxgz_banner_png'),
    { ...well, x: 30, y: 244, w: 500, h: 178 },
    ...step(1, '点击右上角菜单，选择“关于”', 262),
    ...step(2, '找到“相关公众号”并关注', 314),
    ...step(3, '回到游戏，领取奖励', 366),
    { ...caption, text: '奖励', x: 34, y: 436 },
    goods('lstRwd', 470),
    { ...button, y: 596, label: '领取奖励' },
  ],
} as const satisfies SkinData;

/** A tap beside the content closes it. */
export const WxBindPhoneSkin = {
  w: W,
  h: 560,
  through: true,
  kids: [
    {
      is: 'group',
      id: 'group_content',
      ...whole,
      kids: [
        ...openFrame('绑定手机', W, 560),
        picture('wxsj_banner_png'),
        { ...onPicture, text: '绑定手机，账号更安全', x: 54, y: 108, size: 22 },
        { ...caption, text: '奖励', x: 34, y: 256 },
        { ...well, x: 30, y: 286, w: 500, h: 128 },
        goods('lstRwd', 296),
        { ...button, y: 450, label: '领取奖励' },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * One group per instruction, 92 high. The calls are 98 apart (246, 344, 442), leaving gaps of 6;
 * the last ends at 534 of 570, so a fourth needs a taller popup.
 */
const how = (n: number, text: string, y: number) =>
  ({
    is: 'group',
    x: 24,
    y,
    w: 512,
    h: 92,
    touch: false,
    touchKids: false,
    kids: [
      rowGround,
      { is: 'image', src: `wxsc_icn_${n}_png`, x: 18, cy: 0, w: 60, h: 60 },
      { ...value, text, x: 98, cy: 0, w: 390, wrap: true, lineSpacing: 6 },
    ],
  }) as const;

/**
 * Has no list and no claim button, as the third instruction tells the player that the reward comes
 * by itself.
 */
export const WxminiShoucangSkin = {
  w: W,
  h: 570,
  kids: [
    ...openFrame('收藏有礼', W, 570),
    picture('wxsc_banner_png'),
    how(1, '点击右上角的“…”，打开菜单', 246),
    how(2, '选择“添加到我的小程序”', 344),
    how(3, '下次从“我的小程序”进入游戏，奖励自动发放', 442),
  ],
} as const satisfies SkinData;

export const WxJiaQunSkin = {
  w: 520,
  h: 640,
  kids: [
    ...openFrame('加入群聊', 520, 640),
    { is: 'image', src: 'wxjq_1_png', cx: 0, y: 72, scale: 0.6 },
    { ...value, text: '长按保存图片，扫码加入玩家群', cx: 0, y: 590, color: COLOR.text },
  ],
} as const satisfies SkinData;
