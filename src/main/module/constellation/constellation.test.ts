/*
 * Plays the star map and the saint cloth through their views and model, in a game set up by
 * `useGame` with the 'late' profile. `jumpTo` opens the hub by a link and returns the page on its
 * stack, from which the tests take the open tab and tap its buttons. The expected names, levels
 * and counts rest on that profile and on the config tables, so a change to either can break them.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { MovieClip } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { ui } from '#core/views/UIMgr';
import { duanZaoModel } from '#module/forge/DuanZaoModel';
import { LegendTabBtnView } from '#module/legend/LegendTabBtnView';
import type { ConstellationMainView } from './ConstellationMainView.ts';
import { constellationModel } from './ConstellationModel.ts';
import type { StarMapView } from './StarMapView.ts';
import type { StarPlaceView } from './StarPlaceView.ts';
import { StarPropInfoView } from './StarPropInfoView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['forge', 'legend'] });

function jumpTo(moduleId: number): ConstellationMainView {
  linkModel.doLinkTo(moduleId);
  return ui.getViewByName(LegendTabBtnView)!.stackView.children[0] as ConstellationMainView;
}

test('a jump lands on the tab of its own module', () => {
  // Module 152 belongs to tab 1 and 151 to tab 0; the third jump checks that a later link also
  // switches the tab back.
  expect([152, 151, 152].map((id) => jumpTo(id).tabBtn.selectIndex)).toEqual([1, 0, 1]);
});

test('a whole constellation frees its place, and the places bring their skill', () => {
  const { tabBtn, stackView } = jumpTo(Module.constellation);
  const map = stackView.children[0] as StarMapView;
  expect([map.lblName.text, constellationModel.canRaise(6)]).toEqual(['处女座（3/6）', false]);
  // Three of six stars are lit at the start, so three taps complete the constellation, and the
  // view moves on to the next one, where none is lit.
  for (const _ of [1, 2, 3]) game.tap(map.btnUp);
  expect(map.lblName.text).toBe('天秤座（0/6）');
  game.tap(tabBtn.getTabBtn(1)!);
  const cloth = stackView.children[0] as StarPlaceView;
  expect(constellationModel.skills.map(({ level }) => level)).toEqual([1, 0, 0, 0]);
  for (const at of [2, 4, 5]) {
    game.tap(cloth.lstPlace.rowAt(at)!);
    game.tap(cloth.btnUp);
  }
  expect(constellationModel.skills.map(({ level }) => level)).toEqual([2, 1, 0, 0]);
  expect(cloth.masterView.lblLevel.text).toContain('20/12');
  game.tap(cloth.lstPlace.rowAt(6)!);
  expect([cloth.grpNext.visible, cloth.lblLocked.visible]).toEqual([false, true]);
});

test('only what has grown is celebrated, not what is told again', () => {
  const { stackView } = jumpTo(Module.constellation);
  const map = stackView.children[0] as StarMapView;
  const play = vi.spyOn(MovieClip, 'playViewMc');
  const mapLevel = constellationModel.getStarMapSumLevel();
  const places = constellationModel.places.map(({ starId }) => ({
    starId,
    level: constellationModel.levelOf(starId),
  }));
  // The same levels sent again leave the sum unchanged, so the model posts false; the tap
  // afterwards lights one more star and raises it.
  game.player.send(15101, { mapLevel, places });
  expect(play).not.toHaveBeenCalled();
  game.tap(map.btnUp);
  expect(play).toHaveBeenCalledOnce();
});

test("the totals add up equal attributes, and the cloth's power counts its skills", () => {
  const hit = { key: 'HIT', value: 5 };
  for (const source of ['geAllSoulAddProps', 'getSoulMasterProps'] as const)
    vi.spyOn(duanZaoModel, source).mockReturnValue([hit]);
  const view = ui.popup(StarPropInfoView, { params: [Module.soul] });
  // Reads the label anew at every call, since the later popups refill the same `view`.
  const combat = () => Number(view.combatView.fntCombat.text);
  expect([view.list.itemCount, view.list.rowAt(0)!.data.value, combat(), view.height]).toEqual([
    1,
    10,
    PropUtil.getCombat('HIT:10'),
    355,
  ]);
  ui.popup(StarPropInfoView, { params: [Module.saintCloth] });
  const withSkill = combat();
  // `activeSkills` is derived from this getter, so an empty list leaves the bare attributes in the
  // cloth's power.
  vi.spyOn(constellationModel, 'skills', 'get').mockReturnValue([]);
  ui.popup(StarPropInfoView, { params: [Module.saintCloth] });
  expect(combat()).toBeLessThan(withSkill);
  ui.popup(StarPropInfoView, { params: [Module.constellation] });
  expect([view.list.itemCount, view.height]).toEqual([7, view.list.height + 260]);
});
