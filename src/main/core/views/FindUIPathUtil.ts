import { Container, DisplayObject, UIComponent } from '#engine';
import { ui } from './UIMgr.ts';

/** A member of that name, else a child of that name, else the child at that place. */
function step(from: DisplayObject, name: string): DisplayObject | undefined {
  const member: unknown = Reflect.get(from, name);
  if (member instanceof DisplayObject) return member;
  if (!(from instanceof Container)) return undefined;
  if (/^\d+$/.test(name)) return from.getChildByName(name) ?? from.getChildAt(Number(name));
  return from.getChildByName(name) ?? partAround(from, name);
}

/** The parts in a group of a layout are members of the view that wears it, not of the group. */
function partAround(group: Container, name: string): DisplayObject | undefined {
  let view: Container | null = group;
  while (view && !(view instanceof UIComponent)) view = view.parent;
  const part: unknown = view && Reflect.get(view, name);
  return part instanceof DisplayObject ? part : undefined;
}

/** Finds controls of other features' screens, for what flies to them or points at them. */
export class FindUIPathUtil {
  /** What "zev.MainBottomView:tabBtn:TabItem1" names; nothing while it isn't on the stage. */
  static getDisplayObjectByPath(path: string): DisplayObject | undefined {
    const [view = '', ...names] = path.split(':');
    let found: DisplayObject | undefined = ui.getViewByName(view.replace(/^zev\./, ''));
    for (const name of names) found &&= step(found, name);
    return found?.stage ? found : undefined;
  }
}
