import { Module } from '#core/jumps/modules';
import { observer, StringUtil } from '#pub';
import { GROW_CHANGED, QUEST_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { skillModel } from '#module/skill/SkillModel';
import { BaseTask } from './BaseTask.ts';

// Steps that the server counts and completes; they only differ in what the tracker shows.

/** The server counts up to `target`; the tracker only shows whether that is reached. */
export class TargetProgressTask extends BaseTask {
  override getProgress(): number {
    return this.isCurrent && this.count === this.target ? 1 : 0;
  }
  protected override openView(): void {
    const { menuId } = this._cfg;
    if (menuId) linkModel.doLinkTo(menuId, false, menuId === Module.skill ? [this.target] : []);
  }
}

export class SkillLevelTask extends TargetProgressTask {
  override getProgress(): number {
    return skillModel.getSkillById(this.target)?.level ?? 0;
  }
}

/** For large counts, which the tracker shortens. */
export class DigitProgressTask extends BaseTask {
  override getProgress(): string {
    return StringUtil.getDigitString(this.count);
  }
  override getTotal(): string {
    return StringUtil.getDigitString(this._cfg.need);
  }
}

/** The growth road begins at level 1, so the tracker counts from there. */
export class GrowUpTask extends BaseTask {
  override awake(): void {
    observer.on(GROW_CHANGED, () => observer.post(QUEST_CHANGED), this);
  }
  override getProgress(): number {
    return Math.max(0, this.count - 1);
  }
  override getTotal(): number {
    return Math.max(0, this._cfg.need - 1);
  }
}
