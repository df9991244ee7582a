import type { TabBtn } from './TabBtn.ts';

interface Home {
  x: number;
  y: number;
}
/** Where the layout put each tab: the bar keeps its look, however often tabs come and go. */
const homes = new WeakMap<TabBtn, Home>();

/**
 * Lays the visible tabs out without holes, in the order and direction of their layout: side by side, or one below the
 * other. They stand as far apart as there, or `gap` pixels.
 */
export function packTabs(tabs: readonly TabBtn[], gap?: number): void {
  for (const tab of tabs) if (!homes.has(tab)) homes.set(tab, { x: tab.x, y: tab.y });
  const home = (tab: TabBtn): Home => homes.get(tab)!;
  const [first] = tabs;
  if (!first || tabs.length < 2) return;
  const spread = (axis: 'x' | 'y'): number =>
    Math.max(...tabs.map((tab) => Math.abs(home(tab)[axis] - home(first)[axis])));
  const axis = spread('y') > spread('x') ? 'y' : 'x';
  const size = (tab: TabBtn): number => (axis === 'x' ? tab.width * tab.scaleX : tab.height * tab.scaleY);
  const ordered = [...tabs].sort((a, b) => home(a)[axis] - home(b)[axis]);
  const [one, two] = ordered as [TabBtn, TabBtn];
  const between = gap ?? home(two)[axis] - home(one)[axis] - size(one);
  let at = home(one)[axis];
  for (const tab of ordered) {
    // Hidden tabs lie at the start, where they don't make the bar longer.
    tab[axis] = tab.visible ? at : home(one)[axis];
    if (!tab.visible) continue;
    at += size(tab) + between;
  }
}
