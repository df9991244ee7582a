/*
 * Keeps the state of the battle pass and answers what can be claimed, how far experience carries
 * the player and whether a card can be bought. Message 8602 replaces the whole state: season and
 * variant first, then levels and tasks built from the config tables, then times, card and
 * progress. Message 8611 only merges tasks. Both end by posting events, which the red dots follow.
 * Each level and task row is built with this model as its season, and the pass's views share the
 * one exported instance.
 */
import { Module } from '#core/jumps/modules';
import { ClientLog, DateUtil, lanTxt, observer } from '#pub';
import type { TokenTaskInfo } from '#protocol/battlePass';
import type { Msg } from '#protocol/wire';
import { PaySource } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import { DataTable } from '#activity/records/DataTable';
import { BaseModel } from '#core/BaseModel';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTONS_CHANGED, buttonTraits } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { PASS_CHANGED, PASS_TASKS_CHANGED } from './events.ts';
import { DataTokenTask, type Season, TypeToken } from './records.ts';
import { type CardKind, type TokenSeasonRow, TokenTaskType, TokenType } from './tables.ts';

/** The parameter of `tasks` is 0 for daily and weekly tasks, 1 for the season's tasks. */
export const PASS_RED = { all: 216, rewards: 217, tasks: 218 } as const;
/**
 * Any passType above this counts as an owned card; it is also the value before the first message.
 */
const NO_CARD = 1;
const DAYS_OF_WEEK = 7;

/** The battle pass: a season of levels, each with free rewards and rewards for owners of a card. */
export class TokenTaskModel extends BaseModel implements Season {
  banquetVersion = 0;
  startTime = 0;
  endTime = 0;
  currExp = 0;
  currLevel = 0;
  maxLevel = 0;
  readonly rewardTable = new DataTable<TypeToken>('TypeToken');
  readonly taskTable = new DataTable<DataTokenTask>('DataTokenTask');
  private season = 0;
  private passType = NO_CARD;

  override bindRedCheck(): void {
    const { all, rewards, tasks } = PASS_RED;
    redMgr.bindCheck(rewards, [PASS_CHANGED], this.checkRewardRed, this);
    redMgr.bindCheck(tasks, [PASS_CHANGED, PASS_TASKS_CHANGED], this.checkTabRed, this);
    // The dot for the whole pass has no check of its own and is bound to the other two.
    redMgr.bindCheck(all, [rewards, tasks]);
  }

  // ---- messages ----

  n_8602(message: Msg<8602>): void {
    const { season, banquetVersion, startTime, endTime, passType, exp, level } = message;
    this.season = season;
    this.banquetVersion = banquetVersion;
    // This reads season and banquetVersion, so both must be set before. The tasks below choose
    // their table by banquetVersion too.
    this.buildLevels();
    this.taskTable.clear();
    for (const info of message.taskInfo ?? []) this.takeTask(info);
    Object.assign(this, { startTime, endTime, passType, currExp: exp, currLevel: level });
    // The rows were just rebuilt, so only levels that the message lists need a mark; the others
    // keep their initial state.
    for (const row of this.rewardTable.toArray()) {
      if (message.rewardFreeLevels.includes(row.level)) row.freeState = 2;
      if (message.rewardPayLevels.includes(row.level)) row.paidState = 2;
    }
    // Posted last, so that listeners read the new levels, tasks and card together.
    observer.post(PASS_CHANGED);
    observer.post(BUTTONS_CHANGED);
  }
  n_8611({ tasks }: Msg<8611>): void {
    for (const info of tasks ?? []) this.takeTask(info);
    observer.post(PASS_TASKS_CHANGED);
  }

  private buildLevels(): void {
    const { season, rewardTable } = this;
    rewardTable.clear();
    // With a wrong season, the table stays empty and the highest level 0, so nextLevels finds
    // nothing.
    this.maxLevel = 0;
    if (season <= 0) return ClientLog.sendError(`wrong season in TokenTaskModel >>> ${season}`);
    for (const row of (this.banquetVersion ? config.honour : config.token).list) {
      if (row.phase !== season) continue;
      // Rows are stored by id, not by level, which is why getTypeToken has to search.
      rewardTable.insert(row.id, new TypeToken(row, this));
      this.maxLevel = Math.max(this.maxLevel, row.level);
    }
  }
  private takeTask({ id, value, state }: TokenTaskInfo): void {
    const row = (this.banquetVersion ? config.honourTask : config.tokenTask).get(id);
    if (!row) return ClientLog.sendError(`tokenTask 找不到id>>>>>>>${id}的配置`);
    // A known task keeps its object and gets new values; only an id seen for the first time
    // creates one. An id without a config row is logged and skipped, and the remaining tasks are
    // still taken.
    const task = this.taskTable.find(id) ?? new DataTokenTask(row, this);
    this.taskTable.insert(id, Object.assign(task, { currValue: value, storedState: state }));
  }

  // ---- levels ----

