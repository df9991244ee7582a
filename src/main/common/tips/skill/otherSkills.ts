/*
 * Describes skills whose level comes from another feature's answer or a table, or is fixed at 1,
 * and registers a describer for each kind on loading. The describers keep no state: each call
 * reads the facts and tables again. `steps` does the common work for skills with a plain id and
 * level, and its callers then adjust the result. None of the tips has a `step`, so the cost panel
 * stays hidden for these kinds.
 */
import { lanTxt, StringUtil } from '#pub';
import { tableOf } from '#core/tables/config';
import { PropUtil } from '#core/player/PropUtil';
import type { Row } from '#core/tables/Table';
import { levelText } from '../item/itemTexts.ts';
import { skillLevelLine } from './levelLine.ts';
import { skillFacts, type SkillStep } from './skillFacts.ts';
import { type SkillQuestion, type SkillTip, skillTips } from './skillTips.ts';

const INACTIVE = '#AFB7BD';
const pictureOf = (icon: string | undefined): string => (icon ? `${icon}_png` : '');

/** Describes a skill at its level. Until it is active, its first level shows. */
function steps({ id, level }: SkillStep): SkillTip {
  // Level 0 takes its texts from level 1 but is labelled as inactive and gets no `next`, which
  // needs a level above 0.
  const shown = Math.max(1, level);
  const row = skillFacts.row(id, shown);
  return {
    name: row?.name,
    icon: pictureOf(row?.icon),
    level: level
      ? skillLevelLine(id, level).markup
      : StringUtil.substitute(lanTxt.k_1225, lanTxt.k_58, INACTIVE),
    text: skillFacts.text(id, shown),
    next: level && skillFacts.row(id, level + 1) ? skillFacts.text(id, level + 1) : undefined,
  };
}

/**
 * Adds the required blessing level to the text it belongs to: to the description while the skill
 * is inactive, later to the next level's text.
 */
function blessing(): SkillTip {
  const skill = skillFacts.blessing();
  if (!skill) return { text: '' };
  const { skillId: id, skillLv: level, actLv, nextLv, curLv } = skill;
  const tip = steps({ id, level });
  if (!level) {
    const need = StringUtil.substitute(lanTxt.k_330, StringUtil.substitute(lanTxt.k_253, actLv));
    return { ...tip, text: `${tip.text}\n${need}` };
  }
  // Without a blessing level that raises the skill, the next level is hidden even if the tables
  // have a row for it.
  if (!nextLv) return { ...tip, next: undefined };
  const need = StringUtil.substitute(lanTxt.k_331, nextLv, curLv, nextLv);
  return { ...tip, next: `${skillFacts.text(id, level + 1)}\n${need}` };
}

interface GuildRow extends Row {
  readonly name: string;
  readonly icon: string;
  readonly des: string;
  /** The unit of `addParam`: 1 is points, 2 and 3 are attributes, all others are hundredths of a percent. */
  readonly addtype: number;
  readonly addParam: string;
}

/**
 * With type 4, 250 becomes "2.5%". Type 1 takes what follows the last colon, and `String` is
 * needed there because the table may hold a plain number.
 */
function guildValue({ addtype, addParam }: GuildRow): string {
  if (addtype === 1) return StringUtil.substitute(lanTxt.k_886, String(addParam).split(':').pop());
  if (addtype !== 2 && addtype !== 3) return `${Number(addParam) / 100}%`;
  const props = PropUtil.getPropVos(addParam);
  return props.map(({ name, valueStr }) => `${name}+${valueStr}`).join(',');
}

function guild({ id }: SkillQuestion): SkillTip {
  // A skill at guild level 0 is described as if it had level 1.
  const level = skillFacts.guildLevel(Number(id)) || 1;
  const row = tableOf('guildSkill')?.getCfgByProp(['guildSkillId', 'level'], [Number(id), level]);
  if (!row) return { text: '' };
  const skill = row as unknown as GuildRow;
  return {
    name: skill.name,
    icon: pictureOf(skill.icon),
    level: lanTxt.k_409 + levelText(level),
    text: `${skill.des}<font color='#FEB739'>${guildValue(skill)}</font>`,
  };
}

function growth({ id }: SkillQuestion): SkillTip {
  const skill = skillFacts.growth(Number(id));
  return {
    name: skill?.name,
    icon: pictureOf(skill?.icon),
    level: StringUtil.substitute(lanTxt.k_388, lanTxt.k_1580),
    text: `${skillFacts.text(Number(id))}\n${lanTxt.k_421}`,
  };
}

/** A ring's skill level is its quality minus this, because rings have a skill from quality 3 on. */
const QUALITY_WITHOUT_SKILL = 2;

/**
 * Quality 5 gives skill level 3. Name and icon come from the skill's first level, the text from
 * the level reached.
 */
function ring({ id }: SkillQuestion): SkillTip {
  const row = tableOf('marriageRing')?.get(id);
  const skillId = Number(row?.['skillid']);
  const level = Number(row?.['quality']) - QUALITY_WITHOUT_SKILL;
  const skill = skillFacts.row(skillId);
  return {
    name: skill?.name,
    icon: pictureOf(skill?.icon),
    isRound: true,
    level: lanTxt.k_409 + levelText(level),
    text: skillFacts.text(skillId, level),
  };
}

// `steps` would add the text of level 2, so `next` is cleared.
skillTips.add(-1, { describe: ({ id }) => ({ ...steps({ id: Number(id), level: 1 }), next: undefined }) });
skillTips.add(2, { describe: blessing });
skillTips.add(6, { describe: guild });
skillTips.add(8, { describe: growth });
skillTips.add(10, { describe: ring });
skillTips.add(20, { describe: () => steps(skillFacts.chapter() ?? { id: 0, level: 0 }) });
