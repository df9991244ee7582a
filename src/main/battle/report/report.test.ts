/*
 * Replays handmade battle reports against a simulated scene and checks what becomes of them. A
 * test calls `enter` for the play, map points, tables and hero, hands reports to
 * `fightModel.startReport`, and moves time on with `scene.pass`. Three records show the outcome:
 * `played` collects the actions that reach the round player, `told` the ends given to a play's
 * record, and `ended` the REPORT_ENDED events. `beforeEach` empties all three, so their counts
 * hold for one test, and `afterEach` leaves the battle and restores the tables.
 */
import { Play } from '#core/play/playTypes';
import { getTimer, Group } from '#engine';
import { observer } from '#pub';
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { useScene } from '#test/scene';
import type { BattleReport, ReportRound } from '#protocol/battle';
import type { FightAction } from '#protocol/scene';
import { SceneSayView } from '#common/battle/SceneSayView';
import { PLAY_CHANGED } from '#core/events';
import { config, setConfig } from '#core/tables/config';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { asks } from '#scene/asks';
import { Head } from '#scene/head/RoleTitlePart';
import { map, myPlayer, setMyPlayer } from '#scene/world';
import { battleAsks } from '../asks.ts';
import { stageBoss } from '../field/stageBoss.ts';
import { fightModel } from '../FightModel.ts';
import { fightMgr } from '../FightModule.ts';
import { ArpgBattle } from '../live/ArpgBattle.ts';
import { playRecords } from '../play/playRecords.ts';
import { runningPlay } from '../play/runningPlay.ts';
import { HurtWords } from '../round/HurtWords.ts';
import { round } from '../round/RoundPlayer.ts';
import { type ReportBattle, SKIP_REPORT } from './ReportBattle.ts';
import { REPORT_ENDED } from '../events.ts';

const scene = useScene();
/**
 * A shallow copy from before the first test, because `setConfig` changes the shared `config`;
 * `afterEach` copies these values back.
 */
const tables = { ...config };
const HERO = 1001;
const [GODDESS, FOE] = [51, 77];
/**
 * The points differ in x, so x alone tells which one was used: the near side stands at 300 and the
 * other at 600.
 */
const POINTS = { 0: { 1: [{ x: 900, y: 900 }], 4: [{ x: 300, y: 300 }], 6: [{ x: 600, y: 300 }] } };

/**
 * The unit starts with full health, as `hp` is also its `maxHp`. The usual foe has ownerId 1, the
 * id of the one monster row that `enter` sets up.
 */
const unit = (id: number, hp: number, ownerId = 0) => ({ id, hp, maxHp: hp, hostId: 0, ownerId, type: 0 });
/**
 * One round with a single hit. `remain` decides the target's health afterwards, not `hurt`: a hero
 * with 40 who is hit with remain 30 is expected at 30, although `hurt` is -5.
 */
const act = (frame: number, target: number, remain: number, actor = HERO): ReportRound => ({
  frame,
  actions: [
    {
      actor,
      type: 1,
      skill: 0,
      skillLevel: 0,
      passive: 0,
      passiveLevel: 0,
      skillInfo: [{ target, type: 1, hurt: -5, attributeHurt: 0, remain, state: 0 }],
    },
  ],
  angerInfos: null,
  addUnitInfos: null,
  addBuffs: null,
  delBuffs: null,
});
/**
 * Its id is that of the goddess among the attacker's units, and goddessId 3 matches the godId that
 * the stubbed `fightGoddesses` returns.
 */
const entry = { id: GODDESS, type: 0, isAssistGod: 0, goddessId: 3, name: 'g', level: 1, wearSkin: 0 };
/**
 * The foe's id is derived from the report's, so that two waves never share a unit: report 1 brings
 * foe 78, report 2 brings foe 79.
 */
const report = (id: number, rounds: ReportRound[], battleResult = 0): BattleReport =>
  ({
    id,
    type: 6,
    battleResult,
    attacker: {
      type: 1,
      player: { playerInfo: { playerId: HERO }, goddess: [entry] },
      unitInfos: [unit(HERO, 40), unit(GODDESS, 9)],
    },
    defender: { type: 0, unitInfos: [unit(FOE + id, 10, 1)] },
    rounds,
  }) as unknown as BattleReport;

