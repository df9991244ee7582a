/*
 * Describes the two tips, for furniture and for other house items, from shared pieces: a common
 * head, then a column with the description, to which furniture adds its attributes.
 */
import type { SkinData } from '#engine';
import { band, BELOW, bodyText, caption, frame, heading, inner, itemCell, itemName, tipWidth, value } from '#skin/common/tips/parts';

/**
 * An array, so it has to be spread into `kids`.
 */
const head = [frame, itemName, itemCell, caption('数量：', 116), value('lblCount', 116)] as const;
/**
 * Both tips hold this same object, so a change here shows in both.
 */
const described = { is: 'group', w: inner.w, kids: [heading('道具描述'), { ...bodyText, id: 'lblDesc', y: BELOW }] } as const;
/**
 * Has no `kids`; each tip adds its own blocks, and the column places them without y values.
 */
const below = { is: 'group', ...inner, y: 206, layout: 'column', gap: 16, padding: [0, 0, 30, 0] } as const;

/** The tip of a piece of furniture, with its attributes. */
export const WedRoomTipsSkin = {
  w: tipWidth,
  kids: [
    ...head,
    band('家具'),
    caption('等级：', 152),
    value('lblLv', 152),
    {
      ...below,
      kids: [
        described,
        {
          is: 'group',
          id: 'grpProp',
          w: inner.w,
          kids: [
            heading('道具属性'),
            { is: 'list', id: 'listProp', x: 8, y: BELOW, layout: 'column', gap: 8, row: 'PropRender3Skin', rowClass: 'Prop3Render' },
          ],
        },
      ],
    },
  ],
} as const satisfies SkinData;

/** The tip of an item for the house. */
export const WedItemTipsSkin = {
  w: tipWidth,
  minH: 305,
  kids: [...head, band('道具'), caption('类型：', 152), value('lblType', 152), { ...below, kids: [described] }],
} as const satisfies SkinData;
