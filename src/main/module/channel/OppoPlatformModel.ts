/*
 * Keeps two main screen buttons in step with the player's level and VIP level. `checkFunc` decides
 * on both buttons together, first when the map is ready and then after each change of either
 * level. The red dot follows the shared reward states in `channelRewardModel`, so this model
 * stores none itself.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { LEVEL_CHANGED, MAP_READY, VIP_CHANGED } from '#core/events';
import { BUTTON_ADD, BUTTON_ICON, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { userModel } from '#core/player/UserModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { onChannel, Pid } from './ChannelModel.ts';
import { channelRewardModel } from './ChannelRewardModel.ts';
import { CHANNEL_REWARD_CHANGED } from './events.ts';

const DESKTOP_RED = 324;
const SERVICE_BUTTON = { areaType: 1, resIcon: 'main_btn_vipkf', areaList: 9999 };
const SERVICE_VIP = 9;

/** The VIP level from which the button for customer service is shown. */
export const serviceVip = (): number => Number(js_gameVars.oppoKefuVip || SERVICE_VIP);

/** Buttons that only channel 20 has: a shortcut on the desktop, and customer service for VIP players. */
export class OppoPlatformModel extends BaseModel {
  static ins: OppoPlatformModel | null = null;

  constructor() {
    super();
    // The first instance stays, even if another one is created.
    OppoPlatformModel.ins ??= this;
    observer.once(MAP_READY, this.checkFunc, this);
    for (const event of [LEVEL_CHANGED, VIP_CHANGED]) observer.on(event, this.checkFunc, this);
  }

  override bindRedCheck(): void {
    redMgr.bindCheck(DESKTOP_RED, [CHANNEL_REWARD_CHANGED, LEVEL_CHANGED], this.checkRed, this);
  }
  checkRed(): boolean {
    return channelRewardModel.isReady(Module.otherSaveToDesktop);
  }
  getRewardState(id: number): number {
    return channelRewardModel.getRewardState(id);
  }

  checkFunc(): void {
    observer.post(
      ModuleOpenUtil.checkModuleOpenById(Module.otherSaveToDesktop) ? BUTTON_ADD : BUTTON_REMOVE,
      Module.otherSaveToDesktop,
    );
    // With the default of 9, a player at VIP 8 loses the button and one at VIP 9 gets it.
    if (userModel.vipLv < serviceVip()) {
      observer.post(BUTTON_REMOVE, Module.vipService);
      return;
    }
    const row = config.menu?.get(Module.vipService);
    // The constants are spread last so that they replace the table's area and icon. Without a row,
    // `undefined` is sent as the place.
    observer.post(BUTTON_ADD, Module.vipService, row && { ...row, ...SERVICE_BUTTON });
    // The table of modules may have another picture for the button.
    if (row) observer.post(BUTTON_ICON, Module.vipService, SERVICE_BUTTON.resIcon, row.name);
  }
}

/**
 * Null on other channels, so users must allow for that.
 */
export const oppoPlatformModel = onChannel({ pid: Pid.oppo }, () => new OppoPlatformModel());
