/*
 * Lays out the three forms around comments: writing one, reporting one and reading the notice.
 * Report and notice put their text in a scroller, so its length does not move the fields and
 * buttons below. Inputs, counters and buttons are reached by id, and the texts with {0} are
 * patterns that code has to fill.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

/**
 * Report form and notice add their own place and label; a differing skin must follow the spread.
 */
const button = { is: 'ScaleButton', skin: 'Button3Skin', w: 154, h: 60 } as const;
/**
 * Has no width, so the user sets one that fits its scroller.
 */
const text = { is: 'RichTextField', id: 'lbl_content', size: 20, lineSpacing: 8, color: COLOR.text } as const;

/**
 * Name and remaining count stand in a row layout, so the count moves right when the name is long.
 * The input has the same rectangle as the ground under it; change both together.
 */
export const CommentInputSkin = {
  w: 560,
  h: 370,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '评论', w: 560, h: 370 },
    {
      is: 'group',
      x: 30,
      y: 68,
      layout: 'row',
      gap: 6,
      touch: false,
      kids: [
        { ...caption, id: 'txtName', text: '请输入{0}的评论内容', size: 22, stroke: 2, strokeColor: COLOR.ink },
        { ...value, id: 'txtNum', text: '(剩余{0}字)', size: 22, stroke: 2, strokeColor: COLOR.ink },
      ],
    },
    { ...well, x: 27, y: 100, w: 505, h: 188 },
    { is: 'input', id: 'input', skin: 'TextInput5Skin', multiline: true, x: 27, y: 100, w: 505, h: 188 },
    { ...button, id: 'btnPublish', label: '发布', cx: 0, y: 292 },
  ],
} as const satisfies SkinData;

/**
 * Fills two columns by parity and halves n for the line: n = 3 gives x 48 + 250 = 298, y 296 + 50
 * = 346 and the id select3. Numbers above 3 would start at 396 and run into the input at 400.
 */
const reason = <const N extends number>(n: N, label: string) =>
  ({ is: 'checkBox', id: `select${n}`, skin: 'CheckBox2Skin', label, x: 48 + (n % 2) * 250, y: 296 + Math.floor(n / 2) * 50 }) as const;

/**
 * The quoted comment scrolls within 134, so a long one cannot cover the reasons. The counter at
 * 562 sits between the input, which ends at 556, and the buttons at 598.
 */
export const CommentReportSkin = {
  w: 560,
  h: 690,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '举报', w: 560, h: 690 },
    { ...caption, id: 'txt_jb', x: 30, y: 88, size: 22 },
    { ...well, x: 24, y: 122, w: 512, h: 154 },
    { is: 'scroller', x: 38, y: 132, w: 484, h: 134, horizontal: 'off', kids: [{ is: 'group', kids: [{ ...text, w: 484 }] }] },
    reason(0, '广告或诈骗'),
    reason(1, '辱骂或骚扰'),
    reason(2, '违法或低俗'),
    reason(3, '其他原因'),
    { is: 'input', id: 'input', skin: 'TextAreaSkin', multiline: true, x: 24, y: 400, w: 512, h: 156 },
    { ...value, id: 'txtLimit', right: 30, y: 562, size: 18 },
    { ...button, id: 'btnReport', skin: 'Button4Skin', label: '评论须知', x: 92, y: 598 },
    { ...button, id: 'btnCommit', label: '提交', x: 314, y: 598 },
  ],
} as const satisfies SkinData;

/**
 * The text is 8 narrower than its scroller, and the scroller ends at 550, 10 above the button.
 */
export const CommentNoticeSkin = {
  w: 563,
  h: 652,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'pl_title_jbxz_png', w: 563, h: 652 },
    { is: 'scroller', x: 30, y: 88, w: 510, h: 462, horizontal: 'off', kids: [{ is: 'group', kids: [{ ...text, w: 502 }] }] },
    { ...button, id: 'btnCommit', label: '确定', cx: 0, y: 560 },
  ],
} as const satisfies SkinData;
