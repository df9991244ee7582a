/*
 * Plays through the attire page in a simulated game: activating, wearing, red dots, voices and
 * arrows. The tests tap the page's own buttons, then compare the requests that were sent, the
 * models and what is visible. Spies on the sound manager are restored after each test, so no count
 * carries over to the next.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { netSender, SoundMgr } from '#pub';
import { useGame } from '#test/game';
import { attireId, attireItem } from '#host/content/goddessGear';
import { give } from '#host/server/bag';
import { redMgr } from '#core/red/RedMgr';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { GodDressItemTipsView } from './GodDressItemTipsView.ts';
import { ATTIRE_RED, godDressModel } from './GodDressModel.ts';
import { GodDressView } from './GodDressView.ts';

const game = useGame(import.meta.dirname, { also: ['goddess'] });
afterEach(() => void vi.restoreAllMocks());

/**
 * The page gets no parameters, so the goddess has to be selected before it is shown.
 */
function open(godId: number): GodDressView {
  game.unlock(174);
  goddessModel.godSelectId = godId;
  return ui.show(GodDressView);
}

test('an attire has a red dot until it is activated, is presented, and can be worn', () => {
  const view = open(1);
  const arrows = () =>
    [view.btnLeft, view.img_tipLeft, view.btnRight, view.img_tipRight].map((part) => part.visible);
  // The arrows are read as left button, left picture, right button, right picture: the first
  // attire has only a way to the right.
  expect([arrows(), view.img_dress.visible, view.group_noneProp.visible]).toEqual([
    [false, false, true, true],
    true,
    true,
  ]);
  game.tap(view.btnRight);
  game.tap(view.btn_oper);
  expect(ui.getViewByName(GodDressItemTipsView)?.lbl_name.text).toBe('盛夏海风');
  ui.closeAllPopup();
  // The same button serves twice: the first tap activated attire 101 with c_1460, and this one
  // wears it with c_1459.
  game.tap(view.btn_oper);
  expect(game.sent).toEqual([
    ['c_1460', 101],
    ['c_1459', 101],
  ]);
  expect([view.btn_oper.visible, godDressModel.getDressProp(1).map(({ value }) => value)]).toEqual([
    false,
    [600, 8000],
  ]);
  game.frames(300);
  expect(redMgr.getKeyState(ATTIRE_RED.goddess)).toBe(false);
});

test("a new goddess wears her first attire, which isn't presented", () => {
  give(game.player, 3322, 90);
  netSender.c_1406(2);
  const first = attireId(2, 0);
  expect(goddessModel.getGoddessByID(2)).toMatchObject({ skin: first, skins: [first] });
  // Covers both a showcase that was never created and one that has left the stage.
  expect(ui.getViewByName(GodDressItemTipsView)?.stage ?? null).toBeNull();
});

test("attires of a goddess whom the player lacks have no red dot and can't be activated", () => {
  // The player gets the attire's item but not goddess 3, so the item alone must give neither a red
  // dot nor a request, just the message.
  game.player.send(1112, { itemDataInfo: [{ itemId: attireItem(3, 1), count: 1, lastUseTime: 0 }] });
  const view = open(3);
  game.tap(view.btnRight);
  game.tap(view.btn_oper);
  expect([godDressModel.checkGodDressRedByDressId(301), game.sent, game.toasts]).toEqual([
    false,
    [],
    ['请先激活花愿女神'],
  ]);
  // The result is the id of the attire, 301, and not the goddess's id, 3.
  expect(godDressModel.itemId2GodId(attireItem(3, 1))).toBe(301);
});

test('a goddess speaks once when an attire that she has is shown, and again when her speaker is tapped', () => {
  const play = vi.spyOn(SoundMgr.ins, 'playOnce');
  // Other sounds also go through `playOnce`, so only names that begin with `vo_` are counted.
  const voices = () => play.mock.calls.filter(([name]) => String(name).startsWith('vo_')).length;
  const view = open(1);
  // Going right to an attire that she lacks and back again adds no voice: the one counted below is
  // from the opening, which the spy already saw.
  game.tap(view.btnRight);
  game.tap(view.btnLeft);
  expect(voices()).toBe(1);
  vi.spyOn(SoundMgr.ins, 'has').mockReturnValue(false);
  game.tap(view.group_soundEff);
  expect(voices()).toBe(2);
});

test("a new attire's voice plays once, although both the page and the showcase show it", () => {
  const view = open(1);
  game.tap(view.btnRight);
  // The spy starts after the move to the new attire, so only what the activation plays is counted.
  const play = vi.spyOn(SoundMgr.ins, 'playOnce');
  game.tap(view.btn_oper);
  expect(play.mock.calls.filter(([name]) => String(name).startsWith('vo_')).length).toBe(1);
  ui.closeAllPopup();
  game.tap(view.btn_oper);
  // Forgets the voices so far, so that the count below is that of the second opening alone.
  play.mockClear();
  // The page opens at the worn attire. Only that one speaks, not the first one of the list.
  open(1);
  expect([
    view.lbl_des.text,
    play.mock.calls.filter(([name]) => String(name).startsWith('vo_')).length,
  ]).toEqual(['海风拂过裙摆，带来盛夏的气息', 1]);
});

test('when the page is opened again, its arrows still change the attire', () => {
  // A whole opening and closing comes first, so the second popup shows whether the arrows are
  // connected again.
  ui.popup(GodDressView).close();
  game.frames(500);
  const view = ui.popup(GodDressView);
  game.tap(view.btnRight);
  expect([view.lbl_des.text, view.btn_oper.visible]).toEqual(['海风拂过裙摆，带来盛夏的气息', true]);
});
