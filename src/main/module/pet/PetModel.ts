/*
 * Keeps the client's copy of the player's pets and answers the questions that views and red dots
 * ask about it. Server messages enter through the `n_` methods, which store the data or pass it to
 * the equipment box, the hatchery or the first pet. Changes to the pets and their posts are then
 * announced as events. Getters combine this state with the config tables on each call, so levels,
 * costs and attributes are not cached here. The red checks bound in `bindRedCheck` build on the
 * same getters. Most methods take a row id; `getPetInfoById` leads from the server's `petId` back
 * to the pet.
 */
import { Module } from '#core/jumps/modules';
import type { Point } from '#engine';
import type { PetDataInfo, PetEquipVo, PetHatchMasterInfo, PetHatchSlotInfo } from '#protocol/pet';
import type { Msg } from '#protocol/wire';
import { netSender, observer, request, sendEach } from '#pub';
import { AlertRwdGetView } from '#common/rewards/AlertRwdGetView';
import { AlertBigImgView } from '#common/appearance/AlertBigImgView';
import { ShowKind } from '#common/appearance/showcases';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { Play } from '#core/play/playTypes';
import { PropUtil, type PropVo } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr, type RedTrigger } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import type { FormulaInputs } from '#core/tables/Formula';
import { WHOLE } from '#core/tables/rates';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { map } from '#scene/world';
import { eggsInBag, type EggEntry, EggSelection } from './EggSelection.ts';
import {
  FIRST_PET_CHANGED,
  FIRST_PET_FIGHT_LEFT,
  HATCH_MASTER_CHANGED,
  HATCH_SLOTS_CHANGED,
  PET_EQUIPS_CHANGED,
  PET_GAINED,
  PET_POSTS_CHANGED,
  PET_UPDATED,
  PETS_ARRIVED,
  PETS_UNLOCKED,
} from './events.ts';
import { FirstPet } from './FirstPet.ts';
import { Hatchery, type HatchSlot } from './Hatchery.ts';
import { PetEquipBox, powerOf } from './PetEquipBox.ts';
import {
  type PetEquipRow,
  type PetGradeRow,
  type PetLevelRow,
  PetRed,
  type PetRow,
  positionsOf,
  type Props,
  recipesOf,
} from './tables.ts';

/** A pet that could guard a slot, or does. */
export interface GuardChoice {
  /**
   * The server's id of the pet, whereas `petId` in `EquipChoice` below is a row.
   */
  readonly petId: number;
  readonly guardId: number;
}

/** A piece of equipment that a pet could wear, or wears. */
export interface EquipChoice {
  /** A slot of the box, or the worn piece where the box has no copy of it. */
  readonly info: PetEquipVo | Pair;
  /**
   * The piece worn at the same position, whichever piece this choice is about; `undefined` while
   * the position is bare.
   */
  readonly wearId: number | undefined;
  readonly isWear: boolean;
  /** The pet's row. */
  readonly petId: number;
  /** The piece's power. */
  readonly order: number;
}
/**
 * A box slot names its piece in `equipId`; the stand-alone pair that `getShowEquips` adds for a
 * worn piece names it in `key`.
 */
export const pieceOf = ({ info }: EquipChoice): number => ('equipId' in info ? info.equipId : info.key);

/** Added to the resource of a body, this gives the larger figure that screens show. */
const LARGE_FIGURE = 10_000;

/**
 * The pet module itself is part of each test, so `isOpen()` without arguments asks for that module
 * alone.
 */
const isOpen = (...modules: number[]): boolean =>
  [Module.pet, ...modules].every((id) => ModuleOpenUtil.checkModuleOpenById(id));

/** Multiplies each attribute by its own formula; `formulas` are their ids, joined by commas. */
const scaled = (bases: Props, formulas: string, inputs: FormulaInputs): Props =>
  ComUtil.convertFormulaKVDatas(
    bases,
    formulas.split(',').map((id) => `$${id}`),
    inputs,
  );

/**
 * Adds up values with the same key, so [a 5, b 2, a 3] becomes a 8, b 2. Keys keep the order in
 * which they first appear.
 */
