/** Chronicles, or victories in their dungeons and scenes, have changed. */
export const CHRONICLE_CHANGED = 393;
/** The player has chosen other assists. */
export const ASSISTS_CHOSEN = 875;
/** A biography scene begins. Posted with the message 5213. */
export const BIOGRAPHY_BEGUN = 'chronicle.scene';
/** The assists' cooldowns or the player's buffs in the scene have changed. */
export const ASSISTS_CHANGED = 'chronicle.assists';
/** The list of winners has been received. Posted with the message 5205. */
export const BIOGRAPHY_RANKS_ARRIVED = 'chronicle.ranks';
