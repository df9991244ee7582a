import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { ITEMS_CHANGED, LEVEL_CHANGED } from '#core/events';
import { firstCost, type KVData } from '#core/items/costs';
import { itemModel } from '#core/items/ItemModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { commonNum, config, type Pair } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { EYE_ACTIVATED, EYE_EXP_GAINED, RINGS_CHANGED, RINGS_LOADED, WRAITHS_CHANGED } from './events.ts';
import { ringWraithsModel } from './RingWraithsModel.ts';
import {
  Jewel,
  type JewelryRow,
  RING_TYPES,
  ringInputs,
  ringRow,
  WRAITH_TYPES,
  wraithRow,
} from './tables.ts';

export const RingRed = { level: 62, eye: 63, book: 64, all: 78, wraith: 278, ring: 279 } as const;

const [BOOK_ITEM, EYE_ITEM] = [1200, 1201];
const SKILL_LEVEL = 1621;

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);

/** The two rings, and the jewels beside them: the eye, and the book, which has no screen. */
export class RingModel extends BaseModel {
  // The order of these lists: ring 0, ring 1, the eye, the book.
  readonly ringSource = [
    'jzxt_icn_phjz01_png',
    'jzxt_icn_shjz01_png',
    'jzxt_icn_tqzy01_png',
    'jjzxt_icn_xlqj01_png',
  ];
  readonly ringTitle = [
    'jzxt_title_phjz_png',
    'jzxt_title_shjz_png',
    'jzxt_title_tqzy_png',
    'jzxt_title_xlqj_png',
  ];
  readonly ringEff = ['role_jzph', 'role_jzsh', 'role_jztq', 'role_jzxl'];
  get titleDes(): readonly string[] {
    return [lanTxt.k_764, lanTxt.k_765, lanTxt.k_766, lanTxt.k_767];
  }

  /** The level of ring 0; 0 until the ring is activated. */
  runeLv = 0;
  /** The level of ring 1; 0 until the ring is activated. */
  guardLv = 0;
  /** The ring that its screen shows. */
  ringType = 0;
  /** 1 while the page of the shown ring has a new level to celebrate. */
  effType = 0;
  isActivePendant = false;
  pendantRewardList: readonly number[] = [];
  todayAddExp = 0;
  isActiveBook = false;
  bookRewardList: readonly number[] = [];

  constructor() {
    super();
    ringWraithsModel.ringLevel = (type) => this.levelOf(type);
  }

  // ---- rings ----

  levelOf(type: number): number {
    return type ? this.guardLv : this.runeLv;
  }
  /** Types 2 and 3 are the eye and the book. */
  getIsAct(type: number): boolean {
    return [this.runeLv > 0, this.guardLv > 0, this.isActivePendant, this.isActiveBook][type] ?? false;
  }
  getRingEff(type: number): string {
    return this.ringEff[type] ?? '';
  }
  /** The level from which a ring's skill works. */
  get skillLevel(): number {
    return commonNum(SKILL_LEVEL);
  }
  hasSkill(type: number): boolean {
    return this.getIsAct(type) && this.levelOf(type) >= this.skillLevel;
  }
  /** The cost of the next level. */
  costOf(type: number): Pair | undefined {
    return firstCost(
      ComUtil.convertFormulaKVData(ringRow(type)?.cost, ringInputs(type, this.levelOf(type) + 1)),
    );
  }
  /** The attributes at a level, raised by the bonus of the wraiths. */
  propsAt(type: number, level: number): KVData<string, number>[] {
    const bonus = ringWraithsModel.getSpecailNum(type);
    const props = PropUtil.getPropKvDatas(ringRow(type)?.prop, ringInputs(type, level));
    return props.map(({ key, value }) => ({ key, value: Math.trunc(value + value * bonus) }));
  }
  getRingPower(type: number): number {
    return PropUtil.getCombat(this.propsAt(type, this.levelOf(type)));
  }
  /** Combat power of a ring and its wraiths. A ring that isn't activated counts nothing. */
  shownPower(type: number): number {
    return (
      (this.getIsAct(type) ? this.getRingPower(type) : 0) + ringWraithsModel.getRingWarithsFightNum(type)
    );
  }
  getTotalPower(): number {
    return RING_TYPES.reduce<number>((sum, type) => sum + this.shownPower(type), 0);
  }

  // ---- jewels ----

