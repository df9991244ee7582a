/*
 * Works out the state of goals, goods and days from their table rows, the last server message and
 * the present day. States are computed on each read and not stored, so a new day or another minute
 * online needs no update of the records. Lists and tabs, on the other hand, are cached on first
 * use, which is why the goals must be added to their day before its tabs are read. The records
 * reach the model through a small interface, as the model itself imports these classes.
 */
import { Currency } from '#core/items/currencies';
import { fill, lanTxt, purchase, request } from '#pub';
import type { SevenDayGoalInfo, SevenDayShopInfo } from '#protocol/sevenDay';
import { ActivityStateType } from '#activity/ActivityType';
import { ActivityUtils } from '#activity/ActivityUtils';
import type { DataTable } from '#activity/records/DataTable';
import { gridModel } from '#core/items/GridModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { ladderModel } from '#module/pvp/LadderModel';
import { xsModel } from '#module/pvp/XsModel';
import { type SevenGoalRow, type SevenShopRow, SevenDayTaskType } from './tables.ts';

const { Can, No, Complete } = ActivityStateType;
/** Claimable goals and affordable goods come first, finished ones last. */
const rankOf = (state: number): number => (state === Can ? 0 : state === No ? 1 : 2);
/** Key of the player's choice not to be asked again. */
const ASK_KEY = 6;

/** The members of the event that its records need. */
export interface SevenDayEvent {
  readonly day: number;
  readonly totalOnlineMinutes: number;
  readonly shopTable: DataTable<TypeSevenDayShop>;
}

export class TypeSevenDayGoal {
  readonly id: number;
  readonly day: number;
  readonly taskType: number;
  readonly name: string;
  readonly condition1: number;
  readonly desc: string;
  readonly link: number;
  readonly reward: SevenGoalRow['reward'];
  /**
   * Stays null until a server message names this goal. Until then nothing counts as received.
   */
  private info: SevenDayGoalInfo | null = null;

  constructor(
    row: SevenGoalRow,
    private readonly event: SevenDayEvent,
  ) {
    this.id = row.id;
    this.day = row.days;
    this.taskType = row.type;
    this.name = row.name;
    this.condition1 = row.condition1;
    this.desc = row.desc;
    this.link = row.link ?? 0;
    this.reward = row.reward;
  }
  setServerInfo(info: SevenDayGoalInfo): void {
    this.info = info;
  }

  /** The progress that the row shows. */
  get finishNum(): number {
    const { taskType, condition1, info } = this;
    // Comes before the test for server data, because the model counts these minutes itself between
    // messages.
    if (taskType === SevenDayTaskType.ONLINE_TIME) return this.event.totalOnlineMinutes;
    // Also holds for goals of a closed module: without server data they show 0 and not their full
    // number.
    if (!info) return 0;
    // Turns the amount into 0 or 1, to match the 1 that conditionNeed returns for this kind. The
    // amount must exceed the condition: with a condition of 100, 100 gives 0 and 101 gives 1.
    if (taskType === SevenDayTaskType.EXPERIENCE) return info.finishNum > condition1 ? 1 : 0;
    // Goals of a closed module count as done.
    if (taskType === SevenDayTaskType.LADDER && ladderModel.checkLadderCloseState()) return condition1;
    if (taskType === SevenDayTaskType.MEET && xsModel.checkXuanShangeCloseState()) return condition1;
    return info.finishNum;
  }
  get conditionNeed(): number {
    return this.taskType === SevenDayTaskType.EXPERIENCE ? 1 : this.condition1;
  }
  get hasReceived(): boolean {
    return this.info?.recBonus === 1;
  }
  get enable(): boolean {
    return this.day <= this.event.day;
  }
  /**
   * The order matters: a goal of a later day stays locked even when its number is reached, and a
   * received one never becomes claimable again. A goal of day 3 at 5 of 5 can't be claimed on day
   * 2, but can on day 3.
   */
  get state(): number {
    if (!this.enable) return No;
    if (this.hasReceived) return Complete;
    return this.finishNum >= this.conditionNeed ? Can : No;
  }
  get isRed(): boolean {
    return this.state === Can;
  }
  get rankIndex(): number {
    return rankOf(this.state);
  }

  reqGetReward(): void {
    // Tested first, because a goal of a later day also has the state No and would otherwise get
    // the text for unfinished goals.
    if (!this.enable) ui.showMsg(lanTxt.k_288);
    else if (this.state < Can) ui.showMsg(lanTxt.k_123);
    else request(5103).c_5102(this.id);
  }
}

/** Goods of one day. */
export class TypeSevenDayShop {
  readonly id: number;
  readonly day: number;
  readonly limit: number;
  readonly cost: SevenShopRow['cost'];
  readonly price: SevenShopRow['price'];
  readonly discount: number;
  readonly item: SevenShopRow['item'];
  buyNum = 0;

