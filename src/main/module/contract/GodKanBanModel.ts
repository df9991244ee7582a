/*
 * Keeps which entrances are active and which one is worn, and derives the board's red dots from
 * that. Server messages set the state and post an event, after which the views read it again. The
 * red checks look for an entrance that could be activated now: the board is open, the entrance
 * isn't active, its chapters are unlocked according to the story model, and its cost is covered.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CURRENCY_CHANGED, ITEMS_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { GODDESS_ADDED } from '#module/goddess/events';
import { GODDESS_RED } from '#module/goddess/GoddessModel';
import { ENTRANCES_CHANGED, STORIES_ARRIVED, STORY_ARRIVED, WORN_ENTRANCE_CHANGED } from './events.ts';
import { goddessStoryModel } from './GodessStroyModel.ts';
import { type EntranceRow, numbersIn } from './tables.ts';

/** `entrance` can have an entrance's id as parameter, `goddess` has a goddess's id. */
export const BOARD_RED = { entrance: 225, goddess: 226 } as const;

/**
 * The board of the goddesses' entrances. An entrance is a picture with which a goddess greets the player on the main
 * screen.
 */
export class GodKanBanModel extends BaseModel {
  /** The entrances that were active at the login. All others are new. */
  readonly hadDressIdDic = new Set<number>();
  private active: readonly number[] = [];
  private worn = 0;

  override bindRedCheck(): void {
    const costs = [ITEMS_CHANGED, 'goddessEntrance.cost'] as const;
    const triggers = [
      GODDESS_ADDED,
      ENTRANCES_CHANGED,
      STORY_ARRIVED,
      STORIES_ARRIVED,
      CURRENCY_CHANGED,
      costs,
    ];
    redMgr.bindCheck(BOARD_RED.entrance, triggers, this.checkGodCanBanRed, this);
    redMgr.bindCheck(BOARD_RED.goddess, triggers, this.checkGodCanBanRedByGodId, this);
    // This key has no check function: its list names the entrance key in place of events.
    redMgr.bindCheck(GODDESS_RED.board, [BOARD_RED.entrance]);
  }

  /**
   * The worn id and the known ids are set before the list is passed on, because `n_1451` posts the
   * event. A listener that ran earlier would take every active entrance for a new one.
   */
  n_1449({ entrances, wearId }: Msg<1449>): void {
    this.worn = wearId;
    for (const id of entrances ?? []) this.hadDressIdDic.add(id);
    this.n_1451({ entrances });
  }
  /**
   * The message's list replaces the old one, so an entrance that it lacks is no longer active, and
   * null leaves none.
   */
  n_1451({ entrances }: Pick<Msg<1451>, 'entrances'>): void {
    this.active = entrances ?? [];
    observer.post(ENTRANCES_CHANGED);
  }
  n_1453({ wearId }: Msg<1453>): void {
    this.worn = wearId;
    observer.post(WORN_ENTRANCE_CHANGED);
  }

  /** The entrance on the main screen; 0 for none. */
  get wearId(): number {
    return this.worn;
  }
  getIsActived(id: number): boolean {
    return this.active.includes(id);
  }
  checkGodStoryCondition({ goddessId, storyCost }: EntranceRow): boolean {
    // `every` holds for an empty list, so an entrance that names no chapters passes.
    return numbersIn(storyCost).every((chapter) => goddessStoryModel.getGodStoryIsActive(goddessId, chapter));
  }

  checkGodCanBanRed(id?: number): boolean {
    const rows = config.goddessEntrance?.list ?? [];
    // An id of 0 counts like no id and asks about the whole board.
    return rows.some((row) => (!id || row.id === id) && this.canActivate(row));
  }
  checkGodCanBanRedByGodId(godId: number): boolean {
    return !!config.goddessEntrance
      ?.getCfgListByProp('goddessId', godId)
      ?.some((row) => this.canActivate(row));
  }
  private canActivate(row: EntranceRow): boolean {
    if (!ModuleOpenUtil.checkModuleOpenById(Module.goddessBoard) || this.getIsActived(row.id)) return false;
    return this.checkGodStoryCondition(row) && ComUtil.checkItemIsEnough(row.cost, false);
  }
}

export const godKanBanModel = new GodKanBanModel();
