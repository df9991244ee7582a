import { Container as Node } from 'pixi.js';
import { guard } from '../event/guard.ts';
import { DisplayObject } from './DisplayObject.ts';
import { inRect, type Point } from './geom.ts';
import type { Change, PlacedNode } from './PlacedNode.ts';
import type { Stage } from './Stage.ts';

/**
 * An object with children, in the order in which they are drawn. The list holds only what was added: scroll bars and
 * the like are `helpers`. A container lays nothing out; `Group` does.
 */
export class Container extends DisplayObject {
  /** Whether the children can be touched. */
  touchChildren = true;
  protected readonly kids: DisplayObject[] = [];

  constructor() {
    super(new Node());
  }

  get children(): readonly DisplayObject[] {
    return this.kids;
  }
  get numChildren(): number {
    return this.kids.length;
  }

  addChild<T extends DisplayObject>(child: T): T {
    return this.addChildAt(child, this.kids.length);
  }

  /** Inserts the child at this index. A child that is in a container already moves here. */
  addChildAt<T extends DisplayObject>(child: T, index: number): T {
    if (child.parent === this) {
      this.setChildIndex(child, index);
      return child;
    }
    if (child instanceof Container && child.contains(this)) throw new Error('An object cannot hold itself');
    child.parent?.removeChild(child);
    index = Math.max(0, Math.min(index, this.kids.length));
    this.kids.splice(index, 0, child);
    child.parent = this;
    this.node.addChildAt(child.node, index);
    this.childrenChanged();
    if (this.stage) enterStage(child, this.stage);
    return child;
  }

  /** Drawn above the children without being among them, as scroll bars are. They take no touches. */
  helpers: DisplayObject[] | null = null;
  protected addHelper<T extends DisplayObject>(helper: T): T {
    (this.helpers ??= []).push(helper);
    helper.parent = this;
    this.node.addChild(helper.node);
    if (this.stage) enterStage(helper, this.stage);
    return helper;
  }

  removeChild<T extends DisplayObject>(child: T): T {
    const index = this.kids.indexOf(child);
    if (index < 0) return child;
    this.kids.splice(index, 1);
    this.node.removeChild(child.node);
    child.parent = null;
    child.giveWidth(NaN);
    child.giveHeight(NaN);
    this.childrenChanged();
    if (child.stage) leaveStage(child);
    return child;
  }

  removeChildren(): void {
    while (this.kids.length) this.removeChild(this.kids[this.kids.length - 1]!);
  }

  getChildAt(index: number): DisplayObject | undefined {
    return this.kids[index];
  }
  getChildByName(name: string): DisplayObject | undefined {
    return this.kids.find((c) => c.name === name);
  }
  getChildIndex(child: DisplayObject): number {
    return this.kids.indexOf(child);
  }

  setChildIndex(child: DisplayObject, index: number): void {
    const from = this.kids.indexOf(child);
    if (from < 0) return;
    index = Math.max(0, Math.min(index, this.kids.length - 1));
    if (from === index) return;
    this.kids.splice(from, 1);
    this.kids.splice(index, 0, child);
    this.node.setChildIndex(child.node, index);
    this.childrenChanged();
  }

  /** Brings the children into the order of `compare`, as scenes do by depth; touches only those out of place. */
  sortChildren(compare: (a: DisplayObject, b: DisplayObject) => number): void {
    const sorted = this.kids.slice().sort(compare);
    for (let i = 0; i < sorted.length; i++) if (this.kids[i] !== sorted[i]) this.setChildIndex(sorted[i]!, i);
  }

  /** True for the object itself and all below it. */
  contains(object: DisplayObject | null): boolean {
    for (let o = object; o; o = o.parent) if (o === this) return true;
    return false;
  }

  /**
   * Draws a container with many moving or many still children apart from the rest, from now on. There is no way back:
   * the renderer would lose track of what it has drawn of the children, and show them or leave them out at random.
   */
  drawApart(): void {
    this.node.isRenderGroup = true;
  }

  override tellStage(added: boolean): void {
    const { renderGroup } = this.node;
    if (!added && renderGroup) {
      // The renderer can't know whether a group that is drawn apart comes back. It would keep the batches, and with the
      // pictures and shapes in them the whole screen around the group.
      renderGroup.instructionSet.destroy();
      renderGroup.structureDidChange = true;
    }
    super.tellStage(added);
  }

  // The size of the box around the children. It is computed when it is read, because scenes move all the time.
  override get measuredWidth(): number {
    let right = 0;
    for (const c of this.kids) right = Math.max(right, c.boxX + c.wishedWidth * Math.abs(c.scaleX));
    return right;
  }
  override get measuredHeight(): number {
    let bottom = 0;
    for (const c of this.kids) bottom = Math.max(bottom, c.boxY + c.wishedHeight * Math.abs(c.scaleY));
    return bottom;
  }

  // ---- for layouts: a plain container has none ----

  childChanged(_child: PlacedNode, _change: Change): void {}
  protected childrenChanged(): void {}
  /** Lays the children out now if a pending change affects this child. */
  settleFor(_child: PlacedNode): void {}
  settleWidths(_child: PlacedNode): void {}
  settleHeights(_child: PlacedNode): void {}

  // ---- touches ----

  override hit(parentX: number, parentY: number): DisplayObject | null {
    if (!this.visible) return null;
    const p = this.inward({ x: parentX, y: parentY });
    if (this.hitArea) return inRect(this.hitArea, p.x, p.y) ? this : null;
    if (!this.scaleX || !this.scaleY || !this.unmasked(p, parentX, parentY)) return null;
    return this.hitChildren(p);
  }

  /** The topmost child that takes the touch, or the container itself if no child at this point takes touches. */
  protected hitChildren(p: Point): DisplayObject | null {
    let touched = false;
    for (let i = this.kids.length - 1; i >= 0; i--) {
      const child = this.kids[i]!;
      if (child.maskOf) continue;
      const target = child.hit(p.x, p.y);
      if (!target) continue;
      if (target.touchEnabled) return this.touchChildren && !this.switchedOff ? target : this;
      touched = true;
    }
    return touched ? this : null;
  }
}

// Both functions walk over a list that is made beforehand, as a listener may add or remove anything.

/** Tells an object and all below it that they are on the stage. */
export function enterStage(root: DisplayObject, stage: Stage): void {
  const all = collect(root);
  for (const o of all) {
    o.stage = stage;
    o.justCame = true;
  }
  for (const o of all) {
    // An object that a listener has removed and added again was notified then. A second call would add its listeners
    // twice.
    if (o.stage !== stage || !o.justCame) continue;
    o.justCame = false;
    guard(o.tellStage, o, [true], 'added to stage');
  }
}

/** Tells an object and all below it that they have left the stage. */
export function leaveStage(root: DisplayObject): void {
  const all = collect(root);
  for (const o of all) o.stage = null;
  for (const o of all) if (!o.stage) guard(o.tellStage, o, [false], 'removed from stage');
}

function collect(root: DisplayObject, into: DisplayObject[] = []): DisplayObject[] {
  into.push(root);
  if (!(root instanceof Container)) return into;
  for (const c of root.children) collect(c, into);
  if (root.helpers) for (const c of root.helpers) collect(c, into);
  return into;
}
