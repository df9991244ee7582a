import { AppConfig, FunctionVO, observer } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { BUTTON_ADD, BUTTON_ICON, BUTTON_REMOVE, BUTTON_TIME, type TmInfo } from '#core/mainScreen/buttons';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import type { ActivityModel } from './ActivityModel.ts';
import { FestivalBossModuleIds, FestivalModuleIds } from './hall/festivals.ts';
import { byRankIndex } from './records/ActivityNode.ts';
import type { DataActivity } from './records/DataActivity.ts';

/** Keeps a button on the main screen for each module that has an activity to show. */
export class EntryButtons {
  private readonly shown = new Set<number>();
  /** The time to which a module's button counts down. */
  private readonly ends = new Map<number, number>();
  /** False until the main screen has opened. */
  ready = false;

  constructor(private readonly model: ActivityModel) {}

  mainViewReady(): void {
    this.ready = true;
    this.checkBtn();
  }

  checkBtn(): void {
    if (!this.ready) return;
    const modules = new Set([...this.model.everything.map(({ moduleId }) => moduleId), ...this.shown]);
    for (const moduleId of modules) if (moduleId) this.checkShowBtn(moduleId);
  }

  checkShowBtn(moduleId: number): void {
    if (!isAllowed(moduleId)) return this.remove(moduleId);
    const [first] = this.model.getShowList(moduleId).sort(byRankIndex);
    if (!first) return this.isRelated(moduleId) ? undefined : this.remove(moduleId);
    this.showBtnTm(moduleId, this.add(moduleId));
    const { enterIcon, activityBtnName } = this.originalOf(first);
    if (enterIcon) this.setIcon(moduleId, enterIcon, activityBtnName);

    const [other] = this.model.getShow2List(moduleId);
    if (other && isAllowed(other.relationId) && this.add(other.relationId))
      this.setIcon(other.relationId, other.mainIcon, other.activityBtnName);
  }

  /** Lets the button of a festival count down to the end of its play. Starts again when the server moves that end. */
  showBtnTm(moduleId: number, isNew = true): void {
    if (!FestivalModuleIds.includes(moduleId) && !FestivalBossModuleIds.includes(moduleId)) return;
    const [first] = this.model.getShowList(moduleId);
    if (!first) return;
    const { activeTime } = this.originalOf(first);
    if (!isNew && this.ends.get(moduleId) === activeTime) return;
    this.ends.set(moduleId, activeTime);
    const tm = Math.max(0, Math.ceil((activeTime - svrTmModel.serverTime) / 1000));
    const info: TmInfo = {
      tm,
      endStr: '',
      callBack: new FunctionVO(this.checkBtn, this),
    };
    observer.post(BUTTON_TIME, moduleId, info);
  }

  /** The tabs of a festival's boss are copies of one activity. */
  private originalOf(tab: DataActivity): DataActivity {
    return this.model.getActivityData(tab.id) ?? tab;
  }
  /** Whether an activity of another module keeps this module's button on the main screen. */
  private isRelated(moduleId: number): boolean {
    return [...this.shown].some((other) => this.model.getShow2List(other)[0]?.relationId === moduleId);
  }

  private add(moduleId: number): boolean {
    if (this.shown.has(moduleId)) return false;
    this.shown.add(moduleId);
    observer.post(BUTTON_ADD, moduleId);
    return true;
  }
  private remove(moduleId: number): void {
    if (this.shown.delete(moduleId)) observer.post(BUTTON_REMOVE, moduleId);
  }
  private setIcon(moduleId: number, icon: string, name: string): void {
    observer.post(BUTTON_ICON, moduleId, icon, name || config.menu?.get(moduleId)?.name);
  }
}

const isAllowed = (moduleId: number): boolean =>
  !AppConfig.shenhe && !AppConfig.hideWxIosRmb && ModuleOpenUtil.checkModuleOpenById(moduleId);
