export const pace = {
  /**
   * True while other work is more urgent than drawing, for example when the game loads. After a long frame, the next
   * one then waits for a moment, and no letters are drawn ahead.
   */
  isThrifty: false,
};
