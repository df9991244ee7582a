import { netSender, observer } from '#pub';
import type { FamilyTrialBuff } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, NEXT_HOUR } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { showBuffTip } from './buffTip.ts';
import { timeLeftOf } from './dailyWindow.ts';
import { GUILD_JOINED, GUILD_LEFT, GUILD_TRIAL_CHANGED, GUILD_TRIAL_FIGHT_CHANGED } from './events.ts';
import { familyModel } from './FamilyModel.ts';
import { GuildActivity, GuildRed } from './tables.ts';

/** A buff of the guild; `initCount` is what it had when the fight began. */
export interface InitialBuff extends FamilyTrialBuff {
  initCount?: number;
}
export type TrialFight = Partial<Msg<5913>> & { familyInitBuffs?: InitialBuff[] };

/** The guild trial. */
export class FamilySLModel extends BaseModel {
  /** The boxes in the popups that buy a buff and call a goddess. */
  quickBuyBuff = false;
  quickBuyGod = false;
  _fightInfo: TrialFight = {};
  /** Its copy for purchases. */
  _buyFightInfo: TrialFight = {};
  private base: Msg<5902> | null = null;

  override bindRedCheck(): void {
    const triggers = [GUILD_TRIAL_CHANGED, GUILD_JOINED, GUILD_LEFT, NEXT_HOUR, CONDITIONS_CHANGED];
    redMgr.bindCheck(GuildRed.trial, triggers, this.updateRed, this);
  }

  getBaseInfo(): Msg<5902> | null {
    return this.base;
  }
  checkIsOpen(): boolean {
    const row = config.guildActivity.get(GuildActivity.trial);
    return (
      !!familyModel.familyInfo && timeLeftOf(row) > 0 && ModuleOpenUtil.checkOpenByCondition(row?.condition)
    );
  }

  updateRed(): boolean {
    if (!this.checkIsOpen()) return false;
    if (!this.base?.rewardedBoxes) {
      netSender.c_5901();
      return false;
    }
    const { rewardedBoxes, familyExerciseTimes, score } = this.base;
    const boxes = config.guildChallengeGift?.list ?? [];
    return (
      familyExerciseTimes > 0 || boxes.some(({ id, need }) => !rewardedBoxes.includes(id) && score >= need)
    );
  }

  /** Each buff once: what the guild began with, and what it has gained. */
  familyBuffs(): FamilyTrialBuff[] {
    const { familyInitBuffs = [], familyBuffs } = this._fightInfo;
    const counts = new Map(familyInitBuffs.map(({ buffId, initCount = 0 }) => [buffId, initCount]));
    for (const { buffId, count } of familyBuffs ?? []) counts.set(buffId, (counts.get(buffId) ?? 0) + count);
    return [...counts].map(([buffId, count]) => ({ buffId, count }));
  }

  n_5902(base: Msg<5902>): void {
    this.base = base;
    observer.post(GUILD_TRIAL_CHANGED);
  }

  n_5913(fight: Msg<5913>): void {
    const buffs = this._fightInfo.familyInitBuffs ?? [];
    for (const { buffId, count } of fight.familyBuffs ?? []) {
      const known = buffs.find((buff) => buff.buffId === buffId);
      if (known) known.count = (known.initCount ?? 0) + count;
      else buffs.push({ buffId, count });
    }
    Object.assign(this._fightInfo, { familyInitBuffs: buffs }, fight);
    Object.assign(this._buyFightInfo, fight);
    observer.post(GUILD_TRIAL_FIGHT_CHANGED);
  }

  n_5917({ buffId }: Msg<5917>): void {
    showBuffTip(buffId);
  }
}

export const familySLModel = new FamilySLModel();
