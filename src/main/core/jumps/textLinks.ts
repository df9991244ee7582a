import { linkModel } from './LinkModel.ts';
import { Registry } from '../Registry.ts';

/**
 * What links in texts do, by name. `event:team,12,3` calls the handler of "team" with 12 and 3. Texts can come from
 * other players, so a link names a module or one of these, and only numbers reach the handler.
 */
export const textLinks = new Registry<string, (...ids: number[]) => void>('Text link');

/** Follows a link. Returns false if nobody knows it. */
export function followTextLink(link: string): boolean {
  const [name = '', ...rest] = link.split(',');
  const ids = rest.map((id) => (/^\d{1,16}$/.test(id) ? Number(id) : NaN));
  if (!ids.every(Number.isSafeInteger)) return false;
  if (/^\d{1,6}$/.test(name)) {
    // A module that exists but can't be opened counts as known, because the player was told the reason.
    return linkModel.doLinkTo(Number(name), false, ids) || !!linkModel.getEntry(Number(name));
  }
  const handler = textLinks.get(name);
  handler?.(...ids);
  return !!handler;
}
