/*
 * Plays whole battles on the stage field, in the daily trial and on the novice map, and checks
 * what becomes of the units. The server's answers are faked through `battleAsks` and `asks`, while
 * the battle code itself is real. A test sets up its answers, starts a battle, moves the clock
 * with `scene.pass` or calls the ticks of the robots itself, and then reads the teams. The map,
 * `userModel` and `config` are shared by the tests, so the hooks set the common values before a
 * test and end the battle and put the tables back after it.
 */
import { lanTxt, observer } from '#pub';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import { STAGE_PROGRESS } from '#core/events';
import { config, setConfig } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { asks } from '#scene/asks';
import type { Role } from '#scene/unit/Role';
import { Goddess } from '#scene/unit/Goddess';
import { XinShouGoddess } from '#scene/unit/XinShouGoddess';
import { map, myPlayer } from '#scene/world';
import type { MonsterAI } from '../ai/MonsterAI.ts';
import { battleAsks } from '../asks.ts';
import { fightModel } from '../FightModel.ts';
import { fightMgr } from '../FightModule.ts';
import { HurtWords } from '../round/HurtWords.ts';
import { SkillDebug } from '../skill/SkillDebug.ts';
import { SkillExtract } from '../skill/SkillExtract.ts';
import { type DayShiLianBattle } from './DayShiLianBattle.ts';
import { round } from '../round/RoundPlayer.ts';
import { NormalBattle } from './NormalBattle.ts';
import { NoviceBattle } from './NoviceBattle.ts';
import { WAVES_DONE, WAVE_CAME } from '../events.ts';

const scene = useScene();
/**
 * A copy made before any test calls `setConfig`, so that `afterEach` can put the real tables back.
 */
const tables = { ...config };
const STAGE = 2;
const HERO = 1001;
const [A, B, C] = [
  { x: 300, y: 300 },
  { x: 900, y: 900 },
  { x: 640, y: 300 },
];
/**
 * The groups under 1 are where monsters appear, here two places for a wave, and 4 holds the hero's
 * place. The trial test leaves out 6 to have bosses stand with the groups.
 */
const GROUPS = { 0: { 1: [[B, { x: 1000, y: 300 }]], 4: [A], 6: [{ x: 640, y: 1100 }] } };
const skill = (skillId: number, more: object) => ({
  id: skillId,
  skillId,
  skillLevel: 1,
  name: 's',
  distance: 40,
  targetNumber: 1,
  effect: [{ key: 'act0', value: 1 }],
  hitTime: 100,
  ...more,
});
const monster = { id: 1, name: 'm', res: 1, skill: '2' };
/**
 * `count` is the number of kills needed before the boss may be challenged, while `limit` is how
 * many monsters are spread over the field. With `refresh` a fallen monster comes back by itself
 * instead of the wave starting again once it is empty.
 */
const wave = { isBoss: false, monsterCfg: monster, count: 3, limit: 5, refresh: true };

/**
 * Asks for the battle anew at each call, since a test may enter another one. The daily trial
 * passes the check too, which is why its tests can use `foes` as well.
 */
const battle = (): NormalBattle => {
  const { curBattle } = fightMgr;
  if (curBattle instanceof NormalBattle) return curBattle;
  throw new Error('no battle');
};
/**
 * A fresh array at each call, so a loop over it isn't disturbed when `removeAIById` takes units
 * out of the team.
 */
const foes = (): Role[] => Object.values(battle().enemyTeam).map(({ role }) => role!);
let now = 0;

/**
 * Starts the battle last, because `start` creates the goddesses, the boss and the first wave at
 * once. Answers that a test fakes after this call come too late for them.
 */
