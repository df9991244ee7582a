import { caption, onPicture as onAnyPicture, value, well, whole } from '#skin/common/pieces';

// What the skill screens have in common.

export const panel = { ...well, ...whole } as const;
export const heading = { ...caption, size: 22, bold: true } as const;
export const text = { ...value, size: 18 } as const;
export const onPicture = { ...onAnyPicture, size: 18 } as const;
/** The text about the strengths of a job. */
export const trait = { ...text, color: 0xcfc4e8, lineSpacing: 5 } as const;

/** A title between two ornaments. */
export const ornamented = <const T extends object>(title: T) =>
  ({
    is: 'group',
    cx: 0,
    layout: 'row',
    gap: 8,
    valign: 'middle',
    kids: [{ is: 'image', src: 'jw_icn_hw_png', scaleX: -1 }, title, { is: 'image', src: 'jw_icn_hw_png' }],
  }) as const;
