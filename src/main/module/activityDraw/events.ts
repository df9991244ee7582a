/** With the log of all players' draws from the theme's treasure. */
export const TREASURE_LOG = 818;
/** With the message about the player's own draw. */
export const TREASURE_DRAWN = 819;
