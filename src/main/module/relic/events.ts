/** A relic was activated or has changed; with the message. */
export const RELIC_CHANGED = 150;
/** With 0 for a part that was activated, 1 or 2 for a further step. */
export const RELIC_PART_CHANGED = 151;
export const FIGHTING_RELIC_CHANGED = 152;
/** The server has told all relics and parts, at the login and whenever the connection comes back. */
export const RELICS_TOLD = 'relic.told';
