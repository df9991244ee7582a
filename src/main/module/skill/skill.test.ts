/*
 * Plays through the skill pages, popups and tips in a running game and checks what the screen
 * shows, what the model holds and which requests went out. `open` follows a link to a page,
 * `reach` sets the stage and the job, and `withTables` exchanges config tables for a while.
 * Messages sent through `game.player` act as the server's. A withheld request stays unanswered but
 * still appears in `game.sent`, which lets a test look at the time before the reply.
 */
import { Module } from '#core/jumps/modules';
import { expect, test, vi } from 'vitest';
import { Ev } from '#engine';
import { observer } from '#pub';
import { AWAKENING_CHANGED } from '#common/events';
import { useGame } from '#test/game';
import { testSetters } from '#host/server/player';
import { battleAsks } from '#battle/asks';
import { RoleSkillTipsView } from '#common/tips/skill/RoleSkillTipsView';
import { skillFacts, skillRaises } from '#common/tips/skill/skillFacts';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Table } from '#core/tables/Table';
import { classNamed } from '#core/views/classes';
import { ui } from '#core/views/UIMgr';
import '#module/life/LifeTreeModel';
import { NewSkillPromptView } from './NewSkillPromptView.ts';
import { PassiveAddProView } from './PassiveAddProView.ts';
import { PlayerBaseSkillView } from './PlayerBaseSkillView.ts';
import { PlayerPassiveSkillView } from './PlayerPassiveSkillView.ts';
import type { PlayerSkillView } from './PlayerSkillView.ts';
import { skillAsks } from './skillAsks.ts';
import { SkillMainView } from './SkillMainView.ts';
import { skillModel } from './SkillModel.ts';
import { SkillTransAniView } from './SkillTransAniView.ts';
import { SwitchJobNoUseView } from './SwitchJobNoUseView.ts';
import { SwitchJobView } from './SwitchJobView.ts';

const game = useGame(import.meta.dirname);

const [SLASH, SWEEP, CHARGE, THUNDER] = [1000, 1001, 1003, 1004];
/** Of job 1: the first and the last of stage 1, and one of stage 2. Of job 2: the first. */
const [FURY, WILL, FLAMES, LIGHT] = [3100, 3102, 3110, 3200];
const levelOf = (id: number) => skillModel.getSkillById(id)!.level;
const info = (skillId: number, level: number) => ({ skillId, level });
/**
 * Base and job skills share c_1702, awakening skills use c_1721 and clones c_9359, so an empty
 * list proves that no skill was requested.
 */
const raises = () => game.sent.filter(([name]) => ['c_1702', 'c_1721', 'c_9359'].includes(String(name)));

/** The page that the hub shows. */
function open<T>(page: new () => T, moduleId: number, params?: number[]): T {
  linkModel.doLinkTo(moduleId, false, params);
  // Two stacks are nested: the hub holds the page with the tabs, and that one holds the page of
  // the chosen tab.
  const inHub = ui.getViewByName(SkillMainView)!.stackView.children[0] as PlayerSkillView;
  const shown = inHub.stackView.children[0];
  // Backs the cast below: a link that leads to the wrong tab fails here.
  expect(shown).toBeInstanceOf(page);
  return shown as T;
}
/**
 * Without a job only the stage changes. With one, the server also sends a state in which SLASH at
 * level 1 is the only listed skill.
 */
function reach(stage: number, job = 0): void {
  testSetters['stage']!(game.player, stage);
  if (job) game.player.send(1701, { skills: [info(SLASH, 1)], job });
}
/** Other rows for some tables, as long as `run` lasts. */
function withTables(tables: Record<string, object[]>, run: () => void): void {
  // The config is shared by the tests, so the old tables are kept by name. A table that didn't
  // exist before goes back to undefined.
  const before = Object.fromEntries(Object.keys(tables).map((name) => [name, config[name as 'skill']]));
  for (const [name, rows] of Object.entries(tables))
    Object.assign(config, { [name]: new Table(rows as never) });
  // A failing expectation in `run` must not leave the exchanged tables to the next test. `run` has
  // to be synchronous, since the tables go back as soon as it returns.
  try {
    run();
  } finally {
    Object.assign(config, before);
  }
}

