import type { BanquetGuest, BanquetInvitation, BanquetKeeper, DishCount } from '#protocol/banquet';
import type { Msg } from '#protocol/wire';
import { lanTxt, loopMgr, netSender, observer } from '#pub';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { svrTmModel } from '#core/time/SvrTmModel';
import { SECOND } from '#core/time/durations';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { FURNITURE_PLACED, HOUSE_CHANGED } from '#module/house/events';
import { type HomeLevelRow, HouseRed, HouseStyle, wedRoom } from '#module/house/WedRoomModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import {
  banquetsFrom,
  type DishChoice,
  levelOfDishes,
  type OwnDish,
  tasteOfAll,
  withChanges,
} from './dishes.ts';
import {
  BANQUET_CHANGED,
  BANQUET_ENDED,
  BANQUETS_LEFT_CHANGED,
  DISH_CHOSEN,
  DISHES_CHANGED,
  DISHES_FILLED,
} from './events.ts';
import { type Candidate, type Guest, GuestSeats } from './GuestSeats.ts';
import { BanquetConst, type BanquetLevelRow, DINING_TABLE, idsOf } from './tables.ts';

export const INVITATION_TIP = 18;
/** The receiver of a banquet's reward. */
export const Who = { host: 1, guest: 2 } as const;

/** Banquets: the one in the shown house, the one that the player prepares, and his invitations. */
export class WedDinnerModel extends BaseModel {
  /** The owner of the house where the banquet is. */
  dinnerPlayerId = 0;
  banquetLv = 0;
  /** 1 while the banquet runs. */
  isInBanquet = 0;
  /** The server time at which the banquet ends. */
  endTime = 0;
  dishing: readonly DishCount[] = [];
  inviteIds: readonly BanquetGuest[] = [];
  housekeeper: readonly BanquetKeeper[] = [];

  // The banquet that the player prepares:

  /** The player's dishes. */
  serverDish: readonly DishCount[] = [];
  private _dish: OwnDish[] = [];
  /** The chosen dishes, in the order in which they were chosen. */
  selectDish: DishChoice[] = [];
  /** The kind of banquet that is being prepared. */
  openCfg: BanquetLevelRow | null = null;
  isFirstOpenDish = true;
  /** The taste of the chosen dishes, and the best banquet for which they are enough. */
  dishTotalPingFen = 0;
  dinnerLvlCfg: BanquetLevelRow | null = null;
  private readonly guests = new GuestSeats(() => this.seats);

  todayHoldTimes = 0;
  todayRewardTimes = 0;
  /** Seconds until the guests may be called again. */
  shareTime = 0;
  private nextCallAt = 0;
  /** Whether the next banquet to begin is the player's own: then he gets no notice about the day's limit. */
  isCheckOpen = false;
  /** The end of the banquet for which that notice was shown last. */
  private noticedEndTime = 0;

  private _msg: readonly BanquetInvitation[] = [];
  /** The invitations at the last check. */
  private _lastBtn: readonly BanquetInvitation[] = [];
  /** The invitations with a tip on the main screen, by host. */
  private readonly _addMsg = new Map<number, BanquetInvitation>();

  constructor() {
    super();
    observer.on(HOUSE_CHANGED, this.updateDinnerInfo, this);
  }
  override bindRedCheck(): void {
    const causes = [HOUSE_CHANGED, FURNITURE_PLACED, DISHES_CHANGED, BANQUET_CHANGED];
    redMgr.bindCheck(HouseRed.banquet, causes, () => this.checkDinnerOpen(false));
  }

  // ---- the present banquet ----

  n_9156({ playerId, banquetLv, isInBanquet, endTime, dish, invites, housekeeper }: Msg<9156>): void {
    this.dinnerPlayerId = playerId;
    Object.assign(this, { banquetLv, isInBanquet, endTime });
    this.dishing = dish ?? [];
    this.inviteIds = invites ?? [];
    this.housekeeper = housekeeper ?? [];
    observer.post(BANQUET_CHANGED);
    if (this.isCheckOpen) this.isCheckOpen = false;
    else if (isInBanquet) this.checkShowNotice();
  }
  /** Tells the player, once per banquet, that he has used up today's rewards. */
  private checkShowNotice(): void {
    const isFull = this.todayRewardTimes > commonNum(BanquetConst.rewardsPerDay);
    if (!isFull || this.noticedEndTime === this.endTime) return;
    this.noticedEndTime = this.endTime;
    ui.showMsg(lanTxt.banquetRewardsFull);
  }
  /** Whether the banquet is in the house that the map shows. */
  get isHere(): boolean {
    return !!this.isInBanquet && this.dinnerPlayerId === wedRoom.visitInfo?.playerId;
  }
  /** Ends the banquet when its countdown is over, without waiting for the server. */
  end(): void {
    this.isInBanquet = this.endTime = 0;
    this.dishing = this.inviteIds = [];
    observer.post(BANQUET_ENDED);
  }
  get levelCfg(): BanquetLevelRow | undefined {
    return config.banquetLevel.get(this.banquetLv);
  }
  getDinnerDishNum(): number {
    return this.dishing.reduce((sum, { count }) => sum + count, 0);
  }
  getDinnerIngPf(): number {
    return tasteOfAll(this.dishing);
  }
  getDinnerIngCfg(): BanquetLevelRow | null {
    return this.levelCfg ?? levelOfDishes(this.dishing);
  }
  /** A guest of the present banquet (`isRunning`), or of the one that the player prepares. */
  getPutVisitorInfo(playerId: number, isRunning = false): Guest | null {
    if (playerId < 0) return null;
    if (!isRunning) return this.guests.candidateOf(playerId);
    const visitorIdx = this.inviteIds.findIndex(({ id }) => id === playerId);
    const guest = this.inviteIds[visitorIdx];
    return guest ? { isSelect: true, playerId, visitorIdx, friedVo: guest } : null;
  }