  get isRunning(): boolean {
    return this.season > 0 && svrTmModel.serverTime < this.endTime;
  }
  get isMax(): boolean {
    return this.currLevel >= this.maxLevel;
  }
  getTypeToken(level: number): TypeToken | undefined {
    return this.rewardTable.findByFunc((row) => row.level === level) ?? undefined;
  }
  /** The levels after the present one. */
  nextLevels(count: number): TypeToken[] {
    // Levels without a row are dropped, so the result can be shorter than count: at level 8 of 10,
    // asking for 5 gives only levels 9 and 10.
    return Array.from({ length: count }, (_, i) => this.getTypeToken(this.currLevel + 1 + i)).filter(
      (row) => !!row,
    );
  }
  /** How many levels the player rises with this experience. */
  getLevelsByExp(exp: number): number {
    // Experience already gained in the present level counts too. With currExp 50, exp 200 and next
    // levels needing 100, 120 and 90, 250 falls to 150, then 30, and the result is 2. After the
    // last level there is no next row, which ends the loop.
    let level = this.currLevel;
    let left = this.currExp + exp;
    for (let next = this.getTypeToken(level + 1); next && left >= next.needExp;) {
      left -= next.needExp;
      next = this.getTypeToken(++level + 1);
    }
    return level - this.currLevel;
  }

  // ---- red dots ----

  checkRewardRed(): boolean {
    return this.rewardTable
      .toArray()
      .some(({ normalState, specialState }) => normalState === 1 || specialState === 1);
  }
  checkTaskRed(type: number): boolean {
    return this.taskTable.toArray().some((task) => task.type === type && task.state === 1);
  }
  /** Whether a tab has a task to claim. Without a number: whether any task can be claimed. */
  checkTabRed(tab?: number): boolean {
    const { Day, Week, Season: season } = TokenTaskType;
    const types = tab === 0 ? [Day, Week] : tab === 1 ? [season] : [Day, Week, season];
    return types.some((type) => this.checkTaskRed(type));
  }

  // ---- times ----

  /** The time until tasks of this type begin anew, and its caption. */
  getResetTimeStr(type: number): { typeStr: string; timeStr: string } {
    if (type === TokenTaskType.Season) return { typeStr: '', timeStr: '' };
    const isWeekly = type === TokenTaskType.Week;
    // A weekly reset adds the remaining whole days to the daily end time.
    const end = svrTmModel.getEndTime() + (isWeekly ? this.daysAfterToday() * DateUtil.PerDay_MS : 0);
    return {
      typeStr: isWeekly ? lanTxt.k_1819 : lanTxt.k_1818,
      timeStr: DateUtil.getTmStr(Math.max(0, end - svrTmModel.serverTime) / 1000),
    };
  }
  /** The days of this week after today. The week ends on Sunday. */
  private daysAfterToday(): number {
    DateUtil.ShareDate.setTime(svrTmModel.serverTime);
    // getDay gives 0 for Sunday, so the remainder turns 7 into 0. Wednesday is 3 and gives 4.
    return (DAYS_OF_WEEK - DateUtil.ShareDate.getDay()) % DAYS_OF_WEEK;
  }
  get endTimeStr(): string {
    if (!this.isRunning) return lanTxt.k_1393;
    return DateUtil.getTmStr((this.endTime - svrTmModel.serverTime) / 1000);
  }

  // ---- cards ----

  private get row(): TokenSeasonRow | undefined {
    // Undefined if the season has no row; the getters below then fall back to 0.
    return config.tokenSeason?.get(this.season);
  }
  get hasUpgrade(): boolean {
    return this.passType > NO_CARD;
  }
  get RechargeId0(): number {
    return this.row?.rechargeId0 ?? 0;
  }
  get RechargeId1(): number {
    return this.row?.rechargeId1 ?? 0;
  }
  rechargeIdOf(kind: CardKind): number {
    return kind === TokenType.Middle ? this.RechargeId0 : this.RechargeId1;
  }
  getTokenExtraReward(kind: CardKind): readonly Pair[] | undefined {
    return kind === TokenType.Middle ? this.row?.extra0 : this.row?.extra1;
  }
  get ShowBonusItemId(): number {
    return this.row?.showItem ?? 0;
  }

  /** Begins to pay for a card. False, with a message, if the player has one or the season is over. */
  buyCard(kind: CardKind): boolean {
    // Ownership is tested first, so an owner gets that message even after the season has ended.
    if (this.hasUpgrade) ui.showMsg(lanTxt.k_1825);
    else if (!this.isRunning) ui.showMsg(lanTxt.k_129);
    else {
      // True means only that payment was started. The card counts as owned when a later message
      // 8602 brings a higher passType.
      ActivityUtils.callRechargePay(this.rechargeIdOf(kind), PaySource.battlePass, 0, this.endTime);
      return true;
    }
    return false;
  }
}

export const tokenTaskModel = new TokenTaskModel();

// The link and the button ask again at each call, so they follow the season's end without a new
// registration.
linkModel.linkChecks.add(Module.battlePass, () => tokenTaskModel.isRunning);
buttonTraits.add(Module.battlePass, { shows: () => tokenTaskModel.isRunning });
