/*
 * Keeps what the player wears in the rune slots and carries in the bag, and derives from it
 * upgrade costs, attributes, resonances, power and red dots. Server messages enter through the
 * `n_` methods, which change the state first and then post an event; views and red checks read the
 * model again on that event. The slots are created on first use and afterwards changed in place,
 * so a view may hold on to one. The core's level comes from the rune star model, which lifts level
 * limits and strengthens attributes.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { lanTxt, observer, StringUtil } from '#pub';
import type { RuneBagInfo, RuneSlotInfo } from '#protocol/rune';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValue } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, WORN_RUNES_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { equipModel } from '#core/items/EquipModel';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { common, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { openNamed } from '#core/views/openNamed';
import { TOWER_FLOOR_CHANGED } from '#module/tower/events';
import { BAG_RUNES_CHANGED, RUNE_CORE_CHANGED, RUNE_SLOTS_CHANGED, RUNES_RESOLVED } from './events.ts';
import { runeStarModel } from './RuneStarModel.ts';
import { RESONANCE_QUALITIES, type ResonanceRow, type RuneCfg, RuneRed, SLOTS } from './tables.ts';

export interface RuneSlot extends RuneSlotInfo {
  runeCfg?: RuneCfg;
  isOpen: boolean;
  /** The text of what opens the slot; only on the first closed one. */
  lockStr: string;
  tips: string;
  /** Whether the bag has a better rune for the slot. */
  isEquip: boolean;
}
export type WornRune = RuneSlot & { runeCfg: RuneCfg };
export interface RuneCandidate {
  readonly rune: RuneBagInfo;
  readonly cfg: RuneCfg;
}
export interface Resonance extends ResonanceRow {
  readonly count: number;
}

const FLOORS = 203;
const RED_QUALITY = 6;

export const isWorn = (slot: RuneSlot | undefined): slot is WornRune => !!slot?.runeCfg;
/**
 * The column is a formula, worked out with RUNE_LV set to the level; only its first pair counts.
 */
const pairAt = (column: string | undefined, level: number): Pair | undefined =>
  firstCost(ComUtil.convertFormulaKVData(column, { RUNE_LV: level }));
/**
 * `parts` are hundredths of a percent: 1250 gives "12.5%". `Number` drops the trailing zeros that
 * `toFixed` leaves.
 */
const percent = (parts: number): string => `${Number((parts / 100).toFixed(2))}%`;
/**
 * Negative when `a` is better. Quality decides before level: quality 5 at level 1 beats quality 4
 * at level 30.
 */
const bestFirst = (a: RuneCandidate, b: RuneCandidate): number =>
  b.cfg.quality - a.cfg.quality || b.rune.runeLv - a.rune.runeLv;

/** The nine slots and the runes in the bag. */
export class RuneModel extends BaseModel {
  /**
   * Null until `myRunes` is first read, because filling it needs tables and the tower's floor.
   */
  private slots: Record<number, RuneSlot> | null = null;
  private bag: readonly RuneBagInfo[] = [];

  constructor() {
    super();
    observer.on(TOWER_FLOOR_CHANGED, this.updateOpenStatus, this);
  }

  // ---- slots ----

  /** The slots for runes, by number. */
  get myRunes(): Readonly<Record<number, RuneSlot>> {
    if (!this.slots) {
      const empty = { runeId: 0, runeLv: 0, isOpen: false, lockStr: '', tips: '', isEquip: false };
      // The spread gives each slot an object of its own; a shared one would make a change to one
      // slot show in all.
      this.slots = Object.fromEntries(SLOTS.map((pos) => [pos, { ...empty, pos }]));
      // This must follow the assignment above: `openSlots` reads `myRunes`, which would otherwise
      // start over without end.
      this.openSlots();
    }
    return this.slots;
  }
  get worn(): WornRune[] {
    // Reads the field, not `myRunes`, so asking for worn runes doesn't create the slots.
    return Object.values(this.slots ?? {}).filter(isWorn);
  }

  updateOpenStatus(): void {
    this.openSlots();
    observer.post(RUNE_SLOTS_CHANGED);
  }
  private openSlots(): void {
    // One floor for each slot, by position. With "10,20,30" and a tower value of 15, slot 1 is
    // open, slot 2 is closed and has the lock text, and slot 3 is closed with an empty one.
    const floors = common(FLOORS).split(',').map(Number);
    let followsOpen = true;
    for (const slot of Object.values(this.myRunes)) {
      // Slots count from 1 and the list from 0. A slot beyond the end of the list takes the last
      // floor.
      const floor = floors[slot.pos - 1] ?? floors.at(-1)!;
      slot.isOpen = conditionValue('TOWER') >= floor;
      slot.lockStr = followsOpen && !slot.isOpen ? StringUtil.substitute(lanTxt.k_120, floor) : '';
      slot.tips = StringUtil.substitute(lanTxt.k_440, floor);
      // Remembered for the next slot. Integer keys are walked in ascending order, so that is the
      // neighbour with the next higher number.
      followsOpen = slot.isOpen;
    }
  }

