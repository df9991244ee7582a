import type { MotifName } from '#art/choices';
import type { Content } from '../Content.ts';

/** The motif of each festival, by its module. */
// oxfmt-ignore
export const FESTIVAL_MOTIFS: Readonly<Record<number, MotifName>> = {
  230: 'rank', 231: 'firstSnow', 232: 'springSun', 233: 'summer',
  700: 'festival', 701: 'boss', 702: 'christmas', 703: 'newYear', 704: 'springFestival', 705: 'lantern', 706: 'love',
  707: 'qingming', 708: 'blossom', 709: 'labour', 710: 'midAutumn', 711: 'dragonBoat', 712: 'gala', 713: 'equinox',
  798: 'springFestival', 799: 'christmas',
};

/** Its button, banner and ground. As patterns they are drawn only while the festival runs. */
export const pictures: Content['pictures'] = Object.fromEntries(
  Object.entries(FESTIVAL_MOTIFS).flatMap(([id, motif]) =>
    ['btn_fun', 'festival_banner', 'festival_bg'].map((kind) => [`${kind}_${id}_*`, { motif }]),
  ),
);
