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

/** What a card can raise. */
export const RmbCardType = {
  LadderMax: 'LadderMax',
  /** Attempts at the world bosses. */
  WorldMax: 'WorldMax',
  DragonMax: 'DragonMax',
  CrossLadderMax: 'CrossLadderMax',
  /** Rewards of the material dungeons, in parts of 10000. */
  MaterialCopyAdd: 'MaterialCopyAdd',
} as const;
export type Privilege = keyof typeof RmbCardType;

/** As the tables `privilege` and `recharge` name the cards in `type`. */
export const Card = { month: 1, supreme: 2 } as const;

export interface PrivilegeRow extends Row {
  readonly type: number;
  readonly property: readonly KVData<Privilege>[];
  /** The first key is a `tag` of the table `dressUp`. */
  readonly dressReward: readonly Pair[];
  /** Comes by mail with each purchase. */
  readonly reward: readonly Pair[];
  /** What the card gives, with markup; "|" stands between two things. */
  readonly desc: string;
}
declare module '#core/tables/config' {
  interface ConfigRows {
    privilege: PrivilegeRow;
  }
}

/** The month card, which ends, and the supreme card, which is kept for good. */
export class MonthCardModel extends BaseModel {
  /** The month card's row of the table `title`. */
  readonly monTitle = 31005;
  /** Server time at which the month card ends. */
  monthTime = 0;
  /** 1 for an owner of the supreme card, whatever the name says. */
  supremeTime = 0;
  prvSupermeTime = 0;
  /** What the material dungeons would have given more with the supreme card. */
  loseRwd: readonly LoseInfo[] = [];
  /** From the first check of the button on, a supreme card that appears was just bought. */
  isZunCardFirst = false;

  constructor() {
    super();
    observer.on(NEXT_DAY, () => netSender.c_3920(), this);
    observer.once(MAIN_VIEW_READY, this.checkMainButton, this);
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

  /** What a card adds. Without `ownedOnly` also what it would add, to show that before it is bought. */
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
  /** Begins the payment. A month card can be prolonged; the supreme card is never sold to its owner. */
  buy(card: number): void {
    if (card === Card.supreme && this.isSuperCard) return;
    void rechargeModel.rechargeEnter(this.goodsOf(card));
  }
}

export const monthCardModel = new MonthCardModel();
