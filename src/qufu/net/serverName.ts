import { callPlt, fixedName, qufuLanTxt, serverNames } from '#pub';

/** Values of `svrTp`. They decide the name of all servers up to the number `canOpenSvr`. */
const PIONEER = 4;
const CHANNEL_TEST = 2;

/** A server's name on the login screen, without its number. */
export function nameOfServer(serverId: number): string {
  const { spSvrName, canOpenSvr, svrTp, qufuName, platform } = js_gameVars;
  if (spSvrName) {
    const name = fixedName(spSvrName, serverId);
    if (name) return name;
  } else if (serverId <= Number(canOpenSvr ?? 0)) {
    if (Number(svrTp) === PIONEER) return qufuLanTxt.k_148;
    if (Number(svrTp) === CHANNEL_TEST) return qufuLanTxt.k_150;
  }
  const own = serverNames.of(serverId);
  if (own) return own;
  return callPlt('pid') === 4 && Number(platform) === 15 ? 'IOS ' : qufuName || qufuLanTxt.k_32;
}
