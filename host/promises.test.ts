import { expect, test } from 'vitest';
import { GENESIS_POINTS } from '#module/genesis/tables';
import {
  attributesWithoutEffect,
  passivesWithoutEffect,
  skillsWithoutPower,
} from '#test/promises/attributes';
import { lostAtMidnight } from '#test/promises/midnight';
import { draws } from '#test/promises/draws';
import { fights } from '#test/promises/fights';
import { tablesWithPlaces, tryMails } from '#test/promises/mails';
import { progress } from '#test/promises/progress';
import { features } from '#test/promises/requests';
import { tryPromises } from '#test/promises/rows';
import { tryCase } from '#test/promises/shown';
import { rewarding } from '#test/promises/tables';
import { wheels } from '#test/promises/wheels';

const cases = { ...draws, ...fights, ...progress, ...wheels };
/** The pacts of goddesses. Players who already have her get one at the end of a holy land. */
const PACTS = Array.from({ length: 13 }, (_, i) => 3301 + i);
/** Items that a request gives in addition to those of its row. Its screen shows them, too. */
const ADDITIONAL = { c_5008: PACTS, c_11702: [GENESIS_POINTS] };
/**
 * Requests whose rewards don't follow from the columns of a row, with the reason. A new feature belongs here only if
 * its screen says so.
 */
const BY_OTHER_RULES: Readonly<Record<string, string>> = {
  c_1203: 'kills in the field pay by the hour',
  c_1144: 'melted equipment returns what it is worth',
  c_1442: 'a rebirth returns what the goddess has taken',
  c_2204: 'the stars of a trial raise its rewards',
  c_2206: 'the stars of a trial raise its rewards',
  c_2211: 'the stars of a trial raise its rewards',
  c_2703: 'the wheel of the tower draws',
  c_3112: 'an escort pays for all its rounds',
  c_3309: 'a division has a list of rewards for each of its stages',
  c_3803: 'the chest of the treasure hunt keeps the rewards of many draws',
  c_8011: 'the first bosses of a day pay double',
  c_8546: "a sweep of the couple's dungeon pays for its best rating",
  c_8607: 'one claim takes the rewards of all levels',
  c_9003: 'each of the goods has a discount of its own',
  c_9600: 'a voucher pays like money',
  c_10603: 'spent diamonds give points of the same shop',
  c_10703: 'a summon draws',
  c_10710: 'only the first victory over the boss has a reward of its own',
  c_11551: 'better equipment takes the place of what is worn, which returns to the bag',
};

/** Tables with rewards that no request gives, with the test that gets them or the reason why they are no items. */
const OTHER_REWARDS: Readonly<Record<string, string>> = {
  shop: 'host/server/shop.test.ts buys the goods',
  rechargeChoise: 'host/server/recharge/offers.test.ts pays for them',
  rechargeRecommend: 'host/server/recharge/offers.test.ts pays for them',
  returnDiamonds: 'host/server/recharge/offers.test.ts pays for them',
  privilege: 'host/server/recharge/offers.test.ts pays for them',
  activityRechargeTier: 'the test of mails gets them at the end of the activity',
  battlefieldGrade: 'the test of mails gets them at the end of the season',
  active: 'points for achievements are no item',
  bagCost: 'cells of the bag are no item',
  growUp: 'growUpReward has the same',
  specialGift: 'the members of a guild share each gift in unequal parts',
  marriageHome: 'these are pictures',
  pet: 'these are pictures',
  equipcoordinates: 'these are pictures',
};

test('what the tables promise is what the local server gives and takes', () => {
  const findings = features.flatMap((feature) => tryPromises(feature, ADDITIONAL));
  const broken = findings.filter(({ request }) => !BY_OTHER_RULES[request]).flatMap((one) => one.broken);
  expect(broken).toEqual([]);
  // Without this check, the test would also pass if it tried nothing.
  expect(findings.filter(({ kept }) => kept).length).toBeGreaterThan(50);
  // Each table with rewards has to give some of them, here or in the next two tests.
  const given = new Set([
    ...findings.flatMap(({ tables }) => [...tables]),
    ...tablesWithPlaces(),
    ...Object.keys(cases).flatMap((name) => name.split(/\W+/)),
  ]);
  expect(
    rewarding.filter((table) => !given.has(table) && !(table in OTHER_REWARDS)),
    'No request gives the rewards of these tables, and they have no case in test/promises',
  ).toEqual([]);
}, 400_000);

test('each reward that depends on chance, time or progress comes as it is shown, and no other', () => {
  const broken = Object.entries(cases).flatMap(([name, one]) => {
    const { missing, others } = tryCase(one);
    return missing.length || others.length ? [{ name, missing, others }] : [];
  });
  expect(
    broken,
    'Each case plays for the rewards of its tables: `missing` never came, `others` came but are not shown',
  ).toEqual([]);
}, 400_000);

