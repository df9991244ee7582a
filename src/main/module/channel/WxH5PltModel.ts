/*
 * Keeps the main screen's buttons for four reward modules in step with level and reward state.
 * Events only trigger a recheck, which reads the table, the opening conditions and
 * `channelRewardModel` afresh and posts an add or a remove for each module. No button state is
 * stored here, so a repeated recheck posts the same events again.
 */
import { Module } from '#core/jumps/modules';
import { RewardState } from '#core/items/rewardState';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED, MAIN_VIEW_READY } from '#core/events';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { onChannel, Pid } from './ChannelModel.ts';
import { channelRewardModel } from './ChannelRewardModel.ts';
import { CHANNEL_REWARD_CHANGED } from './events.ts';

const MODULES = [Module.smallClient, Module.countedShare, Module.channelFollow, Module.channelRealName];

/** Keys of red dots. Each is checked with the module's id. */
const RED = [345, 342, 344, 343];

/** The modules of channel 9, each with a reward and a button that disappears once it is claimed. */
export class WxH5PltModel extends BaseModel {
  private isReady = false;

  constructor() {
    super();
    observer.on(MAIN_VIEW_READY, this.mainViewReady, this);
    // The reward event may carry an id, but `checkModules` takes none and goes through all four
    // modules.
    for (const event of [LEVEL_CHANGED, CHANNEL_REWARD_CHANGED]) observer.on(event, this.checkModules, this);
  }

  override bindRedCheck(): void {
    for (const key of RED)
      redMgr.bindCheck(key, [CHANNEL_REWARD_CHANGED], (id: number) => channelRewardModel.isReady(id));
  }

  getStatus(id: number): number {
    return channelRewardModel.getRewardState(id);
  }
  getCount(id: number): number {
    return channelRewardModel.getCount(id);
  }

  private mainViewReady(): void {
    this.isReady = true;
    this.checkModules();
  }
  private checkModules(): void {
    // Level and reward events can come before the main view; they are dropped here, and
    // `mainViewReady` makes up for them.
    if (!this.isReady) return;
    for (const id of MODULES) {
      const shows =
        !!config.channelReward.get(id) &&
        ModuleOpenUtil.checkModuleOpenById(id) &&
        this.getStatus(id) !== RewardState.claimed;
      observer.post(shows ? BUTTON_ADD : BUTTON_REMOVE, id);
    }
  }
}

export const pltWxh5Model = onChannel({ pid: Pid.h5 }, () => new WxH5PltModel());
