import { checkCondition } from './checkCondition.ts';
import { refusalOf } from './conditionTexts.ts';
import { type ConditionKey, isConditionKey } from './ConditionType.ts';
import { config } from '../tables/config.ts';
import { Registry } from '../Registry.ts';
import { costs, type Condition, type CostSource } from '../items/costs.ts';
import type { MenuRow } from '../tables/rows.ts';
import type { ShowOpt, ViewClass } from '../views/ShowOpt.ts';
import { ui } from '../views/UIMgr.ts';

/** Why a module is locked. */
export interface ModuleLock {
  /** The message for the player. */
  text: string;
  /** The condition that isn't met; `undefined` if the module is switched off. */
  condition?: Condition;
}

const SWITCHED_OFF = 1;
const SWITCHED_OFF_TEXT = 100_001;

const unmet = (conditions: readonly Condition[] | null | undefined): Condition | undefined =>
  conditions?.find(({ key, value }) => isConditionKey(key) && !checkCondition(key, value).met);

/** Which modules the player can open. Buttons, jumps, toasts and lock texts all ask `lockOf`. */
export class ModuleOpenUtil {
  /** Set by `ModuleTaskModel`: whether the player has claimed a module that tasks unlock. */
  static isClaimed: (moduleId: number) => boolean = () => false;
  /** Features switch their modules off: `ModuleOpenUtil.shields.add(Module.guildWar, () => AppConfig.shenhe)`. */
  static readonly shields = new Registry<number, () => boolean>('Shield of module');

  /**
   * Returns why a module is locked, or `null` if it is open. With `preview`, a module also counts as open when its
   * preview conditions are met. Modules without a row have no conditions.
   */
  static lockOf(moduleId: number, preview = false): ModuleLock | null {
    const row = config.menu?.get(moduleId);
    if (!row) return null;
    if (this.checkModuleShield(moduleId)) return { text: config.sysMSG?.get(SWITCHED_OFF_TEXT)?.des ?? '' };
    const condition = unmet(row.openParam);
    if (!condition || (preview && isPreviewed(row))) return null;
    const { key, value } = condition;
    return { condition, text: refusalOf(checkCondition(key as ConditionKey, value)) };
  }

  /** With `show`, a message tells the player why the module is locked. */
  static checkModuleOpenById(moduleId: number, show = false, preview = false): boolean {
    const lock = this.lockOf(moduleId, preview);
    if (lock?.text && show) ui.showMsg(lock.text);
    return !lock;
  }
  /** Whether a module's own conditions are met, which decides what lists of ways and plays show. */
  static checkModuleCfgOpenById(moduleId: number): boolean {
    return !this.lockOf(moduleId);
  }
  /** Whether a module is open, or can at least be previewed. */
  static checkNeedisPreview(moduleId: number, show = false): boolean {
    return this.checkModuleOpenById(moduleId, show, true);
  }
  static checkModuleShield(moduleId: number): boolean {
    return config.menu?.get(moduleId)?.sign === SWITCHED_OFF || !!this.shields.get(moduleId)?.();
  }

  /** Whether all conditions of a row hold. */
  static checkOpenByCondition(conditions: CostSource): boolean {
    return !unmet(costs<Condition>(conditions));
  }

  /** Whether a module is open and, if tasks unlock it, claimed. Until then its screen shows the tasks. */
  static checkBeforeTask(moduleId: number): boolean {
    const quests = config.menu?.get(moduleId)?.taskFunction;
    return this.checkModuleOpenById(moduleId) && (!quests || this.isClaimed(moduleId));
  }

  static getModuleIdByView(view: ViewClass, showOpt: ShowOpt = {}): number {
    return ui.moduleIdOf(view, showOpt);
  }
}

const isPreviewed = ({ preview }: MenuRow): boolean => !!preview?.length && !unmet(preview);
