/*
 * Works out the red dots of the abyss equipment from the model's current state. `bind` ties the
 * keys to the events after which their answers may differ, and the checks keep no results of their
 * own. Broad checks ask narrow ones, from the whole set to a part to a single hole, so that a dot
 * outside agrees with the dots inside. The model forwards its own check methods to this class.
 */
import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import {
  CONDITIONS_CHANGED,
  ITEMS_CHANGED,
  LEVEL_CHANGED,
  MODULE_CLAIMED,
  UNLOCK_TASK_PROGRESS,
} from '#core/events';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import type { AbyssEquipModel } from './AbyssEquipModel.ts';
import { filled, isHigher } from './entries.ts';
import * as events from './events.ts';
import { type EquipHuntingRow, qualityOf, starRow } from './tables.ts';

export const ABYSS_RED = {
  hub: 199,
  equips: 200,
  dress: 201,
  stars: 202,
  star: 203,
  inscriptions: 204,
  part: 205,
  hole: 206,
  compose: 207,
} as const;
/** With this many spare inscriptions of one quality, a red dot tells the player to fuse them. */
const COMPOSE_HINT = 80;

const isOpen = (moduleId: number): boolean => ModuleOpenUtil.checkModuleOpenById(moduleId);
/** One-key wear goes by stage, then by quality. */
const rankOf = (row?: EquipHuntingRow): number => (row ? row.stage * 10 + row.quality : 0);

/** What the player could do with the abyss equipment right now: its red dots. */
export class AbyssChecks {
  /**
   * The model creates this object while its own fields are still being set up, so the constructor
   * may only store the reference and not read from it.
   */
  constructor(private readonly model: AbyssEquipModel) {}

  bind(): void {
    const { hub, equips, dress, stars, star, inscriptions, part, hole, compose } = ABYSS_RED;
    const worn = [events.ABYSS_LOADED, events.ABYSS_WORN_CHANGED, CONDITIONS_CHANGED] as const;
    // The level belongs here because `isUpgrade` compares it with the piece's limit.
    const dressing = [...worn, events.ABYSS_BAG_CHANGED, LEVEL_CHANGED, MODULE_CLAIMED];
    // The model posts either the worn or the fed event for a change, so feeding needs both.
    const feeding = [...worn, events.ABYSS_BAG_CHANGED, events.ABYSS_STAR_FED, events.STAR_ITEMS_CHANGED];
    const spare = [events.INSCRIPTIONS_CHANGED, events.INSCRIPTION_SOCKETED] as const;
    const drills = [ITEMS_CHANGED, 'equipHuntingHole.cost'] as const;
    const socketing = [...worn, ...spare, events.INSCRIPTION_PAGE_CHANGED, events.ABYSS_HOLE_OPENED, drills];
    // The hub has no check of its own and is given the keys of its three tabs instead.
    redMgr.bindCheck(hub, [equips, stars, inscriptions]);
    redMgr.bindCheck(
      equips,
      [...dressing, UNLOCK_TASK_PROGRESS, events.ABYSS_FIRST_SHOWN],
      this.checkEquipsRed,
      this,
    );
    redMgr.bindCheck(dress, dressing, this.checkDressPos, this);
    redMgr.bindCheck(stars, feeding, this.checkEquipsStarRed, this);
    redMgr.bindCheck(star, feeding, this.checkLvlStarPos, this);
    redMgr.bindCheck(inscriptions, socketing, this.checkMwRed, this);
    redMgr.bindCheck(part, socketing, this.checkPosMwRed, this);
    redMgr.bindCheck(hole, socketing, this.checkMwPosIndexRed, this);
    redMgr.bindCheck(
      compose,
      [...worn, ...spare, events.INSCRIPTION_COMPOSE_SEEN],
      this.checkComposeRed,
      this,
    );
  }

  checkEquipsRed(): boolean {
    const { model } = this;
    if (!isOpen(Module.abyssEquipment)) return false;
    if (model.loginPreTaskRed()) return true;
    // A locked module has an unlock task by definition of `isUnlocked`, which makes the `!` hold.
    // Once unlocked, the model runs `checkDressPos` for the equipment parts.
    return model.isUnlocked ? model.checkOnekeyState() : moduleTaskModel.taskIsComplete(model.unlockTask!.id);
  }
  checkDressPos(pos: number): boolean {
    return this.model.bagEquips.some((piece) => piece.pos === pos && this.isUpgrade(piece.id));
  }
  /** Whether one-key wear would put this piece on. */
  isUpgrade(id: number): boolean {
    const row = config.equipHunting.get(id);
    const worn = config.equipHunting.get(this.model.wearEquips[row?.pos ?? 0]?.id);
    // Stage 3 with quality 1 ranks 31 and beats stage 2 with quality 9 at 29. An empty part ranks
    // 0, and an equal rank is no upgrade.
    return !!row && row.limit <= userModel.totalLvl && rankOf(row) > rankOf(worn);
  }
  checkEquipsStarRed(): boolean {
    return this.model.worn.some(({ pos }) => this.checkLvlStarPos(pos));
  }
  /** Whether all that can be fed would reach the next star. */
  checkLvlStarPos(pos: number): boolean {
    const { model } = this;
    const worn = model.wearEquips[pos];
    if (!worn || !isOpen(Module.abyssStars) || model.starIsMax(pos) || !model.starEquips.length) return false;
    const cost = starRow(pos, worn.star + 1)?.cost;
    // Experience already on the part counts too: with 30 there, three pieces of 20 and one of 10
    // give 100, just enough for a cost of 100. Without a row for the next star there is no cost,
    // and the answer is false.
    return (
      !!cost && model.starEquips.reduce((sum, one) => sum + model.getStarExp(one) * one.num, worn.exp) >= cost
    );
  }
  checkMwRed(): boolean {
    return this.model.worn.some(({ pos }) => this.checkPosMwRed(pos));
  }
  checkPosMwRed(pos: number): boolean {
    const { model } = this;
    const page = model.getUsePageIndex();
    // An empty part yields no rows and so no dot. The rows' `holeIndex` starts at 1, as the check
    // below expects.
    const holes = model.getHoleRows(model.wearEquips[pos]);
    return holes.some(({ holeIndex }) => this.checkMwPosIndexRed(page, pos, holeIndex));
  }
  /** Here holes count from 1. */
  checkMwPosIndexRed(page: number, pos: number, hole: number): boolean {
    const { model } = this;
    const row = model.getHoleRows(model.wearEquips[pos], page)[hole - 1];
    if (!row || !isOpen(Module.inscriptions)) return false;
    // Only the next closed hole can show a dot, when its cost is at hand. With 2 open holes, hole
    // 3 is checked as index 2, while hole 4 is refused.
    if (hole > row.openHole) return hole === row.openHole + 1 && model.checkOpenHoleRed(hole - 1);
    const current = filled(row.info?.enchants);
    const candidates = model.getMingWensByNoPage(page, model.getHoleType(hole - 1), pos, hole - 1);
    // Any candidate will do for an empty hole; a filled one needs a candidate that is higher than
    // what sits there.
    return candidates.some(({ enchants }) => !current.length || isHigher(enchants, current));
  }
  checkComposeRed(): boolean {
    const { model } = this;
    if (model.composeRed || !isOpen(Module.inscriptionCompose)) return false;
    const qualities = model.bagMingwens.map(qualityOf);
    const countOf = (quality: number) => qualities.filter((other) => other === quality).length;
    // Qualities are counted apart: 79 of one and 40 of another give no dot.
    return [...new Set(qualities)].some((quality) => countOf(quality) >= COMPOSE_HINT);
  }
}