function sums(pairs: Props): Map<string, number> {
  const byKey = new Map<string, number>();
  for (const { key, value } of pairs) byKey.set(key, (byKey.get(key) ?? 0) + value);
  return byKey;
}

/**
 * The player's pets: how they grow, what they wear, who follows the hero and who guards. An `id` is a row of `pet`; the
 * server's id of a pet is a `petId`.
 */
export class PetModel extends BaseModel {
  private readonly box = new PetEquipBox();
  private readonly hatchery = new Hatchery();
  private readonly eggs = new EggSelection();
  /**
   * Public because the view for players without a pet reads `hasEgg` and `task` from it directly.
   */
  readonly firstPet = new FirstPet();
  /** By row; `undefined` until the server has sent them. */
  private pets: Map<number, PetDataInfo> | undefined;
  /** The row of the pet that follows the hero, 0 for none. */
  showCfgId = 0;
  /** The row of the pet that the screens show. */
  curSelectPetId = 0;
  /** The `petId` by guard slot, and the other way round. */
  guardPetMap: Record<number, number> = {};
  petGuardMap: Record<number, number> = {};

  /**
   * Binds each leaf to its check and to the events after which the answer may differ, then builds
   * the parent dots from the leaves. A check that starts to read other data needs the matching
   * event here, or its dot goes stale.
   */
  override bindRedCheck(): void {
    const list = [PETS_ARRIVED, PET_GAINED];
    // `PET_UPDATED` belongs here because the worn pieces are part of the pet's own data, not of
    // the box.
    const equips = [...list, PET_EQUIPS_CHANGED, PET_UPDATED];
    // Activation and level-ups both count the item in `pet.itemId`, so the two leaves share this
    // trigger.
    const copies: RedTrigger = [ITEMS_CHANGED, 'pet.itemId'];
    const leaves: readonly (readonly [number, readonly RedTrigger[], (...ids: number[]) => boolean])[] = [
      [PetRed.compose, equips, this.checkPetEquipComposeRed],
      [PetRed.dress, equips, this.checkPetEquipDressRed],
      [PetRed.first, [...list, FIRST_PET_CHANGED, FIRST_PET_FIGHT_LEFT], this.checkNoneRed],
      [PetRed.grade, [...list, PET_UPDATED, [ITEMS_CHANGED, 'petGrade.cost']], this.checkGradeRed],
      [PetRed.activate, [...list, copies], this.checkActRed],
      [PetRed.star, [...list, PET_UPDATED, copies], this.checkUpRed],
      [PetRed.guard, [PET_GAINED, PET_UPDATED, PET_POSTS_CHANGED], this.checkGuardRed],
      [
        PetRed.hatch,
        [...list, HATCH_SLOTS_CHANGED, HATCH_MASTER_CHANGED, [ITEMS_CHANGED, 'petAwaken.id']],
        this.checkHatchRed,
      ],
    ];
    // All checks depend on open modules.
    for (const [key, triggers, check] of leaves)
      redMgr.bindCheck(key, [...triggers, CONDITIONS_CHANGED], check, this);

    // Parents get a list of keys instead of triggers and a check. `equip` is a parent of two
    // leaves and at the same time a child of `all`.
    const { activate, grade, star, compose, dress, equip, first, guard, hatch } = PetRed;
    redMgr.bindCheck(PetRed.growth, [activate, grade]);
    redMgr.bindCheck(equip, [compose, dress]);
    // Groups checks that accept a pet's row as their first argument; the pet list asks for this
    // key together with a row.
    redMgr.bindCheck(PetRed.onePet, [activate, star, dress, grade, compose]);
    redMgr.bindCheck(PetRed.all, [first, activate, star, guard, hatch, equip, grade]);
  }

  // ---- the pets ----

