import { type Container, type DisplayObject, Ev, findClass } from '#engine';

interface Choice extends DisplayObject {
  setData(values: readonly string[]): void;
  img_txtBg: DisplayObject;
}

/**
 * Does for the gallery what a layout can't describe, by the names of parts: `calls` lists methods to call with their
 * arguments, "pressed" holds a part down, "init" starts a tab bar, and "cards" adds some cards to a group.
 */
export function act(part: DisplayObject): void {
  const { stage } = part;
  if (!stage) return;
  const { calls = {} } = part as { calls?: Readonly<Record<string, readonly unknown[]>> };
  for (const [method, args] of Object.entries(calls)) {
    (part as unknown as Record<string, (...given: readonly unknown[]) => void>)[method]!(...args);
  }
  if (part.name === 'pressed') {
    const { x, y } = part.localToGlobal(part.width / 2, part.height / 2);
    stage.touch.begin(x, y, part.hashCode);
  }
  if (part.name === 'init') (part as DisplayObject & { init(): void }).init();
  if (part.name === 'cards') dealCards(part as Container);
  if ('setData' in part && 'img_txtBg' in part) {
    const choice = part as Choice;
    choice.setData(['力量套装', '敏捷套装', '智慧套装', '全能']);
    if (part.name === 'open') choice.img_txtBg.post(Ev.TAP);
  }
  // A copy of the list, because an open drop-down list moves in front of its neighbours.
  for (const child of ((part as Partial<Container>).children ?? []).slice()) act(child);
}

function dealCards(contain: Container): void {
  const Turns = findClass('CardTurnsControl') as new (options: object) => object;
  const turns = new Turns({ itemCls: findClass('GridItemView'), showNum: 5, itemW: 90, itemH: 108, contain });
  Object.assign(turns, { data: [1001, 1003, 1006, 1009, 1010, 1013], selectIndex: 2 });
}
