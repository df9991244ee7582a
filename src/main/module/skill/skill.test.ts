import { afterEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { battleAsks } from '#battle/asks';
import { RoleSkillTipsView } from '#common/tips/skill/RoleSkillTipsView';
import { skillFacts, skillRaises } from '#common/tips/skill/skillFacts';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { NewSkillPromptView } from './NewSkillPromptView.ts';
import { PlayerBaseSkillView } from './PlayerBaseSkillView.ts';
import { PlayerPassiveSkillView } from './PlayerPassiveSkillView.ts';
import { PlayerSkillView } from './PlayerSkillView.ts';
import { SkillMainView } from './SkillMainView.ts';
import { skillModel } from './SkillModel.ts';
import type { SkillItemGridRender } from './SkillItemGridRender.ts';

const game = useGame(import.meta.dirname);
afterEach(() => {
  userModel.reinStage = 0;
  vi.restoreAllMocks();
});

const [SLASH, CHARGE, FURY, FLAMES] = [1000, 1003, 3100, 3110];
const levelOf = (id: number) => skillModel.getSkillById(id)!.level;
/** The page that the hub shows. */
function open<T>(page: new () => T, ...to: [moduleId: number, params?: number[]]): T {
  linkModel.doLinkTo(to[0], false, to[1]);
  const inHub = ui.getViewByName(SkillMainView)!.stackView.children[0] as PlayerSkillView;
  const shown = inHub.stackView.children[0];
  expect(shown).toBeInstanceOf(page);
  return shown as T;
}

test('a skill is learnt for its cost, announced, and cast from then on', () => {
  const { baseSkillList } = open(PlayerBaseSkillView, 11);
  const cell = baseSkillList.rowAt(3) as SkillItemGridRender;
  expect([cell.imgSelected.visible, cell.imgMk.visible, cell.imgState.source]).toEqual([
    true,
    true,
    'jn_bq_kjh_png',
  ]);
  expect(battleAsks.heroSkills()).toEqual([1002, 1001, SLASH]);
  game.tap(cell);
  const tip = ui.getViewByName(RoleSkillTipsView)!;
  game.tap(tip.costView.btnLvl);
  expect(game.sent.at(-1)).toEqual(['c_1702', CHARGE]);
  expect([levelOf(CHARGE), cell.txtLvl.text, cell.imgMk.visible]).toEqual([1, '1', false]);
  expect(battleAsks.heroSkills()).toEqual([CHARGE, 1002, 1001, SLASH]);
  const prompt = ui.getViewByName(NewSkillPromptView)!;
  expect([!!tip.stage, prompt.txtName.text]).toEqual([false, '冲锋']);
  game.frames(4000);
  expect(prompt.stage).toBeNull();
});

test('raising a skill keeps its tip open and makes its blows stronger', () => {
  const { baseSkillList } = open(PlayerBaseSkillView, 11, [SLASH]);
  expect(skillModel.selectId).toBe(SLASH);
  game.tap(baseSkillList.rowAt(0)!);
  const tip = ui.getViewByName(RoleSkillTipsView)!;
  game.tap(tip.costView.btnLvl);
  expect([levelOf(SLASH), battleAsks.skillLevel(SLASH), !!tip.stage]).toEqual([2, 2, true]);
});

test('who is short of a level, a stage or an item is told so, and nothing is sent', () => {
  const toast = vi.spyOn(ui, 'toast').mockReturnValue();
  game.player.send(1711, { job: 1 });
  const raise = (id: number, cost = skillFacts.row(id, levelOf(id) + 1)!.cost!) =>
    skillRaises.get(0)!(skillModel.getSkillById(id)!, cost);
  raise(FLAMES);
  expect(toast).toHaveBeenLastCalledWith('需要转生达到{0}阶', [1]);
  userModel.level = 1;
  raise(1004);
  expect(toast).toHaveBeenCalledTimes(2);
  userModel.level = 100;
  raise(SLASH, '1045:9999');
  expect(game.sent.filter(([name]) => name === 'c_1702')).toEqual([]);
});

test("only the job's own skills can rise, and only they work in fights", () => {
  const canRise = () => [FURY, 3200, FLAMES].map((id) => skillModel.getSkillCanLvl(id, 1));
  expect(canRise()).toEqual([false, false, false]);
  game.player.send(1711, { job: 1 });
  expect(canRise()).toEqual([true, false, false]);
  game.player.send(1711, { job: 2 });
  expect(canRise()).toEqual([false, true, false]);
});

test('the first job is free, the other one has its price; then there are two kinds of skills', async () => {
  const ask = vi.spyOn(ui, 'ask').mockResolvedValue(true);
  const toast = vi.spyOn(ui, 'toast').mockReturnValue();
  const base = open(PlayerBaseSkillView, 11);
  const { tabGrp, warnGrp, tabBtn } = base.parent!.parent as PlayerSkillView;
  tabBtn.selectIndex = 1;
  expect([tabBtn.selectIndex, toast.mock.lastCall?.[0], tabGrp.visible]).toEqual([0, '请先进行转职', false]);
  game.tap(base.btnTrans2);
  await vi.waitFor(() => expect(skillModel.transId).toBe(2));
  expect([tabGrp.visible, warnGrp.visible, base.btnTrans2.visible, base.img2.visible]).toEqual([
    true,
    false,
    false,
    true,
  ]);
  game.tap(base.btnTrans1);
  await vi.waitFor(() => expect(skillModel.transId).toBe(1));
  expect(ask.mock.calls.map(([text]) => text)).toEqual([
    '首次转职免费，确定转职为圣剑吗？',
    '消耗200钻石切换为狂战？已有的技能等级将会保留',
  ]);
  const { transList } = open(PlayerPassiveSkillView, 353);
  expect(transList.dataProvider!.source.map(({ zsLvl }) => zsLvl)).toEqual([0, 1, 2]);
});

test('below its level there is no job to choose', () => {
  userModel.level = 79;
  const { btnTrans1, btnTrans2 } = open(PlayerBaseSkillView, 11);
  expect([btnTrans1.visible, btnTrans2.visible]).toEqual([false, false]);
});

test('a skill that the tables do not have leaves the others alone', () => {
  const info = (skillId: number, level: number) => ({ skillId, level });
  game.player.send(1703, { skills: [info(SLASH, 4), info(77, 1), info(1001, 5)] });
  expect([levelOf(SLASH), levelOf(1001)]).toEqual([4, 5]);
});
