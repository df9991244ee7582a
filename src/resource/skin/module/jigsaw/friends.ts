/*
 * Holds the jigsaw's log row and the popup for giving a chip to a friend, with the row for one
 * friend. The popup shows the chosen chip above a scrolling list, whose `rowClass` leads to the
 * friend row.
 */
import type { SkinData } from '#engine';
import { nameLine, playerMarks } from '#skin/common/players/marks';
import { COLOR } from '#skin/common/colors';
import { caption, rowGround, value, whole } from '#skin/common/pieces';
import { timeText } from '#skin/common/controls/timeText';

/**
 * 370 must match the width of the scroller in `ActivityJigsawLogSkin`.
 */
export const ActivityJigsawLogRenderSkin = timeText(370, 76);

/**
 * The chip is 88 high and ends at 182, so the list can start at 188. `empty` lies over the list's
 * area and starts hidden.
 */
export const ActivityJigsawFriendSkin = {
  w: 540,
  h: 653,
  kids: [
    { is: 'PopupTipsBackPlaneView', id: 'bgView', skin: 'PopupTipsBackPlaneSkin', title: '赠送拼图', ...whole },
    { ...caption, id: 'lblTips', text: '选择一个好友，赠送', cx: 0, y: 66, w: 400, align: 'center' },
    { is: 'ActivityJigsawRender', id: 'itemView', skin: 'ActivityJigsawRenderSkin', cx: 0, y: 94 },
    {
      is: 'scroller',
      cx: 0,
      y: 188,
      w: 500,
      h: 448,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstFriend', layout: 'column', gap: 6, virtual: true, rowClass: 'ActivityJigsawFRender' }],
    },
    { is: 'MaxLimitView', id: 'empty', skin: 'MaxLimitSkin', maxDesc: '暂无好友', cx: 0, y: 380, visible: false },
  ],
} as const satisfies SkinData;

/** A second place for the mark of a privilege card. It always stays empty. */
const spareMark = { is: 'image', id: 'imgyue', inLayout: false } as const;
/**
 * Labels and values stand apart, not in a row layout, so a longer label needs its value moved: the
 * values start at 196 and 178, one character of size 18 apart.
 */
const line = { ...caption, x: 112, size: 18 } as const;

/**
 * Name and marks sit in nested lines, so the marks follow a name of any length. `spareMark` is out
 * of the layout and takes no room there. `btnSearch` is the button that gives.
 */
export const ActivityJigsawFRenderSkin = {
  w: 500,
  h: 110,
  kids: [
    rowGround,
    { is: 'DressfaceView', id: 'boxFace', skin: 'DressfaceSkin', x: 18, y: 12, scale: 0.85, touch: false },
    {
      ...nameLine,
      x: 112,
      y: 12,
      kids: [
        { ...caption, id: 'lblName', size: 22 },
        { ...nameLine, id: 'grpVip', kids: [...playerMarks, spareMark] },
      ],
    },
    { ...line, text: '勇者等级:', y: 46 },
    { ...value, id: 'lblLvl', x: 196, y: 46, size: 18 },
    { ...line, text: '战斗力:', y: 74 },
    { ...value, id: 'lblFight', x: 178, y: 74, size: 18, color: COLOR.highlight },
    { is: 'image', id: 'imgWed', src: 'gz_icn_jh_png', x: 12, y: 8, scale: 0.85, touch: false, visible: false },
    { is: 'ScaleButton', id: 'btnSearch', skin: 'Button3Skin', label: '赠送', right: 16, cy: 0, w: 110, h: 48 },
  ],
} as const satisfies SkinData;
