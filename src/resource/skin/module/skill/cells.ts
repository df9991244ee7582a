import type { SkinData } from '#engine';
import { onPicture, text } from './parts.ts';

const middle = { is: 'image', cx: 0, cy: 0 } as const;

/** A skill's icon in its frame, with the shade of one that isn't learnt and the mark of the chosen one. */
const icon = (side: number) =>
  ({
    is: 'group',
    id: 'iconGrp',
    cx: 0,
    y: 0,
    w: side,
    h: side,
    kids: [
      { ...middle, id: 'imgIcon', w: side - 8, h: side - 8 },
      { ...middle, id: 'imgMk', src: 'jw_icn_jndk03_png', w: side - 10, h: side - 10, visible: false },
      { ...middle, src: 'nv_jnicon_jnbk_png', w: side, h: side },
      { ...middle, id: 'imgSelected', src: 'btn_xz_png', w: side + 12, h: side + 12, visible: false },
    ],
  }) as const;
const name = { ...onPicture, id: 'txtName', cx: 0 } as const;

/** A skill with its level and its state. */
export const SkillItemGridRenderSkin = {
  w: 110,
  h: 114,
  kids: [
    icon(84),
    { is: 'group', id: 'nameGrp', y: 90, w: 110, h: 22, kids: [name] },
    { is: 'group', id: 'lvlGrp', right: 22, y: 56, visible: false, kids: [{ ...onPicture, id: 'txtLvl', bold: true }] },
    { ...text, id: 'txtNeedLvl', cx: 0, y: 120 },
    { is: 'image', id: 'imgState', src: 'jn_bq_kjh_png', cx: 0, y: 116, visible: false },
  ],
} as const satisfies SkinData;

export const SkillItemGridRender1Skin = { w: 69, h: 94, kids: [icon(66), { ...name, y: 71 }] } as const satisfies SkinData;
export const SkillItemGridRender2Skin = { w: 110, h: 114, kids: [icon(84), { ...name, y: 90 }] } as const satisfies SkinData;
