import type { Container as Node, Filter } from 'pixi.js';
import { noteOwner, type GameEvent, type Handler } from '../event/Dispatcher.ts';
import { Listeners, type EventType } from '../event/Listeners.ts';
import { inRect, type Point, type Rect } from './geom.ts';
import { holdHandler } from './hold.ts';
import { applyMask, type Masked } from './masks.ts';
import { greyFilter } from './filters.ts';
import { PlacedNode } from './PlacedNode.ts';
import type { Stage } from './Stage.ts';
import { Ev } from './types.ts';

/**
 * Anything on the stage: a placed node with its looks, its part in the tree, its events and the touches that end on it.
 */
export abstract class DisplayObject extends PlacedNode implements Masked {
  name = '';
  /** A free number for the client; it does not sort anything. */
  zIndex = 0;
  stage: Stage | null = null;
  /** Whether touches can end here; an object without it lets what lies below take them. */
  touchEnabled = false;
  /** Takes touches instead of the drawn content, in own coordinates. */
  hitArea: Rect | null = null;
  /** Set on the object that serves as another's mask. */
  maskOf: DisplayObject | null = null;
  private maskObject: DisplayObject | null = null;

  // ---- looks ----

  get filters(): readonly Filter[] | null {
    return (this.node.filters as readonly Filter[] | undefined) ?? null;
  }
  set filters(v: readonly Filter[] | null) {
    if (!v?.length && !this.node.filters) return;
    this.node.filters = v?.length ? v.slice() : null!;
  }

  get blendMode(): 'normal' | 'add' {
    return this.node.blendMode === 'add' ? 'add' : 'normal';
  }
  set blendMode(v: 'normal' | 'add') {
    this.node.blendMode = v;
  }

  /**
   * Shows only this rectangle of the content and moves its corner to the own origin, as bars that fill from the
   * right need it. A mask does not move anything.
   */
  get scrollRect(): Rect | null {
    return this.clip;
  }
  set scrollRect(v: Rect | null) {
    this.clip = v;
    applyMask(this);
    this.applyScale();
  }

  /** A rectangle in own coordinates or an object whose drawn shape shows through. */
  get mask(): Rect | DisplayObject | null {
    return this.maskObject ?? this.clipMask;
  }
  set mask(v: Rect | DisplayObject | null) {
    if (this.maskObject) this.maskObject.maskOf = null;
    this.maskObject = v instanceof DisplayObject ? v : null;
    this.clipMask = v && !(v instanceof DisplayObject) ? v : null;
    if (this.maskObject) this.maskObject.maskOf = this;
    applyMask(this);
    this.applyScale();
  }
  clipMask: Rect | null = null;

  /** Draws another node in place of the present one. */
  protected swapBody(next: Node): void {
    const { body } = this;
    const parent = body.parent;
    const index = parent ? parent.getChildIndex(body) : 0;
    if (this.node === body) {
      next.position.copyFrom(body.position);
      next.angle = this.rotation;
      next.alpha = body.alpha;
      next.visible = body.visible;
      next.blendMode = body.blendMode;
      if (body.filters) next.filters = body.filters as Filter[];
      this.node = next;
    }
    this.body = next;
    parent?.addChildAt(next, index);
    body.destroy();
  }

  /** Grey and without touches, or back. Buttons and check boxes have a state of their own for it. */
  setEnabled(enabled: boolean): void {
    this.filters = enabled ? null : [greyFilter()];
    this.switchedOff = !enabled;
    this.touchEnabled = enabled;
  }
  protected switchedOff = false;

  /**
   * Called when a touch listener is added. An object that `setEnabled` has switched off stays off, because views add
   * their listeners each time they open.
   */
  protected takeTouches(): void {
    if (!this.switchedOff) this.touchEnabled = true;
  }

  // ---- tree ----

  removeSelf(): void {
    this.parent?.removeChild(this);
  }

  /**
   * Hooks for subclasses: run when the object reaches or leaves the stage, before the listeners of `Ev.ADDED` and
   * `Ev.REMOVED`.
   */
  protected onAdded(): void {}
  protected onRemoved(): void {}