function enter(points: object = GROUPS, goddesses: number[] = []): void {
  scene.enter(undefined, STAGE, { points } as never);
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue(goddesses.map((godId) => ({ godId })));
  setConfig({ tables: { skill: [skill(1000, {}), skill(2, {})], monster: [monster] } as never });
  fightMgr.enterBattle(1);
}
beforeEach(() => {
  now = 0;
  userModel.pId = 0;
  userModel.playerid = HERO;
  vi.spyOn(console, 'warn').mockReturnValue();
  vi.spyOn(HurtWords, 'show').mockReturnValue();
  vi.spyOn(battleAsks, 'wave').mockReturnValue(wave);
  // Reads `now` at each call, so a test begins the next wave just by setting it to 1. The faked
  // wave keeps the same `monsterCfg`, so the index alone makes `WaveMonsters.update` bring new
  // monsters.
  vi.spyOn(battleAsks, 'waveIndex').mockImplementation(() => now);
  vi.spyOn(asks, 'monsterProps').mockReturnValue({ 1: 10, 3: 100 });
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([]);
});
afterEach(() => {
  fightMgr.exitBattle();
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([]);
  // Takes goddesses of the last test from the map, which outlives the battle. The empty answer has
  // to be in place before this call.
  map.units.updateMyFightGoddess();
  Object.assign(config, tables);
});

/** Puts the one unit next to another one, with all others out of the way. */
function only(unit: Role, x: number, y: number): void {
  // The others are removed without having fallen, so they don't wait to come back and can't spoil
  // a later count.
  for (const other of foes()) if (other !== unit) battle().removeAIById(other.onlyId!, true);
  unit.setBornPoint({ x, y });
}

/**
 * Plays a hit far above the 100 hit points of a monster through `round`, as a real cast would be,
 * so that the battle hears of the death and handles it in its usual way.
 */
function kill(unit: Role): void {
  const hit = { target: unit.onlyId!, type: 1, hurt: -999, attributeHurt: 0, remain: 0, state: 0 };
  round.playRound({
    actor: 0,
    type: 1,
    skill: 0,
    skillLevel: 0,
    passive: 0,
    passiveLevel: 0,
    skillInfo: [hit],
  });
}

// Five monsters over two places come to three at each, hence six in all. The places themselves are
// scattered, so x may differ by up to 100 pixels.
test('a wave is spread over its groups; the hero stands at its place', () => {
  enter();
  const groups = foes().map((foe) => foe.round);
  expect([groups, battle().enemyNum, myPlayer!.x]).toEqual([[0, 0, 0, 1, 1, 1], 6, A.x]);
  expect(foes().every(({ x }, i) => Math.abs(x - (i < 3 ? B.x : 1000)) <= 100)).toBe(true);
});

test('the hero goes to a monster and strikes it; who falls comes back, and another wave takes its place', () => {
  enter();
  myPlayer!.roleInfo.props = { 1: 500 };
  const [foe] = foes();
  // 340 pixels to the right of the hero, so that it has to walk before it can strike.
  only(foe!, 640, 300);
  // Nobody fights those who are still fading in.
  scene.pass(400);
  expect(myPlayer!.isMove).toBe(false);
  scene.pass(2500);
  expect([foe!.isDead, battle().enemyNum]).toEqual([true, 0]);
  const id = foe!.onlyId;
  // A fallen monster lies for 700 ms and returns 1800 ms after that, 2500 ms in all. It is the
  // same unit with its old id and full hit points, and still fading in, so nobody has struck it
  // again.
  scene.pass(2500);
  expect([foe!.onlyId, foe!.isDead, foe!.curHp, battle().enemyNum]).toEqual([id, false, 100, 1]);
  now = 1;
  scene.pass(110);
  // The monster that came back stays when the index changes, and the six of the new wave join it.
  expect(battle().enemyNum).toBe(7);
});

test('behind the login or the opening story nobody strikes yet', () => {
  // While this stands in, `update` returns before it starts any AI. The timers run on, so the
  // monster has long faded in when the stub goes and the hero can set out at once.
  vi.stubGlobal('zev', { jqMgr: {} });
  enter();
  const [foe] = foes();
  only(foe!, 640, 300);
  scene.pass(2900);
  expect({ isMoving: myPlayer!.isMove, lost: foe!.maxHp - foe!.curHp }).toEqual({ isMoving: false, lost: 0 });
  vi.unstubAllGlobals();
  scene.pass(500);
  expect(myPlayer!.isMove).toBe(true);
});

