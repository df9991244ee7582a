/** An event of the map, or the player's place on it. */
export const GOD_MAZE_CHANGED = 803;
export const GOD_MAZE_HP_CHANGED = 806;
export const GOD_MAZE_CARD_BOUGHT = 809;
export const GOD_MAZE_SHOP_CHANGED = 810;
export const GOD_MAZE_SHOP_REDS = 811;
export const GOD_MAZE_RANKS_ARRIVED = 812;
export const GOD_MAZE_COINS_CHANGED = 814;
export const GOD_MAZE_ARM_GAINED = 815;
/** With the percent that the spring has restored. */
export const GOD_MAZE_HEALED = 816;
/** A fight begins. */
export const GOD_MAZE_FIGHTERS = 'godMaze.fighters';
/** Who is there, or who stands where. */
export const GOD_MAZE_TEAM_CHANGED = 'godMaze.team';
export const GOD_MAZE_TALENTS_CHANGED = 'godMaze.talents';
/** With the circle's id. */
export const GOD_MAZE_CIRCLE_RAISED = 'godMaze.circle';
