/**
 * The colours of things by their numbers. Neighbours differ clearly. The number of colours is a prime, so that colours
 * and shapes combine in many ways.
 */
const COLOURS = ['#ec4a52', '#4aa0ec', '#62c05a', '#a468e8', '#ffa63a', '#38c4b8', '#f67fb0'];

export const colourOf = (number: number): string => COLOURS[number % COLOURS.length]!;

/** The entry of a list for a number: 1 is the first. */
export const nth = <T>(list: readonly T[], number: number): T =>
  list[(number + list.length - 1) % list.length]!;
