import { Module } from '#core/jumps/modules';
import { isWaiting, observer, request } from '#pub';
import { RewardState } from '#core/items/rewardState';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { Play } from '#core/play/playTypes';
import { redMgr } from '#core/red/RedMgr';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { GOD_TRIAL_CHANGED, GOD_TRIAL_REWARD } from './events.ts';
import { type BraveTrialRow, TrialRed } from './tables.ts';

export interface TrialLevel {
  readonly level: number;
  /** Row of `portMonster`. */
  readonly monsterId: number;
  readonly cfg: BraveTrialRow;
}

const rowOf = (level: number): BraveTrialRow | undefined =>
  config.braveTrial.list.find(({ levels: [first, last] }) => level >= first && level <= last);

/** The goddess trial: level after level, with a boss at the end of each run. */
export class GodShiLianModel extends BaseModel {
  /** The highest level cleared; 0 before the first one. */
  level = 0;
  /** One of `RewardState`. */
  hasGetDayRewardState: number = RewardState.unmet;
  /** The boss level whose reward has to be claimed before the next level; 0 for none. */
  breakLevel = 0;
  /** After a victory the next fight follows at once. */
  isFast = false;
  /** Changes with each fight: the end of an older one must not begin the next. */
  private fight = 0;

  /** A level of the trial; nothing beyond the last one. */
  getCfgByLv(level: number): TrialLevel | undefined {
    const cfg = rowOf(level);
    if (!cfg) return undefined;
    const { monsterIds, levels } = cfg;
    const usual = monsterIds.slice(0, -1);
    const monsterId = this.isBoss(level) ? monsterIds.at(-1)! : usual[(level - levels[0]) % usual.length]!;
    return { level, monsterId, cfg };
  }
  isBoss(level: number): boolean {
    return rowOf(level)?.levels[1] === level;
  }
  get canGoOn(): boolean {
    return !this.breakLevel && !!rowOf(this.level + 1);
  }
  /** Asks for the next fight; false where there is none now. */
  goOn(): boolean {
    if (this.canGoOn) request(1206, 2504).c_2502();
    return this.canGoOn;
  }

  override bindRedCheck(): void {
    const isOpen = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.goddessTrial);
    redMgr.bindCheck(
      TrialRed.goddessReward,
      [GOD_TRIAL_REWARD, CONDITIONS_CHANGED],
      () => isOpen() && this.hasGetDayRewardState === RewardState.ready,
    );
    redMgr.bindCheck(
      TrialRed.goddess,
      [GOD_TRIAL_CHANGED, GOD_TRIAL_REWARD, CONDITIONS_CHANGED],
      () => isOpen() && (this.breakLevel > 0 || this.hasGetDayRewardState === RewardState.ready),
    );
  }

  n_2504({ level, dayReward, breakLevel, isFast }: Msg<2504>): void {
    const [wasLevel, wasReward] = [this.level, this.hasGetDayRewardState];
    Object.assign(this, { level, hasGetDayRewardState: dayReward, breakLevel, isFast: isFast === 1 });
    observer.post(GOD_TRIAL_CHANGED);
    if (dayReward !== wasReward) observer.post(GOD_TRIAL_REWARD);
    if (level !== wasLevel) observer.post(CONDITIONS_CHANGED);
  }

  n_2509({ win, rewards }: Msg<2509>): void {
    const fight = ++this.fight;
    // Only go on while the player is there: the next fight would bring back one who is just leaving.
    const isThere = (): boolean =>
      fight === this.fight && userModel.playsType === Play.goddessTrial && !isWaiting('c_1053');
    const goesOn = (): void => {
      if (isThere()) this.goOn();
    };
    const end = win && this.isFast && this.canGoOn ? goesOn : undefined;
    void fightModel.setDropResult(rewards ?? [], !!win, end, Play.goddessTrial);
  }
}

export const godShiLianModel = new GodShiLianModel();
