let isSteady = false;

/** For tools that step the frames themselves. Their results must not depend on the machine's speed. */
export function neverPause(): void {
  isSteady = true;
}

/** Ends the current task of the browser, so that it can draw a frame and handle taps before the code goes on. */
export const nextTask = (): Promise<void> => (isSteady ? Promise.resolve() : new Promise(passMessage));

/** A message begins a new task at once. Browsers delay timers that start each other by 4 ms each. */
function passMessage(done: () => void): void {
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    port1.close();
    done();
  };
  port2.postMessage(null);
}
