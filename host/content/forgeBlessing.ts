/*
 * Builds the blessing levels of the equipment and the passive skill that grows with them.
 * `equipBlessing` names the skill and its level, and `passiveskill` supplies a row for each level
 * above 0; both derive from `TOP` and `SKILL_STEP`. The parts and their attributes come from
 * `gains`, so a change to strengthening there also changes the blessings.
 */
import type { PassiveRow } from '#battle/skill/rows';
import type { BlessingRow } from '#module/forge/tables';
import type { Content } from '../Content.ts';
import { gains } from './forge.ts';

export const BLESSING_GEM = 1009;
const SKILL = 9651;
const TOP = 12;
/** The skill gains a level after this many blessing levels. */
const SKILL_STEP = 3;

/**
 * Levels 0 to 12 give nine rows each: part 0 for the whole set, then the eight parts. At level 3
 * the ids are 40 and 41 to 48, the skill level is floor(3 / 3) = 1, and the first part has ATT 3 *
 * 18 * 4 = 216 for 5 gems. Level 0 has an empty `prop` instead of a list of zeros.
 */
const equipBlessing = Array.from({ length: TOP + 1 }, (_, level): BlessingRow[] => [
  {
    id: level * 10 + 10,
    equipPart: 0,
    level,
    prop: level ? `ATT:${80 * level},DEF:${50 * level},HP:${1000 * level}` : '',
    cost: `${BLESSING_GEM}:${5 * level}`,
    addEquipProp: 200 * level,
    skillId: SKILL,
    skillLv: Math.floor(level / SKILL_STEP),
  },
  ...gains.map(([key, value], at) => ({
    id: level * 10 + 11 + at,
    equipPart: at + 1,
    level,
    prop: `${key}:${3 * value * (level + 1)}`,
    cost: `${BLESSING_GEM}:${level + 2}`,
  })),
]).flat();

/**
 * Four rows, 965101 to 965104. Skill level 0, which blessing levels 0 to 2 carry, has none. The
 * number in `desc` repeats the one in `attribute`, so change them together.
 */
const passiveskill = Array.from({ length: TOP / SKILL_STEP }, (_, at): PassiveRow => ({
  id: SKILL * 100 + at + 1,
  skillId: SKILL,
  skillLevel: at + 1,
  name: '神圣刻印',
  icon: `skilIcon_${SKILL}`,
  desc: `刻印之力护佑全身，生命提高<font color='#9cf05a'>${5000 * (at + 1)}</font>点`,
  attribute: `HP:${5000 * (at + 1)}`,
  power: 2000 * (at + 1),
}));

export const tables = { equipBlessing, passiveskill } satisfies Content['tables'];

export const texts = {
  k_1697: '装备刻印',
  k_1805: '已刻印',
  blessComplete: '全部部位已刻印',
  blessSkillAt: '{0}阶激活',
} as const;

export const pictures: Content['pictures'] = {
  module_title_5_png: { text: '刻 印' },
  btn_fun_5_png: { shows: ['rune', 'amber', 'amber'] },
  ky_btn_ky_png: { shows: ['rune', 'amber', 'violet'] },
  ky_icn_ky_png: { shows: ['rune', 'amber', 'gold'] },
};

export const openings: Content['openings'] = {
  'BlessingView complete': { steps: [600, 'btnBless', 600, 'btnBless', 600, 'btnBless', 2000] },
};
