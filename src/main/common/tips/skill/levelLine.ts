import { ColorUtil, fill, lanTxt, type Markup } from '#pub';
import { skillFacts } from './skillFacts.ts';

/**
 * The line of a tip that tells a skill's level, or that the skill isn't active. `reached` replaces the level's name.
 */
export const skillLevelLine = (
  skillId: number,
  level: number,
  isActive = level > 0,
  reached = skillFacts.levelName(skillId, level),
): Markup =>
  isActive ? fill(lanTxt.k_1225, reached, ColorUtil.NORMAL_S) : fill(lanTxt.k_1224, ColorUtil.NORMAL_S);
