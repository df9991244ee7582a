/*
 * Checks the shares, the statistics view and the skipping of fights, with reports made by the
 * host's own code. The models are shared by all tests, so each test of the statistics sets the
 * reports that it reads.
 */
import { Play } from '#core/play/playTypes';
import { observer } from '#pub';
import { expect, test, vi } from 'vitest';
import { combatantOf } from '#host/scene/combatants';
import { monsterOf } from '#host/scene/opponents';
import { reportsOf } from '#host/scene/reports';
import { personOf } from '#host/world/people';
import { useGame } from '#test/game';
import type { BattleReport } from '#protocol/battle';
import { battleAsks } from '#battle/asks';
import { MathUtil } from '#core/util/MathUtil';
import { ui } from '#core/views/UIMgr';
// Importing the module makes the map.
import '#scene/map/MapModule';
import { playRecords } from '../play/playRecords.ts';
import { skipBattleModel } from '../skip/SkipBattleModel.ts';
import { SkipBattleVSView } from '../skip/SkipBattleVSView.ts';
import { battlePoropModel } from './BattlePoropModel.ts';
import { BattlePropView } from './BattlePropView.ts';
import { type FighterStats, sharesOf } from './shares.ts';
import { STATS_CLOSED } from '../events.ts';

const game = useGame(import.meta.dirname);

/**
 * The constant 0.5 in place of chance keeps the fight the same in each run. The 9 comes back as
 * the report's id where the end of a fight is checked.
 */
const report = (type = 4): BattleReport => {
  const attackers = [combatantOf({ ...personOf(game.player), team: [1, 7] })];
  return reportsOf({ playType: type, attackers, waves: [[monsterOf(6, 100)]] }, 9, () => 0.5)[0]!;
};
/**
 * Types fall from 3, and sharesOf sorts by type, so the rows come out in reverse: hurts of 0, 3, 1
 * give the shares 0.25, 0.75, 0.
 */
const side = (...hurts: number[]): FighterStats[] =>
  hurts.map((hurt, i) => ({ type: 3 - i, isMy: true, hurt, cure: 0 }));

// Three equal thirds round to 0.333 each, and the last takes the remaining 0.334. With a total of
// 0 nobody takes the rest.
test.each([
  ['equal ones', [1, 1, 1], [0.333, 0.333, 0.334]],
  ['one who did nothing at the end', [0, 3, 1], [0.25, 0.75, 0]],
  ['a single one', [7], [1]],
  ['nobody', [0, 0], [0, 0]],
])('shares of %s add up', (_, hurts, shares) => {
  expect(sharesOf(side(...hurts), 'hurt').map(({ share }) => share)).toEqual(shares);
});

test('the statistics show both sides of the last fight', () => {
  const closed = vi.fn();
  // The mock is also the listener's target, by which it is removed at the end.
  observer.on(STATS_CLOSED, closed, closed);
  const view = ui.popup(BattlePropView, { params: [[report()]] });
  game.frames(400);
  expect([view.listMy.numChildren, view.listOther.numChildren]).toEqual([3, 1]);
  expect(battlePoropModel.hasWon).toBe(true);
  const dealt = battlePoropModel.getMyBattleProp().reduce((sum, { hurt }) => sum + hurt, 0);
  const boss = battlePoropModel.reports[0]!.defender!.unitInfos![0]!;
  // A win takes all of the monster's hit points, and the last blow may go beyond them.
  expect(dealt).toBeGreaterThanOrEqual(boss.maxHp);
  game.tap(view.tab1);
  expect(view.imgMyTitle.source).toBe('zdtj_txt_zl_png');
  view.close();
  game.frames(400);
  observer.rmvByTar(closed);
  expect(closed).toHaveBeenCalledTimes(1);
});

test.each([
  ['attacker', 1, true],
  ['defender', 2, false],
])('in a match of goddesses the %s sees his own side as his', (_, part, wins) => {
  vi.spyOn(battleAsks, 'matchSide').mockReturnValue(part);
  const { attacker, defender, ...fight } = report(53);
  // Without player data the ids can't tell the sides apart, so only matchSide decides. The
  // attackers win here, which the defender must see as a loss.
  const alone = { type: 0, player: null, otherPlayers: null };
  battlePoropModel.reports = [
    { ...fight, attacker: { ...attacker!, ...alone }, defender: { ...defender!, ...alone } },
  ];
  const own = wins ? attacker : defender;
  expect(battlePoropModel.hasWon).toBe(wins);
  expect(battlePoropModel.getMyBattleProp()).toHaveLength(own!.unitInfos!.length);
});

test('the statistics count units that join during the fight', () => {
  const attackers = [monsterOf(1, 20), monsterOf(2, 20)];
  battlePoropModel.reports = reportsOf(
    { playType: Play.tarot, attackers, waves: [[monsterOf(6, 100)]], relay: true },
    9,
  );
  // Monsters carry their ownerId as bossId. The attacker who joins later must be listed beside the
  // first, and must not turn up among the defenders.
  const ids = battlePoropModel.getMyBattleProp().map(({ bossId }) => bossId);
  expect([ids, battlePoropModel.getMyBattleProp(false).length]).toEqual([[1, 2], 1]);
});

test('a skipped fight shows who has won, and its end is told once', () => {
  const ended = vi.fn();
  playRecords.add(11, { reportEnd: ended });
  vi.spyOn(MathUtil, 'random').mockReturnValue(1234);
  skipBattleModel.skipBattle([report(11)]);
  const view = ui.getViewByName('SkipBattleVSView') as SkipBattleVSView;
  // The bars stop at 1200 and the view closes at 1550, so at 1250 the final hit points stand while
  // the end is still untold. Another 900 goes past the closing.
  game.frames(1250);
  expect([view.lblMyHp.text.split('/')[0], view.lblOHp.text.split('/')[0]]).toEqual(['1234', '0']);
  expect(ended).not.toHaveBeenCalled();
  game.frames(900);
  expect([view.stage, ended.mock.calls]).toEqual([null, [[0, 9, true]]]);
  vi.restoreAllMocks();
});

test('a skipped fight against monsters ends without the splash', () => {
  const ended = vi.fn();
  playRecords.add(Play.godMaze, { reportEnd: ended });
  // This play isn't in duelPlays, so the end is told within the call and no frames need to pass.
  skipBattleModel.skipBattle([report(Play.godMaze)]);
  expect({ popups: ui.popups, ended: ended.mock.calls }).toEqual({ popups: [], ended: [[0, 9, true]] });
});

test('what the player skips is the server’s to say', () => {
  game.player.send(4025, {
    infos: [
      { key: 11, value: 1 },
      { key: 12, value: 2 },
    ],
  });
  // A message without infos must leave the earlier switches as they are. Only the value 1 counts
  // as selected, so 12 with its 2 is off, just like 13, which was never named.
  game.player.send(4025, { infos: null });
  expect([11, 12, 13].map((play) => skipBattleModel.getSelected(play))).toEqual([true, false, false]);
});
