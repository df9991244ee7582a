/*
 * Plays whole fights in a shared scene and checks them by the messages that each guest receives
 * and by the state of the fighters. A test opens a scene from a description, lets guests join
 * through the same handlers that answer a client, and then moves the shared clock by hand. Nothing
 * happens between two calls of `pass`, so whatever is read before it shows the immediate answer to
 * a request. The worlds are reset before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Play } from '#core/play/playTypes';
import { guest } from '#test/guest';
import { NO_DUELS, TARGET_IS_SAFE } from '../content/sharedScene.ts';
import type { Fields } from '../Player.ts';
import { countOf } from '../server/bag.ts';
import { enterPlay } from '../server/player.ts';
import { answers, hears } from '../server/scene.ts';
import type { Person } from '../world/Person.ts';
import { clock, SECOND } from '../world/clock.ts';
import { lookSources } from '../world/people.ts';
import { resetWorlds } from '../world/World.ts';
import type { SceneDescription } from './description.ts';
import { enterScene, runningScene, sceneNamed } from './livePlays.ts';
import { equalsOf, monsterOf } from './opponents.ts';
import { SharedScene } from './SharedScene.ts';

const [BITER, BOSS, LEVEL] = [1, 6, 50];
const [DIAMONDS, SCROLL] = [1, 1300];
const playType = Play.worldBoss;
const { c_1072: revive, c_1073: aim, c_1075: walk } = answers as Required<NonNullable<typeof answers>>;

beforeEach(() => resetWorlds());

function pass(ms: number): void {
  // Small steps let timers and blows come in their order. A rest is rounded up, so 120 ms would
  // take three steps.
  for (let at = 0; at < ms; at += 50) clock.step(50);
}
const open = (more: Partial<SceneDescription>): SharedScene => new SharedScene({ playType, ...more });

/** A player who stands beside the first monster, and may go for it. */
function join(scene: SharedScene, name: string, attacks = true, camp = 0) {
  const own = guest(name, LEVEL);
  enterScene(own.player, scene, { camp });
  const [monster] = scene.monsters;
  // Without a monster in the scene the player stays where he came in and aims at nobody.
  if (monster) walk(own.player, monster.place.x + 100, monster.place.y, '[]');
  if (monster && attacks) aim(own.player, monster.id);
  return { ...own, hero: scene.fighterOf(own.player)! };
}

test('a player who hurts a boss is ranked and gets its drops; the next boss has an id of its own', () => {
  const monster = monsterOf(BOSS, LEVEL, { att: 0.1 });
  const scene = open({ monsters: [{ monster, drops: `${SCROLL}:2`, rebirth: 5 * SECOND }] });
  const boss = scene.monsters[0]!;
  const ann = join(scene, 'ann');
  // Ann fights alone for a while, so that her damage is well ahead of Bob's and the order of the
  // ranks is certain.
  pass(5 * SECOND);
  const [bob, idle] = [join(scene, 'bob'), join(scene, 'idle', false)];
  while (!boss.isDead) pass(250);
  // Long enough for the rebirth after 5 seconds. `boss` remains the dead one with its ranks,
  // because a new fighter takes its place.
  pass(6 * SECOND);

  expect(boss.ranks.map(({ name }) => name)).toEqual(['ann', 'bob']);
  // The last blow counts only for the life that was left, so the damages add up to exactly the
  // boss's full life. The first to hit owns it, and Bob's later blows don't change that.
  expect([boss.ranks[0]!.hurt + boss.ranks[1]!.hurt, boss.owner]).toEqual([boss.maxHp, ann.hero]);
  expect([ann, bob, idle].map(({ player }) => countOf(player, SCROLL))).toEqual([2, 2, 0]);
  // The state is sent only when it changes: once for the first blow and once for the boss's death,
  // however many blows lie between.
  expect(ann.got(1074).map(({ state }) => state)).toEqual([1, 0]);
  expect([idle.got(1067)[0]!.id, idle.got(1062)[0]!.id]).toEqual([boss.id, [boss.id]]);
  const bosses = ann.got(1061).flatMap(({ monsters }) => monsters?.map(({ id }) => id) ?? []);
  expect([bosses.length, new Set(bosses).size]).toEqual([2, 2]);
  bob.player.connection = null;
  pass(250);
  expect(ann.got(1062).at(-1)!.id).toEqual([bob.hero.id]);
});

