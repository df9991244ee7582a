import { lanTxt } from '#pub';
import { textLinks } from '#core/jumps/textLinks';
import type { Pair } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** The rewards of another player, who has shared them in the chat. */
export class LotterySharpRwdView extends View('LotterySharpRwdSkin') {
  override onOpen(rewards: readonly Pair[] = [], score = 0): void {
    this.lstRwd.setDataArr(rewards);
    this.txtScore.text = score;
    this.txtDes.text = lanTxt.huntOfFriend;
  }
}

const MOST_REWARDS = 10;
/** The link's parameters are the points, then each item with its count. */
textLinks.add('sharedHunt', (score, ...ids) => {
  const rewards = ids.flatMap((key, i) => (i % 2 ? [] : [{ key, value: ids[i + 1] ?? 1 }]));
  ui.popup(LotterySharpRwdView, { params: [rewards.slice(0, MOST_REWARDS), score] });
});
