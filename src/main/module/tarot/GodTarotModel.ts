/*
 * Keeps the player's tarot cards and derives from them the sets, the choice of the dress button
 * and the red dots. Cards in the bag are stored here, worn ones on the goddess's record in
 * `goddessModel`. A message replaces a list, posts an event and schedules `handleCheckRed`, which
 * stores the slots that can be improved and then has the red keys checked again. Dressing only
 * sends a request; the cards change with the answer.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, loopMgr, observer, request } from '#pub';
import type { TarotInfo } from '#protocol/goddess';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, STATE_AGAIN } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { redMgr } from '#core/red/RedMgr';
import { config, type ConfigRows } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { GODDESS_ADDED, GODDESS_CHANGED, GODDESSES_RECEIVED } from '#module/goddess/events';
import type { PropPair } from '#module/goddess/goddessAsks';
import { goddessModel } from '#module/goddess/GoddessModel';
import { bestCards, improves, mostWornType } from './bestCards.ts';
import { expOfItem, GoddessTarotPosList, isExpItem, isKnown, listsOf, needOf, propsOf } from './cards.ts';
import { TAROT_MARKS_CHANGED, TAROTS_CHANGED, TAROTS_FUSED, WORN_TAROTS_CHANGED } from './events.ts';
import type { KnownTarot, TarotItem } from './tables.ts';

export type { TarotItem };
export type TarotSetRow = ConfigRows['goddessTarotSet'];
export type TarotFusion = Pick<Msg<7807>, 'tarot' | 'bonus'> & { readonly success: boolean };

/** Both keys have a goddess's id as parameter; `slot` can also have a slot. */
export const TAROT_RED = { slot: 36, oneKey: 38 } as const;
const CHECK_DELAY_MS = 100;

/** The tarot cards in the bag and on the goddesses, with the sets that worn cards form. */
export class GodTarotModel extends BaseModel {
  /** The cards in the bag. */
  myTarots: readonly TarotItem[] = [];
  /** By goddess, the slots for which the bag has a better card. */
  private _tarotRedDic = new Map<number, ReadonlySet<number>>();

  constructor() {
    super();
    for (const event of [GODDESSES_RECEIVED, GODDESS_ADDED, GODDESS_CHANGED]) {
      observer.on(event, this.handleDelayRunCheckRed, this);
    }
    observer.on(ITEMS_CHANGED, this.itemsChanged, this);
    // The answer to a request may have been lost with the connection: let open screens redraw after a reconnect.
    observer.on(STATE_AGAIN, () => observer.post(WORN_TAROTS_CHANGED), this);
  }

  override bindRedCheck(): void {
    const triggers = [TAROT_MARKS_CHANGED, CONDITIONS_CHANGED];
    // The slot key also lights for a possible level, the key of the dress button only for better
    // cards. Both wait for `TAROT_MARKS_CHANGED`, since they read the slots that `handleCheckRed`
    // stores before it posts.
    redMgr.bindCheck(TAROT_RED.slot, triggers, this.checkTarotRed, this);
    redMgr.bindCheck(TAROT_RED.oneKey, triggers, this.checkDressRed, this);
  }

  // ---- messages ----

  n_1421({ tarots }: Msg<1421>): void {
    this.myTarots = this.getTarotItemData(tarots);
    observer.post(TAROTS_CHANGED);
    this.handleDelayRunCheckRed();
  }

  n_1418({ configId, wearTarots }: Msg<1418>): void {
    const record = goddessModel.getGoddessByID(configId);
    if (record) {
      // The old set has to be read before `wearTarots` is replaced, because `getGodWearTarotSet`
      // looks at the record. Rows are compared by identity: a card that only gains a level leads
      // to the same row and opens nothing, while a lowest quality that rises from 4 to 5 leads to
      // another row.
      const before = this.getGodWearTarotSet(configId);
      record.wearTarots = this.getTarotItemData(wearTarots);
      const set = this.getGodWearTarotSet(configId);
      if (set && set !== before) openNamed('GodDessTarotSuitSuccessView', { params: [configId, set] });
    }
    observer.post(WORN_TAROTS_CHANGED, configId);
    this.handleDelayRunCheckRed();
  }

  n_7807({ tarot, bonus, success }: Msg<7807>): void {
    observer.post(TAROTS_FUSED, { tarot, bonus, success: !!success } satisfies TarotFusion);
  }

  getTarotItemData(entries: readonly TarotInfo[] | null): TarotItem[] {
    // A missing list becomes an empty one and empty entries are dropped. A card without a row
    // stays in the list with an undefined `tarotCfg`, so callers filter with `isKnown` before they
    // read the row.
    return (entries ?? []).flatMap((entry) =>
      entry ? { ...entry, tarotCfg: config.goddessTarot?.get(entry.id) } : [],
    );
  }

  // ---- worn cards ----

