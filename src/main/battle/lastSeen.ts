import { observer } from '#pub';
import { MAP_CHANGED } from '#core/events';
import type { Spot } from '#scene/move/DirUtil';

/** Where on the present map the last enemy was seen: rewards fall there. */
export const lastSeen: { enemy: Spot | null } = { enemy: null };

observer.on(MAP_CHANGED, () => (lastSeen.enemy = null), null);