test('monsters of a finished wave stay until they fall, and then for good', () => {
  enter();
  // Keeps the hero from felling monsters itself, which would upset the count at the end.
  battle().getAIById(HERO)!.stopAI();
  const old = foes();
  now = 1;
  scene.pass(110);
  for (const foe of [...old, foes().find((unit) => !old.includes(unit))!]) kill(foe);
  scene.pass(3000);
  // Twelve stand there after the change of wave. Seven fall, six old ones and one new, and of
  // these just the new one is still in `members` and returns within the 3000 ms: 12 - 7 + 1 = 6.
  expect(battle().enemyNum).toBe(6);
});

test('a monster that a goddess hits is after her master, up to its leash', () => {
  enter(GROUPS, [3]);
  const [foe] = foes();
  only(foe!, B.x, B.y);
  const ai = battle().getAIById(foe!.onlyId) as MonsterAI;
  const goddess = map.units.getFightGoddesByCfgId(3)!;
  const cast = { id: 1000, level: 1, cfg: config.skill.get(1000) };
  const hits = battle().getSkillHurtTargets(goddess, cast as never, foe!, [foe!]);
  expect([ai.ackId, hits[0]!.target, hits[0]!.hurt < 0]).toEqual([HERO, foe!.onlyId, true]);
  // No time has passed since the start, so the fade is ended by hand and the AI is run once
  // directly.
  ai.createing = false;
  ai.startAI();
  expect([ai.targetId, foe!.isMove]).toEqual([HERO, true]);
  foe!.stopMove();
  // A calm monster follows for 300 pixels, so this puts it at x 600 while its place is at 900. On
  // the next ticks it must drop the hero and walk home.
  foe!.xy = { x: B.x - ai.maxSuit, y: B.y };
  scene.pass(310);
  expect([ai.targetId, foe!.endPoint]).toEqual([null, { x: B.x, y: B.y }]);
});

test('a companion comes back to her master before she fights on', () => {
  enter(GROUPS, [3]);
  battle().getAIById(HERO)!.stopAI();
  const goddess = map.units.getFightGoddesByCfgId(3)!;
  // She stands 201 pixels from the hero with a monster 49 pixels away from her. That she walks
  // instead of striking shows that the way back goes before the fight.
  goddess.setBornPoint({ x: A.x + 201, y: A.y });
  only(foes()[0]!, A.x + 250, A.y);
  battle().getAIById(foes()[0]!.onlyId)!.createing = false;
  scene.pass(110);
  expect([goddess.isMove, goddess.isAttacking]).toEqual([true, false]);
  scene.pass(1000);
  expect(Math.hypot(goddess.x - A.x, goddess.y - A.y)).toBeLessThan(200);
});

test('the hero recovers at three tenths of its hit points, and goes first where the player sends it', () => {
  enter();
  const { basicInfo } = myPlayer!.roleInfo;
  basicInfo.maxhp = 100;
  basicInfo.hp = 31;
  scene.pass(110);
  expect(basicInfo.hp).toBe(31);
  // 31 of 100 is still above three tenths and changes nothing; 30 is the limit itself and already
  // counts.
  basicInfo.hp = 30;
  scene.pass(110);
  expect(basicInfo.hp).toBe(100);
  only(foes()[0]!, C.x, C.y);
  // Longer than the fade of 500 ms, so the hero has an enemy to go for when the player sends it
  // elsewhere. A second later its goal must still be the player's.
  scene.pass(600);
  myPlayer!.search({ x: 300, y: 900 });
  scene.pass(1000);
  expect(myPlayer!.endPoint).toEqual({ x: 300, y: 900 });
});

