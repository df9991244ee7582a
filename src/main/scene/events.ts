// What the map and its units tell over the bus.

export const GROUND_TAPPED = 16;
/** Posted with the unit. */
export const UNIT_TAPPED = 17;
/** Tells the main screen to show its buttons for fights. */
export const FIGHT_MODE = 26;
/** Posted with the id of the unit that the hero is after now, 0 for none. */
export const TARGET_CHANGED = 32;
/** The hero's unit is there, with its data and its place. */
export const HERO_READY = 15;
/** The hero stands somewhere else. */
export const HERO_MOVED = 36;
/** Other goddesses go with the hero now. */
export const GODDESSES_CHANGED = 81;
/** Posted with id, hit points and their maximum. */
export const HP_CHANGED = 177;
/** Posted with the id of a unit that the server takes away. */
export const UNIT_LEAVES = 179;
/** Posted with the ids of who has fallen and of who did it. */
export const FALLEN = 180;
/** Follows `FALLEN` with the same ids; the displays of fights listen to this one. */
export const UNIT_FELL = 181;
/** Posted with unit id. */
export const REVIVED = 182;
/** Posted with the id of a unit that has come. */
export const UNIT_ADDED = 458;
/** Units have come or gone. */
export const UNITS_CHANGED = 183;
/** Posted with the point and the id of the novice goddess: she starts to walk there. */
export const GUIDE_WALKS = 280;
/** The hero has entered the battle of two camps, and its kind and the hero's camp are known. */
export const CAMP_BATTLE_ENTERED = 693;
/** The hero has another pet or none, or the pet's look or name may have changed. */
export const PET_CHANGED = 751;
/** The hero has entered or left a safe area. Posted with the new `SafeAreaModel.state`. */
export const SAFE_CHANGED = 820;
