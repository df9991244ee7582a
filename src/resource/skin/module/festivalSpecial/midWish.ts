/*
 * Declares three skins as plain data: the wish page, the row its list names, and a popup that
 * shows seven wishes along a road. A shared piece is spread first and the keys written after it
 * replace its own, so the order inside each literal matters. In the row, the button's empty label,
 * the hidden cost and the hidden claimed picture share the right side, and code that finds them by
 * id has to switch between them. The road is worked out once, when the module loads: `stop` turns
 * an index into a place from `ROAD`.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, redDot, rowGround, whole } from '#skin/common/pieces';
import { amount, cells, coin, inLine } from '#skin/common/costs/parts';
import { digits, money } from '#skin/common/rewards/rechargeTiers';
import { grounds, rowsBelow, strip } from '../festival/pieces.ts';

/**
 * The currency on the left and the remaining time on the right stand on one line, both at y 217
 * and 36 high. The first is placed from the left edge and the second by `right: 16`, so each keeps
 * its outer edge while its text grows inwards. `currencyView` and `lbl_time` begin empty and show
 * nothing until they are filled through their ids. The list names its row class as a string, so
 * that name has to change together with the class.
 */
export const ActivityMidWishSkin = {
  w: 640,
  h: 1022,
  kids: [
    ...grounds('wsj_yw_bg_1_jpg', 'wsj_yw_bg_jpg'),
    { is: 'ScaleButton', id: 'btnRoad', skin: 'Button3Skin', label: '心愿之路', right: 14, y: 156, w: 132, h: 50 },
    strip,
    {
      ...inLine,
      id: 'grp',
      x: 14,
      y: 217,
      h: 36,
      gap: 2,
      kids: [
        { ...onPicture, id: 'currencyView', text: '', size: 18 },
        { ...digits, id: 'txt_y', text: 'y', scale: 0.7 },
        { ...coin, id: 'img_zs', w: 26, h: 26 },
      ],
    },
    {
      ...inLine,
      right: 16,
      y: 217,
      h: 36,
      gap: 0,
      kids: [
        { ...onPicture, text: '剩余时间：', size: 18 },
        { ...onPicture, id: 'lbl_time', text: '', size: 18, color: COLOR.time },
      ],
    },
    rowsBelow({ layout: 'column', gap: 6, rowClass: 'ActivityMidWishRender' }),
  ],
} as const satisfies SkinData;

/**
 * The free reward of a recharge goal. Once it is claimed, the row shows the second one with its price on the button.
 */
export const ActivityMidWishRenderSkin = {
  w: 618,
  h: 140,
  kids: [
    { ...rowGround, src: 'zcxb_bg_xb_png' },
    { ...inLine, id: 'grpMoney', x: 18, y: 6, h: 36, kids: [{ ...caption, text: '累充' }, money('txtRecharge'), { ...caption, text: '免费领取' }] },
    { ...caption, id: 'lblDes', text: '', x: 18, y: 13 },
    { ...cells, id: 'rewardList', x: 18, y: 44, gap: 12, scale: 0.8, row: 'GridItemSkin' },
    {
      is: 'group',
      id: 'grpBtn',
      right: 16,
      cy: 0,
      w: 150,
      h: 60,
      kids: [
        { is: 'ScaleButton', id: 'btnGet', skin: 'Button3Skin', label: '', ...whole },
        {
          ...inLine,
          id: 'grpCost',
          cx: 0,
          cy: 0,
          visible: false,
          kids: [
            { ...coin, id: 'imgCostIcon' },
            { ...amount, id: 'lblCost' },
          ],
        },
        { ...redDot, id: 'img_tip', right: 0, y: 0, visible: false },
      ],
    },
    { is: 'image', id: 'imgGet', src: 'bq_ylq_02_png', right: 34, cy: 0, touch: false, visible: false },
  ],
} as const satisfies SkinData;

// ---- all wishes on their way ----

const ROAD = { left: 46, right: 387, top: 92, step: 178 } as const;
/** The wishes alternate between left and right, two in each line. */
const stop = <const I extends number>(i: I) =>
  ({
    is: 'ActivityMidWishItemView',
    id: `wish${i}`,
    x: [ROAD.left, ROAD.right, ROAD.right, ROAD.left][i % 4]!,
    y: ROAD.top + ROAD.step * Math.floor(i / 2),
  }) as const;

/** A line leads from each wish to the next one. */
export const ActivityMidWishRoadSkin = {
  w: 544,
  h: 840,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '心愿之路', ...whole },
    { is: 'image', src: 'wsj_yw_bg_road_jpg', x: 18, y: 84, w: 508, h: 730 },
    stop(6),
    stop(5),
    stop(4),
    stop(3),
    stop(2),
    stop(1),
    stop(0),
  ],
} as const satisfies SkinData;
