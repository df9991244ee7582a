import { Play } from '../play/playTypes.ts';
import { userModel } from '../player/UserModel.ts';
import { ComUtil } from '../util/ComUtil.ts';

/** Plays with the whole top bar. All others have a low one, because the map below belongs to the fight. */
const OPEN_PLAYS: readonly number[] = [Play.novice, Play.stage, Play.city, Play.stageBoss, Play.encounter];

export const topBarIsWhole = (play = userModel.playsType): boolean => OPEN_PLAYS.includes(play);

/**
 * How much lower everything below the top bar stands in a play. In the mini game the whole bar is taller, to make room
 * for the app's own buttons. Parts that keep their place while other plays hide them pass `Play.stage`.
 */
export const topBarGrowth = (play?: number): number =>
  topBarIsWhole(play) && ComUtil.needMoveTopView() ? 52 : 0;