test.each([
  ['for free, but only after the wait', [0], '1:50', 10 * SECOND, 0],
  ['at once, and pays once for two taps', [1, 1], '1:50', 0, 50],
  ['not at all without the price', [1], '1:999999', Infinity, 0],
])('a fallen player rises %s', (_name, kinds, cost, after, paid) => {
  const scene = open({
    monsters: [{ monster: monsterOf(BOSS, LEVEL, { att: 99 }) }],
    revivalCost: () => cost,
  });
  const { player, hero, got } = join(scene, 'ann', false);
  pass(250);
  expect(got(1067)).toMatchObject([{ id: hero.id, killerId: scene.monsters[0]!.id }]);
  const [before, start] = [countOf(player, DIAMONDS), clock.now];
  // A request that names another play must neither revive the hero nor cost anything, or the times
  // and prices below would differ.
  revive(player, Play.city, 1);
  // The second tap finds the hero alive already and returns before anything is spent.
  for (const kind of kinds) revive(player, playType, kind);
  // The wait counts from the death, which is a little earlier than `start`, but the loop looks
  // only every 250 ms: a rise after 9.8 seconds is read as 10. The limit of 20 seconds ends the
  // case in which he never rises.
  while (hero.isDead && clock.now - start < 20 * SECOND) pass(250);
  expect([hero.isDead ? Infinity : clock.now - start, before - countOf(player, DIAMONDS)]).toEqual([
    after,
    paid,
  ]);
  expect(got(1068)).toMatchObject(hero.isDead ? [] : [{ id: hero.id, hp: hero.maxHp, ...hero.home }]);
});

test('a boss marks where its great skill lands, and whoever has left by then is spared', () => {
  // The boss has to outlive its own warning, since a dead one no longer lands the blow.
  const monster = monsterOf(BOSS, LEVEL, { hp: 9999, att: 0.01 });
  const scene = open({ monsters: [{ monster, warns: true }] });
  const [ann, bob] = [join(scene, 'ann'), join(scene, 'bob')];
  while (!ann.got(1077).length) pass(50);
  const [{ id, skill, positions }] = ann.got(1077) as [Fields<1077>];
  expect([id, positions]).toEqual([scene.monsters[0]!.id, [ann.hero.place]]);
  const before = ann.got(1069).length;
  // Both stood at the same point when the area was marked. In the 1750 ms until the blow, Bob can
  // walk about 1750 * 0.278 = 486 pixels.
  walk(bob.player, ann.hero.place.x + 500, ann.hero.place.y, '[]');
  pass(2 * SECOND);
  const casts = ann
    .got(1069)
    .slice(before)
    .flatMap(({ actions }) => actions!);
  // Blows of the players come in the same kind of message, so only those of the boss are kept.
  const great = casts.filter(({ actor }) => actor === id);
  expect(great.map((cast) => [cast.skill, cast.skillInfo!.map(({ target }) => target)])).toEqual([
    [skill, [ann.hero.id]],
  ]);
});

test.each([
  ['where everybody fights side by side', { peaceful: true }, 0, NO_DUELS],
  ['of his own camp', {}, 1, NO_DUELS],
  ['in a safe area', { playType: Play.city, atGate: true }, 0, TARGET_IS_SAFE],
  ['who can be attacked', {}, 0, undefined],
])('a player learns why his hero spares somebody %s', (_name, more, camp, reason) => {
  const scene = open(more);
  const [ann, bob] = [join(scene, 'ann', false, camp), join(scene, 'bob', false, camp)];
  walk(ann.player, bob.hero.place.x, bob.hero.place.y, '[]');
  aim(ann.player, bob.hero.id);
  // The clock hasn't moved since the aim, so the reason is told at once and not with the first
  // blow that fails.
  expect(ann.got(1024).map(({ msg }) => msg?.notice?.noticeId)).toEqual(reason ? [reason] : []);
  pass(3 * SECOND);
  // Camp 0 means no camp: two players who both have it can still hit each other, while two of camp
  // 1 can't.
  expect(bob.hero.hp < bob.hero.maxHp).toBe(!reason);
});

test('a robot leaves a player alone until he is hit, and takes the boss of whom he kills', () => {
  const scene = open({ monsters: [{ monster: monsterOf(BOSS, LEVEL, { hp: 9999 }), temper: 'peaceful' }] });
  const boss = scene.monsters[0]!;
  const { player, hero, got } = join(scene, 'ann');
  // Ann needs the first hit to own the boss before the robot comes. He then does more damage than
  // she does, but the owner stays.
  pass(250);
  const robot = scene.addRobot({ person: player.world.robots[0]! });
  pass(10 * SECOND);
  expect([hero.hp, boss.owner, boss.ranks[0]!.id]).toEqual([hero.maxHp, hero, robot.id]);
  walk(player, robot.place.x, robot.place.y, '[]');
  aim(player, robot.id);
  pass(5 * SECOND);
  // Her death clears the robot's target, so the boss as his target shows that he has turned back
  // to it.
  expect([got(1067)[0]!.killerId, boss.owner, robot.target]).toEqual([robot.id, robot, boss]);
});

test('whoever kills the owner of his own camp’s boss only defends it: its next attacker owns it', () => {
  const monster = monsterOf(BOSS, LEVEL, { hp: 9999, att: 0.01 });
  const scene = open({ monsters: [{ monster, camp: 2 }] });
  const boss = scene.monsters[0]!;
  const [{ hero }, bob] = [join(scene, 'ann', true, 1), join(scene, 'bob', false, 2)];
  pass(250);
  const owners = [boss.owner];
  // The kill needs no blow, so Bob never touches the boss. He shares its camp, and therefore the
  // boss is left without an owner instead of passing to him.
  scene.combat.kill(hero, bob.hero);
  expect([...owners, boss.owner]).toEqual([hero, undefined]);
});

