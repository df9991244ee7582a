import { AppConfig, callPlt } from '#pub';
import { teamBossModel } from '#module/boss/TeamBossModel';

/** Channels with features of their own, by the number that their adapter gives. */
export const Pid = {
  wechat: 7,
  qq: 8,
  h5: 9,
  korea: 11,
  /** These three are one group. */
  group: [12, 13, 14],
  /** With a member page and a café of its own. */
  members: 15,
  hall: 17,
  oppo: 20,
} as const;

/** The channel that the game runs on. It never changes, so it is asked for once. */
const pid = Number(callPlt('pid'));
const isMini = AppConfig.isMiniGame;

/** Which channels a model is for. */
interface Build {
  readonly pid: number;
  /** It needs the mini game's runtime; otherwise it needs a page. */
  readonly mini?: boolean;
  /** It comes beside the channel's own model, wherever the game runs. */
  readonly extra?: boolean;
}

/**
 * Makes a channel's model where the game runs on that channel. Anywhere else there is none: it would listen, mark
 * buttons and answer in another one's place.
 *
 *     export const qqHallModel = onChannel({ pid: Pid.hall }, () => new QQHallModel());
 */
export const onChannel = <M>(build: Build, make: () => M): M | null =>
  build.pid === pid && (build.extra || !!build.mini === isMini) ? make() : null;

/** Pages whose channel has a model of its own; all others share one. */
const OWN_MODEL: readonly number[] = [Pid.h5, Pid.hall, Pid.oppo];
export const onAnyOther = <M>(make: () => M): M | null => (isMini || OWN_MODEL.includes(pid) ? null : make());

// Friends come through links, which only mini games follow.
if (isMini) teamBossModel.pltOpen = true;