  n_10351({ pets }: Msg<10351>): void {
    this.pets = new Map(pets?.map((pet) => [pet.configId, pet]));
    observer.post(PETS_ARRIVED);
    // After a lost connection open screens may show outdated pets.
    observer.post(PET_UPDATED, false, false);
  }
  n_10355({ petDataInfo }: Msg<10355>): void {
    if (!petDataInfo) return;
    this.gain(petDataInfo);
    AlertBigImgView.show(ShowKind.pet, { data: petDataInfo.configId });
  }
  /**
   * Creates the map if a pet comes before the full list. `n_10380` also ends here for an unknown
   * pet, and then no picture pops up.
   */
  private gain(pet: PetDataInfo): void {
    (this.pets ??= new Map()).set(pet.configId, pet);
    observer.post(PET_GAINED);
    observer.post(CONDITIONS_CHANGED);
  }
  n_10380({ petDataInfo }: Msg<10380>): void {
    if (!petDataInfo) return;
    const { configId: id, level, grade } = petDataInfo;
    const pet = this.getPetInfoByCfgId(id);
    if (!pet) return this.gain(petDataInfo);
    // The copy must come before `Object.assign`, which writes into the stored pet; without it the
    // old and new levels below would be equal.
    const before = { ...pet };
    // Changes the stored object in place, so code that holds this pet sees the new values too.
    Object.assign(pet, petDataInfo);
    // Compares the levels at which the two bodies start. With bodies from levels 1 and 30, a rise
    // from 29 to 30 counts, one from 30 to 31 does not.
    const hasNewBody = this.getCurResLvl(id, before.level) !== this.getCurResLvl(id, level);
    // The figure in the scene is redrawn just for the pet that follows the hero, and just during
    // stage play.
    if (hasNewBody && id === this.showCfgId && userModel.playsType === Play.stage)
      map.units.updateMyFightPet();
    // The flags say whether the level and the grade rose. `n_10351` sends false for both, as a
    // reload is no progress.
    observer.post(PET_UPDATED, level > before.level, grade > before.grade);
  }
  n_10361({ rewards }: Msg<10361>): void {
    if (rewards?.length) ui.popup(AlertRwdGetView, { params: [rewards] });
  }

  /**
   * Stays `undefined` until the list has arrived, so callers can tell "not known yet" from "no
   * pets"; `held` drops that difference.
   */
  getPetInfos(): PetDataInfo[] | undefined {
    return this.pets && [...this.pets.values()];
  }
  private get held(): PetDataInfo[] {
    return this.getPetInfos() ?? [];
  }
  getPetInfoByCfgId(id: number): PetDataInfo | undefined {
    return this.pets?.get(id);
  }
  /**
   * Searches through all pets, since the map is keyed by row. An `undefined` id, as `guardOf`
   * passes for an unguarded slot, finds nothing.
   */
  getPetInfoById(petId: number | undefined): PetDataInfo | undefined {
    return this.held.find((pet) => pet.petId === petId);
  }
  getPetCount(): number {
    return this.pets?.size ?? 0;
  }
  getAllPetLv(): number {
    return this.held.reduce((sum, { level }) => sum + level, 0);
  }
  getTotalGrade(): number {
    return this.held.reduce((sum, { grade }) => sum + grade, 0);
  }
  /**
   * Gives 0 for a pet that the player lacks; views use that to grey out its icon.
   */
  getCurLvl(id: number): number {
    return this.pets?.get(id)?.level ?? 0;
  }
  getCurGrade(id: number): number {
    return this.pets?.get(id)?.grade ?? 0;
  }

  /** The player's pets first, then those that he can activate, then the rest; each group by quality, best first. */
  getPetSortCfgs(): PetRow[] {
    // Groups are 2 for held, 1 for ready to activate and 0 for the rest. While the pet module is
    // closed `checkActRed` is false, so the middle group is empty.
    const group = ({ id }: PetRow): number => (this.pets?.has(id) ? 2 : Number(this.checkActRed(id)));
    // `toSorted` leaves the shared config list as it is, and pets equal in group and quality keep
    // their table order.
    return config.pet.list.toSorted((a, b) => group(b) - group(a) || b.quality - a.quality);
  }

  // ---- levels and grades ----