  /** For containers: true from the moment when the object reaches the stage until `tellStage` is called. */
  justCame = false;
  /** For containers: tells this object that it reached or left the stage. */
  tellStage(added: boolean): void {
    if (added) this.onAdded();
    else this.onRemoved();
    this.post(added ? Ev.ADDED : Ev.REMOVED);
  }

  // ---- touches and events ----

  /**
   * What a tap on this object is for, in words, or '' if nothing says it. `TapWatch` compares it to notice changes. A
   * button adds its text, a list row its item, and everything else in the row has the row's purpose.
   */
  get purpose(): string {
    return this.parent?.purpose ?? '';
  }

  /** Listens to taps. From now on the object takes touches. */
  clk(fn: Handler, owner?: unknown): void {
    this.takeTouches();
    this.on(Ev.TAP, fn, owner);
  }
  offclk(fn: Handler, owner?: unknown): void {
    this.off(Ev.TAP, fn, owner);
  }

  /**
   * Repeats `fn` while a finger holds the object: first after a second, then every `gap` ms. The end of such a hold
   * doesn't count as a tap for `clk`, unless each call of `fn` has returned false because there was nothing to repeat.
   */
  clklong(fn: Handler, owner?: unknown, gap = 200): void {
    this.takeTouches();
    this.on(Ev.BEGIN, holdHandler(fn, gap), owner);
  }

  /** Calls the capture listeners from the stage down to this object, then the others on the way back up. */
  override dispatch(event: GameEvent): void {
    event.target = this;
    if (!event.bubbles) return this.deliver(event, this.listeners);
    const path: DisplayObject[] = [];
    for (let o: DisplayObject | null = this; o; o = o.parent) path.push(o);
    for (let i = path.length - 1; i >= 0 && !event.stopped; i--) path[i]!.deliver(event, path[i]!.captures);
    for (let i = 0; i < path.length && !event.stopped; i++) path[i]!.deliver(event, path[i]!.listeners);
  }
  private captures?: Listeners;

  /** Hears the type on its way down to a child, before the child does. */
  onCapture(type: EventType, fn: Handler, owner?: unknown): void {
    noteOwner(owner, this);
    (this.captures ??= new Listeners()).add(type, fn, owner);
  }
  offCapture(type: EventType, fn: Handler, owner?: unknown): void {
    this.captures?.remove(type, fn, owner);
  }
  override rmvByTar(owner: object): void {
    super.rmvByTar(owner);
    this.captures?.removeOwner(owner);
  }
  override get listenerCount(): number {
    return super.listenerCount + (this.captures?.size ?? 0);
  }

  // ---- hits ----

  /** The object that a touch at this point of the parent ends on, or nothing. */
  hit(parentX: number, parentY: number): DisplayObject | null {
    const p = this.inward({ x: parentX, y: parentY });
    if (this.hitArea) return inRect(this.hitArea, p.x, p.y) ? this : null;
    if (!this.visible || !this.scaleX || !this.scaleY || !this.unmasked(p, parentX, parentY)) return null;
    return this.covers(p.x, p.y) ? this : null;
  }

  /** Whether neither clip rectangle nor mask hides the point. */
  protected unmasked(p: Point, parentX: number, parentY: number): boolean {
    if (this.clip && !inRect(this.clip, p.x, p.y)) return false;
    if (this.clipMask && !inRect(this.clipMask, p.x, p.y)) return false;
    if (!this.maskObject) return true;
    const at = this.parent ? this.parent.localToGlobal(parentX, parentY) : { x: parentX, y: parentY };
    return this.maskObject.hitTestPoint(at.x, at.y);
  }

  /** Whether the object's own content covers this point. Unless a class overrides it, the content is the whole box. */
  protected covers(x: number, y: number): boolean {
    return x >= 0 && y >= 0 && x < this.width && y < this.height;
  }

  /** Whether a stage point lies on this object's content, whatever covers it. */
  hitTestPoint(stageX: number, stageY: number): boolean {
    const p = this.globalToLocal(stageX, stageY);
    return this.hitArea ? inRect(this.hitArea, p.x, p.y) : this.covers(p.x, p.y);
  }

  /** Whether the object is on the stage, and both it and all its parents are visible. */
  get isShown(): boolean {
    for (let o: DisplayObject | null = this; o; o = o.parent) if (!o.visible) return false;
    return this.stage !== null;
  }
}
