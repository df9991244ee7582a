/*
 * Plays the unlocking of modules against the test game: tasks are handed in, a module is claimed,
 * and the model is asked whether it is open. The first test sends the task states itself, while
 * the others rely on how the host answers for a given player.
 */
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { Module } from '#core/jumps/modules';
import { ui } from '#core/views/UIMgr';
import { RewardTipsView } from '#common/notices/RewardTipsView';
import { rewardGoddess } from '#host/server/goddess';
import { closeModule } from '#host/server/unlock';
import type { UnlockTaskRender } from './UnlockTaskRender.ts';
import { UnlockTaskView } from './UnlockTaskView.ts';

const game = useGame(import.meta.dirname);
const MODULE = 139;

test('items are handed in once, and the module is claimed only when every task is done', () => {
  vi.spyOn(moduleTaskModel, 'tasksOf').mockReturnValue([
    { id: 1, module: MODULE, taskType: 1, target: 2, param: 500, taskTxt: '提交' },
    { id: 2, module: MODULE, taskType: 2, param: 2, taskTxt: '击败' },
  ]);
  // Gives both tasks the same state and progress; `opened` lists the modules that count as open
  // from then on.
  const tell = (state: number, progress: number, opened: number[] = []): void => {
    const tasks = [1, 2].map((id) => ({ id, state, progress }));
    game.player.send(4011, { tasks, opened });
  };
  // With these requests withheld, the states change only through `tell`.
  game.withhold('c_4012', 'c_4013');
  tell(0, 1);
  const view = ui.popup(UnlockTaskView, { params: [MODULE] });
  // Both tasks still have state 0, so this tap yields the one toast expected below and no
  // `c_4013`.
  game.tap(view.btnOpen);
  const [items, deeds] = [0, 1].map((at) => view.list.rowAt(at) as UnlockTaskRender);
  // The hand-in task is counted by its `param` of 500: neither its progress of 1 nor its `target`
  // of 2 shows. The other one shows progress 1 of `param` 2.
  expect([items!.lblTask.text, deeds!.lblTask.text]).toEqual(['提交(500/500)', '击败(1/2)']);
  // Two taps in a row may send `c_4012` only once, or the items would be handed in twice.
  game.tap(items!.btnLink);
  game.tap(items!.btnLink);
  expect(game.toasts).toEqual(['请先完成全部任务']);

  tell(1, 2);
  game.tap(view.btnOpen);
  expect(game.sent).toEqual([
    ['c_4012', 1, 500],
    ['c_4013', MODULE],
  ]);
  // The claim has been sent, but the module stays closed until a message names it in `opened`.
  expect(ModuleOpenUtil.checkBeforeTask(MODULE)).toBe(false);
  tell(1, 2, [MODULE]);
  expect(ModuleOpenUtil.checkBeforeTask(MODULE)).toBe(true);
});

test('the server opens no module whose tasks are not done, and the late-game player has all modules', () => {
  moduleTaskModel.claimModule(MODULE);
  expect(moduleTaskModel.getTopShowCfg()).toBeDefined();
  expect(moduleTaskModel.moduleIsInOpenList(MODULE)).toBe(false);
  game.login('late');
  expect(moduleTaskModel.moduleIsInOpenList(MODULE)).toBe(true);
});

test('what the tasks of a module bring is shown when the player opens it', () => {
  game.login('late');
  // This player has all modules, so one must be closed before its claim can bring anything.
  closeModule(game.player, Module.bounty);
  moduleTaskModel.claimModule(Module.bounty);
  const [shown] = ui.getViewByName(RewardTipsView)!.lstRwd.dataProvider!.source;
  expect(shown).toMatchObject({ id: 1, count: 100 });
});

test('goddesses who come without a summon count at once for the house, which asks for three', () => {
  game.login('new');
  // Three different goddesses are needed, since the task looked up below is the one with `param`
  // 3.
  for (const goddessId of [1, 2, 3]) rewardGoddess(game.player, goddessId);
  const task = moduleTaskModel.tasksOf(Module.house).find(({ param }) => param === 3)!;
  expect(moduleTaskModel.taskIsComplete(task.id)).toBe(true);
});
