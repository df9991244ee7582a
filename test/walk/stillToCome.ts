/** Requests that the host needn't answer yet, because their feature is still to come. Who builds it takes them out. */
export const stillToCome: readonly number[] = [
  // The guild's boss invasion, and leaving its called boss
  5604, 5612, 6213,
];
