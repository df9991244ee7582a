/*
 * Tests the rules of the stages without their screens: messages and questions go in, and the
 * expectations read the model, the answers and the requests that were sent. Frames and game time
 * advance only when a test asks for it. The model is shared by the tests, so most set the progress
 * they need themselves.
 */
import { stepFrame } from '#engine';
import { netSender, observer } from '#pub';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { battleAsks } from '#battle/asks';
import { playOf } from '#battle/play/playRecords';
import { conditionValue } from '#core/conditions/conditionValues';
import { Play } from '#core/play/playTypes';
import { Table } from '#core/tables/Table';
import { config } from '#core/tables/config';
import { taskModel } from '#module/quest/TaskModel';
import '#module/chronicle/JigsawModel';
import { userModel } from '#core/player/UserModel';
import type { Role } from '#scene/unit/Role';
import { RoleType } from '#scene/unit/RoleInfo';
import { map } from '#scene/world';
import { mainAsks } from '#core/mainScreen/asks';
import { CHAPTER_REACHED } from './events.ts';
import { portModel } from './PortModel.ts';

const game = useGame(import.meta.dirname);
// The model outlives a test, and tests that toggle the automatic challenge rely on its being off.
beforeEach(() => {
  portModel.autoFightBoss = false;
  game.sent.length = 0;
});
afterEach(() => void vi.restoreAllMocks());

/**
 * Sends the client a progress message with `wavePass` stages passed, as the server would; `more`
 * replaces single fields.
 */
const progress = (wavePass: number, more: object = {}): void =>
  game.player.send(1202, {
    info: { portId: 2, waveCount: 0, killCount: 0, wavePass, lastRewardedPass: 0, ...more },
  });

/** Puts monsters on the map, each with its row of the monster table and its hit points. */
function field(units: readonly (readonly [id: number, hp: number])[]): void {
  // The place in `units` is the id of the target, which is how `hits` meets its monsters; other
  // ids give null.
  vi.spyOn(map.units, 'getRole').mockImplementation((id) => {
    const [row, curHp] = units[Number(id)] ?? [];
    return (row ? { isMonster: true, curHp, roleInfo: { basicInfo: { id: row } } } : null) as never;
  });
}
const hits = (...hurts: number[]) =>
  hurts.map((hurt, target) => ({ target, hurt, type: 1, attributeHurt: 0, remain: 0, state: 0 }));

test('kills lead through the waves to the boss, whose defeat opens the next stage', () => {
  vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(Play.stage);
  const boss = battleAsks.bossToChallenge()!.id;
  battleAsks.challenge(boss);
  expect(userModel.portGroupId).toBe(2);
  for (let wave = 0; wave < 3; wave++) {
    const { monsterCfg, count, isBoss } = battleAsks.wave()!;
    expect([battleAsks.waveIndex(), isBoss, portModel.canPassNext()]).toEqual([wave, false, false]);
    field([[monsterCfg.id, 10]]);
    // The mocked monster keeps its 10 hit points, so each hit of 10 counts as another kill.
    for (let i = 0; i < count; i++) battleAsks.killMonsters(undefined, hits(-10));
    // Reports leave one a frame, so the kills need frames before the next wave can be read.
    stepFrame();
    stepFrame();
  }
  expect([portModel.canPassNext(), portModel.kills]).toEqual([true, { progress: 26, total: 26 }]);
  vi.spyOn(Math, 'random').mockReturnValue(0.5);
  // The first challenge was refused without a word.
  game.frames(3000);
  battleAsks.challenge(boss);
  // Report that the player has seen the fight to its end.
  netSender.c_1207(1);
  expect([mainAsks.stage()!.number, mainAsks.stage()!.progress, conditionValue('PASS')]).toEqual([2, 0, 2]);
});

test('the server is told once for each kind of monster that has fallen, one report a frame', () => {
  const play = vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(Play.stage);
  // Targets 0, 1 and 2 fall to the first hits, target 3 keeps 40 of its 50 points, and the sixth
  // hit finds no monster. Monster 999 appears in no report.
  field([
    [3, 10],
    [1, 10],
    [3, 10],
    [3, 50],
    [999, 1],
  ]);
  const all = hits(-10, -12, -10, -10, -10, -10);
  battleAsks.killMonsters(undefined, all);
  // Target 0 falls once more, which makes three of monster 3 with the two from the call before.
  battleAsks.killMonsters(undefined, hits(-10));
  battleAsks.killMonsters({ roleType: RoleType.robot } as Role, all);
  play.mockReturnValue(Play.city);
  battleAsks.killMonsters(undefined, all);
  expect(game.sentOf('c_1203')).toHaveLength(1);
  stepFrame();
  stepFrame();
  expect(game.sentOf('c_1203')).toEqual([
    ['c_1203', 1, 1],
    ['c_1203', 3, 3],
  ]);
});

