import { observer } from '#pub';
import { View } from '#core/views/View';
import { lcenterBtnModel, TIPS_GUIDED } from './LittleCenterBtnModel.ts';
import { LITTLE_TIPS, littModel } from './LittModel.ts';
import { mainAsks } from '#core/mainScreen/asks';
import { TipCenterBtnView } from './TipCenterBtnView.ts';
import { TipRow } from './TipRow.ts';
import { TIPS_ALLOWED, TIPS_CHANGED } from './events.ts';

/** Distances from the foot of the stage: above the quest's strip, without that strip, and above other parts. */
const ABOVE = { quest: 305, none: 222, littleRow: 60, guide: 370 } as const;

/** The row of tips in the middle of the main screen, such as earnings that can be collected. */
export class MainCenterLittleView extends View('MainCenterLittleSkin', TipRow) {
  override onOpen(): void {
    observer.on(TIPS_CHANGED, this.update, this);
    this.follow([TIPS_ALLOWED, TIPS_GUIDED, LITTLE_TIPS]);
    this.update();
  }

  private update(): void {
    const entries = lcenterBtnModel.getShowData();
    if (!entries.length) {
      this.close();
      return;
    }
    this.grp.removeChildren();
    for (const entry of entries) this.grp.addChild(new TipCenterBtnView({ params: [entry] }));
    this.changePosByTask();
  }

  protected override get allowed(): boolean {
    return lcenterBtnModel.isShow;
  }
  protected override get distance(): number {
    let bottom: number = mainAsks.questsEnded() ? ABOVE.none : ABOVE.quest;
    if (littModel.isShow && !littModel.isMinLen) bottom += ABOVE.littleRow;
    if (lcenterBtnModel.isShowGuide || mainAsks.isGuiding()) bottom = ABOVE.guide;
    return (lcenterBtnModel.bottom = bottom);
  }
}
