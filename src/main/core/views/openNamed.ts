import { findClass } from '#engine';
import type { Component } from './Component.ts';
import type { OpenParams, ShowOpt, ViewClass } from './ShowOpt.ts';
import { LAYER, type Layer, ui } from './UIMgr.ts';

type ParamsOf<N extends keyof ZevClasses> =
  ZevClasses[N] extends ViewClass<infer V> ? Partial<OpenParams<V>> : unknown[];

/**
 * Opens a view that lies in a higher layer and so can't be imported here. Nothing opens in a test that hasn't loaded
 * the view's feature.
 */
export function openNamed<N extends keyof ZevClasses, P = ParamsOf<N>>(
  name: N,
  // With `ParamsOf<N>` in place of `P` the compiler would work out every view there is at the first call.
  showOpt?: ShowOpt<NoInfer<P>>,
  layer?: Layer,
): Component | undefined {
  return openByName(name, showOpt as never, layer);
}

/** Like `openNamed`, for names from lists and tables. `params` aren't checked, because the view isn't known here. */
export function openByName(
  name: string,
  showOpt: ShowOpt = {},
  layer: Layer = LAYER.popup,
): Component | undefined {
  return findClass(name) ? ui.popup(name as keyof ZevClasses, showOpt, layer) : undefined;
}
