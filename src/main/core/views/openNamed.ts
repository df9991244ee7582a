import { findClass } from '#engine';
import type { Component } from './Component.ts';
import type { ShowOpt } from './ShowOpt.ts';
import { type ClassOf, LAYER, type Layer, type OptFor, ui } from './UIMgr.ts';

/** With its own type `popup` would make the compiler work out every view there is. */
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

/** The same for a name that stands in a list or table, whose view can't be known here: nobody checks `params`. */
export function openByName(
  name: string,
  showOpt: ShowOpt = {},
  layer: Layer = LAYER.popup,
): Component | undefined {
  return findClass(name) ? popups.popup(name, showOpt, layer) : undefined;
}
