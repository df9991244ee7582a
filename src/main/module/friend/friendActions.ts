import { lanTxt, netSender } from '#pub';
import type { FriendInfo } from '#protocol/friend';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { friendAsks } from './friendAsks.ts';
import { gfModel } from './GoodFriendModel.ts';

// What rows and the detail can do with a player.

const Module = { details: 67, house: 91 } as const;

export function lookAt({ id }: FriendInfo, from: number): void {
  gfModel.gfType = from;
  linkModel.doLinkTo(Module.details, true, [id]);
}

export async function askToDelete({ id }: FriendInfo): Promise<void> {
  if (await ui.ask(lanTxt.k_1348)) netSender.c_8713(id);
}

export function block({ id, name, head, headFrame, vip, vipCard, level }: FriendInfo): void {
  netSender.c_7111(id, name, head, headFrame, Math.max(0, vip), vipCard, level);
}

export function visitHouse({ id, isOpenHouse }: FriendInfo, isCross: boolean): void {
  const hasHouse =
    ModuleOpenUtil.checkModuleOpenById(Module.house) && moduleTaskModel.moduleIsInOpenList(Module.house);
  if (!hasHouse) return ui.showMsg(lanTxt.k_2479);
  if (!isOpenHouse) return ui.showMsg(lanTxt.k_2477);
  const left = friendAsks.visitedOwner();
  netSender.c_9101(id);
  if (isCross) netSender.c_11120(id);
  else {
    netSender.c_9166(id);
    netSender.c_9108(id);
  }
  if (left) netSender.c_9154(left);
  friendAsks.visitBegan(id);
}
