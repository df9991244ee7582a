import { guard } from '#engine';
import { loopMgr, observer } from '#pub';
import type { PromotionInfo } from '#protocol/activity';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import {
  ACTIVITIES_ARRIVED,
  ACTIVITY_STATE_CHANGED,
  CLIENT_READY,
  CLOCK_TICK,
  COMBAT_CHANGED,
  CONDITIONS_CHANGED,
  CURRENCY_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  MAIN_VIEW_READY,
  NEXT_DAY,
  NEXT_HOUR,
  VIP_CHANGED,
} from '#core/events';
import { costs, type CostSource } from '#core/items/costs';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import {
  ACTIVITY_CHANGED,
  ACTIVITY_LISTS_CHANGED,
  CLIENT_TABS_CHANGED,
  FEEDBACK_CHANGED,
  HALL_TABS_CHANGED,
  PROMOTIONS_ARRIVED,
} from './events.ts';
import type { ActivityBaseCtrl } from './ActivityBaseCtrl.ts';
import type { ActivityPanelClass } from './ActivityBasePanel.ts';
import { ActivityChecker } from './ActivityChecker.ts';
import { type ActivityKey, ActivityType } from './ActivityType.ts';
import { crossActModel } from './CrossActModel.ts';
import { EntryButtons } from './EntryButtons.ts';
import { fakeActivityModel } from './FakeActivityModel.ts';
import { FestivalBossModuleIds } from './hall/festivals.ts';
import { createDataById, createPromotionDataById, isRedefined } from './records/createActivity.ts';
import type { DataActivity } from './records/DataActivity.ts';
import { DataTable } from './records/DataTable.ts';
import { bindActivityReds } from './redKeys.ts';
import { rowsNow, showActivityRewards, showAwaitedGains, showGainsSince } from './rewardPopups.ts';
import { ActivitySvrDataManager } from './promotions/ActivitySvrDataManager.ts';

/** The events that a kind may name in `careEvts`. */
const CARE_EVENTS: readonly number[] = [
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  CURRENCY_CHANGED,
  VIP_CHANGED,
  NEXT_DAY,
  NEXT_HOUR,
  COMBAT_CHANGED,
  FEEDBACK_CHANGED,
];
/** After this time, the activities of a new list may open offers by themselves. */
const ARRIVAL_DELAY_MS = 200;
const REBATE_POINTS = 6168;

/** Keeps the records of all activities, with their states, and what halls and main screen show of them. */
export class ActivityModel extends BaseModel {
  /** The only activity of the type "fakeActivity" that a hall treats like any other activity. */
  readonly FakeActivityId = 1001;
  /** The activity whose panel is shown; 0 for none. */
  selectId = 0;
  readonly buttons = new EntryButtons(this);
  private readonly table = new DataTable<DataActivity>('DataActivity');
  private readonly controllers: ActivityBaseCtrl[] = [];
  private readonly arrivals = new Set<DataActivity>();
  /** The visible activities at the last check of the times; true for those that can still be played. */
  private phases = new Map<DataActivity, boolean>();

  constructor() {
    super();
    ActivityChecker.start();
    observer.on(CLIENT_READY, this.onClientReady, this);
    observer.on(MAIN_VIEW_READY, this.mainViewReady, this);
    for (const event of [CONDITIONS_CHANGED, CLIENT_TABS_CHANGED, HALL_TABS_CHANGED])
      observer.on(event, this.checkBtn, this);
    for (const event of CARE_EVENTS) observer.on(event, () => this.careFor(event), this);
    observer.on(CLOCK_TICK, this.checkTimes, this);
  }

  override bindRedCheck(): void {
    bindActivityReds(this);
  }

  /** The file of a controller calls it: `activityModel.startCtrl(TurnTableCtrl.ins)`. */
  startCtrl(controller: ActivityBaseCtrl): void {
    this.controllers.push(controller);
    controller.start();
  }

  // ---- look-ups ----

