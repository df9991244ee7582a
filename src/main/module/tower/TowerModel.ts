import { Module } from '#core/jumps/modules';
import { fill, lanTxt, netSender, observer, request } from '#pub';
import { RewardState } from '#core/items/rewardState';
import type { BonusData } from '#protocol/item';
import type { TurnSlot } from '#protocol/tower';
import type { Msg } from '#protocol/wire';
import { msgModel } from '#common/notices/MsgModel';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { firstCost } from '#core/items/costs';
import { redMgr } from '#core/red/RedMgr';
import { common, commonNum, config, type Pair } from '#core/tables/config';
import {
  ARROW_RESTS,
  CHEERS_CHANGED,
  TOWER_CHANGED,
  TOWER_DAY_CHANGED,
  TOWER_FAST_CHANGED,
  TOWER_FLOOR_CHANGED,
  TURNTABLE_CHANGED,
  TURNTABLE_SPUN,
} from './events.ts';
import { type ChapterReward, type PortTowerRow, TowerCommon, TowerRed } from './tables.ts';
import { TowerFightModel } from './TowerFightModel.ts';

const RUNE_SLOTS = 9;

const firstLevelOf = ({ levels, port }: PortTowerRow): number => levels?.[0] ?? port;
/** The chapter of a level. A chapter without `levels` goes on until the next one begins. */
const rowOf = (level: number): PortTowerRow | undefined =>
  config.portTower.list.findLast(
    (row) => level >= firstLevelOf(row) && level <= (row.levels?.[1] ?? Infinity),
  );

/** The rune tower. */
export class TowerModel extends BaseModel {
  /** The highest floor cleared; 0 before the first one. */
  curLvl = 0;
  /** The floor that is being fought for. */
  portId = 0;
  /** The floor that the next fight is for. */
  kstz = 0;
  dayInfo: { readonly status: number } = { status: RewardState.unmet };
  cheerCount = 0;
  turnCount = 0;
  turns: readonly TurnSlot[] = [];
  /** Whether the player can use the switch for quick fights. */
  openFast = false;
  /** Whether this switch is on: after a victory, the next floor follows at once. */
  isOpenFast = false;
  readonly fighModel = new TowerFightModel(this);
  /** What the cheers add to the attack, in percent. */
  private cheerEffect = 0;
  /** Rewards of the last spin, kept until the arrow has stopped. */
  private won: readonly BonusData[] = [];

  constructor() {
    super();
    observer.on(ARROW_RESTS, this.showWon, this);
  }

  // ---- floors ----

  /** The chapter that holds a level; without a level, the one whose daily reward the player gets. */
  getChapter(level = Math.max(1, this.curLvl)): number | undefined {
    return rowOf(level)?.id;
  }
  /** `port` is the floor's number that screens show for this level. */
  getChapterInfo(level: number): { readonly port: number } {
    const row = rowOf(level);
    return { port: row ? row.port + level - firstLevelOf(row) : 0 };
  }
  /** The guardian of a floor; `undefined` above the last one. */
  getCfgByLv(level: number): { readonly monsterId: number } | undefined {
    const row = rowOf(level);
    const { monsterIds = [] } = row ?? {};
    return row && { monsterId: monsterIds[(level - firstLevelOf(row)) % monsterIds.length] ?? 0 };
  }
  /** A floor's name, as all screens write it. */
  floorText(level: number): string {
    return `${lanTxt.k_832}${this.getChapterInfo(level).port}${lanTxt.k_833}`;
  }

  /** The next rune slot that the tower opens, and the level for it. */
  getNextRuneOpenLvl(): readonly [slot: number, level: number] | undefined {
    const levels = common(TowerCommon.runeFloors).split(',').map(Number);
    for (let slot = 1; slot <= RUNE_SLOTS; slot++) {
      const level = levels[slot - 1] ?? levels.at(-1)!;
      if (level > this.curLvl) return [slot, level];
    }
    return undefined;
  }

  toFight(): void {
    if (this.getCfgByLv(this.curLvl + 1)) request(2710).c_2762();
  }
  /** There is a floor above the one that is being fought for. */
  get hasNextFloor(): boolean {
    return !!this.getCfgByLv(this.portId + 1);
  }
  /** Asks for the fight of the next floor; false after the last one. */
  goOn(): boolean {
    const { hasNextFloor } = this;
    if (hasNextFloor) netSender.c_2715();
    return hasNextFloor;
  }

  /** What each chapter's floors give, and whether the player has come as far. */
  chapterRewards(): ChapterReward[] {
    return config.portTower.list.map((row) => ({
      rwd: row.reward,
      curId: row.port,
      status: this.curLvl + 1 >= firstLevelOf(row),
    }));
  }

  // ---- cheers ----

  /** How many cheers the player can still buy today. */
  get cheersLeft(): number {
    return commonNum(TowerCommon.cheers) - this.cheerCount;
  }
  getCheerCost(constant: number): Pair | undefined {
    return firstCost(common(constant));
  }
  txtEffect(): string {
    return fill(lanTxt.towerCheer, this.cheerEffect).markup;
  }

  // ---- red dots ----

  override bindRedCheck(): void {
    const isOpen = (): boolean => ModuleOpenUtil.checkModuleOpenById(Module.runeTower);
    redMgr.bindCheck(
      TowerRed.turntable,
      [TURNTABLE_CHANGED, TURNTABLE_SPUN, CONDITIONS_CHANGED],
      () => isOpen() && this.turnCount > 0,
    );
    redMgr.bindCheck(
      TowerRed.dayReward,
      [TOWER_DAY_CHANGED, CONDITIONS_CHANGED],
      () => isOpen() && this.dayInfo.status === RewardState.ready,
    );
    redMgr.bindCheck(TowerRed.tower, [TowerRed.turntable, TowerRed.dayReward]);
  }

  // ---- messages ----

  n_2706({ curLvl, kstz }: Msg<2706>): void {
    const isOther = curLvl !== this.curLvl;
    Object.assign(this, { curLvl, kstz });
    observer.post(TOWER_CHANGED);
    if (!isOther) return;
    observer.post(TOWER_FLOOR_CHANGED);
    observer.post(CONDITIONS_CHANGED);
  }
  n_2741(day: Msg<2741>): void {
    this.dayInfo = day;
    observer.post(TOWER_DAY_CHANGED);
  }
  n_2747({ turns, turnCount }: Msg<2747>): void {
    Object.assign(this, { turns: turns ?? [], turnCount });
    observer.post(TURNTABLE_CHANGED);
  }
  n_2748({ index, turns, turnCount, rewards }: Msg<2748>): void {
    Object.assign(this, { turns: turns ?? [], turnCount, won: rewards ?? [] });
    observer.post(TURNTABLE_SPUN, index);
  }
  private showWon(): void {
    const { won } = this;
    this.won = [];
    if (won.length) msgModel.showModuleRwdTipsView(won);
  }
  n_2749({ cheerCount, effect }: Msg<2749>): void {
    Object.assign(this, { cheerCount, cheerEffect: effect });
    observer.post(CHEERS_CHANGED);
  }
  n_2758({ openFast, isOpenFast }: Msg<2758>): void {
    Object.assign(this, { openFast: openFast === 1, isOpenFast: isOpenFast === 1 });
    observer.post(TOWER_FAST_CHANGED);
  }
}

export const towerModel = new TowerModel();
conditionValues.add('TOWER', () => towerModel.curLvl);
