import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { questions } from '#core/questions';
import type { ViewClass } from '#core/views/ShowOpt';

/** A skill that grows with what the player does; `param` is its progress. */
export interface GrowthSkill {
  readonly id: number;
  readonly level: number;
  readonly param: number;
  readonly isActive: boolean;
}

/** Questions about further kinds of skills. Awakening skills are answered by `skillFacts.awakening`. */
export const skillAsks = {
  growthSkills: (): readonly GrowthSkill[] => [],
};
export const answerSkills = questions('skills', skillAsks);

/** The modules of the tabs of the hero's skills, in their order. */
const PAGES = [Module.skill, Module.jobSkills, Module.awakenSkills, Module.growthSkills] as const;
export const skillPages = new Map<number, ViewClass>();

/** Puts a page on its tab, and lets jumps to its module lead there. */
export function addSkillPage(moduleId: (typeof PAGES)[number], page: ViewClass): void {
  skillPages.set(moduleId, page);
  const childLink = PAGES.indexOf(moduleId);
  // The first tab has the module of the hub, which is registered already.
  if (childLink) linkModel.register(moduleId, { openView: 'SkillMainView', childLink });
}
