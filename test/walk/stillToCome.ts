/** Requests that the host needn't answer yet, because their feature is still to come. Who builds it takes them out. */
export const stillToCome: readonly number[] = [
  // Wearing a title
  1604,
  // Activating a wing
  1803,
];
