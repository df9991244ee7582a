/*
 * Checks the choice of a server for new and returning players, the random names, and how the login
 * loads its files, its layouts and the code of the game. The server tests put a list into the
 * shared `ServerMgr.ins` and then ask `openServer` or `tooLongAway`. The loading tests replace
 * loaders, dialogs and globals of the page, and look at which dialog or step follows. The hook
 * after each test takes back the list, the globals and the spies, so that one test doesn't change
 * the next.
 */
import { hasSkin, resources, stepFrame } from '#engine';
import { fillTexts, NetWorkSystem, qufuLanTxt, Reconnection } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { ServerMgr } from '../net/ServerMgr.ts';
import type { ServerVo } from '../net/ServerVo.ts';
import { loadLoginFiles } from './loginFiles.ts';
import { openServer, tooLongAway } from './newPlayer.ts';
import { QufuMgr } from './QufuMgr.ts';
import { RandomNames } from './RandomNames.ts';

const DAY = 86_400_000;
const NOW = 1000 * DAY;
/**
 * With `days` 0 the `&&` gives a `loginTime` of 0, which `tooLongAway` takes as no known login.
 */
const server = (serverId: number, days = 0, status = 1): ServerVo =>
  ({ serverId, status, loginTime: days && NOW - days * DAY }) as ServerVo;

/**
 * Server 8 is in the list and open, so `openServer` has something to fall back on when the newest
 * server is closed.
 */
