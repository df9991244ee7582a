import { findClass } from '#engine';
import type { Component } from './Component.ts';
import type { ShowOpt } from './ShowOpt.ts';
import { type ClassOf, LAYER, type Layer, type OptFor, ui } from './UIMgr.ts';

/** A simpler type for `popup`: with its own, the compiler would have to work out every view there is. */
const popups = ui as unknown as { popup(name: string, showOpt: ShowOpt, layer: Layer): Component };

/**
 * Opens a view that lies in a higher layer and so can't be imported here. Nothing opens where a build doesn't have
 * it.
 */
export function openNamed<N extends keyof ZevClasses>(
  name: N,
  showOpt?: OptFor<ClassOf<N>>,
  layer?: Layer,
): Component | undefined {
  return openByName(name, showOpt as ShowOpt, layer);
}

/** Like `openNamed`, for names from lists and tables. `params` aren't checked, because the view isn't known here. */
export function openByName(
  name: string,
  showOpt: ShowOpt = {},
  layer: Layer = LAYER.popup,
): Component | undefined {
  return findClass(name) ? popups.popup(name, showOpt, layer) : undefined;
}
