/*
 * Lays out the bounty popups for difficulty and rewards, and the display of the fight itself. Both
 * popups repeat a block through a helper that takes the ids as arguments, which keeps each id
 * unique and literally typed.
 */
import type { SkinData } from '#engine';
import { bossArea, damageList, displaySize, fieldButton, ownDamageText } from '#skin/common/battle/displays';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/** A difficulty and how often it brings each quality. */
const odds = <const Box extends string, const Name extends string, const Text extends string, const Bonus extends string>(
  box: Box,
  name: Name,
  text: Text,
  bonus: Bonus,
  x: number,
) =>
  ({
    is: 'group',
    id: box,
    x,
    y: 108,
    w: 210,
    h: 262,
    kids: [
      { ...well, ...whole },
      { ...value, id: name, text: '当前等级：', cx: 0, y: 14 },
      { ...value, id: bonus, text: '难度赏金提升：', cx: 0, y: 46, size: 18 },
      { ...value, id: text, x: 40, y: 84, lineSpacing: 12 },
    ],
  }) as const;

/**
 * The two boxes are 210 wide at x 26 and 254, giving margins of 26 and a gap of 18 in a width of
 * 490. The title is plain words here, whereas other popups give the name of a picture.
 */
export const XSTaskPowerSkin = {
  w: 490,
  h: 400,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '悬赏难度', ...whole },
    { is: 'image', src: 'xsrw_txt_gwsxgl_png', cx: 0, y: 70 },
    odds('boxCur', 'lblCurLv', 'lblCurDesc', 'lblCurP', 26),
    odds('boxNext', 'lblNextLv', 'lblNextDesc', 'lblNextP', 254),
  ],
} as const satisfies SkinData;

/**
 * Returns a flat list of kids, not a group, so callers spread it and y is a popup coordinate. The
 * block is 150 high: y 66 ends at 216, and the next one at 226 leaves a gap of 10.
 */
const rewards = <const Id extends string>(text: string, id: Id, y: number) =>
  [
    { ...well, x: 22, y, w: 456, h: 150 },
    { ...caption, text, cx: 0, y: y + 8 },
    {
      is: 'scroller',
      x: 28,
      y: y + 36,
      w: 444,
      h: 110,
      vertical: 'off',
      kids: [{ is: 'list', id, layout: 'row', gap: 20, padding: [2, 10, 0, 10], scale: 0.9, rowClass: 'GridTipsItemView' }],
    },
  ] as const;

export const XSTaskFightRwdSkin = {
  w: 500,
  h: 410,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', title: '奖励', ...whole },
    ...rewards('归属勇者', 'lstRwd0', 66),
    ...rewards('协助勇者', 'lstRwd1', 226),
  ],
} as const satisfies SkinData;

/**
 * ownDamageText yields several elements and is spread, while damageList and fieldButton are single
 * objects that get their position added. dieGrp comes last so that it covers the rest of the
 * fight.
 */
export const XSTaskFightSkin = {
  ...displaySize,
  kids: [
    bossArea([
      ...ownDamageText(232, 2),
      { ...onPicture, id: 'lblDPS', x: 14, y: 259, size: 18, touch: false },
      { ...damageList, x: 6, y: 282 },
      { ...fieldButton('btnReward', 'sjboss_btn_jlyl_png', '奖励'), x: 566, y: 136 },
      { ...fieldButton('btnHelp', 'sy_btn_yq_png', '邀请协助'), x: 494, y: 136 },
    ]),
    { is: 'BossTargetView', id: 'bossView', right: 2, y: 226 },
    { ...onPicture, id: 'lblTm', right: 12, y: 356, size: 18, color: COLOR.highlight, touch: false },
    { is: 'NormalDieView', id: 'dieGrp', cx: -20, cy: 30 },
  ],
} as const satisfies SkinData;
