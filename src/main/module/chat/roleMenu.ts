/*
 * Builds the menu that a chat line offers for its speaker and carries out the player's choice.
 * `roleMenuOf` settles the rows and labels once, and each row keeps its line and hands it to its
 * function on a click. Those functions then send a request, open a view or show a message.
 */
import { Module } from '#core/jumps/modules';
import { callPlt, FunctionVO, lanTxt, netSender } from '#pub';
import type { ChatInfo } from '#protocol/chat';
import type { MenuRow } from '#common/controls/Menu';
import { linkModel } from '#core/jumps/LinkModel';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { asks } from '#scene/asks';
import { chatAsks } from './chatAsks.ts';
import { Channel, chatModel } from './ChatModel.ts';

function look({ senderId, senderName, sex }: ChatInfo): void {
  // A negative id is replaced by the one that `chatModel` finds for the name. Without a usable id,
  // the request goes out with sex and name instead.
  const known = senderId < 0 ? chatModel.getCacheFlaseChat(senderName) : senderId;
  if (known) linkModel.doLinkTo(Module.playerDetails, true, [known]);
  else netSender.c_6603(sex, senderName);
}

/** Blocks a speaker, or unblocks him. */
function toggleBlock(line: ChatInfo): void {
  // The order matters: unblocking comes before the limit, so a player with a full list can still
  // shorten it. The list is asked again here, so the click follows its current state and not the
  // label.
  const { senderId, senderName, head, headFrame, vipLv, vipCard, senderLevel } = line;
  if (senderId === userModel.playerid) ui.showMsg(lanTxt.k_861);
  else if (chatModel.hasPingBi(senderId)) netSender.c_7101([senderId]);
  else if (chatModel.pingBiList.length >= chatAsks.mostBlocked()) ui.showMsg(lanTxt.k_1314);
  else netSender.c_7111(senderId, senderName, head, headFrame, Math.max(0, vipLv), vipCard, senderLevel);
}

function befriend({ senderId }: ChatInfo): void {
  if (asks.friendsFull()) ui.showMsg(lanTxt.k_1342);
  else netSender.c_8707([senderId]);
}

function report({ senderName }: ChatInfo): void {
  openNamed('RewardReportView', { params: [senderName] });
}

/** The menu for the speaker of a line. */
export function roleMenuOf(line: ChatInfo, channel: number): MenuRow[] {
  const row = (label: string, act: (line: ChatInfo) => void) => ({
    label,
    fun: new FunctionVO(() => act(line)),
  });
  const blocked = chatModel.hasPingBi(line.senderId);
  const rows = [row(lanTxt.k_858, look), row(blocked ? lanTxt.k_862 : lanTxt.k_859, toggleBlock)];
  const mayBefriend =
    channel !== Channel.cross &&
    ModuleOpenUtil.checkModuleOpenById(Module.friend) &&
    !asks.isFriend(line.senderId);
  if (mayBefriend) rows.push(row(lanTxt.k_1300, befriend));
  if (callPlt('getHasRwdReport')) rows.push(row(lanTxt.chatReport, report));
  return rows;
}
