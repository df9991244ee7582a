/** The merged-server treasure hunt starts or ends. */
export const HUNT_KIND_CHANGED = 267;
