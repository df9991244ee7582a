// What must not be on any screen.
import { type BitmapLabel, type DisplayObject, Img, Label, List, TextInput } from '#engine';
import { zev } from '#host/stand/parts';
import {
  anyRow,
  type Box,
  boxOf,
  heightOf,
  pathOf,
  screenBox,
  type Seen,
  shared,
  type Sight,
  spotsOf,
  widthOf,
} from './Sight.ts';

export interface Fault {
  /** The same for the same mistake in a layout or in the code. */
  key: string;
  text: string;
  /** Where it is seen, for what may only be passing by. */
  box?: Box;
}

/** Letters are measured roughly without a browser, and don't fill their lines. */
const SLACK = 5;
/** A picture of this size is a panel, which may hide what lies under it. */
const PANEL = 150 * 100;

/** `<b>` and `<i>` stand in the names of robots and guilds, and must show as they are. */
const BROKEN =
  /undefined|NaN|Infinity|\bnull\b|\[object|\{\d+\}|\bk_\w+|\w_(?:png|jpg)\b|&(?:lt|gt|amp|quot);|<\/?(?![bi]>)[a-z]+[ >=/]/;
/** Rich text shows this as the picture that it names. */
const PICTURE_CODE = /#[\w[\]:;]+_(?:png|jpg)(?:\[[\w:;]*\])?#/g;

const quoted = ({ text }: Label | BitmapLabel): string =>
  JSON.stringify(text.length > 24 ? `${text.slice(0, 24)}…` : text);
const areaOf = (box: Box): number => Math.max(0, widthOf(box)) * Math.max(0, heightOf(box));

function fault(
  kind: string,
  displays: DisplayObject[],
  tell: (...paths: string[]) => string,
  box?: Box,
): Fault {
  const paths = displays.map(pathOf);
  return { key: `${kind} ${paths.map(anyRow).join(' ')}`, text: tell(...paths), ...(box && { box }) };
}

function* brokenTexts(sight: Sight): Generator<Fault> {
  for (const { display } of sight.texts) {
    if (display.parent instanceof TextInput) continue;
    const [broken] = BROKEN.exec(display.text.replace(PICTURE_CODE, '')) ?? [];
    if (broken) yield fault('text', [display], (path) => `${path} shows "${broken}" in ${quoted(display)}`);
    const obeyed =
      display instanceof Label &&
      display.textFlow.some(
        ({ text, style }) =>
          (style?.bold && text.startsWith('南瓜')) || (style?.italic && text.startsWith('夜航')),
      );
    if (obeyed)
      yield fault(
        'markup',
        [display],
        (path) => `${path} obeys the markup in a typed name: ${quoted(display)}`,
      );
  }
}

/** The boxes around the letters of each line. */
function linesOf(label: Label | BitmapLabel): Box[] {
  if (label instanceof Label) {
    return label.textLayout.lines
      .map(({ y, width, height }, i) => {
        const gap = Math.max(0, height - label.size) / 2;
        return boxOf(label, label.lineX(i), label.textY + y + gap, width, height - 2 * gap);
      })
      .filter(widthOf);
  }
  const { width, height, measuredWidth: w, measuredHeight: h } = label;
  const before = { left: 0, top: 0, center: 0.5, middle: 0.5, right: 1, bottom: 1 };
  return [
    boxOf(
      label,
      before[label.textAlign] * (width - w),
      before[label.verticalAlign] * (height - h) + h / 6,
      w,
      (h * 2) / 3,
    ),
  ];
}

/** Toasts and hints float over a screen on purpose; its frame and the bottom bar don't. */
function belongTogether(a: Seen, b: Seen): boolean {
  const { ui, BackplaneView } = zev();
  return (
    a.root === b.root ||
    ([a, b].some(({ root }) => root instanceof BackplaneView || root.parent === ui.bottomLayer) &&
      ![a, b].some(
        ({ root }) =>
          root.parent === ui.tipLayer || root.parent === ui.popLayer || root.parent === ui.mainTipLayer,
      ))
  );
}

/** Whether the upper one is on a menu or sheet with a ground of its own, which lies over the screen on purpose. */
function isOnSheet(upper: Seen, lower: Seen): boolean {
  let onSheet = false;
  for (let box = upper.display.parent; box && !box.contains(lower.display); box = box.parent) {
    if (box === upper.root) return false;
    // The ground of a row is no sheet.
    if (box instanceof List) onSheet = false;
    else
      onSheet ||= box.children.some(
        (child) => child instanceof Img && child.visible && areaOf(boxOf(child)) > PANEL,
      );
  }
  return onSheet;
}

/** Whether a picture between the two hides the lower text where they meet. */
function isHidden(sight: Sight, lower: Seen, upper: Seen, line: Box, overlap: Box): boolean {
  return sight.seen
    .slice(sight.seen.indexOf(lower), sight.seen.indexOf(upper))
    .some(({ display, window }) => {
      if (!(display instanceof Img) || display.alpha < 0.6) return false;
      const box = shared(boxOf(display), window);
      const hidden = areaOf(box) > PANEL ? overlap : line;
      return areaOf(shared(box, hidden)) > 0.95 * areaOf(hidden);
    });
}

function* misplacedTexts(sight: Sight): Generator<Fault> {
  const screen = screenBox();
  const lines = sight.texts
    .filter(({ display }) => !display.rotation)
    .flatMap((seen) => linesOf(seen.display).map((line) => ({ seen, box: shared(line, seen.window) })))
    .filter(({ box }) => areaOf(shared(box, screen)));
  for (const [i, { seen, box }] of lines.entries()) {
    const { display } = seen;
    const beyond = Math.max(-box.left, -box.top, box.right - screen.right, box.bottom - screen.bottom);
    // What scrolls or is dragged passes the edge on its way.
    const scrolls = Number.isFinite(seen.window.left);
    if (beyond > SLACK && !scrolls) {
      yield fault(
        'edge',
        [display],
        (path) => `${path} ${quoted(display)} is cut by the screen's edge, by ${Math.round(beyond)} px`,
        box,
      );
    }
    for (let j = 0; j < i; j++) {
      const lower = lines[j]!;
      const overlap = shared(box, lower.box);
      if (widthOf(overlap) <= SLACK || heightOf(overlap) <= SLACK) continue;
      // The same words twice are a shadow or a glow.
      if (lower.seen.display.text === display.text || !belongTogether(seen, lower.seen)) continue;
      if (isOnSheet(seen, lower.seen) || isHidden(sight, lower.seen, seen, lower.box, overlap)) continue;
      const size = `${Math.round(widthOf(overlap))} x ${Math.round(heightOf(overlap))} px`;
      const tell = (own: string, other: string) =>
        `${own} ${quoted(display)} lies on ${other} ${quoted(lower.seen.display)}, ${size}`;
      yield fault('overlap', [display, lower.seen.display], tell, overlap);
    }
  }
}

/** Who has been judged among so many others needn't be again: asking who takes a tap is what costs most. */
function* coveredControls(sight: Sight, judged: Set<string>): Generator<Fault> {
  const { controls } = sight;
  const backdrop = areaOf(screenBox()) / 8;
  const isBackdrop = ({ display }: Seen) => areaOf(boxOf(display)) > backdrop;
  for (const seen of controls) {
    const { display } = seen;
    const situation = `${pathOf(display)} ${controls.length}`;
    if (judged.has(situation)) continue;
    const [middle] = spotsOf(seen);
    const taker = middle && sight.controlAt(middle);
    if (taker === display) judged.add(situation);
    const upper = controls.find((other) => other.display === taker);
    if (!upper || controls.indexOf(upper) <= controls.indexOf(seen) || !belongTogether(seen, upper)) continue;
    // A row has its buttons, and a backdrop is there to lie under things, or to close the menu above it.
    const holds = (display as { contains?(other: DisplayObject): boolean }).contains?.(upper.display);
    if (
      holds ||
      isOnSheet(upper, seen) ||
      isBackdrop(seen) ||
      controls.slice(controls.indexOf(seen)).some(isBackdrop)
    )
      continue;
    yield fault(
      'covered',
      [display, upper.display],
      (own, other) => `${own} lies under ${other}`,
      boxOf(display),
    );
  }
}

export const faultsOf = (sight: Sight, judged = new Set<string>()): Fault[] => [
  ...brokenTexts(sight),
  ...misplacedTexts(sight),
  ...coveredControls(sight, judged),
];
