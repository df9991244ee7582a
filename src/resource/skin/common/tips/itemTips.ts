import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import {
  band,
  BELOW,
  bodyText,
  caption,
  column,
  description,
  frame,
  heading,
  holder,
  inner,
  itemCell,
  itemName,
  rewards,
  tipWidth,
  useButton,
  useRow,
  value,
} from './parts.ts';

/** Name, cell, count and level of an item. */
const head = [frame, band('道具'), itemName, itemCell, caption('数量：', 116), value('lblCount', 116), caption('等级：', 152), value('lblLv', 152)] as const;

/** An item's tip: the head, the description, and below them the parts that only this kind of item has. */
const itemTip = <const K extends SkinData['kids']>(...kids: K) =>
  ({ w: tipWidth, kids: [...head, { ...column, kids: [description, ...kids] }, holder] }) as const satisfies SkinData;

/** Describes any item. */
export const ItemTipsSkin = itemTip(rewards);

/** A box that is opened from here. */
export const ItemAllRwdTipsSkin = itemTip(rewards, useRow, {
  is: 'group',
  id: 'boxLimit',
  w: inner.w,
  h: 44,
  kids: [
    { is: 'image', src: '3ji_bg_9g_03_png', left: 8, right: 8, h: 43, grid: [40, 8, 84, 27] },
    { is: 'label', id: 'lblLimt', cx: 0, cy: 0, size: 20, color: COLOR.bad },
  ],
});

/** An item that gives one of two things. */
export const ItemCityTipsSkin = itemTip(
  {
    is: 'group',
    w: inner.w,
    kids: [
      heading('可获得其中一种'),
      { is: 'GridTipsItemView', id: 'itemView0', x: 78, y: BELOW + 4 },
      { is: 'label', text: '或', cx: 0, y: BELOW + 38, size: 22, color: COLOR.caption },
      { is: 'GridTipsItemView', id: 'itemView1', x: 243, y: BELOW + 4 },
    ],
  },
  useRow,
);

/** Pieces of an item, with the number that makes a whole one. */
export const ItemCollectTipSkin = {
  w: tipWidth,
  kids: [
    frame,
    band('碎片'),
    itemName,
    itemCell,
    caption('数量：', 116),
    value('lblCount', 116),
    caption('进度：', 152),
    { is: 'image', src: 'zs_bar_01_png', x: 196, y: 153 },
    { is: 'image', id: 'imgBar', src: 'zs_bar_01_1_png', x: 199, y: 156, w: 178, grid: [7, 4, 162, 4] },
    { is: 'label', id: 'lblValue', x: 199, y: 152, w: 178, align: 'center', size: 18, color: COLOR.white, stroke: 1.6 },
    { ...column, kids: [description, useRow] },
    holder,
  ],
} as const satisfies SkinData;

/** An item whose use is somewhere else. */
export const ItemLinkTipsSkin = itemTip(
  { is: 'group', id: 'boxExtra', w: inner.w, kids: [{ ...bodyText, id: 'lblRecover', color: COLOR.good }] },
  { is: 'group', id: 'useBox', w: inner.w, kids: [{ ...useButton, cx: 0, y: 4 }] },
);

/** An item that is sold, or that activates an appearance. */
export const ItemSellTipSkin = {
  ...itemTip(
    {
      is: 'group',
      id: 'boxSell',
      x: 8,
      h: 34,
      layout: 'row',
      gap: 6,
      padding: [0, 0, 0, 8],
      valign: 'middle',
      kids: [
        { is: 'label', id: 'lblSells', text: '重复获得可转换为：', size: 20, color: COLOR.caption },
        { is: 'image', id: 'img0', w: 34, h: 34 },
        { is: 'label', id: 'lblOriginal', size: 20, color: COLOR.text },
      ],
    },
    useRow,
  ),
  minH: 390,
} as const;

/** The character before and after the change. */
export const TranssexualItemSkin = {
  w: tipWidth,
  minH: 390,
  kids: [
    { ...frame, id: undefined, src: 'tips_bg_pz_4_png' },
    band('道具'),
    itemName,
    itemCell,
    caption('数量：', 116),
    value('lblCount', 116),
    caption('等级：', 152),
    value('lblLvl', 152),
    {
      ...column,
      kids: [
        description,
        {
          is: 'group',
          w: inner.w,
          h: 220,
          kids: [
            { is: 'image', src: '3ji_bg_9g_02_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 7, 26, 46] },
            { is: 'group', id: 'grpRole0', x: 106, y: 204, touch: false, touchKids: false },
            { is: 'image', src: 'jw_icn_jt02_png', cx: 0, cy: 0 },
            { is: 'group', id: 'grpRole1', x: 312, y: 204, touch: false, touchKids: false },
          ],
        },
        { is: 'group', id: 'useBox', w: inner.w, kids: [{ ...useButton, cx: 0, y: 4 }] },
      ],
    },
    holder,
  ],
} as const satisfies SkinData;