  getWornTarots(godId: number): KnownTarot[] {
    return ((goddessModel.getGoddessByID(godId)?.wearTarots ?? []) as TarotItem[]).filter(isKnown);
  }
  getTarotInfoByPos(godId: number, pos: number): KnownTarot | undefined {
    return this.getWornTarots(godId).find(({ tarotCfg }) => tarotCfg.pos === pos);
  }
  getWearTarotList(godId: number, type: number): KnownTarot[] {
    return this.getWornTarots(godId).filter(({ tarotCfg }) => tarotCfg.type === type);
  }
  /**
   * Values aren't added up: a key that several cards give occurs several times.
   */
  getTarotTotalList(godId: number): PropPair[] {
    return this.getWornTarots(godId)
      .flatMap(propsOf)
      .map(({ key, value }) => ({ key, value }));
  }

  /** The complete set that a goddess wears: four cards of one type. */
  getGodWearTarotSet(godId: number): TarotSetRow | undefined {
    // The leading cards share one type, so their number alone tells whether all slots are filled.
    // A worn card without a row isn't counted and leaves the set incomplete.
    const cards = this.leadingCards(godId);
    return cards.length === GoddessTarotPosList.length ? setOf(cards) : undefined;
  }
  /** The set of which the goddess wears the most cards. */
  getGodGoodTarotSet(godId: number): TarotSetRow | undefined {
    return setOf(this.leadingCards(godId));
  }
  private leadingCards(godId: number): KnownTarot[] {
    return this.getWearTarotList(godId, mostWornType(this.getWornTarots(godId)));
  }

  oneKeyDress(godId: number): void {
    // The checks run from the bag to the goddess to the choice, and the first that fails gives the
    // only message.
    if (!this.myTarots.length) return ui.showMsg(lanTxt.k_748);
    if (!goddessModel.getGoddessByID(godId)) return ui.showMsg(lanTxt.k_1779);
    const spare = this.myTarots.filter(isKnown);
    // The type of the leading set is preferred even if she wears just one card of it. With nothing
    // worn it is undefined, and `bestCards` picks the type from the bag.
    const cards = bestCards(spare, this.getWornTarots(godId), this.getGodGoodTarotSet(godId)?.type);
    if (cards.length) request(1418).c_1420(godId, ...listsOf(cards));
    else ui.showMsg(lanTxt.k_1780);
  }

  // ---- red dots ----

  private itemsChanged(ids: readonly number[]): void {
    if (ids.some(isExpItem)) this.handleDelayRunCheckRed();
  }
  handleDelayRunCheckRed(): void {
    loopMgr.once(this.handleCheckRed, this, CHECK_DELAY_MS);
  }
  /**
   * Works out all goddesses anew. Against a worn card of type 1, quality 4 and level 1, a spare
   * one of the same type and slot at level 2 marks the slot (4002 against 4001); a card of another
   * type doesn't, whatever its quality.
   */
  handleCheckRed(): void {
    const spare = this.myTarots.filter(isKnown);
    const slotsOf = (worn: readonly KnownTarot[]) =>
      new Set(spare.filter((card) => improves(card, worn)).map(({ tarotCfg }) => tarotCfg.pos));
    this._tarotRedDic = new Map(goddessModel.allActGodIds.map((id) => [id, slotsOf(this.getWornTarots(id))]));
    observer.post(TAROT_MARKS_CHANGED);
  }

  checkTarotRed(godId: number, pos?: number): boolean {
    return this.checkDressRed(godId, pos) || this.checkTarotLvUpRed(godId, pos);
  }
  private checkDressRed(godId: number, pos?: number): boolean {
    const slots = this._tarotRedDic.get(godId);
    // Without a slot, one improvable slot is enough.
    return !!slots?.size && (!pos || slots.has(pos)) && ModuleOpenUtil.checkModuleOpenById(Module.tarot);
  }
  /** Whether the items in the bag would raise a worn card by a level. Cards in the bag don't count as food. */
  checkTarotLvUpRed(godId: number, pos?: number): boolean {
    // Without `pos` all worn cards count. Those at their top level drop out, as no experience
    // raises them.
    const cards = this.getWornTarots(godId).filter(
      ({ tarotCfg, level }) => (!pos || tarotCfg.pos === pos) && level < tarotCfg.maxLevel,
    );
    if (!cards.length || !ModuleOpenUtil.checkModuleOpenById(Module.tarot)) return false;
    const items = itemModel.getItems().filter(({ itemId }) => isExpItem(itemId));
    const exp = items.reduce((sum, { itemId, count }) => sum + count * expOfItem(itemId), 0);
    // Each card is measured against the whole experience in the bag, not a share of it. The
    // comparison is strict, as in `TarotFeed`: if a card lacks 90, items worth 90 light nothing
    // and items worth 120 do. `exp > 0` keeps the dot dark without such items.
    return exp > 0 && cards.some((card) => exp > needOf(card, card.level + 1) - card.exp);
  }
}

/** The set of some cards of one type. Its quality is the lowest quality among the cards. */
function setOf(cards: readonly KnownTarot[]): TarotSetRow | undefined {
  const [first] = cards;
  // Qualities 5, 4, 6 and 5 give 4. Without cards this is `Infinity`, but then `first` is
  // undefined and the table isn't searched.
  const quality = Math.min(...cards.map(({ tarotCfg }) => tarotCfg.quality));
  return (
    first && config.goddessTarotSet?.getCfgByProp(['type', 'setQuality'], [first.tarotCfg.type, quality])
  );
}

export const godTarotModel = new GodTarotModel();