const ended = vi.fn();
/** Play, result and report of each fight whose end was told. */
let told: number[][];
// Added once for all tests. The callback reads `told` when it runs, so it writes to the array that
// `beforeEach` has just made. The numbers belong to the boss of the stage (4), the personal boss
// (6) and the encounter (12).
for (const play of [4, 6, 12])
  playRecords.add(play, { reportEnd: (result, reportId) => void told.push([play, result, reportId]) });
let played: FightAction[];
/**
 * Asked anew each time, since a later report or the end of a replay can put another battle in its
 * place.
 */
const battle = () => fightMgr.curBattle as ReportBattle;

/**
 * The hero starts at x 500, which is none of the points. A later x of 300 therefore proves that
 * the replay has moved it, and 500 that it was left alone.
 */
function enter(play: number): void {
  scene.enter(undefined, play, { points: POINTS } as never);
  setConfig({ tables: { monster: [{ id: 1, name: 'm', res: 1 }], combatants: [] } as never });
  userModel.pId = 0;
  scene.hero(500, 900);
}
beforeEach(() => {
  ended.mockClear();
  observer.on(REPORT_ENDED, ended, scene);
  told = [];
  played = [];
  vi.spyOn(console, 'log').mockReturnValue();
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([{ godId: 3 }]);
  vi.spyOn(HurtWords, 'show').mockReturnValue();
  // Taken before the spy replaces it. The mock records the action and then runs this original, so
  // health and deaths still change; calling `round.playRound` there would recurse without end.
  const { playRound } = round;
  vi.spyOn(round, 'playRound').mockImplementation((action) => {
    played.push(action);
    playRound.call(round, action);
  });
});
afterEach(() => {
  observer.rmvByTar(scene);
  fightMgr.exitBattle();
  // With an empty list the refresh below leaves no fighting goddess over for the next test.
  vi.spyOn(asks, 'fightGoddesses').mockReturnValue([]);
  map.units.updateMyFightGoddess();
  Object.assign(config, tables);
});

test('a fight of two waves is replayed frame by frame, and its end is told once', () => {
  enter(Play.personalBoss);
  fightModel.startReport([
    report(1, [act(3, FOE + 1, 0)]),
    report(2, [act(4, FOE + 2, 5), act(4, HERO, 30, FOE + 2), act(6, FOE + 2, 0)]),
  ]);
  const goddess = map.units.getRole(GODDESS);
  expect([myPlayer!.x, myPlayer!.curHp, goddess]).toEqual([300, 40, map.units.getFightGoddesByCfgId(3)]);
  expect([map.units.getRole(FOE + 1)!.x, map.units.getRole(FOE + 1)!.isBoss]).toEqual([600, true]);
  // This play waits for two seconds.
  scene.pass(2150);
  expect(played).toHaveLength(0);
  scene.pass(100);
  // The only round of the first wave is over, and the foe of the second already stands there with
  // its 10 health untouched.
  expect([played.length, map.units.getRole(FOE + 2)?.curHp]).toEqual([1, 10]);
  scene.pass(450);
  // Two rounds share frame 4, so the count goes from 1 to 3 at once.
  expect(played).toHaveLength(3);
  scene.pass(300);
  expect([played.length, battle().isReportTimeOut, myPlayer!.curHp]).toEqual([4, false, 30]);
  expect(told).toEqual([]);
  scene.pass(2500);
  // Two reports make one end: play 6, result 0, and the id of the first report. The event carries
  // the result alone.
  expect([told, ended.mock.calls]).toEqual([[[6, 0, 1]], [[0]]]);
});

test('a skip ends the replay at once; a fight without a winner is out of time', () => {
  enter(Play.personalBoss);
  fightModel.startReport([report(1, [act(90, FOE + 1, 0)], 1)]);
  scene.pass(2200);
  // Posted twice on purpose: the second skip must not tell the end again. The round at frame 90 is
  // still far off, so only the skip can have ended the replay.
  observer.post(SKIP_REPORT);
  observer.post(SKIP_REPORT);
  scene.pass(20);
  expect([told, ended.mock.calls, fightModel.battleEndIsSkip]).toEqual([[[6, 1, 1]], [[1]], true]);
  // The last round leaves the foe with 5 health, so neither side has fallen when the rounds run
  // out.
  fightModel.startReport([report(1, [act(1, FOE + 1, 5)], 1)]);
  scene.pass(2500);
  expect(battle().isReportTimeOut).toBe(true);
});

