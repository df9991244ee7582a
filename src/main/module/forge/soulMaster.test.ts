/*
 * Checks the master of souls, whose nodes are activated one after another. The first test goes
 * through a choice, a refusal and a reset, each step relying on the state the previous one left;
 * the second starts with all nodes active.
 */
import { expect, test } from 'vitest';
import { useGame } from '#test/game';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { duanZaoModel } from './DuanZaoModel.ts';
import { SoulMasterSkillView, SoulMasterView } from './SoulMasterView.ts';

const game = useGame(import.meta.dirname, { profile: 'late', also: ['comment'] });

test('a choice node gives the chosen attribute; the next node waits for its total, and a reset takes all back', async () => {
  const view = ui.popup(SoulMasterView);
  const node = view.infoView.item4;
  expect([node.lblProp.text, node.imgSkill.source, node.imgSelect.visible]).toEqual([
    '？？？？？',
    'kongsx_png',
    true,
  ]);
  game.tap(view.btnAct);
  const choice = ui.getViewByName(SoulMasterSkillView)!;
  game.tap(choice.lstSkill.rowAt(2)!);
  game.tap(choice.btnCommon);
  expect([node.lblProp.text, duanZaoModel.getSoulMasterProps().at(-1)]).toEqual([
    '生命+1800',
    { key: 'HP', value: 1800 },
  ]);
  // The next node requires a total that is not reached, so the tap brings only a toast.
  game.tap(view.btnAct);
  expect(game.toasts).toEqual(['装备精炼总等级需达到48']);
  game.tap(view.btnReset);
  // The reset asks for confirmation first, so nothing is taken back before this answer.
  await game.answer(true);
  expect([duanZaoModel.getSoulMasterProps(), duanZaoModel.getSoulWillActCfg()!.id]).toEqual([[], 1]);
});

test('after the last node the master still names one, and has nothing to activate', () => {
  const { list } = config.equipSmelt;
  game.player.send(9511, { nodes: list.map(({ id }) => ({ id, index: 1 })) });
  const view = ui.popup(SoulMasterView);
  // The model returns the last node rather than nothing, which gives the popup something to show.
  expect(duanZaoModel.getSoulWillActCfg()).toBe(list.at(-1));
  expect([view.btnAct.visible, view.btnLeft.visible, view.btnRight.visible]).toEqual([false, true, false]);
});
