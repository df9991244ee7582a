import { Module } from '#core/jumps/modules';

/** Festivals of the year's holidays. The local host gives all of them login days and a tab for accumulated recharge. */
export const HOLIDAYS = [
  Module.christmas,
  Module.newYear,
  Module.springFestival,
  Module.lanternFestival,
  Module.whiteDay,
  Module.springOuting,
  Module.cherryBlossom,
  Module.labourDay,
  Module.godsDay,
  Module.dragonBoat,
  Module.carnival,
  Module.summerFestival,
] as const;

/** All festivals. Their buttons count down to the end. */
export const FestivalModuleIds: readonly number[] = [
  Module.monthHonour,
  Module.firstSnow,
  Module.springSun,
  Module.summerDays,
  Module.festival,
  ...HOLIDAYS,
];
export const FestivalBossModuleIds: readonly number[] = [
  Module.festivalBoss,
  Module.springFestivalBoss,
  Module.christmasBoss,
];
