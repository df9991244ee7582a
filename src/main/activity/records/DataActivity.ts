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

/** An activity with its reward rows. The server's messages update the same record. */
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
  /** The JSON of the server's last message. */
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
  /** Called once the rows exist. A kind may sort or group them. */
  protected arrangeNode(): void {}

  get childrenNum(): number {
    return this.children.length;
  }
  /** The active rows. Keeps the order that a panel has sorted them into, as long as the same rows are active. */
  get activeNodeList(): N[] {
    const now = this.children.filter((node) => node.isActive());
    if (now.length !== this.active.length || !this.active.every((node) => node.isActive())) this.active = now;
    return this.active;
  }
  getNode(id: number): N | undefined {
    return this.children.find(({ subId }) => subId === id);
  }

  /** Creates rows from another table's records of this activity's group. */
  getSubNodesByKey<C extends NodeCfg>(name: string): ActivityNode<C>[] | undefined {
    const table = DataBase.ins.getTable<C>(name);
    if (!table) return [];
    const records = table.filterOn('activityGroup', this.groupId);
    if (!records.length)
      return void console.error(`在${name}表中找不到活动activityGroup>>>${this.groupId}的配置！`);
    return records.map((record, index) => Object.assign(new ActivityNode(record), { parent: this, index }));
  }

  // ---- messages ----

  updateActivityInfo({ content }: ActivityInfo): void {
    this.takeContent(content);
  }

  /** Sets all rows to the server's states first, because some checkers leave the state of some rows alone. */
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
  /** Another record replaces this one. A question that is still open on the screen can't buy anything from it now. */
  retire(): void {
    this.closed = true;
  }
  /** A kind overrides this to read members of its own. */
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

  /**
   * The messages that answer a request of this activity. They must name its id: updates of others can come with every
   * hit.
   */
  get answers() {
    const isIn = (list: readonly { readonly id: number }[] | null): boolean =>
      !!list?.some(({ id }) => id === this.id);
    return [
      about(4204, ({ activities }) => isIn(activities)),
      about(5802, ({ promotions }) => isIn(promotions)),
    ] as const;
  }
  /**
   * Sends the request that all activities share. False while an earlier one waits for its answer, since many requests
   * pay. The answer shows the player what he has got: `gains`, or else what the row's kind says.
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

  /** If true, the tab has a red dot after each login until it is opened. */
  get careLoginHandle(): boolean {
    return !!this.kind.careLoginHandle;
  }
  get isRed(): boolean {
    // No message updates the client's own tabs.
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
  /** For the client's own tabs: whether their feature is open. */
  fakeIsComplete(): boolean {
    return this.source === 'client' && !!ActivityChecker.getVisibleByKey(this.activityType)?.(this);
  }

  get inActiveTime(): boolean {
    return !this.closed && svrTmModel.serverTime >= this.startTime && this.getLeastTime() > 0;
  }
  /** 1 on the first day. */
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
