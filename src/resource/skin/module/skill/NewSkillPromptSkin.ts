import type { SkinData } from '#engine';
import { heading, onPicture } from './parts.ts';

/** The banner of a skill that was just learnt. */
export const NewSkillPromptSkin = {
  w: 320,
  h: 100,
  kids: [
    { is: 'rect', color: 0x4a2f96, left: 4, right: 4, top: 4, bottom: 4 },
    { is: 'image', src: 'hqtj_bg_01_jpg', left: 0, right: 0, top: 0, bottom: 0, grid: [58, 11, 355, 72] },
    {
      is: 'group',
      id: 'iconGrp',
      x: 20,
      cy: 0,
      w: 80,
      h: 80,
      kids: [
        { is: 'image', id: 'imgIcon', cx: 0, cy: 0, w: 72, h: 72 },
        { is: 'image', src: 'nv_jnicon_jnbk_png', cx: 0, cy: 0, w: 80, h: 80 },
        { is: 'image', src: 'btn_xz_png', cx: 0, cy: 0, w: 94, h: 94 },
      ],
    },
    { ...onPicture, id: 'txtInfo', text: '获得新技能', x: 118, y: 18, size: 20 },
    { ...heading, id: 'txtName', x: 118, y: 50, size: 26 },
  ],
} as const satisfies SkinData;
