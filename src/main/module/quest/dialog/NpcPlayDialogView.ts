/*
 * Shows one dialog row with its speaker and the first reward of the current task, until a tap
 * closes it. Without a row, name and text stay empty; without a reward, its group is hidden.
 */
import { Tween } from '#engine';
import { StringUtil } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { config } from '#core/tables/config';
import { fillStory, fillStoryMarkup } from '#core/util/storyTexts';
import { View } from '#core/views/View';
import { taskModel } from '../TaskModel.ts';

const TURN = 6000;

/** An NPC introduces a play with one row of `dialog`, and shows what the current task gives. */
export class NpcPlayDialogView extends View('NpcPlayDialogSkin') {
  override onOpen(dialogId: number): void {
    const row = config.dialog?.get(dialogId);
    const reward = taskModel.row?.reward?.[0];
    if (row) this.img_npc.source = `${fillStory(row.icon)}_png`;
    this.lbl_name.text = fillStory(row?.name ?? '');
    this.lbl_msg.textFlow = fillStoryMarkup(row?.dialog ?? '');
    this.grp_reward.visible = !!reward;
    if (reward) {
      this.itemImg.source = ResNameUtil.getItemIconById(reward.key);
      this.num.text = `x${StringUtil.getDigitString(reward.value)}`;
    }
    this.grp_round.rotation = 0;
    // Starting from 0, each loop ends at 360, which looks the same, so the turning shows no jump.
    Tween.get(this.grp_round, { loop: true }).to({ rotation: 360 }, TURN);
    this.clk(() => this.close(), this);
  }

  override destroy(): void {
    // The looping tween has no end of its own and would go on turning the group after the view is
    // gone.
    Tween.removeTweens(this.grp_round);
  }
}