test('chapters only rise; a new one calls the hero back to the stages from elsewhere', () => {
  const reached = vi.fn();
  observer.on(CHAPTER_REACHED, reached, reached);
  vi.spyOn(userModel, 'playsType', 'get').mockReturnValue(Play.city);
  // As before the login: the first progress then reaches chapter 1 without calling the hero back,
  // so three chapters lead to only two requests.
  portModel.chapterId = 0;
  for (const passed of [0, 6, 7, 3]) progress(passed);
  progress(18, { lastRewardedPass: 18 });
  observer.off(CHAPTER_REACHED, reached, reached);
  expect(reached.mock.calls).toEqual([[1], [2], [3]]);
  expect(game.sentOf('c_1051')).toEqual([
    ['c_1051', 2],
    ['c_1051', 2],
  ]);
});

test('a beginner who is too weak for the next stages challenges no more by itself', () => {
  mainAsks.toggleAuto();
  progress(3);
  expect(mainAsks.stage()!.isAuto).toBe(true);
  userModel.combat = 100;
  progress(8);
  expect(mainAsks.stage()!.isAuto).toBe(false);
});

test('after a loss against the boss the hero challenges no more by itself', () => {
  mainAsks.toggleAuto();
  vi.spyOn(netSender, 'c_1207').mockReturnValue();
  const end = (result: number): boolean => {
    playOf(Play.stageBoss).reportEnd!(result, 1, false);
    return mainAsks.stage()!.isAuto;
  };
  // The victory has to be evaluated first, since the loss switches the setting off.
  expect({ afterVictory: end(0), afterLoss: end(1) }).toEqual({ afterVictory: true, afterLoss: false });
});

test('behind the last stage of the tables the last waves go on', () => {
  progress(500);
  expect(portModel.getPortMonster()).toMatchObject({ count: 8, limit: 4, refresh: true });
  expect(portModel.getHangUpNum(500)).toBeGreaterThan(portModel.getHangUpNum(1));
});

test('a stage waits for its task of the main quest, and names the boss of a boss task', () => {
  const task = { id: 160, type: 2, target: 4, name: '击败{0}' };
  const { taskPort, task: tasks } = config;
  // The tables are shared by the tests, so the originals are put back even when an expectation
  // fails.
  onTestFinished(() => void Object.assign(config, { taskPort, task: tasks }));
  Object.assign(config, { taskPort: new Table([{ id: 1, chapter: 1, task: 160 }]), task: new Table([task]) });
  taskModel.taskId = 160;
  expect(battleAsks.nextStageLock()).toBe(`请先完成主线任务：击败${portModel.getPortBoss(4)!.name}`);
  taskModel.taskId = 161;
  expect(battleAsks.nextStageLock()).toBe('');
});

test.each([
  [[], 0],
  [[4, 12, 8], 3],
])('the chips %j give the bonus skill at level %i', (chips, level) => {
  // The skill keeps its id at level 0, and three chips make level 3.
  game.player.send(5201, { chips });
  expect([portModel.getPortSkill().id, mainAsks.stage()!.skillLevel]).toEqual([7601, level]);
});

test('the run of stages towards a chip remembers the chip before it', () => {
  const seen = [0, 5, 8, 9].map((passed) => {
    progress(passed);
    return [portModel.curRwd.progress, portModel.curRwd.total, portModel.lastJigsawId];
  });
  // The first run covers stages 1 to 6 and the next one 7 to 18, so 8 passed stages are 8 - 6 = 2
  // of 12.
  expect(seen).toEqual([
    [0, 6, 1],
    [5, 6, 1],
    [2, 12, 1],
    [3, 12, 1],
  ]);
  progress(18);
  expect([portModel.curRwd.jigsawId, portModel.lastJigsawId]).toEqual([9, 5]);
});

test('waves are numbered through the stages', () => {
  // With three waves to a stage, wave 18 ends stage 6 and wave 55 begins stage 19. Wave 99,999
  // lies behind the tables and gives the last stage, 330.
  expect([1, 3, 4, 18, 19, 55, 99_999].map((wave) => portModel.getDGByXG(wave))).toEqual([
    1, 1, 2, 6, 7, 19, 330,
  ]);
  expect([1, 5, 4].map((monster) => portModel.initM2P().firstWaveOf.get(monster))).toEqual([1, 4, 6]);
});
