import type { SkinData } from '#engine';
import { onPicture } from '#skin/common/pieces';

/** A round button of the stage's screens, with its name below it. */
export const medallion = (src: string, label: string) =>
  ({
    is: 'ScaleButton',
    w: 80,
    h: 90,
    skin: {
      kids: [
        { is: 'image', src, cx: 0, y: 0, w: 74, h: 76 },
        { ...onPicture, id: 'labelDisplay', text: label, cx: 0, bottom: 0, size: 18, bold: true },
      ],
      states: { up: {}, down: {}, disabled: {} },
    } satisfies SkinData,
  }) as const;

/** A group for clips, which takes no touches. */
export const effects = { is: 'group', touch: false, touchKids: false } as const;