  private levelsOf(quality: number | undefined): readonly PetLevelRow[] {
    return config.petLevel.getCfgListByProp('quality', quality ?? 0) ?? [];
  }
  /**
   * Takes the last row as the highest, so the rows of a quality must be in ascending order of
   * level.
   */
  getMaxLvl(quality: number): number {
    return this.levelsOf(quality).at(-1)?.level ?? 0;
  }
  /**
   * Despite the name this is the highest grade allowed at a level. It comes from the last row that
   * the level has reached, and is 0 below the first row.
   */
  getCurStarMaxLvl(quality: number, level: number): number {
    return this.levelsOf(quality).findLast((row) => row.level <= level)?.maxGrade ?? 0;
  }
  getLvlCfg(id: number, level: number): PetLevelRow | undefined {
    return this.levelsOf(config.pet.get(id)?.quality).find((row) => row.level === level);
  }
  checkLvlOut(id: number, level: number): boolean {
    return !this.getLvlCfg(id, level);
  }
  /**
   * Grade rows are shared by all pets; `id` just ensures that the pet exists, which the `!` after
   * a successful lookup relies on.
   */
  getGradeCfg(id: number, grade: number): PetGradeRow | undefined {
    return config.pet.get(id) && config.petGrade.get(grade);
  }
  checkGradeOut(id: number, grade: number): boolean {
    return !this.getGradeCfg(id, grade);
  }
  /** What the next grade costs; `undefined` at the cap. */
  getGradeCost(id: number): KVData<number, number>[] | undefined {
    // Two limits apply: the end of the grade table and the cap that the pet's level sets. At grade
    // 4 the next is 5; with a cap of 4 there is no cost, with a cap of 5 the cost is computed for
    // grade 5.
    const next = this.getCurGrade(id) + 1;
    const row = this.getGradeCfg(id, next);
    if (!row || next > this.getCurStarMaxLvl(config.pet.get(id)!.quality, this.getCurLvl(id)))
      return undefined;
    return ComUtil.convertFormulaKVData(row.cost, { PET_GRADE: next });
  }

  getPetSkillLvl(id: number): number {
    return this.getLvlCfg(id, this.getCurLvl(id))?.skillLevel ?? 0;
  }
  /** The pet's level at which its skill reaches this one. */
  getSkillOpenLvl(skillLevel: number, id: number): number | undefined {
    // Skill level 0 needs no opening level, so it gives `undefined`. Otherwise the first matching
    // row counts, again on the assumption of ascending levels.
    const levels = skillLevel ? this.levelsOf(config.pet.get(id)?.quality) : [];
    return levels.find((row) => row.skillLevel === skillLevel)?.level;
  }

  // ---- looks ----

  private stageAt(id: number, level: number) {
    // Each entry of `showRes` holds a body in `key` and its first level in `value`. With starts at
    // 1, 30 and 60, level 45 gets the body from 30. Level 0 falls back to the first entry, so a
    // pet that isn't held still has a look.
    const stages = config.pet.get(id)?.showRes ?? [];
    return stages.findLast(({ value }) => value <= level) ?? stages[0];
  }
  /** The level from which on the pet has the body that it has at `level`. */
  getCurResLvl(id: number, level: number): number {
    return this.stageAt(id, level)?.value ?? 0;
  }
  getPetPlayRes(id: number, level: number): number {
    return this.stageAt(id, level)?.key ?? 0;
  }
  getPetShowRes(id: number, level = this.getCurLvl(id)): number {
    const body = this.getPetPlayRes(id, level);
    // The `&&` keeps 0 as "no body"; otherwise a missing body would turn into 10000. Body 123
    // becomes 10123.
    return body && body + LARGE_FIGURE;
  }

  // ---- attributes ----

