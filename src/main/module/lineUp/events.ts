import { TEAM_CHANGED } from '#core/events';
import { GODDESSES_RECEIVED } from '#module/goddess/events';

/** The team may have changed after both events; the second one comes after a login or a reconnect. */
export const TEAM_EVENTS = [TEAM_CHANGED, GODDESSES_RECEIVED];
export const PRESETS_CHANGED = 673;
/** A card of the edited preset posts this up through its parents. Argument: the id of the goddess to remove. */
export const PRESET_GODDESS_REMOVED = 674;
