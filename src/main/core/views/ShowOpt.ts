import type { Container, SkinName } from '#engine';
import type { Component } from './Component.ts';

/** What a view takes in its `onOpen`. */
export type OpenParams<V> = V extends { onOpen(...args: infer P): unknown } ? P : unknown[];

/** How a view is opened. `params` are typed by the view's `onOpen`. */
export interface ShowOpt<P = readonly unknown[]> {
  params?: P;
  /** The tab that the view selects first, and the one inside it. */
  tab?: number;
  childTab?: number;
  /** When this module closes, the module frame shows the previous one again. */
  isReCall?: boolean;
  /** Hosts the view instead of a layer. */
  container?: Container;
  needBackPlane?: boolean;
  /** Puts a dimming mask under the view on any layer. */
  addPopMask?: boolean;
  /** A tap outside closes the view. Popups close so unless it is false. */
  closeOnClick?: boolean;
  /** Milliseconds during which neither a tap outside nor the back key closes the popup. */
  closeDelay?: number;
  /** A tap anywhere, the view included, closes it. */
  closeOnStage?: boolean;
  hideMask?: boolean;
  /** Opacity of the dimming; 0 is not seen but still takes taps. */
  bgAlpha?: number;
  /** Hides the hint that a tap closes the view. */
  hideCloseImg?: boolean;
  layoutOffset?: LayoutOffset;
  openViewTween?: unknown;
  /** Another layout for the view. With it the view has an instance of its own. */
  skin?: SkinName;
  /** The view's class; filled in by the manager. */
  c?: ViewClass;
}

export interface LayoutOffset {
  x?: number;
  y?: number;
  left?: number;
  right?: number;
  top?: number;
  bottom?: number;
  horizontalCenter?: number;
  verticalCenter?: number;
}

export type ViewClass<V extends Component = Component> = new (showOpt?: ShowOpt) => V;

/** How an opening ended: 2 confirmed, 1 closed or cancelled, null left with the back key without a choice. */
export interface CloseResult<D = unknown> {
  result: number | null;
  data: D;
}

/** The frame around a view: the module frame or the mask of a popup. */
export interface ViewHost {
  /** Removes a view that closes. */
  dropView(view: Component): void;
  /** Shows the view with an animation of this kind. */
  popIn?(kind: number): void;
}
