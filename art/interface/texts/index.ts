import { badgeTexts } from './badges.ts';
import { captionTexts } from './captions.ts';
import { eventTexts } from './events.ts';
import { titleTexts } from './titles.ts';

/** What is written in pictures, by picture name. */
export const pictureTexts: Record<string, string> = {
  ...titleTexts,
  ...captionTexts,
  ...eventTexts,
  ...badgeTexts,
};

/** A feature's own picture has words: its name says whether they stand on a ribbon, as a title or alone. */
export function addText(name: string, words: string): void {
  const kind = /(^|_)bq(_|\d|$)/.test(name) ? badgeTexts : /title/.test(name) ? titleTexts : pictureTexts;
  (kind as Record<string, string>)[name] = pictureTexts[name] = words;
}