test('a skill is learnt for its cost, and cast from then on', () => {
  const { baseSkillList } = open(PlayerBaseSkillView, Module.skill);
  const cell = baseSkillList.rowAt(3)!;
  // The page selects this skill by itself, as the link names none. At level 0 the cell is shaded
  // and has the badge for learning.
  expect([cell.imgSelected.visible, cell.imgMk.visible, cell.imgState.source]).toEqual([
    true,
    true,
    'jn_bq_kjh_png',
  ]);
  game.tap(cell);
  const tip = ui.getViewByName(RoleSkillTipsView)!;
  game.tap(tip.costView.btnLvl);
  // Learning closes the tip, whereas raising a learnt skill leaves it open.
  expect([levelOf(CHARGE), cell.txtLvl.text, cell.imgMk.visible, !!tip.stage]).toEqual([
    1,
    '1',
    false,
    false,
  ]);
  // The battle gets only skills above level 0, highest priority first, so CHARGE joins at the
  // front once it is learnt.
  expect(battleAsks.heroSkills()).toEqual([CHARGE, 1002, SWEEP, SLASH]);
  expect(ui.getViewByName(NewSkillPromptView)?.stage).toBeFalsy();
});

test('the page selects the requested skill at each opening', () => {
  // Several openings in a row, so that a selection left from the one before would show.
  for (const id of [SWEEP, SLASH, CHARGE]) {
    const { baseSkillList } = open(PlayerBaseSkillView, Module.skill, [id]);
    const cells = skillModel.baseSkillList.map((_, i) => baseSkillList.rowAt(i)!);
    // Looks at every cell, so a second frame fails the test just like a wrong one.
    expect(cells.filter(({ imgSelected }) => imgSelected.visible).map(({ data }) => data.id)).toEqual([id]);
    ui.getViewByName(SkillMainView)!.close();
    game.frames(500);
  }
});

test('a new skill is announced by a banner for a few seconds', () => {
  // Starts with a state without skills, so that SWEEP at level 1 counts as new.
  game.player.send(1701, { skills: null, job: 0 });
  game.player.send(1703, { skills: [info(SWEEP, 1)] });
  const prompt = ui.getViewByName(NewSkillPromptView)!;
  game.frames(2100);
  // A tap doesn't send the banner away early: it is still there after 2100 and gone after 300
  // more.
  game.tap(prompt);
  expect([prompt.txtName.text, prompt.bottom, !!prompt.stage]).toEqual([
    skillFacts.row(SWEEP)!.name,
    300,
    true,
  ]);
  game.frames(300);
  expect(prompt.stage).toBeNull();
});

test('raising a skill makes it stronger and leaves its tip open; a double tap raises it once', () => {
  const { baseSkillList } = open(PlayerBaseSkillView, Module.skill, [SLASH]);
  expect(skillModel.selectId).toBe(SLASH);
  game.tap(baseSkillList.rowAt(0)!);
  const tip = ui.getViewByName(RoleSkillTipsView)!;
  const { combat } = userModel;
  game.tap(tip.costView.btnLvl);
  expect([levelOf(SLASH), battleAsks.skillLevel(SLASH), !!tip.stage]).toEqual([2, 2, true]);
  expect(userModel.combat).toBeGreaterThan(combat);
  // From here on the replies stay out, so the second of the next two taps falls into the wait for
  // the first.
  game.withhold('c_1702');
  game.tap(tip.costView.btnLvl);
  game.tap(tip.costView.btnLvl);
  // One raise was answered, and the two quick taps add just one more.
  expect(raises()).toHaveLength(2);
});

