import { netSender, observer, request, TypeUtil } from '#pub';
import type { FamilyApplicant } from '#protocol/guild';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GUILD_APPLICATION_REMOVED, GUILD_APPLICATIONS_CHANGED } from './events.ts';
import { familyModel } from './FamilyModel.ts';

/** Those who want to join, and who may come in without asking. The settings are sent when it closes. */
export class FamilyOtherApplyView extends View('FamilyOtherApplySkin') {
  override onOpen(): void {
    this.view.title = 'gh_yzt_cjgh_title_sqlb_png';
    this.fam_checkBox.selected = !!familyModel.familyInfo?.autoJoin;
    this.powerInput.text = familyModel.familyInfo?.joinLimitPower ?? 0;
    for (const event of [GUILD_APPLICATIONS_CHANGED, GUILD_APPLICATION_REMOVED]) {
      observer.on(event, this.showApplicants, this);
    }
    this.showApplicants();
  }
  override destroy(): void {
    const power = Math.trunc(Number(this.powerInput.text));
    const limit = Number.isSafeInteger(power) && power > 0 ? power : 0;
    if (familyModel.familyInfo) netSender.c_3230(limit, Number(this.fam_checkBox.selected));
  }

  private showApplicants(): void {
    this.list_other.setDataArr(familyModel.otherMemberInfo);
    this.lblEmpty.visible = !familyModel.otherMemberInfo.length;
  }
}

export class FamilyOtherApplyRender extends Row('FamilyOtherApplyRenderSkin')<FamilyApplicant> {
  override onToStage(): void {
    this.btnAgree.clk(() => request(3206).c_3204(this.data.id, 1), this);
    this.btnRefuse.clk(() => request(3206).c_3204(this.data.id, 0), this);
  }

  protected override dataChanged(): void {
    const { name, level, power, head, headFrame } = this.data;
    this.faceView.setHeadInfo(head, headFrame);
    this.lblName.text = name;
    this.lblLevel.text = level;
    this.lblPower.text = TypeUtil.numberUtill(power);
  }
}
