import { Container, prepareLetters, resources } from '#engine';
import {
  AppConfig,
  ClientLog,
  earlyMessages,
  fillTexts,
  lanTxt,
  loopMgr,
  NetRsp,
  netSender,
  NetWorkSystem,
  nextTask,
  observer,
  Priority,
  Reconnection,
  unpackJson,
  verControl,
  type VersionTable,
} from '#pub';
import { bindAllRedChecks } from '#core/BaseModel';
import { setConfig, type Packed } from '#core/tables/config';
import { CLIENT_READY } from '#core/events';
import { RechargeUtil } from '#core/pay/RechargeUtil';
import { redMgr } from '#core/red/RedMgr';
import { drawTextsReadably } from '#core/util/readableColours';
import { classNamed } from '#core/views/classes';
import { LAYER, ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { mapModule } from '#scene/map/MapModule';
import { ownTexts } from '../../.gen/ownTexts.ts';

const GAME_ENTERED = 22;
/** The styles of most labels in windows. */
const COMMON_LETTERS = [{ size: 20 }, { size: 22, bold: true, stroke: 1.6 }];
/** Letters for windows that open later are drawn once the world has appeared. */
const LETTERS_DELAY_MS = 4000;

/**
 * The main package's document class. The login package makes it as soon as the opening story allows, and puts it
 * below itself.
 */
export class Main extends Container {
  protected override onAdded(): void {
    void this.start().catch(offerReload);
  }

  /**
   * The order counts: models don't read tables before `CONFIG_READY`, nor each other before `CLIENT_READY`. Between
   * the steps the login package draws its loading screen.
   */
  private async start(): Promise<void> {
    const { tables, pictures } = await loadFiles();
    NetWorkSystem.ins.initCmd();
    await nextTask();
    ui.start(this);
    mapModule.init();
    bindAllRedChecks();
    await nextTask();
    setConfig(tables);
    userModel.initLoginData(globalThis.loginData);
    // On a slow line the pictures arrive while the tables are unpacked.
    await pictures;
    // The server's first state ends with 1007: only then the game is complete.
    NetRsp.ins.on(new FirstState(() => earlyMessages.waitFor(this.enter().catch(offerReload))));
    await earlyMessages.release();
  }

  private async enter(): Promise<void> {
    RechargeUtil.initPltPrices();
    // The login's message with the server's time was held back with the first state, so it is out of date: ask again.
    netSender.c_1016();
    observer.post(CLIENT_READY);
    userModel.clientIsReady = true;
    redMgr.checkAll();
    ClientLog.sendStep(GAME_ENTERED);
    // The main screen would bring the bar at its foot along, but all at once would keep a slow phone busy for too long.
    await nextTask();
    ui.addTo(classNamed('MainBottomView'), null, LAYER.bottom);
    await nextTask();
    ui.prepare(classNamed('MainView'));
    await nextTask();
    // The view posts `MAIN_VIEW_READY` itself.
    ui.addTo(classNamed('MainView'), null, LAYER.main);
    // Digits for the damage of the first hits.
    resources.loadGroup('fight', Priority.figures).catch(() => {});
    loopMgr.once(() => void this.drawLettersAhead(), this, LETTERS_DELAY_MS);
  }

  /** Waits for the field's first pictures, because a slow phone can't do both at once. */
  private async drawLettersAhead(): Promise<void> {
    await resources.queue.settled();
    prepareLetters(Object.values(lanTxt).join(''), COMMON_LETTERS);
  }
}

function offerReload(error: unknown): void {
  ClientLog.sendError(`main package: ${String(error)}`);
  Reconnection.ins.offerReload('加载失败，请检查网络后重试');
}

/** Waits for the end of what the server sends at the login. */
class FirstState {
  constructor(private readonly complete: () => void) {}

  n_1007(): void {
    NetRsp.ins.off(this);
    this.complete();
  }
}

/** The package's resource map and what stands in it: texts, message layouts and the packed tables. */
async function loadFiles(): Promise<{ tables: Packed; pictures: Promise<void> }> {
  const { version_file } = js_gameVars;
  if (version_file) {
    verControl.setVersionCfg(await resources.load<VersionTable>(`res/${version_file}`, { type: 'json' }));
  }
  await resources.loadMap(AppConfig.mainFolder + AppConfig.resVerName, AppConfig.mainFolder);
  // The tables are requested before the pictures, because they still have to be unpacked.
  const tables = resources.load<ArrayBuffer>('config_zzp');
  const pictures = resources.loadGroup('preload');
  // The caller awaits this promise later; until then a failure must not count as unhandled.
  pictures.catch(() => {});
  const [packed] = await Promise.all([
    tables,
    ...['lanJson_json', 'netParam_json', 'effect_json'].map((name) => resources.load(name)),
  ]);
  fillTexts(lanTxt, { ...ownTexts, ...resources.getRes<object>('lanJson_json') });
  drawTextsReadably();
  return { tables: (await unpackJson(packed)) as Packed, pictures };
}
