/*
 * Lays out rows that offer a reward for reaching a goal, and small cards to pick a boss or an
 * item. A claim row stacks its grounds, the goal, the reward cells, the button and the stamp.
 * Button and stamp share one spot, and the stamp starts hidden, so the code behind the row
 * switches between them. The shared pieces leave out the vertical place, which each row sets to
 * suit its height.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, unlitDot, value } from '#skin/common/pieces';

// The pieces of a row that is claimed; other features' rows may use them, too.

export const claimButton = { is: 'ScaleButton', id: 'btn', skin: 'Button3Skin', label: '领取', right: 20, w: 128, h: 50 } as const;
/**
 * `cx` puts the stamp on the middle of the claim button, but only in a row 618 wide: 309 + 225 =
 * 534, and the button's centre is 618 - 20 - 64 = 534. In another width the two drift apart,
 * because the button is placed from the right edge.
 */
export const claimedStamp = { is: 'image', id: 'imgHas', src: 'bq_ylq_02_png', cx: 225, touch: false, visible: false } as const;
/**
 * Rows may replace the id: `ActivityList4RenderSkin` and `ActivityList5RenderSkin` call it `list`,
 * so their code can't look for `listRwd`.
 */
export const rewardCells = { is: 'list', id: 'listRwd', layout: 'row', gap: 10, rowClass: 'GridTipsItemView', x: 20 } as const;

/**
 * Lies over the plain `rowGround` that the rows put first. It has an id, so code can reach it.
 */
const ground = { ...rowGround, id: 'imgBg', src: 'hddt_bg_lbdk01_png' } as const;
const title = { ...caption, id: 'lblTitle', size: 22 } as const;
const deco = { ...caption, id: 'lblDeco', text: '可领取', size: 22 } as const;
const currency = { is: 'ActivityCurrencyTypeView', id: 'currencyView' } as const;

/** A line that names the goal, above the rewards and the button. */
const goalRow = <const G extends object, const T extends readonly object[]>(h: number, bg: G, goal: T) =>
  ({
    w: 618,
    h,
    kids: [
      rowGround,
      bg,
      { is: 'group', x: 20, y: 10, h: 32, layout: 'row', gap: 4, valign: 'middle', kids: goal },
      { ...rewardCells, y: 46 },
      { ...claimButton, cy: 10 },
      { ...claimedStamp, cy: 10 },
    ],
  }) as const;

/**
 * The goal's kids stand in a row in this order, so the number pushes the closing words to the
 * right as it grows. The line ends at 10 + 32 = 42, and the rewards start at 46.
 */
export const ActivityList1RenderSkin = goalRow(160, ground, [
  title,
  { is: 'image', src: 'itemIcon_1_png', scale: 0.4 },
  { ...value, id: 'lblValue', size: 22, color: 0xffd266 },
  deco,
]) satisfies SkinData;
/**
 * `currencyView` takes the place of the fixed icon and number.
 */
export const ActivityList3RenderSkin = goalRow(160, ground, [title, currency, deco]) satisfies SkinData;
export const ActivityList6RenderSkin = goalRow(162, { ...ground, src: 'hflc_bg_lbdb_png' }, [title, currency, { ...deco, text: '' }]) satisfies SkinData;

/**
 * The day count is centred at 225, above the button, whose centre has the same offset.
 */
export const ActivityList4RenderSkin = {
  w: 618,
  h: 132,
  kids: [
    rowGround,
    ground,
    { ...rewardCells, id: 'list', y: 14 },
    {
      is: 'group',
      cx: 225,
      y: 12,
      h: 44,
      layout: 'row',
      gap: 2,
      valign: 'middle',
      kids: [
        { ...caption, id: 'lblTitle', text: '累计充值' },
        { is: 'bitmapLabel', id: 'fntDay', font: 'js_numb_fnt', letterSpacing: -6, text: '1' },
        { ...caption, id: 'lblTitle0', text: '天' },
      ],
    },
    { ...claimButton, y: 64 },
    { ...claimedStamp, cy: 24 },
  ],
} as const satisfies SkinData;

/**
 * The title is bound to the right edge of its group, 156 from the row's edge. The button reaches
 * to 20 + 128 = 148, so 8 stay free, and a longer title grows to the left, towards the rewards.
 */
export const ActivityList5RenderSkin = {
  w: 618,
  h: 132,
  kids: [
    rowGround,
    ground,
    { ...rewardCells, id: 'list', y: 24, scale: 0.8 },
    { is: 'group', id: 'group_title', right: 156, cy: 0, w: 150, h: 30, touch: false, kids: [{ ...caption, id: 'lblTitle', right: 0, cy: 0 }] },
    { ...claimButton, cy: 0 },
    { ...claimedStamp, cy: 0 },
  ],
} as const satisfies SkinData;

/** A boss among several. */
export const ActivityBossRenderSkin = {
  w: 140,
  h: 160,
  kids: [
    {
      is: 'group',
      cx: 0,
      w: 130,
      h: 130,
      kids: [
        { is: 'image', src: 'sjboss_bstx_png', cx: 0, cy: 0 },
        { is: 'image', id: 'imgSelect', src: 'sjboss_bstx03_png', w: 130, h: 130, visible: false },
        { is: 'image', id: 'iconBoss', src: 'body_head_500_png', cx: 0, cy: 0 },
        { is: 'image', id: 'imgHas', src: 'bq_ylq_png', cx: 0, cy: 0, visible: false },
      ],
    },
    { is: 'image', id: 'imghg', src: 'sjboss_panel_bsmc_png', w: 170, h: 36, scale: 0.8, cx: 0, cy: 64 },
    { ...onPicture, id: 'lblName', text: 'Boss0', size: 18, cx: 0, cy: 64, color: COLOR.caption },
    { ...unlitDot, id: 'imgRed', right: 0, top: 0 },
  ],
} as const satisfies SkinData;

/** An item to pick. */
export const ActivitySelectItemRenderSkin = {
  w: 90,
  h: 150,
  kids: [
    { is: 'GridItemView', id: 'baseItem', cx: 0 },
    { is: 'checkBox', id: 'checkBox', skin: 'CheckBox2Skin', cx: 0, y: 114, touch: false },
  ],
} as const satisfies SkinData;
