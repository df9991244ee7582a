import { TEAM_CHANGED } from '#core/events';
import { GODDESSES_RECEIVED } from '#module/goddess/events';

/** Both bring a team: a change, and the server's state after a lost connection. */
export const TEAM_EVENTS = [TEAM_CHANGED, GODDESSES_RECEIVED];
export const PRESETS_CHANGED = 673;
/** Posted by a card of the preset that is being edited, up through its parents, with its goddess's id. */
export const PRESET_GODDESS_REMOVED = 674;
