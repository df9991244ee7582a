/*
 * Checks, without a graphics card, that the pictures and letters in the renderer's batches are
 * those that the display tree asks for. `paperRenderer` puts real pipes of the library around a
 * stub renderer. `compare` then reads the vertex buffers they fill, walks the same tree, and gives
 * two sorted lists that must be equal. One test does this after random changes; the others play
 * through single cases of lists that leave the stage or lose their letters. A tree has to be drawn
 * before `compare` or `batchesOf` can read it, because drawing fills the instructions that both
 * rely on.
 */
import {
  BatcherPipe,
  BlendModePipe,
  ColorMaskPipe,
  Container as Node,
  DOMAdapter,
  GCSystem,
  Rectangle,
  RenderGroupSystem,
  type Sprite,
  SpritePipe,
  StencilMaskPipe,
  Texture,
  TextureSource,
  type ViewContainer,
} from 'pixi.js';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { random } from '#art/kit/random';
import type { DisplayObject } from '../display/DisplayObject.ts';
import { Img } from '../display/Img.ts';
import { Shape } from '../display/Shape.ts';
import { Stage } from '../display/Stage.ts';
import { Group } from '../layout/Group.ts';
import { stepFrame } from '../start.ts';
import { Label } from '../text/Label.ts';
import { TEXT_PIPE } from '../text/LetterNode.ts';
import { TextPipe } from '../text/TextPipe.ts';

beforeAll(() => {
  vi.stubGlobal('document', { createElement: () => DOMAdapter.get().createCanvas(64, 64) });
});
// Other tests share this process, and take a page with a document for a real one.
afterAll(() => void vi.unstubAllGlobals());

const nothing = (): void => {};
const MINUTE = 60_000;
const ALPHABET = 'abcdefghijklmnopqrstuvwxyz';

/**
 * The renderer with all of its bookkeeping, but without a graphics card. When it is slow, a frame gets one new letter.
 */
function paperRenderer(slow = false) {
  // Collects what registers for the start of a frame. No real runner exists here, so `draw` has to
  // call these pipes itself before it renders.
  const before: TextPipe[] = [];
  const runner = { add: nothing };
  const renderer = {
    uid: 1,
    name: 'canvas',
    resolution: 1,
    limits: { maxBatchableTextures: 16 },
    runners: { prerender: { add: (pipe: TextPipe) => before.push(pipe) }, postrender: runner },
    globalUniforms: { start: nothing },
    renderPipes: {} as Record<string, unknown>,
  };
  const its = renderer as never;
  const texts = new TextPipe(its);
  texts.glyphs.limit = slow ? 0 : Infinity;
  const batch = new BatcherPipe(its, { start: nothing, execute: nothing } as never);
  // The pipes find each other through this object of the renderer, so it is filled in place once
  // they can be constructed, not replaced.
  Object.assign(renderer.renderPipes, {
    batch,
    sprite: new SpritePipe(its),
    graphics: { addRenderable: nothing, updateRenderable: nothing, validateRenderable: () => false },
    blendMode: new BlendModePipe(its),
    colorMask: new ColorMaskPipe(its),
    stencilMask: Object.assign(new StencilMaskPipe(its), { execute: nothing }),
    renderGroup: {
      addRenderGroup(group: object, instructions: { add(what: object): void }) {
        // Closes the current batch first, so that the pictures before and after a nested group
        // don't end up in one batch that ignores the group between them.
        batch.break(instructions as never);
        instructions.add(group);
      },
      execute: nothing,
    },
    [TEXT_PIPE]: texts,
  });
  const system = new RenderGroupSystem(its) as unknown as { render(options: { container: Node }): void };
  const draw = (container: Node): void => {
    for (const pipe of before) pipe.prerender();
    // The root needs a render group of its own, since both the system and `compare` start from it.
    // Repeated calls change nothing.
    container.enableRenderGroup();
    system.render({ container });
  };
  return Object.assign(draw, { texts });
}

interface Quad {
  renderable: ViewContainer;
  _attributeStart: number;
  _batch: { textures: { textures: TextureSource[] } };
  _batcher: { attributeBuffer: { float32View: Float32Array; uint32View: Uint32Array } };
}
/**
 * The instructions of a group mix batches with nested groups and other entries, which have neither
 * field; hence both are optional.
 */
interface Batched {
  elements?: Quad[];
  textures?: { textures: TextureSource[]; count: number };
}

/** What the renderer draws for a part of the tree that is drawn apart. */
function batchesOf({ renderGroup }: Node): Batched[] {
  // The array isn't shortened when a group gets fewer instructions. Entries from `instructionSize`
  // on are left over from earlier frames and must not be read.
  const { instructions, instructionSize } = renderGroup!.instructionSet;
  return instructions.slice(0, instructionSize) as unknown as Batched[];
}

