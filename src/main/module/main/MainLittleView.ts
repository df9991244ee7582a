import { observer } from '#pub';
import { View } from '#core/views/View';
import { LITTLE_TIPS, littModel } from './LittModel.ts';
import { mainAsks } from '#core/mainScreen/asks';
import { TipBtnView } from './TipBtnView.ts';
import { TipRow } from './TipRow.ts';

/** Distances from the foot of the stage, with the quest's strip and without it. The anger bar stays free. */
const ABOVE = { quest: 286, none: 222 } as const;

/** Small tips of features, above the quest's strip. */
export class MainLittleView extends View('MainLittleSkin', TipRow) {
  override onOpen(): void {
    observer.on(LITTLE_TIPS, this.update, this);
    this.follow([]);
    this.update();
  }

  private update(): void {
    if (littModel.isMinLen) return this.close();
    this.grp.removeChildren();
    for (const tip of littModel.getShowData()) this.grp.addChild(new TipBtnView({ params: [tip] }));
    this.changePosByTask();
  }
  protected override get allowed(): boolean {
    return littModel.isShow;
  }
  protected override get distance(): number {
    return mainAsks.questsEnded() ? ABOVE.none : ABOVE.quest;
  }
}
