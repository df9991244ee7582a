import { Module } from '#core/jumps/modules';
import { BackplaneView } from '#common/frame/BackplaneView';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { TokenRewardView } from './TokenRewardView.ts';
import { PASS_RED, tokenTaskModel } from './TokenTaskModel.ts';
import { TokenSeasonTaskView, TokenTaskView } from './TokenTaskView.ts';

const Tab = { track: 0, tasks: 1, season: 2 } as const;
/** The option that opens the offer of the card at once. */
const BUY_CARD = 1;

/** The battle pass, with pages for its levels, the daily and weekly tasks, and the season's tasks. */
export class TokenTaskMainView extends View('TokenTaskMainSkin') {
  override moduleId: number = Module.battlePass;
  override adapt = 4;

  override onOpen(tab = 0, option = 0): void {
    const { tabBtn, backPlane } = this;
    if (backPlane instanceof BackplaneView) {
      backPlane.topGroup1.visible = false;
      backPlane.imgBg1.source = 'nssy_bg_02_png';
      backPlane.imgTitle1.source = 'nssy_title_nssy_png';
    }
    this.bindRedCtrl(PASS_RED.rewards, tabBtn.getTabBtn(Tab.track)!);
    this.bindRedCtrl(PASS_RED.tasks, tabBtn.getTabBtn(Tab.tasks)!, 0);
    this.bindRedCtrl(PASS_RED.tasks, tabBtn.getTabBtn(Tab.season)!, 1);
    const first = option === BUY_CARD ? tab : (tabWithReward() ?? tab);
    tabBtn.init([TokenRewardView, TokenTaskView, TokenSeasonTaskView], this.stackView, first, [option]);
  }
}

/** The first tab with a reward to claim. */
function tabWithReward(): number | undefined {
  if (tokenTaskModel.checkRewardRed()) return Tab.track;
  if (tokenTaskModel.checkTabRed(0)) return Tab.tasks;
  return tokenTaskModel.checkTabRed(1) ? Tab.season : undefined;
}

linkModel.register(Module.battlePass, { openView: TokenTaskMainView });
