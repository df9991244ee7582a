import { Module } from '#core/jumps/modules';
import { fill, HtmlUtil, lanTxt, observer } from '#pub';
import type { ChatMsg } from '#protocol/chat';
import { helpNotices, showHelpNotice } from '#common/notices/FamilyBossMsgView';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { Play } from '#core/play/playTypes';
import { whenIdle } from '#core/play/whenIdle';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { LINE_ARRIVED } from '#module/chat/events';
import { CALLED_BOSS_CHANGED } from '#module/guild/events';
import { familyModel } from '#module/guild/FamilyModel';
import { portModel } from '#module/stage/PortModel';

/** The type of the `sysMSG` row that announces a called boss. */
const BOSS_CALLED = 7;

function calledName(): string | undefined {
  const { bossId } = familyModel.boss.getCalledBoss() ?? {};
  return portModel.getBossCfgByGrp(config.guildBoss?.get(bossId)?.portGroupId ?? 0)?.name;
}

helpNotices.add(BOSS_CALLED, {
  moduleId: Module.guildBoss,
  text: ([caller, , boss]) => fill(lanTxt.k_971, caller, boss),
  body: ([, , name]) =>
    config.guildBoss?.list
      .map(({ portGroupId }) => portModel.getBossCfgByGrp(portGroupId))
      .find((boss) => boss?.name === name)?.res,
  go: () => linkModel.doLinkTo(Module.guildBoss),
  play: Play.calledBoss,
  changed: CALLED_BOSS_CHANGED,
  holds: ([, , name]) => calledName() === name && familyModel.boss.rewardsLeft > 0,
});

/** Calls for help arrive as chat lines, and open as notices. The caller himself gets none. */
function lineArrived({ notice }: ChatMsg): void {
  const type = config.sysMSG.get(notice?.noticeId)?.type ?? 0;
  const call = helpNotices.get(type);
  if (!notice || !call || !ModuleOpenUtil.checkModuleOpenById(call.moduleId)) return;
  // Names in chat lines are escaped for markup.
  const fields = notice.replaces.map((field) => HtmlUtil.unescape(field));
  if (fields[0] === userModel.name) return;
  // In a fight, a tap on the notice would end that fight.
  whenIdle(() => call.holds(fields) && showHelpNotice(fields, type));
}
observer.on(LINE_ARRIVED, lineArrived, null);
