/** A relic was activated or has changed. Comes with the message. */
export const RELIC_CHANGED = 150;
/** A part was activated (comes with 0) or raised (comes with 1 or 2). */
export const RELIC_PART_CHANGED = 151;
export const FIGHTING_RELIC_CHANGED = 152;
/** The server has told all relics and parts, at the login and whenever the connection comes back. */
export const RELICS_LOADED = 'relic.told';