  getRoleLvlAddProps(id: number, level = 0): Props {
    // A `level` of 0 means the current one. A pet without a row for that level, such as one past
    // the cap, gives no attributes.
    const row = this.getLvlCfg(id, level || this.getCurLvl(id));
    return row ? scaled(config.pet.get(id)!.addProp, row.addParam, { PET_LEVEL: row.level }) : [];
  }
  /**
   * Pairs the attributes of this level with those of the next; at the highest level the second
   * list is empty.
   */
  getRoleLvlAddPropVos(id: number): PropVo[] {
    return PropUtil.getPropVos(
      this.getRoleLvlAddProps(id),
      this.getRoleLvlAddProps(id, this.getCurLvl(id) + 1),
    );
  }
  /** What the grade gives, raised by the percentages of the equipment. */
  getRoleGradeAddProps(id: number, grade = 0): Props {
    const row = this.getGradeCfg(id, grade || this.getCurGrade(id));
    if (!row) return [];
    // Adds up the bonuses of all worn pieces per attribute first, so that each attribute is raised
    // and rounded once.
    const bonuses = sums(this.wornBy(id).flatMap(({ petLevelUp }) => petLevelUp));
    const bases = sums(scaled(config.pet.get(id)!.growProp, row.addParam, { PET_GRADE: row.id }));
    // Walks the grade's own attributes, so a bonus for an attribute that the grade doesn't give
    // has no effect. A base of 200 with a bonus of a tenth of `WHOLE` becomes 220.
    return [...bases].map(([key, value]) => ({
      key,
      value: value + Math.round((value * (bonuses.get(key) ?? 0)) / WHOLE),
    }));
  }
  /**
   * Skips worn pieces that have no config row, and is empty for a pet that isn't held.
   */
  private wornBy(id: number): PetEquipRow[] {
    return (this.pets?.get(id)?.equips ?? []).flatMap(({ equipId }) => config.petEquip.get(equipId) ?? []);
  }
  getRoleEqpAddProps(id: number): Props {
    return this.wornBy(id).flatMap(({ addProp }) => addProp);
  }
  /**
   * The three sources are joined, not merged, so the same attribute can occur more than once.
   */
  getAllProps(id: number): Props {
    return [...this.getRoleGradeAddProps(id), ...this.getRoleLvlAddProps(id), ...this.getRoleEqpAddProps(id)];
  }
  getPetTotalCombat(id: number): number {
    return PropUtil.getCombat(this.getAllProps(id));
  }

  // ---- equipment ----

  n_10357({ equipBoxInfo }: Msg<10357>): void {
    this.box.fill(equipBoxInfo ?? []);
  }
  n_10381({ equipBoxInfo }: Msg<10381>): void {
    this.box.update(equipBoxInfo ?? []);
  }
  get items(): readonly PetEquipVo[] {
    return this.box.items;
  }
  getCountById(equipId: number): number {
    return this.box.countOf(equipId);
  }
  getEquipBestDic(): PetEquipBox['best'] {
    return this.box.best;
  }
  getEquipPosByName(pos: number): string {
    return config.petPos.get(pos)?.name ?? '';
  }
  wornAt(id: number, pos: number): PetEquipRow | undefined {
    return this.wornBy(id).find((row) => row.pos === pos);
  }
  /**
   * `petId` is a row here, as `wornAt` looks it up in the map of rows.
   */
  getShowEquips(petId: number, pos: number): EquipChoice[] {
    const wearId = this.wornAt(petId, pos)?.id;
    const choice = (info: EquipChoice['info'], id: number): EquipChoice => {
      return { info, wearId, isWear: id === wearId, petId, order: powerOf(config.petEquip.get(id)) };
    };
    const choices = this.box.items
      .filter(({ equipId }) => config.petEquip.get(equipId)?.pos === pos)
      .map((slot) => choice(slot, slot.equipId));
    // Without a copy in the box the worn piece would be missing from the choices, so it is added
    // as a pair with a count of 0.
    if (wearId && !choices.some(({ isWear }) => isWear))
      choices.push(choice({ key: wearId, value: 0 }, wearId));
    return choices;
  }

  // ---- follower and guards ----

  n_10353({ petId, guardSlotInfos }: Msg<10353>): void {
    // Turns the server's id into a row. It is 0 if no pet follows, and also if the pet is not in
    // the list yet.
    const shown = this.getPetInfoById(petId)?.configId ?? 0;
    if (shown !== this.showCfgId) {
      this.showCfgId = shown;
      map.units.removeMyFightPet();
      map.units.updateMyFightPet();
    }
    const guards = guardSlotInfos ?? [];
    // Both maps are rebuilt from the full list, so slots and pets that it no longer names drop out
    // together.
    this.guardPetMap = Object.fromEntries(guards.map((guard) => [guard.slotId, guard.petId]));
    this.petGuardMap = Object.fromEntries(guards.map((guard) => [guard.petId, guard.slotId]));
    observer.post(PET_POSTS_CHANGED);
  }

