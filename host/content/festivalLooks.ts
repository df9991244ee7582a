import { Module } from '#core/jumps/modules';
import type { MotifName } from '#art/choices';
import type { Content } from '../Content.ts';

/** The motif of each festival, by its module. */
export const FESTIVAL_MOTIFS: Readonly<Record<number, MotifName>> = {
  [Module.monthHonour]: 'rank',
  [Module.firstSnow]: 'firstSnow',
  [Module.springSun]: 'springSun',
  [Module.summerDays]: 'summer',
  [Module.festival]: 'festival',
  [Module.festivalBoss]: 'boss',
  [Module.christmas]: 'christmas',
  [Module.newYear]: 'newYear',
  [Module.springFestival]: 'springFestival',
  [Module.lanternFestival]: 'lantern',
  [Module.whiteDay]: 'love',
  [Module.springOuting]: 'qingming',
  [Module.cherryBlossom]: 'blossom',
  [Module.labourDay]: 'labour',
  [Module.godsDay]: 'midAutumn',
  [Module.dragonBoat]: 'dragonBoat',
  [Module.carnival]: 'gala',
  [Module.summerFestival]: 'summer',
  [Module.springFestivalBoss]: 'springFestival',
  [Module.christmasBoss]: 'christmas',
};

/** Each festival's button, banner and ground. The names end in `*`, so they are drawn only while the festival runs. */
export const pictures: Content['pictures'] = Object.fromEntries(
  Object.entries(FESTIVAL_MOTIFS).flatMap(([id, motif]) =>
    ['btn_fun', 'festival_banner', 'festival_bg'].map((kind) => [`${kind}_${id}_*`, { motif }]),
  ),
);
