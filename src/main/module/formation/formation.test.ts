/*
 * Runs the formation pages, their popups and the model against a simulated server. The tests tap
 * buttons, compare the requests in `game.sent` with the expected ones, and push server messages to
 * change the record. Expected numbers rest on the `late` profile: formations 2, 3 and 4 are
 * active, 3 is in battle, 2 is at its highest stage, and the chain's cap is 15. Changing that
 * profile or the tables changes many of them.
 */
import { beforeEach, expect, test } from 'vitest';
import { FORMATION_STONE } from '#host/content/formation';
import { attributesOf } from '#host/server/player';
import { useGame } from '#test/game';
import { redsOf } from '#test/reds';
import { withTable } from '#test/tables';
import type { Prop2Render } from '#common/attributes/Prop2Render';
import { Currency } from '#core/items/currencies';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { FaZhenActiveSuccessView } from './FaZhenActiveSuccessView.ts';
import { FaZhenChainView } from './FaZhenChainView.ts';
import { FaZhenFightOutView } from './FaZhenFightOutView.ts';
import { FaZhenMainView } from './FaZhenMainView.ts';
import { faZhenModel } from './FaZhenModel.ts';
import { type FaZhenPreTaskRender, FaZhenPreTaskView } from './FaZhenPreTaskView.ts';
import { FaZhenView } from './FaZhenView.ts';
import { ANY_FORMATION, FORMATION_RED, type FormationRow } from './tables.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
// Empties the log before each test, so that a test compares only the requests that it causes
// itself.
beforeEach(() => {
  game.unlock();
  game.sent.length = 0;
});

/**
 * Pushes a new stage as a server message, without a request from the client, so `game.sent` stays
 * as it was.
 */
const setStage = (id: number, stage: number) => game.player.send(9305, { type: 1, matrix: { id, stage } });
/**
 * Reads the ids from the rows of the list, so it checks the order that the player sees and not
 * that of the model.
 */
const order = ({ list_faZhen }: FaZhenView) =>
  Array.from({ length: list_faZhen.itemCount }, (_, i) => (list_faZhen.rowAt(i)!.data as FormationRow).id);

// Stages 7 and 8 stand on both sides of a threshold: the second effect begins exactly at 8. Row 1
// is the chain, which borrows the effects of formation 3.
test.each([
  [7, 'fazhen_blue1'],
  [8, 'fazhen_blue2'],
  [20, 'fazhen_blue3'],
])('stage %i shows %s, also for the chain of the formation in battle', (stage, eff) => {
  expect(faZhenModel.getFaZhenEffect(config.formation.get(3), stage)?.eff).toBe(eff);
  expect(faZhenModel.getFaZhenEffect(config.formation.get(1), stage)?.eff).toBe(eff);
});

test('a boost raises only its own attribute, rounded up, from the stage of its skill on', () => {
  // Both attributes start at 101, so a difference between them can come only from the boost. The
  // odd number makes rounding visible: a boost of 1500 parts of 10,000, for example, gives 116.15,
  // which must become 117.
  withTable('formation', [{ ...config.formation.get(4)!, prop: 'ATT:101,DEF:101' }]);
  // The chain's level is fixed at 0, so the two calls differ only in the stage.
  const at = (FORMATION_LEVEL: number) =>
    faZhenModel.getFaZhenProp(4, { FORMATION_LEVEL, CHAIN_LEVEL: 0 })!.map(({ value }) => value);
  expect([at(4), at(20)]).toEqual([
    [101, 101],
    [117, 101],
  ]);
});

// Both values are read through `now` before and after the message, so a result that was kept from
// the old record would fail here.
test('skill levels and the cap of the chain follow a new record', () => {
  const eye = faZhenModel.getFaZhenSkillList(4)!.zhenYanSkill!;
  const now = () => [faZhenModel.getFaZhenSkillLv(eye), faZhenModel.getFaZhenLimit()];
  expect(now()).toEqual([1, 15]);
  setStage(4, 16);
  expect(now()).toEqual([3, 20]);
  // Formation 4 was active already. A rise in its stage must not open the popup for a new
  // activation.
  expect(ui.popups).toEqual([]);
});

