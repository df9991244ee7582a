import { findClass } from '#engine';
import type { Component } from './Component.ts';
import type { ShowOpt } from './ShowOpt.ts';
import { LAYER, ui, type Layer } from './UIMgr.ts';

/**
 * Opens a view that lies in a higher layer and so can't be imported here. Nothing opens where a build doesn't have
 * it.
 */
export function openNamed(
  name: string,
  showOpt: ShowOpt = {},
  layer: Layer = LAYER.popup,
): Component | undefined {
  if (!findClass(name)) return undefined;
  return ui.popup(name as never, showOpt as never, layer) as Component;
}