  // ---- rewards ----

  n_9159({ rewards }: Msg<9159>): void {
    msgModel.showModuleRwdTipsView(rewards);
  }
  /** The bonus of the player's own housekeepers; `type` is a `Bonus`. */
  getTotalExp(type: number): number {
    return this.bonusOf(wedRoom.actFurniture, type);
  }
  /** The bonus of the housekeepers at the present banquet. */
  getTotalExp1(type: number): number {
    return this.bonusOf(
      this.housekeeper.map(({ id }) => id),
      type,
    );
  }
  private bonusOf(ids: readonly number[], type: number): number {
    return ids.reduce((sum, id) => {
      const row = config.marriageHome.get(id);
      if (!row?.buffReward || row.style === HouseStyle.furniture || row.buffType !== type) return sum;
      return sum + formula.run(row.buffReward, { FURNITURE_LV: wedRoom.getFurnInfo(id)?.level ?? 0 });
    }, 0);
  }
  getVisitorRwds({ foodKinds, condition }: BanquetLevelRow, who: number): (GridVo | undefined)[] {
    const dish = config.dish.get(idsOf(foodKinds)[0]);
    const reward = (who === Who.host ? dish?.hostReward : dish?.guestReward) ?? [];
    const all = reward.map((one) => ({ ...one, value: one.value * condition }));
    return gridModel.getGridVoList(all, false, false) ?? [];
  }

  // ---- preparing a banquet ----

  /** The row for the level of the house, which limits dishes and guests. */
  getMaxByCfg(): HomeLevelRow | null {
    return config.marriageHomeLevel.get(wedRoom.level) ?? null;
  }
  get seats(): number {
    return this.getMaxByCfg()?.guestNum ?? 0;
  }
  get dishLimit(): number {
    return this.getMaxByCfg()?.foodNum ?? 0;
  }
  /** The next level of the house with a higher limit: the new limit, and the decoration that is missing. */
  nextWithMore(limit: 'guestNum' | 'foodNum'): { missing: number; count: number } | undefined {
    const now = this.getMaxByCfg()?.[limit] ?? 0;
    const row = config.marriageHomeLevel.list.find((one) => one.id > wedRoom.level && one[limit] > now);
    return row && { missing: row.needDecoration - wedRoom.getDecorationNum(), count: row[limit] };
  }

  getCountById(id: number): number {
    return this.serverDish.find((dish) => dish.id === id)?.count ?? 0;
  }
  isChosen(id: number): boolean {
    return this.selectDish.some((dish) => dish.id === id);
  }
  private setdishVo(): void {
    this._dish = this.serverDish.flatMap(({ id, count }) => {
      const cfgs = config.dish?.get(id);
      return cfgs && count > 0 ? { id, cfgs, isSelect: this.isChosen(id) } : [];
    });
  }
  /** The dishes to choose from. At first, as many as the house allows are chosen. */
  getdishVo(): readonly OwnDish[] {
    const { dishLimit, isFirstOpenDish } = this;
    this.setdishVo();
    this._dish.forEach(
      (dish, i) => (dish.isSelect = isFirstOpenDish ? i < dishLimit : this.isChosen(dish.id)),
    );
    this.selectDish = this._dish.filter(({ isSelect }) => isSelect);
    this.isFirstOpenDish = false;
    this.updateDinnerInfo();
    return this._dish;
  }
  setSelectDish(choice: DishChoice, isSelected: boolean): void {
    const others = this.selectDish.filter(({ id }) => id !== choice.id);
    this.selectDish = isSelected ? [...others, choice] : others;
    this.markDishes();
    observer.post(DISH_CHOSEN);
  }
  /** Chooses as many dishes as the house allows. */
  oneKeyDish(): void {
    this.selectDish = this._dish.slice(0, this.dishLimit);
    this.markDishes();
    observer.post(DISHES_FILLED);
  }
  private markDishes(): void {
    for (const dish of this._dish) dish.isSelect = this.isChosen(dish.id);
    this.updateDinnerInfo();
  }
  private updateDinnerInfo(): void {
    this.dishTotalPingFen = tasteOfAll(this.selectDish.map(({ id }) => ({ id, count: 1 })));
    this.dinnerLvlCfg = levelOfDishes(this.selectDish);
  }
  /** For how many banquets of this level the player has dishes. */
  getMaxByItem(row: BanquetLevelRow): number {
    return banquetsFrom(row, (id) => this.getCountById(id));
  }

