/*
 * Runs fights between the host's scenes and the client's map in one process, and compares what
 * both sides hold afterwards. Shared scenes are entered with enterScene and then driven by frames
 * and by messages from the client, while reports are computed by the host and replayed until their
 * end is announced. Listeners are registered with `game` as their owner, so that one call removes
 * them together.
 */
import { netSender, observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { REPORT_ENDED, UNIT_DIED } from '#battle/events';
import { fightModel } from '#battle/FightModel';
import { Play } from '#core/play/playTypes';
import { tableOf } from '#core/tables/config';
import { combatantOf } from '#host/scene/combatants';
import { enterScene, sceneOf } from '#host/scene/livePlays';
import { equalsOf, monsterOf } from '#host/scene/opponents';
import { type ReportPlay, startReport } from '#host/scene/reportPlays';
import { SharedScene } from '#host/scene/SharedScene';
import { grant } from '#host/server/bag';
import { setTeam } from '#host/server/goddess';
import { petModel } from '#module/pet/PetModel';
import { FALLEN } from '#scene/events';
import { Revival } from '#scene/sync/MapArpgModel';
import type { Goddess } from '#scene/unit/Goddess';
import type { Pet } from '#scene/unit/Pet';
import { map, myPlayer } from '#scene/world';
import { useField } from '#test/field';
import { useGame } from '#test/game';

const game = useGame(import.meta.dirname);
useField();

test('the hero walks up to a boss, fights it beside its goddesses, falls, and rises where it came in', () => {
  const monster = monsterOf(6, 100, { hp: 99, att: 6 });
  const robots = equalsOf(game.player, 1).map((person) => ({ person }));
  const scene = new SharedScene({ playType: Play.worldBoss, monsters: [{ monster }], robots });
  // The scene has to be entered before the player's fighter and its companions can be looked up in
  // it.
  enterScene(game.player, scene);
  const [boss, own] = [scene.monsters[0]!, scene.fighterOf(game.player)!];
  expect(own.companions.map(({ id }) => map.units.getRole(id)?.isGoddess)).toEqual([true, true]);
  expect(map.units.getRoleGoddessIds(robots[0]!.person.id)).toEqual(robots[0]!.person.team);

  const fallen = vi.fn();
  observer.on(FALLEN, fallen, game);
  game.frames(100);
  map.touch.touchUnitId = boss.id;
  // Steps by a second until the hero is dead, but for 60 seconds at most, so a fight without an
  // end fails in the checks below instead of hanging.
  for (let second = 0; second < 60 && !myPlayer!.isDead; second++) game.frames(1000);
  observer.rmvByTar(game);
  expect(fallen).toHaveBeenCalledWith(own.id, boss.id);
  expect(fightModel.dieDetails).toMatchObject([{ id: boss.id, name: boss.name, kill: 1 }]);
  // The hero has done damage, and the client shows the same health for the boss as the host has.
  expect([boss.hurtBy(own.id) > 0, map.units.getRole(boss.id)!.curHp]).toEqual([true, boss.hp]);
  // A precision of -1 allows a difference of less than 5, since the client's unit and the host's
  // fighter need not stand on exactly the same spot.
  expect([myPlayer!.x, myPlayer!.y]).toEqual([
    expect.closeTo(own.place.x, -1),
    expect.closeTo(own.place.y, -1),
  ]);

  netSender.c_1072(Play.worldBoss, Revival.now);
  expect([myPlayer!.isDead, myPlayer!.curHp, myPlayer!.x]).toEqual([false, own.maxHp, own.home.x]);
  // Damage from before the fall is kept as the base, so that only blows after the revival can
  // raise it.
  const hurt = boss.hurtBy(own.id);
  map.touch.touchUnitId = boss.id;
  game.frames(3000);
  expect(boss.hurtBy(own.id)).toBeGreaterThan(hurt);
});

test('whom the player chooses in a shared scene comes there at once', () => {
  enterScene(game.player, new SharedScene({ playType: Play.city }));
  const own = sceneOf(game.player)!.fighterOf(game.player)!;
  const there = () => own.companions.map(({ id }) => map.units.getRole<Goddess | Pet>(id)?.cfgId);
  const [first, second] = there();
  // Only the first place changes: 5 replaces `first`, while `second` stays and must not be lost.
  setTeam(game.player, [5, second!]);
  expect([there(), map.units.getFightGoddesByCfgId(first!)]).toEqual([[5, second], undefined]);
  expect(map.units.getFightGoddesByCfgId(5)!.avatar.parent).toBe(map.scene.avatarScene);
  grant(game.player, tableOf('pet')!.get(1)!['itemId'] as string);
  netSender.c_10354(1);
  // The pet's id can be read from the model only once the message before has given the player that
  // pet.
  netSender.c_10367(petModel.getPetInfoByCfgId(1)!.petId);
  expect([there().at(-1), map.units.getFightPet()!.avatar.parent]).toEqual([1, map.scene.avatarScene]);
  game.frames(2000);
  expect(there()).toEqual([5, second, 1]);
});

/**
 * Functions, because the table of cases is built before a test runs, while `game.player` is read
 * only when a case calls them.
 */
const pack = () => [1, 2, 3].map((rowId) => monsterOf(rowId, 60));
const rival = () => combatantOf(game.player.world.robots.at(-1)!);

test.each<[string, () => ReportPlay]>([
  ['monsters in waves', () => ({ playType: Play.goddessTrial, waves: [pack(), pack()] })],
  ['another player', () => ({ playType: Play.arena, waves: [[rival()]] })],
  [
    'goddesses alone',
    () => ({ playType: Play.tarot, group: 1, attackers: [monsterOf(6, 200)], waves: [pack()] }),
  ],
])('a report of the host is replayed to its end: %s', (_name, play) => {
  game.withhold('c_2503', 'c_3310');
  const [ended, died] = [vi.fn(), vi.fn()];
  observer.on(REPORT_ENDED, ended, game);
  observer.on(UNIT_DIED, died, game);
  const fight = play();
  startReport(game.player, fight);
  for (let second = 0; second < 60 && !ended.mock.calls.length; second++) game.frames(1000);
  observer.rmvByTar(game);
  // The end is announced once, with 0, and the deaths match the opponents of all waves: six for
  // two packs, one for the rival, three for a single pack.
  expect([ended.mock.calls, died.mock.calls.length]).toEqual([[[0]], fight.waves.flat().length]);
});
