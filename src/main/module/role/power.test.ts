/*
 * Holds the power breakdown of `roleFightModel` against two independent totals: the hero's whole
 * power, and the parts that the server side computes for comparing players. Both tests use the
 * late-game player, so that the sources have something to add.
 */
import { expect, test } from 'vitest';
import { lanTxt } from '#pub';
import { useGame } from '#test/game';
import { powerPartsOf } from '#host/server/rank/playerDetails';
import { personOf } from '#host/world/people';
import { Module } from '#core/jumps/modules';
import { config } from '#core/tables/config';
import type { PowerParts } from '#protocol/rank';
import { userModel } from '#core/player/UserModel';
import { roleFightModel } from './RoleFightModel.ts';

const POWERFUL = [
  'abyss',
  'awaken',
  'codex',
  'constellation',
  'coupleGrowth',
  'forge',
  'formation',
  'godbook',
];
const MORE = [
  'house',
  'life',
  'marriage',
  'nobility',
  'relic',
  'ring',
  'rune',
  'scripture',
  'thunder',
  'wing',
];
/**
 * The modules in `also` are named for this game in addition to its own folder, since their power
 * is part of the sums below.
 */
const game = useGame(import.meta.dirname, { also: [...POWERFUL, ...MORE] });

test("the listed sources explain nearly all of a late-game player's power", () => {
  game.login('late');
  const rest = roleFightModel.getTotalFight(roleFightModel.otherType);
  expect(rest).toBeGreaterThan(0);
  expect(rest / userModel.combat).toBeLessThan(0.1);
});

test("the comparison with other players shows the same parts of one's power", () => {
  game.login('late');
  const rows = config.powerShow.list;
  // Adds up the entries of one source over all kinds. An entry is known by its module number or,
  // where `info` is an object, by its name; the runes are found by name, with 0 in place of a
  // module.
  const entry = (module: number, name = '') =>
    rows
      .flatMap((row) => roleFightModel.getOtherArr(row))
      .filter(({ info }) => info === module || (typeof info === 'object' && info.name === name))
      .reduce((sum, one) => sum + roleFightModel.getSingleFight(one), 0);
  const own = {
    godPower: roleFightModel.getTotalFight(roleFightModel.godType),
    equipPower: roleFightModel.getTotalFight(rows[0]!.id),
    wingPower: entry(Module.wing),
    fashionPower: entry(Module.fashion) + entry(Module.weapon),
    skillPower: entry(Module.skill),
    skyBookPower: entry(Module.godBook),
    runePower: entry(0, lanTxt.roleRunes),
    heartPower: entry(Module.scripture),
    relicPower: entry(Module.relic),
  };
  const compared = powerPartsOf(game.player, personOf(game.player));
  // Each screen rounds in its own way.
  const differing = Object.entries(own).filter(
    ([part, power]) => !power || Math.abs(Number(compared[part as keyof PowerParts]) / power - 1) > 0.01,
  );
  expect(differing).toEqual([]);
});
