/*
 * Lays out two hints for relics: one for a skill and one for a relic item. The first is assembled
 * from the shared tip parts and puts its texts into a column, while the second places its parts at
 * fixed points over its own ground.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import { caption, onPicture, value } from '#skin/common/pieces';
import { band, BELOW, bodyText, column, frame, heading, holder, inner, itemName, tipWidth } from '#skin/common/tips/parts';

/**
 * Values after a spread replace those of the shared part, as with the src of frame and the colour
 * of itemName. In the first group of the column lblDesc needs y BELOW to clear the heading, as
 * that group has no layout; grpNext stacks its own kids and so gives them no y. Hiding grpNext
 * takes the heading of the next level and both its texts away at once.
 */
export const RelicItemSkillSkin = {
  w: tipWidth,
  h: 500,
  kids: [
    { ...frame, src: 'tips_bg_pz_4_png' },
    band('圣物技能'),
    { ...itemName, color: COLOR.caption },
    { is: 'image', id: 'imgIcon', x: 34, y: 106, w: 84, h: 84 },
    { ...caption, id: 'lblLvl', x: 136, y: 116 },
    { ...caption, id: 'lblType', x: 136, y: 152 },
    { is: 'group', id: 'grpStatus', right: 30, y: 100, kids: [{ is: 'image', src: 'ns_txt_wjh_png' }] },
    {
      ...column,
      kids: [
        { is: 'group', w: inner.w, kids: [heading('技能效果'), { ...bodyText, id: 'lblDesc', y: BELOW }] },
        {
          is: 'group',
          id: 'grpNext',
          w: inner.w,
          layout: 'column',
          gap: 8,
          kids: [heading('下级效果'), { ...bodyText, id: 'lblNextDesc' }, { ...bodyText, id: 'lblNeed', color: COLOR.highlight }],
        },
        { ...bodyText, id: 'lblActive', color: COLOR.highlight, align: 'center' },
      ],
    },
    holder,
  ],
} as const satisfies SkinData;

/**
 * The ground is tied to top and bottom, so it follows the height of the tip, and its grid keeps
 * borders of 60 at the sides: 60 + 360 + 60 is 480. The picture and grpEff both start at y 84 and
 * are centred, so the effect stands over the picture. lvlGrp lies on the lower part of the skill
 * icon and starts hidden, as does the cell called skill, which has no position here.
 */
export const RelicItemTipsSkin = {
  w: 480,
  h: 522,
  kids: [
    { is: 'image', id: 'img', src: 'sw_tips_bg_png', w: 480, top: 0, bottom: 0, grid: [60, 80, 360, 80] },
    { is: 'RelicPartItemView', id: 'skill', visible: false },
    { is: 'image', id: 'imgName', cx: 0, y: 22 },
    { is: 'image', src: 'jhcg_bg02_png', cx: 0, y: 84, w: 280, h: 200, touch: false },
    { is: 'group', id: 'grpEff', cx: 0, y: 84, w: 200, h: 200, touch: false, touchKids: false },
    { is: 'image', id: 'imgDes', cx: 0, y: 296 },
    { is: 'image', src: 'sw_title_swjn_png', cx: 0, y: 352, scale: 0.8 },
    { is: 'image', id: 'img_skillIcon', src: 'skilIcon_2023_png', x: 28, y: 412, w: 80, h: 80 },
    { ...caption, id: 'lblName', x: 122, y: 412, bold: true },
    { ...value, id: 'lblCurDesc', x: 122, y: 444, w: 332, size: 18, lineSpacing: 10, wrap: true },
    { is: 'group', id: 'lvlGrp', x: 66, y: 470, visible: false, kids: [{ ...onPicture, id: 'txtLvl', size: 16 }] },
  ],
} as const satisfies SkinData;
