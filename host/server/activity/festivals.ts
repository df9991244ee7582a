import { Module } from '#core/jumps/modules';
import type { RecordKey } from '#activity/promotions/recordKeys';
import type { ActivityKey } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import { addPromotion, type Promotion } from './plans.ts';

// Features add tabs to the festivals with `addFestivalTab`.

/** The first day of each festival: the date of its holiday or season, or the servers' day. */
export const FESTIVAL_DAYS = {
  [Module.monthHonour]: 10,
  [Module.newYear]: '1/1',
  [Module.springFestival]: 'lunar 1/1',
  [Module.lanternFestival]: 'lunar 1/13',
  [Module.whiteDay]: '3/11',
  [Module.cherryBlossom]: '3/25',
  [Module.springOuting]: '4/2',
  [Module.springSun]: '4/17',
  [Module.labourDay]: '5/1',
  [Module.dragonBoat]: 'lunar 5/3',
  [Module.summerDays]: '7/1',
  [Module.summerFestival]: '7/20',
  [Module.godsDay]: '8/24',
  [Module.festival]: '10/1',
  [Module.carnival]: '11/8',
  [Module.firstSnow]: '12/16',
  [Module.christmas]: '12/24',
} as const;
/** Holidays that have tabs of their own in the festival of the autumn. */
export const [MID_AUTUMN, HALLOWEEN] = ['lunar 8/13', '10/28'] as const;
const WEEK = 7;

export type FestivalHallId = keyof typeof FESTIVAL_DAYS;

export interface FestivalTab<C extends NodeCfg> extends Partial<Omit<Promotion, 'id' | 'moduleId'>> {
  activityType: ActivityKey;
  activityName: string;
  icon: string;
  desc: string;
  /**
   * The tab's place in its festival: 1 login days, 2 drops, 3 exchange, 4 recharge, 5 sale, 6 shop, from 10 on
   * everything else. At most 99, and different for all tabs of a festival.
   */
  sortId: number;
  halls: readonly FestivalHallId[];
  /** The key under which the server sends the tab's rows. */
  table: RecordKey;
  /** The tab's rows in one festival. `addFestivalTab` adds their ids. */
  rows(hall: FestivalHallId): readonly Omit<C, 'id'>[];
}

/** The activity of a tab, such as 71301; its rows are numbered from 7130101 on. */
const festivalActivityId = (hall: FestivalHallId, sortId: number): number => hall * 100 + sortId;

/**
 * `addFestivalTab({ activityType: 'LimitDrop', halls: [Module.carnival], sortId: 2, table: 'activityLimitDrop', rows,
 * ... })`
 */
export function addFestivalTab<C extends NodeCfg>({
  halls,
  table,
  rows,
  ...promotion
}: FestivalTab<C>): void {
  for (const moduleId of halls) {
    const id = festivalActivityId(moduleId, promotion.sortId);
    addPromotion(
      { startDay: FESTIVAL_DAYS[moduleId], duration: WEEK, ...promotion, id, moduleId },
      { [table]: rows(moduleId).map((row, i) => ({ ...row, id: id * 100 + i + 1 })) },
    );
  }
}
