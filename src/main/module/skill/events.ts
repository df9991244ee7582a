/** The skills of the jobs have come anew. */
export const JOB_SKILLS = 126;
export const JOB_CHANGED = 129;
/** With the ids of skills whose cells call for attention. */
export const SKILLS_POINTED = 157;
