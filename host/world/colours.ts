const coloured =
  (colour: string) =>
  (text: string | number): string =>
    `<font color='${colour}'>${text}</font>`;

// The colours in which texts stress a word or a number.
export const green = coloured('#6eb84a');
export const amber = coloured('#ffb739');
export const cream = coloured('#fce09d');
