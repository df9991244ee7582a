import { Module } from '../jumps/modules.ts';
import { lanTxt, observer, textOf } from '#pub';
import type { EquipBoxInfo, PlayerEquipInfo } from '#protocol/equip';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '../BaseModel.ts';
import { getLvstring } from '../player/levelText.ts';
import { conditionValues } from '../conditions/conditionValues.ts';
import { config, type Pair, tableOf } from '../tables/config.ts';
import type { KVData } from './costs.ts';
import { ModuleOpenUtil } from '../conditions/ModuleOpenUtil.ts';
import { PropUtil } from '../player/PropUtil.ts';
import { quickOffers } from './QuickOffers.ts';
import { Registry } from '../Registry.ts';
import type { Row } from '../tables/Table.ts';
import { LAYER } from '../views/UIMgr.ts';
import { userModel } from '../player/UserModel.ts';
import { EQUIP_CHANGED } from '../events.ts';

export interface EquipRow extends Row {
  readonly name: string;
  /** 1 to 6; from 6 on it belongs to the red set. */
  readonly quality: number;
  /** The part that wears it, 1 to 8. */
  readonly pos: number;
  readonly icon: string;
  readonly describe?: string;
  /** The total level that is required to wear it. */
  readonly lv?: number;
  /** The next tier of the same part. */
  readonly nextId?: number;
  /** What this tier costs to forge. */
  readonly worth?: readonly Pair[];
  /** Attributes, as "ATT:120,HP:900". */
  readonly prop: string;
  readonly star?: number;
  /** What the figure shows on the map and on screens. */
  readonly res?: number;
  readonly showRes?: number;
}
declare module '../tables/config.ts' {
  interface ConfigRows {
    equip: EquipRow;
  }
}

/** Posted on the model itself with a piece, when its popup shows. */
const EQUIP_OFFERED = 123;
/** The parts in the order of the screens. */
export const EquipPosList: readonly number[] = [1, 2, 3, 4, 5, 6, 7, 8];
export const EquipStrengPosList = EquipPosList;
export const RED_SET = 6;
const FIRST_NAME = 154;

type Worn = Record<number, PlayerEquipInfo>;
/** A piece of the bag that is better than what is worn; `new` until its popup has been shown. */
interface Offer<P> {
  equip: P;
  new: boolean;
}
type Offers<P> = Map<number, Offer<P>>;

/** A piece of thunder equipment in its own bag. */
export interface ThunderBox {
  readonly index: number;
  readonly equip: { readonly id: number } | null;
}
interface ThunderEquips {
  isWorn(type: number, part: number): boolean;
  has(box: ThunderBox): boolean;
}

const thunderRow = ({ equip }: ThunderBox) => tableOf('thunderEquip')?.get(equip?.id);

const emptySet = (): Worn =>
  Object.fromEntries(
    EquipPosList.map((pos) => [pos, { pos, equipId: 0, plus: 0, score: 0, blessLv: 0, isBless: 0 }]),
  );

/** The hero's equipment: what is worn, and what lies in the bag. */
export class EquipModel extends BaseModel {
  /** The worn equipment by part; an empty one has the id 0. */
  readonly myEquips = emptySet();
  readonly myRedEquips = emptySet();
  gridBuyCount = 0;
  equipTotalPower = 0;
  /** Shares that features add to the score of a part: 0.1 for a tenth more. */
  readonly ratios = new Registry<'blessing' | 'rune', (pos: number) => number>('Bonus of equipment');
  /** Combat power that forging adds to a part. */
  readonly forging = new Registry<'strengthen' | 'soul' | 'gem', (pos: number) => number>('Forging');
  /** Set by the thunder equipment's model. */
  thunder: ThunderEquips | null = null;
  private readonly bag = new Map<number, EquipBoxInfo>();
  private readonly _quickEquips: Offers<EquipBoxInfo> = new Map();
  private readonly _quickRedEquips: Offers<EquipBoxInfo> = new Map();
  private readonly _quickThunderEquips: Offers<ThunderBox> = new Map();

  constructor() {
    super();
    conditionValues.add('EQUIPPOWER', () => this.equipTotalPower);
    quickOffers.onChance(this.showQuickEquipView, this);
  }

  // ---- changes ----

  n_1101({ equips, gridBuyCount }: Msg<1101>): void {
    this.bag.clear();
    this.gridBuyCount = gridBuyCount;
    this.putIntoBag(equips);
  }
  n_1102({ equips }: Msg<1102>): void {
    this.putIntoBag(equips);
    for (const piece of equips ?? []) this.isCompareMyEquip(piece);
    this.showQuickEquipView();
  }
  private putIntoBag(equips: readonly EquipBoxInfo[] | null): void {
    for (const piece of equips ?? []) {
      if (piece.equipId) this.bag.set(piece.index, piece);
      else this.bag.delete(piece.index);
    }
    observer.post(EQUIP_CHANGED);
  }
  n_1103({ type, equips, power }: Msg<1103>): void {
    const set = type ? this.myRedEquips : this.myEquips;
    for (const piece of equips ?? []) set[piece.pos] = piece;
    this.equipTotalPower = power;
    observer.post(EQUIP_CHANGED);
  }
  n_1106({ gridBuyCount }: Msg<1106>): void {
    this.gridBuyCount = gridBuyCount;
    observer.post(EQUIP_CHANGED);
  }

  // ---- what there is ----

