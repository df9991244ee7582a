/**
 * Where red dots sit on two arrows: on the outer corners. The right arrow is the left one mirrored, and its dot with
 * it.
 */
export const ARROW_DOTS = { left: { top: -5, right: 45 }, right: { top: -5, left: 0 } } as const;
