/** A card that takes no taps. */
export const shownCard = { is: 'GodDessTarotCardItemView', id: 'tarotCard', touch: false } as const;

const card = { is: 'GodDessTarotCardItemView' } as const;

/** The four cards of a goddess, which make one picture. */
export const spread = {
  is: 'group',
  id: 'group_card',
  w: 240,
  h: 320,
  kids: [
    { ...card, id: 'tarotCard0', pos: 1, x: 0, y: 0 },
    { ...card, id: 'tarotCard1', pos: 2, x: 120, y: 0 },
    { ...card, id: 'tarotCard2', pos: 3, x: 0, y: 160 },
    { ...card, id: 'tarotCard3', pos: 4, x: 120, y: 160 },
  ],
} as const;

export const rowGrid = [20, 20, 80, 60] as const;