test('a victory over a player isn’t out of time, though his goddess still stands', () => {
  enter(Play.encounter);
  const duel = report(1, [act(1, FOE, 0)]);
  const player = { playerInfo: { playerId: FOE }, goddess: [{ ...entry, id: 52 }] };
  // The rival falls from 10 to 0, while goddess 52 keeps her 9. The fallen player decides the
  // fight, not the units left on his side.
  const defender = { type: 1, player, unitInfos: [unit(FOE, 10), unit(52, 9, 3)] };
  fightModel.startReport([{ ...duel, defender } as unknown as BattleReport]);
  scene.pass(3500);
  expect([map.units.getRole(52)?.isDead, battle().isReportTimeOut]).toEqual([false, false]);
});

test('beside goddesses who fight alone, some units show only their names', () => {
  enter(Play.limitedTrial);
  // The two units differ only in id and type, so type 5 is what takes the health bar away.
  const attacker = { type: 0, player: null, unitInfos: [unit(60, 9, 1), { ...unit(61, 9, 1), type: 5 }] };
  fightModel.startReport([{ ...report(1, []), attacker } as unknown as BattleReport]);
  expect([60, 61].map((id) => !!map.units.getRole(id)!.head.getHead(Head.hp))).toEqual([true, false]);
});

test('the boss of the field is fought where it stands', () => {
  scene.enter(undefined, 2, { points: POINTS } as never);
  enter(Play.stageBoss);
  userModel.oldPlaysType = Play.stage;
  // The replay has to take over this very object: the foe's id then leads to it, its health goes
  // from 1 to the report's 10, and the hero isn't moved to a point.
  const boss = map.units.createMonster({
    monsterCfg: { id: 1, name: 'm', res: 1 },
    info: { hp: 1, maxHp: 1 },
  });
  boss.setBornPoint({ x: 700, y: 700 });
  map.units.addMapObj(boss);
  stageBoss.unit = boss;
  fightModel.startReport([report(1, [act(1, HERO, 0, FOE + 1)], 1)]);
  expect([map.units.getRole(FOE + 1), boss.curHp, myPlayer!.x]).toEqual([boss, 10, 500]);
  scene.pass(3000);
  expect(told).toEqual([[4, 1, 1]]);
});

test('the fight waits for what a boss says, and for what has to happen before it', () => {
  enter(Play.personalBoss);
  const combatant = { combatantsType: 2, combatantsParam: 8, monsterId: 1, image: 'b' };
  const lines = { bubbleType1: 2, bubbleDes1: 'ha', bubbleType2: 4, bubbleDes2: 'oh' };
  setConfig({
    tables: { portMonster: [{ id: 8, boss: 1 }], combatants: [{ id: 1, ...combatant, ...lines }] } as never,
  });
  // The stub never calls back, so words stay open until the test itself runs the third argument of
  // `show`.
  const said = vi.spyOn(SceneSayView, 'show').mockReturnValue();
  const rounds = [act(1, HERO, 30, FOE + 1), act(2, HERO, 20, FOE + 1), act(3, FOE + 1, 0)];
  fightModel.startReport([report(1, rounds)]);
  scene.pass(3000);
  // Three seconds would be enough for all three rounds, yet only the first was played, because the
  // first words are still unanswered.
  expect([said.mock.calls.map(([, text]) => text), played.length]).toEqual([['ha'], 1]);
  (said.mock.calls[0]![2] as () => void)();
  scene.pass(400);
  expect([said.mock.calls.map(([, text]) => text), played.length]).toEqual([['ha', 'oh'], 3]);
});

test('behind another screen the fight goes on, and the boss says nothing', () => {
  enter(Play.personalBoss);
  const combatant = { combatantsType: 2, combatantsParam: 8, monsterId: 1, image: 'b' };
  const lines = { bubbleType1: 1, bubbleDes1: 'who', bubbleType2: 2, bubbleDes2: 'ha' };
  setConfig({
    tables: { portMonster: [{ id: 8, boss: 1 }], combatants: [{ id: 1, ...combatant, ...lines }] } as never,
  });
  const said = vi.spyOn(SceneSayView, 'show');
  // An empty group on the module layer is enough to count as another screen. The layer is shared,
  // so the group is removed even if an expectation fails.
  const screen = ui.moduleLayer.addChild(new Group());
  onTestFinished(() => screen.removeSelf());
  fightModel.startReport([report(1, [act(1, HERO, 30, FOE + 1), act(2, FOE + 1, 0)])]);
  scene.pass(8000);
  expect(said).not.toHaveBeenCalled();
  expect(ended).toHaveBeenCalledOnce();
});

