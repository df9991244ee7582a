/** The colours of texts, by what the text is. */
export const COLOR = {
  /** Captions and names. */
  caption: 0xfce09d,
  /** Values and running text. */
  text: 0xfef3d3,
  /** A gain, or enough of something. */
  good: 0x6eb84a,
  /** Too little of something, or locked. Only readable on the dark ground of a `well`. */
  bad: 0xff0000,
  /** Things that are closed or over, and prompts. */
  quiet: 0x878792,
  highlight: 0xffb739,
  /** Countdowns. */
  time: 0x9cf05a,
  white: 0xffffff,
  /** The outline of a text that lies on a picture. */
  ink: 0x22143a,
} as const;
