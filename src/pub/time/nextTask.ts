let isSteady = false;

/** For tools that step the frames themselves: what the game does in a frame may not depend on the machine's speed. */
export function neverPause(): void {
  isSteady = true;
}

/** Ends the browser's present task: it can draw a frame and hear taps before the code behind the `await` goes on. */
export const nextTask = (): Promise<void> =>
  isSteady ? Promise.resolve() : new Promise((done) => setTimeout(done));
