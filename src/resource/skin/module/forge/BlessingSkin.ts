/*
 * Lays out a page with eight equipment parts in a ring, the cell for one part, and a popup with
 * two lists of attributes. The places in the ring are computed from `MIDDLE` when the module
 * loads. The ring is centred in a group that stretches between top 190 and bottom 240, so it moves
 * with the page height, while the controls stay at the bottom edge.
 */
import { Module } from '#core/jumps/modules';
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value, well, whole } from '#skin/common/pieces';

/**
 * Half of `boxRing`, which is 640 by 472. If that size changes, this has to follow, or the ring
 * leaves the centre.
 */
const MIDDLE = { x: 320, y: 236 };
/**
 * The anchor is half the size, so x and y mean the disc's centre and a rotation turns it in place.
 * At size 460 it spans x 90 to 550.
 */
const disc = <N extends string>(id: N, src: string, size: number) =>
  ({ is: 'image', id, src, ...MIDDLE, w: size, h: size, ax: size / 2, ay: size / 2, touch: false }) as const;
/** A part of the equipment. The eight parts form a ring, clockwise from the top. */
const part = <N extends number>(pos: N) => {
  // Part 1 has angle 0 and lands at (275, 5); part 3 has a quarter turn and lands at (475, 191).
  // Subtracting 45, half of a 90 px cell, turns a centre into a corner. The vertical radius is the
  // smaller one, so part 5 ends at 377 + 90 = 467, still within 472.
  const angle = (Math.PI / 4) * (pos - 1);
  return {
    is: 'BlessItemView',
    id: `equip${pos}`,
    x: Math.round(MIDDLE.x - 45 + 200 * Math.sin(angle)),
    y: Math.round(MIDDLE.y - 45 - 186 * Math.cos(angle)),
  } as const;
};
/**
 * Shared by three lists, which add their own id and place.
 */
const props = { is: 'list', layout: 'column', gap: 8, rowClass: 'Prop2Render' } as const;

/** The eight parts around the level of their blessing. */
export const BlessingSkin = {
  w: 640,
  h: 909,
  kids: [
    {
      is: 'group',
      left: 0,
      right: 0,
      top: 190,
      bottom: 240,
      through: true,
      kids: [
        {
          is: 'group',
          id: 'boxRing',
          cy: 0,
          w: 640,
          h: 472,
          through: true,
          kids: [
            disc('imgBg0', 'fm_zhen_dz_png', 460),
            disc('imgBg1', 'scene_circle_png', 230),
            disc('imgBg2', 'ky_icn_ky_png', 120),
            { ...onPicture, id: 'lblLevel', size: 28, bold: true, stroke: 3, color: COLOR.highlight, cx: 0, y: 282 },
            { is: 'group', id: 'boxParts', through: true, kids: [part(1), part(2), part(3), part(4), part(5), part(6), part(7), part(8)] },
            { is: 'image', id: 'imgSelect', src: 'ns_panel_xz_png', w: 100, h: 100, ax: 5, ay: 5, touch: false },
          ],
        },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 138, isShowDatail: false },
    { is: 'MasterItemView', id: 'masterView', bindmoduleId: Module.blessing, x: 39, y: 150 },
    { is: 'SkillGridRender', id: 'skillGrid', x: 528, y: 150 },
    {
      is: 'group',
      left: 12,
      right: 12,
      bottom: 8,
      h: 226,
      kids: [
        { ...well, w: 616, h: 144 },
        { ...caption, id: 'lblPart', bold: true, cx: 0, y: 10 },
        { ...props, id: 'lstProp', x: 70, y: 42 },
        { is: 'CostItemView', id: 'costItem', x: 116, y: 122 },
        { is: 'ScaleButton', id: 'btnBless', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, cx: 0, y: 156 },
        { is: 'MaxLimitView', id: 'maxView', maxDesc: '已达最高阶', cx: 0, y: 166 },
      ],
    },
  ],
} as const satisfies SkinData;

/**
 * The size is tied to the ring: `part` subtracts half of it, and `imgSelect` is 100 wide with an
 * anchor of 5, so giving it a part's position frames the cell by 5 px on each side.
 */
export const BlessItemSkin = {
  w: 90,
  h: 90,
  touchKids: false,
  kids: [
    { is: 'RoleEquipItemView', id: 'equip' },
    { ...onPicture, id: 'lblDone', size: 18, bold: true, color: COLOR.time, cx: 0, y: 62 },
  ],
} as const satisfies SkinData;

/**
 * The two sections have the same inner spacing, with the heading 10 and the list 46 below the top
 * of the well. Move all three together.
 */
export const BlessingDetailSkin = {
  w: 550,
  h: 480,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '刻印详情', ...whole },
    { ...caption, text: '本阶刻印进度', x: 178, y: 86 },
    { ...value, id: 'lblLv', x: 312, y: 86 },
    { ...well, x: 22, y: 122, w: 506, h: 154 },
    { ...caption, text: '装备加成', bold: true, cx: 0, y: 132 },
    { ...props, id: 'lstProps', x: 32, y: 168 },
    { ...well, x: 22, y: 286, w: 506, h: 154 },
    { ...caption, text: '刻印属性', bold: true, cx: 0, y: 296 },
    { ...props, id: 'lstLvProps', x: 32, y: 332 },
  ],
} as const satisfies SkinData;
