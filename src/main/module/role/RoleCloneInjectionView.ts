/*
 * Shows a clone's experience against what its current row asks for, above the essences that can
 * add to it. All figures come from `roleModel.clones`, so the popup keeps only the type it was
 * opened for, which has to be set before either part is drawn. Gained experience redraws the bar,
 * a used essence the list.
 */
import { observer } from '#pub';
import { View } from '#core/views/View';
import { CLONE_CHANGED, CLONE_EXP_CHANGED, ESSENCE_USED } from './events.ts';
import { roleModel } from './RoleModel.ts';

/** The essences that give a clone experience. */
export class RoleCloneInjectionView extends View('RoleCloneInjectionSkin') {
  private type = 0;

  override onOpen(type: number): void {
    this.type = type;
    this.bgView.title = `jsfs_upTitle_${type}_png`;
    observer.on(CLONE_EXP_CHANGED, () => this.showExp(true), this);
    // A late answer may raise the clone while this popup is open.
    observer.on(CLONE_CHANGED, () => this.showExp(false), this);
    observer.on(ESSENCE_USED, this.showEssences, this);
    this.showExp(false);
    this.showEssences();
  }

  private showExp(moves: boolean): void {
    const exp = roleModel.getCloneInfoByType(this.type)?.exp ?? 0;
    // Without a record or a row both numbers fall back to 0.
    this.expBar.setValue(exp, roleModel.clones.rowOf(this.type)?.exp ?? 0, false, true, moves);
  }
  private showEssences(): void {
    this.lstItem.setDataArr(roleModel.clones.essencesOf(this.type));
  }
}