test('robots come one by one, two at most, go with the arena, and wait after an encounter', () => {
  vi.spyOn(battleAsks, 'robotLook').mockReturnValue({ resBody: 1, resWeapon: 1, props: { 3: 50 } });
  // The hero's own id comes first on purpose: it is already on the map, so the robot has to take
  // the next one, 5001.
  vi.spyOn(battleAsks, 'encounters').mockReturnValue([{ id: HERO }, { id: 5001 }]);
  const closed = vi.spyOn(battleAsks, 'arenaClosed').mockReturnValue(false);
  enter();
  // The count starts at 80 and a robot comes at 100, so 19 ticks reach 99 and the twentieth brings
  // it.
  for (let tick = 0; tick < 19; tick++) battle().robots.update();
  expect(battle().robotNum).toBe(0);
  battle().robots.update();
  expect(Object.keys(battle().robots.team)).toEqual(['5001']);
  // The second robot comes after 100 of these ticks. The other 150 would be enough for a third,
  // which the limit of two prevents.
  for (let tick = 0; tick < 250; tick++) battle().robots.update();
  expect(battle().robotNum).toBe(2);
  closed.mockReturnValue(true);
  battle().robots.update();
  expect(battle().robotNum).toBe(0);
  closed.mockReturnValue(false);
  scene.play(12);
  enter();
  // After an encounter 50 ticks use up the delay of 5000 ms, and then 20 more take the count from
  // 80 to 100. So 69 aren't enough and the seventieth is.
  for (let tick = 0; tick < 69; tick++) battle().robots.update();
  expect(battle().robotNum).toBe(0);
  battle().robots.update();
  expect(battle().robotNum).toBe(1);
});

test('a robot that has fallen lies there before it fades', () => {
  vi.spyOn(battleAsks, 'robotLook').mockReturnValue({ resBody: 1, resWeapon: 1, props: { 3: 50 } });
  enter();
  for (let tick = 0; tick < 20; tick++) battle().robots.update();
  // The robot must have faded in first, as `update` doesn't let one leave while it is `createing`.
  scene.pass(600);
  const role = Object.values(battle().robots.team)[0]!.role!;
  kill(role);
  // Shorter than the 700 ms that it lies, so it is still fully visible. The next 1000 ms cover the
  // rest of that time and the fade of 500 ms.
  scene.pass(600);
  expect([role.avatar.alpha, battle().robotNum]).toEqual([1, 1]);
  scene.pass(1000);
  expect([role.onlyId, battle().robotNum]).toEqual([null, 0]);
});

test("a boss that can't be challenged yet tells why", () => {
  const boss = { id: 9, name: 'b', res: 1, type: 2 };
  vi.spyOn(battleAsks, 'bossToChallenge').mockReturnValue(boss);
  // One kill fewer than the wave's `count` of 3, so the first attempt stops there and never asks
  // for the lock.
  const kills = vi.spyOn(battleAsks, 'waveKills').mockReturnValue(2);
  const lock = vi.spyOn(battleAsks, 'nextStageLock').mockReturnValue('later');
  const challenge = vi.spyOn(battleAsks, 'challenge');
  vi.spyOn(ComUtil, 'checkBagFull').mockReturnValue(false);
  const told = vi.spyOn(ui, 'showMsg').mockReturnValue(undefined as never);
  enter();
  battle().challengeBoss();
  kills.mockReturnValue(3);
  battle().challengeBoss();
  lock.mockReturnValue('');
  // A cut-scene is played.
  battle().pause();
  battle().challengeBoss();
  expect(challenge).not.toHaveBeenCalled();
  battle().resume();
  battle().challengeBoss();
  // Two messages for three refusals: during the pause the challenge is dropped without a word.
  expect(told.mock.calls.flat()).toEqual([lanTxt.k_310, 'later']);
  expect(challenge).toHaveBeenCalledTimes(1);
});

test('when the server names another stage, its boss comes to the field', () => {
  const boss = { id: 9, name: 'b', res: 1, type: 2 };
  const wanted = vi.spyOn(battleAsks, 'bossToChallenge').mockReturnValue(boss);
  enter();
  const standing = () => Object.values(battle().bossTeam).map(({ role }) => role);
  const [first] = standing();
  observer.post(STAGE_PROGRESS);
  // The boss that is wanted has the same id, so the one on the field is kept and not made again.
  expect(standing()).toEqual([first]);
  wanted.mockReturnValue({ ...boss, id: 10 });
  observer.post(STAGE_PROGRESS);
  // A lost id shows that the first boss was destroyed, not just taken out of the team.
  expect([first!.onlyId, standing().map((unit) => unit!.roleInfo.basicInfo.id)]).toEqual([null, [10]]);
});

