import { type Fn, Group, Img, type Point } from '#engine';
import { lanTxt, loopMgr, netSender, observer, purchase, request } from '#pub';
import type { ShownPlayer } from '#protocol/activityRank';
import type { SpeedCount, SpeedRoll } from '#protocol/speedTurn';
import type { Msg } from '#protocol/wire';
import { ActivityBaseCtrl } from '#activity/ActivityBaseCtrl';
import { activityModel } from '#activity/ActivityModel';
import { seat, withoutGaps } from '#activity/records/ranks';
import { showActivityRewards } from '#activity/rewardPopups';
import { ACTIVITY_CHANGED, CARD_SHOP_CHANGED, POINTS_MALL_CHANGED } from '#activity/events';
import { CLIENT_READY, ITEMS_CHANGED, STATE_AGAIN } from '#core/events';
import { firstCost } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { redMgr } from '#core/red/RedMgr';
import { common, config, type Pair } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import {
  type DataSpeedScoreTurnTable,
  type DataSpeedTurnCardShop,
  goodsOf,
  type MallCellState,
} from './DataSpeedShops.ts';
import type { DataSpeedTurnTable } from './DataSpeedTurnTable.ts';
import type { DataSpeedTurnTableRank } from './DataSpeedTurnTableRank.ts';
import {
  ANSWER_JUDGED,
  CELL_IMPROVED,
  EXPLORED,
  MALL_BOUGHT,
  ROLLED,
  SPEED_ITEMS_CHANGED,
  SPEED_RANK_CHANGED,
} from './events.ts';
import {
  AdventureKind,
  type BoardCfg,
  CARD_GOODS,
  type CardShopCfg,
  type MallCfg,
  type SpeedEventRow,
  type SpeedRankCfg,
} from './tables.ts';

/** The red dot of a tab of the mall; its parameter is the tab. */
export const MALL_TAB_RED = 361;
/** The constant with the item that can be used up instead of a roll. */
const TEARS = 7106;
/** How long an answer is marked as right or wrong before the popup with its reward opens. */
export const ANSWER_MARKED_MS = 1200;
const HISTORY_LENGTH = 20;
const CARD_SIZE = 104;

/** A cell of the board. All views share this one record of it. */
export interface BoardCell {
  readonly pos: number;
  readonly itemName: string;
  /** The goods that the cell gives now; `value1` is the quality that they are shown in. */
  rwd: { readonly key: number; readonly value: number; readonly value1?: number };
  readonly index: number;
  readonly improveList: readonly number[];
  readonly qualityList: readonly number[];
  itemId: number;
  /** The cell's middle on the stage, while the board is open. */
  point?: Point;
}
export interface RollResult {
  readonly activityId: number;
  readonly type: number;
  readonly allPos: readonly SpeedRoll[];
  readonly rewards: readonly Pair[];
}
export interface AnswerOption {
  readonly index: number;
  readonly des: string;
}
export interface PriceCard {
  readonly itemId: number;
  readonly quality: number;
  readonly sort: number;
}
/** Where on the stage things fly from and to. The open board gives these points. */
interface BoardPoints {
  readonly box: () => Point;
  readonly middle: () => Point;
}

const pairs = (list: Msg<5874>['rewards']): Pair[] =>
  (list ?? []).map(({ id, count }) => ({ key: id, value: count }));

/** The speed turntable: its board, cards, shops and ranking. */
export class SpeedTurnCtrl extends ActivityBaseCtrl {
  declare static readonly ins: SpeedTurnCtrl;

  /** Tabs of the card shop that are open. */
  unlockShop: readonly number[] = [1, 2, 3, 4, 5];
  /** Whether the board is showing a roll. */
  isTween = false;
  /** The option that was chosen in the open question; -1 for none. */
  selectedIndex = -1;
  /** The mall's cells in the order of their places. */
  readonly itemPos: readonly number[] = [5, 10, 15, 2, 6, 11, 16, 1, 3, 7, 12, 17, 4, 8, 13, 18, 9, 14, 19];
  /** The number of places in each column of the mall. */
  readonly itemNum: readonly number[] = [3, 4, 5, 4, 3];
  isCard = 0;
  /** True when the hall has just opened on the board, which then uncovers its cells one after the other. */
  onceTw = false;
  islog = true;

  score = 0;
  /** Rolls that the time accelerator gives when it stops. */
  dayCnt = 0;
  /** The activity whose ranking arrived last. */
  rankedActivity = 0;
  ownRank = 0;
  ownScore = 0;
  name = '';
  value = 0;
  playerInfo: ShownPlayer | null = null;
  board: BoardPoints | undefined;
  /** While the mall is open, it shows bought cards itself instead of the usual popup. */
  isMallOpen = false;
  /** What the last rolls have won, the latest first. */
  history: readonly Pair[] = [];

