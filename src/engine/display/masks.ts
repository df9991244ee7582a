import { Container as Node, Graphics } from 'pixi.js';
import type { Rect } from './geom.ts';

/** The members of a display object that masks depend on. */
export interface Masked {
  node: Node;
  readonly body: Node;
  readonly clipMask: Rect | null;
  readonly scrollRect: Rect | null;
  readonly mask: unknown;
}

const shapes = new WeakMap<object, { node: Graphics; width: number; height: number }>();

/**
 * Masks are part of the renderer's tree only. A rectangle is a shape in a node of the object; a leaf can't have
 * nodes below it, so it gets one around it.
 */
export function applyMask(o: Masked): void {
  const rect = o.scrollRect ?? o.clipMask;
  let shape = shapes.get(o);
  if (rect) {
    if (!shape) {
      wrapLeaf(o);
      shapes.set(o, (shape = { node: new Graphics(), width: -1, height: -1 }));
      o.node.addChild(shape.node);
      o.node.mask = shape.node;
    }
    const width = Math.max(rect.width, 0);
    const height = Math.max(rect.height, 0);
    // A list that scrolls moves the rectangle each frame, which must not draw it anew.
    if (width !== shape.width || height !== shape.height) {
      shape.width = width;
      shape.height = height;
      shape.node.clear().rect(0, 0, width, height).fill(0xffffff);
    }
    shape.node.position.set(rect.x, rect.y);
    return;
  }
  if (shape) {
    o.node.mask = null;
    shape.node.destroy();
    shapes.delete(o);
  }
  const other = o.mask as { node: Node } | null;
  o.node.mask = other ? other.node : null;
}

/** Puts a node around that of a leaf, which can't have nodes below it. */
export function wrapLeaf(o: Masked): void {
  if (o.node !== o.body || o.body.allowChildren) return;
  const { body } = o;
  const outer = new Node();
  outer.position.copyFrom(body.position);
  outer.rotation = body.rotation;
  outer.alpha = body.alpha;
  outer.visible = body.visible;
  if (body.filters) {
    outer.filters = [...body.filters];
    body.filters = null!;
  }
  const parent = body.parent;
  const index = parent ? parent.getChildIndex(body) : -1;
  body.position.set(0, 0);
  body.scale.set(1, 1);
  body.pivot.set(0, 0);
  body.rotation = 0;
  body.alpha = 1;
  body.visible = true;
  outer.addChild(body);
  parent?.addChildAt(outer, index);
  o.node = outer;
}
