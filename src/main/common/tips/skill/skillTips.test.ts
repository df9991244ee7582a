/*
 * Tests the skill tip through its view: the tests set answers in `skillFacts` where they need
 * them, open one shared tip and read its labels and cost panel. Small tables made here supply the
 * skills, while captions and attribute names come from the host's content. The real describers and
 * the real cost panel run, so a result also depends on their layout and colours of markup being
 * handled without errors.
 */
import { Module } from '#core/jumps/modules';
import { Stage, stepFrame } from '#engine';
import { fillTexts, lanTxt, observer } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { tables as attributes } from '#host/content/attributes';
import { texts } from '#host/content/texts/main';
import { texts as own } from '#host/content/tips';
import { setConfig } from '#core/tables/config';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { RoleSkillTipsView } from './RoleSkillTipsView.ts';
import { skillFacts, type SkillRecord } from './skillFacts.ts';
import { SKILL_CHANGED } from '../../events.ts';
import '#common/controls/ScaleButton';
import './ItemCostRender.ts';
import './SkillCostView.ts';

/**
 * Texts and facts are shared objects that the tests change in place, so copies are needed to put
 * them back.
 */
const before = { ...lanTxt };
const facts = { ...skillFacts };
let id = 0;
/**
 * The description names the skill and its level, so "1001的3级" tells which row filled a label.
 * `more` comes last and can override the defaults.
 */
const level = (skillId: number, skillLevel: number, more: object = {}) => ({
  id: ++id,
  skillId,
  skillLevel,
  name: `技能${skillId}`,
  desc: `${skillId}的${skillLevel}级`,
  level: 5,
  cost: '1:2',
  ...more,
});

beforeAll(() => {
  fillTexts(lanTxt, { ...texts, ...own });
  setConfig({
    tables: {
      ...(attributes as object),
      skill: [1, 2, 3, 4].map((n) => level(1001, n, { cd: 8000 })),
      passiveskill: [
        ...[1, 2].map((n) => level(2001, n)),
        ...[1, 2].map((n) => level(3001, n, { condition: '3002:2,3003:1' })),
        level(3002, 1),
        level(3003, 1),
      ],
      marriageRing: [{ id: 7, skillid: 1001, quality: 5 }],
      guildSkill: [
        { id: 1, guildSkillId: 1, level: 1, name: '', icon: '', des: '加', addtype: 4, addParam: 250 },
        {
          id: 2,
          guildSkillId: 2,
          level: 1,
          name: '',
          icon: '',
          des: '加',
          addtype: 2,
          addParam: 'ATT:5,HP:9',
        },
      ],
    } as never,
  });
});
afterAll(() => fillTexts(lanTxt, before));

const tip = new RoleSkillTipsView();
/**
 * Takes the tip off its stage first, so that one test can open it several times with other
 * answers.
 */
const open = (...params: Parameters<RoleSkillTipsView['onOpen']>): RoleSkillTipsView => {
  tip.removeSelf();
  tip.initShowOpt({ params });
  new Stage().addChild(tip);
  tip.open();
  return tip;
};
afterEach(() => {
  tip.removeSelf();
  // Without this, a `record` or `job` set by one test would still answer in the next.
  Object.assign(skillFacts, facts);
  vi.restoreAllMocks();
});
/**
 * Makes an answer for `record` or `awakening` that gives any skill the same level. The top of 4
 * matches the four rows of skill 1001.
 */
const learnt =
  (now: number, skillType = 0) =>
  (skill: number): SkillRecord => ({ id: skill, level: now, maxLvl: 4, skillType });

// No record is set, so level 3 can only come from the id; the cool-down of 8000 ms reads as 8
// seconds.
test('an id may bring its level and the highest one along', () => {
  open('1001_3_10', 0);
  expect([tip.txtLvl.text, tip.txtCd.text]).toEqual(['等级：3/10', '冷却：8秒']);
  expect([tip.lblDesc.text, tip.lblDescNext.text]).toEqual(['1001的3级', '1001的4级']);
});

