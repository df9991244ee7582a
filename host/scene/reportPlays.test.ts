/*
 * Runs fights through their whole life against a guest player: starting and paying, ending once,
 * being left or skipped, and the blow-by-blow replays. The first tests go through `startReport`
 * and `endReport` and judge by the goods counted and the messages that `got` returns by number.
 * The later ones call `reportsOf` directly and read units, hits and anger out of its rounds. Blows
 * are rolled at random, so the levels are set far enough apart, or the checks loose enough, for
 * the outcome to hold.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { Play } from '#core/play/playTypes';
import { guest } from '#test/guest';
import { countOf } from '../server/bag.ts';
import { answers } from '../server/battle.ts';
import { enterPlay } from '../server/player.ts';
import { personOf } from '../world/people.ts';
import { resetWorlds } from '../world/World.ts';
import { combatantOf, companionOf } from './combatants.ts';
import { monsterOf } from './opponents.ts';
import { endReport, type ReportPlay, startReport } from './reportPlays.ts';
import { reportsOf } from './reports.ts';

const [BITER, BOSS, LEVEL] = [1, 6, 50];
const [DIAMONDS, SCROLL] = [1, 1300];
const playType = Play.personalBoss;

// The tests log in the same account, count its goods and set plays to be skipped, so none may find
// what another left behind.
beforeEach(() => resetWorlds());

/**
 * The boss's level decides the outcome: at level 1 the hero of level 50 wins. The cost reads
 * `1:100`, an item id and its count, and a victory pays `1300:3`.
 */
const fight = (level: number, more: Partial<ReportPlay> = {}): ReportPlay => ({
  playType,
  group: 9,
  cost: `${DIAMONDS}:100`,
  waves: [[monsterOf(BOSS, level)]],
  rewards: `${SCROLL}:3`,
  ...more,
});

test.each([
  ['won', LEVEL - 5, 3],
  ['lost', LEVEL * 2, 0],
])('a fight that is %s costs once and ends once', (_name, level, reward) => {
  const { player, got } = guest('ann', LEVEL);
  const [before, ended] = [countOf(player, DIAMONDS), vi.fn()];
  // The second start finds its own play type still open and returns before `spend`, so the cost is
  // taken once.
  expect([1, 2].map(() => startReport(player, fight(level, { ended })))).toEqual([true, false]);
  expect(got(1052)).toMatchObject([{ portId: 9, battleType: playType }]);
  const { id } = got(1206)[0]!.reports![0]!;
  // Neither a play type without an open fight nor a wrong id may end this one; the line after next
  // checks that nothing was paid or sent.
  endReport(player, Play.arena, id);
  endReport(player, playType, id + 1);
  expect([countOf(player, SCROLL), got(1208)]).toEqual([0, []]);
  endReport(player, playType, id);
  // Without an id any open fight of the type would end, but the call before has removed it, so
  // `ended` runs once.
  endReport(player, playType);
  expect([before - countOf(player, DIAMONDS), countOf(player, SCROLL)]).toEqual([100, reward]);
  expect([got(1208), ended.mock.calls]).toMatchObject([[{ playType, win: Number(!!reward) }], [[!!reward]]]);
});

test('nothing begins without the cost, and who leaves early gets nothing', () => {
  const { player, got } = guest('ann', LEVEL);
  expect([startReport(player, fight(1, { cost: `${SCROLL}:1` })), got(1052)]).toEqual([false, []]);
  startReport(player, fight(1));
  // The change of play triggers the watcher in `reportPlays.ts`, which returns the cost and clears
  // the open fights, as this one has no `settles`. The end request then finds nothing.
  enterPlay(player, Play.stage);
  endReport(player, playType);
  expect([countOf(player, SCROLL), got(1208), startReport(player, fight(1))]).toEqual([0, [], true]);
});

test('any other fight may begin during that with a stage boss; a skipped one leaves it open', () => {
  const { player, got } = guest('ann', LEVEL);
  const boss = fight(1, { playType: Play.stageBoss });
  // Arena fights are skipped from here on, so starting one doesn't call `enterPlay`, whose watcher
  // would clear the open stage boss.
  answers!.c_4024!(player, Play.arena, 1);
  const plays = [boss, boss, fight(1, { playType: Play.arena }), fight(1)];
  // The second boss is refused because its type is open. The arena may join since only the stage
  // boss runs, but the last fight is refused because of the open arena fight.
  expect(plays.map((play) => startReport(player, play))).toEqual([true, false, true, false]);
  for (const type of [Play.arena, Play.stageBoss]) endReport(player, type);
  expect(got(1208).map(({ playType: type }) => type)).toEqual([Play.arena, Play.stageBoss]);
  // The personal boss isn't skipped, so its start switches the play and drops the stage boss just
  // begun. Ending that one sends no third result.
  expect([boss, fight(1)].map((play) => startReport(player, play))).toEqual([true, true]);
  endReport(player, Play.stageBoss);
  expect(got(1208)).toHaveLength(2);
});

test('a skipped duel is paid without the play being entered', () => {
  const { player, got } = guest('ann', LEVEL);
  const rival = player.world.robots.at(-1)!;
  answers!.c_4024!(player, playType, 1);
  startReport(player, fight(1, { waves: [[combatantOf(rival)]] }));
  endReport(player, playType);
  expect([got(1052), got(1035)[0]!.powers[1], countOf(player, SCROLL)]).toEqual([[], rival.power, 3]);
});

