/** Posted on the model after a hunt, with the rewards and the points. */
export const HUNTED = 262;

// Posted after each message about the hunt.
export const LUCK_CHANGED = 264;
export const HUNT_TIPS_CHANGED = 265;
export const TEN_OUT_CHANGED = 266;

/** The merged-server treasure hunt starts or ends. */
export const HUNT_KIND_CHANGED = 267;
