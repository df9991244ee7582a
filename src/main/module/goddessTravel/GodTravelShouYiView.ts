import { lanTxt, observer, request } from '#pub';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { TRAVELS_CHANGED } from './events.ts';
import { goddessTravelModel, INCOME_TIP } from './GoddessTravelModel.ts';

/** The rewards that the goddesses have brought back, with a button to claim them. */
export class GodTravelShouYiView extends View('GodTravelShouYiSkin') {
  override onOpen(): void {
    this.btn.clk(() => request(11_713).c_11712(), this);
    observer.on(TRAVELS_CHANGED, this.draw, this);
    this.draw();
  }
  private draw(): void {
    const { income } = goddessTravelModel;
    this.list.setDataArr(income);
    this.btn.visible = this.btn.showEffect = income.length > 0;
    this.grpNo.visible = !income.length;
  }
}

/** Tells that a goddess has come back, and leads to what she has brought. */
export class GodTravelTipView extends View('GodTravelTipSkin') {
  override onOpen(): void {
    this.lblDes.text = lanTxt.k_579;
    this.btn_goto.showEffect = true;
    this.btn_goto.clk(() => {
      this.close();
      ui.popup(GodTravelShouYiView);
    }, this);
  }
}

littleTipKinds.add(INCOME_TIP, {
  icon: 'goddessTravel_btn_tip_png',
  open: () => void ui.popup(GodTravelTipView),
  stays: true,
});
