/*
 * Shows one feature's reward with a button to claim it. The window holds no state of its own:
 * `showState` reads the model again whenever gifts change, and `claim` sends the request.
 */
import { lanTxt, observer, request } from '#pub';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { MODULE_GIFTS_CHANGED } from '../events.ts';
import { moduleGiftModel } from '../ModuleGiftModel.ts';
import type { ModuleGiftRow } from '../tables.ts';

const PLAIN_REWARD = 0;

/** The gift of one feature. */
export class ModuleGiftBoxTipsView extends View('ModuleGiftBoxTipsSkin') {
  override onOpen({ id, moduleId, reward }: ModuleGiftRow): void {
    this.bgView.title = config.menu?.get(moduleId)?.name ?? '';
    this.list_rwd.setDataArr(reward);
    this.btnGet.clk(() => this.claim(id), this);
    observer.on(MODULE_GIFTS_CHANGED, () => this.showState(id), this, true);
  }

  /**
   * A claimed gift is never ready, since `checkShowRedById` already rules it out. An unclaimed one
   * keeps its button while the feature is locked, but with another label and no effect.
   */
  private showState(id: number): void {
    const { btnGet } = this;
    const isClaimed = !!moduleGiftModel.getInfo(id)?.isReward;
    const isReady = moduleGiftModel.checkShowRedById(id);
    this.imgHasGet.visible = isClaimed;
    btnGet.visible = !isClaimed;
    btnGet.label = isReady ? lanTxt.k_195 : lanTxt.k_198;
    btnGet.showEffect = isReady;
  }

  /** The server tells a player who comes too early what he lacks. */
  private claim(id: number): void {
    // If the request isn't sent, the window stays open and the player can tap again.
    if (request(4001).c_4003(id, PLAIN_REWARD)) this.close();
  }
}
