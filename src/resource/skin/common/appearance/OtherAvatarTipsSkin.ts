import type { SkinData } from '#engine';
import { COLOR } from '../colors.ts';
import { band, BELOW, bodyText, caption, frame, heading, inner, itemCell, itemName, line, strip, tipWidth, useButton, value } from '../tips/parts.ts';

/**
 * The tip of an item that activates a look, with a preview of the player. The view puts the boxes below one another.
 */
export const OtherAvatarTipsSkin = {
  w: tipWidth,
  h: 614,
  kids: [
    frame,
    itemCell,
    { ...band('外观'), id: 'grpAppearance' },
    { ...band('道具'), id: 'grpItem', visible: false },
    caption('数量：', 116),
    { ...caption('等级：', 152), id: 'lblType' },
    itemName,
    value('lblCount', 116),
    value('lblLv', 152),
    { ...heading('道具说明'), x: inner.x, y: 206 },
    { ...bodyText, id: 'lblDesc', x: inner.x + bodyText.x, y: 206 + BELOW },
    {
      is: 'group',
      id: 'grp_score',
      x: 300,
      y: 152,
      visible: false,
      kids: [
        { is: 'label', text: '评分：', size: 20, color: COLOR.caption },
        { is: 'label', id: 'lblscore', x: 60, size: 20, color: COLOR.text },
      ],
    },
    {
      is: 'group',
      id: 'group_godType',
      x: 290,
      y: 110,
      h: 64,
      layout: 'row',
      gap: 8,
      valign: 'middle',
      kids: [
        { is: 'image', id: 'img_godType', w: 48, h: 48 },
        { is: 'label', id: 'lbl_godType', size: 18, color: COLOR.highlight },
      ],
    },
    {
      is: 'group',
      id: 'box2',
      ...inner,
      kids: [
        { is: 'image', src: '3ji_bg_9g_02_png', left: 0, right: 0, top: 0, bottom: 0, grid: [24, 7, 26, 46] },
        { is: 'group', id: 'grpRole', x: inner.w / 2, touch: false, touchKids: false },
        { is: 'image', id: 'imgTitle', cx: 0, cy: 0 },
        {
          is: 'group',
          id: 'grpCard',
          cx: 0,
          y: 16,
          w: 150,
          h: 210,
          kids: [
            { is: 'image', id: 'imgIcon', w: 150, h: 210 },
            { is: 'image', id: 'imgIconBg', w: 150, h: 210 },
            { is: 'label', id: 'lblIconName', cx: 0, y: 176, size: 20, bold: true, stroke: 1.6 },
          ],
        },
      ],
    },
    {
      is: 'group',
      id: 'box1',
      ...inner,
      kids: [
        strip,
        { is: 'label', id: 'lblTips', x: 29, y: 5, size: 20, color: 0xfce5bb },
        { is: 'list', id: 'lstProp', x: 30, y: BELOW, w: 300, gap: 10, rowClass: 'PropRender' },
        { is: 'label', id: 'lblActCombat', x: 30, size: 20, color: COLOR.highlight },
      ],
    },
    {
      is: 'group',
      id: 'box4',
      ...inner,
      kids: [strip, { is: 'label', id: 'lblSpTips', text: '特殊效果', x: 29, y: 5, size: 20, color: 0xfce5bb }, { ...bodyText, id: 'lblSpDesc', y: BELOW }],
    },
    {
      is: 'group',
      id: 'box3',
      ...inner,
      kids: [
        { ...line, id: 'imgLine2' },
        { ...useButton, cx: 0, y: 16 },
      ],
    },
    {
      is: 'group',
      id: 'box5',
      ...inner,
      h: 54,
      kids: [
        { is: 'image', id: 'imgAct', cx: 0, cy: 0 },
        { is: 'IntrodeStarView', id: 'starView', cx: 0, cy: 0 },
      ],
    },
  ],
} as const satisfies SkinData;
