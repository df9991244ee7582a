import { linkModel } from '../../core/LinkModel.ts';
import { View } from '../../core/View.ts';

/** What the player collects, each kind on a tab: cards, relics, pets, formations. */
export class AchieveView extends View('AchieveSkin') {
  override onOpen(...params: unknown[]): void {
    const { tab, childTab } = this.showOpt;
    this.tabBtn.init(null, this.stackView, tab, params, childTab);
  }
}

linkModel.register(30, { openView: AchieveView });
linkModel.registerHub(AchieveView, 'AchieveSkin');
