import { AppConfig, callPlt } from '#pub';
import { teamBossModel } from '#module/boss/TeamBossModel';

/** Numbers of the channels that have their own features. The channel's adapter knows the number. */
export const Pid = {
  wechat: 7,
  qq: 8,
  h5: 9,
  korea: 11,
  /** These three channels offer the same modules. */
  group: [12, 13, 14],
  /** With a member page and a café of its own. */
  members: 15,
  hall: 17,
  oppo: 20,
} as const;

/** The channel that the game runs on. It can't change while the game runs. */
const pid = Number(callPlt('pid'));
const isMini = AppConfig.isMiniGame;

/** The channel and the kind of build for which a model is needed. */
interface Build {
  readonly pid: number;
  /** The model is for the mini game; without it, for the web page. */
  readonly mini?: boolean;
  /** The model is needed both in the mini game and on the web page. */
  readonly extra?: boolean;
}

/**
 * Creates a channel's model if the game runs on that channel, else returns null. On another channel the model would
 * react to events, mark buttons and receive messages that are not meant for it.
 *
 *     export const qqHallModel = onChannel({ pid: Pid.hall }, () => new QQHallModel());
 */
export const onChannel = <M>(build: Build, make: () => M): M | null =>
  build.pid === pid && (build.extra || !!build.mini === isMini) ? make() : null;

const WITH_OWN_MODEL: readonly number[] = [Pid.h5, Pid.hall, Pid.oppo];
/** Creates the model that all web channels without a model of their own share. */
export const onAnyOther = <M>(make: () => M): M | null =>
  isMini || WITH_OWN_MODEL.includes(pid) ? null : make();

// Friends are invited to a team by links, which work only in mini games.
if (isMini) teamBossModel.pltOpen = true;
