/*
 * Keeps which pieces of the orange suits are active and works out what can be activated, which
 * suits are listed and how much combat the reached tiers give. Messages 9525 and 9526 fill the map
 * of active parts; the worn equipment and the player's level are read afresh at each question.
 * Changes of either kind end in SUIT_MARKS_CHANGED, after which the red check and the page ask
 * again.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { answerEquipCell } from '#common/cells/equipCellAsks';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, EQUIP_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED } from '#core/events';
import { equipModel, EquipPosList } from '#core/items/EquipModel';
import type { ShowStand } from '#core/player/looks';
import { PropUtil } from '#core/player/PropUtil';
import { shownLookModel } from '#core/player/ShownLookModel';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { SUIT_MARKS_CHANGED, SUIT_PIECE_ACTIVATED } from './events.ts';
import { LEGEND_RED } from './LegendModel.ts';
import { Quality, type SuitRow } from './tables.ts';

/** The columns with a suit's attributes, and the active pieces that each takes. */
export const SUIT_TIERS = [
  { count: 3, column: 'prop' },
  { count: 5, column: 'prop1' },
  { count: 8, column: 'prop2' },
] as const;
const FIRST_LEVEL = 30;
const LEAST_LISTED = 4;

/** The orange suits. A piece can be activated while its part wears something orange or red of the suit's level. */
export class OrangeSuitModel extends BaseModel {
  /** The active parts, by suit. */
  private suits = new Map<number, readonly number[]>();

  /**
   * Equipment cells get their two answers through callbacks that are handed over here.
   */
  constructor() {
    super();
    answerEquipCell({
      isSuitPieceActive: (suit, pos) => this.getOrangeEquipActById(suit, pos),
      canActivateSuitPiece: (suit, pos) => this.getCanActOrangeEquip(suit, pos),
    });
    // What can be activated depends on the worn pieces, and the list on the level. Passing these
    // events on as one spares the page and the red check from listening to them separately.
    for (const event of [EQUIP_CHANGED, LEVEL_CHANGED, LIFE_STAGE_CHANGED])
      observer.on(event, () => observer.post(SUIT_MARKS_CHANGED), this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(
      LEGEND_RED.suits,
      [SUIT_MARKS_CHANGED, CONDITIONS_CHANGED],
      () =>
        ModuleOpenUtil.checkModuleOpenById(Module.orangeSuits) &&
        this.listed.some(({ id }) => this.getOrangeSuitRedById(id)),
    );
  }

  /**
   * Replaces the whole map, so a suit that the message leaves out has no active part afterwards.
   */
  n_9525({ suits }: Msg<9525>): void {
    this.suits = new Map(suits?.map(({ id, parts }) => [id, parts]));
    observer.post(SUIT_MARKS_CHANGED);
  }
  n_9526({ suitId, pos }: Msg<9526>): void {
    // The Set drops a part that is already active, so a repeated message does not raise the count.
    // For a suit's first piece the map has no entry yet, and the Set starts empty.
    this.suits.set(suitId, [...new Set(this.suits.get(suitId)).add(pos)]);
    observer.post(SUIT_MARKS_CHANGED);
    // Posted after the redraw event, so that the page already shows the new state when it plays
    // the effect.
    observer.post(SUIT_PIECE_ACTIVATED, suitId, pos);
  }

  /** The suits that the player's level reaches, filled up to four, and one more. */
  get listed(): SuitRow[] {
    const rows = config.equipcoordinates?.list.filter(({ lv }) => lv >= FIRST_LEVEL) ?? [];
    // Needs the rows in rising order of level. With suits at 30, 40, 50, 60, 70, 80 and 90, level
    // 65 stops at index 4 (70) and lists five suits; level 75 stops at index 5 (80) and lists six.
    const last = rows.findIndex(({ lv }, at) => at >= LEAST_LISTED && lv > userModel.totalLvl);
    return last < 0 ? rows : rows.slice(0, last + 1);
  }

  // ---- pieces ----

  getOrangeEquipActById(suitId: number, pos: number): boolean {
    return !!this.suits.get(suitId)?.includes(pos);
  }
  getCanActOrangeEquip(suitId: number, pos: number): boolean {
    const suit = config.equipcoordinates.get(suitId);
    if (!suit || this.getOrangeEquipActById(suitId, pos)) return false;
    // One fitting piece in either set is enough. A piece above the suit's level also counts, and a
    // part without a table row does not.
    return [equipModel.myEquips, equipModel.myRedEquips].some((set) => {
      const row = config.equip.get(set[pos]?.equipId);
      return !!row && row.quality >= Quality.orange && equipModel.getWearLvl(row) >= suit.lv;
    });
  }
  /** The first part whose piece can be activated. */
  getReadyPart(suitId: number): number | undefined {
    return EquipPosList.find((pos) => this.getCanActOrangeEquip(suitId, pos));
  }

  // ---- suits ----

  getOrangeSuitActCountById(suitId: number): number {
    return this.suits.get(suitId)?.length ?? 0;
  }
  getOrangeSuitActById(suitId: number): boolean {
    return this.getOrangeSuitActCountById(suitId) >= EquipPosList.length;
  }
  getOrangeSuitRedById(suitId: number): boolean {
    // Relies on part numbers above 0: a part 0 would read as none.
    return !!this.getReadyPart(suitId);
  }
  /** The number of pieces that the highest reached tier needs if `active` pieces are active; 0 below the first tier. */
  getTierCount(active: number): number {
    // Needs the tiers in rising order: 2 active pieces give 0, 4 give 3, and 8 give 8.
    return SUIT_TIERS.findLast(({ count }) => count <= active)?.count ?? 0;
  }
  getNextCount(active: number): number {
    // 4 active pieces give 5, and 5 give 8. Past the last tier it stays at the number of parts.
    return SUIT_TIERS.find(({ count }) => count > active)?.count ?? EquipPosList.length;
  }
  /**
   * Covers the whole table, not just the listed suits. Tiers add up: a suit with 5 active pieces
   * gives both `prop` and `prop1`.
   */
  getAllCombat(): number {
    const props = (config.equipcoordinates?.list ?? []).flatMap((suit) =>
      SUIT_TIERS.filter(({ count }) => count <= this.getOrangeSuitActCountById(suit.id)).flatMap(
        ({ column }) => PropUtil.getPropKvDatas(suit[column]),
      ),
    );
    return PropUtil.getCombat(props);
  }

  // ---- looks ----

  get showStand(): ShowStand {
    return shownLookModel.showStand;
  }
  getWearShowInfoByType(kind: number): { weaponId: number; bodyId: number } {
    return shownLookModel.getWearShowInfoByType(kind);
  }
}

export const orangeSuit = new OrangeSuitModel();
