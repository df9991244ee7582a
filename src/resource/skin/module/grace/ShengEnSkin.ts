/*
 * Describes two layouts as constant data: a 640 by 947 page with eight equipment cells around a
 * central picture, and a tip for one such piece of equipment. Nothing runs here beyond building
 * the objects. The page writes out its own coordinates and takes its backgrounds and text styles
 * from the shared pieces, while the tip is put together mostly from the shared tip parts. In both,
 * a spread comes first and the keys after it override it. Closing with "as const satisfies
 * SkinData" checks the shape but keeps ids and row classes as literal types.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, rowGround, value, well, whole } from '#skin/common/pieces';
import * as tip from '#skin/common/tips/parts';

/** A part's cell: four stand at each side. */
const cell = <const N extends number>(n: N) => ({ is: 'RoleEquipItemView', id: `equip${n}`, x: n > 4 ? 530 : 20, y: 186 + ((n - 1) % 4) * 100 }) as const;

/**
 * The cells follow from their number: cell(3) lands at x 20, y 386, and cell(7) at x 530 on the
 * same height, because 6 % 4 is 2. The blocks below are stacked by hand: the skill box ends at 598
 * + 112 = 710 and the next one starts at 718, so a change of height has to be carried down.
 * groupActiveSkill and lblNotActiveSkill take the same corner and neither is hidden here, so which
 * one shows isn't settled by the layout.
 */
export const ShengEnSkin = {
  w: 640,
  h: 947,
  kids: [
    { is: 'image', src: 'se_bg_jpg', ...whole, touch: false },
    {
      is: 'group',
      w: 640,
      h: 947,
      bottom: 0,
      kids: [
        { is: 'image', src: 'panel_fz01_png', cx: 0, y: 240, w: 270, h: 270, alpha: 0.5, touch: false },
        { is: 'group', id: 'boxIcon', x: 320, y: 320, touch: false, touchKids: false },
        {
          is: 'group',
          cx: 0,
          y: 192,
          h: 48,
          layout: 'row',
          gap: 8,
          valign: 'middle',
          kids: [
            { is: 'image', id: 'imgChip' },
            { is: 'image', id: 'imgName' },
            { ...onPicture, id: 'lblLevel', size: 24, bold: true },
          ],
        },
        { ...well, x: 126, y: 508, w: 388, h: 68 },
        { ...value, id: 'lblEffect', x: 138, y: 508, w: 364, h: 68, size: 18, align: 'center', valign: 'middle', lineSpacing: 6, wrap: true },
        cell(1),
        cell(2),
        cell(3),
        cell(4),
        cell(5),
        cell(6),
        cell(7),
        cell(8),
        {
          is: 'group',
          id: 'groupSkill',
          x: 12,
          y: 598,
          w: 616,
          h: 112,
          kids: [
            rowGround,
            { is: 'image', id: 'imgSkill', x: 18, y: 16, w: 80, h: 80 },
            { ...caption, id: 'lblSkillName', x: 114, y: 18, size: 22, bold: true },
            { is: 'group', id: 'groupActiveSkill', right: 22, y: 20, kids: [{ ...value, text: '已激活', size: 18, color: COLOR.good }] },
            { ...value, id: 'lblNotActiveSkill', text: '激活任意圣恩部件后生效', right: 22, y: 20, size: 18, color: COLOR.highlight },
            { ...value, id: 'lblSkillDes', x: 114, y: 54, w: 482, size: 18, lineSpacing: 5, wrap: true },
          ],
        },
        {
          is: 'group',
          x: 12,
          y: 718,
          w: 616,
          h: 224,
          kids: [
            rowGround,
            { ...well, x: 14, y: 12, w: 588, h: 108 },
            { is: 'list', id: 'lstProps', x: 70, y: 22, layout: 'column', gap: 6, rowClass: 'Prop2Render', touch: false },
            { is: 'CostItemView', id: 'costItem', x: 128, bottom: 26 },
            { is: 'ScaleButton', id: 'btnUp', skin: 'Button3Skin', fontSize: 24, w: 159, h: 59, label: '激活', cx: 0, bottom: 16 },
          ],
        },
      ],
    },
    { is: 'CombatModuleView', id: 'combatView', cx: 0, y: 136, isShowDatail: false },
  ],
} as const satisfies SkinData;

/**
 * Captions and values pair up by passing the same y, 116 for the first row and 152 for the second;
 * move both halves together. The kids given after tip.column take the place of any it brings, so
 * the sections of the scrolling part are the ones listed here. Both headed sections start their
 * content at tip.BELOW, which keeps it under the heading.
 */
export const SEEquipTipSkin = {
  w: tip.tipWidth,
  h: 500,
  kids: [
    tip.frame,
    { is: 'image', id: 'imgName', cx: 0, y: 12 },
    { is: 'group', id: 'boxIcon', x: 370, y: 140, touch: false, touchKids: false },
    tip.itemName,
    { ...tip.itemCell, id: 'equipView' },
    tip.caption('部位：', 116),
    tip.value('lblPos', 116),
    tip.caption('等级：', 152),
    tip.value('lblLvl', 152),
    {
      ...tip.column,
      kids: [
        {
          is: 'group',
          id: 'boxProps',
          w: tip.inner.w,
          kids: [
            tip.heading('激活圣恩属性'),
            {
              is: 'group',
              right: 8,
              h: 30,
              layout: 'row',
              gap: 6,
              valign: 'middle',
              kids: [
                { ...caption, text: '战力' },
                { is: 'bitmapLabel', id: 'fntCombat', font: 'xysw_mumb_fnt' },
              ],
            },
            { is: 'list', id: 'lstProp', x: 8, y: tip.BELOW, layout: 'column', gap: 10, rowClass: 'PropRender' },
          ],
        },
        { is: 'group', id: 'boxSpecial', w: tip.inner.w, kids: [tip.heading('特殊效果'), { ...tip.bodyText, id: 'lblSpDesc', y: tip.BELOW }] },
        tip.description,
      ],
    },
    tip.holder,
  ],
} as const satisfies SkinData;
