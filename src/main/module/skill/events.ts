/** The server has sent the levels of all job skills. */
export const JOB_SKILLS = 126;
/** Argument: the ids of the skills that the screen points at. A light runs around their cells. */
export const SKILLS_POINTED = 157;
