import { about, isWaiting, purchase } from '#pub';
import type { ActivityInfo } from '#protocol/activity';
import type { CostSource } from '#core/items/costs';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ActivityChecker, type ActivityKind } from '../ActivityChecker.ts';
import { ActivityStateType } from '../ActivityType.ts';
import { getRechargeStr } from '../amounts.ts';
import { awaitGains, gainsOf } from '../rewardPopups.ts';
import { leftTimeStr } from '../timeLabel.ts';
import { ActivityDefinition } from './ActivityDefinition.ts';
import { ActivityNode } from './ActivityNode.ts';
import { DataBase } from './DataBase.ts';
import type { ActivityContent, CrossActivityRow, NodeCfg, RowState } from './rows.ts';

const { Can, Complete } = ActivityStateType;

/** An activity with its reward rows. The record stays the same while the server's news change it. */
export class DataActivity<N extends ActivityNode = ActivityNode> extends ActivityDefinition {
  /** All rows, in the order of their table. */
  children: N[] = [];
  maxSortId = 0;
  rechargeNum = 0;
  consumeNum = 0;
  finishDay = 0;
  remainNum = 0;
  myRankValue = 0;
  /** Whether the tab has been opened since the login. */
  loginHandle = false;
  /** The server's last word, as it came. */
  content = '';
  protected red = false;
  protected closed = false;
  private active: N[] = [];
  private states: Record<number, number> = {};
  private counts: Record<number, number> = {};

  static createDataByCrossActivity(row: CrossActivityRow): DataActivity {
    const activity = new DataActivity(row.id);
    activity.takeCrossRow(row);
    return activity;
  }

  get kind(): ActivityKind {
    return ActivityChecker.kindOf(this.activityType);
  }

  // ---- rows ----

  get NodeClass(): new (cfg: never) => ActivityNode {
    return ActivityNode;
  }

  createNodeList(rows: readonly NodeCfg[] | null | undefined): void {
    if (!rows?.length) return console.error(`在${this.cfgName}表中找不到活动id>>>${this.id}的配置！`);
    this.children = rows.map((row) => new this.NodeClass(row as never) as N);
    for (const node of this.children) node.setParent(this);
    this.maxSortId = Math.max(...this.children.map(({ sortId }) => sortId));
    this.arrangeNode();
    this.checkRed();
  }
  /** The rows are there: a kind may sort or group them. */
  protected arrangeNode(): void {}

  get childrenNum(): number {
    return this.children.length;
  }
  /** The rows that apply now. While they are the same it is the same list, in the order that a panel gave it. */
  get activeNodeList(): N[] {
    const now = this.children.filter((node) => node.isActive());
    if (now.length !== this.active.length || !this.active.every((node) => node.isActive())) this.active = now;
    return this.active;
  }
  getNode(id: number): N | undefined {
    return this.children.find(({ subId }) => subId === id);
  }

  /** New rows from the records of a further table that belong to its group. */
  getSubNodesByKey<C extends NodeCfg>(name: string): ActivityNode<C>[] | undefined {
    const table = DataBase.ins.getTable<C>(name);
    if (!table) return [];
    const records = table.filterOn('activityGroup', this.groupId);
    if (!records.length)
      return void console.error(`在${name}表中找不到活动activityGroup>>>${this.groupId}的配置！`);
    return records.map((record, index) => Object.assign(new ActivityNode(record), { parent: this, index }));
  }

  // ---- what the server tells ----

  updateActivityInfo({ content }: ActivityInfo): void {
    this.takeContent(content);
  }

