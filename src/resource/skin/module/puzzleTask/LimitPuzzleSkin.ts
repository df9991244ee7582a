import type { SkinData } from '#engine';
import { taskGroup } from '#skin/activity/tasks';
import { onPicture, whole } from '#skin/common/pieces';

export const LimitPuzzleTaskRenderSkin = taskGroup satisfies SkinData;

/** The hall's tabs cover the lowest 128 pixels. */
export const LimitPuzzleSkin = {
  w: 640,
  h: 1022,
  kids: [
    { is: 'image', src: 'xszb_bg_02_jpg', ...whole },
    { ...onPicture, id: 'lblTime', cx: 0, y: 98, size: 18 },
    {
      is: 'scroller',
      cx: 0,
      w: 618,
      // Three lines of tasks, below the face of the goddess.
      h: 528,
      bottom: 134,
      horizontal: 'off',
      kids: [{ is: 'list', id: 'list', layout: 'tile', columns: 3, gap: [6, 6], rowClass: 'LimitPuzzleTaskRender' }],
    },
  ],
} as const satisfies SkinData;