test('an activated formation moves to the front, stays selected, and its popup has its name', () => {
  const page = ui.show(FaZhenView);
  // The active formations 4, 3, 2 come first, then the inactive 5, 6, 7. Row 3 is therefore
  // formation 5, the one to activate.
  expect(order(page)).toEqual([4, 3, 2, 5, 6, 7]);
  game.tap(page.list_faZhen.rowAt(3)!);
  game.tap(page.btn_oper);
  expect(game.sent).toEqual([['c_9304', 0, 5]]);
  expect(order(page)).toEqual([5, 4, 3, 2, 6, 7]);
  // The selection belongs to the formation and not to the row: it moves with formation 5 from row
  // 3 to row 0. The button's label changes because the next step is now a higher stage.
  expect([page.list_faZhen.selectedIndex, page.btn_oper.label]).toEqual([0, '进阶']);
  expect(ui.getViewByName(FaZhenActiveSuccessView)!.img_name.source).toBe(page.img_name.source);
});

test('the highest stage has no button, no cost and no next attributes', () => {
  const page = ui.show(FaZhenView);
  // Row 2 is formation 2, which the profile has at its highest stage.
  game.tap(page.list_faZhen.rowAt(2)!);
  expect(page.list_props.rowAt(0)!.data.nextValue).toBeUndefined();
  expect([page.btn_oper.visible, page.cost.visible, page.img_fullStage.visible]).toEqual([
    false,
    false,
    true,
  ]);
});

test('an inactive formation shows only what it would give', () => {
  const { list_faZhen, list_props } = ui.show(FaZhenView);
  // Gives a plain text when the row compares a present value with a next one, and a text with its
  // x position when it shows a single value. The form of the result thus tells which layout was
  // used.
  const attribute = () => {
    const { curBox, lblCurProp, lblOneProp } = list_props.rowAt(0) as Prop2Render;
    return curBox.visible ? lblCurProp.text : [lblOneProp.text, lblOneProp.x];
  };
  // Row 3 is the inactive formation 5, row 0 the active formation 4.
  game.tap(list_faZhen.rowAt(3)!);
  expect(attribute()).toEqual(['+120', 166]);
  game.tap(list_faZhen.rowAt(0)!);
  expect(attribute()).toBe('+480');
});

test('the chain rises until its cap', () => {
  const page = ui.show(FaZhenChainView);
  game.tap(page.btn_oper);
  // The tap raises the chain by one, from 6 to 7.
  expect(faZhenModel.chainLevel).toBe(7);
  // Puts the chain right at its cap of 15. The second tap must end in a toast before any request,
  // so `c_9302` stays the only one in the log.
  game.player.send(9303, { chainLevel: 15 });
  game.tap(page.btn_oper);
  expect(game.sent).toEqual([['c_9302']]);
  expect(game.toasts.at(-1)).toContain('已达上限');
  expect(faZhenModel.checkLianSuoRed()).toBe(false);

  // Above the last cap, no further formation stages are asked for.
  setStage(4, 100);
  // Stage 100 lifts the sum of all stages past the last row of caps, and 30 is the chain's highest
  // level. The toast then has to differ from the one at a cap that can still rise.
  game.player.send(9303, { chainLevel: 30 });
  game.tap(page.btn_oper);
  expect(game.toasts.at(-1)).toBe('连锁等级已达最高');
});

test('the first tab lights for the formations, and not for their chain', () => {
  // Reads two dots: the one for any formation, and the one with id 1, the chain's row. The frames
  // let the dots catch up with the last change first.
  const lit = () => {
    game.frames(300);
    return [ANY_FORMATION, 1].map((id) => redMgr.getKeyState(FORMATION_RED, id));
  };
  expect(lit()).toEqual([true, true]);
  // Formation 2 is left out because it is at its highest stage from the start. With the others at
  // 20 nothing is left to raise, while the chain keeps its own dot.
  for (const id of [3, 4, 5, 6, 7]) setStage(id, 20);
  expect(lit()).toEqual([false, true]);
});

test('the dot of a formation that costs a currency follows the purse', () => {
  withTable('formation', [{ ...config.formation.get(5)!, cost: `${Currency.diamond}:100` }]);
  const reds = redsOf(faZhenModel);
  // Checks both sides of the price of 100: a purse of 99 leaves the dot dark, and exactly 100
  // lights it.
  const isRed = (diamonds: number) => {
    game.hold(Currency.diamond, diamonds);
    game.frames(300);
    return reds.getKeyState(FORMATION_RED, 5);
  };
  expect({ with99: isRed(99), with100: isRed(100) }).toEqual({ with99: false, with100: true });
});

