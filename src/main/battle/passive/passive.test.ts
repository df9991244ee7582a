/*
 * Tries passives and their buffs on a small scene of one hero and one monster, with its own buff
 * table, a fixed chance roll and a clock that stands still. `strike` and `beStruck` pass made-up
 * rows straight to the model, and the effect is read from hit points or the buffs listed in
 * `round`. The model is one shared object, so running buffs and sources must be gone before the
 * next test.
 */
import { afterEach, beforeEach, expect, type MockInstance, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import type { PropDict } from '#core/player/props';
import { config, setConfig } from '#core/tables/config';
import { MathUtil } from '#core/util/MathUtil';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Goddess } from '#scene/unit/Goddess';
import { Monster } from '#scene/unit/Monster';
import type { Player } from '#scene/unit/Player';
import { map } from '#scene/world';
import { HurtWords } from '../round/HurtWords.ts';
import { getHurtInfo } from '../field/strike.ts';
import { round } from '../round/RoundPlayer.ts';
import type { PassiveRow } from '../skill/rows.ts';
import { SkillExtract } from '../skill/SkillExtract.ts';
import { SkillVO } from '../skill/SkillVO.ts';
import { passiveBuffModel as passives } from './PassiveBuffModel.ts';

const scene = useScene();
const tables = { ...config };
const [HURT, REBOUND, EMPTY, GUARD, CHASE, SHIELD] = [1, 7, 3, 13, 12, 8];
const TIME = 1_000_000;
let hero: Player;
let foe: Monster;
let roll: MockInstance<typeof MathUtil.random>;

beforeEach(() => {
  scene.enter();
  // Every buff lasts 500 ms, less than the 1000 ms between two effects of a repeating one, so HURT
  // works once when it is put on and ends before it repeats.
  const buff = [
    { id: HURT, buffType: 1, rateParam: 5000, extParam: 3, time: 500 },
    { id: REBOUND, buffType: 7, rateParam: 10_000, time: 500 },
    { id: GUARD, buffType: 13, rateParam: 2000, time: 500 },
    { id: EMPTY, buffType: 3, time: 500 },
    { id: CHASE, buffType: 12, rateParam: 10_000, time: 500 },
    { id: SHIELD, buffType: 8, rateParam: 2000, time: 500 },
  ];
  const skill = [{ id: 1, skillId: 8, skillLevel: 2, name: 's' }];
  setConfig({ tables: { buff, skill, common: [{ id: 903, value: '5000' }] } as never });
  hero = scene.hero();
  // Attack 100, and 1000 that is taken off the monster's guard of 3000: the cut is 2000 of 10000,
  // or 20%, below the 50% cap of row 903.
  hero.roleInfo.props = { 1: 100, 11: 1000 };
  hero.roleInfo.basicInfo.hp = hero.roleInfo.basicInfo.maxhp = 100;
  foe = Monster.create({
    basicInfo: { id: 0, onlyId: 77, hp: 1000, maxhp: 1000 },
    props: { 1: 40, 12: 3000 },
  });
  // Buffs keep only ids and look the units up at each effect, so a unit that is not on the map
  // would not be hurt.
  map.units.addMapObj(foe);
  vi.spyOn(HurtWords, 'show').mockReturnValue();
  // A row's second parameter must be at least this roll, so 5000 works and 4999 fails.
  roll = vi.spyOn(MathUtil, 'random').mockReturnValue(5000);
  vi.spyOn(svrTmModel, 'serverTime', 'get').mockImplementation(() => TIME);
});
afterEach(() => {
  // Longer than the 500 ms of the buffs, so each ends by its timer and leaves the shared model.
  scene.pass(600);
  round.destroyAll();
  SkillExtract.clearGuaJiSkill();
  Object.assign(config, tables);
});

let last = 0;
/**
 * A new `skillId` for each row keeps a cooldown from one test out of the next, as the model stores
 * cooldowns by it.
 */
