/*
 * Lays out two hints of the ring screens from the shared tip parts: a skill with a scene that
 * shows it, and the item of a wraith. Each has a frame, a band and a head at fixed places, and
 * then a column for the texts of varying length. Here caption and value are functions that return
 * a label, unlike the constants of the same name in the other ring skins: caption('数量：', 116) and
 * value('lblCount', 116) form one line because they get the same y.
 */
import type { SkinData } from '#engine';
import { COLOR } from '#skin/common/colors';
import {
  band,
  BELOW,
  bodyText,
  caption,
  column,
  description,
  frame,
  heading,
  holder,
  inner,
  itemCell,
  itemName,
  tipWidth,
  value,
} from '#skin/common/tips/parts';

/**
 * Stacked in the group beside the icon, so it needs no y. lblName makes it larger and changes the
 * colour, and the status text adds an outline; both do so after the spread, which lets their
 * values win.
 */
const line = { is: 'label', size: 20, color: COLOR.caption } as const;
/**
 * Given to boxScene, its picture and grpScene alike, so that all three cover the same area. The
 * width follows that of the tip's inner part, and a new height has to be set just here. grpScene
 * comes after the picture, so what is played in it appears in front.
 */
const scene = { w: inner.w, h: 240 } as const;

/** A skill, and below it the scene that shows it. */
export const RingAlertSkin = {
  w: tipWidth,
  h: 600,
  kids: [
    { ...frame, src: 'tips_bg_pz_5_png' },
    band('技能详情'),
    { is: 'image', id: 'imgIcon', x: 36, y: 82, w: 84, h: 84 },
    {
      is: 'group',
      x: 136,
      y: 78,
      h: 92,
      layout: 'column',
      gap: 8,
      valign: 'middle',
      kids: [
        { ...line, id: 'lblName', size: 24, bold: true, color: COLOR.highlight },
        { ...line, id: 'lblLvl' },
        { ...line, id: 'lblCd' },
      ],
    },
    { is: 'group', id: 'grpStatus', x: 356, y: 84, kids: [{ ...line, text: '未激活', color: COLOR.text, stroke: 2, strokeColor: COLOR.ink }] },
    {
      ...column,
      y: 186,
      kids: [
        { is: 'group', w: inner.w, kids: [heading('技能效果'), { ...bodyText, id: 'lblDesc', y: BELOW }] },
        { ...bodyText, id: 'lblCondition', w: inner.w, align: 'center' },
        {
          is: 'group',
          id: 'boxScene',
          ...scene,
          touch: false,
          touchKids: false,
          kids: [
            { is: 'image', src: 'jzxt_bg_yanshi_png', ...scene },
            { is: 'group', id: 'grpScene', ...scene },
          ],
        },
      ],
    },
    holder,
  ],
} as const satisfies SkinData;

/** The item of a wraith. */
export const RingSkillTipsSkin = {
  w: tipWidth,
  h: 500,
  kids: [
    frame,
    band('戒灵'),
    { is: 'group', id: 'grpEff', x: 370, y: 140, touch: false, touchKids: false },
    itemName,
    itemCell,
    caption('数量：', 116),
    value('lblCount', 116),
    { ...caption('', 152), id: 'lblType' },
    value('lblLvl', 152),
    {
      ...column,
      kids: [
        {
          is: 'group',
          w: inner.w,
          kids: [heading('激活属性'), { is: 'list', id: 'lstProp', x: 8, y: BELOW, layout: 'column', gap: 10, rowClass: 'PropRender' }],
        },
        { ...bodyText, id: 'lblBonus', w: inner.w, align: 'center' },
        description,
      ],
    },
    holder,
  ],
} as const satisfies SkinData;
