import { netSender, observer } from '#pub';
import { MAP_READY } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { Play } from '#core/play/playTypes';
import { playOf } from '../play/playRecords.ts';
import type { ResultVo } from './ResultVo.ts';

/** Plays that aren't left after a result. */
const HOMES: readonly number[] = [Play.novice, Play.stage, Play.city];

/** The player is still in the play that the result belongs to: a result may open late. */
export const isInPlayOf = ({ playsType, isSkip }: ResultVo): boolean =>
  !isSkip && playsType === userModel.playsType && !HOMES.includes(playsType);

/** Leads the player out of the result's play, and back to its module if it has one. Some plays have their own way out. */
export function leaveResult(result: ResultVo, leave = (): unknown => netSender.c_1053()): void {
  const moduleId = playOf(result.playsType).backTo?.(result);
  const reopen = (): void => void (moduleId && linkModel.doLinkTo(moduleId));
  if (isInPlayOf(result)) {
    // A new map closes all modules, so this one waits for it.
    if (moduleId) observer.once(MAP_READY, reopen, null);
    leave();
  } else if (result.isSkip || HOMES.includes(userModel.playsType)) reopen();
}