test('the result comes when the last words of the boss have been on the screen for three seconds', () => {
  enter(Play.personalBoss);
  const lastWords = { combatantsType: 2, combatantsParam: 8, monsterId: 1, bubbleType1: 4, bubbleDes1: 'oh' };
  setConfig({
    tables: { portMonster: [{ id: 8, boss: 1 }], combatants: [{ id: 1, ...lastWords }] } as never,
  });
  let spoken = 0;
  vi.spyOn(SceneSayView, 'show').mockImplementation(() => void (spoken = getTimer()));
  let wait = 0;
  // Set for one call only, because `mockClear` forgets calls but keeps implementations, and a
  // lasting one would reach the tests that follow.
  ended.mockImplementationOnce(() => void (wait = getTimer() - spoken));
  fightModel.startReport([report(1, [act(1, FOE + 1, 0)])]);
  scene.pass(8000);
  // Without this check silence would pass too: `spoken` would stay 0, and `wait` would be the
  // whole time on the clock.
  expect(spoken).toBeGreaterThan(0);
  expect(wait).toBeGreaterThan(3000);
});

test('a goddess who comes to help speaks, and the fight waits until she has taken her place', () => {
  enter(Play.stageBoss);
  const helper = { combatantsType: 1, combatantsParam: 7, monsterId: 900, goddessId: 3, image: 'b' };
  const lines = { bubbleType1: 1, bubbleDes1: 'here', bubbleType2: 3, bubbleDes2: 'now' };
  setConfig({ tables: { combatants: [{ id: 1, ...helper, ...lines }] } as never });
  // Stage 7 is the `combatantsParam` of the helper's row, and 900 is both its `monsterId` and the
  // ownerId of the unit that joins.
  vi.spyOn(battleAsks, 'stage').mockReturnValue(7);
  const said = vi.spyOn(SceneSayView, 'show').mockReturnValue();
  const words = () => said.mock.calls.map(([, text]) => text);
  // Reads the latest call when it runs, so the same function answers the first words and then the
  // second.
  const goOn = () => (said.mock.lastCall![2] as () => void)();
  const joins = { ...act(1, FOE + 1, 9), addUnitInfos: [{ ...unit(60, 9, 900), hostId: HERO, type: 2 }] };
  fightModel.startReport([report(1, [joins, act(2, FOE + 1, 5, 60), act(90, FOE + 1, 0)])]);
  scene.pass(1000);
  expect([words(), played.length]).toEqual([['here'], 1]);
  goOn();
  scene.pass(4000);
  const { x, y } = map.units.getRole(60)!;
  // She stops 150 away from the foe's point at (600, 300). Her second words then hold the fight,
  // so her own hit hasn't been played yet.
  expect([words(), played.length, Math.round(Math.hypot(x - 600, y - 300))]).toEqual([
    ['here', 'now'],
    1,
    150,
  ]);
  goOn();
  scene.pass(200);
  expect(played.length).toBe(2);
});

test('a replay that comes before the hero stands anywhere brings it with its goddess', () => {
  enter(Play.personalBoss);
  myPlayer!.destroy();
  setMyPlayer(null);
  fightModel.startReport([report(1, [act(90, FOE + 1, 0)])]);
  expect(map.units.getRole(GODDESS)?.isGoddess).toBe(true);
});

test('a hero who was attacked fights on the own side', () => {
  enter(70);
  const fight = report(1, [act(90, HERO, 1)], 1);
  const rival = { type: 1, player: { playerInfo: { playerId: 8 }, goddess: [] }, unitInfos: [unit(8, 30)] };
  // The sides are swapped: the hero's units now come as the defender, and must still become
  // `selfTeam`.
  const attacked = { ...fight, attacker: rival, defender: fight.attacker };
  fightModel.startReport([attacked as unknown as BattleReport]);
  const { selfTeam, enemyTeam } = battle();
  // Integer keys are listed in ascending order, so 51 comes before 1001 whichever unit joined
  // first.
  expect([selfTeam, enemyTeam].map((team) => Object.keys(team).map(Number))).toEqual([[GODDESS, HERO], [8]]);
});