test('the same kind of battle starts anew; its units and timers end with it', () => {
  enter();
  const [first, old] = [battle(), foes()];
  fightMgr.timeScale = 2;
  // A value that isn't a number is ignored, so the scale stays at 2 until the battle is entered
  // again, which sets it back to 1.
  fightMgr.timeScale = NaN;
  expect(fightMgr.timeScale).toBe(2);
  fightMgr.enterBattle(1);
  expect([battle() === first, fightMgr.timeScale, battle().enemyNum]).toEqual([true, 1, 6]);
  fightMgr.exitBattle();
  expect([fightMgr.battleType, old.some((unit) => map.units.getAllMapObject().includes(unit))]).toEqual([
    undefined,
    false,
  ]);
  expect(map.units.getRole(HERO)).toBe(myPlayer);
});

test('the daily trial sends one wave after the other, from the one that is asked for', () => {
  const seen: unknown[] = [];
  observer.on(WAVE_CAME, (index: number) => seen.push(index), scene);
  observer.on(WAVES_DONE, () => seen.push('done'), scene);
  // Waves 0 to 2 exist. The trial learns that it is over from getting no wave for index 3.
  vi.spyOn(battleAsks, 'waveOf').mockImplementation((_, index) => (index < 3 ? wave : undefined));
  enter();
  fightMgr.enterBattle(4);
  const trial = fightMgr.curBattle as DayShiLianBattle;
  const clear = (): void => {
    for (const { id } of Object.values(trial.enemyTeam)) trial.removeAIById(id, true);
  };
  scene.pass(200);
  expect([trial.enemyNum, seen]).toEqual([0, []]);
  trial.startFight(7, 1);
  scene.pass(200);
  expect([trial.enemyNum, seen]).toEqual([6, [1]]);
  clear();
  scene.pass(200);
  clear();
  scene.pass(500);
  // Listeners are bound to `scene`, which the tests share, so they are taken off before the next
  // test.
  observer.rmvByTar(scene);
  expect(seen).toEqual([1, 2, 'done']);
});

test('in the trial monsters come to the hero; a boss waits, with its group where the map has no place for it', () => {
  enter({ 0: { 1: [[B, C]], 4: [A] } });
  const boss = { ...monster, id: 9, type: 2 };
  setConfig({ tables: { monster: [monster, boss] } as never });
  vi.spyOn(battleAsks, 'waveOf').mockImplementation((_, index) =>
    index ? { ...wave, limit: 2 } : { ...wave, isBoss: true, monsterCfg: boss, limit: 2 },
  );
  // The battle must find the trial's play when it starts, since that is when it decides whether
  // monsters are eager.
  scene.play(5);
  fightMgr.enterBattle(4);
  const reach = (first: number): unknown[] => {
    (fightMgr.curBattle as DayShiLianBattle).startFight(7, first);
    return Object.values(battle().enemyTeam).map((ai) => (ai as MonsterAI).searchR);
  };
  // Bosses keep the calm range of 150 even in the trial; the ordinary monsters of the next wave
  // get 600.
  expect(reach(0)).toEqual([150, 150]);
  const isNear = ({ x, y }: Role, to: typeof A): boolean => Math.hypot(x - to.x, y - to.y) <= 100;
  expect(foes().map((foe, i) => isNear(foe, [B, C][i]!))).toEqual([true, true]);
  // Without this the bosses would still be in the team and `reach` would return their ranges too.
  for (const { onlyId } of foes()) battle().removeAIById(onlyId!, true);
  expect(reach(1)).toEqual([600, 600]);
});

test('the daily trial is lost when the hero falls', () => {
  const done = vi.fn();
  observer.on(WAVES_DONE, done, scene);
  const shown = vi.spyOn(fightModel, 'showResult').mockResolvedValue();
  vi.spyOn(battleAsks, 'waveOf').mockImplementation((_, index) => (index < 1 ? wave : undefined));
  enter();
  scene.play(5);
  fightMgr.enterBattle(4);
  (fightMgr.curBattle as DayShiLianBattle).startFight(7);
  // The hero falls first, and then the only wave is cleared in the same moment. The defeat must
  // count, and `WAVES_DONE` must not be posted.
  for (const unit of [myPlayer!, ...foes()]) kill(unit);
  scene.pass(500);
  observer.rmvByTar(scene);
  expect([shown.mock.calls, done.mock.calls]).toMatchObject([[[false, { playsType: 5 }]], []]);
});