// Each case passes the checks that come before its own. FLAMES fails at the stage, since the hero
// has only stage 1. FURY passes that but needs total level 21 while the hero has 10. WILL has
// stage and level, but FURY isn't learnt.
test.each([
  ['a stage', FLAMES, 100, /2阶/],
  ['only levels', FURY, 10, /21级/],
  ['another skill', WILL, 100, /需要先将狂战之怒提升至1级/],
])("a job's skill that lacks %s says so", (lack, id, level, toast) => {
  reach(1, 1);
  // At level 1 the next step of FURY is level 2, whose row asks for the total level 21.
  if (lack === 'only levels') game.player.send(1729, { skills: [info(FURY, 1)] });
  userModel.level = level;
  skillRaises.get(1)!(skillModel.getSkillById(id)!, '2:1');
  // One toast and no request: the handler stops at the first thing that is missing.
  expect([game.toasts, raises()]).toEqual([[expect.stringMatching(toast)], []]);
});

test('a base skill is requested at any level of the hero, but only with its cost in the bag', () => {
  userModel.level = 1;
  const raise = (cost: string) => skillRaises.get(0)!(skillModel.getSkillById(THUNDER)!, cost);
  raise('1045:9999');
  raise('');
  expect(raises()).toEqual([]);
  raise('2:1');
  expect(raises()).toEqual([['c_1702', THUNDER]]);
});

test('awakening skills wait for their stage, those of clones for their clone', () => {
  // Without replies nothing but the requests themselves changes, and they are all that is compared
  // here.
  game.withhold('c_1721', 'c_9359');
  const skill = { id: 5, level: 0, maxLvl: 3, skillType: 0 };
  const clone = { skillId: 5, curLvl: 1, limitLvl: 1, maxLvl: 3, type: 2 };
  // Skill 5 waits for stage 4. The name of the clone's first level opens the toast that is
  // expected for it.
  const tables = {
    awakeSkill: [{ id: 1, skillId: 5, reinLv: 4 }],
    bilocation: [{ id: 1, type: 2, level: 1, name: '影' }],
  };
  // Both raises fail at first: the stage isn't reached, and the clone's level 1 equals its limit
  // of 1.
  withTables(tables, () => {
    skillRaises.get(2)!(skill, '2:1');
    skillRaises.get(22)!(skill, '2:1', clone);
    expect([game.toasts, raises()]).toEqual([
      [expect.stringMatching('4阶'), expect.stringMatching(/^影/)],
      [],
    ]);
    reach(4);
    skillRaises.get(2)!(skill, '2:1');
    // A limit of 2 leaves room above level 1. The request carries the clone's type, 2, and not the
    // skill's id, 5.
    skillRaises.get(22)!(skill, '2:1', { ...clone, limitLvl: 2 });
  });
  expect(raises()).toEqual([
    ['c_1721', 5],
    ['c_9359', 2],
  ]);
});

test.each([
  [0, [false, false, false, false]],
  [1, [true, false, false, false]],
  [2, [false, true, false, false]],
])('at stage 1 with job %i only its own first skills can rise', (job, expected) => {
  reach(1, job);
  // FURY and LIGHT are the first skills of jobs 1 and 2. FLAMES needs stage 2 and WILL needs FURY
  // first, so both stay false even with job 1.
  expect([FURY, LIGHT, FLAMES, WILL].map((id) => skillModel.getSkillCanLvl(id, 1))).toEqual(expected);
});

