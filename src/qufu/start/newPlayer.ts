import { callPlt } from '#pub';
import { ServerMgr } from '../net/ServerMgr.ts';
import { isClosed, type ServerVo } from '../net/ServerVo.ts';

const DAY = 86_400_000;
const DEFAULT_DAYS = 14;
const MIN_DAYS = 7;
const OPEN = 1;

/**
 * Whether a new player skips the choice of a server. Players who still have to consent see the login screen anyway,
 * with the server that was chosen for them.
 */
export function enterAtOnce(consentFirst: boolean): boolean {
  const { oldServerList, serverMessge } = ServerMgr.ins;
  const { isFlag, userPrivacy, newUserNotSkipSelectServer } = js_gameVars;
  const isNew = !Object.keys(oldServerList).length;
  if (!isNew || !isFlag || !serverMessge || newUserNotSkipSelectServer) return false;
  const pid = callPlt('pid');
  return !userPrivacy || pid === 7 || pid === 9 || consentFirst;
}

/** The server for new players: the newest open one, because old servers don't accept new roles for ever. */
export function openServer(): ServerVo | undefined {
  const { newServerVo, serverDicVos = [] } = ServerMgr.ins.serverMessge ?? {};
  return newServerVo?.status === OPEN ? newServerVo : serverDicVos.find((server) => !isClosed(server));
}

/** A player who was away for more days than this begins on the newest server. */
function mostDaysAway(): number {
  const { closeEnterNew } = js_gameVars;
  const days = closeEnterNew === undefined || closeEnterNew === '' ? DEFAULT_DAYS : Number(closeEnterNew);
  return Math.max(MIN_DAYS, Number.isNaN(days) ? DEFAULT_DAYS : days);
}

/** The newest server, if the player hasn't been on his own one for a long time. */
export function tooLongAway(own?: ServerVo): ServerVo | undefined {
  const { newServerVo, systemTime = 0 } = ServerMgr.ins.serverMessge ?? {};
  if (!own?.loginTime || !newServerVo || !systemTime || own.serverId === newServerVo.serverId) {
    return undefined;
  }
  const limit = mostDaysAway() * DAY;
  const away = systemTime - own.loginTime;
  const awayFromNewest = newServerVo.loginTime ? systemTime - newServerVo.loginTime : 0;
  if (newServerVo.status !== OPEN || away <= limit || awayFromNewest >= limit) return undefined;
  console.log(`too long last time ${away}`);
  return newServerVo;
}
