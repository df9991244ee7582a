import { httpGet, observer, type ChannelUser } from '#pub';

/** The account is known: the server list can be asked for. */
export const ACCOUNT_KNOWN = 10012;

interface Reply {
  code?: number;
  data?: { uname?: string; sign?: string; userInfo?: ChannelUser; time?: number | string };
}

function read(text: string): Reply | null {
  try {
    return JSON.parse(text) as Reply | null;
  } catch {
    return null;
  }
}

/** The token that came last: the player may have changed the account while an earlier one was being asked about. */
let latest = '';

/** Asks the account service whose token this is, and writes the account into the host settings. */
export function askAccount(token: string, done: (known: boolean) => void): void {
  console.log('请求角色信息');
  latest = token;
  const failed = (why: unknown): void => {
    if (token !== latest) return;
    console.log(`角色信息失败:${String(why)}`);
    done(false);
  };
  const take = (text: string): void => {
    if (token !== latest) return;
    const { code, data } = read(text) ?? {};
    if (code !== 0 || !data?.uname) return failed(code);
    const { uname, sign, userInfo, time } = data;
    Object.assign(js_gameVars, { uname, sign, userInfo, time });
    done(true);
    observer.post(ACCOUNT_KNOWN);
    console.log('请求角色信息成功');
  };
  const url = `${js_gameVars.comAskUrl}?type=login&token=${encodeURIComponent(token)}`;
  httpGet(url, take, null, failed);
}
