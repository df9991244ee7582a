/** What somebody waits for is loaded in this order, the highest first. */
export const Priority = {
  /** Without its small overview a map is plain. */
  overview: 0,
  hero: -0.5,
  interface: -1,
  /** The ground comes before the figures of the fights that were and will be. */
  ground: -2,
  figures: -3,
} as const;