test('the job is chosen from the first stage on, for free; the other one is paid once', () => {
  const base = open(PlayerBaseSkillView, Module.skill);
  const { tabGrp, tabBtn, txtZsInfo } = base.parent!.parent as PlayerSkillView;
  // In this order: the free choice, the paid change, the tabs. The free choice needs a stage and
  // no job, the other two need a job.
  const buttons = () => [base.btnTrans2, base.btnSwitch, tabGrp].map(({ visible }) => visible);
  const diamonds = itemModel.getCountById(1);
  tabBtn.selectIndex = 1;
  // Without a job the second tab can't be kept: the selection jumps back to 0 and a toast tells
  // why.
  expect([tabBtn.selectIndex, game.toasts, buttons()]).toEqual([0, ['请先进行转职'], [false, false, false]]);

  reach(1);
  expect(buttons()).toEqual([true, false, false]);
  // Wait until the notices of the new stage have gone.
  game.frames(5000);
  // The link inside the text opens the free choice.
  txtZsInfo.post(Ev.LINK);
  const choice = ui.getViewByName(SwitchJobNoUseView)!;
  game.tap(choice.imgJob2);
  // A reconnection in between doesn't take the choice away.
  game.player.send(1701, { skills: null, job: 0 });
  game.tap(choice.btnCommon);
  expect([skillModel.transId, choice.stage, buttons()]).toEqual([2, null, [false, true, true]]);
  const success = ui.getViewByName(SkillTransAniView)!;
  expect(success.skillList.rowAt(0)!.data.id).toBe(LIGHT);
  game.tap(success);

  game.tap(base.btnSwitch);
  const change = ui.getViewByName(SwitchJobView)!;
  game.tap(change.btnCommon);
  expect([skillModel.transId, change.stage, success.stage, base.img1.visible]).toEqual([1, null, null, true]);
  // The count was taken before both changes, so a difference of exactly 200 shows that the first
  // was free and the second was paid once.
  expect(itemModel.getCountById(1)).toBe(diamonds - 200);
});

test("on a slow network, a second choice of the first job isn't sent as a paid change", () => {
  reach(1);
  // The first choice hangs without a reply. If a request for job 2 followed it, the server could
  // already have set job 1 and would charge for a change.
  game.withhold('c_1710');
  const choice = ui.popup(SwitchJobNoUseView, { params: [1] });
  game.tap(choice.btnCommon);
  // Far longer than a double tap: the block must last until the reply and not just for a moment.
  game.frames(4000);
  game.tap(choice.imgJob2);
  game.tap(choice.btnCommon);
  expect(game.sent.filter(([name]) => name === 'c_1710')).toEqual([['c_1710', 1]]);
});

test("after a change of the job, the open tip of an old job's skill has no button", () => {
  reach(2, 1);
  const { costView } = ui.popup(classNamed('RoleSkillTipsView'), { params: [FURY, 0, true] });
  const offers = () => costView.btnLvl.visible;
  const before = offers();
  // FURY belongs to job 1, so the hero can't raise it any more once the server reports job 2.
  game.player.send(1711, { job: 2 });
  expect([before, offers()]).toEqual([true, false]);
});

test('the passive page greys later stages, keeps its scroll position, and closes the popup of bonuses', () => {
  reach(2, 1);
  const { transList, btnAddPro } = open(PlayerPassiveSkillView, Module.jobSkills);
  game.frames(1500);
  // Row 0 is stage 1, so at stage 2 the rows 0 and 1 are reached and row 2 is grey.
  expect([0, 1, 2].map((i) => !!transList.rowAt(i)!.imgType.filters?.length)).toEqual([false, false, true]);
  transList.scrollV = 30;
  // The new levels redraw the list, which must neither jump to its top nor keep FURY shaded.
  game.player.send(1729, { skills: [info(FURY, 1)] });
  expect([transList.scrollV, transList.rowAt(0)!.list.rowAt(0)!.imgMk.visible]).toEqual([30, false]);

  game.tap(btnAddPro);
  const bonus = ui.getViewByName(PassiveAddProView)!;
  expect([0, 1, 2].map((i) => bonus.proList.rowAt(i)!.imgActive.visible)).toEqual([true, true, false]);
  game.frames(500);
  game.tap(bonus.btnClose);
  // At 150 the popup is still shrinking. Once it is gone its scale must be back at 1, or it would
  // come up small when shown again.
  game.frames(150);
  expect([!!bonus.stage, bonus.scale < 1]).toEqual([true, true]);
  game.frames(300);
  expect([bonus.stage, bonus.scale]).toEqual([null, 1]);
});

