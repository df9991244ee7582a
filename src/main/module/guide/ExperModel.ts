import { Module } from '#core/jumps/modules';
import { lanTxt, observer, request, StringUtil } from '#pub';
import type { GrowthGoalInfo } from '#protocol/guide';
import type { Msg } from '#protocol/wire';
import { BaseModel } from '#core/BaseModel';
import { conditionValues } from '#core/conditions/conditionValues';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED, GROW_CHANGED } from '#core/events';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { GROW_GOALS_CHANGED, GUIDE_RED } from './events.ts';
import type { GrowUpRow, GrowUpTaskRow } from './tables.ts';

export const GoalStatus = { running: 1, reached: 2, claimed: 3 } as const;

/** The growth road: levels of goals, each of which activates a weapon. */
export class ExperModel extends BaseModel {
  /** The level whose goals the player has to reach now; one beyond the last level when all are finished. */
  trialLevel = 1;
  /** From this day of the server on, the main screen has no button for the growth road. */
  readonly showBtnExpDay = 8;
  private isKnown = false;
  private readonly goals = new Map<number, GrowthGoalInfo>();

  constructor() {
    super();
    conditionValues.add('GROW', () => this.trialLevel - 1);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(GUIDE_RED.growth, [GROW_CHANGED, GROW_GOALS_CHANGED, CONDITIONS_CHANGED], () => {
      const hasReward = [...this.goals.values()].some(({ status }) => status === GoalStatus.reached);
      return ModuleOpenUtil.checkModuleOpenById(Module.growthGoals) && (hasReward || this.canFinish());
    });
  }

  n_6801({ level, goals }: Msg<6801>): void {
    const hasRisen = this.isKnown && level > this.trialLevel;
    const isSame = this.isKnown && level === this.trialLevel;
    this.isKnown = true;
    this.trialLevel = level;
    this.goals.clear();
    for (const goal of goals ?? []) this.goals.set(goal.id, goal);
    // After a reconnect the server sends the same level again: the page then stays at the level that it shows.
    observer.post(isSame ? GROW_GOALS_CHANGED : GROW_CHANGED);
    if (hasRisen) openNamed('ExperienceActiveView', { params: [level - 1] });
  }
  n_6802({ goals }: Msg<6802>): void {
    for (const goal of goals ?? []) this.goals.set(goal.id, goal);
    observer.post(GROW_GOALS_CHANGED);
  }

  get maxLevel(): number {
    return config.growUp?.list.at(-1)?.level ?? 0;
  }
  /** The highest level whose goals aren't locked. */
  get trialLvL(): number {
    return Math.min(this.trialLevel, this.maxLevel);
  }
  /** Whether some level is still to be finished. */
  checKIsShow(): boolean {
    return this.trialLevel <= this.maxLevel;
  }

  getFirstCfg(level: number): GrowUpRow | undefined {
    return config.growUp.getCfgByProp('level', level);
  }
  /** The text that tells what activates a level's weapon. It begins with the word "activate". */
  getBingLimit({ level }: GrowUpRow): string {
    return StringUtil.substitute(lanTxt.growthWeaponLimit, level);
  }
  getListByType(level: number): readonly GrowUpTaskRow[] {
    return config.growUpTask.getCfgListByProp('level', level) ?? [];
  }
  getSingleById(id: number): GrowthGoalInfo | undefined {
    return this.goals.get(id);
  }
  progressOf({ id, level, need }: GrowUpTaskRow): number {
    return level < this.trialLevel ? need : (this.goals.get(id)?.progress ?? 0);
  }
  /** How many goals of a level are reached, and how many it has. */
  countOf(level: number): [done: number, total: number] {
    const goals = this.getListByType(level);
    return [goals.filter((goal) => this.progressOf(goal) >= goal.need).length, goals.length];
  }

  /** All goals of the present level are claimed. */
  canFinish(): boolean {
    const goals = this.getListByType(this.trialLevel);
    return goals.length > 0 && goals.every(({ id }) => this.goals.get(id)?.status === GoalStatus.claimed);
  }
  finishLevel(): void {
    if (this.canFinish()) request(6801).c_6804(this.trialLevel);
  }
  claimGoal(id: number): void {
    const record = this.goals.get(id);
    if (record?.status === GoalStatus.reached) request(6802).c_6803(record.id);
  }
}

export const experModel = new ExperModel();
