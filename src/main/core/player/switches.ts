/** The player's switches. Each but `mute` turns off what it names: while `shakes` is on, the screen doesn't shake. */
export const Switch = {
  mute: 0,
  /** Sets all that follow. */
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