test("a skill without a row doesn't disturb the others", () => {
  // The id 77 stands between two known skills, so SWEEP gets its level only if the loop goes on
  // after it.
  game.player.send(1703, { skills: [info(SLASH, 4), info(77, 1), info(SWEEP, 5)] });
  expect([levelOf(SLASH), levelOf(SWEEP)]).toEqual([4, 5]);
});

test("a learnt awakening skill of the hero's job takes a base skill's place, and all kinds add their power", () => {
  reach(1, 1);
  const passiveskill = [7, 8].map((id) => ({
    id,
    skillId: id,
    skillLevel: 1,
    name: `觉${id}`,
    replaceSkill: SLASH,
    power: 50,
  }));
  // Both awakening skills replace SLASH, but 7 belongs to job 2 and 8 to job 1. The hero has job
  // 1, so 8 must win.
  const awakeSkill = [2, 1].map((vocation, i) => ({ id: i, skillId: 7 + i, vocation }));
  const skillTransfer = [{ id: 1, skillID: 9, starLevel: 1, param1: 10, param2: 20, prop: 'ATT:10' }];
  const grown = (param: number, isActive = true) => ({ id: 9, level: 1, param, isActive });
  vi.spyOn(skillAsks, 'growthSkills').mockReturnValue([grown(25), grown(15), grown(15, false)]);
  const awakening = vi.spyOn(skillFacts, 'awakening');
  withTables({ passiveskill, awakeSkill, skillTransfer }, () => {
    awakening.mockImplementation((id) => ({ id, level: 0, maxLvl: 1, skillType: 2 }));
    expect([skillModel.getBaseReplace(SLASH), skillModel.getSkillCanLvl(SLASH, 2)]).toEqual([
      undefined,
      true,
    ]);
    const cell = open(PlayerBaseSkillView, Module.skill).baseSkillList.rowAt(0)!;
    awakening.mockImplementation((id) => ({ id, level: 1, maxLvl: 1, skillType: 2 }));
    // The mock changes without notice; it is the event that makes the open page draw the cell
    // again.
    observer.post(AWAKENING_CHANGED, skillFacts.awakening(8));
    expect([cell.txtName.text, cell.imgState.source]).toEqual(['觉8', 'bq_jx_png']);
    // The awakening skill has taken the cell of the base skill, which can't be raised there any more. It strikes as if
    // it had its top level.
    expect([skillModel.getSkillCanLvl(SLASH, 2), battleAsks.skillLevel(SLASH)]).toEqual([false, 10]);
    // The 50 is the power of skill 8 alone, though the mock puts 7 at level 1 too. The growth
    // skills give 20 for a progress of 25, which stops counting at `param2`, and 15 for 15; the
    // inactive one adds nothing.
    expect(skillModel.getSkillFight()).toBe(
      300 + 50 + PropUtil.getCombat('ATT:20') + PropUtil.getCombat('ATT:15'),
    );
  });
});

test("buff texts contain their values, and a pet's strongest skill comes first", () => {
  const buff = [{ id: 1, desc: '暴伤{0}，攻击{1}', attribute: 'CRITDMG:500,ATT:7' }];
  withTables({ buff, pet: [{ id: 1, skill: `${SLASH},77,${CHARGE}` }] }, () => {
    // The values grow with the number of times: 500 reads as 5%, three times as 15%, and 7 becomes
    // 21. A count of 0 is treated like 1.
    expect([3, 0].map((times) => skillModel.getBuffDesc(1, times).desc)).toEqual([
      '暴伤15%，攻击21',
      '暴伤5%，攻击7',
    ]);
    expect(skillModel.getBuffDesc(2)).toEqual({ desc: '', desc1: '' });
    // 77 has no row and drops out, and CHARGE comes before SLASH although the pet's row lists it
    // last.
    expect(battleAsks.petSkills(1)).toEqual([CHARGE, SLASH]);
  });
});
