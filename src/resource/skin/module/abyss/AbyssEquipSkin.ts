/*
 * Describes the hub that leads to four abyss modules, the equipment page, and the row for its
 * attributes. The page holds two groups over one shared background and figure: grpDress with eight
 * cells and the attributes, and grpPre with a task, its reward and a button to unlock. Only
 * grpDress is visible at first, so the view has to switch both groups together. The parts at the
 * foot are measured from the bottom, and the stage takes the height that is left.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { besideGoddess, hub } from '#skin/common/hub';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';
import { button, ground, link, note, pageSize, plainButton, title } from './parts.ts';

/**
 * Each entry ties a label to the module that it opens, so the two have to be moved or replaced
 * together.
 */
export const AbyssEquipMainSkin = hub(
  [
    { label: '神  装', moduleId: Module.abyssEquipment },
    { label: '升  星', moduleId: Module.abyssStars },
    { label: '铭  文', moduleId: Module.inscription },
    { label: '洗  练', moduleId: Module.inscriptionWashing },
  ],
  besideGoddess,
);

/**
 * Column 0 is the left edge, any other number the right one. For example, equip8 in column 1, row
 * 2 lands at x 514, y 252. The last row starts at 378, which leaves 124 in the block of 502. The
 * numbers in the ids don't follow the places, so don't derive one from the other.
 */
const cell = <I extends string>(id: I, column: number, row: number) => ({ is: 'AbyssGridView', id, x: column ? 514 : 20, y: row * 126 }) as const;
/**
 * Three columns of 192 fill the 576 exactly, with no gap. The y of 28 leaves room for the title of
 * the group.
 */
const props = { is: 'list', y: 28, w: 576, layout: 'tile', columns: 3, gap: 0, rowClass: 'AbyssProRender' } as const;
/** The area between the frame's head and the parts at the bottom of the page. */
const stage = { is: 'group', left: 0, right: 0, top: 134, bottom: 304, through: true } as const;

/**
 * Some parts share a place because they stand in for one another, and the view decides which is
 * seen: the hint in highGrp and the list lstAbyss both start at y 28, and btnGo and imgFinish
 * nearly coincide. The well reaches up to 76 + 222 = 298 from the bottom, so the stage, which ends
 * at 304, stays 6 above it. The two combat views need different ids, as both belong to this one
 * skin.
 */
export const AbyssEquipSkin = {
  ...pageSize,
  kids: [
    ground,
    {
      ...stage,
      touch: false,
      touchKids: false,
      kids: [
        { is: 'image', id: 'imgRen', cx: 0, cy: 20, w: 340, h: 420 },
        { is: 'group', id: 'dbGrp', cx: 0, cy: 80, w: 0, h: 0, scaleX: -0.48, scaleY: 0.48 },
      ],
    },
    {
      is: 'group',
      id: 'grpDress',
      ...whole,
      kids: [
        {
          ...stage,
          kids: [
            {
              is: 'group',
              w: 640,
              h: 502,
              cy: 0,
              kids: [
                { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 0, isShowDatail: false, touch: false },
                cell('equip3', 0, 0),
                cell('equip2', 0, 1),
                cell('equip5', 0, 2),
                cell('equip1', 0, 3),
                cell('equip7', 1, 0),
                cell('equip4', 1, 1),
                cell('equip8', 1, 2),
                cell('equip6', 1, 3),
              ],
            },
          ],
        },
        { ...well, x: 16, w: 608, h: 222, bottom: 76 },
        {
          is: 'scroller',
          id: 'grpPros',
          x: 36,
          w: 576,
          h: 206,
          bottom: 82,
          kids: [
            {
              is: 'group',
              layout: 'column',
              gap: 15,
              kids: [
                {
                  is: 'group',
                  id: 'grp1',
                  kids: [
                    { ...title, text: '基础属性', size: 20 },
                    { ...props, id: 'lstBase' },
                  ],
                },
                {
                  is: 'group',
                  id: 'grp2',
                  kids: [
                    { ...title, text: '深渊属性', size: 20 },
                    { ...props, id: 'lstAbyss' },
                    { is: 'group', id: 'highGrp', y: 28, kids: [{ ...note, text: '穿戴橙色以上的深渊装备可获得深渊属性', size: 18 }] },
                  ],
                },
              ],
            },
          ],
        },
        { is: 'group', id: 'grpNo', cx: 0, bottom: 160, kids: [{ ...note, text: '尚未穿戴深渊装备\n击败暗域Boss即可获得' }] },
        { ...link, id: 'linkGet', cx: 0, bottom: 28, size: 22, stroke: 2 },
        { ...button, id: 'btnOneDress', label: '一键穿戴', cx: 0, bottom: 8 },
      ],
    },
    {
      is: 'group',
      id: 'grpPre',
      ...whole,
      visible: false,
      kids: [
        { is: 'CombatModuleView', id: 'combatViewPre', cx: 0, y: 138, isShowDatail: false, touch: false },
        {
          is: 'group',
          x: 16,
          w: 608,
          h: 244,
          bottom: 76,
          kids: [
            { ...well, ...whole },
            { is: 'image', id: 'imghg', src: 'sysz_txt_jsrw_png', cx: 0, y: 8 },
            { ...value, id: 'txtDesc', x: 28, y: 58, w: 400 },
            { ...onPicture, id: 'txtProgres', x: 28, y: 90 },
            { ...caption, text: '奖励：', x: 28, y: 158 },
            { is: 'list', id: 'lstGrid', x: 100, y: 126, layout: 'row', gap: 22, rowClass: 'GridTipsItemView' },
            { ...plainButton, id: 'btnGo', label: '前往', x: 456, y: 58, w: 128, h: 50 },
            { is: 'image', id: 'imgFinish', src: 'unlock_bq_ywc_png', x: 462, y: 52 },
          ],
        },
        { ...button, id: 'btnCall', label: '解锁神装', cx: 0, bottom: 8 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The width is a third of the lists' 576; a wider row would no longer fit three times. Seven
 * attributes take three lines, 72 high.
 */
export const AbyssProRenderSkin = {
  w: 192,
  h: 24,
  kids: [
    { ...caption, id: 'lblName', size: 18 },
    { ...value, id: 'lblValue', size: 18 },
  ],
} as const satisfies SkinData;
