/** Chronicles, or what was won in their dungeons. */
export const CHRONICLE_CHANGED = 393;
/** The player has chosen other assists. */
export const ASSISTS_CHOSEN = 875;
/** With the message that begins a scene. */
export const BIOGRAPHY_BEGUN = 'chronicle.scene';
/** Assists were called or are ready again, or something else works on the player. */
export const ASSISTS_CHANGED = 'chronicle.assists';
/** With the message that has them. */
export const BIOGRAPHY_RANKS_ARRIVED = 'chronicle.ranks';
