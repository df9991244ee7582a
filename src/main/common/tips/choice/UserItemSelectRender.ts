import { Row } from '#core/views/Row';
import type { ChoiceRow } from './Choice.ts';
import { listenToSteps } from './steps.ts';

/** One reward of a chest, with buttons for more and less of it. */
export class UserItemSelectRender extends Row('UserItemSelectRenderSkin')<ChoiceRow> {
  override onToStage(): void {
    listenToSteps(this);
  }
  protected override dataChanged(): void {
    this.itemView.setData(this.data.item);
    this.updateCountView();
  }
  updateCountView(): void {
    this.lblNum.text = this.data.count;
  }
}
