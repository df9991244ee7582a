import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { type Passive, passiveBuffModel } from '#battle/passive/PassiveBuffModel';
import { passiveRow } from '#battle/skill/rows';
import { answerSkillFamilies } from '#module/goddessTips/goddessTipsAsks';
import { CONSTELLATION_CHANGED } from './events.ts';
import { type StarMapRow, type StarPalaceRow, starSkills } from './tables.ts';

/** Red keys. That of the saint cloth may take one place as parameter. */
export const CONSTELLATION_RED = { hub: 180, map: 15_101, cloth: 15_102 } as const;

type Props = KVData<string, number>[];

/**
 * The stars of the map are lit one by one. A whole constellation frees its place in the saint cloth, and the levels of
 * the places bring skills.
 */
export class ConstellationModel extends BaseModel {
  private mapLevel = 0;
  private levels = new Map<number, number>();

  constructor() {
    super();
    conditionValues.add('XTPOWER', () => this.getTotalPower());
    answerSkillFamilies({ starMapSumLevel: () => this.getStarMapSumLevel() });
    passiveBuffModel.addSource('star', [CONSTELLATION_CHANGED], () => this.activeSkills);
  }

  override bindRedCheck(): void {
    const { hub, map, cloth } = CONSTELLATION_RED;
    const changes = [CONSTELLATION_CHANGED, CONDITIONS_CHANGED] as const;
    redMgr.bindCheck(map, [...changes, [ITEMS_CHANGED, 'starMap.cost']], this.canLight, this);
    redMgr.bindCheck(cloth, [...changes, [ITEMS_CHANGED, 'starPalaceLevel.cost']], this.canRaise, this);
    redMgr.bindCheck(hub, [map, cloth]);
  }

  n_15101({ mapLevel, places }: Msg<15101>): void {
    const before = this.mapLevel + this.getStarPlaceSumLevel();
    this.mapLevel = mapLevel;
    this.levels = new Map(places?.map(({ starId, level }) => [starId, level]));
    observer.post(CONSTELLATION_CHANGED, mapLevel + this.getStarPlaceSumLevel() > before);
  }

  // ---- the star map ----

  getStarMapSumLevel(): number {
    return this.mapLevel;
  }
  get nextStar(): StarMapRow | undefined {
    return config.starMap.get(this.mapLevel + 1);
  }
  starsOf(starId: number): readonly StarMapRow[] {
    return config.starMap.getCfgListByProp('starId', starId) ?? [];
  }
  isLit({ id }: StarMapRow): boolean {
    return id <= this.mapLevel;
  }
  /** Whether all stars of the constellation are lit. */
  isWhole(starId: number): boolean {
    return this.starsOf(starId).every((star) => this.isLit(star));
  }
  getStarMapAllProps(): Props {
    return config.starMap.list.flatMap((star) =>
      this.isLit(star) ? PropUtil.getPropKvDatas(star.prop) : [],
    );
  }

  // ---- the saint cloth ----

  get places(): readonly StarPalaceRow[] {
    return config.starPalace.list;
  }
  /** 0 until the place is activated. */
  levelOf(starId: number): number {
    return this.levels.get(starId) ?? 0;
  }
  /** The total level of all places, which the master of the saint cloth rewards. */
  getStarPlaceSumLevel(): number {
    return [...this.levels.values()].reduce((sum, level) => sum + level, 0);
  }
  /** The cost of the next level; none at the highest. */
  costOf(starId: number): readonly Pair[] | undefined {
    return config.starPalaceLevel.get(this.levelOf(starId) + 1)?.cost;
  }
  propsOf({ starId, prop }: StarPalaceRow, level = this.levelOf(starId)): Props {
    return PropUtil.getPropKvDatas(PropUtil.multPropNum(prop, level));
  }
  getStarPlaceAllProps(): Props {
    return this.places.flatMap((place) => (this.levelOf(place.starId) ? this.propsOf(place) : []));
  }
  /** The attributes of the places, and the skills that they bring. */
  getStarPlaceAllCombat(): number {
    const skills = this.activeSkills.map(({ skillId, level }) =>
      PropUtil.getSkillCombat(passiveRow(skillId, level)),
    );
    return skills.reduce((sum, combat) => sum + combat, PropUtil.getCombat(this.getStarPlaceAllProps()));
  }
  getTotalPower(): number {
    return PropUtil.getCombat(this.getStarMapAllProps()) + this.getStarPlaceAllCombat();
  }

  // ---- skills ----

  /** All skills of the stars; one of level 0 is locked. */
  get skills(): Passive[] {
    return starSkills(config.starSkill.list, this.levels);
  }
  private get activeSkills(): Passive[] {
    return this.skills.filter(({ level }) => level > 0);
  }

  // ---- red dots ----

  canLight(): boolean {
    const isOpen = ModuleOpenUtil.checkModuleOpenById(Module.constellation);
    return isOpen && ComUtil.checkItemIsEnough(this.nextStar?.cost, false);
  }
  /** Whether this place can be activated or raised; without a place, whether any can. */
  canRaise(starId?: number): boolean {
    if (!starId) return this.places.some((place) => this.canRaise(place.starId));
    const isOpen = ModuleOpenUtil.checkModuleOpenById(Module.saintCloth);
    return isOpen && this.isWhole(starId) && ComUtil.checkItemIsEnough(this.costOf(starId), false);
  }
}

export const constellationModel = new ConstellationModel();