test('a skill that is not learnt shows its first level and can be activated; at its top there is nothing to do', () => {
  skillFacts.record = learnt(0);
  open(1001, 0, true);
  expect([tip.txtLvl.text, tip.lblDesc.text, tip.nextGrp.isShown]).toEqual([
    '等级：未激活',
    '1001的1级',
    false,
  ]);
  expect([tip.costView.isShown, tip.costView.btnLvl.label]).toEqual([true, '激活']);
  // Level 4 equals `maxLvl`, so no step arises even though costs are asked for.
  skillFacts.record = learnt(4);
  open(1001, 0, true);
  expect(tip.costView.isShown).toBe(false);
});

test("skills of jobs wait for their module; another job's skill tells only what it is", () => {
  skillFacts.record = learnt(1, 1);
  skillFacts.jobOf = () => 1;
  const isOpen = vi.spyOn(ModuleOpenUtil, 'checkModuleOpenById').mockReturnValue(false);
  open(2001, 0, true);
  expect(tip.costView.isShown).toBe(false);
  isOpen.mockReturnValue(true);
  open(2001, 0, true);
  expect(tip.costView.btnLvl.isShown).toBe(true);
  // The skill belongs to job 1, so choosing job 2 closes the panel.
  skillFacts.job = () => 2;
  open(2001, 0, true);
  const { preGrp, lvlGrp, btnLvl } = tip.costView;
  expect([preGrp.isShown, lvlGrp.isShown, btnLvl.isShown]).toEqual([true, false, false]);
  // The top margin of 25 plus one line of the need, 20 high; a closed panel adds no gap and no
  // button.
  expect(tip.costView.height).toBe(45);
});

test('an awakening names the skills before it in lines of their own, and hides the next level from module 64', () => {
  skillFacts.awakening = learnt(1, 2);
  open(3001, 11, true);
  const lines = tip.costView.txtSkill.text.split('\n');
  expect(lines.map((line) => line.trim())).toEqual(['前置技能：技能3002达到2级', '技能3003达到1级']);
  // The need takes 54: two lines of 20 with 7 between them, and 7 below, as for awakenings.
  expect([tip.costView.lvlGrp.y, tip.nextGrp.isShown]).toEqual([25 + 54, true]);
  open(3001, 11, true, Module.godBook);
  expect(tip.nextGrp.isShown).toBe(false);
});

// Quality 5 minus 2 is level 3, and 250 divided by 100 is 2.5%. Kind 99 isn't registered and falls
// back to the plain describer. None of these kinds gives a cool-down, hence the empty text.
test.each([
  ['a ring of quality 5', 7, 10, '等级：3级', '1001的3级'],
  ['a guild skill in percent', 1, 6, '等级：1级', '加2.5%'],
  ['a guild skill with attributes', 2, 6, '等级：1级', '加攻击+5,生命+9'],
  ['any other skill', 1001, 99, '等级：1级', '1001的1级'],
])('%s', (_, skill, kind, line, text) => {
  open(skill, kind);
  expect([tip.txtLvl.text, tip.lblDesc.text, tip.txtCd.text]).toEqual([line, text, '']);
});

test('when the skill rises, the old text slides out before the new one shows', () => {
  skillFacts.record = learnt(2);
  open(1001, 0);
  const { x } = tip.lblDesc;
  skillFacts.record = learnt(3);
  observer.post(SKILL_CHANGED, learnt(3)(1001));
  // The tip is already redrawn here, but the label carries the old text until its slide ends.
  expect(tip.lblDesc.text).toBe('1001的2级');
  // A fast player raises it again meanwhile.
  stepFrame(60);
  // 60 is half of the slide's 120, so the label is away from its place when the second event
  // arrives.
  observer.post(SKILL_CHANGED, learnt(3)(1001));
  for (let i = 0; i < 10; i++) stepFrame(50);
  expect([tip.lblDesc.text, tip.lblDesc.alpha, tip.txtLvl.text]).toEqual(['1001的3级', 1, '等级：3级']);
  // Fails if the second slide took the place midway as the one to return to.
  expect(tip.lblDesc.x).toBe(x);
});
