// The script of this channel. Its exports stand in the page's namespace `plt`.
import { ADAPTER, PltMethodCall } from '../PltMethodCall.ts';
import { LorvanPlt } from './LorvanPlt.ts';

export { BasePlt } from '../BasePlt.ts';
export { LorvanPlt, PltMethodCall };

const CHANNEL = 29;

export const platform = new PltMethodCall();
Reflect.set(globalThis, ADAPTER, new LorvanPlt(CHANNEL));
