/** A whole, as tables and messages write shares, rates and chances: in parts of 10,000. */
export const WHOLE = 10_000;
