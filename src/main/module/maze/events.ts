/** A box was opened. Arguments: what it has given, and its index. */
export const MAZE_BOX_OPENED = 502;
/** The player has come to another floor, or its portals or boxes have changed. */
export const MAZE_FLOOR_CHANGED = 'maze.floor';
export const MAZE_SPEED_CHANGED = 'maze.speed';
/** The fight is over: the maze may be walked again. */
export const MAZE_FIGHT_ENDS = 507;
