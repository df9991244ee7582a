export const PRESETS_CHANGED = 673;
/** Posted by a card of the preset that is being edited, up through its parents, with its goddess's id. */
export const PRESET_GODDESS_REMOVED = 674;
