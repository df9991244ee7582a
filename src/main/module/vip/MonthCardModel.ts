import { Module } from '#core/jumps/modules';
import { netSender, observer } from '#pub';
import type { LoseInfo } from '#protocol/vip';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { CONDITIONS_CHANGED, MAIN_VIEW_READY, NEXT_DAY } from '#core/events';
import type { KVData } from '#core/items/costs';
import { linkModel } from '#core/jumps/LinkModel';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { rechargeModel, type RechargeRow } from '#core/pay/RechargeModel';
import { config, type Pair } from '#core/tables/config';
import type { Row } from '#core/tables/Table';
import { svrTmModel } from '#core/time/SvrTmModel';
import { CARDS_CHANGED } from './events.ts';

/** Limits and rewards that a card raises. */
export const RmbCardType = {
  LadderMax: 'LadderMax',
  /** Entries to the world bosses. */
  WorldMax: 'WorldMax',
  DragonMax: 'DragonMax',
  CrossLadderMax: 'CrossLadderMax',
  /** Rewards of the material dungeons, in parts of 10000. */
  MaterialCopyAdd: 'MaterialCopyAdd',
} as const;
export type Privilege = keyof typeof RmbCardType;

/** The cards, by their `type` in the tables `privilege` and `recharge`. */
export const Card = { month: 1, supreme: 2 } as const;

export interface PrivilegeRow extends Row {
  readonly type: number;
  readonly property: readonly KVData<Privilege>[];
  /** The first key is a `tag` of the table `dressUp`. */
  readonly dressReward: readonly Pair[];
  /** Sent by mail after each purchase. */
  readonly reward: readonly Pair[];
  /** The card's benefits, with markup, separated by "|". */
  readonly desc?: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    privilege: PrivilegeRow;
  }
}

/** The month card, which runs out, and the supreme card, which doesn't. */
export class MonthCardModel extends BaseModel {
  /** The month card's row of the table `title`. */
  readonly monTitle = 31005;
  /** Server time at which the month card ends. */
  monthTime = 0;
  /** 1 for an owner of the supreme card, else 0: despite its name it is no time. */
  supremeTime = 0;
  prvSupermeTime = 0;
  /** Rewards of the material dungeons that the player has missed without the supreme card. */
  loseRwd: readonly LoseInfo[] = [];
  /** True after the first check of the main screen's button. A supreme card that arrives later was just bought. */
  isZunCardFirst = false;

  constructor() {
    super();
    observer.on(NEXT_DAY, () => netSender.c_3920(), this);
    observer.once(MAIN_VIEW_READY, this.checkMainButton, this);
    // The main screen ignores the button while the module is locked.
    observer.on(CONDITIONS_CHANGED, this.showMainButton, this);
  }

  n_3921({ monthTime, supremeTime, loseInfo }: Msg<3921>): void {
    this.monthTime = monthTime;
    this.prvSupermeTime = this.supremeTime;
    this.supremeTime = supremeTime;
    this.loseRwd = loseInfo ?? [];
    if (this.isZunCardFirst && !this.prvSupermeTime && supremeTime) linkModel.doLinkTo(Module.supremeCard);
    this.checkMainButton();
    observer.post(CARDS_CHANGED);
    if (supremeTime !== this.prvSupermeTime) observer.post(CONDITIONS_CHANGED);
  }

  private checkMainButton(): void {
    this.isZunCardFirst = true;
    this.showMainButton();
  }
  private showMainButton(): void {
    observer.post(this.isMonthCard ? BUTTON_REMOVE : BUTTON_ADD, Module.monthCard);
  }

  get isMonthCard(): boolean {
    return Math.round((this.monthTime - svrTmModel.serverTime) / 1000) > 0;
  }
  get isSuperCard(): boolean {
    return this.supremeTime === 1;
  }
  /** The mark beside a player's name: 0 none, 1 the month card, 2 the supreme card, 3 both. */
  get cardMark(): number {
    return (this.isMonthCard ? Card.month : 0) + (this.isSuperCard ? Card.supreme : 0);
  }

  /** How much a card adds. With `ownedOnly` false this is also told of a card that the player doesn't own. */
  getAddCount(key: Privilege, card: number = Card.supreme, ownedOnly = true): number {
    if (ownedOnly && !(card === Card.month ? this.isMonthCard : this.isSuperCard)) return 0;
    return Number(this.privilegeOf(card)?.property.find((pair) => pair.key === key)?.value ?? 0);
  }
  getLoseTotal(): number {
    return this.loseRwd.reduce((sum, { count }) => sum + count, 0);
  }

  privilegeOf(card: number): PrivilegeRow | undefined {
    return config.privilege?.getCfgByProp('type', card);
  }
  goodsOf(card: number): RechargeRow | undefined {
    return config.recharge?.getCfgByProp('type', card);
  }
  /** Starts the payment. The month card can be bought again to prolong it, the supreme card only once. */
  buy(card: number): void {
    if (card === Card.supreme && this.isSuperCard) return;
    void rechargeModel.rechargeEnter(this.goodsOf(card));
  }
}

export const monthCardModel = new MonthCardModel();
