/*
 * Decides whether rune research is open and when its red dots light. The claim of the opening task
 * splits the work: before it checkPrvRed reports that the task is complete, after it checkRed
 * looks for a recipe that can be made, so the two are never true together. An answer shows its
 * rewards and posts RUNES_COMPOSED, which has the recipes checked again.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { moduleTaskModel, type TaskFunctionRow } from '#core/conditions/ModuleTaskModel';
import { CONDITIONS_CHANGED, ITEMS_CHANGED, MODULE_CLAIMED, UNLOCK_TASK_PROGRESS } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { RUNE_SOURCES_CHANGED } from '#module/rune/events';
import { runeStarModel } from '#module/rune/RuneStarModel';
import { composeModel, isOpen } from './ComposeModel.ts';
import { RUNES_COMPOSED } from './events.ts';
import { showRewards } from './showRewards.ts';
import { ComposeKind, ComposeRed } from './tables.ts';

/** The quality in the module's first condition: 5 in "5_3". */
const defaultQuality = (): number =>
  Number(String(config.menu.get(Module.runeCompose)?.openParam?.[0]?.value).split('_')[0]);

/** Rune research: the task that opens it, its answers and its dots. */
export class RuneComposeModel extends BaseModel {
  /**
   * Runs on import, through the instance at the end. From then on the condition RUNE is counted by
   * getNumByQuality.
   */
  constructor() {
    super();
    conditionValues.add('RUNE', (quality) => this.getNumByQuality(quality));
  }

  get task(): TaskFunctionRow | undefined {
    return moduleTaskModel.tasksOf(Module.runeCompose)[0];
  }
  get isClaimed(): boolean {
    return moduleTaskModel.moduleIsInOpenList(Module.runeCompose);
  }

  /** How many runes of this quality or a better one the player has ever got. */
  getNumByQuality(quality?: number): number {
    // A quality of 0 also falls back to the default. For quality 4, records of 10 at 3, 2 at 4 and
    // 1 at 5 give 2 + 1 = 3.
    return runeStarModel.runeGetInfo
      .filter((got) => got.quality >= (quality || defaultQuality()))
      .reduce((sum, { num }) => sum + num, 0);
  }

  n_2013({ bonus }: Msg<2013>): void {
    showRewards(bonus);
    observer.post(RUNES_COMPOSED);
  }

  override bindRedCheck(): void {
    const { runes, runeTask, runeRecipes } = ComposeRed;
    const items = [ITEMS_CHANGED, 'compose.id', 'compose.compose'] as const;
    const opening = [MODULE_CLAIMED, CONDITIONS_CHANGED];
    redMgr.bindCheck(runeTask, [UNLOCK_TASK_PROGRESS, ...opening], this.checkPrvRed, this);
    redMgr.bindCheck(
      runeRecipes,
      [items, RUNES_COMPOSED, RUNE_SOURCES_CHANGED, ...opening],
      this.checkRed,
      this,
    );
    // Has no check of its own: this dot follows the two above.
    redMgr.bindCheck(runes, [runeTask, runeRecipes]);
  }
  /** Whether a rune of this tag can be made; without a tag, whether any can. */
  checkRed(tag?: number): boolean {
    if (!this.isClaimed || !isOpen(Module.runeCompose)) return false;
    // A tag of 0 counts as no tag.
    return composeModel
      .getRecipes(ComposeKind.rune)
      .some((row) => (!tag || row.tag === tag) && composeModel.checkItemIsEnough(row.id));
  }
  checkPrvRed(): boolean {
    // The task may be undefined, so it is tested before its id is read.
    const { task } = this;
    return isOpen(Module.compose) && !this.isClaimed && !!task && moduleTaskModel.taskIsComplete(task.id);
  }
}

export const runeComposeModel = new RuneComposeModel();
