import { Switch } from '#core/player/switches';
import { asks } from '../asks.ts';

/** Besides the player's own switches, a play may hide the other players and their companions while it lasts. */
export const others = { hiddenInPlay: false };

export const hidesPlayers = (): boolean => others.hiddenInPlay || asks.setting(Switch.players);
