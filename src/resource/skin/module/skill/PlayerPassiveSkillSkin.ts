import type { SkinData } from '#engine';
import { heading, panel, text } from './parts.ts';

/** The skills of the hero's job, stage by stage. */
export const PlayerPassiveSkillSkin = {
  w: 640,
  h: 837,
  kids: [
    {
      is: 'group',
      x: 12,
      y: 136,
      w: 616,
      h: 108,
      kids: [
        panel,
        { is: 'image', id: 'imgType', x: 14, y: 12, w: 84, h: 84 },
        { ...heading, id: 'txtJob', x: 112, y: 16, size: 24 },
        { ...text, id: 'txtTrait', x: 112, y: 52, w: 320, lineSpacing: 5, color: 0xcfc4e8 },
        { is: 'ScaleButton', id: 'btnAddPro', skin: 'Button3Skin', label: '转职加成', right: 16, cy: 0, w: 154, h: 58 },
      ],
    },
    {
      is: 'scroller',
      id: 'transScroll',
      x: 12,
      w: 616,
      top: 252,
      bottom: 0,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'transList', layout: 'column', gap: 6, rowClass: 'TransSkillRender' }],
    },
  ],
} as const satisfies SkinData;

/** What the job gives at one stage. */
export const TransSkillRenderSkin = {
  w: 616,
  h: 186,
  kids: [
    panel,
    {
      is: 'group',
      id: 'grpStage',
      x: 16,
      cy: 0,
      w: 120,
      h: 120,
      kids: [
        { is: 'image', id: 'imgType', cx: 0, y: 0, w: 84, h: 84 },
        { ...heading, id: 'txtZsLvl', cx: 0, y: 92 },
      ],
    },
    { is: 'list', id: 'list', x: 160, y: 16, layout: 'row', gap: 34, rowClass: 'SkillItemGridRender' },
  ],
} as const satisfies SkinData;

/** The attributes that a job gives besides its skills. */
export const PassiveAddProSkin = {
  w: 544,
  h: 420,
  kids: [
    { is: 'PopupBackPlaneView', id: 'bgView', title: '转职加成', w: 544, h: 420 },
    { is: 'list', id: 'proList', x: 22, y: 88, layout: 'column', gap: 8, rowClass: 'PassiveAddRender' },
  ],
} as const satisfies SkinData;

export const PassiveAddRenderSkin = {
  w: 500,
  h: 92,
  kids: [
    panel,
    { ...heading, id: 'txtName', x: 20, y: 14 },
    { ...text, id: 'txtPro', x: 20, y: 50, size: 20 },
    { ...heading, id: 'imgActive', right: 20, cy: 0, size: 20 },
  ],
} as const satisfies SkinData;