test('an opponent whose id is too large for a number leaves with the battle', () => {
  enter(Play.personalBoss);
  const fight = report(1, [act(90, HERO, 1)]);
  // Beyond 2^53 a number can't hold every integer: this id would be rounded to 90071992547409936
  // and no longer match. It has to stay a string, also as a key of the team.
  const id = '90071992547409931' as unknown as number;
  fight.defender!.unitInfos![0]!.id = id;
  fightModel.startReport([fight]);
  // Fetched before the exit, so the check below sees that this same object has been emptied.
  const { enemyTeam } = battle();
  fightMgr.exitBattle();
  expect([enemyTeam, map.units.getRole(id)]).toEqual([{}, undefined]);
});

test('a record holds the replay back and ends it in its own way; a result waits for that', () => {
  const steps: unknown[] = [];
  let start = (): void => {};
  playRecords.add(70, {
    // Keeps the function that starts the replay instead of calling it, so nothing is played until
    // the test does so.
    beforeReport: (given) => void (start = given),
    reportEnd: (...args) => void steps.push(args),
  });
  enter(70);
  fightModel.startReport([report(1, [act(1, FOE + 1, 0)])]);
  runningPlay.hold(() => steps.push('result'));
  scene.pass(3000);
  expect([played, steps]).toEqual([[], []]);
  start();
  scene.pass(2000);
  expect(steps).toEqual([[0, 1, false], 'result']);
});

test('a player who leaves a replay sees its result as soon as he is out of all fights', () => {
  const steps: string[] = [];
  enter(Play.encounter);
  fightModel.startReport([report(1, [act(90, FOE + 1, 0)])]);
  runningPlay.hold(() => steps.push('result'));
  const go = (play: number): void => {
    scene.play(play);
    observer.post(PLAY_CHANGED, 12, play);
  };
  go(Play.worldBoss);
  expect(steps).toEqual([]);
  go(Play.stage);
  // The second change to the same play shows that the held result is given only once.
  go(Play.stage);
  expect(steps).toEqual(['result']);
});

test.each([
  // The player's part, and where each side's first team then stands
  [0, 300, 600],
  [2, 600, 300],
])(
  'in a match of goddesses the player stands near (part %i), and further teams join their own side',
  (part, attackers, defenders) => {
    enter(Play.goddessMatch);
    vi.spyOn(battleAsks, 'matchSide').mockReturnValue(part);
    const teamEnters = vi.fn();
    vi.spyOn(playRecords, 'get').mockReturnValue({ teamEnters });
    const goddess = (id: number, hostId: number) => ({ ...unit(id, 9, 1), hostId, type: 5 });
    const side = (id: number, hostId: number) => ({ type: 0, unitInfos: [goddess(id, hostId)] });
    // A round without actions that only brings a unit. Its hostId 8 is that of the defender's
    // first goddess, so it belongs on that side.
    const joins = { ...act(1, FOE, 0, GODDESS), actions: [], addUnitInfos: [goddess(FOE + 1, 8)] };
    const fight = {
      ...report(1, [joins, act(90, FOE, 1)]),
      attacker: side(GODDESS, 7),
      defender: side(FOE, 8),
    };
    fightModel.startReport([fight as unknown as BattleReport]);
    // Teams stand around their point, not on it. The two points are 300 apart, so less than 150
    // can't fit both.
    const nearTo = (id: number, x: number) => Math.abs(map.units.getRole(id)!.x - x) < 150;
    expect([nearTo(GODDESS, attackers), nearTo(FOE, defenders)]).toEqual([true, true]);
    scene.pass(3500);
    // The defenders are `enemyTeam` for both parts, even where the player stands on their side;
    // the part changes the places.
    expect([teamEnters.mock.calls, Object.keys(battle().enemyTeam)]).toEqual([
      [[8]],
      [`${FOE}`, `${FOE + 1}`],
    ]);
  },
);

test('after a replay in the maze its live battle goes on', () => {
  enter(Play.maze);
  fightModel.startReport([report(1, [act(1, FOE + 1, 0)])]);
  scene.pass(4000);
  expect(fightMgr.curBattle).toBeInstanceOf(ArpgBattle);
});

test('nothing is replayed without a report, and every play has its end', () => {
  enter(Play.encounter);
  const errors = vi.spyOn(console, 'error').mockReturnValue();
  // An empty list must leave no battle behind and log one error, and the next report must still
  // play to its end.
  fightModel.startReport([]);
  expect([fightMgr.curBattle, errors.mock.calls.length]).toEqual([null, 1]);
  fightModel.startReport([report(3, [act(1, FOE + 3, 0)])]);
  scene.pass(5000);
  expect(told).toEqual([[12, 0, 3]]);
});
