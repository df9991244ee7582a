/*
 * Describes three popups with input: one to change a name, one to write to support and one to
 * report a player. The last two are built from the same two helpers, a grid of numbered reasons
 * and a letter block with text, limit and button. Because the helpers also set the ids, both
 * popups offer their parts under the same names. The number given to a reason decides both its id
 * and its place in the grid.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, value, well } from '#skin/common/pieces';

/**
 * boxCost is a centred row, so it stays in the middle whatever the width of the cost. The buttons
 * leave 66 px on both sides, as 260 + 154 = 414 and 480 - 414 = 66.
 */
export const ReviseNameSkin = {
  w: 480,
  h: 330,
  kids: [
    { is: 'PopupTipsBackPlaneView', title: '修改名字', w: 480, h: 330 },
    { is: 'input', id: 'lblName', prompt: '请输入想要修改的名字', cx: 0, y: 92, w: 380, h: 56 },
    {
      is: 'group',
      id: 'boxCost',
      cx: 0,
      y: 168,
      h: 52,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...caption, text: '消耗', touch: false },
        { is: 'image', id: 'imgIcon', w: 48, h: 48 },
        { ...value, id: 'lblCost', touch: false },
      ],
    },
    { is: 'ScaleButton', id: 'btnCal', skin: 'Button4Skin', label: '取消', x: 66, y: 238, w: 154, h: 60, fontSize: 24 },
    { is: 'ScaleButton', id: 'btnSure', skin: 'Button3Skin', label: '确定', x: 260, y: 238, w: 154, h: 60, fontSize: 24 },
  ],
} as const satisfies SkinData;

/** A check box with a reason. Two fit side by side. */
const reason = <const N extends number>(n: N, label: string, top: number) =>
  ({ is: 'checkBox', id: `select${n}` as const, skin: 'CheckBox1Skin', label, x: 44 + (n % 2) * 246, y: top + Math.floor(n / 2) * 46, w: 230, h: 36 }) as const;

/**
 * Returns a list to be spread, not a group, so the coordinates are those of the popup. The block
 * ends at top + 276, and the popup's height must leave room for that.
 */
const letter = (top: number) =>
  [
    { is: 'input', id: 'input', multiline: true, lineBreaks: true, x: 30, y: top, w: 500, h: 190 },
    { ...value, id: 'txtLimit', right: 44, y: top + 198, size: 18, color: COLOR.quiet },
    { is: 'ScaleButton', id: 'btnCommit', skin: 'Button3Skin', cx: 0, y: top + 216, w: 154, h: 60, fontSize: 24 },
  ] as const;

/**
 * Reason 3 lands in the right column of the second row: x is 44 + 246 = 290 and y is 128 + 46 =
 * 174. It ends at 210, inside the well that ends at 222.
 */
export const ContactGmSkin = {
  w: 560,
  h: 580,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'lxgm_title_lxgm_png', w: 560, h: 580 },
    { ...caption, id: 'txt1', x: 36, y: 88 },
    { ...well, x: 30, y: 118, w: 500, h: 104 },
    reason(0, '充值问题', 128),
    reason(1, '登录问题', 128),
    reason(2, '游戏异常', 128),
    reason(3, '意见建议', 128),
    { ...caption, id: 'txt2', x: 36, y: 234 },
    ...letter(264),
  ],
} as const satisfies SkinData;

/**
 * The fifth reason opens a third row at 196 + 2 * 46 = 288, which is why this well is taller than
 * the one for contact.
 */
export const RewardReportSkin = {
  w: 560,
  h: 714,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: 'jbyj_title_jbyj_png', w: 560, h: 714 },
    { ...caption, id: 'txt1', x: 36, y: 104 },
    { is: 'input', id: 'lblName', x: 150, y: 90, w: 380, h: 48 },
    { is: 'RichTextField', id: 'txt2', x: 36, y: 152, w: 490, size: 18, color: COLOR.quiet, wrap: true },
    { ...well, x: 30, y: 186, w: 500, h: 152 },
    reason(0, '使用外挂', 196),
    reason(1, '言语辱骂', 196),
    reason(2, '散布广告', 196),
    reason(3, '线下交易', 196),
    reason(4, '其他违规', 196),
    { ...caption, text: '补充说明', x: 36, y: 350 },
    ...letter(380),
  ],
} as const satisfies SkinData;
