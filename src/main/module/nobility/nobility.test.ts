/*
 * Checks the search for a peerage by merits on a small table, and the announcement, red dot, daily
 * deduction and link in a running game. `gain` grants merits and tells whether the announcement is
 * on the stage afterwards.
 */
import { expect, test } from 'vitest';
import { grant } from '#host/server/bag';
import { useGame } from '#test/game';
import { conditionValue } from '#core/conditions/conditionValues';
import { BackplaneView } from '#common/frame/BackplaneView';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import type { DailyAllView } from '#module/daily/DailyAllView';
import type { DailyTaskView } from '#module/daily/DailyTaskView';
import { NobilityLevelUpView } from './NobilityLevelUpView.ts';
import { nobilityModel } from './NobilityModel.ts';
import { NobilityView } from './NobilityView.ts';
import { gainsOf } from './peerageParts.ts';
import { type ChopRow, MERITS, peerageAt } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['daily'] });

/**
 * The ids follow the levels without gaps because `peerageAt` halves the range of ids and looks up
 * the middle one.
 */
const row = (level: number, need: number, prop = ''): ChopRow => ({
  id: level + 1,
  level,
  need,
  prop,
  name: '',
  word: '',
});
function gain(merits: number): boolean {
  // An announcement left over from an earlier call would otherwise be taken for a new one.
  ui.closeAllPopup();
  grant(game.player, `10:${merits}`);
  // The announcement can wait for the next frame, so some time has to pass before looking.
  game.frames(100);
  return !!ui.getViewByName(NobilityLevelUpView)?.stage;
}

test('the merits decide the peerage, up to and including each limit', () => {
  const rows = [0, 100, 300, 600].map((need, level) => row(level, need));
  // -1 lies below the first limit and gives level 0, while 0 equals it and gives level 1. 301 is
  // above the last limit but one, so the last row is returned without a search.
  const levels = [-1, 0, 50, 100, 101, 300, 301, 700].map((merits) => peerageAt(rows, merits)?.level);
  expect(levels).toEqual([0, 1, 1, 1, 2, 2, 3, 3]);
});

test('a new peerage is shown once, and its red dot stays until the page was opened', () => {
  game.unlock();
  // The page shows 151101 merits after 1101 were granted, so the player began with 150000. The
  // limit is crossed between 150100 and 151100, by the second grant alone.
  expect([gain(100), gain(1000), gain(1)]).toEqual([false, true, false]);
  expect([conditionValue('PEERAGE'), redMgr.getKeyState(100)]).toEqual([7, true]);
  const page = ui.show(NobilityView);
  game.frames(100);
  expect([page.lblName.text, page.barTxt.text, redMgr.getKeyState(100)]).toEqual([
    '公爵',
    '151101/300000',
    false,
  ]);
});

test('the button for earning merits leads to chests that hold some', () => {
  game.unlock();
  game.tap(ui.show(NobilityView).btnGo);
  const { stackView } = BackplaneView.ins().moduelView as DailyTaskView;
  const { listBox } = stackView.children[0] as unknown as DailyAllView;
  const chests = listBox.dataProvider!.source;
  for (const { reward } of chests) expect(reward).toContainEqual({ key: MERITS, value: expect.any(Number) });
});

test("the peerage at the login isn't announced, and a new day takes its merits", () => {
  expect([nobilityModel.peerage, gain(1)]).toEqual([6, false]);
  game.skip(86_400_000);
  // The grant makes 150001, and the new day takes 500.
  expect(nobilityModel.merits).toBe(149_501);
});

test('attributes show their gain, percentages with one decimal', () => {
  // The second text is the gain, not the new value: 240 - 80 gives 160. PVPDMG counts hundredths
  // of a percent, so 300 - 150 gives 1.5%.
  const gains = gainsOf(row(1, 0, 'ATT:80,PVPDMG:150'), row(2, 0, 'ATT:240,PVPDMG:300'));
  expect(gains.map(({ prop }) => [prop.valueStr, prop.nValueStr])).toEqual([
    ['80', '160'],
    ['1.5%', '1.5%'],
  ]);
});
