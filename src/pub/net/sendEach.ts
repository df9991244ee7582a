import { loopMgr } from '../time/LoopMgr.ts';

/** Sends a request for each item, one a frame: the socket reports a request that is repeated in the same frame. */
export function sendEach<T>(items: readonly T[], send: (item: T) => void): void {
  const left = [...items];
  const sendNext = (): void => {
    if (!left.length) return;
    send(left.shift()!);
    if (left.length) loopMgr.doNextFrame(sendNext, left);
  };
  sendNext();
}
