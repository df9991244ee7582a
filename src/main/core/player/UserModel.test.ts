/*
 * Drives a player model with hand-made server messages and checks what comes out: bus events,
 * calls to the channel, and the steps given to the scene and battle. Each test gets a new model,
 * while the host mock, the log and the play hooks are shared by the module and have to be reset
 * between tests. Delayed effects run only when stepFrame moves the loop on, so a test steps time
 * before it expects them.
 */
import { stepFrame } from '#engine';
import { observer } from '#pub';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import type { Msg } from '#protocol/wire';
import { setConfig } from '../tables/config.ts';
import { CURRENCY_CHANGED, LEVEL_CHANGED, MAP_READY, PLAY_CHANGED, STATE_AGAIN } from '../events.ts';
import { playHooks, type PlayBattle, type PlayScene } from '../play/playHooks.ts';
import { COMBAT_ROSE, UserModel } from './UserModel.ts';

const host = vi.fn();
/**
 * Drops the call's name and keeps its arguments, one array per call.
 */
const told = (name: string) => host.mock.calls.filter(([call]) => call === name).map(([, ...args]) => args);
let user: UserModel;
/** What the scene, the battle and the bus are told, in order. */
const log: unknown[][] = [];

beforeAll(() => {
  setConfig({
    tables: {
      portGroup: [
        { id: 5, mapType: 2, mapId: [{ key: 70, value: 700 }] },
        { id: 6, mapType: 8, mapId: [{ key: 80, value: 800 }] },
      ] as never,
    },
  });
});
beforeEach(() => {
  user = new UserModel();
  log.length = 0;
  vi.stubGlobal('plt', { platform: { call: host, getProp: () => undefined } });
  vi.spyOn(console, 'log').mockReturnValue();
  for (const id of [MAP_READY, PLAY_CHANGED, CURRENCY_CHANGED, LEVEL_CHANGED]) {
    // Registered with the user as target, so that rmvByTar(user) later removes these listeners
    // together with the one from the model's constructor.
    observer.on(id, (...args: unknown[]) => log.push([id, ...args]), user);
  }
});
afterEach(() => {
  playHooks.scene = playHooks.battle = null;
  observer.rmvByTar(user);
  host.mockClear();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});

/**
 * A skillPer of 2500 gives the factor 2500 / 10000 + 1 = 1.25, which the combat test checks at its
 * end.
 */
const power = (value: number) =>
  user.n_1020({ power: value, basePower: 0, skillPer: 2500 } as unknown as Msg<1020>);
const level = (value: number) => user.n_1021({ level: value } as unknown as Msg<1021>);

test('only a rise of the combat power that was shown is celebrated, and a lock holds it back', () => {
  const rises: number[][] = [];
  user.on(COMBAT_ROSE, (...steps: number[]) => rises.push(steps));
  power(1000);
  stepFrame(200);
  power(1200);
  stepFrame(99);
  expect(rises).toEqual([]);
  stepFrame(1);
  expect(rises).toEqual([[1000, 1200]]);
  // A fall is taken over at once as the shown value, so the next rise counts from 900, not from
  // 1200.
  power(900);
  user.lockPowerChange(5200);
  power(1000);
  // Still compared with the shown 900, since 1000 has not been displayed yet. The two rises end as
  // one report, 900 to 1100, after the full 5200 ms.
  power(1100);
  stepFrame(5100);
  expect(rises).toHaveLength(1);
  stepFrame(100);
  expect(rises[1]).toEqual([900, 1100]);
  expect(user.baseSkillCombat).toBe(1.25);
});

test('what changed while the connection was lost is told once it is back', () => {
  const state = (id: number, num: number) =>
    ({ notify: 0, infos: [{ id, num, changeNum: 0, operate: 0 }] }) as unknown as Msg<1026>;
  user.n_1026(state(1, 30));
  user.n_1026(state(2, 8));
  // Counts that arrive before clientIsReady are stored but not noted as missed, so the flag is set
  // only after the first two messages.
  Object.assign(user, { level: 34, clientIsReady: true });
  user.n_1004({ level: 35 } as Msg<1004>);
  user.n_1026(state(1, 25));
  user.n_1026(state(2, 8));
  observer.post(STATE_AGAIN);
  // The first post empties the set of missed ids, so the second adds nothing. Currency 2 is absent
  // too, as its count stayed 8.
  observer.post(STATE_AGAIN);
  expect([user.level, log]).toEqual([35, [[LEVEL_CHANGED], [CURRENCY_CHANGED, 1, 0, 25, 0]]]);
});

