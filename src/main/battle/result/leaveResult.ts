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

/**
 * Leads the player out of the result's play, and back to its module if it has one. If he has gone to another module,
 * which closes the result too, he stays there. Some plays have their own way out.
 */
export function leaveResult(result: ResultVo, leave = (): unknown => netSender.c_1053()): void {
  const moduleId = playOf(result.playsType).backTo?.(result);
  const { isJumping, jumpCount } = linkModel;
  const reopen = (): void => {
    if (moduleId && !isJumping && linkModel.jumpCount === jumpCount) linkModel.doLinkTo(moduleId);
  };
  if (isInPlayOf(result)) {
    // The module opens over the map to which the player returns.
    observer.once(MAP_READY, reopen, null);
    leave();
  } else if (result.isSkip || HOMES.includes(userModel.playsType)) reopen();
}
