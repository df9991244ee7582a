import type { DisplayObject } from '../display/DisplayObject.ts';

export type DisplayClass = new () => DisplayObject;

/** An engine class that layouts can name, with the members behind its short property names. */
interface EngineKind {
  cls: DisplayClass;
  names: Readonly<Record<string, string>>;
}

const COMMON: Readonly<Record<string, string>> = {
  w: 'width',
  h: 'height',
  cx: 'horizontalCenter',
  cy: 'verticalCenter',
  pw: 'percentWidth',
  ph: 'percentHeight',
  minW: 'minWidth',
  maxW: 'maxWidth',
  minH: 'minHeight',
  maxH: 'maxHeight',
  ax: 'anchorX',
  ay: 'anchorY',
  z: 'zIndex',
  touch: 'touchEnabled',
  touchKids: 'touchChildren',
  through: 'touchThrough',
  skin: 'skinName',
  state: 'currentState',
};

const kinds = new Map<string, EngineKind>();

/** Lets layouts use a class by the name `kind`. `names` maps short property names to members of the class. */
export function defineKind(
  kind: string,
  cls: DisplayClass,
  names: Readonly<Record<string, string>> = {},
): void {
  kinds.set(kind, { cls, names: { ...COMMON, ...names } });
}

/** The class of this name in the namespace that all packages share. */
export function findClass(name: string): unknown {
  const { zev } = globalThis as { zev?: Record<string, unknown> };
  return zev && Object.hasOwn(zev, name) ? zev[name] : undefined;
}

/** The class behind a kind, the engine's own or the client's; throws when there is none. */
export function classOf(kind: string): DisplayClass {
  const cls = kinds.get(kind)?.cls ?? findClass(kind);
  if (typeof cls !== 'function') throw new Error(`there is no class "${kind}"`);
  return cls as DisplayClass;
}

/** The members behind the short property names, as defined for the nearest engine class that `cls` extends. */
export function namesOf(cls: DisplayClass): Readonly<Record<string, string>> {
  for (let c: unknown = cls; typeof c === 'function'; c = Object.getPrototypeOf(c)) {
    for (const kind of kinds.values()) if (kind.cls === c) return kind.names;
  }
  return COMMON;
}
