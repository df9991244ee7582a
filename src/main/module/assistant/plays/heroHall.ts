import { netSender, request } from '#pub';
import { config } from '#core/tables/config';
import { familyModel } from '#module/guild/FamilyModel';
import { holds, type Ticked } from './AssistedPlay.ts';

const HERO_HALL = 1;

export function checkHeroHallPlay(): boolean {
  const { activity, familyInfo } = familyModel;
  const row = config.guildActivity?.get(HERO_HALL);
  if (!familyInfo || !row || activity.getActRemainTime(HERO_HALL) <= 0) return false;
  return row.times > activity.getLastTime(HERO_HALL) && holds(row.condition);
}

/** Enters the guild's invasion. With option 0 ticked, it starts at the best wave so far, if there is one. */
export function enterHeroHall(ticked: Ticked): void {
  if (ticked(0) && familyModel.activity.historyMaxWave > 0) netSender.c_5612();
  else request(1060).c_5604();
}
