import { hidesPlayers, others } from '#scene/roster/others';
import { Goddess, hidesCompanion } from '#scene/unit/Goddess';
import { Pet } from '#scene/unit/Pet';
import { Player } from '#scene/unit/Player';
import { map } from '#scene/world';

/** Hides the other players with their companions, also those who come later, until the play ends. */
export function hideOthers(on: boolean): void {
  if (on === others.hiddenInPlay) return;
  others.hiddenInPlay = on;
  for (const unit of map.units.getAllMapObject()) {
    if (unit instanceof Player && !unit.isMain) unit.visible = !hidesPlayers();
    else if ((unit instanceof Goddess || unit instanceof Pet) && !unit.master?.isMain)
      unit.visible = !hidesCompanion(unit.master);
  }
}
