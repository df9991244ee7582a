import { answerBattle, isAnswered } from './battle/asks.ts';

/** What the hero casts, for as long as the feature is missing that teaches skills. */
const HERO_SKILLS = [1004, 1002, 1001, 1000];

export function fillField(): void {
  if (!isAnswered('heroSkills')) answerBattle({ heroSkills: () => HERO_SKILLS });
}
