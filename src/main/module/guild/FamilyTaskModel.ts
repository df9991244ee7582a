/*
 * Holds task progress, claimed tasks and claimed boxes as the server last sent them, and derives
 * from them what can be claimed. Task data arrives through n_3276, while points come separately
 * from the player's currency. Both paths post GUILD_TASKS_CHANGED, which makes the red dot's check
 * run again.
 */
import { RewardState } from '#core/items/rewardState';
import { observer, request } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { GUILD_JOINED, GUILD_LEFT, GUILD_TASKS_CHANGED } from './events.ts';
import type { FamilyModel } from './FamilyModel.ts';
import { GuildItem, type GuildQuestBoxRow, GuildRed } from './tables.ts';

/** The guild's daily tasks, and the boxes that their points open. */
export class FamilyTaskModel extends BaseModel {
  /** Progress by the tasks' types. */
  rateMap = new Map<number, number>();
  /** The tasks whose reward is claimed. */
  recList: number[] = [];
  myPoint = 0;
  private claimedBoxes: number[] = [];

  constructor(private readonly guild: FamilyModel) {
    super();
    // Points are a currency, so they can change without a task message; resetMyPoint stores the
    // new count and posts the event itself.
    userModel.onCurrency(GuildItem.taskPoints, (count) => this.resetMyPoint(count));
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(GuildRed.tasks, [GUILD_TASKS_CHANGED, GUILD_JOINED, GUILD_LEFT], this.hasReward, this);
  }
  private hasReward(): boolean {
    if (!this.guild.familyInfo) return false;
    const opens = (box: GuildQuestBoxRow): boolean => this.getGetState(box) === RewardState.ready;
    return (
      config.guildQuest.list.some(({ id }) => this.checkProgRed(id)) || config.guildQuestBox.list.some(opens)
    );
  }

  /** Whether the task is done and its reward unclaimed. */
  checkProgRed(id: number): boolean {
    const row = config.guildQuest.get(id);
    // Progress is kept by the task's type, not its id, so tasks of one type share a count: at 3, a
    // need of 3 is met and a need of 5 isn't. A type without an entry counts as 0.
    return !!row && !this.recList.includes(id) && (this.rateMap.get(row.type) ?? 0) >= row.need;
  }
  getMyRwd(id: number): void {
    if (this.checkProgRed(id)) request(3276).c_3277(id);
  }
  getGetState({ id, need }: GuildQuestBoxRow): number {
    // Claimed is tested first, since the points may still reach the need after the box was opened.
    if (this.claimedBoxes.includes(id)) return RewardState.claimed;
    return this.myPoint >= need ? RewardState.ready : RewardState.unmet;
  }
  resetMyPoint(num: number): void {
    this.myPoint = num;
    observer.post(GUILD_TASKS_CHANGED);
  }

  n_3276({ rates, recList, boxes }: Msg<3276>): void {
    this.rateMap = new Map(rates?.map(({ id, count }) => [id, count]));
    this.recList = recList;
    this.claimedBoxes = boxes;
    observer.post(GUILD_TASKS_CHANGED);
  }
}
