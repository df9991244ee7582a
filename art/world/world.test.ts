/*
 * Draws real clips and maps, and checks their pixels and numbers rather than comparing them with
 * stored pictures. The clip tests start from a small plan with known colours, where each cut can
 * be calculated, and go on to the planned figures and to paths with unusual names. The map tests
 * compare tiles with a view across their seam, and look up points in the grid of walkable cells.
 * Grid and points come from separate functions, so a change to one of them can show up here as a
 * blocked place.
 */
import { describe, expect, it } from 'vitest';
import { makeClip } from './clip.ts';
import { planFigure } from './figures.ts';
import { drawView } from './field/map.ts';
import { WAR_POSTS } from './field/plans.ts';
import { THEMES } from './field/themes.ts';
import { drawClip, drawMapTile, mapGrid, mapPoints } from './index.ts';
import { readPath, RESOURCE_RANGES } from './resource.ts';

/**
 * The result has four bytes for each pixel: red, green, blue and alpha. Without a rectangle, it
 * covers the whole canvas.
 */
const pixelsOf = (
  canvas: ReturnType<typeof drawMapTile>,
  x = 0,
  y = 0,
  w = canvas.width,
  h = canvas.height,
) => canvas.getContext('2d').getImageData(x, y, w, h).data;

describe('frame animations', () => {
  it('cut each frame to what it shows and say where that belongs', () => {
    const { data, atlas } = makeClip({
      frames: 3,
      speed: 12,
      bounds: [-20, -30, 20, 10],
      draw(ctx, frame) {
        ctx.fillStyle = ['#ff0000', '#00ff00', '#0000ff'][frame]!;
        // The second frame reaches beyond its bounds, and must not appear in its neighbours.
        ctx.fillRect(frame === 1 ? -60 : frame * 4, -25, frame === 1 ? 120 : 10, 6);
      },
    });
    const frames = [0, 1, 2].map((i) => data.sub.slice(i * 7, i * 7 + 7) as [number, number, number, number]);
    // Leaves out the position in the atlas, which may change freely. The second frame is drawn
    // from -60 to 60, but its bounds cut it to -20 to 20, hence the width of 40. The third starts
    // at 2 * 4 = 8.
    expect(frames.map(([n, , , ...rest]) => [n, ...rest])).toEqual([
      [6, 10, 6, 0, -25],
      [6, 40, 6, -20, -25],
      [6, 10, 6, 8, -25],
    ]);
    // The index of a frame is also that of its colour channel: red for 0, green for 1, blue for 2.
    // Thus `p + i` checks that each cut-out is filled with its own colour.
    frames.forEach(([, x, y, w], i) => {
      const inside = pixelsOf(atlas, x, y, w, 6);
      for (let p = 0; p < inside.length; p += 4) expect(inside[p + i]).toBe(255);
      // There has to be a transparent rim, so that a scaled texture doesn't show its neighbour.
      const rim = [...pixelsOf(atlas, x - 1, y - 1, w + 2, 1), ...pixelsOf(atlas, x - 1, y + 6, w + 2, 1)];
      expect(Math.max(...rim)).toBe(0);
    });
  });

  // One above the start of a range lies safely within it, such as 201 for a goddess.
  const kinds = RESOURCE_RANGES.map(([from, kind]) => [kind, from + 1] as const);
  it.each([...kinds, ['tombstone', 1999], ['beast', 501], ['ghost', 502]] as const)(
    'show a %s in every action',
    (kind, id) => {
      for (const action of ['stand', 'stand1', 'move', 'act', 'act0', 'act1', 'act2', 'die']) {
        // The folder `any` names no kind, so the number has to decide. The remainder spreads the
        // samples over the five directions: 501 is seen from 1, and 1999 from 4.
        const name = readPath(`avatarres/any/${id}/${id}_${action}_${id % 5}`);
        if (name.is !== 'figure') throw new Error('Not a figure');
        const plan = planFigure(name);
        // Draws just the last frame, by passing its number whatever frame makeClip asks for. For
        // `die`, this is what remains at the end: weapons and wings are gone by then, which leaves
        // a clip of a single pixel.
        const last = makeClip({ ...plan, frames: 1, draw: (ctx) => plan.draw(ctx, plan.frames - 1) });
        const [, , , w, h] = last.data.sub as [number, number, number, number, number];
        const shed = action === 'die' && (kind === 'weapon' || kind === 'wings');
        if (shed) expect([w, h]).toEqual([1, 1]);
        else expect(Math.min(w, h), `${action} of ${id}`).toBeGreaterThan(12);
      }
    },
  );

  it.each([
    'effect/us_sj1',
    'effect/DPSeffect',
    'skills/2081/2081_act_0',
    'effect/Speedup_stand_3',
    'effect/未知',
    'x',
    '',
  ])('exist for "%s"', (path) => {
    const { data, atlas } = drawClip(`avatarres/${path}`);
    // More than seven numbers mean at least two frames, so that even an unknown name gives
    // something that moves.
    expect(data.sub.length).toBeGreaterThan(7);
    for (let i = 0; i < data.sub.length; i += 7) {
      const [n, x, y, w, h] = data.sub.slice(i) as [number, number, number, number, number];
      expect(n).toBe(6);
      expect(x + w <= atlas.width && y + h <= atlas.height).toBe(true);
    }
  });
});