test('only an active formation goes into battle', () => {
  const { list_faZhenFight: list, btn_out, lbl_none } = ui.popup(FaZhenFightOutView);
  // This list keeps the order of the table, so row 4 is the inactive formation 6. The selection
  // falls back to row 1, formation 3, which is still in battle.
  game.tap(list.rowAt(4)!);
  expect([list.selectedIndex, game.toasts]).toEqual([1, ['该法阵尚未激活']]);
  game.tap(list.rowAt(0)!);
  game.tap(btn_out);
  // The first argument is 1 to send the formation out and 0 to take it back; the second is its id.
  // The refused tap left no request.
  expect(game.sent).toEqual([
    ['c_9306', 1, 2],
    ['c_9306', 0, 2],
  ]);
  expect([list.selectedIndex, lbl_none.visible]).toEqual([-1, true]);
});

test('the formation in battle strengthens the hero as its skills say', () => {
  const { list_faZhenFight: list, btn_out, lbl_des } = ui.popup(FaZhenFightOutView);
  const props = () => attributesOf(game.player);
  const setOut = (): void => void game.tap(list.rowAt(0)!);
  setOut();
  // Taken while the formation is in battle. The later calls of `props` read the values without it,
  // so each difference is what the formation adds.
  const { pvedmg, pvpres } = props();
  expect(lbl_des.text).toBe('上阵后，造成的伤害提高6%');
  game.tap(btn_out);
  // The attributes count in parts of 10,000, so the 6% of the text are 600.
  expect({ damage: pvedmg - props().pvedmg, guard: pvpres - props().pvpres }).toEqual({
    damage: 600,
    guard: 600,
  });
});

test('awakening waits for the tasks, and then brings the page and the tabs', () => {
  // Both tasks share one state: 0 while they are open, 1 once they are done.
  const tasks = (state: number) => [90_001, 90_002].map((id) => ({ id, progress: 0, state }));
  game.player.send(4011, { tasks: tasks(0), opened: [] });
  const hub = ui.show(FaZhenMainView);
  const page = hub.stackView.children[0] as FaZhenView;
  const { btn_awake } = page.group_preTask.children[0] as FaZhenPreTaskView;
  game.tap(btn_awake);
  // With open tasks the tap sends nothing, and both the tabs and the page stay hidden.
  expect([game.sent, hub.group_bottom.visible, page.group_top.visible]).toEqual([[], false, false]);
  game.player.send(4011, { tasks: tasks(1), opened: [] });
  game.tap(btn_awake);
  expect([game.sent, hub.group_bottom.visible, page.group_top.visible]).toEqual([
    [['c_4013', 90]],
    true,
    true,
  ]);
  // The view of the tasks is removed and not just hidden.
  expect(page.group_preTask.numChildren).toBe(0);
});

test('an awakening task that asks for items takes them in its row', () => {
  withTable('taskFunction', [
    { id: 90_001, module: 90, taskType: 1, target: FORMATION_STONE, param: 2, taskTxt: '上交符石' },
  ]);
  // The progress is 0, yet the row reads 2/2, so the count can't come from the progress of the
  // task.
  game.player.send(4011, { tasks: [{ id: 90_001, progress: 0, state: 0 }], opened: [] });
  const row = ui.show(FaZhenPreTaskView).list_task.rowAt(0) as FaZhenPreTaskRender;
  expect([row.lbl_des.text, row.btn_sure.label]).toEqual(['上交符石(2/2)', '提交']);
  game.tap(row.btn_sure);
  expect(game.sent).toEqual([['c_4012', 90_001, 2]]);
});

test('a previewed effect stays while other news arrive', () => {
  const { btn_right, faZhenZhenXing } = ui.show(FaZhenView);
  game.tap(btn_right);
  const previewed = faZhenZhenXing.effInfoIndex;
  // A change of the formation in battle makes the page draw itself again. The previewed index 1
  // must survive that, as neither the shown formation nor its stage has changed.
  game.player.send(9307, { equipedId: 2 });
  expect([previewed, faZhenZhenXing.effInfoIndex]).toEqual([1, 1]);
});
