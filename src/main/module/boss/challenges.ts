import { Module } from '#core/jumps/modules';
import { fill, lanTxt, type Markup, request } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { IdleTypes } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { getLvstring } from '#core/player/levelText';
import { ui } from '#core/views/UIMgr';
import { bossModel, PersonalState } from './BossModel.ts';
import { teamBossModel, TeamStatus } from './TeamBossModel.ts';

// The player's taps on the three kinds of bosses: each starts the fight, or tells why it can't.

/** Whether the player is in no other fight; else he is told so. */
function isFree(): boolean {
  const atHome = IdleTypes.includes(userModel.playsType);
  if (!atHome) ui.showMsg(lanTxt.bossBusy);
  return atHome;
}

export function challengeWorldBoss(id: number): void {
  if (!bossModel.worldBossData?.worldCount) return ui.showMsg(lanTxt.bossNoChallenge);
  if (!isFree() || ComUtil.checkBagFull()) return;
  if (bossModel.bossCanOperate(id)) bossModel.challenge(id);
  else ui.showMsg(bossModel.bossCanOperate(id, true) ? lanTxt.bossCityAttacked : lanTxt.k_835);
}

/** False while the partner is missing. */
export function challengeTeamBoss(): boolean {
  const { status } = teamBossModel;
  if (status === TeamStatus.usedUp) ui.showMsg(lanTxt.bossNoChallenge);
  else if (status === TeamStatus.alone) ui.showMsg(lanTxt.bossInviteFirst);
  else if (isFree()) request(1206).c_3052();
  return status !== TeamStatus.alone;
}

/** What the player lacks for the next personal boss. */
function whyNoPersonalBoss(): string | Markup {
  const next = bossModel.nearPersonBosses.find(({ id }) => !bossModel.passList.includes(id));
  if (!next) return lanTxt.bossAllBeaten;
  return bossModel.getPersonBossInfo(next.id) === PersonalState.levelMissing
    ? fill(lanTxt.bossNeedsLevel, getLvstring(next.groupLevel))
    : fill(lanTxt.bossNeedsStage, next.power);
}

/** Starts the fight against the next personal boss, or tells what the player lacks for it. */
export function enterPersonalBoss(): void {
  if (!ModuleOpenUtil.checkModuleOpenById(Module.personalBoss, true)) return;
  const id = bossModel.readyPersonBoss;
  if (!id) ui.showMsg(whyNoPersonalBoss());
  else if (isFree() && !ComUtil.checkBagFull()) bossModel.startPersonBossFight(id);
}