  private cardBagInfo: readonly SpeedCount[] = [];
  /** Whether the server has sent the cards once. Cards that are added later are new to the player. */
  private initInfo = false;
  private readonly posHasNew = new Set<number>();
  /** Cards that the player has got for the first time and that the board has still to show. */
  private freshCards: number[] = [];
  /** The board's cells, by activity: a later one has other cells. */
  private readonly cells = new WeakMap<DataSpeedTurnTable, BoardCell[]>();
  private readonly explores = new Map<number, readonly Pair[]>();
  private readonly checkBoxes = new Map<string, boolean>();

  override start(): void {
    observer.on(CLIENT_READY, this.loginComplete, this);
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    observer.on(ACTIVITY_CHANGED, this.activityChanged, this);
    // The response to an exchange may have been lost with the connection.
    observer.on(STATE_AGAIN, this.askShop, this);
  }
  override bindRedCheck(): void {
    redMgr.bindCheck(MALL_TAB_RED, [POINTS_MALL_CHANGED, ACTIVITY_CHANGED], (tab: number) =>
      this.isMallTabRed(tab),
    );
  }
  private loginComplete(): void {
    itemModel.reds.setAlways(this.temArr);
  }
  /** The server sends the points with the board, but the mall's red dot depends on them, too. */
  private activityChanged({ id }: { id: number }): void {
    if (id === this.rankActivityId && this.mall) activityModel.recheck(this.mall);
  }
  private itemsChanged(ids: readonly number[] | undefined): void {
    if (ids?.some((id) => this.temArr.includes(id) || id === this.tearsId))
      observer.post(SPEED_ITEMS_CHANGED);
  }

  logMsg(label: string, data: unknown): void {
    if (this.islog) console.log(label, data);
  }

  // ---- activities ----

  get boardActivity(): DataSpeedTurnTable | undefined {
    return activityModel.findVisibleDataByType('SpeedTurntable');
  }
  get mall(): DataSpeedScoreTurnTable | undefined {
    return activityModel.findVisibleDataByType('SpeedTurntableStore');
  }
  private get cardShop(): DataSpeedTurnCardShop | undefined {
    return activityModel.findVisibleDataByType('SpeedTurntableCardShop');
  }
  /** The id of the board's activity, to which the adventures belong as well. */
  get rankActivityId(): number {
    return this.boardActivity?.id ?? 0;
  }

  // ---- rolls and speed items ----

  private get tearsId(): number {
    return firstCost(common(TEARS))?.key ?? 0;
  }
  getTearsNum(): number {
    return itemModel.getCountById(this.tearsId);
  }
  getTearsIcon(): string {
    return ResNameUtil.getItemIconById(this.tearsId);
  }
  get rolls(): number {
    return (this.boardActivity?.accelerateCount ?? 0) + this.getTearsNum();
  }
  /** Ids of the speed items: items that give rolls. */
  get temArr(): readonly number[] {
    return config.speedTurnItem?.list.map(({ id }) => id) ?? [];
  }
  /** Speed items that the player has. */
  get showItemTm(): Pair[] {
    return this.temArr
      .map((key) => ({ key, value: itemModel.getCountById(key) }))
      .filter(({ value }) => value > 0);
  }
  /** Seconds until the time accelerator stops, at midnight. */
  get leftTm(): number {
    return Math.max(0, Math.ceil((svrTmModel.getEndTime() - svrTmModel.serverTime) / 1000));
  }

  /** Whether a check box of the activity is selected. Nothing is stored beyond this session. */
  getSkipAni(type: string): boolean {
    return this.checkBoxes.get(type) === true;
  }
  setSkipAni(type: string, isSelected: boolean): void {
    this.checkBoxes.set(type, isSelected);
  }

  // ---- the board ----

  get speedTurnItem(): BoardCell[] | undefined {
    const activity = activityModel.getDataByType<DataSpeedTurnTable>('SpeedTurntable');
    if (!activity) return undefined;
    const cells = this.cells.get(activity) ?? activity.children.map(({ cfg }, index) => cellOf(cfg, index));
    this.cells.set(activity, cells);
    return cells;
  }

  n_5874({ activityId, type, allPos, improved, rewards }: Msg<5874>): void {
    const gained = pairs(rewards);
    this.history = [...gained, ...this.history].slice(0, HISTORY_LENGTH);
    this.post(ROLLED, { activityId, type, allPos: allPos ?? [], rewards: gained } satisfies RollResult);
    // If the player left the board before the response came, the usual popup shows the rewards.
    if (!this.board) showActivityRewards(gained);
    for (const pos of improved) this.post(CELL_IMPROVED, pos - 1);
  }

  // ---- adventures ----