  /**
   * Depends on the row alone; the pet's level and grade don't change its worth as a guard.
   */
  getGuardCombat(id: number): number {
    return PropUtil.getCombat(config.pet.get(id)?.guardProp);
  }
  /** The row of the pet that guards a slot, 0 for none. */
  guardOf(slotId: number): number {
    return this.getPetInfoById(this.guardPetMap[slotId])?.configId ?? 0;
  }
  private get idlePets() {
    // Tests the slot id for truth, so slot ids must not be 0. The result is a new array, which
    // lets `getGuardPets` sort it in place.
    return this.held.filter(({ petId }) => !this.petGuardMap[petId]);
  }
  /** The pets that don't guard yet, the best guard first. */
  getGuardPets(guardId: number): GuardChoice[] {
    return this.idlePets
      .sort((a, b) => this.getGuardCombat(b.configId) - this.getGuardCombat(a.configId))
      .map(({ petId }) => ({ petId, guardId }));
  }
  checkGuardRed(slotId?: number): boolean {
    // The 0 covers the case without idle pets, where `Math.max` would give -Infinity.
    const best = Math.max(0, ...this.idlePets.map(({ configId }) => this.getGuardCombat(configId)));
    const slots = config.petGuard.list.filter(({ id }) => !slotId || id === slotId);
    return (
      isOpen() &&
      slots.some(({ id, lv }) => {
        // A taken slot lights up if an idle pet is strictly stronger: 500 against 400 does, 500
        // against 500 doesn't. An unguarded slot needs an idle pet with some power, and the grades
        // of all pets together must reach `lv`.
        const guard = this.guardOf(id);
        return guard ? best > this.getGuardCombat(guard) : best > 0 && this.getTotalGrade() >= lv;
      })
    );
  }

  // ---- hatching ----

  n_10356({ slots }: Msg<10356>): void {
    this.hatchery.setSlots(slots ?? []);
  }
  n_10376({ master }: Msg<10376>): void {
    this.hatchery.setMaster(master ?? undefined);
  }
  getHatchInfo(): PetHatchMasterInfo | undefined {
    return this.hatchery.master;
  }
  getHatchInfoByHatchId(slotId: number): PetHatchSlotInfo | undefined {
    return this.hatchery.infoOf(slotId);
  }
  /**
   * Opens nothing; it tells whether the hatchery has data for the slot.
   */
  openSlot(slotId: number): boolean {
    return !!this.hatchery.infoOf(slotId);
  }
  get petSlotArr(): HatchSlot[] {
    return this.hatchery.slots;
  }

  getPetItems(): number[] {
    return eggsInBag();
  }
  get selectItems(): EggEntry[] {
    return this.eggs.selected;
  }
  set selectItems(eggs: EggEntry[]) {
    this.eggs.selected = eggs;
  }
  /**
   * With a tapped egg the selection marks it and returns the list; without one it just lists the
   * eggs.
   */
  getPetItemsData(tapped?: EggEntry): EggEntry[] {
    return tapped ? this.eggs.mark(tapped) : this.eggs.listEggs();
  }
  /**
   * `pushSoltData` takes its limit from the ids handed over here, so this has to run before the
   * limit is read.
   */
  setPetPointArr(): void {
    this.eggs.emptySlotIds = this.hatchery.emptySlotIds;
  }
  setPetPoint(egg: EggEntry): void {
    this.eggs.assignSlot(egg);
  }
  selectData(egg: EggEntry): number {
    return this.eggs.placeOf(egg);
  }
  /**
   * With 3 free slots, 2 chosen eggs are below the limit and 3 reach it. Without a free slot the
   * limit is reached at 0 eggs.
   */
  get pushSoltData(): { islimit: boolean; soltLen: number; soltMaxLen: number } {
    const [soltLen, soltMaxLen] = [this.eggs.selected.length, this.eggs.emptySlotIds.length];
    return { islimit: soltLen >= soltMaxLen, soltLen, soltMaxLen };
  }
  /**
   * Each egg needs its `slotId` by now; the `!` only quiets the type check.
   */
  hatchEggs(eggs: readonly EggEntry[]): void {
    sendEach(eggs, ({ slotId, itemId }) => netSender.c_10358(slotId!, itemId));
  }

  // ---- the first pet ----

