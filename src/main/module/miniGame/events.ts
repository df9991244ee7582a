/** Posted with a module of a mini game's channel, whose popup is to open. */
export const CHANNEL_POPUP_WANTED = 793;
export const CASH_PACKET_CHANGED = 801;