describe('maps', () => {
  it('are the same picture however they are cut', () => {
    // The view starts at 768 and the tiles meet at 1024, so the seam runs through its middle.
    const across = drawView(3, { x: 768, y: 256, w: 512, h: 512, step: 1 }, 2);
    const [left, right] = [drawMapTile(3, 1, 0), drawMapTile(3, 2, 0)];
    for (const [tile, from, to] of [
      [left, 256, 0],
      [right, 0, 256],
    ] as const) {
      // Both rectangles show the same part of the map. For the left tile, which starts at 512, x
      // 256 is 768 on the map, where the view has its 0.
      const a = pixelsOf(tile, from, 256, 256, 256);
      const b = pixelsOf(across, to, 0, 256, 256);
      // The soft edges of clipped shapes may differ slightly. A missing plant would differ much more.
      let most = 0;
      for (let i = 0; i < a.length; i++) most = Math.max(most, Math.abs(a[i]! - b[i]!));
      expect(most).toBeLessThan(40);
    }
  });

  // oxfmt-ignore
  it.each([
    ['guildWar-1', [[3829, 1938], [4166, 1760], [4655, 1500], ...WAR_POSTS.map(({ x, y }) => [x * 64, y * 64])]],
    ['house-1', [[1607, 1367], [1472, 1138], [864, 739], [1380, 601], [1107, 1311], [1353, 1521], [2084, 1309], [1790, 1520]]],
  ])('%s is open where its screen puts things', (id, places) => {
    const { cols, walkable } = mapGrid(id);
    // Cells are 64 pixels wide and stored row by row. The point 1607, 1367 is in column 25 of row
    // 21. Filtering for blocked places makes a failure list all of them at once.
    expect(places.filter(([x, y]) => !walkable[(y! >> 6) * cols + (x! >> 6)])).toEqual([]);
  });

  it('lead from the entrance to every place of a fight', () => {
    for (const id of [
      ...Array(24).keys(),
      10001,
      'house',
      ...Object.keys(THEMES).flatMap((ground) => [`${ground}-7`, `${ground}-601`]),
    ]) {
      const { cols, rows, walkable } = mapGrid(id);
      expect(walkable).toHaveLength(cols * rows);
      const { born, monsters, boss, door } = mapPoints(id);
      for (const { x, y } of [born, ...monsters, boss, door])
        expect(walkable[Math.floor(y / 64) * cols + Math.floor(x / 64)], `${id}: ${x}, ${y}`).toBe(true);
    }
  });
});
