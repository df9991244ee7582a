/*
 * Checks the goddess popups and the skill tips against a simulated game. Most tip cases open a
 * view with a parameter, reduce it to a few visible facts with `read`, and compare these with
 * `plain` plus the expected differences. What other features would answer is replaced by spies on
 * `familyFacts`, and table rows by `withTable`. The later tests drive the views with taps and
 * elapsed time.
 */
import { expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { withTable } from '#test/tables';
import { skillFacts } from '#common/tips/skill/skillFacts';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { goddessModel } from '#module/goddess/GoddessModel';
import { goddessUpModel } from '#module/goddess/GoddessUpModel';
import { GodAbiliitySkillTipView } from './GodAbiliitySkillTipView.ts';
import { GodDessGetTipsView } from './GodDessGetTipsView.ts';
import { GodDessSkillTipView } from './GodDessSkillTipView.ts';
import { familyFacts, type SkillTipParam } from './goddessTipsAsks.ts';
import { GodDesView } from './GodDesView.ts';
import { GodInfoView } from './GodInfoView.ts';
import { HolyLandGoddessInfoView } from './HolyLandGoddessInfoView.ts';

const game = useGame(import.meta.dirname);

/**
 * Sends the message that changes a goddess, using the record of goddess 1 as a template. So
 * goddess 1 must exist, and fields that aren't passed are hers even when `id` is another goddess.
 */
const change = (id: number, fields: object) =>
  game.player.send(1403, {
    info: { ...goddessModel.getGoddessByID(1)!, configId: id, ...fields },
    addType: 0,
  });

/** What the tip shows besides name and description. */
function read(tip: GodDessSkillTipView | GodAbiliitySkillTipView) {
  // A hidden part reads as false and a visible part without text as an empty string. That is how a
  // next level without a condition (`next: ''`) differs from no next level. The trim removes the
  // indent that the tip puts before the activation.
  return {
    level: tip.lblLvl.text,
    stamp: tip.grpStatus.visible && tip.img_states.source,
    activation: tip.lbl_actDes.visible && tip.lbl_actDes.text.trim(),
    next: tip.nextGrp.visible && tip.lbl_nxtStar.text,
  };
}
const open = (param: SkillTipParam) => ui.popup(GodDessSkillTipView, { params: [param] });
const plain = { stamp: false, activation: false, next: false };
const [INACTIVE, UNOPENED] = ['ns_txt_wjh_png', 'ns_txt_wkq_png'];
const OFF = '等级：未激活';

// Each row holds a goddess, the index of her skill and the differences from `plain`.
test.each([
  ['of one who is not there', 9, 0, { level: OFF, stamp: UNOPENED }],
  [
    'that her level has not opened',
    4,
    1,
    { level: OFF, stamp: INACTIVE, activation: '激活条件:女神等级达到10级' },
  ],
  ['that can rise', 7, 1, { level: '等级：1级', next: '条件：女神等级达到30级(12/30)' }],
  ['at its top', 1, 0, { level: '等级：4级' }],
  [
    'that her stars have not opened',
    4,
    2,
    { level: OFF, stamp: INACTIVE, activation: '激活条件:女神升星达到1星' },
  ],
  ['that rises with her stars', 7, 2, { level: '等级：1级' }],
])("a goddess's skill %s", (_, id, index, shown) => {
  // Only goddess 1 is raised, which brings her first skill to its top level of 4. Goddess 7 keeps
  // level 12, which her case shows as 12/30.
  change(1, { level: 80 });
  const otherInfo = goddessUpModel.getSkillInfos(id, 2, goddessModel.getGoddessByID(id), false)[index]!;
  const tip = open({ type: 3, otherInfo });
  expect(read(tip)).toEqual({ ...plain, ...shown });
  expect(tip.lblCurDesc.text).not.toBe('');
});

// A passive skill of three levels, whose descriptions name 15%, 20% and 25%.
const SKILL = 6301;
/**
 * Progress towards a thunder set: 2 of 4 parts count, and the next level asks for 6 stars.
 */
const thunder = { actCount: 2, sumCount: 4, needStar: 6 };

// Each row holds the parameter, the facts that differ from their defaults, the expected parts and
// a piece of the description. The percentage tells which level was described: 15% is level 1, also
// for skills that aren't active, 20% is level 2 and 25% is level 3.
test.each<[string, SkillTipParam, Partial<typeof familyFacts>, object, string]>([
  ['a scripture', { type: 5, skillId: 70, level: 2 }, {}, { level: '等级：2级', next: '' }, '20%'],
  ['a scripture at its top', { type: 5, skillId: 70, level: 3 }, {}, { level: '等级：3级' }, '25%'],
  [
    'a rune core that lacks it',
    { type: 12, skillId: SKILL },
    { runeSkillActLevel: () => 5 },
    { level: OFF, activation: '激活条件：符文核心达到5级' },
    '15%',
  ],
  [
    'a rune core that has it',
    { type: 12, skillId: SKILL },
    { heartLv: () => 7, runeNxtSkillAct: () => 9 },
    { level: '等级：2级', next: '条件：升至9级(7/9)' },
    '20%',
  ],
  [
    'a rune core at its top',
    { type: 12, skillId: SKILL, level: 2, isMax: true },
    {},
    { level: '等级：2级' },
    '20%',
  ],
  [
    'a thunder set in part',
    { type: 13, skillId: SKILL, otherInfo: { type: 1 } },
    { thunderSkillInfo: () => ({ ...thunder, isAct: false }) },
    { level: OFF, stamp: INACTIVE, activation: '激活条件：穿戴全部部位(2/4)' },
    '15%',
  ],
  [
    'a whole thunder set',
    { type: 13, skillId: SKILL, otherInfo: { type: 1 } },
    { thunderSkillInfo: () => ({ ...thunder, isAct: true }) },
    { level: '等级：1级', next: '全部部位达到6星(2/4)' },
    '15%',
  ],
  [
    'a locked pledge',
    { type: 16, skillId: SKILL, otherInfo: { skillId: 1, type: 2 } },
    {},
    { level: '', stamp: INACTIVE, activation: '激活条件：誓言达到10级' },
    '15%',
  ],
  [
    'a pledge',
    { type: 16, skillId: SKILL, level: 2, otherInfo: { skillId: 1, type: 2 } },
    { pledgeLevel: () => 31 },
    { level: '等级：2级', next: '条件：升至3级(31/50)' },
    '20%',
  ],
  ['a stage of life', { type: 18, skillId: SKILL, level: 1 }, {}, { level: '等级：1级' }, '15%'],
  [
    'a job not begun',
    { type: 19, skillId: SKILL, level: 1 },
    {},
    { level: '', stamp: INACTIVE, activation: '激活条件：完成1转' },
    '15%',
  ],
  [
    'a job',
    { type: 19, skillId: SKILL, level: 1 },
    { reinStage: () => 1, nextLifeLevel: () => 2 },
    { level: '等级：1级', next: '条件：完成2转(1/2)' },
    '15%',
  ],
  [
    'the stages',
    { type: 20 },
    {},
    { level: OFF, stamp: INACTIVE, activation: '激活新的编年史，可提高技能等级' },
    '15%',
  ],
  [
    'the whole biography',
    { type: 21 },
    {
      // Level 3 is the top of this skill, so no next level is expected.
      chapterSkill: () => ({ skillId: SKILL, skillLevel: 3, name: '终章', isYjh: true }),
      allChaptersActive: () => true,
    },
    { level: '等级：3级' },
    '25%',
  ],
  ['an unknown family', { type: 99 as never, skillId: SKILL, level: 1 }, {}, { level: '' }, ''],
])('the skill of %s', (_, param, facts, shown, described) => {
  // The mock and the tables are set for every row, though each family reads only its own. Level 0
  // makes the stages' skill inactive.
  vi.spyOn(skillFacts, 'chapter').mockReturnValue({ id: SKILL, level: 0 });
  // A scripture's parameter names the item, 70, and this row leads from it to the skill.
  withTable('passive', [{ id: 1, itemID: 70, skillId: SKILL }]);
  // At rune core level 7 the skill has level 2, which the case with `heartLv` 7 expects.
  withTable('runeUp', [{ id: 7, skillId: `1:1,${SKILL}:2` }]);
  // With 5 levels a step, the second skill needs 5 × (4 × 0 + 2) = 10 to open, and 5 × (4 × 2 + 2)
  // = 50 to rise from level 2.
  withTable('marriagePledge', [{ id: 1, upLevel: 5 }]);
  // The describers call these functions through the `familyFacts` object, so replacing its
  // properties reaches them. Facts that a row leaves out keep their defaults, such as 0 for
  // `heartLv`.
  for (const [name, answer] of Object.entries(facts))
    vi.spyOn(familyFacts, name as 'heartLv').mockImplementation(answer as never);
  const tip = open(param);
  expect(read(tip)).toEqual({ ...plain, ...shown });
  expect(tip.lblCurDesc.text).toContain(described);
});

test("a keeper's skill tells what her level gives, and the next one", () => {
  // The gain is ten times the level: 30 at level 3 and 40 at level 4.
  withTable('marriageHome', [{ id: 4, buffReward: 900_001, buffDes: '收益+{0}' }]);
  withTable('formula', [{ id: 900_001, expression: 'FURNITURE_LV*10' }]);
  const tip = open({ type: 15, otherInfo: { skillId: SKILL, level: 3, godId: 4 } });
  expect([tip.lblCurDesc.text, tip.lblNextDesc.text]).toEqual(['收益+30', '收益+40']);
  // Without a further level the next part must vanish, whatever the formula would give for level
  // 10.
  vi.spyOn(familyFacts, 'keeperCanRise').mockReturnValue(false);
  expect(read(open({ type: 15, otherInfo: { skillId: SKILL, level: 9, godId: 4 } })).next).toBe(false);
  // Without a level the tip describes level 1, a gain of 10. The expectation reads the first `tip`
  // after this later opening, so it relies on the popup using the same view again.
  open({ type: 15, otherInfo: { skillId: SKILL, godId: 4 } });
  expect([tip.lblCurDesc.text, read(tip)]).toEqual(['收益+10', { ...plain, level: '', stamp: INACTIVE }]);
});

test('the tip of an ability tells its condition, its next level, and nothing further at the top', () => {
  const openAbility = () => ui.popup(GodAbiliitySkillTipView, { params: [{ id: 1 }] });
  // Goddess 1 starts with one star, and the ability asks for two.
  expect(read(openAbility())).toEqual({
    ...plain,
    level: '未激活',
    stamp: INACTIVE,
    activation: '激活条件：女神升星达到2星(1/2)',
  });
  change(1, { star: 3 });
  const tip = openAbility();
  expect(read(tip)).toEqual({ ...plain, level: '等级：1级', next: '条件：女神升星达到4星(3/4)' });
  expect(tip.lblCurDesc.text).toContain('\n[当前共3星：攻击 120]');
  // Five stars give level 3, after which no next level is shown.
  change(1, { star: 5 });
  expect(read(openAbility())).toEqual({ ...plain, level: '等级：3级' });
  vi.spyOn(familyFacts, 'guildLevel').mockReturnValue(6);
  // The factor may be a plain string or a list of pairs. In both forms guild level 6 times 25
  // makes 150, written as 1.5%.
  for (const factor of ['25', [{ key: 25, value: 0 }]])
    expect(
      tip.getPropDes({ ...goddessModel.getAbilities(1)[0]!, type: 17, factor, desc1: '{0}级 {1}' }),
    ).toBe('6级 1.5%');
});

test('the popup turns to the next goddess, and shows no level of one whom the player lacks', () => {
  // The player has goddess 1 but not goddess 9, so the two pages cover both states of the view.
  goddessModel.godList = [1, 9].map((id) => config.goddess.get(id)!);
  const view = ui.popup(GodInfoView, { params: [goddessModel.godList[0]!] });
  // The order is left arrow, right arrow, the group with the player's data, and the mark for a
  // goddess who is missing.
  const shown = () => [view.btnLeft, view.btnRight, view.grp, view.img_act].map(({ visible }) => visible);
  expect([shown(), view.lbl_lvl.text, view.lstProps.dataProvider!.source[0]!.value]).toEqual([
    [false, true, true, false],
    '18级',
    960 + 324 + 160,
  ]);
  game.tap(view.btnRight);
  expect(shown()).toEqual([true, false, false, true]);
});

test('a tap beside the goddess and her skills closes the preview', () => {
  const view = ui.popup(GodDessGetTipsView, { params: [9] });
  // Neither this tap nor the one on a skill row takes the view off the stage; the row opens the
  // skill's tip instead.
  game.tap(view.group_touchArea);
  game.tap(view.list_skill.rowAt(1)!);
  const tip = ui.getViewByName(GodDessSkillTipView)!;
  expect([!!view.stage, tip.lblName.text]).toEqual([true, view.list_skill.rowAt(1)!.lbl_name.text]);
  tip.close();
  game.tap(view.goddessItem);
  expect(view.stage).toBeNull();
});

test('the popup of a new goddess closes at a tap on her and after six seconds, but not while the player reads', () => {
  // The message of a new goddess is enough to open the popup; the test never opens it itself.
  change(9, {});
  const view = ui.getViewByName(HolyLandGoddessInfoView)!;
  expect(view.list_skill.dataProvider!.source.map((skill) => skill.isGodActive)).toEqual([true, true, true]);
  // Six seconds are counted in ticks of one second, so after 5.5 seconds one tick is still to
  // come, and it closes the view.
  game.frames(5500);
  expect([view.goddessItem.goddessId, !!view.stage]).toEqual([9, true]);
  game.frames(1000);
  expect(view.stage).toBeNull();
  change(8, {});
  // The tap on a skill also reaches the popup, which stops its countdown for good. That is why it
  // is still open after 7 seconds.
  game.tap(view.list_skill.rowAt(0)!);
  ui.getViewByName(GodDessSkillTipView)!.close();
  game.frames(7000);
  expect([view.goddessItem.goddessId, !!view.stage]).toEqual([8, true]);
  // A goddess just won can be closed by a tap here even after the countdown has stopped.
  game.tap(view.group_touchArea);
  expect(view.stage).toBeNull();
});

test('the arrows of the first page are animated again after a visit to the second page', () => {
  const view = ui.popup(GodDesView);
  // After 450 ms the first group has finished its rise of 400 ms and is fading at -8. The second
  // started at 300 ms and is 150 ms into its rise, with an alpha of about 0.78.
  game.frames(450);
  expect([view.group_fightUp.y, view.group_fightUp1.alpha > 0.4]).toEqual([-8, true]);
  game.tap(view.img_right);
  expect([view.img_bg.source, view.group_fight.visible, view.img_right.visible]).toEqual([
    'ns_bg_nssm03_jpg',
    false,
    false,
  ]);
  game.tap(view.img_left);
  // The first group is back near its start at 12, and the second waits unseen, so both tweens
  // began anew.
  expect([view.group_fightUp.y > 8, view.group_fightUp1.alpha]).toEqual([true, 0]);
});
