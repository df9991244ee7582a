/*
 * Plays actions through the one shared `round` and compares what counts at once, such as hit
 * points and posted events, with what is seen later. Each test starts with the hero at x 300 and a
 * monster, id 77, with 1000 hit points at x 360. `scene.pass` lets scheduled blows land, and a spy
 * on `HurtWords.show` records the numbers in place of drawing them. As `round` outlives a test,
 * its timers, buffs and reported deaths have to be cleared after each one.
 */
import { ticker } from '#engine';
import { loopMgr, observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { setEffects } from '#test/effects';
import { OPEN, useScene } from '#test/scene';
import { withTable } from '#test/tables';
import type { FightAction, FightHit } from '#protocol/scene';
import { config, confMgr, setConfig } from '#core/tables/config';
import { Goddess } from '#scene/unit/Goddess';
import { asks } from '#scene/asks';
import { svrTmModel } from '#core/time/SvrTmModel';
import { EffectPlay } from '#scene/effect/EffectPlay';
import { Pet } from '#scene/unit/Pet';
import { Monster } from '#scene/unit/Monster';
import type { Player } from '#scene/unit/Player';
import { map } from '#scene/world';
import { battleAsks } from '../asks.ts';
// Tells the fights of a change of the map.
import '../FightModule.ts';
import { HurtType } from '../hurt.ts';
import { lastSeen } from '../lastSeen.ts';
import { HurtWords } from './HurtWords.ts';
import { HERO_DIED, round } from './RoundPlayer.ts';
import { segmentsOf } from './segments.ts';
import { BUFF_ADDED, BUFF_REMOVED, DAMAGE_DEALT, GM_HIT, HURT_DONE, UNIT_DIED } from '../events.ts';

const scene = useScene();
/**
 * A shallow copy taken before the first `setConfig`, so that `afterEach` can put the tables back.
 */
const tables = { ...config };
const SHIELD = 5;
const row = (skillId: number, more: object) => ({ id: skillId, skillId, skillLevel: 1, name: 's', ...more });

let hero: Player;
let foe: Monster;
let words: ReturnType<typeof vi.spyOn>;
beforeEach(() => {
  scene.enter();
  setEffects({ 1: [{}] });
  // Skill 1 lands after 200 ms in three blows, 100 ms apart. Skill 2 has two actions and no
  // `hitTime`, so its blow comes after the usual 230 ms plus the 500 of `castTime`. Both buffs
  // share `showId` 3, which the test of their look relies on.
  setConfig({
    tables: {
      skill: [
        row(1, { effect: [{ key: 'act0', value: 1 }], hitTime: 200, segNum: '3,100' }),
        row(2, { acts: 'act0,act1', effect: [{ key: 'act0', value: 1 }], castTime: '3,500' }),
      ],
      buff: [
        { id: SHIELD, buffType: 8, showId: 3 },
        { id: 6, showId: 3 },
      ],
    } as never,
  });
  hero = scene.hero(300, 300);
  foe = Monster.create({ basicInfo: { id: 0, onlyId: 77, hp: 1000, maxhp: 1000 } });
  foe.setBornPoint({ x: 360, y: 300 });
  map.units.addMapObj(foe);
  words = vi.spyOn(HurtWords, 'show').mockReturnValue();
});
afterEach(() => {
  // Blows that are still scheduled would otherwise land in the next test and be counted there.
  round.destroyAll();
  observer.rmvByTar(scene);
  Object.assign(config, tables);
});

/**
 * `hurt` is negative for damage. The hit points are set to `remain` and not worked out from
 * `hurt`, so a test may let the two disagree to see which one is used.
 */
const hit = (target: number, hurt: number, remain: number): FightHit => ({
  target,
  type: 1,
  hurt,
  attributeHurt: 0,
  remain,
  state: 0,
});
/**
 * Type 0 is an attack with a cast, so its hits land with a delay. Tests that pass type 1 get hits
 * that land at once.
 */
const act = (skill: number, hits: FightHit[], more: Partial<FightAction> = {}): FightAction => ({
  actor: hero.onlyId!,
  type: 0,
  skill,
  skillLevel: 1,
  passive: 0,
  passiveLevel: 0,
  skillInfo: hits,
  ...more,
});
/** The numbers that were seen so far. */
const seen = () => words.mock.calls.map(([, value, type]: unknown[]) => [value, type]);

test('a hit counts at once, and is seen blow by blow when it lands', () => {
  // The hit points follow `remain`, 400, although `hurt` alone would have killed; the numbers
  // follow `hurt`. The blows come at 200, 300 and 400 ms, so one is seen after 210 ms and three
  // after 410.
  round.playRound(act(1, [hit(77, -1000, 400)]));
  expect([foe.curHp, hero.avatar.curAct, hero.curDir, seen()]).toEqual([400, 'act0', 2, []]);
  scene.pass(210);
  expect(seen()).toEqual([[-333, 1]]);
  scene.pass(200);
  expect(seen()).toHaveLength(3);
});

test('a fight that goes on in the background counts, and leaves nothing to be played on the return', () => {
  const died = vi.fn();
  observer.on(UNIT_DIED, died, scene);
  const effects = vi.spyOn(EffectPlay, 'play');
  const timers = loopMgr.count;
  // A minute since the last frame makes the ticker count as stalled. Hits then have no delay, and
  // shields and deaths are settled without a number or a timer.
  const sinceFrame = vi.spyOn(ticker, 'sinceFrame').mockReturnValue(60_000);
  for (const remain of [600, 200, 0]) round.playRound(act(2, [hit(77, -400, remain)]));
  // An unchanged count of timers shows that the three casts have left nothing waiting.
  expect([foe.isDead, died.mock.calls.length, loopMgr.count]).toEqual([true, 1, timers]);
  // Actions that move units are also played in the background.
  round.playRound(act(2, []), false, [{ x: 1, y: 2 }] as never);
  expect(effects).toHaveBeenCalledOnce();
  sinceFrame.mockRestore();
  scene.pass(100);
  expect(seen()).toEqual([]);
});

test.each([
  ['has arrived in a long time in the background', 60_000, 900],
  ['is still on the way after a slow frame', 600, 360],
])('a walking unit that attacks %s', (_, ms, x) => {
  foe.moveTo([{ x: 900, y: 300 }]);
  const sinceFrame = vi.spyOn(ticker, 'sinceFrame').mockReturnValue(ms);
  // The attack ends the walk in both cases. After a minute the unit must stand at its goal, 900;
  // after 600 ms it stays where it was last seen, at 360.
  round.playRound(act(2, [], { actor: 77 }));
  sinceFrame.mockRestore();
  scene.pass(100);
  expect(foe).toMatchObject({ x, isMove: false });
});

test('the second action of a cast has no effect on whoever has fallen by then', () => {
  const effects = vi.spyOn(EffectPlay, 'play').mockReturnValue(undefined as never);
  round.playRound(act(2, [hit(77, -1000, 0)]));
  scene.pass(3000);
  // The cast starts before the hits are counted, so the first effect still gets the foe. The foe
  // is dead right after that, long before the second action, whose effect gets an empty list.
  expect(effects.mock.calls.map(([, , targets]) => targets)).toEqual([[foe], []]);
});

test('a hit without a cast, and one of a skill that no table has, land at once', () => {
  // Type 1 keeps the row of skill 1, so -10 is still split into three blows of -3, and only the
  // first is due at once. Skill 99 has no row, so its -20 comes undivided and the hero goes on
  // standing.
  round.playRound(act(1, [hit(77, -10, 990)], { type: 1 }));
  round.playRound(act(99, [hit(77, -20, 970)]));
  expect([foe.curHp, hero.avatar.curAct]).toEqual([970, 'stand']);
  expect(seen()).toEqual([
    [-3, 1],
    [-20, 1],
  ]);
});

test('a team that hides its goddesses reads no skill names, whoever casts', () => {
  setConfig({
    tables: {
      skill: [row(1, { floatingWord: 'a,b', effect: [{ key: 'act0', value: 1 }] })],
    } as never,
  });
  const banner = vi.spyOn(battleAsks, 'skillBanner').mockReturnValue();
  const hides = vi.spyOn(battleAsks, 'hidesTeamGoddesses').mockReturnValue(true);
  // The hero casts here, not a goddess, and the setting must silence the banner all the same.
  round.playRound(act(1, []));
  expect(banner).not.toHaveBeenCalled();
  hides.mockReturnValue(false);
  round.playRound(act(1, []));
  expect(banner).toHaveBeenCalledOnce();
});

test('a passive without effects of its own leaves those of the skill, and its banner', () => {
  setConfig({
    tables: {
      skill: [row(1, { floatingWord: 'a,b', effect: [{ key: 'act0', value: 1 }] })],
    } as never,
  });
  withTable('passiveskill', [row(9, { effect: [] })]);
  const banner = vi.spyOn(battleAsks, 'skillBanner').mockReturnValue();
  const effects = vi.spyOn(EffectPlay, 'play').mockReturnValue(undefined as never);
  // The empty effect list of passive 9 must not replace that of the skill: effect 1 is still
  // played, and the banner still gets skill 1.
  round.playRound(act(1, [hit(77, -10, 990)], { passive: 9, passiveLevel: 1 }));
  expect({ banners: banner.mock.calls, effect: effects.mock.calls[0]?.[0] }).toEqual({
    banners: [[1]],
    effect: 1,
  });
});

test.each([
  ['3,100', [-333, -333, -333]],
  ['3', [-333]],
  [undefined, [-1000]],
])('blows of "%s"', (segNum, values) => {
  // Three blows of -333 make -999, as the fraction is dropped. A count without an interval still
  // divides the damage but gives a single blow; without `segNum` the damage stays whole.
  expect(segmentsOf(-1000, { segNum } as never).map(({ value }) => value)).toEqual(values);
});

test('a shield takes what it can, once, and the rest of that blow is not shown', () => {
  const shield = { actor: 1, buffId: SHIELD, target: 77, endTime: 0, value: 300 };
  round.buff.add(77, shield);
  round.playRound(act(0, [hit(77, -500, 0)], { type: 1 }));
  // The shield takes 300 of the 500, is used up and therefore removed. The other 200 get no number
  // of their own, though the hit points still drop to `remain`.
  expect([seen(), round.buff.getSpecialBuffs(77)]).toEqual([[[300, HurtType.absorbed]], []]);
});

test('a death is posted once in each life; the kill is counted with the hit points before the hit', () => {
  const died = vi.fn();
  observer.on(UNIT_DIED, died, scene);
  const reported: number[] = [];
  // Adding `hurt` to the current hit points gives the right rest only if the report comes before
  // the change: 1000 - 600 = 400, then 400 - 400 = 0.
  const report = vi.spyOn(battleAsks, 'killMonsters').mockImplementation((_, hits) => {
    for (const { target, hurt } of hits) reported.push(map.units.getRole(target)!.curHp + hurt);
  });
  round.playRound(act(1, [hit(77, -600, 400)]));
  round.playRound(act(1, [hit(77, -400, 0)]));
  // The foe is already dead, so this hit is neither reported nor played, and `reported` keeps two
  // entries.
  round.playRound(act(1, [hit(77, -400, 0)]));
  expect([reported, foe.isDead]).toEqual([[400, 0], true]);
  scene.pass(700);
  expect([died.mock.calls, foe.avatar.curAct]).toEqual([[[foe]], 'die']);
  foe.relive();
  // The next action first drops units that live again from the reported deaths; without that this
  // second death would stay silent.
  round.playRound(act(0, [hit(77, -1000, 0)], { type: 1 }));
  expect(died).toHaveBeenCalledTimes(2);
  report.mockRestore();
});

test.each([
  [2, false],
  [7, true],
])('nobody kills a goddess or a pet; in play %i the hero dies: %s', (play, isMortal) => {
  scene.play(play);
  hero.setHp(9);
  const companions = [Goddess.create(hero, 3, 55), Pet.create(hero, 1, 56)];
  for (const unit of companions) map.units.addMapObj(unit);
  const dies = vi.fn();
  observer.on(HERO_DIED, dies, scene);
  // These hits would leave 0 hit points. For units that can't die `remain` is raised to 1, so they
  // are hurt but `HERO_DIED` isn't posted.
  const hits = [...companions, hero].map(({ onlyId }) => hit(onlyId!, -9, 0));
  round.playRound(act(0, hits, { type: 1, actor: 77 }));
  expect(companions.map(({ isDead }) => isDead)).toEqual([false, false]);
  expect([hero.isDead, dies.mock.calls.length]).toEqual([isMortal, Number(isMortal)]);
});

test('damage is posted before it changes the hit points, healing only for testers', () => {
  const [told, gm] = [[] as unknown[], vi.fn()];
  observer.on(
    DAMAGE_DEALT,
    (from: Player, to: Player, ...sums: number[]) =>
      told.push([from.roleType, to.roleType, foe.curHp, ...sums]),
    scene,
  );
  observer.on(GM_HIT, gm, scene);
  const { openGm } = js_gameVars;
  js_gameVars.openGm = 1;
  // The first hit makes 100 + 20 = 120 damage, and its real change is 880 - 1000 = -120 against a
  // `hurt` of -100. The second one heals from 880 to 910, so only `GM_HIT` tells of it.
  round.playRound(act(1, [{ ...hit(77, -100, 880), attributeHurt: -20 }, hit(77, 30, 910)]));
  js_gameVars.openGm = openGm;
  // The listener reads the foe's hit points as it is called: 1000 proves that the event comes
  // before the change.
  expect(told).toEqual([[1, 3, 1000, 120, 120]]);
  expect(gm.mock.calls.map((args) => args.slice(3))).toEqual([
    [-120, -100],
    [30, 30],
  ]);
});

test('the log of a death names all who have hurt the hero, and begins anew with the next life', () => {
  scene.play(7);
  Object.assign(hero.roleInfo.basicInfo, { hp: 100, maxhp: 100 });
  const rival = map.units.createPlayer({ name: 'Bo', basicInfo: { id: 7, onlyId: 7, hp: 1, maxhp: 1 } });
  map.units.addMapObj(Goddess.create(rival, 3, 55));
  const strike = (actor: number, hurt: number) =>
    round.playRound(act(0, [hit(hero.onlyId!, -hurt, hero.curHp - hurt)], { type: 1, actor }));
  strike(7, 10);
  strike(77, 70);
  // The goddess belongs to Bo, so her 20 join his 10. She also deals the last blow, which makes
  // him the killer, though the foe with 70 stands first.
  strike(55, 20);
  expect(round.deathLog.details).toMatchObject([
    { id: 77, hurt: 70, kill: 0 },
    { name: 'Bo', hurt: 30, kill: 1 },
  ]);
  hero.relive();
  // With 50 of 100 hit points the log isn't emptied for full health. It starts anew because the
  // deadly hit has closed it.
  hero.setHp(50);
  strike(77, 5);
  expect(round.deathLog.details).toMatchObject([{ id: 77, hurt: 5 }]);
});

test('on a new map nothing is left of the fight before: where its enemy fell, and who has hurt the hero', () => {
  Object.assign(hero.roleInfo.basicInfo, { hp: 90, maxhp: 100 });
  scene.play(7);
  const strike = (actor: number) => round.playRound(act(0, [hit(hero.onlyId!, -5, 85)], { type: 1, actor }));
  strike(77);
  round.playRound(act(0, [hit(77, -1000, 0)], { type: 1 }));
  expect(lastSeen.enemy).toEqual({ x: 360, y: 300 });
  scene.enter(OPEN, 7);
  // Leaving the map closes the log without emptying it, so the old entry can still be read until
  // the next hit.
  expect([lastSeen.enemy, round.deathLog.details]).toMatchObject([null, [{ id: 77 }]]);
  // Below the maximum of 100, so that only the closing of the log can explain why the foe of the
  // old map is gone from it.
  hero.setHp(90);
  map.units.addMapObj(Monster.create({ basicInfo: { id: 0, onlyId: 78, hp: 9, maxhp: 9 } }));
  strike(78);
  expect(round.deathLog.details).toMatchObject([{ id: 78 }]);
});

test('buffs are seen and told of, until the last one of their look is removed or has run out', () => {
  const told: unknown[] = [];
  for (const event of [BUFF_ADDED, BUFF_REMOVED]) {
    observer.on(event, ({ buffId }: { buffId: number }) => told.push([event, buffId]), scene);
  }
  const loop = vi.spyOn(foe.upLayer, 'loop');
  const buff = { actor: 1, target: 77, value: 9 };
  round.buff.add(77, { ...buff, buffId: SHIELD, endTime: 0 });
  round.buff.add(77, { ...buff, buffId: 6, endTime: svrTmModel.serverTime + 500 });
  // Buff 6 has the same look, so removing the shield must not switch it off. That happens when the
  // timer of buff 6 runs out after 500 ms.
  round.buff.remove(77, SHIELD);
  expect(loop.mock.calls.map(([, , on]) => on)).toEqual([true]);
  scene.pass(600);
  expect(loop.mock.calls.map(([, , on]) => on)).toEqual([true, false]);
  expect(told).toEqual([
    [184, SHIELD],
    [184, 6],
    [185, SHIELD],
    [185, 6],
  ]);
});

test('a cast that hits nobody is still seen; each cast hides or shows its caster by the switches', () => {
  const effect = vi.spyOn(EffectPlay, 'play');
  round.playRound(act(1, []), false, undefined, 6);
  expect([hero.avatar.curAct, hero.curDir, effect.mock.calls.length]).toEqual(['act0', 6, 1]);
  const goddess = Goddess.create(hero, 3, 55);
  map.units.addMapObj(goddess);
  for (const isHidden of [true, false]) {
    vi.spyOn(asks, 'setting').mockImplementation((id) => id === 5 && isHidden);
    // The second pass starts with the goddess hidden by the first, so a cast has to set her
    // visibility both ways.
    round.playRound(act(1, [hit(77, -1, 999)], { actor: 55 }));
    expect(goddess.visible).toBe(!isHidden);
  }
});

test('actions follow one another, and a held cast lasts longer; the total is told', () => {
  vi.spyOn(confMgr, 'getActSumTm').mockReturnValue(600);
  const total = vi.fn();
  observer.on(HURT_DONE, total, scene);
  // No unit has the id 404, so that hit is skipped and the total is -10, not -20.
  round.playRound(act(2, [hit(77, -10, 990), hit(404, -10, 1)]));
  expect(total).toHaveBeenCalledWith(hero, -10);
  // Two actions of 600 milliseconds, and half a second at a frame of the first one.
  scene.pass(590);
  expect(hero.avatar.curAct).toBe('act0');
  scene.pass(20);
  expect([hero.avatar.curAct, hero.isAttacking]).toEqual(['act1', true]);
  // The checks lie at 590, 610, 1690 and 1720 ms, close around the change of action at 600 and the
  // end at 1700.
  scene.pass(1080);
  expect(hero.isAttacking).toBe(true);
  scene.pass(30);
  expect(hero.isAttacking).toBe(false);
});

test('a unit that charges over a long way attacks again when it has arrived', () => {
  setConfig({ tables: { skill: [row(1003, { effect: [{ key: 'act0', value: 1 }] })] } as never });
  // The way from 300 to `myPos` is 1000 long, and the attack has to last between 1200 and 1300 ms.
  // As this is a single object and not a list, it isn't taken for pushes of the targets.
  const collide = { targetPos: { x: 1400, y: 300 }, myPos: { x: 1300, y: 300 } };
  round.playRound(act(1003, [hit(77, -10, 990)]), false, collide);
  scene.pass(1200);
  expect(hero.isAttacking).toBe(true);
  scene.pass(100);
  expect(hero.isAttacking).toBe(false);
});

test('hits that are still to be shown end with the map', () => {
  round.playRound(act(1, [hit(77, -10, 990)]));
  round.destroyAll();
  // Longer than the 400 ms at which the last of the three blows would have landed.
  scene.pass(500);
  expect(seen()).toEqual([]);
});