test('goddesses cast by priority: at the level that they have reached, and a guide from her own row', () => {
  scene.enter(undefined, 1, { points: GROUPS } as never);
  const hero = scene.hero();
  const levels = (id: number, priority: number) =>
    [1, 2].map((skillLevel) => ({ ...skill(id, { priority }), id: id * 10 + skillLevel, skillLevel }));
  setConfig({
    tables: {
      skill: [...levels(11, 1), ...levels(12, 5), ...levels(13, 1)],
      newGod: [{ id: 6, name: 'g', showRes: 1, skill: '13:2,77:1,12:2' }],
    } as never,
  });
  vi.spyOn(battleAsks, 'goddessSkills').mockReturnValue([
    { id: 11, level: 9 },
    { id: 77, level: 1 },
    { id: 12, level: 2 },
    { id: 13, level: 2 },
  ]);
  const casts = (unit: Goddess): string[] => {
    const cast: string[] = [];
    // Infinity keeps a skill from being ready again, so the next call has to choose another one,
    // and the loop ends when none is left.
    for (let next; (next = SkillExtract.extract(unit)); next.nextUsedTime = Infinity)
      cast.push(`${next.id}:${next.cfg!.skillLevel}`);
    unit.destroy();
    return cast;
  };
  // 12 comes first by its priority of 5. 11 has no row for level 9 and is cast with that of level
  // 1, and 77 has no row at all and drops out. The guide casts at level 1, though her row names 2
  // for both skills.
  expect(casts(Goddess.create(hero, 6))).toEqual(['12:2', '11:1', '13:2']);
  expect(casts(XinShouGoddess.create(hero, 6))).toEqual(['12:1', '13:1']);
});

test('a newcomer follows the goddess who leads, and fights with her', () => {
  scene.enter(undefined, 1, { points: GROUPS } as never);
  setConfig({
    tables: {
      skill: [skill(1000, {})],
      monster: [monster],
      newGod: [{ id: 6, name: 'g', showRes: 1, godProp: '' }],
    } as never,
  });
  fightMgr.enterBattle(0);
  // The novice battle brings no wave of its own, so the field is empty until `createPortMonster`
  // is called.
  expect([battle() instanceof NoviceBattle, foes()]).toEqual([true, []]);
  vi.spyOn(battleAsks, 'waveOf').mockReturnValue(wave);
  (battle() as NoviceBattle).createPortMonster(1, 0, 1);
  map.units.createXinShouGod(6);
  const guide = map.units.getXinShouGod()!;
  // Within 220 pixels of the hero, so `guideJoins` leaves her here instead of moving her to his
  // side.
  guide.setBornPoint({ x: A.x + 100, y: A.y });
  only(foes()[0]!, 900, 300);
  battle().guideJoins();
  const id = foes()[0]!.onlyId;
  // Monsters don't go for her, so it is she who strikes first.
  for (let i = 0; i < 40 && !guide.lastTargetId; i++) scene.pass(100);
  expect([guide.lastTargetId, myPlayer!.lastTargetId]).toEqual([id, 0]);
  scene.pass(2500);
  expect(myPlayer!.lastTargetId).toBe(id);
  // The guide belongs to the map and not to the battle, and `afterEach` doesn't remove her.
  map.units.removeXinShouGod();
});

test('testers see for a second whom a skill can hit', () => {
  scene.enter();
  const [caster, target] = [
    { x: 100, y: 100, curDir: 2 },
    { x: 300, y: 100, curDir: 6 },
  ];
  const row = { id: 1, skillId: 1, skillLevel: 1, name: 's' };
  for (const [aoeParam, aoeCenter] of [
    ['1,50', 2],
    ['3,90,40', 1],
    ['4,50', 1],
    ['', 1],
  ] as const)
    SkillDebug.debug({ ...row, aoeParam, aoeCenter }, caster, target);
  const { downEffScene } = map.scene;
  // Two of the four calls draw something: the first around the target at 300, the second from the
  // caster at 100.
  expect(downEffScene.children.map(({ x }) => x)).toEqual([300, 100]);
  scene.pass(1050);
  expect(downEffScene.numChildren).toBe(0);
});