test('robots of two camps find each other over the whole map, and spare their own', () => {
  const died = vi.fn<NonNullable<SceneDescription['died']>>();
  const scene = open({ died });
  const { player, hero, got } = join(scene, 'ann', false, 1);
  const [near, far] = equalsOf(player, 2).map((person, i) =>
    scene.addRobot({ person, camp: i + 1, at: scene.place.point(i ? 6 : 4) }),
  );
  aim(player, near!.id);
  pass(90 * SECOND);
  expect(near!.hurtBy(hero.id)).toBe(0);
  expect(died.mock.calls.length).toBeGreaterThan(1);
  // Far is the only one of camp 2, so every death must have him as the victim or the killer.
  for (const [, dead, killer] of died.mock.calls) expect([dead, killer]).toContain(far);
  for (const { x, y, positions } of got(1063)) {
    const way = [{ x, y }, ...positions!];
    // `slice(1)` shifts the index by one, so `way[i]` is the point before `point` and each leg of
    // the way is checked.
    expect(way.slice(1).every((point, i) => scene.ground.isFree(way[i]!, point))).toBe(true);
  }
});

test('a player changes who goes with him where he is, and who stays keeps her unit', () => {
  let look: Partial<Person> = { team: [7, 1] };
  // The source reads the variable anew at each call, so the assignment below changes the look
  // without another source.
  lookSources.push(() => look);
  const scene = open({});
  const [ann, bob] = [join(scene, 'ann'), join(scene, 'bob')];
  const [goes, stays] = ann.hero.companions;
  // The pet has the same number, 7, as the companion who leaves. The two must still be told apart
  // as one who goes and one who comes.
  look = { team: [1], pet: { id: 7, level: 3, skills: [1] } };
  hears!.followersChanged!(ann.player);
  lookSources.pop();
  const pet = ann.hero.companions[1]!;
  expect(ann.hero.companions).toEqual([stays, pet]);
  const [id, hostId] = [pet.id, ann.hero.id];
  const told = [
    { type: 0, id: goes!.id, hostId },
    { type: 1, id, hostId, goddess: { goddessId: 7 }, unitInfo: { id, hostId, type: 6 } },
  ];
  expect([ann.got(1066), bob.got(1066)]).toMatchObject([told, told]);
});

test('nobody is hit in the safe zone of the city', () => {
  const scene = open({ playType: Play.city });
  const [ann, bob] = [join(scene, 'ann'), join(scene, 'bob')];
  const hits = ({ x, y }: { x: number; y: number }): number => {
    for (const { player } of [ann, bob]) walk(player, x, y, '[]');
    aim(ann.player, bob.hero.id);
    pass(500);
    return bob.got(1069).length;
  };
  // The messages are counted from the start of the test, so the safe place has to come first: a
  // blow there would show in both numbers.
  expect([hits(scene.place.point(4)), hits(scene.place.point(6))]).toEqual([0, 1]);
});

test.each([
  ['cleared', 0.1, 1, 2],
  ['fallen', 99, 99, 1],
  ['time', 0, 999, 1],
])('a scene ends once, and nobody strikes after that: %s', (how, att, hp, waves) => {
  const entry = { monster: monsterOf(BITER, LEVEL, { att, hp }) };
  const ended = vi.fn();
  let wave = 1;
  const scene = open({
    monsters: [entry],
    timeLimit: 30 * SECOND,
    endsWhen: ['cleared', 'fallen'],
    ended,
    // This runs before the scene checks whether it is cleared, so the second monster, added at the
    // death of the first, keeps the scene going. At the second death `wave` is 2 and nothing is
    // added.
    died(_, dead) {
      if (dead.entry && wave++ < 2) aim(player, scene.addMonster(entry).id);
    },
  });
  const { player, got } = join(scene, 'ann');
  pass(31 * SECOND);
  const blows = got(1069).length;
  pass(5 * SECOND);
  // `wave` goes up to 3 when both monsters fall, hence the cap at 2.
  expect([ended.mock.calls, Math.min(wave, 2), got(1069).length]).toEqual([[[scene, how]], waves, blows]);
});

test('a named scene keeps its wounds while it is empty, and is opened anew when it is over', () => {
  const { player } = guest('bob', LEVEL);
  // The description is used only when a scene has to be opened: the second call finds the wounded
  // boss, and the third, after the end, a fresh one.
  const named = () =>
    sceneNamed(player.world, 'boss', () => ({ playType, monsters: [{ monster: monsterOf(BOSS, LEVEL) }] }));
  const scene = named();
  const ann = join(scene, 'ann');
  pass(2 * SECOND);
  enterPlay(ann.player, Play.stage);
  const { hp, maxHp, owner } = scene.monsters[0]!;
  pass(5 * SECOND);
  // Ann was the owner, and her leaving names no heir, so the boss has none while its wounds stay.
  expect([named().monsters[0]!.hp, hp < maxHp, owner, scene.players]).toEqual([hp, true, undefined, []]);
  scene.end();
  expect([runningScene(player.world, 'boss'), named().monsters[0]!.hp]).toEqual([undefined, maxHp]);
});
