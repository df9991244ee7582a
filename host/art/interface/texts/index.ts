import { badgeTexts } from './badges.ts';
import { captionTexts } from './captions.ts';
import { eventTexts } from './events.ts';
import { titleTexts } from './titles.ts';

/**
 * What is written in pictures, by picture name. A feature that brings a picture with words of its own
 * adds them here before anything is drawn.
 */
export const pictureTexts: Record<string, string> = {
  ...titleTexts,
  ...captionTexts,
  ...eventTexts,
  ...badgeTexts,
};
