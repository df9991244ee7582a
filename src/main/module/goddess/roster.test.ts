/*
 * Tests the goddesses' team, records, lists, skills, attributes and red dots against a simulated
 * game. A test usually sends a server message through `game.player` or changes the player's VIP
 * level, and then compares what the models, or the questions of the scene and battle layers,
 * return. The expected numbers come from the tables and the starting player of that game, so a
 * change there can break them without any change in the models. Listeners are registered with
 * `game` as their owner, which lets one call remove them after each test.
 */
import { observer } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { testSetters } from '#host/server/player';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { RevengeTipsView } from '#common/notices/RevengeTipsView';
import { conditionValue } from '#core/conditions/conditionValues';
import { config } from '#core/tables/config';
import { CLIENT_READY, VIP_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { battleAsks } from '#battle/asks';
import { skillRow } from '#battle/skill/rows';
import { heroModel } from '#core/player/HeroModel';
import { asks } from '#scene/asks';
import { map } from '#scene/world';
import '#module/guide/ExperModel';
import { GODDESS_ADDED, GODDESS_CHANGED, GODDESS_LEVEL, PLACE_OPENED } from './events.ts';
import { FightTeam } from './FightTeam.ts';
import { goddessAsks } from './goddessAsks.ts';
import { goddessModel } from './GoddessModel.ts';
import { goddessStarModel } from './GoddessStarModel.ts';
import { goddessUpModel, SkillGrowth } from './GoddessUpModel.ts';
import { noviceGoddessModel } from './NoviceGoddessModel.ts';

const game = useGame(import.meta.dirname);
// VIP level, spies and listeners would otherwise leak into the next test, for instance with a
// third place that is already open.
afterEach(() => {
  observer.rmvByTar(game);
  userModel.vipLv = 0;
  vi.restoreAllMocks();
});

/**
 * Asks through the scene's question, so the answer in `goddessHooks` is tested as well. An empty
 * place is 0.
 */
const team = () => asks.fightGoddesses().map(({ godId }) => godId);
/**
 * The message carries a whole record, so the change is laid over the current one. A change of
 * `configId` thus turns the news into that of another goddess.
 */
const changed = (id: number, change: object) => {
  const info = { ...goddessModel.getGoddessByID(id)!, ...change };
  game.player.send(1403, { info, addType: 0 });
};

test('two goddesses who change places both stay in the team', () => {
  expect(team()).toEqual([1, 7, 0]);
  // The message replaces the whole line-up. Both goddesses leave one place and enter another, and
  // `isPlayer` must still be 1 for them afterwards; goddess 4, who rests, is there for comparison.
  game.player.send(1470, { configIds: [7, 1, 0] });
  expect([team(), [1, 7, 4].map((id) => goddessModel.getGoddessByID(id)!.isPlayer)]).toEqual([
    [7, 1, 0],
    [1, 1, 0],
  ]);
  // The arguments are goddess, place, and 1 to join or 0 to leave. Goddess 1 moves from the second
  // place to the first, where she replaces goddess 7 instead of swapping with her.
  goddessModel.changeGodFightState(1, 0, 1);
  expect([game.sent.at(-1), team()]).toEqual([
    ['c_1469', [1, 0, 0]],
    [1, 0, 0],
  ]);
  goddessModel.changeGodFightState(1, 0, 0);
  expect([team(), goddessModel.getGoddessByID(1)!.isPlayer]).toEqual([[0, 0, 0], 0]);
});

test('news of a goddess changes her record in place, and a new level posts its own event', () => {
  const seen: unknown[] = [];
  // Each event is noted with its argument, so the comparison below covers order, number and
  // arguments together.
  for (const event of [GODDESS_ADDED, GODDESS_CHANGED, GODDESS_LEVEL]) {
    observer.on(event, (id?: number) => seen.push([event, id]), game);
  }
  const onMap = vi.spyOn(map.units, 'updateMyFightGoddess');
  // Held across the messages to show that the record is updated and not replaced, because other
  // code may keep a reference to it.
  const record = goddessModel.getGoddessByID(7)!;
  // A new level doesn't change how she looks, so the map isn't updated; the new skin below does
  // update it.
  changed(7, { level: 13 });
  expect(onMap).not.toHaveBeenCalled();
  changed(7, { skin: 5 });
  // The player doesn't have goddess 9 yet, so this counts as an addition. She isn't in the team,
  // so the map still has just the one update from the skin.
  changed(7, { configId: 9 });
  expect(onMap).toHaveBeenCalledOnce();
  expect([record.level, record.skin, goddessModel.getGoddessByID(7) === record]).toEqual([13, 5, true]);
  expect(seen).toEqual([
    [GODDESS_LEVEL, undefined],
    [GODDESS_CHANGED, undefined],
    [GODDESS_CHANGED, undefined],
    [GODDESS_ADDED, 9],
  ]);
  // Empty news must clear the list, and the fight power in conditions must fall to 0.
  game.player.send(1401, { info: null, playGodInfo: null });
  expect([goddessModel.getAllGoddess(), conditionValue('GODPOWER')]).toEqual([[], 0]);
});

test('VIP opens the third place of the team, which is announced once and not at a login', () => {
  const opened = vi.fn();
  observer.on(PLACE_OPENED, opened, game);
  const becomes = (vipLv: number) => {
    userModel.vipLv = vipLv;
    observer.post(VIP_CHANGED);
  };
  // Until `CLIENT_READY` a rise in VIP level counts as part of the login and isn't announced.
  becomes(0);
  becomes(3);
  expect(opened).not.toHaveBeenCalled();
  // Sets the starting point again, with two open places, before the login is declared finished.
  becomes(0);
  observer.post(CLIENT_READY);
  expect([0, 1, 2].map((place) => goddessModel.getGodFightPosIsOpen(place))).toEqual([true, true, false]);
  becomes(3);
  // The same level again opens nothing new, so the count stays at one.
  becomes(3);
  expect(opened).toHaveBeenCalledOnce();
});

// The levels 4 and 5 lie on either side of the step that opens the place.
test.each([
  [4, false],
  [5, true],
])('level %i of the growth road opens and announces the third place: %s', (finished, takes) => {
  const opened = vi.fn();
  observer.on(PLACE_OPENED, opened, game);
  // The model's own team stops watching once all places have been open, as in an earlier test.
  new FightTeam();
  observer.post(CLIENT_READY);
  testSetters.growth!(game.player, finished);
  expect(goddessModel.getGodFightPosIsOpen(2)).toBe(takes);
  // Checks for at least one event, not exactly one, since the model's own team may announce the
  // place beside the new `FightTeam`.
  expect(opened.mock.calls.length > 0).toBe(takes);
  // With the place still closed, the request must leave the team as it was.
  goddessModel.changeGodFightState(4, 2, 1);
  expect(team()).toEqual([1, 7, takes ? 4 : 0]);
});

test("lists show the team first, then the player's other goddesses, then those that can be activated", () => {
  // The first two are sorted before the comparison, as only their being in the team matters. After
  // them the exact order counts: 5 and 4 belong to the player, and 2 can be won.
  const ids = goddessModel.getSortGodCfgs(1).map(({ id }) => id);
  expect([ids.slice(0, 2).toSorted(), ids.slice(2, 5)]).toEqual([
    [1, 7],
    [5, 4, 2],
  ]);
});

test.each([
  ['by the first goddess in the team', [0, 7, 1], 7],
  ['without a team by the first goddess of the lists', [0, 0, 0], 5],
])('a robbery is reported %s', (_, configIds, id) => {
  // In the first case the empty first place is skipped. In the second nobody fights, so the lists
  // start with goddess 5.
  game.player.send(1470, { configIds });
  expect(ui.popup(RevengeTipsView).imgBg.source).toBe(`goddess_halfBody_${id}_png`);
});

test.each([
  ['below the cap of her stars', 1, {}, true],
  ['at the cap of her stars', 5, {}, false],
  ['at the same level with a star more', 5, { star: 1 }, true],
  ['to be won with shards', 2, null, true],
  ['to be won, but not yet', 3, null, false],
])('a goddess %s', (_, id, change, can) => {
  // Null stands for a goddess whom the player doesn't have, so no news is sent for her.
  if (change) changed(id, change);
  expect(goddessModel.checkOneGodCanActiveOrUp(id)).toBe(can);
});

test('skills open and grow with levels or stars', () => {
  // Open skills come first, so a column isn't tied to one skill in each row of the expected
  // values.
  const grown = (level: number, star: number) =>
    goddessUpModel.getSkillInfos(1, 2, { level, star }).map((skill) => skill.level);
  expect([grown(1, 0), grown(19, 3), grown(60, 5)]).toEqual([
    [1, 0, 0],
    [1, 1, 2],
    [3, 3, 3],
  ]);
  const great = goddessUpModel.getSkillStr(1)[1]!;
  // The steps of this skill start with 10 and 30: level 0 leads to 10 and level 1 to 30. Level 4
  // lies beyond the end of the list, which gives 0.
  const step = (level: number) => goddessUpModel.getNxtOpenLvl(1, great.skillID, great.type, level);
  expect([step(0), step(1), step(4)]).toEqual([10, 30, 0]);
  expect(goddessStarModel.getMaxLevel(1, 0)).toBe(config.goddess.get(1)!.levelHighest);
});

test('a goddess also casts a skill that her stars have opened', () => {
  const great = goddessUpModel.getSkillStr(1)[1]!;
  // The skill now grows with stars at 1, 3 and 5. No star opens nothing, and three stars reach two
  // steps, hence level 2.
  withTable('goddessSkill', [{ ...great, type: SkillGrowth.star, skillLevel: '1,3,5' }]);
  const skills = (star: number) => {
    changed(1, { star });
    return battleAsks.goddessSkills(1);
  };
  expect({ without: skills(0), withThree: skills(3) }).toEqual({
    without: [],
    withThree: [{ id: great.skillID, level: 2 }],
  });
});

// Each pair holds the goddess's own dot and then that of her growth. Jewelry and tarot cards count
// only for a goddess who fights; bonds, stories and attires count for a resting one too, but the
// last two leave the growth dot off.
test.each([
  ['jewelryRed', { fights: [true, true], rests: [false, false] }],
  ['tarotRed', { fights: [true, true], rests: [false, false] }],
  ['bondRed', { fights: [true, true], rests: [true, true] }],
  ['storyRed', { fights: [true, false], rests: [true, false] }],
  ['attireRed', { fights: [true, false], rests: [true, false] }],
] as const)('%s counts for her dot and for that of her growth, by whether she fights', (rule, expected) => {
  const dots = (id: number) => [goddessModel.checkOneGodRed(id), goddessModel.checkOneGodDevelop(id)];
  // Goddess 7 fights and goddess 5 rests. Their levels are set so that no dot is lit at first,
  // which the next check confirms; otherwise the mocked rule wouldn't be what lights them.
  changed(7, { level: 36 });
  changed(5, { level: 1 });
  expect([...dots(7), ...dots(5)]).not.toContain(true);
  vi.spyOn(goddessAsks, rule).mockReturnValue(true);
  expect({ fights: dots(7), rests: dots(5) }).toEqual(expected);
});

test("jewelry, cards and attires add to the goddess's own attributes and to those of the hero", () => {
  // Every added source has a number of its own, so a missing or doubled one shows in the lists
  // below.
  const attires = [
    { id: 1, prop: 'DEF:7' },
    { id: 2, goddessProp: 'ATT:9' },
  ];
  const card = { id: 1, level: 2, exp: 0 };
  vi.spyOn(goddessAsks, 'tarotItems').mockImplementation((cards) =>
    cards.map((one) => ({ ...one, tarotCfg: { type: 1, prop: 'HP:5' } })),
  );
  vi.spyOn(goddessAsks, 'jewelryHeroProps').mockReturnValue('ATT:3');
  vi.spyOn(goddessAsks, 'jewelryGodProps').mockReturnValue('ATT:4');
  vi.spyOn(goddessAsks, 'bondProps').mockReturnValue('ATT:6');
  changed(4, { skins: [1, 2], wearTarots: [card] });
  withTable('goddessAttire', attires);
  const values = (pairs: { value: number }[]) => pairs.map(({ value }) => value);
  // The last three values are the jewelry's 3, the card's 5 and the first attire's 7, in the order
  // of `heroSideProps`.
  expect(values(goddessModel.getGodAllProp(4))).toEqual([960, 480, 11_200, 18, 9, 220, 3, 5, 7]);
  // Her own attack of 70 comes first, then 4 from jewelry, 6 from the bond and 9 from the second
  // attire.
  expect(values(goddessModel.getGodAttProp(4))).toEqual([70, 4, 6, 9]);
  // In a fight she gets half of the hero's attack, her own 70 and the jewelry's 4. The bond's 6
  // and the attire's 9 don't count there.
  expect(battleAsks.goddessAttack(4)).toBe(Math.round(heroModel.getProp(1) * 0.5) + 70 + 4);
  // The player doesn't have goddess 3, so she has no attributes for a fight.
  expect(goddessModel.getFightPropsById(config.goddess.get(3)!, heroModel)).toEqual({});
});

test('cut-scenes show the first goddess with her figure of the map and a skill that she can cast', () => {
  const { skill = '', showRes } = noviceGoddessModel.oneOfMyGod!;
  const [id, level] = skill.split(',')[0]!.split(':').map(Number);
  // 201 is the figure of the map, without the offset of the large one. An effect in the skill's
  // row shows that the first skill listed can be cast, since passive skills have no such row.
  expect([showRes, level, skillRow(id!)?.effect?.length]).toEqual([201, 1, 1]);
});

test("a goddess's great skill follows her level, and her ability her stars", () => {
  const grown = (id: number) => [
    goddessModel.getGodBigSkill(id)?.skillLevel,
    goddessModel.getCurGodAbilityCfg({ id })?.level,
  ];
  // Before any growth the great skill is already shown with level 1, while there is no ability
  // yet.
  expect([grown(1), grown(9), goddessModel.getGodBigSkill(1)?.skillId]).toEqual([
    [1, undefined],
    [1, undefined],
    6201,
  ]);
  changed(1, { level: 50, star: 4 });
  expect(grown(1)).toEqual([3, 2]);
});