  getEventNode(id: number): SpeedEventRow | undefined {
    return config.speedTurnEvent?.get(id);
  }
  /** The answers in random order: in the table the right one always comes first. */
  getAnswerArr({ options = [] }: SpeedEventRow): AnswerOption[] {
    const all = options.map((des, index) => ({ index, des }));
    for (let i = all.length - 1; i > 0; i--) {
      const other = Math.floor(Math.random() * (i + 1));
      [all[i], all[other]] = [all[other]!, all[i]!];
    }
    return all;
  }
  /** The text after a wrong answer. */
  get wrongAnswer(): string {
    return lanTxt.speedTurnWrong;
  }
  n_5876({ eventId, option, rewards }: Msg<5876>): void {
    const isAnswer = this.getEventNode(eventId)?.uiType === AdventureKind.answer;
    if (isAnswer) this.post(ANSWER_JUDGED, eventId, option);
    loopMgr.once(showActivityRewards as Fn, this, isAnswer ? ANSWER_MARKED_MS : 0, false, pairs(rewards));
  }

  getExplore(key: number): readonly Pair[] {
    return this.explores.get(key) ?? [];
  }
  n_5889({ key, seconds, rewards }: Msg<5889>): void {
    this.explores.set(key, pairs(rewards));
    if (this.board) this.post(EXPLORED, key, seconds);
    else showActivityRewards(pairs(rewards));
  }

  // ---- cards ----

  /** The ids of the cards, in the order of the card shop's tabs. */
  get drugCardArr(): readonly number[] {
    return config.specialItem?.list.map(({ id }) => id) ?? [];
  }
  getNumByItemId(id: number): number {
    return this.cardBagInfo.find((card) => card.id === id)?.count ?? 0;
  }
  /** The number of the cell on the board that a card belongs to; 0 for none. */
  cardBgItemId(id: number): number {
    const row = activityModel
      .getDataByType<DataSpeedTurnTable>('SpeedTurntable')
      ?.children.find(({ cfg }) => Number(cfg.rewardKv[0]?.key) === id);
    return row ? Number(row.cfg.pos) : 0;
  }
  /** The player's card that belongs to a cell. */
  getCardBagInfo(pos: number): SpeedCount | undefined {
    return this.cardBagInfo.find(({ id, count }) => count > 0 && this.cardBgItemId(id) === pos);
  }
  hasNewCard(pos: number): boolean {
    return this.posHasNew.has(pos);
  }
  resetPosNewCard(pos: number): void {
    this.posHasNew.delete(pos);
  }
  /** The next card that the player hasn't seen yet. */
  takeFreshCard(): number | undefined {
    return this.freshCards.shift();
  }

  n_5878({ cards }: Msg<5878>): void {
    const before = new Map(this.cardBagInfo.map(({ id, count }) => [id, count]));
    this.cardBagInfo = cards ?? [];
    if (this.initInfo)
      for (const { id, count } of this.cardBagInfo) {
        if (count <= (before.get(id) ?? 0)) continue;
        const pos = this.cardBgItemId(id);
        if (!pos) continue;
        this.posHasNew.add(pos);
        if (!before.get(id)) this.freshCards.push(id);
      }
    this.initInfo = true;
    this.cardShopChanged();
  }

  /** The background picture of a card, by its quality. */
  cardPlate(id: number): string {
    return `card${gridModel.getIdCfg(id)?.quality ?? 1}_png`;
  }
  /** Makes the flying cards: each is a group with background and icon, anchored at its middle. */
  getGroupArr(
    list: readonly {
      readonly imgCardBg: string;
      readonly icon: string;
      readonly startP: Readonly<Point>;
    }[],
  ): Group[] {
    return list.map(({ imgCardBg, icon, startP }) => {
      const group = new Group();
      group.width = group.height = CARD_SIZE;
      group.addChild(Object.assign(new Img(imgCardBg), { horizontalCenter: 0, verticalCenter: 0 }));
      group.addChild(Object.assign(new Img(icon), { horizontalCenter: 0, verticalCenter: 0, scale: 0.7 }));
      group.setAnchor(CARD_SIZE / 2, CARD_SIZE / 2);
      group.x = startP.x;
      group.y = startP.y;
      group.touchEnabled = group.touchChildren = false;
      return group;
    });
  }

  // ---- the card shop ----

  private cardShopChanged(): void {
    observer.post(CARD_SHOP_CHANGED);
    if (this.cardShop) activityModel.recheck(this.cardShop);
  }
  n_5887({ counts, unlocked, rewards }: Msg<5887>): void {
    const { cardShop } = this;
    if (cardShop) cardShop.exchanges = new Map((counts ?? []).map(({ id, count }) => [id, count]));
    this.unlockShop = unlocked;
    this.cardShopChanged();
    showActivityRewards(pairs(rewards));
  }