  /** The guests' ids by seat; -1 for a free one. */
  get selectVisitor(): readonly number[] {
    return this.guests.ids;
  }
  /** Whether the guests are chosen anew: the first friends take the seats. */
  get isFirstOpenVisitor(): boolean {
    return this.guests.fillsAtFirst;
  }
  set isFirstOpenVisitor(isFirst: boolean) {
    this.guests.fillsAtFirst = isFirst;
  }
  getVisitorVo(): readonly Candidate[] {
    return this.guests.list();
  }
  setSelectVisitor(playerId: number, isSelected = true, seat = 0): void {
    this.guests.choose(playerId, isSelected, seat);
  }
  oneKeyVisitor(): void {
    this.guests.fill();
  }
  getSelctVisitorNum(): number {
    return this.guests.count;
  }

  // ---- holding a banquet ----

  get timesLeft(): number {
    return Math.max(0, commonNum(BanquetConst.heldPerDay) - this.todayHoldTimes);
  }
  /** Whether the player can hold a banquet now. With `hints`, a popup or toast says what is missing. */
  checkDinnerOpen(hints = true): boolean {
    const explain = (): false => {
      if (hints) openNamed('WedExplainView');
      return false;
    };
    const say = (text: string): false => {
      if (hints) ui.showMsg(text);
      return false;
    };
    if (commonNum(BanquetConst.decoration) > wedRoom.getDecorationNum()) return explain();
    const isTable = (id: number): boolean => {
      const row = config.marriageHome.get(id);
      return row?.style === HouseStyle.furniture && row.type === DINING_TABLE;
    };
    if (!wedRoom.actFurniture.some(isTable)) return explain();
    if (hints && !wedRoom.wearFurnitIds.some(isTable)) return explain();
    if (!this.serverDish.some(({ count }) => count > 0)) return say(lanTxt.k_2031);
    return this.timesLeft > 0 || say(lanTxt.k_2146);
  }
  n_9151({ dish }: Msg<9151>): void {
    const changed = dish ?? [];
    this.serverDish = withChanges(this.serverDish, changed);
    observer.post(DISHES_CHANGED);
    itemModel.tellChanged(changed.map(({ id }) => id));
  }
  n_9152({ todayHoldTimes, todayRewardTimes }: Msg<9152>): void {
    Object.assign(this, { todayHoldTimes, todayRewardTimes });
    redMgr.resetRed(HouseRed.banquet);
    observer.post(BANQUETS_LEFT_CHANGED);
  }

  /** Calls the special guests to the banquet. This has a cooldown. */
  callGuests(): void {
    if (this.shareTime > 0) return ui.showMsg(lanTxt.k_2055, this.shareTime);
    this.shareTime = commonNum(BanquetConst.callPause);
    this.showSharCd();
    ui.showMsg(lanTxt.k_2056);
    netSender.c_9158();
  }
  showSharCd(): void {
    // Timers stand still in the background; the server's clock doesn't.
    this.nextCallAt = svrTmModel.serverTime + this.shareTime * SECOND;
    loopMgr.loop(this.countCall, this, SECOND);
  }
  private countCall(): void {
    this.shareTime = Math.max(0, Math.round((this.nextCallAt - svrTmModel.serverTime) / SECOND));
    if (!this.shareTime) loopMgr.clear(this.countCall, this);
  }

  // ---- invitations ----

  n_9153({ invitations }: Msg<9153>): void {
    this._msg = invitations ?? [];
    loopMgr.loop(this.checkMainLittBtn, this, SECOND);
    this.checkMainLittBtn();
  }
  /** Shows a tip on the main screen for each invitation, until it is withdrawn or the banquet is over. */
  checkMainLittBtn(): void {
    const { _msg, _addMsg } = this;
    const isOpen = ({ endTime }: BanquetInvitation): boolean => svrTmModel.serverTime < endTime;
    const isValid = (one: BanquetInvitation): boolean =>
      isOpen(one) && _msg.some(({ holderId }) => holderId === one.holderId);
    for (const invitation of [...this._lastBtn, ..._msg]) {
      const { holderId } = invitation;
      if (!isValid(invitation)) {
        if (_addMsg.delete(holderId)) observer.post(LITTLE_TIP_REMOVE, INVITATION_TIP, invitation);
      } else if (!_addMsg.has(holderId)) {
        _addMsg.set(holderId, invitation);
        observer.post(LITTLE_TIP_ADD, INVITATION_TIP, invitation);
      }
    }
    this._msg = this._lastBtn = _msg.filter(isOpen);
    if (!this._msg.length) loopMgr.clear(this.checkMainLittBtn, this);
  }
}

export const wedDinnerModel = new WedDinnerModel();
