// Finds faults on the screen: broken texts, texts that overlap or leave the screen, covered controls, taps that reach
// something else, and buttons that do nothing.
import { BitmapLabel, Button, Container, type DisplayObject, Img, Label, List, TextInput } from '#engine';
import { app } from '#pub';
import { zev } from '#host/stand/parts';
import {
  anyRow,
  type Box,
  boxOf,
  heightOf,
  isDeadAt,
  pathOf,
  screenBox,
  type Seen,
  shared,
  type Sight,
  spotsOf,
  widthOf,
} from './Sight.ts';

export interface Fault {
  /** The same fault of a layout or of the code always has the same key. */
  key: string;
  text: string;
  /** The place on the stage, for faults that may be gone after a moment. */
  box?: Box;
}

/**
 * Overlaps up to this size don't count, because text is only measured roughly without a browser and letters don't fill
 * their lines.
 */
const SLACK = 5;
/** A picture from this size on is a panel, which may hide the parts below it. */
const PANEL = 150 * 100;
/** The background of an open menu has at least this size. The pictures of most controls are smaller. */
const MENU = 300 * 200;
/** A picture up to this thickness is an ornament, such as a line or a bar, at which no player aims. */
const ORNAMENT = 24;

/** `<b>` and `<i>` are allowed, because the names of some robots and guilds contain them and have to show as typed. */
const BROKEN =
  /undefined|NaN|Infinity|\bnull\b|\[object|\{\d+\}|\bk_\w+|\w_(?:png|jpg)\b|&(?:lt|gt|amp|quot);|<\/?(?![bi]>)[a-z]+[ >=/]/;
/** Rich text replaces such a code by the picture that it names. */
const PICTURE_CODE = /#[\w[\]:;]+_(?:png|jpg)(?:\[[\w:;]*\])?#/g;

const quoted = ({ text }: Label | BitmapLabel): string =>
  JSON.stringify(text.length > 24 ? `${text.slice(0, 24)}…` : text);
const areaOf = (box: Box): number => Math.max(0, widthOf(box)) * Math.max(0, heightOf(box));
const holds = (outer: DisplayObject, inner: DisplayObject): boolean =>
  outer === inner || (outer instanceof Container && outer.contains(inner));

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

/** A box around the letters of each line. */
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

/**
 * Whether an overlap of the two is a fault. Toasts and small tips lie over a screen on purpose; the module frame and
 * the bottom bar don't.
 */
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

/**
 * Whether the upper part belongs to a menu or sheet with a background of its own, which lies over the screen on
 * purpose.
 */
function isOnSheet(upper: Seen, lower: Seen, minArea = PANEL): boolean {
  let onSheet = false;
  for (let box = upper.display.parent; box && !box.contains(lower.display); box = box.parent) {
    if (box === upper.root) return false;
    // The background of a row isn't a sheet.
    if (box instanceof List) onSheet = false;
    else
      onSheet ||= box.children.some(
        (child) => child instanceof Img && child.visible && areaOf(boxOf(child)) > minArea,
      );
  }
  return onSheet;
}

/** The boxes of the opaque pictures among the parts. */
const picturesAmong = (parts: readonly Seen[]): Box[] =>
  parts
    .filter(({ display }) => display instanceof Img && display.alpha >= 0.6)
    .map(({ display, window }) => shared(boxOf(display), window));

/** Whether a picture between the two texts hides the lower one where they overlap. */
function isHidden(sight: Sight, lower: Seen, upper: Seen, line: Box, overlap: Box): boolean {
  const { seen } = sight;
  return picturesAmong(seen.slice(seen.indexOf(lower), seen.indexOf(upper))).some((picture) => {
    const hidden = areaOf(picture) > PANEL ? overlap : line;
    return areaOf(shared(picture, hidden)) > 0.95 * areaOf(hidden);
  });
}

/** Whether pictures hide the box. Several may do so together, as the tiles of an open menu. */
function isCovered(box: Box, pictures: Box[]): boolean {
  const corners = [0.05, 0.95].flatMap((x) =>
    [0.05, 0.95].map((y) => ({ x: box.left + x * widthOf(box), y: box.top + y * heightOf(box) })),
  );
  return corners.every(({ x, y }) =>
    pictures.some(({ left, top, right, bottom }) => x >= left && x <= right && y >= top && y <= bottom),
  );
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
    // Parts that scroll or are dragged may cross the edge.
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

/**
 * Finds controls that lie below others. `judged` has the controls that were already found uncovered on a screen with as
 * many controls. They are skipped, because finding out which control takes a tap is slow.
 */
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
    // A row contains its buttons. A backdrop lies below other controls, or closes the menu above it.
    if (
      holds(display, upper.display) ||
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

/** The visible boxes at which a player may aim: a text's lines, or a picture. */
function targetsIn({ display, window }: Seen): Box[] {
  let boxes: Box[] = [];
  if (display instanceof Label || display instanceof BitmapLabel) boxes = linesOf(display);
  else if (display instanceof Img)
    boxes = [boxOf(display)].filter((box) => Math.min(widthOf(box), heightOf(box)) > ORNAMENT);
  const visible = shared(window, screenBox());
  return boxes
    .filter((box) => areaOf(shared(box, visible)) > areaOf(box) / 2)
    .map((box) => shared(box, visible));
}

/** Finds texts and pictures of a control where a tap in the middle reaches something outside the control. */
function* misledTapsOn(control: DisplayObject, { seen }: Sight): Generator<Fault> {
  for (const [i, part] of seen.entries()) {
    if (part.control !== control) continue;
    for (const box of targetsIn(part)) {
      const taker = app.stage.hit((box.left + box.right) / 2, (box.top + box.bottom) / 2)!;
      // A picture with `pixelHit` lets taps through where it is transparent, but not without a browser.
      if (holds(control, taker) || (taker instanceof Img && taker.pixelHit)) continue;
      const upper = seen.find(({ display }) => display === taker);
      if (upper && (!belongTogether(upper, part) || isOnSheet(upper, part, MENU))) continue;
      if (isCovered(box, picturesAmong(seen.slice(i + 1)))) continue;
      yield fault(
        'misled',
        [part.display, taker],
        (own, other) => `A tap on ${own} reaches ${other} instead of ${pathOf(control)}`,
        box,
      );
    }
  }
}

/** Looks for such taps on all controls. As in `coveredControls`, `judged` has those that need no second look. */
function* misledTaps(sight: Sight, judged: Set<string>): Generator<Fault> {
  const { controls } = sight;
  for (const seen of controls) {
    const situation = `parts of ${pathOf(seen.display)} ${controls.length}`;
    if (judged.has(situation)) continue;
    const faults = [...misledTapsOn(seen.display, sight)];
    // A row that is scrolled out of sight is judged when it comes into view.
    if (!faults.length && spotsOf(seen).length) judged.add(situation);
    yield* faults;
  }
}

/**
 * Buttons of popups about one offer or one thing that the player owns. The walk also opens these popups when there is
 * none, which the game never does.
 */
const WITHOUT_PURPOSE = new Set([
  'AbyssEquipOpenHoleView.btnOpen',
  'CrossBuyBuffView.btnBuy',
  'FamilySLBuyBuffView.btnBuy',
  'GodDessTarotLevelUpView.btn_levelUp',
  'GodDessTarotLevelUpView.btn_oneKeyAdd',
]);

function* deadButtons(sight: Sight): Generator<Fault> {
  for (const seen of sight.seen) {
    const { display } = seen;
    if (!(display instanceof Button)) continue;
    const [middle] = spotsOf(seen);
    if (middle && isDeadAt(display, middle) && !WITHOUT_PURPOSE.has(pathOf(display)))
      yield fault('dead', [display], (path) => `${path} does nothing`, boxOf(display));
  }
}

export const faultsOf = (sight: Sight, judged = new Set<string>()): Fault[] => [
  ...brokenTexts(sight),
  ...misplacedTexts(sight),
  ...coveredControls(sight, judged),
  ...misledTaps(sight, judged),
  ...deadButtons(sight),
];