  /** The highest level that a rune can reach now: the core lifts the limit of its row. */
  getRuneMaxLvl(maxLevel: number): number {
    return maxLevel + runeStarModel.getLvlMax();
  }
  /** The cost of the next level; nothing at the highest one. */
  costOf({ runeCfg, runeLv }: WornRune): Pair | undefined {
    // The formula is asked for the level to be reached. With a row limit of 50 and 10 more from
    // the core, level 59 gives the cost of level 60, and level 60 gives nothing.
    return runeLv < this.getRuneMaxLvl(runeCfg.maxLevel) ? pairAt(runeCfg.cost, runeLv + 1) : undefined;
  }
  canRaise(slot: RuneSlot | undefined): boolean {
    const cost = isWorn(slot) && this.costOf(slot);
    return !!cost && ComUtil.checkItemIsEnough(cost, false);
  }

  // ---- the bag ----

  getRuneList(): readonly RuneBagInfo[] {
    return this.bag;
  }
  getRuneListById(runeId: number): RuneBagInfo[] {
    return this.bag.filter((rune) => rune.runeId === runeId);
  }
  getRuneCountById(runeId: number): number {
    return this.getRuneListById(runeId).length;
  }
  /** The runes of the bag for resolving, the worst first. */
  getRuneInfos(): RuneCandidate[] {
    // `candidates` builds a new array at each read, so sorting it leaves the bag's own order
    // alone.
    return this.candidates.sort((a, b) => bestFirst(b, a));
  }
  hasRedRune(): boolean {
    return this.candidates.some(({ cfg }) => cfg.quality === RED_QUALITY);
  }
  private get candidates(): RuneCandidate[] {
    return this.bag.flatMap((rune) => {
      const cfg = config.rune.get(rune.runeId);
      // A rune without a row in the table is dropped here, so it is neither offered nor resolved.
      return cfg ? [{ rune, cfg }] : [];
    });
  }

  /** The runes that may go into a slot, the best first. Types that are worn in another slot are left out. */
  getRunesByType(pos: number): RuneCandidate[] {
    // The slot's own type stays allowed, so a rune can be replaced by a better one of the same
    // type.
    const taken = this.worn.filter((slot) => slot.pos !== pos).map(({ runeCfg }) => runeCfg.type);
    return this.candidates.filter(({ cfg }) => !taken.includes(cfg.type)).sort(bestFirst);
  }
  checkHighRuneEquip(pos: number): boolean {
    const slot = this.myRunes[pos];
    if (!slot) return false;
    const [best] = this.getRunesByType(pos);
    // An empty slot takes any candidate. A worn rune must be beaten outright: equal quality and
    // level compare as 0, which is no improvement. The result is also kept on the slot for views.
    slot.isEquip = !!best && (!isWorn(slot) || bestFirst(best, { rune: slot, cfg: slot.runeCfg }) < 0);
    return slot.isEquip;
  }

  // ---- what runes give ----

  /** A rune's attributes, and last what it adds to a part of the equipment. */
  getRunePropsByPos(row: RuneCfg | undefined, level: number, withCore = false, withNext = false): PropVo[] {
    if (!row) return [];
    // At the highest level there is no next value, even if the caller asks for one.
    const hasNext = withNext && level < this.getRuneMaxLvl(row.maxLevel);
    const propsAt = (at: number) =>
      PropUtil.getPropKvDatas(row.prop, { RUNE_LV: at }).map(({ key, value }) => ({
        key,
        value: withCore ? Math.round(value * (1 + runeStarModel.getRuneStarAddNum(key))) : value,
      }));
    // With the core, values are raised and rounded: 100 with a bonus of 0.15 becomes 115.
    const rows = PropUtil.getPropVos(propsAt(level), hasNext ? propsAt(level + 1) : undefined);
    const part = pairAt(row.equipAddition, level);
    if (!part) return rows;
    const nextValue = hasNext ? pairAt(row.equipAddition, level + 1)?.value : undefined;
    // The extra line borrows the layout of the first attribute to match it; without attributes
    // both layouts stay undefined.
    const { nameLayout, valueLayout } = rows[0] ?? {};
    const name = `${equipModel.equipPosStr[part.key] ?? ''}${lanTxt.k_1709}`;
    // Without a next value the keys are left out altogether, not set to undefined.
    const next = nextValue ? { nextValue, nValueStr: percent(nextValue) } : {};
    return [
      ...rows,
      {
        id: 1,
        key: '',
        name,
        value: part.value,
        valueStr: percent(part.value),
        nameLayout,
        valueLayout,
        ...next,
      },
    ];
  }