  get countDownTime(): number {
    return this.firstPet.countDownTime;
  }
  fightBoss(): void {
    request(1206).c_10369();
  }
  n_10371({ win }: Msg<10371>): void {
    this.firstPet.endFight(!!win);
  }
  n_10372({ countDownTime }: Msg<10372>): void {
    this.firstPet.setCountDown(countDownTime);
  }
  n_10373({ itemId }: Msg<10373>): void {
    observer.post(PETS_UNLOCKED, itemId);
  }
  actFirstPet(point: Point, _eggItem?: number): void {
    this.firstPet.openEgg(point);
  }

  // ---- red dots; most check all pets, or the one that is given ----

  /** Whether the player has a pet that passes the test; with `only`, whether this one does. */
  private anyHeld(only: number | undefined, test: (id: number) => boolean): boolean {
    // An `only` of 0 or `undefined` means all held pets. A pet that isn't held gives false,
    // whatever the test would say.
    return this.held.some(({ configId }) => (!only || configId === only) && test(configId));
  }
  checkActRed(id?: number): boolean {
    const { pets } = this;
    // Without the pet list each pet would seem to be missing, and one item in the bag would light
    // the dot. A check for a given `id` goes ahead even then.
    if (!isOpen() || !(id || pets)) return false;
    return config.pet.list.some(
      (row) => (!id || row.id === id) && !pets?.has(row.id) && itemModel.getCountById(row.itemId) > 0,
    );
  }
  checkUpRed(only?: number): boolean {
    const canRise = (id: number): boolean => {
      // The cost stands in the row of the next level: going from 3 to 4 reads row 4. At the
      // highest level there is no such row, hence no dot.
      const next = this.getLvlCfg(id, this.getCurLvl(id) + 1);
      return !!next && itemModel.getCountById(config.pet.get(id)!.itemId) >= next.cost;
    };
    return isOpen(Module.petStars) && this.anyHeld(only, canRise);
  }
  checkGradeRed(only?: number): boolean {
    const canRise = (id: number): boolean => {
      // `getGradeCost` gives `undefined` at either cap, which ends the check before the items are
      // counted.
      const cost = this.getGradeCost(id);
      return !!cost && ComUtil.checkItemIsEnough(cost, false);
    };
    return isOpen() && this.anyHeld(only, canRise);
  }
  checkPetEquipDressRed(only?: number, position?: number): boolean {
    // Compares the strongest piece in the box with the worn one at each position of the pet. Equal
    // power is no improvement.
    const hasBetter = (id: number): boolean =>
      positionsOf(config.pet.get(id)).some(
        (pos) =>
          (!position || pos === position) &&
          (this.box.best[pos]?.source ?? 0) > powerOf(this.wornAt(id, pos)),
      );
    return isOpen(Module.petEquipment) && this.anyHeld(only, hasBetter);
  }
  /**
   * Doesn't look at whether the equipment module is open; `checkPetEquipComposeRed` adds that. One
   * affordable recipe at one position is enough.
   */
  checkPetEqpComposeById(id: number, position?: number): boolean {
    if (!this.getPetInfoByCfgId(id)) return false;
    const positions = position ? [position] : positionsOf(config.pet.get(id));
    return positions.flatMap(recipesOf).some(({ compose }) => ComUtil.checkItemIsEnough(compose, false));
  }
  checkPetEquipComposeRed(only?: number, position?: number): boolean {
    return (
      isOpen(Module.petEquipment) && this.anyHeld(only, (id) => this.checkPetEqpComposeById(id, position))
    );
  }
  checkHatchRed(): boolean {
    // Hatching shows no dot before the first pet, a stage that `checkNoneRed` covers.
    if (!isOpen() || !this.getPetCount()) return false;
    return this.hatchery.canClaim || (this.hatchery.emptySlotIds.length > 0 && eggsInBag().length > 0);
  }
  /** Whether the player can go on towards his first pet. */
  checkNoneRed(): boolean {
    // The strict 0 matters: while the list is unknown `size` is `undefined`, and the dot stays
    // off.
    return isOpen() && this.pets?.size === 0 && this.firstPet.canGoOn;
  }
}

/**
 * The views share this one instance, and with it state such as `curSelectPetId`.
 */
export const petModel = new PetModel();
