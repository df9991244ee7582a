import { badgeTexts } from './badges.ts';
import { captionTexts } from './captions.ts';
import { eventTexts } from './events.ts';
import { titleTexts } from './titles.ts';

/** The words in pictures, by the pictures' names. */
export const pictureTexts: Record<string, string> = {
  ...titleTexts,
  ...captionTexts,
  ...eventTexts,
  ...badgeTexts,
};

/** Adds the words of a feature's own picture. Its name decides whether they are on a ribbon, in a title or alone. */
export function addText(name: string, words: string): void {
  const kind = /(^|_)bq(_|\d|$)/.test(name) ? badgeTexts : /title/.test(name) ? titleTexts : pictureTexts;
  (kind as Record<string, string>)[name] = pictureTexts[name] = words;
}