  getActivityData<A extends DataActivity>(id: number): A | undefined {
    return this.table.find(id) as A | undefined;
  }
  /** The visible activity of this type, or else any. */
  getDataByType<A extends DataActivity>(type: ActivityKey): A | undefined {
    return (
      this.findVisibleDataByType<A>(type) ?? (this.table.filterOn('activityType', type)[0] as A | undefined)
    );
  }
  /** The halls of several festivals have activities of the same type; `moduleId` selects one hall. */
  findVisibleDataByType<A extends DataActivity>(type: ActivityKey, moduleId?: number): A | undefined {
    const all = this.table.filterOn('activityType', type);
    return all.find((one) => (!moduleId || one.moduleId === moduleId) && one.visible) as A | undefined;
  }
  /** Includes activities between servers and the client's own tabs. */
  get everything(): DataActivity[] {
    return [...this.table.toArray(), ...crossActModel.activities, ...fakeActivityModel.table.toArray()];
  }

  /** The tabs of a module's hall, not sorted. */
  getShowList(moduleId: number): DataActivity[] {
    const isShown = (one: DataActivity) => one.moduleId === moduleId && one.visible;
    let list = [
      ...this.table.filterByFunc(isShown),
      ...(moduleId === fakeActivityModel.activityModuleId ? fakeActivityModel.getFakeBtn() : []),
      ...crossActModel.getActivityListByModuleId(moduleId),
    ];
    if (list.length && FestivalBossModuleIds.includes(moduleId))
      list = ActivityChecker.kindOf(ActivityType.FestivalBoss).tabs?.expand(list) ?? list;
    return [...list, ...fakeActivityModel.table.filterByFunc(isShown)];
  }
  /** The activities of a module that put another module's button, their `relationId`, on the main screen. */
  getShow2List(moduleId: number): DataActivity[] {
    return this.table
      .filterOn('moduleId', moduleId)
      .filter((one) => one.mainIcon && one.relationId && one.visible);
  }

  isTabRed(tab: DataActivity): boolean {
    const isFake = tab.activityType === ActivityType.FakeActivity && tab.id !== this.FakeActivityId;
    const { tabs } = tab.kind;
    if (!isFake && !tabs) return tab.isRed;
    const key = isFake ? fakeActivityModel.pointKeys[tab.id] : tabs!.redKey(tab.sortId);
    return key !== undefined && redMgr.getKeyState(key);
  }

  getPanelClassByKey(key: string, moduleId: number): ActivityPanelClass | undefined {
    return ActivityChecker.getPanelDefineByKey(key, moduleId);
  }
  /** Panels of the type "fakeActivity" are registered under their activity's id instead of a module. */
  getPanelClassByActivityId(id: number): ActivityPanelClass | undefined {
    return ActivityChecker.getPanelDefineByKey(ActivityType.FakeActivity, id);
  }

  checkBtn(): void {
    this.buttons.checkBtn();
  }
  private mainViewReady(): void {
    this.buttons.mainViewReady();
    loopMgr.once(this.initSpecialEvents, this, ARRIVAL_DELAY_MS);
  }

  // ---- messages ----

  n_4204({ activities }: Msg<4204>): void {
    this.takeList(activities, ACTIVITIES_ARRIVED, createDataById, (one, info) =>
      one.updateActivityInfo(info),
    );
  }
  n_5801({ texts }: Msg<5801>): void {
    ActivitySvrDataManager.createTypeData(texts);
  }
  n_5802({ promotions }: Msg<5802>): void {
    this.creatPromotionList(promotions);
  }
  creatPromotionList(list: readonly PromotionInfo[] | null): void {
    this.takeList(
      list,
      PROMOTIONS_ARRIVED,
      ({ id }) => createPromotionDataById(id),
      (one, { content }) => ActivitySvrDataManager.updateCustomInfo(one, content),
    );
  }

  n_5855({ id }: Msg<5855>): void {
    const cfg = this.getDataByType(ActivityType.PointReward)?.getNode(id)?.cfg;
    if (!cfg) return;
    const { giftReward, pointReward } = cfg as { giftReward?: CostSource; pointReward?: number };
    showActivityRewards([
      ...costs(giftReward),
      ...(pointReward ? [{ key: REBATE_POINTS, value: pointReward }] : []),
    ]);
  }

