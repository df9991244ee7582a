import { observer } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { conditionValue } from '#core/conditions/conditionValues';
import { config } from '#core/tables/config';
import { VIP_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { asks } from '#scene/asks';
import { GODDESS_ADDED, GODDESS_CHANGED, GODDESS_LEVEL, PLACE_OPENED } from './events.ts';
import { goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import { goddessUpModel } from './GoddessUpModel.ts';

const game = useGame(import.meta.dirname);
afterEach(() => {
  observer.rmvByTar(game);
  userModel.vipLv = 0;
  vi.restoreAllMocks();
});

const team = () => asks.fightGoddesses().map(({ godId }) => godId);
const changed = (id: number, change: object) => {
  const info = { ...goddessModel.getGoddessByID(id)!, ...change };
  game.player.send(1403, { info, addType: 0 });
};

test('two goddesses who change places both stay in the team', () => {
  expect(team()).toEqual([1, 7, 0]);
  game.player.send(1470, { configIds: [7, 1, 0] });
  expect([team(), [1, 7, 4].map((id) => goddessModel.getGoddessByID(id)!.isPlayer)]).toEqual([
    [7, 1, 0],
    [1, 1, 0],
  ]);
  goddessModel.changeGodFightState(1, 0, 1);
  expect([game.sent.at(-1), team()]).toEqual([
    ['c_1469', [1, 0, 0]],
    [1, 0, 0],
  ]);
  goddessModel.changeGodFightState(1, 0, 0);
  expect([team(), goddessModel.getGoddessByID(1)!.isPlayer]).toEqual([[0, 0, 0], 0]);
});

test('a changed goddess stays the same record, and each change has its own event', () => {
  const seen: unknown[] = [];
  for (const event of [GODDESS_ADDED, GODDESS_CHANGED, GODDESS_LEVEL]) {
    observer.on(event, (id?: number) => seen.push([event, id]), game);
  }
  const record = goddessModel.getGoddessByID(7)!;
  changed(7, { level: 13 });
  changed(7, { skin: 5 });
  changed(7, { configId: 9 });
  expect([record.level, record.skin, goddessModel.getGoddessByID(7) === record]).toEqual([13, 5, true]);
  expect(seen).toEqual([
    [GODDESS_LEVEL, undefined],
    [GODDESS_CHANGED, undefined],
    [GODDESS_ADDED, 9],
  ]);
  game.player.send(1401, { info: null, playGodInfo: null });
  expect([goddessModel.getAllGoddess(), conditionValue('GODPOWER')]).toEqual([[], 0]);
});

test('the third place opens with VIP, once', () => {
  const opened = vi.fn();
  observer.on(PLACE_OPENED, opened, game);
  observer.post(VIP_CHANGED);
  expect([0, 1, 2].map((place) => goddessModel.getGodFightPosIsOpen(place))).toEqual([true, true, false]);
  userModel.vipLv = 3;
  observer.post(VIP_CHANGED);
  observer.post(VIP_CHANGED);
  expect(opened).toHaveBeenCalledOnce();
});

test('lists show the team first, then the others, then who can be won now', () => {
  const ids = goddessModel.getSortGodCfgs(1).map(({ id }) => id);
  expect([ids.slice(0, 2).toSorted(), ids.slice(2, 5)]).toEqual([
    [1, 7],
    [5, 4, 2],
  ]);
});

test.each([
  ['below the cap of her stars', 1, {}, true],
  ['at the cap of her stars', 5, {}, false],
  ['at the same level with a star more', 5, { star: 1 }, true],
  ['without the flowers for the next level', 1, { level: 35, star: 4 }, true],
  ['to be won with shards', 2, null, true],
  ['to be won, but not yet', 3, null, false],
])('a goddess %s', (_, id, change, can) => {
  if (change) changed(id, change);
  expect(goddessModel.checkOneGodCanActiveOrUp(id)).toBe(can);
});

test('skills open and grow with levels or stars', () => {
  const grown = (level: number, star: number) =>
    goddessUpModel.getSkillInfos(1, 2, { level, star }).map((skill) => skill.level);
  expect([grown(1, 0), grown(19, 3), grown(60, 5)]).toEqual([
    [1, 0, 0],
    [1, 1, 2],
    [3, 3, 3],
  ]);
  const great = goddessUpModel.getSkillStr(1)[1]!;
  const step = (level: number) => goddessUpModel.getNxtOpenLvl(1, great.skillID, great.type, level);
  expect([step(0), step(1), step(4)]).toEqual([10, 30, 0]);
  expect(goddessStarModel.getMaxLevel(1, 0)).toBe(config.goddess.get(1)!.levelHighest);
});
