/*
 * Checks how `GlyphPages` hands out room and reuses it, with pages that draw nothing. Each test
 * goes on until the pages are full, as only then are places reused. A place counts as shown while
 * `holders` is above 0; `take` leaves that count alone, so the tests raise it themselves.
 */
import { TextureSource } from 'pixi.js';
import { expect, test } from 'vitest';
import { GlyphPages, type Place } from './GlyphPages.ts';

const newPage = (size: number) => ({
  source: new TextureSource({ width: size, height: size }),
  draw: () => {},
  destroy: () => {},
});

/** Room for 16 places of 16 by 16. */
function fullPages() {
  const pages = new GlyphPages(32, 4, newPage);
  const list = new Map<string, Place>();
  // Rounded up to 16 by 16, four fit on each of the four pages.
  const places = Array.from({ length: 16 }, (_, i) => pages.take(15, 14, list, String(i))!);
  for (const place of places) place.holders++;
  return { pages, list, places };
}

test('no two letters ever share room', () => {
  const pages = new GlyphPages(64, 2, newPage);
  const list = new Map<string, Place>();
  const taken: Place[] = [];
  for (let i = 0, place; (place = pages.take(5 + ((i * 7) % 20), 5 + ((i * 5) % 13), list, `${i}`)); i++) {
    for (const { page, x, y, width, height } of taken) {
      const apart =
        page !== place.page ||
        place.x >= x + width ||
        x >= place.x + place.width ||
        place.y >= y + height ||
        y >= place.y + place.height;
      expect(apart).toBe(true);
    }
    // An unheld place could be handed out again, and the loop ends only when `take` finds none.
    place.holders++;
    taken.push(place);
  }
  expect(taken.length).toBeGreaterThan(20);
});

test('the letter that was unused for longest makes room, and never one that is shown', () => {
  const { pages, list, places } = fullPages();
  expect(pages.take(16, 16, list, 'new')).toBeNull();
  pages.letGo(places[7]!);
  pages.letGo(places[3]!);
  const place = pages.take(16, 16, list, 'new')!;
  expect(place).toBe(places[7]);
  place.holders++;
  expect([list.get('new'), list.has('7'), list.has('3')]).toEqual([places[7], false, true]);
  // One just drawn is not the next to go, though no text holds it yet.
  places[0]!.holders--;
  // Its `used` is still 1, against 18 for place 3. Taking it raises that to 20, so place 1 goes
  // next.
  expect(pages.take(16, 16, list, 'a')).toBe(places[0]);
  places[1]!.holders--;
  expect(pages.take(16, 16, list, 'b')).toBe(places[1]);
  // Another size takes a larger place rather than none.
  expect(pages.take(9, 9, list, 'small')).toBe(places[3]);
  // Rounded up to 20 by 12, it is wider than any place.
  expect(pages.take(17, 9, list, 'wide')).toBeNull();
});
