/*
 * Lays out the window shown after a lost fight. The outer skin holds the ground, an effect and the
 * buttons; the message, rewards and ways to improve are in a second skin, 460 high, which ends 8
 * above the button row at 468. In that second skin grp_Rwd and grp_Des overlap and both start
 * visible, so the code must show the rewards or the line that says there are none. The ground has
 * its anchor at half its height, so its top is at 0 and a change of vertical scale would open it
 * from the middle.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';

/**
 * A label of this file's own, not the caption of the common pieces. Values written after the
 * spread win: txtStr turns it into a RichTextField in another colour this way, and putting the
 * spread last would undo that.
 */
const caption = { is: 'label', size: 20, color: COLOR.caption, stroke: 1.2 } as const;
/**
 * Skin, label and cx are added by the user. btnExit stands 110 right of the centre, as far as
 * linkProp stands to the left.
 */
const button = { is: 'ScaleButton', w: 154, h: 60, fontSize: 24 } as const;

/** A fight was lost. */
export const BattleFailSkin = {
  w: 572,
  h: 560,
  kids: [
    { is: 'image', id: 'img_bg', src: 'js_bg_ysw_png', x: 0, y: 280, ay: 280, w: 572, h: 560, grid: [60, 60, 291, 170] },
    { is: 'group', id: 'grpEffect', x: 286, y: 66, touch: false, touchKids: false },
    { is: 'FailSameView', id: 'subView', x: 0, y: 0 },
    {
      is: 'group',
      id: 'grpButtons',
      x: 0,
      y: 468,
      w: 572,
      h: 60,
      through: true,
      kids: [
        { is: 'BattlePropBtnView', id: 'linkProp', cx: -110 },
        { ...button, id: 'btnExit', skin: 'Button4Skin', label: '离开', cx: 110 },
      ],
    },
  ],
} as const satisfies SkinData;

/** How it was lost, what was gained all the same, and what would help. */
export const FailSameSkin = {
  w: 572,
  h: 460,
  kids: [
    {
      is: 'group',
      id: 'grpTop',
      w: 572,
      y: 124,
      h: 30,
      kids: [{ ...caption, is: 'RichTextField', id: 'txtStr', x: 36, w: 500, align: 'center', color: COLOR.text }],
    },
    {
      is: 'group',
      id: 'grp_Rwd',
      w: 572,
      y: 172,
      h: 130,
      kids: [
        {
          is: 'scroller',
          x: 60,
          y: 8,
          w: 452,
          h: 116,
          vertical: 'off',
          kids: [{ is: 'list', id: 'rwdhList', layout: 'row', gap: 18, rowClass: 'GridTipsItemView' }],
        },
      ],
    },
    { is: 'group', id: 'grp_Des', w: 572, y: 206, h: 30, kids: [{ ...caption, text: '这次没有获得奖励', cx: 0, cy: 0, color: 0x9a93b8 }] },
    {
      is: 'group',
      id: 'grpWay',
      w: 572,
      y: 312,
      h: 140,
      kids: [
        { ...caption, text: '提升实力', cx: 0, y: 0 },
        { is: 'list', id: 'lstWay', cx: 0, y: 34, layout: 'row', gap: 14, rowClass: 'BattleLinkRender' },
      ],
    },
  ],
} as const satisfies SkinData;

/** A module that makes the player stronger. */
export const BattleLinkRenderSkin = { w: 100, h: 100, kids: [{ is: 'BtnGetWayRender', id: 'btnWay', cx: 0, y: 0 }] } as const satisfies SkinData;
