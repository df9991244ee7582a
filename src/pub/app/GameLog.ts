/** Errors in data and rules that a developer should see and the player never does. */
export class GameLog {
  static error(...texts: unknown[]): void {
    console.error(...texts);
  }
}
