/*
 * Decides which red dots the relics show, by asking whether a step is both allowed and payable.
 * `bind` ties each key to a check and to the events that make it run again. The checks build on
 * each other: those for all relics go through the checks of one relic, and those end in `canPay`
 * or in the search for an empty hole.
 */
import { Module } from '#core/jumps/modules';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { type CostSource, costs } from '#core/items/costs';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { RELIC_CHANGED, RELIC_PART_CHANGED, RELICS_LOADED } from './events.ts';
import type { RelicModel } from './RelicModel.ts';
import { advanceRow, HOLES, isRare, levelCost, openHoles, partIdsOf, partRow, starRow } from './tables.ts';

export const RelicRed = {
  all: 67,
  anyLevel: 68,
  level: 69,
  star: 70,
  relic: 71,
  anyStar: 72,
  anyPart: 74,
  part: 75,
  hole: 76,
  advance: 77,
} as const;

/**
 * An empty cost counts as not payable. At the highest level the next row is missing, so its cost
 * is `undefined` and no dot appears.
 */
const canPay = (cost: CostSource): boolean =>
  costs(cost).length > 0 && ComUtil.checkItemIsEnough(cost, false);

/** What the player could do with his relics right now: their red dots. */
export class RelicChecks {
  constructor(private readonly model: RelicModel) {}

  bind(): void {
    const levels = ['relic.cost', 'relic.condition', 'relicLevel_new.cost', 'relicAdvanced.cost'] as const;
    const [stars, parts] = ['relicStar_new.cost', 'relicParts.cost'] as const;
    // Each check first needs the relic module to be open. The methods are handed over unbound, so
    // `apply` gives them back their `this`.
    const bind = (key: number, check: (...ids: number[]) => boolean, ...items: `${string}.${string}`[]) =>
      redMgr.bindCheck(
        key,
        [RELIC_CHANGED, RELIC_PART_CHANGED, RELICS_LOADED, CONDITIONS_CHANGED, [ITEMS_CHANGED, ...items]],
        (...ids: number[]) => ModuleOpenUtil.checkModuleOpenById(Module.relic) && check.apply(this, ids),
      );
    bind(RelicRed.anyLevel, this.checkRelicActive, ...levels);
    bind(RelicRed.level, this.checkRelicActiveRed, ...levels);
    bind(RelicRed.star, this.checkRelicStarRed, stars);
    bind(RelicRed.relic, this.checkRelicBtnRed, ...levels, stars, parts);
    bind(RelicRed.anyStar, this.checkRelicStar, stars);
    bind(RelicRed.anyPart, this.checkRelicPos, parts);
    bind(RelicRed.part, this.checkPartRed, parts);
    // No item columns here: filling a hole depends on relics and skills, not on items.
    bind(RelicRed.hole, this.checkRelicPutSkillRed);
    bind(RelicRed.advance, this.checkCanFumo, 'relicAdvanced.cost');
    // Follows the other dots instead of events, so it needs no check of its own.
    redMgr.bindCheck(RelicRed.all, [RelicRed.anyLevel, RelicRed.anyStar, RelicRed.anyPart, RelicRed.hole]);
  }

  // ---- red dots for all relics together ----

  private checkRelicActive(): boolean {
    // Includes relics not owned yet, since activating one also earns a dot. Stars and parts look
    // at owned relics only.
    return this.model.allRelicIds().some((id) => this.checkRelicActiveRed(id));
  }
  private checkRelicStar(): boolean {
    return this.model.relics.some(({ id }) => this.checkRelicStarRed(id));
  }
  private checkRelicPos(): boolean {
    return this.model.relics.some(({ id }) => this.hasPartRed(id));
  }

  // ---- red dots of one relic ----

  private checkRelicBtnRed(id: number): boolean {
    const canRise = this.checkRelicActiveRed(id) || this.checkRelicStarRed(id) || this.hasPartRed(id);
    // The holes are asked about separately because `checkRelicJieRed` stops at a full relic, which
    // may still have an empty hole.
    return canRise || (isRare(id) && this.checkRelicPutSkillRed(id));
  }
  private checkRelicActiveRed(id: number): boolean {
    if (isRare(id)) return this.checkRelicJieRed(id);
    const info = this.model.getBaseData(id);
    // `getRelicMaxLev` answers whether the level may still rise, not what the maximum is.
    return info
      ? this.model.getRelicMaxLev(id) && canPay(levelCost(id, info.level + 1))
      : this.checkCondition(id);
  }
  /** A normal relic is activated by meeting its conditions or by paying its cost. */
  private checkCondition(id: number): boolean {
    const row = config.relic.get(id);
    // An empty list of conditions must not count as met, or such a relic would show a dot at once.
    return (costs(row?.condition).length > 0 && this.model.meetsConditions(id)) || canPay(row?.cost);
  }
  private checkRelicStarRed(id: number): boolean {
    const info = this.model.getBaseData(id);
    return !!info && canPay(starRow(id, info.star + 1)?.cost);
  }
  private hasPartRed(id: number): boolean {
    return partIdsOf(id).some((partId) => this.checkPartRed(id, partId));
  }
  private checkPartRed(id: number, partId: number): boolean {
    const { model } = this;
    return !!model.getBaseData(id) && canPay(partRow(partId, model.partLevel(id, partId) + 1)?.cost);
  }

  // ---- red dots of a rare relic ----

  private checkRelicJieRed(id: number): boolean {
    if (this.model.isFull(id)) return false;
    // A rare relic needs its conditions and its cost together, while a normal one needs either.
    if (!this.model.advanceOf(id))
      return this.model.meetsConditions(id) && canPay(config.relic.get(id)?.cost);
    return this.checkCanFumo(id) || this.checkRelicPutSkillRed(id);
  }
  private checkCanFumo(id: number): boolean {
    const info = this.model.getBaseData(id);
    return !!info && canPay(advanceRow(id, info.advanceLevel + 1)?.cost);
  }
  /** Whether an active skill could go into an empty open hole: this one, any of the relic, or any of all relics. */
  private checkRelicPutSkillRed(id?: number, hole?: number): boolean {
    const { model } = this;
    // Without an id the check runs once for each owned relic and stops at the first hit.
    if (id === undefined) return model.relics.some((relic) => this.checkRelicPutSkillRed(relic.id));
    const open = openHoles(id, model.advanceOf(id));
    // A missing hole number means every hole. With two open holes and only the first filled, hole
    // 2 has room, while hole 3 is beyond the open ones.
    const hasRoom = (hole ? [hole] : HOLES).some((one) => one <= open && !model.getSubRelicId(id, one));
    // Locked skills are listed too, so at least one must have a level above 0.
    return hasRoom && model.getSubNoneSkills(id).some(({ level }) => level > 0);
  }
}
