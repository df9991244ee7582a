import { Currency } from '#core/items/currencies';
import { netSender, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { GUILD_DONATIONS_CHANGED } from './events.ts';
import type { FamilyModel } from './FamilyModel.ts';
import type { GuildDonationRow } from './tables.ts';

/** Above every daily limit, so that nothing can be donated until the server has answered. */
const UNKNOWN = 10_000;

/** The player's donations to the guild's fund today. */
export class FamilyDonateModel extends BaseModel {
  /** How often the player has donated, by the kinds' ids; `null` until the server has answered. */
  familyDonateMap: Map<number, number> | null = null;
  rewardedIds: number[] = [];

  constructor(private readonly guild: FamilyModel) {
    super();
  }

  getDonateProgress(id: number): number {
    if (this.familyDonateMap) return this.familyDonateMap.get(id) ?? 0;
    netSender.c_5701();
    return UNKNOWN;
  }
  isGetByIds(id: number): boolean {
    return this.rewardedIds.includes(id);
  }

  /** Whether the player can make this donation, or any, with gold. Diamonds never call for attention. */
  checkDonateRed(id?: number): boolean {
    if (!this.guild.familyInfo) return false;
    return config.guildTask.list.some((row) => (!id || row.id === id) && this.canDonateGold(row));
  }
  private canDonateGold({ id, type, time, need }: GuildDonationRow): boolean {
    if (type !== Currency.gold || this.getDonateProgress(id) >= time) return false;
    return ComUtil.checkItemIsEnough(`${Currency.gold}:${need}`, false);
  }

  n_5702({ familyTasks }: Msg<5702>): void {
    this.familyDonateMap = new Map(familyTasks?.map(({ taskId, progress }) => [taskId, progress]));
    observer.post(GUILD_DONATIONS_CHANGED);
  }
  n_5704(message: Msg<5704>): void {
    this.n_5702(message);
  }
}