const row = (type: number, param: string, cd = 0): PassiveRow =>
  ({ id: ++last, skillId: last, skillLevel: 1, name: 'p', type, param, cd }) as PassiveRow;
const hit = (state = 0) => ({ target: 77, type: 1, hurt: -1, attributeHurt: 0, remain: 999, state });
const strike = (passive: PassiveRow, state = 0) =>
  passives.checkPassivityAddBuff(hero, foe, 1000, hit(state), passive) !== undefined;
const beStruck = (passive: PassiveRow, state = 0) =>
  passives.checkPassivityAddBuff(foe, hero, 2001, hit(state), passive) !== undefined;

// The unhurt monster has a share of 1, above 9000 of 10000, so type 16 works and type 15 doesn't.
// For type 17 the second parameter is such a share too, not a chance.
test.each<[string, () => boolean, boolean]>([
  ['luck', () => strike(row(8, '3,5000')), true],
  ['no luck', () => strike(row(8, '3,4999')), false],
  ['its own skill', () => strike(row(1, '3,10000,1000')), true],
  ['another skill', () => strike(row(1, '3,10000,1001')), false],
  ['a critical hit', () => strike(row(11, '3,10000'), 8), true],
  ['a usual hit', () => strike(row(11, '3,10000')), false],
  ['a target that is still strong', () => strike(row(16, '3,10000,9000')), true],
  ['a target that is not weak yet', () => strike(row(15, '3,10000,9000')), false],
  ['a hero that is not weak yet', () => strike(row(17, '3,5000')), false],
  ['a dodge of the hero', () => beStruck(row(10, '3,10000'), 2), true],
  ['what works for blows of the hero alone', () => beStruck(row(8, '3,10000')), false],
  ['no parameters', () => strike(row(8, '')), false],
])('a passive and %s', (_, tries, works) => {
  expect(tries()).toBe(works);
});

test('a buff hurts by the attack, cut by the guard; again it hurts more', () => {
  const passive = row(8, `${HURT},10000`);
  strike(passive);
  // 100 * 50% + 3, of which the guard takes 20%.
  expect(foe.curHp).toBe(1000 - 42);
  expect(round.buff.get(77)).toHaveLength(1);
  // The buff still runs, so this only raises its count; the doubled value is worked out here but
  // not dealt.
  const trigger = passives.checkPassivityAddBuff(hero, foe, 1, hit(), passive);
  expect([trigger!.count, trigger!.getHurtBuffValue(hero, foe)]).toEqual([2, -84]);
  scene.pass(600);
  expect(round.buff.get(77)).toEqual([]);
});

test('a passive has a cooldown after it has worked, also one that gives a skill', () => {
  const [tired, gift] = [row(8, '3,5000', 3000), row(18, '8,10000,2', 3000)];
  // The first roll of 6000 beats 5000, and a failed try starts no cooldown, so the second try
  // works and the third is refused.
  roll.mockReturnValueOnce(6000);
  expect([strike(tired), strike(tired), strike(tired)]).toEqual([false, true, false]);
  strike(gift);
  strike(gift);
  // No table has level 3 of this skill. In the queue it would keep the skills behind it from being cast.
  strike(row(18, '8,10000,3'));
  expect([SkillExtract.extract(hero)?.level, SkillExtract.extract(hero)?.id]).toEqual([2, undefined]);
});

test('a rebound hurts the attacker, never the hero; a guard helps its owner', () => {
  hero.setHp(50);
  // The monster takes the hero's attack of 100, less its own cut of 20%: 80.
  beStruck(row(9, `${REBOUND},10000`));
  expect([hero.curHp, foe.curHp]).toEqual([50, 920]);
  scene.pass(600);
  strike(row(8, `${REBOUND},10000`));
  beStruck(row(9, `${GUARD},10000`));
  expect([hero.curHp, foe.curHp]).toEqual([70, 920]);
});

