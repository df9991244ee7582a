import { netSender, observer, TypeUtil } from '#pub';
import type { FamilyApplicant } from '#protocol/guild';
import { getLvstring } from '#core/player/levelText';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GUILD_APPLICATION_REMOVED, GUILD_APPLICATIONS_CHANGED, GUILD_INFO_CHANGED } from './events.ts';
import { familyModel } from './FamilyModel.ts';

/** Applications to the guild, and the settings for joining without one. Closing the view sends the settings. */
export class FamilyOtherApplyView extends View('FamilyOtherApplySkin') {
  /** The guild's settings as they were shown last. */
  private shown = { autoJoin: false, power: '' };

  override onOpen(): void {
    this.view.title = 'gh_yzt_cjgh_title_sqlb_png';
    Object.assign(this.shown, { autoJoin: this.fam_checkBox.selected, power: this.powerInput.text });
    observer.on(GUILD_INFO_CHANGED, this.showSettings, this);
    this.showSettings();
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

  /** Another officer may change the settings meanwhile. A field that the player has changed here keeps his value. */
  private showSettings(): void {
    const { fam_checkBox, powerInput, shown } = this;
    const { autoJoin = 0, joinLimitPower = 0 } = familyModel.familyInfo ?? {};
    const now = { autoJoin: !!autoJoin, power: String(joinLimitPower) };
    if (fam_checkBox.selected === shown.autoJoin) fam_checkBox.selected = now.autoJoin;
    if (powerInput.text === shown.power) powerInput.text = now.power;
    this.shown = now;
  }
  private showApplicants(): void {
    this.list_other.setDataArr(familyModel.otherMemberInfo);
    this.lblEmpty.visible = !familyModel.otherMemberInfo.length;
  }
}

export class FamilyOtherApplyRender extends Row('FamilyOtherApplyRenderSkin')<FamilyApplicant> {
  /** After an answer, the next applicant moves up. A second tap on the button isn't meant for him. */
  private readonly next = new Surprise(BRIEF);

  override onToStage(): void {
    this.btnAgree.clk(() => this.answer(true), this);
    this.btnRefuse.clk(() => this.answer(false), this);
  }
  private answer(isAccepted: boolean): void {
    if (!this.next.isFresh) netSender.c_3204(this.data.id, Number(isAccepted));
  }

  protected override dataChanged(): void {
    const { id, name, level, power, head, headFrame } = this.data;
    this.next.shows(id);
    this.faceView.setHeadInfo(head, headFrame);
    this.lblName.text = name;
    this.lblLevel.text = getLvstring(level);
    this.lblPower.text = TypeUtil.numberUtill(power);
  }
}
