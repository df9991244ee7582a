/*
 * Offers the wishes as a list with one selected and asks the server to switch to the chosen one.
 * The view changes no model state: confirm sends the request, and the new wish arrives in
 * newLimitCallModel with a later message.
 */
import { ColorUtil, request } from '#pub';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { newLimitCallModel } from './NewLimitCallModel.ts';
import type { LimitWishRow } from './tables.ts';

/** A goddess who can be wished for. */
export class NewLimitGodChooseRender extends Row('NewLimitGodChooseRenderSkin')<LimitWishRow> {
  override onToStage(): void {
    this.btnLook.clk(() => openNamed('HolyLandGoddessInfoView', { params: [this.data.goddessId] }), this);
  }
  protected override dataChanged(): void {
    const { id, goddessId } = this.data;
    // These defaults keep the row drawable if the goddess has no config row.
    const { quality = 1, name = '', godType = 1 } = config.goddess.get(goddessId) ?? {};
    const { tuijieActivity, isNew } = newLimitCallModel;
    this.imgBg.source = `xin_color_${quality}_png`;
    this.imgIcon.source = `goddessHead_${goddessId}_png`;
    this.lblName.text = name;
    this.lblName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.imgType.source = `goddess_${godType}_png`;
    this.imgNew.visible = isNew && id === tuijieActivity;
    // Sets the tick for the new data as well, not just when the selection changes.
    this.updateSelected();
  }
  protected override updateSelected(): void {
    this.imgTick.visible = this.selected;
  }
}

/** Chooses the goddess with the higher chance. The featured one comes first. */
export class NewLimitGodChooseView extends View('NewLimitGodChooseSkin') {
  override onOpen(): void {
    const { listGod } = this;
    const { activityId, tuijieActivity } = newLimitCallModel;
    // toSorted returns a new array, so the shared config list keeps its order. The featured wish
    // compares as -1 against any other and moves to the front; the others compare as 0 and stay in
    // table order.
    const wishes = config.LimitSummonActivity.list.toSorted(
      (a, b) => Number(b.id === tuijieActivity) - Number(a.id === tuijieActivity),
    );
    listGod.setDataArr(wishes);
    // Searched in the sorted list, because the index must match what is displayed. If the current
    // wish is not found, the result is -1.
    listGod.selectedIndex = wishes.findIndex(({ id }) => id === activityId);
    for (const button of [this.btnClose, this.btnCancel]) button.clk(() => this.close(), this);
    this.btnSure.clk(this.confirm, this);
  }

  private confirm(): void {
    const wish = this.listGod.selectedItem;
    // Once the event is over, checkInTime shows its message and the view stays open.
    if (!newLimitCallModel.checkInTime()) return;
    // Choosing the current wish again, or nothing, sends no request but still closes the view.
    if (wish && wish.id !== newLimitCallModel.activityId) request(10701).c_10702(wish.id);
    this.close();
  }
}