  /** What the worn runes add to the score of a part of the equipment: 0.05 is 5 percent. */
  getRuneCombatAddByPos(part: number): number {
    const pairs = this.worn.map(({ runeCfg, runeLv }) => pairAt(runeCfg.equipAddition, runeLv));
    // Runes for the same part add up; those for other parts count as 0.
    return pairs.reduce((sum, pair) => sum + (pair?.key === part ? pair.value : 0), 0) / WHOLE;
  }

  /** Better runes count towards the lower qualities, too. */
  getResonanceInfo(quality: number): Resonance[] {
    // With worn runes of quality 4, 5 and 5, quality 4 counts three and quality 5 counts two.
    const count = this.worn.filter(({ runeCfg }) => runeCfg.quality >= quality).length;
    return (config.runeResonance.getCfgListByProp('quality', quality) ?? []).map((row) => ({
      ...row,
      count,
    }));
  }
  private get resonances(): Resonance[] {
    const rows = RESONANCE_QUALITIES.flatMap((quality) => this.getResonanceInfo(quality));
    return rows.filter(({ count, openNum }) => count >= openNum);
  }

  get runeTotalPower(): number {
    // The attributes of the reached resonances are joined into one list and valued together. This
    // is the starting sum, to which each worn rune adds its own power and the core's share.
    const ofResonance = PropUtil.getCombat(this.resonances.map(({ prop }) => prop).join(','));
    return this.worn.reduce(
      (sum, { runeCfg: { prop }, runeLv }) =>
        sum + PropUtil.getCombat(prop, { RUNE_LV: runeLv }) + runeStarModel.getAddCombat(prop, runeLv),
      ofResonance,
    );
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const triggers = [
      BAG_RUNES_CHANGED,
      WORN_RUNES_CHANGED,
      RUNE_CORE_CHANGED,
      RUNE_SLOTS_CHANGED,
      CONDITIONS_CHANGED,
    ];
    redMgr.bindCheck(RuneRed.slot, [[ITEMS_CHANGED, 'rune.cost'], ...triggers], this.updateRunesRed, this);
    redMgr.bindCheck(RuneRed.all, [RuneRed.slot, RuneRed.core]);
  }
  /** Whether something can be done in this slot; without a number, whether in any slot. */
  updateRunesRed(pos?: number): boolean {
    // The red dot stays off while the feature is locked, whatever the bag holds.
    if (!ModuleOpenUtil.checkModuleOpenById(Module.rune)) return false;
    const slots = Object.values(this.myRunes).filter((slot) => slot.isOpen && (!pos || slot.pos === pos));
    return slots.some((slot) => this.checkHighRuneEquip(slot.pos) || this.canRaise(slot));
  }

  // ---- messages ----

  private take({ pos, runeId, runeLv }: RuneSlotInfo): void {
    const slot = this.myRunes[pos];
    // Changes the slot in place and leaves its lock state alone. An id without a row sets
    // `runeCfg` to undefined, which is what makes the slot count as empty.
    if (slot) Object.assign(slot, { runeId, runeLv, runeCfg: config.rune.get(runeId) });
  }
  n_2021({ slots }: Msg<2021>): void {
    // The message describes all slots, so one that it doesn't mention is emptied.
    for (const pos of SLOTS)
      this.take(slots?.find((slot) => slot.pos === pos) ?? { pos, runeId: 0, runeLv: 0 });
    observer.post(WORN_RUNES_CHANGED);
  }
  n_2025({ slot }: Msg<2025>): void {
    if (!slot) return;
    // Must be read before `take`, or the resonances reached by this change couldn't be told from
    // the earlier ones.
    const before = this.resonances.map(({ id }) => id);
    this.take(slot);
    observer.post(WORN_RUNES_CHANGED);
    const reached = this.resonances.filter(({ id }) => !before.includes(id));
    if (reached.length) openNamed('ResonanceTipsView', { params: [reached] });
  }
  n_2022({ runes }: Msg<2022>): void {
    // Old and new ids together, so that a rune that has left the bag is reported as well: from 1
    // and 2 to 2 and 3, the ids are 1, 2 and 3.
    const ids = new Set([...this.bag, ...(runes ?? [])].map(({ runeId }) => runeId));
    this.bag = runes ?? [];
    observer.post(BAG_RUNES_CHANGED);
    itemModel.tellChanged([...ids]);
  }
  n_2035({ rewards }: Msg<2035>): void {
    observer.post(RUNES_RESOLVED, rewards ?? []);
  }
}

export const runeModel = new RuneModel();