test('waves keep the wounds of a team, have units of their own, and end with the lost one', () => {
  const { player } = guest('ann', LEVEL);
  const hero = combatantOf({ ...personOf(player), team: [1, 7] });
  const mate = combatantOf({ ...player.world.robots[9]!, power: personOf(player).power });
  const pack = [1, 2, 3].map(() => monsterOf(BITER, LEVEL));
  const waves = [pack, pack, [monsterOf(BOSS, 500)], pack];
  // The same attackers go through all waves, and each report lists their hit points as they were
  // when its wave began. The third wave is lost, so the fourth gets no report.
  const reports = reportsOf({ playType, attackers: [hero, mate], waves }, 1);
  expect(reports.map(({ battleResult }) => battleResult)).toEqual([0, 0, 1]);
  const [first, second, last] = reports.map(({ attacker }) => attacker!);
  expect([first!.player!.goddess!.length, first!.otherPlayers!.length]).toEqual([2, 1]);
  // Index 1 is the mate. Of a side led by a player the last one standing is hit first, so he bears
  // the wounds while the leader is still whole.
  expect(second!.unitInfos![1]!.hp).toBeLessThan(first!.unitInfos![1]!.hp);
  const ids = [last!, ...reports.map(({ defender }) => defender!)].flatMap(({ unitInfos }) =>
    unitInfos!.map(({ id }) => id),
  );
  // The four attackers (hero, mate and two goddesses) and the 3 + 3 + 1 defenders make 11
  // different ids.
  expect(new Set(ids).size).toBe(11);
  const hits = reports[2]!.rounds!.flatMap(({ actions }) => actions!.flatMap(({ skillInfo }) => skillInfo!));
  expect(hits.at(-1)).toMatchObject({ target: hero.person!.id, remain: 0 });
});

test('a hero with a healing skill gets life back in the replay, which counts as his healing', () => {
  const { player } = guest('ann', LEVEL);
  const heals = { on: 'struck', odds: 1, cooldown: 0, force: 0.5, heals: true } as const;
  const hero = combatantOf({ ...personOf(player), chances: [heals] });
  const [report] = reportsOf({ playType, attackers: [hero], waves: [[monsterOf(BOSS, LEVEL)]] }, 1);
  const { id } = hero.person!;
  const hits = report!.rounds!.flatMap(({ actions }) =>
    actions!.flatMap(({ actor, skillInfo }) => skillInfo!.map((hit) => ({ actor, ...hit }))),
  );
  // In the replay a blow has a negative `hurt` and a healing a positive one, with the healed unit
  // as its own actor.
  const healings = hits.filter(({ hurt }) => hurt > 0);
  expect(healings[0]).toMatchObject({ actor: id, target: id });
  let left = hero.hp;
  // Replays the hero's life from the signed changes: each `remain` must equal the running sum,
  // which stops at 0 when a blow exceeds what is left.
  for (const { hurt, remain } of hits.filter(({ target }) => target === id)) {
    left = Math.max(0, left + hurt);
    expect(remain).toBe(left);
  }
  expect(left).toBeLessThanOrEqual(hero.hp);
});

test('in a relay the next one joins when the one before has fallen', () => {
  const team = { playType: Play.tarot, attackers: [monsterOf(1, 20), monsterOf(2, 20)], relay: true };
  const [report] = reportsOf({ ...team, waves: [[monsterOf(BOSS, 200)]] }, 1);
  const rounds = report!.rounds!;
  const [first] = report!.attacker!.unitInfos!;
  // Only rounds in which somebody joins have `addUnitInfos`; in the others it is null.
  const joinedAt = rounds.findIndex(({ addUnitInfos }) => addUnitInfos);
  const [second] = rounds[joinedAt]!.addUnitInfos!;
  const targets = rounds.map(({ actions }) =>
    (actions ?? []).flatMap(({ skillInfo }) => skillInfo!.map(({ target }) => target)),
  );
  // The second attacker waits for turn 1, so the report's opening line-up leaves him out.
  expect(report!.attacker!.unitInfos).toHaveLength(1);
  expect(targets.slice(0, joinedAt).flat()).not.toContain(second!.id);
  expect(targets.slice(joinedAt).flat()).toContain(second!.id);
  expect(targets.slice(joinedAt).flat()).not.toContain(first!.id);
});

test('a helper comes before the first blow, fights on, and is nobody to be hit', () => {
  const { player } = guest('ann', LEVEL);
  const leader = combatantOf(personOf(player));
  const helper = { ...companionOf(leader, 7), rowId: 4807 };
  const waves = [[monsterOf(BOSS, LEVEL, { hp: 3 })]];
  const [report] = reportsOf({ playType, attackers: [{ ...leader, helper }], waves }, 1);
  const rounds = report!.rounds!;
  const [joined] = rounds.flatMap(({ addUnitInfos }) => addUnitInfos ?? []);
  expect(joined).toMatchObject({ type: 2, hostId: leader.person!.id, ownerId: 4807 });
  const actions = rounds.flatMap((round) => round.actions ?? []);
  // The helper joins at frame 18 in a round without actions, and the first blow can't fall before
  // frame 24. The boss has three times the life so that she has time for more than three actions.
  expect([rounds[0]!.actions, actions.filter(({ actor }) => actor === joined!.id).length > 3]).toEqual([
    null,
    true,
  ]);
  const struck = new Set(actions.flatMap(({ skillInfo }) => skillInfo!.map(({ target }) => target)));
  // She has a `hostId`, and `standing`, from which targets are picked, leaves out all who have
  // one.
  expect(struck.has(joined!.id)).toBe(false);
  // In a fight of this length the attackers use their anger up at least once.
  const anger = rounds.flatMap(({ angerInfos }) => angerInfos ?? []).map(({ anger: value }) => value);
  // Anger rises by 20 or 30 a blow up to 1000 and falls only when a great skill resets it to 0, so
  // one drop proves its use.
  expect(anger.some((value, i) => value < (anger[i - 1] ?? 0))).toBe(true);
});
