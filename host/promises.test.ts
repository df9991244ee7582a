import { expect, test } from 'vitest';
import { GENESIS_POINTS } from '#module/genesis/tables';
import { features, tryPromises } from '#test/promises';

/** Shards of a goddess. Players who already have her get them at the end of a holy land. */
const SHARDS = Array.from({ length: 13 }, (_, i) => 3321 + i);
/** Items that a request gives in addition to those of its row. Its screen shows them, too. */
const ADDITIONAL = { c_5008: SHARDS, c_11702: [GENESIS_POINTS] };
/**
 * Requests whose rewards don't follow from the columns of a row, with the reason. A new feature belongs here only if
 * its screen says so.
 */
const BY_OTHER_RULES: Readonly<Record<string, string>> = {
  c_1203: 'kills in the field pay by the hour',
  c_2204: 'the stars of a trial raise its rewards',
  c_2206: 'the stars of a trial raise its rewards',
  c_2211: 'the stars of a trial raise its rewards',
  c_2703: 'the wheel of the tower draws',
  c_3112: 'an escort pays for all its rounds',
  c_3309: 'a division has a list of rewards for each of its stages',
  c_8546: "a sweep of the couple's dungeon pays for its best rating",
  c_8607: 'one claim takes the rewards of all levels',
  c_9003: 'each of the goods has a discount of its own',
  c_9600: 'a voucher pays like money',
  c_10603: 'spent diamonds give points of the same shop',
  c_10703: 'a summon draws',
  c_10710: 'only the first victory over the boss has a reward of its own',
};

test('what the tables promise is what the local server gives and takes', () => {
  const findings = features.flatMap((feature) => tryPromises(feature, ADDITIONAL));
  const broken = findings.filter(({ request }) => !BY_OTHER_RULES[request]).flatMap((one) => one.broken);
  expect(broken).toEqual([]);
  // Without this check, the test would also pass if it tried nothing.
  expect(findings.filter(({ kept }) => kept).length).toBeGreaterThan(50);
}, 400_000);
