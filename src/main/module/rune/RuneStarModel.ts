/*
 * Holds the level of the rune core and answers what that level gives to runes and skills. Messages
 * set the level and the list of obtained runes, then post events that the red check is bound to.
 * The current row and the next one are looked up from the level at each read, so nothing has to be
 * refreshed. Without a current row, the bonuses are 0.
 */
import { WHOLE } from '#core/tables/rates';
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { RuneGetInfo } from '#protocol/rune';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, ITEMS_CHANGED } from '#core/events';
import { costs, type KVData } from '#core/items/costs';
import { type PropSource, PropUtil } from '#core/player/PropUtil';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { RUNE_CORE_CHANGED, RUNE_SOURCES_CHANGED } from './events.ts';
import { RuneRed, type RuneUpRow } from './tables.ts';

/** The rune core, and how many runes the player has got. */
export class RuneStarModel extends BaseModel {
  /** 0 until the core is activated. */
  heartLv = 0;
  runeGetInfo: readonly RuneGetInfo[] = [];

  get row(): RuneUpRow | undefined {
    return config.runeUp.get(this.heartLv);
  }
  /**
   * Undefined at the highest level; callers take this as the sign that the core can't be raised.
   */
  get nextRow(): RuneUpRow | undefined {
    return config.runeUp.get(this.heartLv + 1);
  }
  get maxCfg(): RuneUpRow | undefined {
    return config.runeUp.list.at(-1);
  }
  get isOpen(): boolean {
    return [Module.rune, Module.runeCore].every((id) => ModuleOpenUtil.checkModuleOpenById(id));
  }

  getLvlMax(): number {
    return this.row?.levelUp ?? 0;
  }
  /** What the core adds to this attribute of runes: 0.15 is 15 percent. */
  getRuneStarAddNum(key: string): number {
    const bonuses = costs<KVData<string, number>>(this.row?.runeUp);
    return (bonuses.find((bonus) => bonus.key === key)?.value ?? 0) / WHOLE;
  }
  /** The combat power that the core adds to a rune. */
  getAddCombat(props: PropSource, level: number): number {
    // Without a row there is no bonus, so the formulas needn't be worked out.
    if (!this.row) return 0;
    const own = PropUtil.getPropKvDatas(props, { RUNE_LV: level });
    // Only the added part is valued: an attribute of 200 with a bonus of 0.15 counts as 30. The
    // rune's own power is summed by the caller.
    return PropUtil.getCombat(
      own.map(({ key, value }) => ({ key, value: value * this.getRuneStarAddNum(key) })),
    );
  }

  /** The core's level that unlocks a skill, 0 for none. */
  getSkillActLevel(skillId: number): number {
    return firstWith(skillId, 1)?.id ?? 0;
  }
  /** The core's level that raises a skill of this level, -1 for none. */
  getNxtSkillAct(skillId: number, level: number): number {
    // For a skill at level 2 this looks for the row that gives level 3.
    return firstWith(skillId, level + 1)?.id ?? -1;
  }

  override bindRedCheck(): void {
    const triggers = [RUNE_SOURCES_CHANGED, RUNE_CORE_CHANGED, CONDITIONS_CHANGED];
    redMgr.bindCheck(RuneRed.core, [[ITEMS_CHANGED, 'runeUp.cost'], ...triggers], this.checkRed, this);
  }
  checkRed(): boolean {
    const { nextRow } = this;
    return this.isOpen && !!nextRow && ComUtil.checkItemIsEnough(nextRow.cost, false);
  }

  n_2010({ heartLv }: Msg<2010>): void {
    this.heartLv = heartLv;
    observer.post(RUNE_CORE_CHANGED);
  }
  n_2011({ runeGetInfo }: Msg<2011>): void {
    this.runeGetInfo = runeGetInfo ?? [];
    observer.post(RUNE_SOURCES_CHANGED);
  }
}

/**
 * The level must match exactly, and the first such row in table order wins. Being a constant below
 * the class, it can be called only once the module has loaded.
 */
const firstWith = (skillId: number, level: number): RuneUpRow | undefined =>
  config.runeUp.list.find((row) =>
    costs(row.skillId).some(({ key, value }) => key === skillId && value === level),
  );

export const runeStarModel = new RuneStarModel();
