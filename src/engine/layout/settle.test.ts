/*
 * Builds random trees of groups, labels and boxes and checks that the result of a series of
 * changes doesn't depend on when somebody looked. Two equal trees get the same changes, but only
 * one is read between them. At the end both must have the same boxes, so a stale mark that is
 * missed or cleared too early shows up as a difference.
 */
import * as fc from 'fast-check';
import { expect, test } from 'vitest';
import { Container as Node } from 'pixi.js';
import { DisplayObject } from '../display/DisplayObject.ts';
import { Stage } from '../display/Stage.ts';
import { stepFrame } from '../start.ts';
import { Label } from '../text/Label.ts';
import { Group } from './Group.ts';
import { HorizontalLayout, VerticalLayout } from './rows.ts';
import { TileLayout } from './TileLayout.ts';

class Box extends DisplayObject {
  constructor() {
    super(new Node());
  }
}

const makers = [
  () => new Group(),
  () => Object.assign(new Group(), { layout: new VerticalLayout() }),
  () => Object.assign(new Group(), { layout: new HorizontalLayout() }),
  () => Object.assign(new Group(), { layout: new TileLayout() }),
  () => new Label('words that wrap in a narrow box'),
  () => new Box(),
];
/**
 * NaN takes a set size back.
 */
const size = fc.constantFrom(NaN, 10, 50, 130);
// Never taken back: a child that loses its edge stays where it was, which depends on the past.
const edge = fc.constantFrom(0, 7);
const values = {
  width: size,
  height: size,
  left: edge,
  right: edge,
  top: edge,
  bottom: edge,
  horizontalCenter: edge,
  verticalCenter: edge,
  percentWidth: fc.constantFrom(NaN, 50, 100),
  percentHeight: fc.constantFrom(NaN, 50, 100),
  scaleX: fc.constantFrom(1, 2, -1),
};
type Key = keyof typeof values;
/**
 * The key is drawn first, so that the value comes from the set that belongs to it. The index from
 * 0 to 7 picks one of the eight objects.
 */
const change = fc
  .constantFrom(...(Object.keys(values) as Key[]))
  .chain((key) => fc.tuple(fc.nat(7), fc.constant(key), values[key]));

/** Eight objects, each in one of the groups before it. */
const tree = fc.array(fc.tuple(fc.nat(makers.length - 1), fc.nat(7)), { minLength: 8, maxLength: 8 });

function build(shape: [number, number][]): DisplayObject[] {
  const root = Object.assign(new Group(), { width: 200, height: 200 });
  const groups: Group[] = [root];
  const all = shape.map(([kind, parent]) => {
    const made = makers[kind]!();
    // The remainder turns any number into an existing group: 5 with two groups picks the second.
    // The first object always lands in the root.
    groups[parent % groups.length]!.addChild(made);
    // Joins the list only after it was added, so no group can become its own parent.
    if (made instanceof Group) groups.push(made);
    return made;
  });
  // On a stage the groups count as pending, so stepped frames lay them out.
  new Stage().addChild(root);
  return all;
}
const boxes = (all: DisplayObject[]) => all.map((o) => [o.x, o.y, o.width, o.height]);

test('sizes and places never depend on what was read, changed or drawn before', () => {
  fc.assert(
    fc.property(tree, fc.array(fc.tuple(change, fc.nat(9)), { maxLength: 12 }), (shape, steps) => {
      const live = build(shape);
      const fresh = build(shape);
      for (const [[index, key, value], look] of steps) {
        live[index]![key] = value;
        fresh[index]![key] = value;
        // 0 to 7 read one object of the live tree, 8 steps a frame and 9 does nothing, so changes
        // also pile up.
        if (look < 8) void [live[look]!.height, live[look]!.x];
        else if (look === 8) stepFrame();
      }
      expect(boxes(live)).toEqual(boxes(fresh));
    }),
    { numRuns: 300 },
  );
});
