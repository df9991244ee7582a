/*
 * Lays out two popups about a goddess's attributes. The first explains a total by its sources: six
 * sections, one below the other, in a scroller. The second sums the goddess up, with her figure,
 * stars, level, skills, combat power and a list of attributes, and ends with a link whose words
 * offer the sources. Both use the same popup frame and the same inner width, `room`, and both
 * scroll only up and down.
 */
import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { strip } from '../tips/parts.ts';

/**
 * Leaves 22 free on both sides of a popup 568 wide: 22 + 524 + 22.
 */
const room = { x: 22, w: 524 } as const;
const props = { is: 'list', gap: 10, rowClass: 'PropRender' } as const;

/** Where a goddess's attributes come from, in the order of the sections. */
const sections = ['等级属性', '星级属性', '饰品属性', '塔罗属性', '时装属性', '基础属性'] as const;
/**
 * Makes one titled box; `at` picks the title, so 3 gives '塔罗属性'. It has to be from 0 to 5: the `!`
 * only quiets the compiler, and another index would leave the title undefined. Two columns of 220
 * with 20 between them fill the list's 460. The box has no height of its own here, because the
 * number of attributes decides how long its list is.
 */
const section = <B extends string, L extends string>(box: B, list: L, at: number) =>
  ({
    is: 'group',
    id: box,
    w: 500,
    kids: [
      strip,
      { is: 'label', text: sections[at]!, x: 29, y: 5, size: 20, color: 0xfce5bb },
      { ...props, id: list, x: 30, y: 40, w: 460, layout: 'tile', columns: 2, gap: [20, 10], cellW: 220 },
    ],
  }) as const;

/**
 * The scroller lies inside the panel on all sides, 8 to 10 away from its edges, and its 508 hold
 * the sections of 500. `lblDesc` has 146 - 88 = 58 above the panel: two lines take about 18 + 6 +
 * 18 = 42, and a third would run into it. The numbers in `boxProp0` to `boxProp5` match the order
 * of `sections`, so a new source needs a title and a box at the same index.
 */
export const GodPropDetailSkin = {
  w: 568,
  h: 720,
  kids: [
    { is: 'PopupBackPlaneView', title: '属性详情', w: 568, top: 0, bottom: 0 },
    { is: 'label', id: 'lblDesc', x: 40, y: 88, w: 488, size: 18, color: COLOR.text, lineSpacing: 6 },
    { is: 'image', src: '3ji_bg_9g_02_png', ...room, top: 146, bottom: 30, grid: [24, 7, 26, 46] },
    {
      is: 'scroller',
      x: 30,
      w: 508,
      top: 156,
      bottom: 38,
      horizontal: 'off',
      kids: [
        {
          is: 'group',
          id: 'boxShow',
          layout: 'column',
          gap: 18,
          padding: [0, 0, 10, 4],
          kids: [
            section('boxProp0', 'lstProp0', 0),
            section('boxProp1', 'lstProp1', 1),
            section('boxProp2', 'lstProp2', 2),
            section('boxProp3', 'lstProp3', 3),
            section('boxProp4', 'lstProp4', 4),
            section('boxProp5', 'lstProp5', 5),
          ],
        },
      ],
    },
    { is: 'group', id: 'boxRemove', w: 0, h: 0, visible: false },
  ],
} as const satisfies SkinData;

/** A goddess at a glance: how she looks, what she can, and how strong she is. */
export const GodPropInfoSkin = {
  w: 568,
  h: 700,
  kids: [
    { is: 'PopupBackPlaneView', title: '女神详情', w: 568, top: 0, bottom: 0 },
    { is: 'image', src: '3ji_bg_9g_02_png', ...room, y: 88, h: 330, grid: [24, 7, 26, 46] },
    { is: 'image', id: 'imgQuality', x: 36, y: 100 },
    { is: 'image', id: 'imgName', cx: 0, y: 104 },
    { is: 'image', id: 'imgType', right: 38, y: 100, w: 56, h: 56 },
    { is: 'group', id: 'boxAvatar', x: 284, y: 400, touch: false, touchKids: false },
    { is: 'label', text: '星级：', x: 40, y: 360, size: 20, color: COLOR.caption },
    { is: 'label', id: 'lblStar', x: 100, y: 360, size: 20, color: COLOR.text },
    { is: 'label', text: '等级：', x: 40, y: 388, size: 20, color: COLOR.caption },
    { is: 'label', id: 'lblLvl', x: 100, y: 388, size: 20, color: COLOR.text },
    { is: 'list', id: 'lstSkill', right: 34, y: 170, layout: 'column', gap: 8, rowClass: 'GodMazeGodSkillRender' },
    {
      is: 'group',
      cx: 0,
      y: 428,
      h: 44,
      layout: 'row',
      gap: 6,
      valign: 'middle',
      kids: [
        { is: 'image', src: 'tips_txt_zdl_png' },
        { is: 'bitmapLabel', id: 'fntCombat', font: 'js_numb_fnt', letterSpacing: -4 },
      ],
    },
    { is: 'image', src: '3ji_bg_9g_02_png', ...room, y: 480, h: 150, grid: [24, 7, 26, 46] },
    {
      is: 'scroller',
      x: 36,
      y: 490,
      w: 496,
      h: 130,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'lstProp', layout: 'tile', columns: 2, gap: [10, 8], rowClass: 'ChangePropRender' }],
    },
    { is: 'textLink', id: 'lblTips', text: '查看属性来源', cx: 0, y: 640, size: 20, color: 0x43a4f6, underline: true },
  ],
} as const satisfies SkinData;
