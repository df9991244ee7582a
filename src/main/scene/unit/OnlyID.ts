/** Ids for units that the client makes itself; the server's and the players' are positive. */
export class OnlyID {
  private static last = 0;

  static getOnlyID(): number {
    return --this.last;
  }
}
