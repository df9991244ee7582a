/*
 * Draws puppets from names and checks the results through the engine's own skeleton decoder, so
 * the writing and reading sides are tested together. The names are plain seeds, and the empty one
 * must work too. The last test looks only at the choices behind a figure and draws nothing.
 */
import { expect, it } from 'vitest';
import { decodeSkeleton } from '../../src/engine/skeleton/SkeletonFile.ts';
import { BACKS, BEHINDS, COLLARS, FRINGES, HELDS, LOCKS, lookOf, SKIRTS, SLEEVES } from './look.ts';
import { drawPuppet, drawStill } from './index.ts';

it('gives a whole set for any name, the same one each time', () => {
  const names = ['loading_duihua', 'love_yanhua', 'lamu_small', ''];
  for (const name of names) {
    const { skeleton, atlases } = drawPuppet(name);
    const { slots, animations } = decodeSkeleton(skeleton);
    expect(animations.map((a) => a.name)).toEqual(['idle', 'idle1']);
    // The frames are merged first, because a picture may lie in whichever atlas had room for it.
    const frames = Object.assign({}, ...atlases.map((atlas) => atlas.json.frames)) as object;
    const pictures = slots.flatMap((slot) => slot.pictures.map((picture) => picture.name));
    expect(pictures.filter((picture) => !(picture in frames))).toEqual([]);
    expect(atlases.map((atlas) => atlas.json.pages)).toEqual(atlases.map(() => atlases.length));
  }
  const still = drawStill('lamu');
  expect([still.width, still.height]).toEqual([740, 1000]);
  expect(drawPuppet('lamu').skeleton).toEqual(drawPuppet('lamu').skeleton);
});

it('keeps a player who summons waiting for no longer than a greeting', () => {
  const { animations } = decodeSkeleton(drawPuppet('mingyunnvshen_zhaohuan').skeleton);
  expect(animations.find(({ name }) => name === 'idle')!.duration).toBeLessThan(3000);
});

it('leaves no kind of hair or dress out among ninety goddesses', () => {
  const looks = Array.from({ length: 90 }, (_, i) => lookOf(`lady ${i}x`));
  // Only the text fields of a look are collected, so a kind counts as seen whichever field holds
  // it.
  const seen = new Set(looks.flatMap((l) => Object.values(l).filter((v) => typeof v === 'string')));
  for (const kind of [BACKS, FRINGES, LOCKS, COLLARS, SLEEVES, SKIRTS, BEHINDS, HELDS].flat()) {
    expect(seen).toContain(kind);
  }
});
