export const FASHION_GAINED = 138;
/** The player's fashions have changed. Posted with the kind of change, a `FashionChange`. */
export const FASHIONS_CHANGED = 139;
/** The head, the head frame or the chat frame has changed. */
export const DRESS_UP_CHANGED = 521;

export const FashionChange = { gained: 1, ranOut: 2, raised: 3, renewed: 4, taken: 5 } as const;
