import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { netSender, observer } from '#pub';
import type { TarotMode, TarotRankEntry } from '#protocol/tarotRealm';
import type { Msg } from '#protocol/wire';
import { fightModel } from '#battle/FightModel';
import { godPropSum } from '#common/goddess/godPropSources';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, NEXT_DAY, STATE_AGAIN } from '#core/events';
import { Play } from '#core/play/playTypes';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { common, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { TimeUtil } from '#core/time/TimeUtil';
import { DAY } from '#core/time/durations';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import {
  TAROT_FIGHT_BEGUN,
  TAROT_MODES_CHANGED,
  TAROT_RANKS_ARRIVED,
  TAROT_REWARDS_CHANGED,
  TAROT_TEAM_CHANGED,
} from './events.ts';
import {
  TAROT_TYPES,
  TarotCommon,
  type TarotDungeonRow,
  TarotRed,
  type TarotRewardRow,
  TEAM,
} from './tables.ts';

export { TarotRed } from './tables.ts';

interface Ranking {
  readonly ranks: readonly TarotRankEntry[];
  readonly own: TarotRankEntry | null;
}

/** The tarot realm: floors that goddesses fight for alone, in two modes with teams and rankings of their own. */
export class TarotRealmModel extends BaseModel {
  /** The floor that is being fought for, or was last. */
  curTarotCopyId = 0;
  private readonly modes = new Map<number, TarotMode>();
  private readonly teams = new Map<number, number[]>();
  private readonly rankings = new Map<number, Ranking>();
  /** Requests for rankings that haven't been answered yet, by mode. */
  private readonly asked = new Map<number, readonly [first: number, count: number]>();

  constructor() {
    super();
    observer.on(STATE_AGAIN, this.askAgain, this);
  }

  override bindRedCheck(): void {
    const isOpen = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.tarotRealm);
    const any = (check: (type: number) => boolean): boolean => isOpen() && TAROT_TYPES.some(check);
    redMgr.bindCheck(TarotRed.reward, [TAROT_REWARDS_CHANGED, CONDITIONS_CHANGED], (type?: number) =>
      any((one) => (type ?? one) === one && this.hasReward(one)),
    );
    redMgr.bindCheck(
      TarotRed.realm,
      [TAROT_REWARDS_CHANGED, TAROT_MODES_CHANGED, CONDITIONS_CHANGED, NEXT_DAY],
      () => any((type) => this.hasReward(type) || this.checkTarotRealmFightRed(type)),
    );
  }
  private hasReward(type: number): boolean {
    return config.tarotReward.list.some(
      (row) => row.type === type && this.getRwdState(row) === RewardState.ready,
    );
  }

  // ---- floors ----

  getBaseInfoByType(type: number): TarotMode | undefined {
    return this.modes.get(type);
  }
  levelOf(type: number): number {
    return this.modes.get(type)?.level ?? 1;
  }
  /** A floor, the present one unless `chapter` names another; `undefined` once all are cleared. */
  getDungeon(type: number, chapter = this.levelOf(type)): TarotDungeonRow | undefined {
    return config.tarotDungeon.getCfgByProp(['type', 'chapter'], [type, chapter]);
  }
  getRewards(type: number, chapter = this.levelOf(type)): TarotRewardRow[] {
    return config.tarotReward.list.filter((row) => row.type === type && row.chapter === chapter);
  }
  /** The weekdays on which a mode is open, 1 for Monday to 7. */
  openDays(type: number): number[] {
    return common(TarotCommon.days + type)
      .split(',')
      .map(Number);
  }
  checkOpenByType(type: number): boolean {
    const now = svrTmModel.serverTime;
    const weekday = Math.floor((now - TimeUtil.getWeekStartTm(now)) / DAY) + 1;
    return this.openDays(type).includes(weekday);
  }
  /** Whether the mode is open and the player can still earn today's reward for a fight. */
  checkTarotRealmFightRed(type: number): boolean {
    const mode = this.modes.get(type);
    return !!mode && !mode.rewardBase && this.checkOpenByType(type) && !!this.getDungeon(type);
  }

  /** Waves reached on a floor; -1 while it is locked. */
  getCengWave({ type, chapter, portMonsterId }: TarotDungeonRow): number {
    const level = this.levelOf(type);
    if (chapter > level) return -1;
    return chapter < level ? portMonsterId.length : (this.modes.get(type)?.maxWave ?? 0);
  }
  getRwdState({ id, type, chapter, waveNum }: TarotRewardRow): number {
    if (this.modes.get(type)?.claimed.includes(id)) return RewardState.claimed;
    const floor = this.getDungeon(type, chapter);
    return floor && this.getCengWave(floor) >= waveNum ? RewardState.ready : RewardState.unmet;
  }

  // ---- teams ----

  /** The goddesses with a role in fights, or with any role for 0. With `owned` only those whom the player has. */
  getGodsByType(godType: number, owned = true): GoddessRow[] {
    const rows = owned ? goddessModel.actGodDess : goddessModel.getCfgList();
    return rows.filter((row) => !godType || row.godType === godType);
  }
  /** The goddesses in the team, by place; 0 for a free one. */
  getOutGodIds(type: number): readonly number[] {
    return this.teams.get(type) ?? Array<number>(TEAM).fill(0);
  }
  getOutGodIdList(type: number): number[] {
    return this.getOutGodIds(type).filter(Boolean);
  }
  getOutGodCount(type: number): number {
    return this.getOutGodIdList(type).length;
  }
  getMaxOutFightNum(_type: number): number {
    return TEAM;
  }
  getIsOutFightById(type: number, godId: number): boolean {
    return this.getOutGodIds(type).includes(godId);
  }
  /** Puts a goddess into the first free place, or takes her out. */
  setOutGodIds(type: number, godId: number, add: 0 | 1): void {
    const team = [...this.getOutGodIds(type)];
    const place = team.indexOf(add ? 0 : godId);
    if (place < 0 || (add && team.includes(godId))) return;
    team[place] = add ? godId : 0;
    this.teams.set(type, team);
    observer.post(TAROT_TEAM_CHANGED);
  }

  getGodSumProps(godId: number): PropSource {
    return godPropSum(godId);
  }
  getGodTarotCombatByCfgId(godId: number): number {
    return PropUtil.getCombat(this.getGodSumProps(godId));
  }

  // ---- rankings ----

  /** The ranked players on the places `first` to `last`, both included. Places count from 1. */
  getRankInfos(type: number, first: number, last: number): TarotRankEntry[] {
    const { ranks = [] } = this.rankings.get(type) ?? {};
    return ranks.filter(({ rankLv }) => rankLv >= first && rankLv <= last);
  }
  getMyRankInfoByType(type: number): TarotRankEntry | undefined {
    return this.rankings.get(type)?.own ?? undefined;
  }
  reqRankInfo(type: number, first: number, count: number): void {
    this.asked.set(type, [first, count]);
    netSender.c_11359(type, first, count);
  }

  /** Repeats the requests after a reconnect, because the answers may have been lost. */
  private askAgain(): void {
    for (const [type, [first, count]] of this.asked) netSender.c_11359(type, first, count);
  }

  // ---- messages ----

  private take(modes: readonly TarotMode[]): void {
    for (const mode of modes) this.modes.set(mode.type, mode);
    observer.post(TAROT_MODES_CHANGED);
    observer.post(TAROT_REWARDS_CHANGED);
  }

  n_11350({ modes }: Msg<11350>): void {
    for (const { type, goddesses } of modes ?? []) {
      // Keep the team that the player is just putting together.
      if (this.teams.has(type)) continue;
      this.teams.set(
        type,
        Array.from({ length: TEAM }, (_, place) => goddesses[place] ?? 0),
      );
    }
    this.take(modes ?? []);
  }
  /** Only posts the event for rewards: the list of floors must keep its scroll position. */
  n_11354({ mode, rewards }: Msg<11354>): void {
    if (mode) this.modes.set(mode.type, mode);
    observer.post(TAROT_REWARDS_CHANGED);
    msgModel.showModuleRwdTipsView(rewards);
  }
  n_11356({ dungeonId }: Msg<11356>): void {
    this.curTarotCopyId = dungeonId;
    observer.post(TAROT_FIGHT_BEGUN);
  }
  n_11358({ win, waves, skip, rewards, mode }: Msg<11358>): void {
    if (mode) this.take([mode]);
    const result = { rewards: rewards ?? [], playsType: Play.tarot, data: waves, isSkip: skip === 1 };
    void fightModel.showResult(win, result);
  }
  n_11360({ type, ranks, own }: Msg<11360>): void {
    this.asked.delete(type);
    this.rankings.set(type, { ranks: ranks ?? [], own });
    observer.post(TAROT_RANKS_ARRIVED);
  }
}

export const tarotRealm = new TarotRealmModel();
