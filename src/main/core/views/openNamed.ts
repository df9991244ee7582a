import { findClass } from '#engine';
import type { Component } from './Component.ts';
import type { ShowOpt } from './ShowOpt.ts';
import { type ClassOf, LAYER, type Layer, type OptFor, ui } from './UIMgr.ts';

/**
 * Opens a view that lies in a higher layer and so can't be imported here. Nothing opens where a build doesn't have
 * it.
 */
export function openNamed<N extends keyof ZevClasses>(
  name: N,
  showOpt?: OptFor<ClassOf<N>> | null,
  layer: Layer = LAYER.popup,
): Component | undefined {
  return findClass(name) ? ui.popupByName(name, showOpt as ShowOpt, layer) : undefined;
}

/** The same for a name that stands in a list or table, whose view can't be known here: nobody checks `params`. */
export function openByName(name: string, showOpt?: ShowOpt, layer?: Layer): Component | undefined {
  return findClass(name) ? ui.popupByName(name, showOpt, layer) : undefined;
}