  private takeList<Entry extends { id: number }>(
    list: readonly Entry[] | null,
    event: number,
    create: (entry: Entry) => DataActivity | undefined,
    apply: (activity: DataActivity, entry: Entry) => void,
  ): void {
    let touchesShown = false;
    const take = (entry: Entry): void => {
      const known = this.table.find(entry.id);
      const isCurrent = known && !isRedefined(known);
      const activity = isCurrent ? known : this.table.insert(entry.id, create(entry));
      if (!activity) return;
      if (known) activity.loginHandle = known.loginHandle;
      if (!isCurrent) known?.retire();
      this.update(activity, !isCurrent, () => apply(activity, entry));
      showAwaitedGains(activity);
      touchesShown ||= this.concernsShown(activity);
      this.arrivals.add(activity);
      observer.post(ACTIVITY_CHANGED, activity);
    };
    // One activity with a broken content must not keep the others away.
    for (const entry of list ?? []) guard(take, this, [entry], `activity ${entry.id}`);
    if (list?.length) {
      this.phases = this.phasesNow();
      observer.post(event);
      this.post(ACTIVITY_LISTS_CHANGED, touchesShown);
      loopMgr.once(this.initSpecialEvents, this, ARRIVAL_DELAY_MS);
    }
    this.checkBtn();
  }

  /** Lists that arrive during the login wait for the main screen. */
  private initSpecialEvents(): void {
    if (!this.buttons.ready) return;
    const arrived = [...this.arrivals];
    this.arrivals.clear();
    for (const activity of arrived) if (activity.visible) activity.kind.arrived?.(activity);
  }

  // ---- states ----

  /** Updates the rows' states after a change that the server sends no list for. */
  recheck(activity: DataActivity): void {
    if (this.update(activity, false)) this.post(ACTIVITY_LISTS_CHANGED, this.concernsShown(activity));
  }
  private onClientReady(): void {
    for (const activity of this.table.toArray()) this.update(activity, true);
  }
  private careFor(event: number): void {
    // At the end of the login, `onClientReady` updates all activities.
    if (!userModel.clientIsReady) return;
    for (const activity of this.table.toArray())
      if (ActivityChecker.getCareEvtsByKey(activity.activityType).includes(event) && activity.visible)
        this.recheck(activity);
  }

  /**
   * Updates the rows' states. True when a row or the red dot has changed. The first message about an activity shows no
   * rewards: whatever is claimed in it was claimed earlier.
   */
  private update(activity: DataActivity, isFirst: boolean, change?: () => void): boolean {
    const before = rowsNow(activity);
    const wasRed = activity.isRed;
    change?.();
    activity.checkNodes();
    if (!isFirst) showGainsSince(activity, before);
    const hasChanged = activity.children.some((node) => node.state !== before.get(node)?.state);
    if (!hasChanged && activity.isRed === wasRed) return false;
    observer.post(ACTIVITY_STATE_CHANGED);
    return true;
  }

  private concernsShown({ id, relationId }: DataActivity): boolean {
    return this.selectId !== 0 && (id === this.selectId || relationId === this.selectId);
  }

  /**
   * Updates activities that have begun or ended since the last check, or can't be played any more: no list comes then.
   */
  private checkTimes(): void {
    const [before, now] = [this.phases, this.phasesNow()];
    const changed = [...now].filter(([one, isPlayed]) => before.get(one) !== isPlayed).map(([one]) => one);
    if (!changed.length && now.size === before.size) return;
    this.phases = now;
    // When an activity begins, its record may already have claimed rows: they are no new rewards.
    for (const one of changed) this.update(one, true);
    observer.post(HALL_TABS_CHANGED);
    observer.post(ACTIVITY_STATE_CHANGED);
    if (changed.some((one) => this.concernsShown(one))) this.post(ACTIVITY_LISTS_CHANGED, true);
  }
  private phasesNow(): Map<DataActivity, boolean> {
    return new Map(this.everything.filter(({ visible }) => visible).map((one) => [one, one.inActiveTime]));
  }
}

export const activityModel = new ActivityModel();
