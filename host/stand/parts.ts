// Finds and names objects on the stage, for the gallery and the walk.
import { type Container, type DisplayObject, List, type Point } from '#engine';
import type { Component } from '#core/views/Component';

/** The main package. It is loaded after the login, so this code can't import it. */
export const zev = () => (globalThis as unknown as { zev: typeof import('../../.gen/main.ts') }).zev;

export const isView = (display: unknown): display is Component => display instanceof zev().Component;
export const classOf = (display: object): string => zev().classNameOf(display.constructor);

export const childrenOf = (display: DisplayObject): readonly DisplayObject[] =>
  (display as Partial<Container>).children ?? [];

/** The display and everything visible in it, in the order of drawing. */
export function shownIn(display: DisplayObject, into: DisplayObject[] = []): DisplayObject[] {
  if (!display.visible) return into;
  into.push(display);
  for (const child of childrenOf(display)) shownIn(child, into);
  return into;
}

/** The layers that hold screens, from bottom to top. */
export function screenLayers(): Container[] {
  const { ui } = zev();
  return [ui.mainLayer, ui.mainTipLayer, ui.moduleLayer, ui.bottomLayer, ui.popLayer, ui.tipLayer];
}

export const allShown = (): DisplayObject[] => screenLayers().flatMap((layer) => shownIn(layer));

export const middleOf = (display: DisplayObject): Point =>
  display.localToGlobal(display.width / 2, display.height / 2);

/** The display's id in the nearest layout around it. */
export function idOf(display: DisplayObject): string | undefined {
  for (let owner = display.parent; owner; owner = owner.parent) {
    if (!('skinName' in owner)) continue;
    const members = owner as unknown as Record<string, unknown>;
    // A class may keep a part in a member of its own, too. The layout's ids come last.
    const id = Object.keys(members).findLast((key) => members[key] === display);
    if (id) return id;
  }
  return undefined;
}

/** An open drop-down list lies on a layer above everything else, outside its control. */
function liftedOut(owner: DisplayObject, id: string): DisplayObject | undefined {
  const part = (owner as unknown as Record<string, DisplayObject | undefined>)[id];
  return part?.stage ? part : undefined;
}

/** Scrolls to the row first, as a player would. */
function rowOf(list: List, index: number): DisplayObject | undefined {
  const row = list.rowAt(index);
  const hidden = row ? row.y + row.height - list.scrollV - list.height : 0;
  if (row && hidden > row.height / 2) list.scrollV += hidden;
  return row;
}

export class PartNotFound extends Error {}

/** Finds the topmost part with this path of ids and row numbers, as in `list_mail.0.btn_get`. */
export function findPart(path: string): DisplayObject {
  const [first = '', ...rest] = path.split('.');
  const named = (among: DisplayObject[], id: string) =>
    among.findLast((display) => display.name === id || idOf(display) === id);
  let part = named(allShown(), first);
  for (const step of rest) {
    if (part instanceof List && /^\d+$/.test(step)) part = rowOf(part, Number(step));
    else part &&= named(shownIn(part), step) ?? liftedOut(part, step);
  }
  if (!part) throw new PartNotFound(`There is no visible part "${path}"`);
  return part;
}
