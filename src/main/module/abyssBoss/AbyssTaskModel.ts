import { Module } from '#core/jumps/modules';
import { observer, request } from '#pub';
import type { AbyssGuildScore } from '#protocol/abyssBoss';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CITY_FIGHT_CHANGED, CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ABYSS_TASK_CHANGED } from './events.ts';
import type { AbyssGoalRow } from './tables.ts';

/** Red dots: `goal` takes a goal's id, `task` marks the server's task, `page` the tab with the task and the bosses. */
export const AbyssRed = { goal: 363, task: 2008, page: 181 } as const;

/** The task of the whole server: its score and goals, what players hand in, and the boss that comes for it. */
export class AbyssTaskModel extends BaseModel {
  serverScore = 0;
  submIds: readonly number[] = [];
  /** When the server's boss comes next; 0 while the boss stands at `bossPoint` in the main city. */
  nextFlushTime = 0;
  bossPoint: { readonly x: number; readonly y: number } | null = null;
  /** Whether the hero is fighting the server's boss. */
  isAttackCityBoss = false;
  /** The player wants a red dot whenever he can hand something in, not only until his first look at the task. */
  submitWarn = false;
  /** Whether the player has looked at the task since his login. */
  loginRed = false;
  endTime = 0;
  /** What the player has added to the server's score. */
  ownScore = 0;
  /** The place of the player's guild in `ranks`; 0 for none. */
  ownGuildPlace = 0;
  /** The guilds with the highest scores. */
  ranks: readonly AbyssGuildScore[] = [];
  private claimed: readonly number[] = [];

  constructor() {
    super();
    observer.on(CITY_FIGHT_CHANGED, (isNear: boolean) => this.setAttack(isNear), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(AbyssRed.goal, [ABYSS_TASK_CHANGED], (id: number) => this.canClaim(id));
    redMgr.bindCheck(AbyssRed.task, [ABYSS_TASK_CHANGED, CONDITIONS_CHANGED, ITEMS_CHANGED], () =>
      this.getAbyssSvrRed(),
    );
  }

  private setAttack(isNear: boolean): void {
    this.isAttackCityBoss = isNear && !!this.bossPoint;
    observer.post(ABYSS_TASK_CHANGED);
  }

  n_4351({ endTime, claimed, ranks, score, rank, ...state }: Msg<4351>): void {
    Object.assign(this, state);
    this.endTime = endTime;
    this.claimed = claimed;
    this.ranks = ranks ?? [];
    this.ownScore = score;
    this.ownGuildPlace = rank;
    observer.post(ABYSS_TASK_CHANGED);
  }
  n_4357({ id, rewards }: Msg<4357>): void {
    this.claimed = [...this.claimed, id];
    msgModel.showModuleRwdTipsView(rewards);
    observer.post(ABYSS_TASK_CHANGED);
  }

  get reachRwdList(): readonly AbyssGoalRow[] {
    return config.abyssTaskReward?.list ?? [];
  }

  /** With `show` the player is told what he lacks. */
  checkAbyssTaskOpen(show = false): boolean {
    return ModuleOpenUtil.checkModuleOpenById(Module.abyssTask, show) && this.endTime > svrTmModel.serverTime;
  }

  hasGetRwd(goalId: number): boolean {
    return this.claimed.includes(goalId);
  }
  private canClaim(goalId: number): boolean {
    const needed = config.abyssTaskReward?.get(goalId)?.needNumber ?? Infinity;
    return !this.hasGetRwd(goalId) && this.serverScore >= needed;
  }
  claim(goalId: number): void {
    request(4357).c_4356(goalId);
  }

  get hasToSubmit(): boolean {
    return this.submIds.some((id) => itemModel.getCountById(id) > 0);
  }

  getAbyssSvrRed(): boolean {
    if (!this.checkAbyssTaskOpen()) return false;
    const bossStands = !this.nextFlushTime && !!this.bossPoint && !this.isAttackCityBoss;
    const canSubmit = this.hasToSubmit && (this.submitWarn || !this.loginRed);
    return bossStands || canSubmit || this.reachRwdList.some(({ id }) => this.canClaim(id));
  }
}
