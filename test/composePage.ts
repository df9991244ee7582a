import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import type { BagView } from '#module/bag/BagView';
import type { ComposeMainView } from '#module/compose/ComposeMainView';

/** Follows the link to a module of composing and returns the page that it has opened within the bag. */
export function openPage<V>(page: new () => V, moduleId: number, ...params: unknown[]): V {
  linkModel.doLinkTo(moduleId, false, params);
  const hub = (ui.getViewByName('BagView') as BagView).stackView.children[0] as ComposeMainView;
  const [shown] = hub.group_content.children;
  if (!(shown instanceof page)) throw new Error(`Module ${moduleId} has opened another page`);
  return shown;
}