  /** The rows begin at the server's states, so that none keeps an old one where its checker says nothing. */
  takeContent(json: string): void {
    this.content = json;
    const content = JSON.parse(json || '{}') as ActivityContent;
    const { rechargeNum = 0, consumeNum = 0, finishDay = 0, remainNum = 0, myRankValue = 0 } = content;
    Object.assign(this, { rechargeNum, consumeNum, finishDay, remainNum, myRankValue });
    this.closed = !!content.closed;
    this.states = { ...content.states };
    this.counts = { ...content.counts };
    this.setServerStates(this.kind.read?.(this, content) ?? []);
    for (const node of this.children) node.state = node.serverState;
    this.updatePromotionInfo(content);
  }
  /** The server has defined the activity anew: a question that is still open about this record buys nothing. */
  retire(): void {
    this.closed = true;
  }
  /** For a kind that reads members of its own, whether a table or the server defines it. */
  updatePromotionInfo(_content: ActivityContent): void {}

  getServerState(subId: number): number {
    return this.states[subId] ?? ActivityStateType.No;
  }
  setServerStates(rows: readonly RowState[]): void {
    for (const { id, state } of rows) this.states[id] = state;
  }
  getProgress(id: number): number {
    return this.counts[id] ?? 0;
  }
  setProgressMap(rows: readonly { readonly id: number; readonly progress: number }[]): void {
    for (const { id, progress } of rows) this.counts[id] = progress;
  }
  clearProgress(): void {
    this.counts = {};
  }

  /** The messages that answer a request to this activity. News of other activities may come with every blow of a fight. */
  get answers() {
    const isIn = (list: readonly { readonly id: number }[] | null): boolean =>
      !!list?.some(({ id }) => id === this.id);
    return [
      about(4204, ({ activities }) => isIn(activities)),
      about(5802, ({ promotions }) => isIn(promotions)),
    ] as const;
  }
  /**
   * The one request of all activities: false while an earlier one is under way, since many of them pay. What it brings the
   * player is shown with the answer.
   */
  operate(subId: number, op = 0, kind = 0, gains?: CostSource): boolean {
    if (isWaiting('c_5805')) return false;
    const node = this.getNode(subId);
    awaitGains(this, gains ?? (node && gainsOf(node, op, kind)));
    return purchase(...this.answers).c_5805(this.id, subId, op, kind);
  }

  // ---- states ----

  checkNodes(): void {
    const checker = ActivityChecker.getCheckerByKey(this.activityType);
    for (const node of this.children) checker.execute(node);
    this.checkRed();
  }
  private checkRed(): void {
    const checker = ActivityChecker.getRedCheckerByKey(this.activityType);
    this.red = checker ? checker.check(this) : this.activeNodeList.some(({ state }) => state === Can);
  }

  /** After each login the tab is red until it has been opened. */
  get careLoginHandle(): boolean {
    return !!this.kind.careLoginHandle;
  }
  get isRed(): boolean {
    // No message tells of changes behind a tab of the client's own.
    if (this.source === 'client') this.checkRed();
    return this.red || (this.careLoginHandle && !this.loginHandle);
  }
  get isComplete(): boolean {
    return this.children.length > 0 && this.children.every(({ state }) => state === Complete);
  }
  get rankIndex(): number {
    return this.sortId;
  }
  get rechargeStr(): string {
    return getRechargeStr(this.rechargeNum);
  }

  // ---- time ----

  get visible(): boolean {
    if (this.source === 'client') return this.fakeIsComplete();
    const now = svrTmModel.serverTime;
    if (this.isClose || this.closed || now < this.startTime || now >= this.endTime) return false;
    return ActivityChecker.getVisibleByKey(this.activityType)?.(this) ?? true;
  }
  /** Whether the feature behind a tab of the client's own is open. */
  fakeIsComplete(): boolean {
    return this.source === 'client' && !!ActivityChecker.getVisibleByKey(this.activityType)?.(this);
  }

  get inActiveTime(): boolean {
    return !this.closed && svrTmModel.serverTime >= this.startTime && this.getLeastTime() > 0;
  }
  /** From 1. */
  get dayNum(): number {
    return Math.max(1, svrTmModel.passDay(this.startTime));
  }
  /** Milliseconds until the play ends. */
  getLeastTime(): number {
    return this.activeTime - svrTmModel.serverTime;
  }
  getLeastTimeStr(short = true): string {
    return leftTimeStr(this.getLeastTime(), short);
  }
}