  /** Steps that can be claimed, the next goals, further ones up to `total` rows, and last those that are claimed. */
  getFilterConfs(jewel: number, nextCount = 1, mostClaimed = 100, total = 4): JewelryRow[] {
    const isEye = jewel === Jewel.eye;
    const ids = isEye ? this.pendantRewardList : this.bookRewardList;
    const value = isEye ? this.todayAddExp : userModel.combat;
    const rows = stepsOf(jewel).toSorted((a, b) => a.id - b.id);
    const claimed = rows.filter(({ id }) => ids.includes(id)).slice(0, mostClaimed);
    const open = rows.filter(({ id }) => !ids.includes(id));
    const reached = open.filter(({ param }) => value >= param);
    const ahead = open.filter(({ param }) => value < param);
    return [
      ...reached,
      ...ahead.slice(0, Math.max(nextCount, total - reached.length - claimed.length)),
      ...claimed,
    ];
  }
  canClaim({ id, param }: JewelryRow): boolean {
    return this.isActivePendant && !this.pendantRewardList.includes(id) && this.todayAddExp >= param;
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const materials = [ITEMS_CHANGED, 'ring.cost', 'ringWraith.cost'] as const;
    const ofRings = [materials, RINGS_CHANGED, WRAITHS_CHANGED, LEVEL_CHANGED];
    const ofJewels = [RINGS_CHANGED, LEVEL_CHANGED, EYE_EXP_GAINED];
    redMgr.bindCheck(RingRed.level, ofRings, this.getRingRed, this);
    redMgr.bindCheck(RingRed.wraith, ofRings, this.getRingWarithsRed, this);
    redMgr.bindCheck(RingRed.ring, ofRings, this.getRingAllRed, this);
    redMgr.bindCheck(RingRed.eye, [[ITEMS_CHANGED, EYE_ITEM], ...ofJewels], this.getRingEyeRed, this);
    redMgr.bindCheck(RingRed.book, [[ITEMS_CHANGED, BOOK_ITEM], ...ofJewels], this.getWidgetRed, this);
    redMgr.bindCheck(RingRed.all, [RingRed.ring, RingRed.book]);
  }

  getRingRed(type: number): boolean {
    const cost = isOpen(Module.ring) && this.costOf(type);
    return !!cost && itemModel.getCountById(cost.key) >= cost.value;
  }
  getRingWarithsRed(ringType: number, type: number): boolean {
    const next =
      isOpen(Module.ring) && wraithRow(ringType, type, ringWraithsModel.levelOf(ringType, type) + 1);
    return !!next && next.limit <= this.levelOf(ringType) && ComUtil.checkItemIsEnough(next.cost, false);
  }
  /** Whether the ring or one of its wraiths can be raised; without a type, whether any of both rings can. */
  getRingAllRed(ringType?: number): boolean {
    return (ringType === undefined ? RING_TYPES : [ringType]).some(
      (ring) => this.getRingRed(ring) || WRAITH_TYPES.some((type) => this.getRingWarithsRed(ring, type)),
    );
  }
  /** Whether a step of the eye can be raised; with 0, whether any can. */
  getRingEyeRed(stepId = 0): boolean {
    if (!isOpen(Module.ringEye)) return false;
    if (!this.isActivePendant) return !stepId && itemModel.getCountById(EYE_ITEM) > 0;
    return stepsOf(Jewel.eye).some((row) => (!stepId || row.id === stepId) && this.canClaim(row));
  }
  getWidgetRed(_stepId = 0): boolean {
    return false;
  }

  // ---- messages ----

  n_4601(msg: Msg<4601>): void {
    const { runeLv, guardLv, pendantRewardList, todayAddExp, bookRewardList } = msg;
    Object.assign(this, { runeLv, guardLv, pendantRewardList, todayAddExp, bookRewardList });
    this.isActivePendant = !!msg.isActivePendant;
    this.isActiveBook = !!msg.isActiveBook;
    this.post(RINGS_LOADED);
    observer.post(RINGS_CHANGED);
  }
  n_4603({ ringType, level }: Msg<4603>): void {
    const hasRisen = level > this.levelOf(ringType);
    if (ringType) this.guardLv = level;
    else this.runeLv = level;
    this.effType = Number(hasRisen && ringType === this.ringType);
    observer.post(RINGS_CHANGED);
  }
  n_4606({ todayAddExp }: Msg<4606>): void {
    const exp = Math.max(0, todayAddExp - this.todayAddExp);
    this.todayAddExp = todayAddExp;
    observer.post(EYE_EXP_GAINED, { exp });
  }
  n_4609({ jewel }: Msg<4609>): void {
    if (jewel === Jewel.eye) {
      this.isActivePendant = true;
      observer.post(EYE_ACTIVATED);
    } else this.isActiveBook = true;
    observer.post(RINGS_CHANGED);
  }
  n_4610({ stepId }: Msg<4610>): void {
    const list = config.jewelry.get(stepId)?.type === Jewel.book ? 'bookRewardList' : 'pendantRewardList';
    if (!this[list].includes(stepId)) this[list] = [...this[list], stepId];
    observer.post(RINGS_CHANGED);
  }
}

const stepsOf = (jewel: number): readonly JewelryRow[] =>
  config.jewelry.getCfgListByProp('type', jewel) ?? [];

export const ringModel = new RingModel();
