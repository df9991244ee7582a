/*
 * Asks the server who donated to one guild skill and lists the answer. The request goes out on
 * opening, and the donors come back through an event that fills the list.
 */
import { netSender, observer } from '#pub';
import type { FamilySkillDonor } from '#protocol/guild';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { GUILD_DONORS_ARRIVED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';

/** The members who have donated to a guild skill. */
export class FamilyLastHornorView extends View('FamilyLastHornorSkin') {
  override onOpen(skillId = 1): void {
    observer.on(GUILD_DONORS_ARRIVED, this.showDonors, this);
    // Empties the list and shows the notice until the answer arrives.
    this.showDonors([]);
    netSender.c_3257(skillId);
  }
  private showDonors(donors: readonly FamilySkillDonor[]): void {
    this.list.setDataArr(donors);
    this.lbl_noData.visible = !donors.length;
  }
}

export class FamilyLastLogRender extends Row('FamilyLastLogRenderSkin')<FamilySkillDonor> {
  protected override dataChanged(): void {
    const { name, offer, count, value } = this.data;
    // The number is the place in the list as it arrived, counted from 1; nothing is sorted here.
    this.index.text = this.itemIndex + 1;
    this.usename.text = name;
    this.job.text = familyModel.postNameOf(offer);
    this.count.text = count;
    this.value.text = value;
  }
}
