/*
 * Plays the orange suit screens through their views: a player of the profile `late` taps buttons,
 * and the tests read labels, visibility and the hero's look. Where the number or level of suits
 * matters, the suit table is replaced before the list is read or the view is shown.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { linkModel } from '#core/jumps/LinkModel';
import { looks } from '#core/player/looks';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { LegendTabBtnView } from './LegendTabBtnView.ts';
import { orangeSuit } from './OrangeSuitModel.ts';
import { OrangeSuitView } from './OrangeSuitView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });

/**
 * Fills the suit table with copies of its first row, one for each level, with ids from 1: levels
 * 20 and 30 give suit 1 at 20 and suit 2 at 30.
 */
function withSuitsAt(...levels: number[]): void {
  const [suit] = config.equipcoordinates.list;
  withTable(
    'equipcoordinates',
    levels.map((lv, at) => ({ ...suit!, id: at + 1, lv })),
  );
}

test('the first unfinished suit is completed piece by piece, and then worn', () => {
  linkModel.doLinkTo(Module.legend);
  const view = ui.getViewByName(LegendTabBtnView)!.stackView.children[0] as OrangeSuitView;
  const power = userModel.combat;
  const tiers = [1, 2, 3, 4].map(() => {
    // The labels are read before the tap, so each entry tells what the view offered when the
    // button was pressed.
    const shown = view.lblCWear.text + view.lblNWear.text;
    game.tap(view.btnUp);
    return shown;
  });
  expect(tiers).toEqual(['3件5件', '5件8件', '5件8件', '5件8件']);
  expect([view.lstSuit.selectedIndex, view.btnUp.visible, userModel.combat > power]).toEqual([
    1,
    false,
    true,
  ]);
  game.frames(1000);
  game.tap(view.btnWear1);
  // The two parts are worn separately: the tapped button now takes its look off, while the other
  // still offers to put one on.
  expect([looks.of(null, true, false).bodyResId, view.btnWear1.data.name, view.btnWear0.data.name]).toEqual([
    4,
    '卸下',
    '幻化',
  ]);
});

// The suit of level 20 is missing both times. At 35 the list still reaches 70, and at 75 it goes
// one suit beyond the player's level, to 80.
test.each([
  [35, [30, 40, 50, 60, 70]],
  [75, [30, 40, 50, 60, 70, 80]],
])('at level %i the suits of %j are listed', (level, listed) => {
  withSuitsAt(20, 30, 40, 50, 60, 70, 80, 90);
  vi.spyOn(userModel, 'totalLvl', 'get').mockReturnValue(level);
  expect(orangeSuit.listed.map(({ lv }) => lv)).toEqual(listed);
});

test('arrows lead to suits out of sight, and carry their dots', () => {
  withSuitsAt(40, 40, 40, 40, 40, 40, 40);
  const view = ui.show(OrangeSuitView);
  const arrows = () =>
    [view.grpLeft, view.imgLeftRed, view.grpRight, view.imgRightRed].map(({ visible }) => visible);
  expect(arrows()).toEqual([false, false, true, true]);
  game.tap(view.btnRight);
  game.frames(400);
  expect(arrows()).toEqual([true, true, false, false]);
});
