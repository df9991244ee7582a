import type { DishCount } from '#protocol/banquet';
import type { FriendInfo } from '#protocol/friend';
import { lanTxt, observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { itemModel } from '#core/items/ItemModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { type HomeLevelRow, wedRoom } from '#module/house/WedRoomModel';
import { DISH_CHOSEN, DISHES_CHANGED, DISHES_FILLED, GUEST_CHOSEN, GUESTS_FILLED } from './events.ts';
import { type BanquetLevelRow, type DishRow, idsOf } from './tables.ts';

/** Who sits or may sit at a banquet. */
export interface Guest {
  readonly playerId: number;
  /** The seat that he takes when he is chosen. */
  visitorIdx: number;
  isSelect: boolean;
  readonly friedVo: Pick<FriendInfo, 'name' | 'head' | 'headFrame'>;
}
/** A friend who may be invited. */
export interface Candidate extends Guest {
  readonly friedVo: FriendInfo;
}

/** A dish that can be chosen; which lists it is in makes no difference. */
export interface DishChoice {
  readonly id: number;
}
export interface OwnDish extends DishChoice {
  readonly cfgs: DishRow;
  isSelect: boolean;
}

const EMPTY = -1;
const sumOf = (counts: readonly number[]): number => counts.reduce((sum, count) => sum + count, 0);
const TASTE = 10;
const tasteOf = (id: number): number => (config.dish.get(id)?.quality ?? 0) * TASTE;
export const tasteOfAll = (dishes: readonly DishCount[]): number =>
  dishes.reduce((sum, { id, count }) => sum + tasteOf(id) * count, 0);

/** Which of these dishes a banquet takes; the tastiest first. */
export function dishesFor(
  { foodKinds, condition }: BanquetLevelRow,
  dishes: readonly DishChoice[],
): number[] {
  const kinds = idsOf(foodKinds);
  const fitting = dishes.map(({ id }) => id).filter((id) => kinds.includes(id));
  return fitting.sort((a, b) => tasteOf(b) - tasteOf(a)).slice(0, condition);
}
/** The best banquet for which these dishes are enough. */
export function levelOfDishes(dishes: readonly DishChoice[]): BanquetLevelRow | null {
  const isEnough = (row: BanquetLevelRow): boolean => dishesFor(row, dishes).length === row.condition;
  return config.banquetLevel.list.findLast(isEnough) ?? null;
}

/** The player's dishes, and what he has chosen for a banquet of his own. */
export abstract class BanquetPlans extends BaseModel {
  serverDish: readonly DishCount[] = [];
  private _dish: OwnDish[] = [];
  /** In the order in which they were chosen. */
  selectDish: DishChoice[] = [];
  /** The banquet that is being prepared. */
  openCfg: BanquetLevelRow | null = null;
  isFirstOpenDish = true;
  dishTotalPingFen = 0;
  dinnerLvlCfg: BanquetLevelRow | null = null;

  /** The guests' ids by seat; -1 for a free one. */
  selectVisitor: number[] = [];
  isFirstOpenVisitor = true;
  private candidates: Candidate[] = [];

  /** What the level of the house allows. */
  getMaxByCfg(): HomeLevelRow | null {
    return config.marriageHomeLevel.get(wedRoom.level) ?? null;
  }
  get seats(): number {
    return this.getMaxByCfg()?.guestNum ?? 0;
  }
  get dishLimit(): number {
    return this.getMaxByCfg()?.foodNum ?? 0;
  }
  /** The next level of the house that allows more of it, with the decoration that is missing. */
  nextWithMore(limit: 'guestNum' | 'foodNum'): { missing: number; count: number } | undefined {
    const now = this.getMaxByCfg()?.[limit] ?? 0;
    const row = config.marriageHomeLevel.list.find((one) => one.id > wedRoom.level && one[limit] > now);
    return row && { missing: row.needDecoration - wedRoom.getDecorationNum(), count: row[limit] };
  }

  // ---- dishes ----

  getCountById(id: number): number {
    return this.serverDish.find((dish) => dish.id === id)?.count ?? 0;
  }
  protected takeDishes(changed: readonly DishCount[]): void {
    const isChanged = ({ id }: DishCount): boolean => changed.some((dish) => dish.id === id);
    const kept = this.serverDish.map((dish) =>
      isChanged(dish) ? changed.find(({ id }) => id === dish.id)! : dish,
    );
    this.serverDish = [
      ...kept,
      ...changed.filter(({ id }) => !this.serverDish.some((dish) => dish.id === id)),
    ];
    observer.post(DISHES_CHANGED);
    itemModel.tellChanged(changed.map(({ id }) => id));
  }
  private setdishVo(): void {
    this._dish = this.serverDish.flatMap(({ id, count }) => {
      const cfgs = config.dish?.get(id);
      return cfgs && count > 0 ? { id, cfgs, isSelect: this.isChosen(id) } : [];
    });
  }
  isChosen(id: number): boolean {
    return this.selectDish.some((dish) => dish.id === id);
  }
  /** The dishes to choose from. At first as many as the house allows are chosen. */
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
  oneKeyDish(): void {
    this.selectDish = this._dish.slice(0, this.dishLimit);
    this.markDishes();
    observer.post(DISHES_FILLED);
  }
  private markDishes(): void {
    for (const dish of this._dish) dish.isSelect = this.isChosen(dish.id);
    this.updateDinnerInfo();
  }
  /** What the chosen dishes are worth. */
  protected updateDinnerInfo(): void {
    this.dishTotalPingFen = tasteOfAll(this.selectDish.map(({ id }) => ({ id, count: 1 })));
    this.dinnerLvlCfg = levelOfDishes(this.selectDish);
  }

  /** For how many banquets of this level the player has dishes: each takes one of several kinds. */
  getMaxByItem({ foodKinds, condition }: BanquetLevelRow): number {
    const counts = idsOf(foodKinds).map((id) => this.getCountById(id));
    const isEnough = (times: number): boolean =>
      sumOf(counts.map((count) => Math.min(count, times))) >= times * condition;
    const most = Math.floor(sumOf(counts) / condition);
    return Array.from({ length: most }, (_, i) => most - i).find(isEnough) ?? 0;
  }

  // ---- guests ----

  /** The partner first, then the strongest. */
  private get friends(): FriendInfo[] {
    return wedRoom.friends;
  }
  /** Who may be invited. Seats that are free again disappear, and the others are counted anew. */
  getVisitorVo(): readonly Candidate[] {
    const { seats, isFirstOpenVisitor, selectVisitor } = this;
    this.candidates = this.friends.map((friedVo, visitorIdx) => {
      const isSelect = isFirstOpenVisitor ? visitorIdx < seats : selectVisitor.includes(friedVo.id);
      return { friedVo, playerId: friedVo.id, visitorIdx, isSelect };
    });
    this.selectVisitor = this.candidates.filter(({ isSelect }) => isSelect).map(({ playerId }) => playerId);
    this.isFirstOpenVisitor = false;
    return this.candidates;
  }
  protected candidateOf(playerId: number): Candidate | null {
    return this.candidates.find((one) => one.playerId === playerId) ?? null;
  }
  setSelectVisitor(playerId: number, isSelected = true, seat = 0): void {
    if (!playerId) return;
    const candidate = this.candidateOf(playerId);
    if (candidate) candidate.isSelect = isSelected;
    const at = this.selectVisitor.indexOf(playerId);
    if (isSelected && at < 0) this.seat(playerId, seat);
    if (!isSelected && at >= 0) this.selectVisitor[at] = EMPTY;
    observer.post(GUEST_CHOSEN, seat);
  }
  /** In the wished seat, or in the first free one if that is taken or not there. */
  private seat(playerId: number, wished: number): void {
    const seats = Array.from({ length: this.seats }, (_, seat) => seat);
    const free = seats.filter((seat) => !((this.selectVisitor[seat] ?? EMPTY) > 0));
    const seat = free.includes(wished) ? wished : free[0];
    if (seat === undefined) return;
    // Seats that are passed over stay empty, not missing.
    while (this.selectVisitor.length < seat) this.selectVisitor.push(EMPTY);
    this.selectVisitor[seat] = playerId;
  }
  oneKeyVisitor(): void {
    const { candidates, seats } = this;
    if (!candidates.length) return ui.showMsg(lanTxt.k_2046);
    candidates.forEach((candidate, i) => (candidate.isSelect = i < seats));
    this.selectVisitor = candidates.slice(0, seats).map(({ playerId }) => playerId);
    observer.post(GUESTS_FILLED);
  }
  getSelctVisitorNum(): number {
    return this.selectVisitor.filter((id) => id > 0).length;
  }
}