  /** How often a row was exchanged. */
  getShopByItemId(rowId: number): number {
    return this.cardShop?.exchanges?.get(rowId) ?? 0;
  }
  /** How often the player's cards suffice for a row. */
  storeExchangeCount({ priceKv }: CardShopCfg): number {
    if (!priceKv.length) return 0;
    return Math.min(...priceKv.map(({ key, value }) => Math.floor(this.getNumByItemId(Number(key)) / value)));
  }
  getShopCfgRed(row: CardShopCfg): boolean {
    return (
      this.unlockShop.includes(row.tab) &&
      this.getShopByItemId(row.id) < row.limit &&
      this.storeExchangeCount(row) > 0
    );
  }
  getShopNodesRed(rows: readonly CardShopCfg[]): boolean {
    return rows.some((row) => this.getShopCfgRed(row));
  }
  private askShop(): void {
    if (this.cardShop) request(5887).c_5886(this.cardShop.relationId);
  }
  speedTurnShopRed(tab?: number): boolean {
    const { cardShop } = this;
    if (!cardShop) return false;
    if (cardShop.exchanges) return this.getShopNodesRed(cardShop.rowsOf(tab));
    this.askShop();
    return false;
  }
  /** Returns false, and sends nothing, while an earlier exchange waits for its response. */
  sendShop(rowId: number, count = 1): boolean {
    return !!this.cardShop && purchase(5887).c_5885(this.cardShop.id, rowId, count);
  }
  /** The cards that the rows cost, the best first. */
  getPriceArr(rows: readonly CardShopCfg[]): PriceCard[] {
    const found = new Map<number, PriceCard>();
    for (const row of rows)
      for (const { key } of row.priceKv) {
        const itemId = Number(key);
        if (found.has(itemId)) continue;
        const quality = gridModel.getGridSourceById(itemId)?.quality ?? 0;
        found.set(itemId, { itemId, quality, sort: row.item ? 0 : itemId });
      }
    return [...found.values()].sort((a, b) => b.quality - a.quality || a.sort - b.sort);
  }

  // ---- the mall ----

  /** How often a cell was bought. */
  gridPos(tab: number, grid: number): number {
    return this.mall?.purchases(tab, grid) ?? 0;
  }
  itemState(row: MallCfg): MallCellState {
    const closed = { select: false, filter: false, red: false };
    return this.mall?.stateOf(row, this.score, !!this.isCard) ?? closed;
  }
  isMallTabRed(tab: number): boolean {
    return !!this.mall?.getTab(tab).some((row) => this.itemState(row).red);
  }
  imgSource(row: MallCfg): string {
    return ResNameUtil.getItemIconByIcon(goodsOf(row)?.cfg.icon);
  }
  n_5892({ rowId, rewards }: Msg<5892>): void {
    const row = this.mall?.getNode(rowId)?.cfg;
    if (row?.type === CARD_GOODS && this.isMallOpen) this.post(MALL_BOUGHT, row, pairs(rewards));
    else showActivityRewards(pairs(rewards));
  }

  // ---- the ranking ----

  askRank(activityId: number): void {
    netSender.c_5879(activityId);
  }
  n_5880(message: Msg<5880>): void {
    this.logMsg('command: 5880', message);
    const { activityId, ownRank, ownScore, name, value, playerInfo, info } = message;
    const activity = activityModel.getActivityData<DataSpeedTurnTableRank>(activityId);
    if (!activity) return;
    Object.assign(this, { rankedActivity: activityId, ownRank, ownScore, name, value, playerInfo });
    const entries = withoutGaps(info).map(({ name: playerName, score, ...rest }) => ({
      ...rest,
      playerName,
      value: score,
    }));
    seat(activity.rankList, entries);
    this.post(SPEED_RANK_CHANGED, activityId);
  }
  /** Extra rewards of a range of places. */
  getRankExCfgs(range: string | undefined): readonly SpeedRankCfg[] {
    const activity = activityModel.getDataByType<DataSpeedTurnTableRank>('SpeedTurntableRank');
    return (activity?.children ?? [])
      .filter(({ isExtra, cfg }) => isExtra && cfg.extraOf === range)
      .map(({ cfg }) => cfg);
  }
}

function cellOf(cfg: BoardCfg, index: number): BoardCell {
  const [{ key, value } = { key: 0, value: 0 }] = cfg.rewardKv;
  return {
    pos: Number(cfg.pos),
    itemName: cfg.itemName,
    rwd: { key: Number(key), value },
    index,
    improveList: cfg.improveList ?? [],
    qualityList: cfg.qualityList ?? [],
    itemId: Number(key),
  };
}

activityModel.startCtrl(SpeedTurnCtrl.ins);
