import { needHideMe } from '#core/play/currentPlay';
import { hidesPlayer, others } from '#scene/roster/others';
import { Goddess, hidesCompanion } from '#scene/unit/Goddess';
import { Pet } from '#scene/unit/Pet';
import { Player } from '#scene/unit/Player';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { battleAsks } from '../asks.ts';

/** Whether the player wants to see a unit, and what it does. */
export function isShown(unit: Role): boolean {
  if (unit instanceof Goddess) return !hidesCompanion(unit.master) && !battleAsks.hidesTeamGoddesses();
  if (unit instanceof Pet) return !hidesCompanion(unit.master);
  if (unit.isMain) return !needHideMe();
  return !(unit instanceof Player) || !hidesPlayer(unit);
}

/** Shows and hides all players and companions anew, as one of the player's switches or the play has changed. */
export function showUnits(): void {
  const { units } = map;
  // The hero's companions may be off the map for now.
  const companions = [...Object.values(units.getFightGodes()), units.getFightPet()];
  for (const unit of new Set([...units.getAllMapObject(), ...companions])) {
    const canBeHidden = unit instanceof Player || unit instanceof Goddess || unit instanceof Pet;
    if (canBeHidden && !unit.isMain) unit.visible = isShown(unit);
  }
}

/** Hides the other players with their companions, also those who come later, until the play ends. */
export const hideOthers = (on: boolean): void => hide('hiddenInPlay', on);
/** Hides only the members of the player's guild in this way. */
export const hideComrades = (on: boolean): void => hide('guildHiddenInPlay', on);

function hide(whom: keyof typeof others, on: boolean): void {
  if (on === others[whom]) return;
  others[whom] = on;
  showUnits();
}
