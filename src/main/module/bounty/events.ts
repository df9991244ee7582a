/** Help is wanted against a boss: with its id. */
export const HELP_WANTED = 555;
