import { COLOR } from '#skin/common/colors';

/** What the skill screens have in common. */
export const panel = { is: 'image', src: '3ji_bg_9g_02_png', grid: [24, 7, 26, 46], left: 0, right: 0, top: 0, bottom: 0, touch: false } as const;
export const heading = { is: 'label', size: 22, bold: true, color: COLOR.caption } as const;
export const text = { is: 'label', size: 18, color: COLOR.text } as const;
/** Text that lies on a picture. */
export const onPicture = { ...text, stroke: 2, strokeColor: 0x1a1233 } as const;

/** A skill's icon in its frame, with its level; dark while it isn't learnt. */
export const iconOf = (side: number) =>
  ({
    is: 'group',
    id: 'iconGrp',
    cx: 0,
    y: 4,
    w: side,
    h: side,
    kids: [
      { is: 'image', id: 'imgIcon', cx: 0, cy: 0, w: side - 8, h: side - 8 },
      { is: 'image', id: 'imgMk', src: 'jw_icn_jndk03_png', cx: 0, cy: 0, w: side - 10, h: side - 10 },
      { is: 'image', src: 'nv_jnicon_jnbk_png', cx: 0, cy: 0, w: side, h: side },
      { is: 'image', id: 'imgSelected', src: 'btn_xz_png', cx: 0, cy: 0, w: side + 12, h: side + 12 },
      { ...onPicture, id: 'txtLvl', right: 8, bottom: 4, bold: true },
    ],
  }) as const;
