/** On the hunt's model, with what was found and the points for it. */
export const HUNTED = 262;

// What the server has told of a kind of hunt, after each of its messages.
export const LUCK_CHANGED = 264;
export const HUNT_TIPS_CHANGED = 265;
export const TEN_OUT_CHANGED = 266;

/** The merged-server treasure hunt starts or ends. */
export const HUNT_KIND_CHANGED = 267;
