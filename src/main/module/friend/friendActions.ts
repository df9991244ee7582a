import { Module } from '#core/jumps/modules';
import { lanTxt, netSender } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { wedRoom } from '#module/house/WedRoomModel';
import { gfModel } from './GoodFriendModel.ts';

// What the player can do with another one, from the rows of the lists and from the details.

export function lookAt({ id }: FriendInfo, from: number): void {
  gfModel.gfType = from;
  linkModel.doLinkTo(Module.playerDetails, true, [id]);
}

export async function askToDelete({ id }: FriendInfo): Promise<void> {
  if (await ui.ask(lanTxt.k_1348)) netSender.c_8713(id);
}

/** What `toggleBlock` would do now. */
export const blockLabel = ({ id }: FriendInfo): string =>
  gfModel.checkIsPb(id) ? lanTxt.k_862 : lanTxt.k_1301;

/** Blocks a player, or unblocks him. */
export function toggleBlock({ id, name, head, headFrame, vip, vipCard, level }: FriendInfo): void {
  if (gfModel.checkIsPb(id)) netSender.c_7101([id]);
  else netSender.c_7111(id, name, head, headFrame, Math.max(0, vip), vipCard, level);
}

export function visitHouse({ id, isOpenHouse }: FriendInfo, isCross: boolean): void {
  const { house } = Module;
  if (!ModuleOpenUtil.checkModuleOpenById(house) || !wedRoom.hasHouse) return ui.showMsg(lanTxt.k_2479);
  if (!isOpenHouse) return ui.showMsg(lanTxt.k_2477);
  wedRoom.travel.visit(id, isCross ? 'crossDetails' : 'details');
}
