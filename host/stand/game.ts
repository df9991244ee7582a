import { type Container, resources, setAssetSource, type Stage } from '#engine';
import {
  app,
  AssetAdapter,
  BytesSocket,
  earlyMessages,
  FCMSytem,
  fillTexts,
  loginNetSender,
  netSender,
  NetRsp,
  neverPause,
  observer,
  qufuLanTxt,
  SocketEvent,
} from '#pub';
import type { Msg } from '#protocol/wire';

const MAIN_VIEW_READY = 394;
const LONGEST_NAME = 6;
/** The same address as in the login package, so that its files are loaded only once. */
const loginFolder = (): string => `${js_gameVars.cdnUrl ?? ''}res/qufuResource`;

interface Account {
  uname: string;
  sign: string;
  time: number;
}

/** Logs in with the page's account, and names the player after it if he has no name yet. */
async function login(): Promise<Msg<1004>> {
  const { websocketIp = '', websocketPort, comAskUrl, zoneid, platform } = js_gameVars;
  const { account: name = '' } = js_gameVars as { account?: string };
  const answer = await fetch(`${comAskUrl}?type=login&token=${name}`);
  const { uname, sign, time } = ((await answer.json()) as { data: Account }).data;
  Object.assign(js_gameVars, { uname, sign, time });
  if (js_gameVars.openFcmSys) FCMSytem.ins.init(uname);

  const socket = new BytesSocket(websocketIp, Number(websocketPort));
  loginNetSender.socket = netSender.socket = socket;
  earlyMessages.hold();
  return new Promise((resolve) => {
    const replies = {
      n_1004(reply: Msg<1004>) {
        if (!reply.name) {
          loginNetSender.c_1005(name.slice(0, LONGEST_NAME), 1);
          return;
        }
        NetRsp.ins.off(replies);
        resolve(reply);
      },
      /** Another player has this name. */
      n_1010() {
        loginNetSender.c_1005(Math.random().toString(36).slice(-LONGEST_NAME), 1);
      },
    };
    NetRsp.ins.on(replies);
    socket.on(SocketEvent.open, () => {
      loginNetSender.c_1003(`${uname}.${platform}.${zoneid}`, time, sign, '', null);
    });
    socket.connect();
  });
}

/**
 * Starts the main package without the login screen and the opening story. As in the game, it is loaded after the login,
 * and messages wait for it.
 */
export async function startGame(stage: Stage, loadMain: () => Promise<unknown>): Promise<void> {
  const { resQufuVerName, version = '', versions = {} } = js_gameVars;
  neverPause();
  Object.assign(js_gameVars, versions[version]);
  app.start(stage);
  setAssetSource(new AssetAdapter());
  await resources.loadMap(`${loginFolder()}/${resQufuVerName}`, loginFolder());
  await resources.loadGroup('preload');
  fillTexts(qufuLanTxt, resources.getRes<object>('lanJson_json') ?? {});
  const page = globalThis as unknown as { loginData?: object; zev: { Main: new () => Container } };
  page.loginData = await login();
  await loadMain();
  const ready = new Promise((resolve) => {
    observer.once(MAIN_VIEW_READY, resolve, undefined);
  });
  stage.addChildAt(new page.zev.Main(), 0);
  await ready;
}
