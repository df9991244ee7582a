/** Ends the browser's present task: it can draw a frame and hear taps before the code behind the `await` goes on. */
export const nextTask = (): Promise<void> => new Promise((done) => setTimeout(done));
