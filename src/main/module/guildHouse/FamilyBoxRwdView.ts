/*
 * Shows what one box of task points holds and lets the player claim it. `onOpen` keeps the box,
 * and each change of the tasks asks the model for its state again, which sets the button or closes
 * the popup.
 */
import { RewardState } from '#core/items/rewardState';
import { lanTxt, observer, request, StringUtil } from '#pub';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_TASKS_CHANGED } from '#module/guild/events';
import { familyModel, type GuildQuestBoxRow } from '#module/guild/FamilyModel';

/** The rewards of a box of task points. The popup closes once the box is claimed. */
export class FamilyBoxRwdView extends View('FamilyBoxRwdSkin') {
  private box!: GuildQuestBoxRow;

  override onOpen(box: GuildQuestBoxRow): void {
    this.box = box;
    this.bgView.title = StringUtil.substitute(lanTxt.k_1893, box.id);
    this.rewardList.setDataArr(box.reward);
    this.btnGet.clk(this.claim, this);
    observer.on(GUILD_TASKS_CHANGED, this.showState, this);
    this.showState();
  }

  private showState(): void {
    const state = familyModel.task.getGetState(this.box);
    // A claim only sends the request; the popup closes here, when the changed tasks arrive.
    // Opening it on a claimed box closes it at once.
    if (state === RewardState.claimed) return this.close();
    this.imgNo.visible = state === RewardState.unmet;
    this.btnGet.visible = this.btnGet.showEffect = state === RewardState.ready;
  }

  private claim(): void {
    if (familyModel.task.getGetState(this.box) === RewardState.unmet) ui.showMsg(lanTxt.k_198);
    else request(3276).c_3279(this.box.id);
  }
}