test('a buff that works at once works each time, though the last one is still listed', () => {
  const chase = row(8, `${CHASE},10000`);
  strike(chase);
  strike(chase);
  expect(foe.curHp).toBe(1000 - 2 * 80);
  const shield = row(9, `${SHIELD},10000`);
  beStruck(shield);
  // Uses up the shield of 20; putting it on again lists a full 20, not a sum.
  round.buff.absorb(hero.onlyId!, -99);
  beStruck(shield);
  expect(round.buff.getSpecialBuffs(hero.onlyId!)).toMatchObject([{ total: 20 }]);
  // Thrown back at the one who strikes now.
  const other = Monster.create({ basicInfo: { id: 0, onlyId: 78, hp: 1000, maxhp: 1000 } });
  map.units.addMapObj(other);
  const rebound = row(9, `${REBOUND},10000`);
  beStruck(rebound);
  // The running rebound takes the newest attacker as its actor, so this blow hurts `other` and
  // leaves `foe` at three hits of 80.
  passives.checkPassivityAddBuff(other, hero, 2001, hit(), rebound);
  expect([foe.curHp, other.curHp < 1000]).toEqual([1000 - 3 * 80, true]);
});

test('a shield spares the hero the damage that it absorbs', () => {
  beStruck(row(9, `${SHIELD},10000`));
  const remain = () => getHurtInfo(foe, hero, SkillVO.create(1), () => 0.5).remain;
  // The monster strikes with 40, and the shield takes 20.
  expect([remain(), remain()]).toEqual([80, 60]);
});

test('percentages raise the attack and the defence of a blow', () => {
  const [ATT, DEF, ATTPER, DEFPER] = [1, 2, 17, 18];
  // Replacing all props also drops the guard set up before each test. The results are 1000 * 1.1
  // and 1000 - 400 * 1.5.
  const hurt = (own: PropDict, others: PropDict): number => {
    hero.roleInfo.props = own;
    foe.roleInfo.props = others;
    return -getHurtInfo(hero, foe, SkillVO.create(1), () => 0.5).hurt;
  };
  expect(hurt({ [ATT]: 1000, [ATTPER]: 1000 }, {})).toBe(1100);
  expect(hurt({ [ATT]: 1000 }, { [DEF]: 400, [DEFPER]: 5000 })).toBe(400);
});

test("a companion's blow hurts by her share of the hero's attack, and helps the hero", () => {
  const goddess = Goddess.create(hero, 3, 55);
  map.units.addMapObj(goddess);
  const blow = (type: number): unknown =>
    passives.checkPassivityAddBuff(goddess, foe, 1, hit(), row(8, `${type},10000`));
  blow(CHASE);
  blow(SHIELD);
  // Her attack counts as 60: chase takes all of it, with no cut for the monster's guard, and the
  // shield is 20% of it, listed on the hero.
  expect([foe.curHp, round.buff.getSpecialBuffs(hero.onlyId!)]).toMatchObject([940, [{ total: 12 }]]);
});

test('a passive that two sources give stays until both have lost it', () => {
  const passive = row(8, `${CHASE},10000`);
  setConfig({ tables: { passiveskill: [passive] } as never });
  const own = [{ skillId: passive.skillId, level: 1 }];
  const hurt = (): number => {
    const { curHp } = foe;
    passives.afterHit(hero, foe, { id: 1 }, hit());
    return curHp - foe.curHp;
  };
  passives.updateSource('a', own);
  passives.updateSource('b', own);
  passives.updateSource('a', []);
  expect(hurt()).toBe(80);
  // Also empties the shared model for later tests.
  passives.updateSource('b', []);
  expect(hurt()).toBe(0);
});

test('a missing buff is logged', () => {
  const told = vi.spyOn(console, 'log').mockReturnValue();
  expect([strike(row(8, '99,10000')), told.mock.calls.length]).toEqual([false, 1]);
});
