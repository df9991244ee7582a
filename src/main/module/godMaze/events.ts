/** An event of the map has changed, or the player has moved to another place. */
export const GOD_MAZE_CHANGED = 803;
export const GOD_MAZE_HP_CHANGED = 806;
export const GOD_MAZE_CARD_BOUGHT = 809;
export const GOD_MAZE_SHOP_CHANGED = 810;
export const GOD_MAZE_SHOP_REDS = 811;
export const GOD_MAZE_RANKS_ARRIVED = 812;
export const GOD_MAZE_COINS_CHANGED = 814;
export const GOD_MAZE_ARM_GAINED = 815;
/** A spring has healed the goddesses (the percentage). */
export const GOD_MAZE_HEALED = 816;
/** The teams of a fight have arrived. */
export const GOD_MAZE_FIGHTERS = 'godMaze.fighters';
/** A goddess has joined, or the line-up has changed. */
export const GOD_MAZE_TEAM_CHANGED = 'godMaze.team';
export const GOD_MAZE_TALENTS_CHANGED = 'godMaze.talents';
/** A circle has reached the next level (its id). */
export const GOD_MAZE_CIRCLE_RAISED = 'godMaze.circle';
