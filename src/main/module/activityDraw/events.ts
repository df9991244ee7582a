/** Posted with the log of all players' draws. */
export const TREASURE_LOG = 818;
/** Posted with the message about the player's own draw. */
export const TREASURE_DRAWN = 819;