/** Files whose mails bring something else than the reward of a row, with the reason. */
const OTHER_GOODS: Readonly<Record<string, string>> = {
  'activityRecharge.ts': 'a pack returns its diamonds day by day',
  'house.ts': 'a level of the house names a number of items',
  'recharge/recharge.ts': 'what can no longer be bought is paid back',
};
/** Files whose mails don't follow from any request of their feature, with the reason. */
const OTHER_SENDERS: Readonly<Record<string, string>> = {
  'battlePass.ts': 'they are for purchases',
  'crossBoss/battle.ts': 'they are for players who have left the battlefield',
  'gm.ts': 'they are for testers',
  'guild/founderGift.ts': 'only founders of guilds get them',
  'guild/guild.ts': 'they only tell members of decisions about them',
  'guildHouse/guildHouse.ts': 'an officer has to choose their receiver',
  'guildPlays/boss.ts': 'they are for members who have left the fight',
  'marriage/marriage.ts': 'they are for the guests of a wedding',
  'petisland.ts': 'they are for players who have left the island',
  'pvp/revenge.ts': 'a request for help names the time of a defeat',
  'teacher.ts': 'another player has to end the relation',
  'team/cross.ts': 'they are for players who have left the fight',
  'vip/cards.ts': 'they are for purchases',
  'welfare.ts': 'only a code brings one',
};

test('mails bring what the tables promise, for each place in a ranking and for all else', () => {
  const { broken, unpaid, silent } = tryMails(features, OTHER_SENDERS);
  expect(broken.filter(({ file }) => !OTHER_GOODS[file])).toEqual([]);
  // A table that has paid nothing, or a file that has sent nothing, wasn't tried.
  expect(unpaid).toEqual([]);
  expect(silent).toEqual([]);
}, 400_000);

/** Requests that give less on the next day, although nothing was earned, with the reason. */
const ENDING: Readonly<Record<string, string>> = {
  c_3905: 'the recharge of a late-game player is invented; what is paid for comes by mail',
  c_8903: 'each day has a free pack of its own',
};

test('what a player has earned and not claimed at midnight comes by mail', () => {
  const lost = features.flatMap(lostAtMidnight);
  expect(lost.filter((one) => !Object.keys(ENDING).some((request) => one.includes(request)))).toEqual([]);
}, 400_000);

/** Columns with attributes that don't count for a late-game player, with the reason. */
const OTHER_ATTRIBUTES: Readonly<Record<string, string>> = {
  'monster.prop': 'monsters fight with them',
  'portRobot.prop': 'robots fight with them',
  'newGod.prop': 'a goddess lent to a new player fights with them',
  'newGod.godProp': 'a goddess lent to a new player fights with them',
  'buff.attribute': 'they count while the buff lasts',
  'thunderEquip.propWar': 'they count in the battlefield between servers',
  'thunderEffect.propWar': 'they count in the battlefield between servers',
  'godnessMazeArms.port': 'they count in the maze',
  'godnessMazeCircle.prop': 'they count in the maze',
  'godnessMazeCard.portReward': 'they count in the maze',
  'goddessBattleProp.propLevel': 'her power grows with her level in fights',
  'goddessBattleProp.propStar': 'her power grows with her stars in fights',
  'goddessAttire.prop': 'his goddesses wear their first attires, which have none',
  'goddessAttire.goddessProp': 'his goddesses wear their first attires, which have none',
  'wingLevel.prop': 'his wings have just reached a new step',
  'equipRefine.highestProp': 'these are limits',
  'advanced.prop': 'the server works them out from the same constants as the table',
  'relic.prop': 'they repeat those of the relic levels',
  'common.value': 'constants are read at the start',
  'entryShow.prop': 'this names an attribute',
  'propertytype.key': 'this names an attribute',
};

test('the attributes that the tables promise for levels, stars and sets are added to those of the player', () => {
  expect(attributesWithoutEffect().filter((column) => !(column in OTHER_ATTRIBUTES))).toEqual([]);
}, 60_000);

/** Content files whose passive skills don't count for a late-game player, with the reason. */
const OTHER_PASSIVES: Readonly<Record<string, string>> = {
  activityRecharge: 'the skill is for recharging on several days',
  furniture: 'the rows of the housekeepers say what they do',
  growth: 'the rows of the growth road have the same attributes',
  limitSummon: 'they count in the trial of the summoned goddess',
  lineUp: 'the goddesses of his team have different roles',
  role: "the host has the clones' attack as a constant",
  skill: 'he has learnt no skill of his job',
  thunder: 'they count in the battlefield between servers',
  tipSkills: 'they are samples for tips',
};

test('the passive skills of all features make a player stronger', () => {
  expect(passivesWithoutEffect().filter((file) => !(file in OTHER_PASSIVES))).toEqual([]);
});

/** A skill of each feature whose screens count the power of skills. */
const SKILLS = {
  jobStage: 3301,
  scripture: 3661,
  inscription: 8001,
  relic: 12_101,
  star: 15_101,
  jobSkill: 41_010,
};

test('the power that screens show for a skill is added to that of the player', () => {
  const missing = skillsWithoutPower(Object.values(SKILLS));
  expect(Object.entries(SKILLS).filter(([, id]) => missing.includes(id))).toEqual([]);
});
