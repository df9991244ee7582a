import type { Spot } from '#scene/move/DirUtil';

/** Where the last enemy was seen: rewards fall there. */
export const lastSeen: { enemy: Spot | null } = { enemy: null };
