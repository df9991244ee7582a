import { Module } from '#core/jumps/modules';
import type { PartsOf } from '#engine';
import { lanTxt } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';

/**
 * The button of the goddess panel that puts a goddess into the team. It's hidden for one whom the player doesn't have.
 */
export function drawTeamButton(button: PartsOf<'GodDessSkin'>['img_fight'], godId: number): void {
  const record = goddessModel.getGoddessByID(godId);
  button.visible = !!record;
  button.label = record?.isPlayer ? lanTxt.k_107 : lanTxt.k_93;
  button.bgIcon = record?.isPlayer ? 'ns_btn_xz_png' : 'ns_btn_cz_png';
}

/**
 * Puts a goddess into the first free place of the team. If there is none, or if she fights already, the line-up opens,
 * where the player decides.
 */
export function joinTeam(godId: number): void {
  const { team } = goddessModel;
  if (team.placeOf(godId)) return void linkModel.doLinkTo(Module.lineUp);
  // A second tap while the first one waits for its answer must do nothing.
  if (team.wanted.includes(godId) || !goddessAsks.checkCanFight(godId)) return;
  const free = team.wanted.findIndex((id, place) => !id && team.isOpen(place));
  if (free >= 0) goddessModel.changeGodFightState(godId, free, 1);
  else linkModel.doLinkTo(Module.lineUp);
}
