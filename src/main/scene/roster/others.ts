import { asks } from '../asks.ts';

const NO_OTHERS = 4;

/** Besides the player's own switches, a play may hide the other players and their companions while it lasts. */
export const others = { hiddenInPlay: false };

export const hidesPlayers = (): boolean => others.hiddenInPlay || asks.setting(NO_OTHERS);
