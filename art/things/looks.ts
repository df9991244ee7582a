/** Colours of things by their number: neighbours are far apart, and a prime count keeps them out of step with shapes. */
const COLOURS = ['#ec4a52', '#4aa0ec', '#62c05a', '#a468e8', '#ffa63a', '#38c4b8', '#f67fb0'];

export const colourOf = (number: number): string => COLOURS[number % COLOURS.length]!;

/** The entry of a list for a number: 1 is the first. */
export const nth = <T>(list: readonly T[], number: number): T =>
  list[(number + list.length - 1) % list.length]!;
