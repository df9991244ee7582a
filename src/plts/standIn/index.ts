// In place of a channel's script, on the local page only. Its exports stand in the page's namespace `plt`.
import { ADAPTER, PltMethodCall } from '../PltMethodCall.ts';
import { given, sheet } from './page.ts';
import { StandInPlt } from './StandInPlt.ts';

export { BasePlt } from '../BasePlt.ts';
export { PltMethodCall, StandInPlt };

const pid = Number(given.get('pid'));
// The server gives some rewards only on certain channels, so it is told the channel.
js_gameVars.channel = `local${pid}`;

export const platform = new PltMethodCall();
Reflect.set(globalThis, ADAPTER, new StandInPlt(pid));

// The native app would show the page above the game.
globalThis.open = () => {
  sheet('open');
  return null;
};
