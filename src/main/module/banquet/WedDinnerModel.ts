import type { BanquetGuest, BanquetInvitation, BanquetKeeper, DishCount } from '#protocol/banquet';
import type { Msg } from '#protocol/wire';
import { lanTxt, loopMgr, netSender, observer } from '#pub';
import { gridModel, type GridVo } from '#core/items/GridModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config } from '#core/tables/config';
import { formula } from '#core/tables/Formula';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { FURNITURE_PLACED, HOUSE_CHANGED } from '#module/house/events';
import { HouseRed, HouseStyle, wedRoom } from '#module/house/WedRoomModel';
import { LITTLE_TIP_ADD, LITTLE_TIP_REMOVE } from '#module/main/events';
import { BanquetPlans, type Guest, levelOfDishes, tasteOfAll } from './BanquetPlans.ts';
import { BANQUET_CHANGED, BANQUET_ENDED, DISHES_CHANGED } from './events.ts';
import { BanquetConst, type BanquetLevelRow, DINING_TABLE, idsOf } from './tables.ts';

export const INVITATION_TIP = 18;
/** Whose reward of a banquet it is. */
export const Who = { host: 1, guest: 2 } as const;
const SECOND = 1000;

/** Banquets: the one in the house that is shown, the player's own plans, and to which ones he is invited. */
export class WedDinnerModel extends BanquetPlans {
  /** Whose house it is. */
  dinnerPlayerId = 0;
  banquetLv = 0;
  /** 1 while the banquet runs. */
  isInBanquet = 0;
  /** Server time. */
  endTime = 0;
  dishing: readonly DishCount[] = [];
  inviteIds: readonly BanquetGuest[] = [];
  housekeeper: readonly BanquetKeeper[] = [];

  todayHoldTimes = 0;
  todayRewardTimes = 0;
  /** Seconds until the guests may be called again. */
  shareTime = 0;
  /** The player holds the banquet that is told of next: he needs no notice of the day's limit. */
  isCheckOpen = false;
  /** The end of the banquet for which that notice was shown. */
  private toldOf = 0;

  private _msg: readonly BanquetInvitation[] = [];
  /** The invitations that were known at the last look. */
  private _lastBtn: readonly BanquetInvitation[] = [];
  /** The invitations that the main screen shows, by host. */
  private readonly _addMsg = new Map<number, BanquetInvitation>();

  constructor() {
    super();
    observer.on(HOUSE_CHANGED, this.updateDinnerInfo, this);
  }
  override bindRedCheck(): void {
    const causes = [HOUSE_CHANGED, FURNITURE_PLACED, DISHES_CHANGED, BANQUET_CHANGED];
    redMgr.bindCheck(HouseRed.banquet, causes, () => this.checkDinnerOpen(false));
  }

  // ---- the banquet that runs ----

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
  /** Who has got all that there is in a day learns it once a banquet. */
  private checkShowNotice(): void {
    const isFull = this.todayRewardTimes > commonNum(BanquetConst.rewardsPerDay);
    if (!isFull || this.toldOf === this.endTime) return;
    this.toldOf = this.endTime;
    ui.showMsg(lanTxt.banquetRewardsFull);
  }
  /** It runs in the house that the map shows. */
  get isHere(): boolean {
    return !!this.isInBanquet && this.dinnerPlayerId === wedRoom.visitInfo?.playerId;
  }
  /** Its time is over; the server says nothing. */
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
  /** Who sits in a seat, of the banquet that runs or of the one that is planned. */
  getPutVisitorInfo(playerId: number, isRunning = false): Guest | null {
    if (playerId < 0) return null;
    if (!isRunning) return this.candidateOf(playerId);
    const visitorIdx = this.inviteIds.findIndex(({ id }) => id === playerId);
    const guest = this.inviteIds[visitorIdx];
    return guest ? { isSelect: true, playerId, visitorIdx, friedVo: guest } : null;
  }

  // ---- what it brings ----

  /** What the player's housekeepers add to each reward; `Bonus`. */
  getTotalExp(type: number): number {
    return this.bonusOf(wedRoom.actFurniture, type);
  }
  /** The same of those who serve at the banquet. */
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

  // ---- holding one ----

  get timesLeft(): number {
    return Math.max(0, commonNum(BanquetConst.heldPerDay) - this.todayHoldTimes);
  }
  /** Whether the player can hold a banquet now. With hints he is told what is missing. */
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
    this.takeDishes(dish ?? []);
  }
  n_9152({ todayHoldTimes, todayRewardTimes }: Msg<9152>): void {
    Object.assign(this, { todayHoldTimes, todayRewardTimes });
    redMgr.resetRed(HouseRed.banquet);
  }

  /** Calls the special guests to the banquet, now and then. */
  callGuests(): void {
    if (this.shareTime > 0) return ui.showMsg(lanTxt.k_2055, this.shareTime);
    this.shareTime = commonNum(BanquetConst.callPause);
    this.showSharCd();
    ui.showMsg(lanTxt.k_2056);
    netSender.c_9158();
  }
  showSharCd(): void {
    loopMgr.loop(this.countCall, this, SECOND);
  }
  private countCall(): void {
    this.shareTime = Math.max(0, this.shareTime - 1);
    if (!this.shareTime) loopMgr.clear(this.countCall, this);
  }

  // ---- invitations ----

  n_9153({ invitations }: Msg<9153>): void {
    this._msg = invitations ?? [];
    loopMgr.loop(this.checkMainLittBtn, this, SECOND);
    this.checkMainLittBtn();
  }
  /** Brings each invitation to the main screen, and takes it away when it is withdrawn or the banquet is over. */
  checkMainLittBtn(): void {
    const { _msg, _addMsg } = this;
    const isOpen = ({ endTime }: BanquetInvitation): boolean => svrTmModel.serverTime < endTime;
    const holds = (one: BanquetInvitation): boolean =>
      isOpen(one) && _msg.some(({ holderId }) => holderId === one.holderId);
    for (const invitation of [...this._lastBtn, ..._msg]) {
      const { holderId } = invitation;
      if (!holds(invitation)) {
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
