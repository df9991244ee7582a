import { expect, test } from 'vitest';
import { useGame } from '#test/game';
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
const game = useGame(import.meta.dirname, { also: [...POWERFUL, ...MORE] });

test("the listed sources explain nearly all of a late-game player's power", () => {
  game.login('late');
  const rest = roleFightModel.getTotalFight(roleFightModel.otherType);
  expect(rest).toBeGreaterThan(0);
  expect(rest / userModel.combat).toBeLessThan(0.1);
});