/** The pictures and pages that the renderer needs for these batches. */
const sourcesOf = (batches: Batched[]): TextureSource[] =>
  batches.flatMap(({ textures }) => textures?.textures.slice(0, textures.count) ?? []);

/** What each part of the tree that is drawn apart shows: pictures with place, opacity and texture, texts by letter. */
function compare(root: Node, names: Map<Node, string>): { drawn: string[]; there: string[] } {
  const drawn: string[] = [];
  const there: string[] = [];
  const visit = (node: Node, x: number, alpha: number): void => {
    const group = node.renderGroup;
    if (group) {
      const batches = batchesOf(node);
      // Nothing in `there` ever has this name, so a single freed page makes the comparison fail.
      if (sourcesOf(batches).some(({ destroyed }) => destroyed)) drawn.push('a freed page');
      for (const quad of batches.flatMap((one) => one.elements ?? [])) {
        const { renderable, _attributeStart: at } = quad;
        // Each vertex takes six places: x, y, two for the texture position, colour and texture
        // slot. So `at + 6` is the x of the second corner. The opacity is the top byte of the
        // colour, and the slot is the upper half of its number: 131072 means slot 2.
        const { float32View, uint32View } = quad._batcher.attributeBuffer;
        // What is left over from a longer text has no width.
        if (float32View[at] === float32View[at + 6]) continue;
        const name = renderable ? names.get(renderable) : 'a letter of nobody';
        if (renderable?.renderPipeId !== 'sprite') drawn.push(`${name}`);
        else {
          const texture = quad._batch.textures.textures[uint32View[at + 5]! >>> 16]!;
          drawn.push(`${name} at ${float32View[at]}, ${uint32View[at + 4]! >>> 24}, ${texture.uid}`);
        }
      }
    }
    // A part that is drawn apart has vertices in its own coordinates, without its own place and
    // opacity, so counting starts afresh below it.
    const left = group ? 0 : x + node.x - node.pivot.x;
    const opacity = group ? 1 : alpha * node.alpha;
    const { renderPipeId } = node as ViewContainer;
    if (renderPipeId === 'sprite') {
      const { uid } = (node as Sprite).texture.source;
      // Cut off like the renderer's byte: a half-faded picture in a half-faded group has 0.25 *
      // 255 = 63.75, which gives 63.
      there.push(`${names.get(node)} at ${left}, ${Math.trunc(opacity * 255)}, ${uid}`);
    }
    // One entry for each character, to match one quad for each letter: 'abc' puts the label's name
    // on the list three times.
    const label = renderPipeId === TEXT_PIPE && (node as never as { source: Label }).source;
    if (label) there.push(...Array.from(label.text, () => names.get(node)!));
    // A hidden child with a render group is visited all the same, as its batches are kept and have
    // to be right too.
    for (const child of node.children) if (child.visible || child.renderGroup) visit(child, left, opacity);
  };
  visit(root, 0, 1);
  return { drawn: drawn.sort(), there: there.sort() };
}

/**
 * Each texture has a source of its own, so the uid tells which picture was drawn. The width of 10
 * keeps pictures from being skipped as empty quads.
 */
const textures = Array.from({ length: 20 }, () => {
  const source = new TextureSource({ width: 10, height: 10 });
  return new Texture({ source, frame: new Rectangle(0, 0, 10, 10) });
});

test.each([
  ['each frame draws what is there and nothing else', false],
  ['letters that had no time in their frame come with the next ones', true],
])('whatever changes in the tree, %s', (_title, slow) => {
  for (let seed = 1; seed <= 150; seed++) {
    const chance = random(seed);
    const below = (count: number): number => Math.floor(chance() * count);
    const draw = paperRenderer(slow);
    const stage = new Stage();
    const all: DisplayObject[] = [];
    const names = new Map<Node, string>();
    const steps: string[] = [];
    const one = (): DisplayObject => all[below(all.length)]!;
    const put = (display: DisplayObject): void => {
      // Groups inside the moved object, and the object itself, are left out, or the tree would
      // contain itself. The stage is always a choice, so the list is never empty.
      const groups = [stage, ...all.filter((other) => other instanceof Group && !isIn(other, display))];
      (groups[below(groups.length)] as Group).addChild(display);
    };
    const changes: Record<string, (display: DisplayObject) => void> = {
      moves: (display) => (display.x = below(100)),
      shows: (display) => (display.visible = !display.visible),
      fades: (display) => (display.alpha = (1 + below(2)) / 2),
      leaves: (display) => display.removeSelf(),
      'is put': put,
      'scrolls or not': (display) => {
        if (display instanceof Group) display.scrollEnabled = !display.scrollEnabled;
      },
      'and all others lose their letters': () => draw.texts.contextChange(),
      'has other content': (display) => {
        if (display instanceof Img) display.source = textures[below(textures.length)]!;
        // Gives up to four letters, often none: a start at 24 with a length of 4 leaves just 'yz'.
        if (display instanceof Label) display.text = ALPHABET.slice(below(26)).slice(0, below(5));
      },
    };
    for (let i = 0; i < 25; i++) {
      const display = [new Group(), new Img(textures[i % textures.length]), new Label()][i % 3]!;
      names.set(display.body, `${display.constructor.name} ${i}`);
      put(display);
      all.push(display);
    }
    for (let frame = 0; frame < 40; frame++) {
      // Makes one to four changes before each frame, so that changes can also meet within one
      // frame.
      for (let i = below(4); i >= 0; i--) {
        const display = one();
        const what = Object.keys(changes)[below(Object.keys(changes).length)]!;
        steps.push(`${names.get(display.body)} ${what}`);
        changes[what]!(display);
      }
      stepFrame();
      draw(stage.node);
      if (slow) {
        // Only frames 0, 5, 10 and so on are compared. In between, changes pile up while letters
        // are still missing.
        if (frame % 5) continue;
        // At one new letter a frame, 26 more frames are enough for the whole alphabet.
        for (const _ of ALPHABET) draw(stage.node);
      }
      const { drawn, there } = compare(stage.node, names);
      expect(drawn, `seed ${seed}, after: ${steps.slice(-6).join('; ')}`).toEqual(there);
    }
  }
});

