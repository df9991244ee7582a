import { AppConfig, callPlt, qufuLanTxt } from '#pub';
import type { JqMgr } from '../story/JqMgr.ts';
import type { RandomNames } from './RandomNames.ts';

/** The values that the login package puts into the namespace `zev`, for all packages. */
interface Names {
  /** The company line of the login screen. */
  companyInfo: string;
  /** The name of a server that has none of its own. */
  gameName: string;
  noticeStr: string;
  /** Missing when the table of name parts could not be had. */
  randNameCfg?: RandomNames;
  /** The opening story, as long as the login package is there. */
  jqMgr?: JqMgr;
}

export const names: Names = { companyInfo: '', gameName: '', noticeStr: '' };

/** Sets values here and in the namespace `zev`, where packages that are loaded later find them. */
export function setNames(values: Partial<Names> & { login?: unknown }): void {
  Object.assign(names, values);
  const page = globalThis as { zev?: object };
  Object.assign((page.zev ??= {}), values);
}

/** The texts that the host page or the channel decides. */
export function readNames(): void {
  const { qufuName, noticeStr } = js_gameVars;
  setNames({
    companyInfo: companyLine(),
    gameName: qufuName || qufuLanTxt.k_32,
    noticeStr: noticeStr || qufuLanTxt.k_5,
  });
}

function companyLine(): string {
  const pid = callPlt('pid');
  if (pid === 11 || pid === 23) return 'Play well, rest well.  Suitable for players aged 12 and above.';
  if (pid === 4 && Number(AppConfig.platform) === 15) return '';
  if (pid === 7 || pid === 9) return qufuLanTxt.k_159 + qufuLanTxt.k_160;
  return pid === 8 ? qufuLanTxt.k_159 + qufuLanTxt.k_161 : qufuLanTxt.k_159;
}
