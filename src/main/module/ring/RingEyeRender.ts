import { lanTxt, observer, request, StringUtil } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { Row } from '#core/views/Row';
import { EYE_EXP_GAINED, RINGS_CHANGED } from './events.ts';
import { ringModel, RingRed } from './RingModel.ts';
import type { JewelryRow } from './tables.ts';

/** Always the same object: with a new one the glow would start again after each answer about the experience. */
const GLOW = { scale: 0.6 };

export const expText = (exp: number): string => `EXP ${StringUtil.getDigitString(exp)}`;

/** A step of the eye: the attributes for reaching a certain experience on one day. */
export class RingEyeRender extends Row('RingEyeRenderSkin')<JewelryRow> {
  override onToStage(): void {
    for (const event of [EYE_EXP_GAINED, RINGS_CHANGED]) observer.on(event, this.showState, this);
    this.btnGet.clk(() => request(4610).c_4608(this.data.id), this);
    this.showState();
  }

  protected override dataChanged(): void {
    this.lbl_exp.text = expText(this.data.param);
    this.listProp.setDataArr(PropUtil.getPropVos(this.data.prop));
    this.showState();
  }

  private showState(): void {
    const { btnGet, data } = this;
    if (!data) return;
    const isClaimed = ringModel.pendantRewardList.includes(data.id);
    btnGet.enabled = ringModel.canClaim(data);
    btnGet.label = btnGet.enabled ? lanTxt.k_197 : lanTxt.k_1081;
    btnGet.visible = !isClaimed;
    this.img_get.visible = isClaimed;
    this.bindRedCtrl(RingRed.eye, { ctrl: btnGet, eff: true, pos: GLOW }, data.id);
  }
}
