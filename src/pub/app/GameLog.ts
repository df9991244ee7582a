/** Logs errors in tables and rules for developers. Players don't see them. */
export class GameLog {
  static error(...texts: unknown[]): void {
    console.error(...texts);
  }
}
