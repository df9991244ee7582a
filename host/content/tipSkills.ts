/*
 * Expands lists of descriptions into skill rows, one level per text: the second text of skill 9901
 * becomes row 990102 with level 20 and cost 2:10000,1029:2.
 */
import type { SkillRow } from '#common/tips/skill/skillFacts';
import type { Content } from '../Content.ts';

// A skill of each kind, for as long as their features have no rows of their own.

const levels = (skillId: number, row: Pick<SkillRow, 'name' | 'icon' | 'cd'>, texts: string[]): SkillRow[] =>
  texts.map((desc, i) => ({
    id: skillId * 100 + i + 1,
    skillId,
    skillLevel: i + 1,
    ...row,
    desc,
    level: (i + 1) * 10,
    cost: `2:${(i + 1) * 5000},1029:${i + 1}`,
  }));

const hit = (percent: number) =>
  `对前方敌人造成<font color='#6eb84a'>${percent}%</font>攻击力的伤害，并使其移动速度降低30%，持续3秒`;

/**
 * A skill has as many levels as texts, so 9901 gets three and 9902 two.
 */
const skill: SkillRow[] = [
  ...levels(9901, { name: '曙光斩', icon: 'skilIcon_9901', cd: 8000 }, [hit(160), hit(185), hit(210)]),
  ...levels(9902, { name: '星辰庇护', icon: 'skilIcon_9902' }, [
    '受到致命伤害时保留1点生命，并获得持续2秒的护盾',
    '受到致命伤害时保留1点生命，并获得持续3秒的护盾',
  ]),
];
/**
 * The later spread replaces the levels 10 and 20 that the helper works out with 1050, and adds the
 * same condition to both rows.
 */
const passiveskill: SkillRow[] = levels(9911, { name: '狂战之怒', icon: 'skilIcon_9911', cd: 20000 }, [
  '攻击提高20%，持续10秒',
  '攻击提高30%，持续10秒',
]).map((row) => ({ ...row, level: 1050, condition: '9901:2,9902:1' }));

const buff = [{ id: 9941, name: '荣耀光环', icon: 'buffIcon_101', desc: '攻击与防御提高10%，持续30分钟' }];

export const tables = { skill, passiveskill, buff } as Content['tables'];