  /** The pieces that the hero's screen shows: for each part the red one, if one is worn. */
  get showMyEquips(): Worn {
    const shown = { ...this.myEquips };
    for (const piece of Object.values(this.myRedEquips)) if (piece.equipId) shown[piece.pos] = piece;
    return shown;
  }
  get equips(): EquipBoxInfo[] {
    return [...this.bag.values()];
  }
  getEquipsCount(): number {
    return this.bag.size;
  }
  getEquipByIndex(index: number): EquipBoxInfo | undefined {
    return this.bag.get(index);
  }
  getBagEquipInfoById(id: number): EquipBoxInfo | undefined {
    return this.equips.find(({ equipId }) => equipId === id);
  }
  getEquipListByQuality(quality: number): EquipBoxInfo[] {
    return this.equips.filter(({ equipId }) => config.equip.get(equipId)?.quality === quality);
  }
  /** A new piece of this id, for previews. */
  getEquipInfoById(id: number | undefined): EquipBoxInfo | undefined {
    const row = config.equip?.get(id);
    return row && { index: 0, equipId: row.id, plus: 0, score: PropUtil.getCombat(row.prop) };
  }

  /** The parts' names, by their numbers. */
  get equipPosStr(): readonly string[] {
    return ['', ...EquipPosList.map((pos) => textOf(lanTxt, FIRST_NAME - 1 + pos))];
  }

  // ---- levels and scores ----

  getWearLvl(row: EquipRow): number {
    return row.lv ?? 0;
  }
  getWearLvlStr(row: EquipRow): string {
    return row.lv ? getLvstring(row.lv, 1) : '';
  }

  getMyEquipScoreByPos(piece: PlayerEquipInfo | null | undefined, forging = false): number {
    if (!piece) return 0;
    const { pos, equipId, score } = piece;
    const bonus = this.ratios.values.reduce((sum, ratio) => sum + ratio(pos), 1);
    const forged = forging ? this.forging.values.reduce((sum, combat) => sum + combat(pos), 0) : 0;
    return (equipId ? Math.round(bonus * score) : 0) + forged;
  }

  /** The attributes of a worn piece, with what the blessing adds. */
  getEquipProps({ equipId, pos }: Pick<PlayerEquipInfo, 'equipId' | 'pos'>): KVData<string, number>[] {
    const bonus = 1 + (this.ratios.get('blessing')?.(pos) ?? 0);
    const props = PropUtil.getPropKvDatas(config.equip.get(equipId)?.prop);
    return props.map(({ key, value }) => ({ key, value: Math.floor(value * bonus) }));
  }

  // ---- offers to put on what is better ----

  /** Remembers a piece that beats what the hero wears; with `show` its popup comes as soon as it may. */
  isCompareMyEquip(piece: EquipBoxInfo, show = false): void {
    const row = config.equip?.get(piece.equipId);
    if (!row || !ModuleOpenUtil.checkModuleOpenById(Module.equipmentOffer)) return;
    if (this.getWearLvl(row) > userModel.totalLvl || !this.beatsWorn(piece)) return;
    const offers = row.quality >= RED_SET ? this._quickRedEquips : this._quickEquips;
    const known = offers.get(row.pos);
    if (known && this.beatsWorn(known.equip) && known.equip.score >= piece.score) return;
    offers.set(row.pos, { equip: piece, new: true });
    if (show) this.showQuickEquipView();
  }

  /** Whether an offered piece still lies in its bag and would make the hero stronger. */
  isWorthWearing(piece: EquipBoxInfo | ThunderBox): boolean {
    return 'equipId' in piece ? this.beatsWorn(piece) : this.fillsEmptyPart(piece);
  }
  private beatsWorn({ index, equipId, score }: EquipBoxInfo): boolean {
    const { pos = 0, quality = 0 } = config.equip.get(equipId) ?? {};
    const worn = (quality >= RED_SET ? this.myRedEquips : this.myEquips)[pos];
    const inBag = this.bag.get(index);
    // Another piece may have the same index by now.
    const isThere = inBag?.equipId === equipId && inBag.score === score;
    return isThere && !!worn && (!worn.equipId || score > worn.score);
  }

  /** Remembers a piece of thunder equipment whose part is empty, unless a better one is remembered. */
  isCompareMyThunderEquip(box: ThunderBox): void {
    const row = thunderRow(box);
    if (!row || !this.fillsEmptyPart(box) || !ModuleOpenUtil.checkModuleOpenById(Module.thunder)) return;
    const part = Number(row['part']);
    const known = this._quickThunderEquips.get(part)?.equip;
    if (
      known &&
      this.fillsEmptyPart(known) &&
      Number(thunderRow(known)?.['quality']) >= Number(row['quality'])
    )
      return;
    this._quickThunderEquips.set(part, { equip: box, new: true });
  }
  private fillsEmptyPart(box: ThunderBox): boolean {
    const row = thunderRow(box);
    return (
      !!row && !!this.thunder?.has(box) && !this.thunder.isWorn(Number(row['type']), Number(row['part']))
    );
  }

  showQuickEquipView(): void {
    if (!quickOffers.canShow()) return;
    this.offer(this._quickEquips);
    this.offer(this._quickRedEquips);
    this.offer(this._quickThunderEquips);
  }
  private offer<P extends EquipBoxInfo | ThunderBox>(offers: Offers<P>): void {
    for (const [part, offer] of offers) {
      if (!offer.new) continue;
      offer.new = false;
      const params = () => {
        // Before the piece is offered, it may have been worn or smelted, or a better one may have come.
        if (offers.get(part) !== offer || !this.isWorthWearing(offer.equip)) return null;
        this.post(EQUIP_OFFERED, offer.equip);
        return [offer.equip];
      };
      quickOffers.offer('RecommendEquipView', LAYER.mainTip, params, () => (offer.new = true));
    }
  }
}

export const equipModel = new EquipModel();
