import { Switch } from '#core/player/switches';
import { asks } from '../asks.ts';
import type { Role } from '../unit/Role.ts';

/**
 * Besides the player's own switches, a play may hide other players and their companions while it lasts: all, or those
 * of his guild.
 */
export const others = { hiddenInPlay: false, guildHiddenInPlay: false };

/** Whether somebody belongs to the player's guild. */
export function isComrade({ roleInfo }: Role): boolean {
  const own = asks.familyId();
  return !!own && roleInfo.basicInfo.familyInfo?.id === own;
}
const isHiddenInPlay = (player: Role | null): boolean =>
  others.hiddenInPlay || (others.guildHiddenInPlay && !!player && isComrade(player));

/** Whether the figure of another player stays hidden. */
export const hidesPlayer = (player: Role): boolean => isHiddenInPlay(player) || asks.setting(Switch.players);
/** Whether the goddesses and pets of another player stay hidden. */
export const hidesCompanionsOf = (master: Role | null): boolean =>
  isHiddenInPlay(master) || asks.setting(Switch.otherCompanions);
