import { fill, lanTxt, netSender, observer, purchase } from '#pub';
import type { FamilyTrialBuff } from '#protocol/guild';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, NEXT_HOUR } from '#core/events';
import { costs } from '#core/items/costs';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { showBuffTip } from './buffTip.ts';
import { timeLeftOf } from './dailyWindow.ts';
import type { GuildPlayRank } from '#protocol/guildPlays';
import type { GuildChallengeBuffRow } from '#battle/buffs/FamilySLBuffRender';
import { fightModel } from '#battle/FightModel';
import {
  GUILD_JOINED,
  GUILD_LEFT,
  GUILD_TRIAL_CHANGED,
  GUILD_TRIAL_FIGHT_CHANGED,
  TRIAL_RANKS_ARRIVED,
  TRIAL_SCENE_CHANGED,
} from './events.ts';
import { familyModel } from './FamilyModel.ts';
import { GuildActivity, GuildConstant, GuildRed } from './tables.ts';

/** The `type` of buffs that work for all members. */
const GUILD_BUFF = 2;
/** The `result` of the buff that lets called goddesses stay longer. */
const LONGER_STAY = 4;

export interface InitialBuff extends FamilyTrialBuff {
  /** The count with which the fight began; missing for a buff that came later. */
  initCount?: number;
}
export type TrialFight = Partial<Msg<5913>> & { familyInitBuffs?: InitialBuff[] };

/** The guild trial: a fight in waves, in which members buy buffs with points and call goddesses for diamonds. */
export class FamilySLModel extends BaseModel {
  /** Whether a tap buys a buff at once, without the popup. */
  quickBuyBuff = false;
  /** Whether a tap calls a goddess at once, without the popup. */
  quickBuyGod = false;
  /** The server's latest data about the running fight, and the buffs with which the guild began it. */
  _fightInfo: TrialFight = {};
  /** The server's latest data about the running fight: only the buffs that were bought during it. */
  _buyFightInfo: TrialFight = {};
  /** Waves, called goddesses and damage. */
  scene: Msg<5908> | null = null;
  ranks: readonly GuildPlayRank[] = [];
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

  /** The guild's buffs, each with the count that it began with and what was bought since. */
  familyBuffs(): FamilyTrialBuff[] {
    const { familyInitBuffs = [], familyBuffs } = this._fightInfo;
    const counts = new Map(familyInitBuffs.map(({ buffId, initCount = 0 }) => [buffId, initCount]));
    for (const { buffId, count } of familyBuffs ?? []) counts.set(buffId, (counts.get(buffId) ?? 0) + count);
    return [...counts].map(([buffId, count]) => ({ buffId, count }));
  }

  /**
   * A buff's count. With `bought`, only what was bought in this fight; a guild buff counts the purchases of all
   * members.
   */
  getBuffInfo(buffId: number, bought = false): FamilyTrialBuff | undefined {
    const { familyBuffs, myBuffs } = this._buyFightInfo;
    const all = [...((bought ? familyBuffs : this.familyBuffs()) ?? []), ...(myBuffs ?? [])];
    return all.find((buff) => buff.buffId === buffId);
  }
  /** How often the player himself has bought this buff. */
  getMyBuffInfoById(buffId: number): FamilyTrialBuff | undefined {
    return this._buyFightInfo.myBuffs?.find((buff) => buff.buffId === buffId);
  }
  /** All buffs that work for the player. */
  getBuffsInForce(): FamilyTrialBuff[] {
    const shared = this.familyBuffs();
    const own = this._buyFightInfo.myBuffs ?? [];
    return [...shared, ...own.filter(({ buffId }) => !shared.some((buff) => buff.buffId === buffId))];
  }
  isGuildBuff({ type }: Pick<GuildChallengeBuffRow, 'type'>): boolean {
    return type === GUILD_BUFF;
  }
  purchasesLeft({ id, times }: GuildChallengeBuffRow): number {
    return Math.max(0, times - (this.getMyBuffInfoById(id)?.count ?? 0));
  }
  buffPrice({ id, cost, extraCost }: GuildChallengeBuffRow): number {
    return cost + (this.getBuffInfo(id, true)?.count ?? 0) * extraCost;
  }
  /** Returns true if the purchase was sent. Otherwise a toast says why not. */
  buyFamliySLBuff(offer: GuildChallengeBuffRow): boolean {
    const obstacle =
      (!this.purchasesLeft(offer) && lanTxt.guildTrialBuffLimit) ||
      (this.buffPrice(offer) > (this._buyFightInfo.points ?? 0) && lanTxt.guildTrialNoPoints);
    if (obstacle) ui.showMsg(obstacle);
    return !obstacle && purchase(5917).c_5903(offer.id);
  }

  /** The price of calling this goddess, in diamonds. */
  getCallCostById(monsterId: number): number {
    return costs(common(GuildConstant.trialGoddesses)).find(({ key }) => key === monsterId)?.value ?? 0;
  }
  /** Seconds that a called goddess stays. */
  getStay(): number {
    const longer = config.guildChallengeBuff?.getCfgByProp('result', LONGER_STAY);
    const count = (longer && this.getBuffInfo(longer.id)?.count) || 0;
    return commonNum(GuildConstant.trialStay) + (longer?.param ?? 0) * count;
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

  n_5906({ ranks }: Msg<5906>): void {
    this.ranks = ranks ?? [];
    observer.post(TRIAL_RANKS_ARRIVED);
  }
  n_5907({ initBuffs }: Msg<5907>): void {
    const familyInitBuffs = initBuffs?.map((buff) => ({ ...buff, initCount: buff.count })) ?? [];
    this._fightInfo = { familyInitBuffs };
    this._buyFightInfo = {};
    observer.post(GUILD_TRIAL_FIGHT_CHANGED);
  }
  n_5908(scene: Msg<5908>): void {
    this.scene = scene;
    observer.post(TRIAL_SCENE_CHANGED);
  }
  n_5909({ score, rewards }: Msg<5909>): void {
    const data = fill(lanTxt.guildTrialResult, score).markup;
    void fightModel.showResult(true, { rewards: rewards ?? [], data });
  }

  n_5917({ buffId }: Msg<5917>): void {
    showBuffTip(buffId);
  }
}

export const familySLModel = new FamilySLModel();
