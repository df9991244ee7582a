/*
 * Shows worn equipment as a column of tips, each built from the parts that other tips use. A
 * caption and its value get the same height as argument, so the pair has to be changed together.
 * `boxBetter` hangs from the bottom edge: at a height of 441 it starts at 313, next to the start
 * of `lstPro` at 312, and a greater height moves it down and makes room for the list.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { band, caption, frame, inner, itemName, line, strip, tipWidth, value } from '#skin/common/tips/parts';

/**
 * Has a width but no height. The rows use the same `tipWidth`, so list and row agree.
 */
export const RoleEquipTipsSkin = {
  w: tipWidth,
  kids: [{ is: 'list', id: 'lstWorn', layout: 'column', gap: 12, rowClass: 'RoleEquipTipsRender' }],
} as const satisfies SkinData;

/** A worn piece like in other tips; at the foot the better piece in the bag. */
export const RoleEquipTipsRenderSkin = {
  w: tipWidth,
  h: 441,
  kids: [
    frame,
    band('穿戴中'),
    itemName,
    { is: 'GridItemView', id: 'equipView', x: 32, y: 102 },
    caption('部位：', 111),
    value('lblPos', 111),
    caption('等级：', 139),
    value('lblLvl', 139),
    caption('评分：', 168),
    value('lblscore', 168),
    { is: 'CombatTipsView', id: 'combatTipsView', x: 25, y: 201 },
    { is: 'image', src: 'tips_bg_02_png', x: 27, y: 262 },
    { ...strip, x: 33, y: 273 },
    { is: 'label', text: '基础属性', x: 57, y: 278, size: 20, color: 0xfce5bb },
    { is: 'list', id: 'lstPro', x: 58, y: 312, w: 300, layout: 'column', gap: 10, rowClass: 'PropRender' },
    {
      is: 'group',
      id: 'boxBetter',
      x: inner.x,
      bottom: 24,
      w: inner.w,
      h: 104,
      kids: [
        { ...line, w: inner.w },
        { is: 'GridItemView', id: 'betterView', x: 4, y: 12 },
        { is: 'label', text: '背包中有更好的装备', x: 106, y: 26, size: 18, color: COLOR.text },
        { is: 'label', id: 'lblGain', x: 106, y: 58, size: 20, color: COLOR.good },
        { is: 'ScaleButton', id: 'btnChange', skin: 'Button3Skin', label: '更换', right: 4, y: 36, w: 128, h: 50 },
      ],
    },
  ],
} as const satisfies SkinData;