test('a text that is emptied while its list is off the stage is empty when the list comes back', () => {
  const draw = paperRenderer();
  const stage = new Stage();
  const list = stage.addChild(new Group());
  const label = list.addChild(new Label());
  label.text = 'abc';
  list.scrollEnabled = true;
  // Puts the three letters into the list's batch. Without this frame nothing could be left over,
  // and the test would prove nothing.
  draw(stage.node);
  list.removeSelf();
  label.text = '';
  stage.addChild(list);
  draw(stage.node);
  expect(compare(stage.node, new Map([[label.body, 'label']])).drawn).toEqual([]);
});

test('once all letters are drawn anew, no list shows a freed page, however little time there is for letters', () => {
  const draw = paperRenderer(true);
  const stage = new Stage();
  const lists = ['ab', 'cd', 'ef'].map((text) => {
    const list = stage.addChild(new Group());
    list.scrollEnabled = true;
    list.addChild(new Label(text));
    return list;
  });
  // A function, because the batches have other pages after each drawing; `before` keeps the old
  // ones.
  const pages = (): TextureSource[] => sourcesOf(lists.flatMap(({ node }) => batchesOf(node)));
  for (const _ of ALPHABET) draw(stage.node);
  const before = pages();
  expect(before).toHaveLength(lists.length);
  draw.texts.contextChange();
  // One frame brings back only one of the six letters, yet no list may still refer to an old page.
  draw(stage.node);
  expect(before.every(({ destroyed }) => destroyed)).toBe(true);
  expect(pages().some(({ destroyed }) => destroyed)).toBe(false);
});

/**
 * An object counts as being in itself, which keeps `put` from adding a group to itself.
 */
const isIn = (inner: DisplayObject, outer: DisplayObject): boolean =>
  inner === outer || (!!inner.parent && isIn(inner.parent, outer));

test('the renderer lets go of the pictures and shapes of a closed list, and keeps those of an open one', () => {
  const draw = paperRenderer();
  const stage = new Stage();
  const freed: string[] = [];
  const lists = ['open', 'closed'].map((name) => {
    const list = stage.addChild(new Group());
    list.scrollEnabled = true;
    const picture = list.addChild(new Img(textures[0])).node as Sprite;
    const shape = list.addChild(new Shape()).node as ViewContainer;
    // Twice the allowed age, for both shapes alike. So age alone can't explain why only one of
    // them is freed.
    shape._gcLastUsed = performance.now() - 2 * MINUTE;
    shape.on('unload', () => freed.push(name));
    return { list, picture, shape };
  });
  const gc = new GCSystem({ tick: 1 } as never);
  gc.maxUnusedTime = MINUTE;
  gc.addResourceHash({ shapes: lists.map(({ shape }) => shape) }, 'shapes', 'renderable');
  draw(stage.node);
  gc['prerender']({ container: stage.node } as never);
  // Taken while both lists are on the stage, since the closed one may lose its link to the batch.
  // The key 1 is the `uid` of the paper renderer.
  const batches = lists.map(({ picture }) => (picture._gpuData[1] as unknown as { _batch: Batched })._batch);
  // The list leaves after the collector has seen the frame and just before it runs, so its place
  // at the time of the run is what counts.
  lists[1]!.list.removeSelf();
  gc.run();
  expect(freed).toEqual(['closed']);
  // A batch that kept its element would hold on to the picture of the closed list.
  expect(batches.map(({ elements }) => elements?.length ?? 0)).toEqual([1, 0]);
});
