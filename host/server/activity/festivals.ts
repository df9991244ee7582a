import { Module } from '#core/jumps/modules';
import type { RecordKey } from '#activity/promotions/recordKeys';
import type { ActivityKey } from '#activity/ActivityType';
import type { NodeCfg } from '#activity/records/rows';
import { addPromotion, type Promotion } from './plans.ts';

// Features add tabs to the festivals with `addFestivalTab`.

/** Module ids of the festivals. Those in one line run at the same time, for a week. The first line starts on day 10. */
const CALENDAR = [
  [Module.summerFestival, Module.festival, Module.monthHonour],
  [Module.christmas, Module.whiteDay, Module.firstSnow],
  [Module.springFestival, Module.labourDay, Module.springSun],
  [Module.lanternFestival, Module.dragonBoat, Module.summerDays],
  [Module.newYear, Module.godsDay, Module.springOuting],
  [Module.carnival, Module.cherryBlossom],
] as const;
const FIRST_DAY = 10;
const WEEK = 7;

export type FestivalHallId = (typeof CALENDAR)[number][number];

export interface FestivalTab<C extends NodeCfg> extends Partial<
  Omit<Promotion, 'id' | 'moduleId' | 'startDay'>
> {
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

/** `addFestivalTab({ activityType: 'LimitDrop', halls: [Module.carnival], sortId: 2, table: 'activityLimitDrop', rows, ... })` */
export function addFestivalTab<C extends NodeCfg>({
  halls,
  table,
  rows,
  ...promotion
}: FestivalTab<C>): void {
  for (const moduleId of halls) {
    const id = festivalActivityId(moduleId, promotion.sortId);
    const week = CALENDAR.findIndex((line) => (line as readonly number[]).includes(moduleId));
    addPromotion(
      { ...promotion, id, moduleId, startDay: FIRST_DAY + week * WEEK, duration: promotion.duration ?? WEEK },
      { [table]: rows(moduleId).map((row, i) => ({ ...row, id: id * 100 + i + 1 })) },
    );
  }
}