const list = (newServerVo?: ServerVo): void => {
  ServerMgr.ins.serverMessge = {
    opendSize: 2,
    size: 2,
    systemTime: NOW,
    serverDicVos: [server(8)],
    ...(newServerVo ? { newServerVo } : {}),
  };
};
afterEach(() => {
  ServerMgr.ins.serverMessge = undefined;
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

// The limit is 14 days when the setting is empty or no number, and at least 7 days otherwise. So
// '3' counts as 7: 8 days away are too many and 6 are not.
test.each([
  ['', 15, true],
  ['', 13, false],
  ['3', 8, true],
  ['3', 6, false],
  ['abc', 13, false],
  ['30', 29, false],
])('closeEnterNew "%s", %i days away: taken to the newest server: %s', (closeEnterNew, days, moved) => {
  vi.spyOn(console, 'log').mockReturnValue();
  vi.stubGlobal('js_gameVars', { closeEnterNew });
  list(server(9));
  expect(tooLongAway(server(1, days))?.serverId).toBe(moved ? 9 : undefined);
  // A player whose own server is the newest one has nowhere to move, however long he was away.
  expect(tooLongAway(server(9, days))).toBeUndefined();
  expect(tooLongAway(server(1))).toBeUndefined();
  // Status 2 closes the newest server, and then even a long absence moves nobody.
  list(server(9, 0, 2));
  expect(tooLongAway(server(1, days))).toBeUndefined();
});

test('new players begin on the newest server while it is open', () => {
  list(server(9));
  expect(openServer()?.serverId).toBe(9);
  list(server(9, 0, 2));
  expect(openServer()?.serverId).toBe(8);
  // A server under maintenance is never chosen.
  ServerMgr.ins.serverMessge!.serverDicVos = [server(8, 0, 2)];
  expect(openServer()).toBeUndefined();
});

test('random names have a part of each group, and fit where they have to', () => {
  // A key can name several groups, so both sexes share 丁丁丁 as their second part. Commas in a value
  // separate the parts to draw from, and the number in the key gives the order in the name.
  const names = new RandomNames({ 'nan_2,nv_2': '丁丁丁', nan_1: '甲乙', nv_1: '丙', nan_3: '戊戊,己' });
  expect(names.getName(1, true)).toBe('丙丁丁丁');
  // Group 3 offers two parts. If both are equally likely, forty draws miss one of them with a
  // chance of 2 in 2^40.
  const men = new Set(Array.from({ length: 40 }, () => names.getName(0, false)));
  expect(men).toEqual(new Set(['甲乙丁丁丁戊戊', '甲乙丁丁丁己']));
  // Now the name has to fit: 甲乙丁丁丁戊戊 with seven characters is refused, and 甲乙丁丁丁己 with six is the
  // only one left.
  for (let i = 0; i < 20; i++) expect(names.getName(0, true)).toBe('甲乙丁丁丁己');
});

test('without its pictures the login says so, and goes on', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(NetWorkSystem.ins, 'initCmd').mockReturnValue();
  vi.spyOn(resources, 'loadMap').mockResolvedValue();
  // Only the group of pictures fails; the other loaders succeed.
  vi.spyOn(resources, 'loadGroup').mockRejectedValue(new Error('down'));
  vi.spyOn(resources, 'load').mockResolvedValue({});
  vi.spyOn(resources, 'getRes').mockImplementation((name) =>
    name === 'lanJson_json' ? { k_1: 'text' } : null,
  );
  // Loading writes into the shared `qufuLanTxt`, which the hook doesn't restore, so the test keeps
  // the former texts and writes them back at its end.
  const before = { ...qufuLanTxt };
  const show = vi.spyOn(Reconnection.ins, 'showAlert').mockReturnValue();
  const start = loadLoginFiles();
  await vi.waitFor(() => expect(show).toHaveBeenCalledOnce());
  // `waitFor` repeats this block until it passes, so each try moves the engine on by one frame.
  await vi.waitFor(() => {
    stepFrame();
    expect(qufuLanTxt).toHaveProperty('k_1', 'text');
  });
  stepFrame();
  expect(await start).toBe(true);
  const [text, button] = show.mock.calls[0]!;
  expect(text).toBe('加载qufuPre 失败');
  const reload = vi.fn();
  vi.stubGlobal('location', { reload });
  button!.exec();
  expect(reload).not.toHaveBeenCalled();
  fillTexts(qufuLanTxt, before);
});

test.each([
  ['no version record', {}],
  ['layouts that are lost', { themeVersJs: 'main.json', main_ver: 'main.js' }],
  ['code without the game in it', { themeVersJs: 'skins.js', main_ver: 'main.js' }],
])('%s: the player can start anew', async (_what, record) => {
  // Reports the scripts as loaded without running any, so the code of the game never turns up in
  // the third case.
  const loadScripts = vi.fn((_files: string[], done: () => void) => done());
  vi.stubGlobal('ud_sdk', { loadScripts });
  vi.stubGlobal('js_gameVars', { version: '1_2', versions: { '1_2': record } });
  vi.spyOn(resources, 'load').mockRejectedValue(new Error('down'));
  vi.spyOn(Reconnection.ins, 'showAlert').mockReturnValue();
  const offer = vi.spyOn(Reconnection.ins, 'offerReload').mockReturnValue();
  new QufuMgr().loadVersionMain();
  await vi.waitFor(() => expect(offer).toHaveBeenCalledOnce());
});

test('layouts that come as scripts reach the kit, each file of them', () => {
  const loadScripts = (files: string[], _done: unknown, progress?: (loaded: number) => void): void => {
    // Each file replaces the same global, and `_done` is never called. The layouts therefore have
    // to be taken at each progress call, or those of the first file would be lost to the second.
    files.forEach((_, i) => {
      vi.stubGlobal('zevLayouts', { [`Script${i}Skin`]: { kids: [] } });
      progress?.(i + 1);
    });
  };
  vi.stubGlobal('ud_sdk', { loadScripts });
  vi.stubGlobal('js_gameVars', { version: '1_2', versions: { '1_2': { themeVersJs: 'a.js,b.js' } } });
  new QufuMgr().loadVersionMain();
  expect([hasSkin('Script0Skin'), hasSkin('Script1Skin')]).toEqual([true, true]);
});

test('the game is made when the last step of its script has run', async () => {
  // The promise stays open until `end` is called, like a script whose last step is still to come.
  let end!: () => void;
  vi.stubGlobal('zev', { packageRun: new Promise<void>((done) => (end = done)) });
  const manager = new QufuMgr();
  const make = vi.spyOn(manager, 'handleAddMainToStage').mockReturnValue();
  manager.loadMain();
  await Promise.resolve();
  expect(make).not.toHaveBeenCalled();
  end();
  await vi.waitFor(() => expect(make).toHaveBeenCalledOnce());
});

// The last column is the number of early runs: one only if there is a single version and its
// layouts could be loaded.
test.each([
  ['all servers use one version', { '1_2': {} }, 1],
  ['a server may use another version', { '1_2': {}, '1_3': {} }, 0],
  ['its layouts did not come', { '1_2': { themeVersJs: 'main.json' } }, 0],
])('%s: the code of the game runs ahead %i times', async (_case, versions, times) => {
  vi.stubGlobal('js_gameVars', { version: '1_2', versions });
  vi.spyOn(resources, 'load').mockRejectedValue(new Error('down'));
  const manager = new QufuMgr();
  const run = vi.spyOn(manager, 'loadVersionMain').mockReturnValue();
  await manager.prepare();
  expect(run).toHaveBeenCalledTimes(times);
});