test('a level is told to the channel once, and only while the hero can be seen', () => {
  const playUpLvlEffect = vi.fn();
  user.level = 34;
  // Without a hero the model posts the event but returns before it calls the channel.
  level(35);
  expect(told('roleLvlUp')).toEqual([]);
  playHooks.scene = { hero: { playUpLvlEffect } } as unknown as PlayScene;
  level(36);
  // The repeated level still posts LEVEL_CHANGED, which makes three in the log, but is not told to
  // the channel again.
  level(36);
  // The effect is put off to the next frame.
  stepFrame();
  expect(told('roleLvlUp').map(([, lv]) => lv)).toEqual([36]);
  expect(playUpLvlEffect).toHaveBeenCalledOnce();
  expect(log).toEqual([[LEVEL_CHANGED], [LEVEL_CHANGED], [LEVEL_CHANGED]]);
});

test('diamonds reach the channel even when the bus is not told', () => {
  const bounty = vi.fn();
  user.onCurrency(50, bounty);
  const infos = [1, 50].map((id) => ({ id, num: 30, changeNum: 5, operate: 9 }));
  user.n_1026({ infos, notify: 0 } as unknown as Msg<1026>);
  expect([told('flushData').length, told('currencyChange').length, log.length]).toEqual([1, 0, 0]);
  expect(told('flushData')[0]).toEqual([expect.objectContaining({ money: 30, familyId: 0 })]);
  expect(bounty).toHaveBeenCalledExactlyOnceWith(30, 50);
  user.currencyChange(infos[0], true);
  expect(log).toEqual([[CURRENCY_CHANGED, 1, 5, 30, 9]]);
  expect(told('currencyChange')).toEqual([[{ change_num: 5, action_type: 9 }]]);
});

test('an account without a role is a new player', () => {
  user.initLoginData({ name: '' } as never);
  expect([user.isFirstLogin, told('setUserCloudStorage').length]).toEqual([true, 0]);
});

function playground(): void {
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      void log.push([name, ...args]);
  playHooks.scene = { hero: null, leave: note('leave'), changeMap: note('map') };
  playHooks.battle = {
    enter: note('enter'),
    exit: note('exit'),
    resetAnger: note('reset'),
    clearSkills: note('clear'),
  } satisfies PlayBattle;
}

test.each([
  // The present play starts anew.
  [2, [['leave'], ['map', 2], [MAP_READY], ['reset'], ['enter', 1], ['clear']]],
  // Where the server owns the scene it also brings the map.
  [7, [['leave'], ['enter', 3], ['clear']]],
  [42, [['leave'], ['enter', 6], ['clear']]],
  [8, [['leave'], ['map', 8], [MAP_READY], ['reset'], ['exit'], ['clear']]],
])('from play 2 to play %i', (play, steps) => {
  user.playsType = 2;
  playground();
  // Setting play 2 has already posted events, which must not count as steps of the change under
  // test.
  log.length = 0;
  user.playsType = play;
  expect(log).toEqual([...steps, [PLAY_CHANGED, 2, play]]);
});

test('a play brings its stage group; a look at the war keeps the one before', () => {
  const enter = (portId: number, battleType: number) => {
    user.n_1052({ portId, battleType } as unknown as Msg<1052>);
    return [user.portGroupId, user.pId, user.playsType];
  };
  expect(enter(5, 2)).toEqual([5, 700, 2]);
  // The war preview changes only the play; group 5 and its 700 stay.
  expect(enter(6, 26)).toEqual([5, 700, 26]);
  // No row has the id 99, so the row is found by map type 8 and gives 800, while portGroupId still
  // takes 99. With type 9 neither search succeeds and pId falls to 0.
  expect(enter(99, 8)).toEqual([99, 800, 8]);
  expect(enter(99, 9)).toEqual([99, 0, 9]);
});
