/*
 * The play type says which game mode the player is in; the server switches it. What the modes have in common stands
 * in these sets.
 */

/** Shared scenes in which the server decides every hit. */
export const ArpgTypes: readonly number[] = [
  7, 46, 10, 3, 48, 50, 16, 19, 20, 22, 23, 25, 27, 28, 43, 29, 30, 33, 35, 44, 49, 51, 52,
];
/** The client works out the fights itself: newcomers' field, idle stage, daily trial. */
export const NormalTypes: readonly number[] = [1, 2, 5];
/** The hero can't die. */
export const NoDiedTypes: readonly number[] = [1, 2];
/** The hero isn't seen. */
export const HideMeTypes: readonly number[] = [37, 38, 41, 47, 53];
/** Goddesses alone fight for the player. */
export const reportAtkGodnes: readonly number[] = [37, 38, 41, 47, 53];
/** The hero's goddesses and pet leave the map. */
export const hideGodPetTypes: readonly number[] = [32, 37, 38, 41, 47, 53];
/** Players of several servers meet. */
export const crossPlayTypes: readonly number[] = [50, 35, 43, 46, 51];

/** Pixels that a unit walks in a millisecond. */
export const roleSpeed = 0.278;
