/** The player's switches. All but the first three hide something. */
export const Switch = {
  mute: 0,
  /** Switches all others together. */
  all: 1,
  shakes: 2,
  hurtWords: 3,
  players: 4,
  ownCompanions: 5,
  drops: 6,
  marquee: 7,
  otherCompanions: 8,
  skillWords: 10,
} as const;
