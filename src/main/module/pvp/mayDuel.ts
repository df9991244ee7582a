import { lanTxt } from '#pub';
import { config } from '#core/tables/config';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';

const FREE_PLAYS: readonly number[] = [Play.stage, Play.city, Play.stageBoss, Play.house];
/** The `sysMSG` row for plays that a duel can't interrupt. */
const NOT_HERE = 9;

/** Whether the player is in a play that a duel may interrupt. */
export const isFreeToDuel = (): boolean => FREE_PLAYS.includes(userModel.playsType);

/** Like `isFreeToDuel`, with a toast for the player if he isn't. */
export function mayDuel(): boolean {
  if (isFreeToDuel()) return true;
  ui.showMsg(config.sysMSG.get(NOT_HERE)?.des ?? '', [lanTxt.k_383]);
  return false;
}
