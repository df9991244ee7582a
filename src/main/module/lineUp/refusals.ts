import { ColorUtil, fill, lanTxt } from '#pub';
import { fightMgr } from '#battle/FightModule';
import { ReportBattle } from '#battle/report/ReportBattle';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { answerGoddess } from '#module/goddess/goddessAsks';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { lineUpAsks } from './lineUpAsks.ts';

// The reasons why the player can't change the team.

export const isInGarden = ({ id }: GoddessRow): boolean => !!lineUpAsks.gardenGoddesses()?.includes(id);

/** Whether the goddess can join a team. If not, a toast tells why. */
export function checkCanFight(row: GoddessRow): boolean {
  if (!goddessModel.getGoddessByID(row.id))
    ui.showMsg(fill(lanTxt.k_327, ColorUtil.COLOR_STR[row.quality], row.name));
  else if (isInGarden(row)) ui.showMsg(lanTxt.k_2291);
  else return true;
  return false;
}

answerGoddess({ checkCanFight: (id) => checkCanFight(config.goddess.get(id)!) });

type Refusal = readonly [holds: boolean, text: string];

export const inReplay = (): Refusal => [fightMgr.curBattle instanceof ReportBattle, lanTxt.k_326];
export const inCombat = (): Refusal => [!fightMgr.isLeaveFight, lanTxt.k_2765];

/** Shows the first reason that holds; gives whether there is one. */
export function isRefused(...refusals: readonly Refusal[]): boolean {
  const first = refusals.find(([holds]) => holds);
  if (first) ui.showMsg(first[1]);
  return !!first;
}
