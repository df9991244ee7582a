import { beforeEach, expect, test, vi } from 'vitest';
import { netSender, observer } from '#pub';
import { redMgr } from '#core/red/RedMgr';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import type { Fighter } from '#host/scene/Fighter';
import { sceneOf } from '#host/scene/livePlays';
import { shiftPlay } from '#host/server/limitPlay';
import { roleOf } from '#host/server/login';
import { clock } from '#host/world/clock';
import { familyModel } from '#module/guild/FamilyModel';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { FLAG_TAKEN, STATUE_BROKEN } from './events.ts';
import { sgzdModel } from './SgzdModel.ts';
import { WarStage } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['result', 'guild', 'chat'] });
useField();
beforeEach(() => void game.unlock());

const { sceneModel, logicModel, crsModel } = sgzdModel;
const WORTH = 10;

/** Into a war; the others leave. */
function enter() {
  shiftPlay(game.player.world, LimitType.guildWar);
  netSender.c_4706();
  game.frames(1000);
  const scene = sceneOf(game.player)!;
  for (const one of scene.all) if (!one.entry && !one.player) scene.remove(one);
  return { scene, hero: scene.fighterOf(game.player)! };
}
/** On to the flags. */
function breakStatue() {
  const { scene, hero } = enter();
  game.frames(20_000);
  scene.combat.kill(scene.get(sceneModel.statueId)!, hero);
  game.frames(1500);
  return { scene, hero };
}
/** The hero stands at a flag and attacks it. */
function siege(hero: Fighter, flagId: number): void {
  const scene = sceneOf(game.player)!;
  for (let times = 0; times < 8; times++) {
    scene.description.hit!(scene, hero, scene.get(flagId)!, 0);
    clock.step(700);
  }
  game.frames(300);
}

test('the war waits, then the statue has to fall, then a flag is taken, defended and given up', () => {
  const broken = vi.fn();
  const taken = vi.fn();
  observer.on(STATUE_BROKEN, broken, game);
  observer.on(FLAG_TAKEN, taken, game);
  const { scene, hero } = enter();
  expect([userModel.playsType, sceneModel.status]).toEqual([Play.guildWar, WarStage.waiting]);
  game.frames(20_000);
  expect([sceneModel.status, scene.get(sceneModel.statueId)?.isDead]).toEqual([WarStage.statue, false]);
  scene.combat.kill(scene.get(sceneModel.statueId)!, hero);
  game.frames(1500);
  expect([sceneModel.status, sceneModel.flagsInfos.length, broken.mock.calls.length]).toEqual([
    WarStage.flags,
    6,
    1,
  ]);

  const { tempId } = sceneModel.flagsInfos[0]!;
  siege(hero, tempId);
  expect(sceneModel.getMyFamilyHoldFLags()).toMatchObject([{ tempId, familyId: familyModel.familyId }]);
  expect([taken.mock.calls.length, sceneModel.getFlagInfo(tempId)!.status]).toEqual([1, 0]);
  expect(sceneModel.myScore).toBeGreaterThan(WORTH);

  netSender.c_4769(tempId);
  game.frames(300);
  expect([sceneModel.getMyFamilyHoldFLags().length, taken.mock.calls.length]).toEqual([0, 1]);
});

test('a guild holds three flags at most', () => {
  const { hero } = breakStatue();
  for (const { tempId } of sceneModel.flagsInfos.slice(0, 4)) siege(hero, tempId);
  expect(sceneModel.getMyFamilyHoldFLags()).toHaveLength(3);
});

test('the server keeps out whoever has no guild, comes too early, or has just left', () => {
  const { player } = game;
  const role = roleOf(player);
  const { guild } = role;
  const tries = (): boolean => {
    netSender.c_4706();
    game.frames(500);
    return userModel.playsType === Play.guildWar;
  };
  shiftPlay(player.world, LimitType.guildWar, 3_600_000);
  expect(tries()).toBe(false);
  shiftPlay(player.world, LimitType.guildWar);
  role.guild = undefined;
  expect(tries()).toBe(false);
  role.guild = guild;
  expect(tries()).toBe(true);
  netSender.c_1053();
  game.frames(500);
  expect(tries()).toBe(false);
  game.frames(30_000);
  expect(tries()).toBe(true);
});

test('the guild with the most points at the end holds the domain', () => {
  const { scene, hero } = breakStatue();
  siege(hero, sceneModel.flagsInfos[0]!.tempId);
  scene.end();
  game.frames(300);
  netSender.c_4700();
  netSender.c_4702();
  netSender.c_4704();
  game.frames(100);
  expect([logicModel.lastFamilyId, logicModel.lastFamilyRanks[0]!.familyId]).toEqual([
    familyModel.familyId,
    familyModel.familyId,
  ]);
  expect(logicModel.lastPalyerRanks[0]).toMatchObject({ playerId: userModel.playerid });
});

test('the dot of the war follows the mode', () => {
  const entry = (): boolean => !!redMgr.getKeyState(417);
  const state = { enabled: 1, isEnd: 0, hasFinish: 0, firstShow: 1, rewardEndTime: 0 };
  const match = { matchState: 0, matchTime: 0, inMatch: 0 };
  shiftPlay(game.player.world, LimitType.guildWar, 3_600_000);
  game.frames(500);
  expect(entry()).toBe(false);
  shiftPlay(game.player.world, LimitType.guildWar);
  game.frames(500);
  expect(entry()).toBe(true);

  const send = (info: object): boolean => {
    game.player.send(13_016, { info: { ...state, ...match, ...info } });
    game.frames(500);
    return entry();
  };
  expect([
    send({}),
    send({ firstShow: 0 }),
    send({ matchState: 1 }),
    send({ matchState: 1, inMatch: 1 }),
  ]).toEqual([false, true, false, true]);
  game.player.send(13_006, { state: 2 });
  game.frames(500);
  expect([send({}), !!redMgr.getKeyState(418)]).toEqual([true, true]);
  game.player.send(13_003, { familyId: 7, isNew: 1 });
  game.frames(500);
  expect([entry(), !!redMgr.getKeyState(418), crsModel.myStakeinfo]).toEqual([false, false, { familyId: 7 }]);
  game.player.send(3209, { memberId: userModel.playerid });
  game.frames(500);
  expect(send({ firstShow: 0 })).toBe(false);
});
