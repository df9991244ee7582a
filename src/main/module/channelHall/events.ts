export const MEMBERSHIP = 933;