  constructor(
    row: SevenShopRow,
    private readonly event: SevenDayEvent,
  ) {
    this.id = row.id;
    this.day = row.days;
    this.limit = row.limit;
    this.cost = row.cost;
    this.price = row.price;
    this.discount = row.discount;
    this.item = row.item;
  }
  setServerInfo({ buyNum }: SevenDayShopInfo): void {
    this.buyNum = buyNum;
  }

  /**
   * The limit goes before the money, so sold-out goods are complete however rich the player is.
   * The day isn't part of this state; isRed and reqBuy test it on their own.
   */
  get state(): number {
    if (this.buyNum >= this.limit) return Complete;
    return this.cost.every(ActivityUtils.checkMoney) ? Can : No;
  }
  get enable(): boolean {
    return this.day <= this.event.day;
  }
  get isRed(): boolean {
    return this.enable && this.state === Can;
  }
  get rankIndex(): number {
    return rankOf(this.state);
  }

  async reqBuy(): Promise<void> {
    if (!this.enable) return ui.showMsg(lanTxt.k_495);
    if (this.buyNum >= this.limit) return ui.showMsg(lanTxt.k_496);
    // The question looks at the first cost only. Gold is spent without asking; for another
    // currency the text names the amount and the item, and a refusal ends the purchase.
    const [price] = this.cost;
    if (price && price.key !== Currency.gold) {
      const text = `${price.value}${gridModel.getIdCfg(price.key)?.name ?? ''}`;
      if (!(await ui.ask(fill(lanTxt.k_465, text), ASK_KEY))) return;
    }
    // Runs after the wait for the answer, so it tests what the player owns at that moment, and it
    // covers the whole cost.
    if (ComUtil.checkItemIsEnough(this.cost)) purchase(5109).c_5108(this.id);
  }
}

/** A tab of a day: its goals of one kind, or its goods. */
export interface SevenDayTab {
  readonly typeId: number;
  readonly name: string;
  readonly isShop: boolean;
  readonly group: GroupSevenDayGoal;
}

/** One day of the event. */
export class GroupSevenDayGoal {
  /** False while the player hasn't looked at the day's goods yet. */
  loginHandle = true;
  private readonly goals: TypeSevenDayGoal[] = [];
  private tabs: readonly SevenDayTab[] | null = null;
  private shops: readonly TypeSevenDayShop[] | null = null;

  constructor(
    readonly day: number,
    private readonly event: SevenDayEvent,
  ) {}
  /**
   * Must run before the first read of showTabs. A goal of a new kind added later would get no tab.
   */
  add(goal: TypeSevenDayGoal): void {
    this.goals.push(goal);
  }
  get length(): number {
    return this.goals.length;
  }

  /** The tabs of the day, created on first use: one for each kind of goal, and the shop. */
  get showTabs(): readonly SevenDayTab[] {
    return (this.tabs ??= this.makeTabs());
  }
  /**
   * The first goal of a kind names its tab, and a Map keeps the order of insertion. Goals of the
   * kinds 4, 2, 4 give the tabs 4, 2 and then the shop, which is last even on a day without goals.
   */
  private makeTabs(): readonly SevenDayTab[] {
    const kinds = new Map<number, SevenDayTab>();
    for (const { taskType: typeId, name } of this.goals)
      if (!kinds.has(typeId)) kinds.set(typeId, { typeId, name, isShop: false, group: this });
    return [...kinds.values(), { typeId: 0, name: lanTxt.sevenDayShop, isShop: true, group: this }];
  }
  getTaskList(kind: number): TypeSevenDayGoal[] {
    return this.goals.filter(({ taskType }) => taskType === kind);
  }
  getShopList(): readonly TypeSevenDayShop[] {
    // Filtered on first use and not in the constructor: the groups are created while the model is
    // still making its records, and asking for the table then would start that again. The cached
    // list stays valid because server messages change the goods in place.
    return (this.shops ??= this.event.shopTable.filterOn('day', this.day));
  }

  /** Whether the player can look at this day: he can up to tomorrow. */
  get activeShow(): boolean {
    return this.day <= this.event.day + 1;
  }
  get showIcon(): string {
    const row = config.sevenGoalsShow?.get(this.day);
    return row ? `${row.itemIcon}_png` : '';
  }
  /**
   * Without a kind, or with 0, it looks at all goals of the day.
   */
  getTaskRed(kind?: number): boolean {
    return this.goals.some((goal) => (!kind || goal.taskType === kind) && goal.isRed);
  }
  getShopRed(): boolean {
    return this.getShopList().some(({ isRed }) => isRed);
  }
  /**
   * Takes no notice of loginHandle, so the dot on a day stays while its goods are affordable, even
   * after the model's own check has stopped counting them.
   */
  get isRed(): boolean {
    return this.getTaskRed() || this.getShopRed();
  }
}
