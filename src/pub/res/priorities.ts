/** The loading priorities of files that are needed now. The highest one is loaded first. */
export const Priority = {
  /** The small overview of a map. Until it is loaded, the map is a plain colour. */
  overview: 0,
  hero: -0.5,
  interface: -1,
  /** The tiles of a map. They come before figures, many of which belong to fights that are over or haven't begun. */
  ground: -2,
  figures: -3,
} as const;
