/*
 * Lays out four tips as plain data: constants hold the pieces the tips share, and each exported
 * skin lists them in its kids, giving the cell and the lists their ids and places. The views find
 * their parts by those ids, so an id changed here has to change in the view too. Two of the tips
 * have a fixed height and a foot note. The other two set no height and carry a group for the next
 * level.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { band, caption, frame, itemName, strip, tipWidth, value } from './parts.ts';

// Tips of what is worn: cell and facts, combat power, then attributes.

const cell = { is: 'GridItemView', x: 32, y: 102 } as const;
const combat = { is: 'CombatTipsView', id: 'combatTipsView', x: 25, y: 201 } as const;
/**
 * It has no id and no place, so each use adds them after the spread. The present attributes sit at
 * x 58, y 312.
 */
const props = { is: 'list', w: 300, gap: 10, rowClass: 'PropRender' } as const;

/**
 * The strip's own x of 5 is meant for a group at x 28. Here it lies directly in the tip, so x
 * becomes 28 + 5 = 33, in line with the strip of the next level.
 */
const attributes = [
  { is: 'image', src: 'tips_bg_02_png', x: 27, y: 262 },
  { ...strip, x: 33, y: 273 },
] as const;
const attributesHeading = { is: 'label', text: '基础属性', x: 57, y: 278, size: 20, color: 0xfce5bb } as const;
/**
 * Measured from the lower edge: in a tip 441 high it ends at 441 - 53 = 388, which leaves 76 for
 * the list that starts at 312.
 */
const footLine = { is: 'image', src: 'tips_bg_04_png', x: 29, bottom: 53, w: 410 } as const;
const footNote = { is: 'label', id: 'lblTips', cx: 0, bottom: 23, color: 0xbc9e7c } as const;

export const EquipTipsSkin = {
  w: tipWidth,
  h: 441,
  kids: [
    frame,
    band('装备'),
    ...attributes,
    footLine,
    itemName,
    value('lblPos', 111),
    value('lblLvl', 139),
    value('lblscore', 168),
    { ...footNote, text: '穿戴后可在锻造中进一步强化', size: 20 },
    caption('部位：', 111),
    caption('等级：', 139),
    caption('评分：', 168),
    attributesHeading,
    { ...cell, id: 'equipView' },
    combat,
    { ...props, id: 'lstPro', x: 58, y: 312 },
  ],
} as const satisfies SkinData;

export const GemStoneTipsSkin = {
  w: tipWidth,
  h: 441,
  kids: [
    frame,
    band('宝石'),
    ...attributes,
    footLine,
    itemName,
    value('lblCount', 110),
    value('lblLvl', 150),
    { ...footNote, text: '注：两个相同等级宝石可合成1个下一级宝石', size: 18 },
    caption('数量：', 110),
    caption('等级：', 149),
    attributesHeading,
    { ...cell, id: 'equipView' },
    combat,
    { ...props, id: 'lstPro', x: 58, y: 312 },
  ],
} as const satisfies SkinData;

/** The attributes at the next level, right below the present ones. */
const next = {
  is: 'group',
  id: 'nextBox',
  x: 28,
  w: 411,
  kids: [
    { ...strip, y: 14 },
    { is: 'label', text: '下级属性', x: 29, y: 19, size: 20, color: 0xfce5bb },
    { ...props, id: 'lstNextProp', x: 30, y: 53 },
  ],
} as const;

/**
 * Without a height of its own, unlike the two tips above. The list's id is lstcurProp here, not
 * lstPro, to pair with lstNextProp in the next group.
 */
export const RuneTipsSkin = {
  w: tipWidth,
  kids: [
    frame,
    band('符文'),
    ...attributes,
    itemName,
    { ...cell, id: 'runeView' },
    caption('等级：', 111),
    value('lblLvl', 111),
    caption('评分：', 139),
    value('lblscore', 139),
    // The text about the recycled materials may take two lines.
    { is: 'label', id: 'lblRecover', x: 136, y: 164, w: 303, size: 16, lineSpacing: 2, color: COLOR.caption },
    attributesHeading,
    combat,
    { ...props, id: 'lstcurProp', x: 58, y: 312 },
    next,
  ],
} as const satisfies SkinData;

/** A tarot card of a goddess, with the set that it belongs to at the foot. */
export const GodTarotTipsSkin = {
  w: tipWidth,
  kids: [
    frame,
    band('塔罗'),
    ...attributes,
    itemName,
    { ...cell, id: 'tarotView' },
    caption('等级：', 116),
    value('lblLvl', 116),
    caption('套装：', 152),
    value('lblType', 152),
    attributesHeading,
    combat,
    { ...props, id: 'lstcurProp', x: 58, y: 312 },
    next,
    {
      is: 'group',
      id: 'group_suit',
      x: 28,
      bottom: 34,
      w: 411,
      kids: [
        strip,
        { is: 'label', text: '套装效果', x: 29, y: 5, size: 20, color: 0xfce5bb },
        { is: 'image', id: 'img_suitCard', x: 8, y: 42, w: 76, h: 76 },
        { is: 'label', id: 'lbl_suitName', x: 96, y: 42, size: 20, bold: true },
        { is: 'label', id: 'lbl_suitDes', x: 96, y: 72, w: 308, size: 18, color: COLOR.text, lineSpacing: 6 },
      ],
    },
  ],
} as const satisfies SkinData;
