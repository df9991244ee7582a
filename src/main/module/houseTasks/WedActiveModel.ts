/*
 * Keeps the achievement records that the server sends and derives the tiles of the view from them
 * and the config table, one tile per stage. Message 9137 replaces the whole list, while 9139 swaps
 * in the record of one group and shows the gained rewards. Both then post
 * HOUSE_ACHIEVEMENTS_CHANGED, on which the red dot is bound and an open view asks for new tiles.
 * Statuses and stars are computed again on each call of getCfgByData, so no derived state can go
 * stale.
 */
import type { HouseAchievement } from '#protocol/houseTasks';
import type { Msg } from '#protocol/wire';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { HouseRed } from '#module/house/WedRoomModel';
import { HOUSE_ACHIEVEMENTS_CHANGED } from './events.ts';
import { showGains } from './showGains.ts';
import type { HomeAchievementRow } from './tables.ts';

export const StageStatus = { open: 1, ready: 2, claimed: 3 } as const;

/** One stage of an achievement. */
export interface AchievementTile {
  readonly taskCfg: HomeAchievementRow;
  readonly progress: number;
  readonly status: number;
  /** The number of reached stages. */
  readonly star: number;
  readonly totalStar: number;
}

/** The achievements of the house. */
export class WedActiveModel extends BaseModel {
  private achievements: readonly HouseAchievement[] = [];

  override bindRedCheck(): void {
    // Without an id the check covers all stages; with one it answers for that stage alone, which
    // lets a single row carry its own dot.
    redMgr.bindCheck(HouseRed.achievements, [HOUSE_ACHIEVEMENTS_CHANGED], (id?: number) =>
      this.getCfgByData().some(
        ({ taskCfg, status }) => status === StageStatus.ready && (id === undefined || taskCfg.id === id),
      ),
    );
  }

  /** All stages: claimable ones first, claimed ones last. */
  getCfgByData(): AchievementTile[] {
    const tiles = config.marriageHomeAchievement.list.map((taskCfg): AchievementTile => {
      const { id, group, need } = taskCfg;
      const own = this.achievements.find((one) => one.group === group);
      const progress = own?.progress ?? 0;
      // Stages of a group share one progress. With needs of 10, 20 and 30 and a progress of 20,
      // all three tiles get star 2 and totalStar 3, and the first two are ready unless claimed.
      const stages = config.marriageHomeAchievement.getCfgListByProp('group', group) ?? [];
      const isClaimed = !!own?.claimed.includes(id);
      return {
        taskCfg,
        progress,
        status: isClaimed ? StageStatus.claimed : progress >= need ? StageStatus.ready : StageStatus.open,
        star: stages.filter((stage) => stage.need <= progress).length,
        totalStar: stages.length,
      };
    });
    // The index in this list is the sort key, as the raw values would put open (1) before ready
    // (2). Tiles of equal status keep the table's order, because the sort is stable.
    const places: readonly number[] = [StageStatus.ready, StageStatus.open, StageStatus.claimed];
    return tiles.sort((a, b) => places.indexOf(a.status) - places.indexOf(b.status));
  }

  n_9137({ achievements }: Msg<9137>): void {
    this.achievements = achievements ?? [];
    observer.post(HOUSE_ACHIEVEMENTS_CHANGED);
  }
  n_9139({ achievement, rewards }: Msg<9139>): void {
    if (achievement)
      this.achievements = this.achievements.map((old) =>
        old.group === achievement.group ? achievement : old,
      );
    showGains(rewards);
    observer.post(HOUSE_ACHIEVEMENTS_CHANGED);
  }
}

export const wedActiveModel = new WedActiveModel();
