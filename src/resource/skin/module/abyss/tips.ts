/*
 * Lays out the two tips of the abyss: one for a piece of equipment, one for an inscription. Both
 * put fixed lines of caption and value beside the icon, and below them a column whose blocks
 * follow one another, so a block of varying length moves those after it. The lists name row
 * classes whose skins are kept with the other tip rows.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { band, BELOW, bodyText, caption, column, frame, heading, inner, itemName, tipWidth, value } from '#skin/common/tips/parts';
import { button } from './parts.ts';

/**
 * Shared by both tips, so the combat view has the same id in each.
 */
const combat = { is: 'CombatTipsView', id: 'combatTipsView' } as const;
/**
 * Starts below a heading; the id, gap and row class are added where it is spread.
 */
const rows = { is: 'list', x: 12, y: BELOW, layout: 'column' } as const;

/**
 * Caption and value of a line get the same y, in steps of 30. The star line and the holes have
 * groups with ids of their own, so that either can be hidden as a whole.
 */
export const AbyssEquipTipsSkin = {
  w: tipWidth,
  kids: [
    frame,
    band('深渊装备'),
    itemName,
    { is: 'AbyssGridView', skin: 'AbyssGrid1Skin', id: 'equipView', x: 33, y: 104 },
    caption('部位：', 108),
    value('lblPos', 108),
    caption('等级：', 138),
    value('lblLevel', 138),
    { is: 'group', id: 'grpStar', touch: false, kids: [caption('星级：', 168), value('lblStar', 168)] },
    {
      ...column,
      gap: 10,
      padding: [0, 0, 65, 0],
      kids: [
        combat,
        { is: 'group', w: inner.w, kids: [heading('基础属性'), { ...rows, id: 'lstBase', gap: 10, rowClass: 'AbyssTipBaseRender' }] },
        { is: 'group', id: 'grpHoles', w: inner.w, kids: [heading('铭文孔位'), { ...rows, id: 'lstStar', gap: 2, rowClass: 'AbyssTipStarRender' }] },
        { ...bodyText, id: 'txtExp', color: COLOR.highlight },
      ],
    },
  ],
} as const satisfies SkinData;

export const AbyssMingWenTipsSkin = {
  w: tipWidth,
  kids: [
    frame,
    band('深渊铭文'),
    itemName,
    { is: 'GridItemView', id: 'tarotView', x: 32, y: 102 },
    caption('孔位：', 118),
    value('lblType', 118),
    caption('类型：', 154),
    value('lblKind', 154),
    {
      ...column,
      padding: [0, 0, 30, 0],
      kids: [
        combat,
        { is: 'group', w: inner.w, kids: [heading('铭文属性'), { ...rows, id: 'lstcurProp', gap: 10, rowClass: 'AbyssMwRender' }] },
        { ...bodyText, id: 'lblRecover', size: 18, color: COLOR.highlight },
        { is: 'group', id: 'grpBtn', w: inner.w, h: 60, kids: [{ ...button, id: 'btnChange', label: '更换', cx: 0 }] },
      ],
    },
  ],
} as const satisfies SkinData;
