import { Container, DisplayObject, UIComponent } from '#engine';
import { ui } from './UIMgr.ts';

/** Finds a member of that name, otherwise a child of that name, otherwise the child with that index. */
function step(from: DisplayObject, name: string): DisplayObject | undefined {
  const member: unknown = Reflect.get(from, name);
  if (member instanceof DisplayObject) return member;
  if (!(from instanceof Container)) return undefined;
  if (/^\d+$/.test(name)) return from.getChildByName(name) ?? from.getChildAt(Number(name));
  return from.getChildByName(name) ?? partAround(from, name);
}

/** Parts inside a group are members of the view with the layout, not of the group. */
function partAround(group: Container, name: string): DisplayObject | undefined {
  let view: Container | null = group;
  while (view && !(view instanceof UIComponent)) view = view.parent;
  const part: unknown = view && Reflect.get(view, name);
  return part instanceof DisplayObject ? part : undefined;
}

/** Finds controls on the screens of other features, for arrows and effects that lead to them. */
export class FindUIPathUtil {
  /** The control at a path such as "zev.MainBottomView:tabBtn:TabItem1"; nothing if it isn't on the stage. */
  static getDisplayObjectByPath(path: string): DisplayObject | undefined {
    const [view = '', ...names] = path.split(':');
    let found: DisplayObject | undefined = ui.getViewByName(view.replace(/^zev\./, ''));
    for (const name of names) found &&= step(found, name);
    return found?.stage ? found : undefined;
  }
}
