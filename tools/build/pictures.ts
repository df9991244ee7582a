import { MaxRectsPacker } from 'maxrects-packer/dist/maxrects-packer.mjs';
import { drawBitmapFont, hasOneSize, pictureSize, type PictureOptions } from '#art/index';
import { addHashed, hashOf, type Files } from './files.ts';

/** A picture that the build has planned. The host draws it when it is requested. */
export interface Drawing {
  width: number;
  height: number;
  pictures: { name: string; x: number; y: number; options: PictureOptions }[];
}

export const isPicture = (text: unknown): text is string =>
  typeof text === 'string' && /^[\w+=.%-]+_(png|jpg)$/.test(text);

/** Number fonts are drawn, too. */
export const isDrawn = (text: unknown): text is string =>
  isPicture(text) || (typeof text === 'string' && /^\w+_fnt$/.test(text));

const isFont = (name: string): boolean => name.endsWith('_fnt');

/** One place in the client or its content that shows a picture or a number font. */
export interface Use {
  name: string;
  /** The feature to which the place belongs, or `common`. */
  feature: string;
  options: PictureOptions;
}

/**
 * Combines the requests of all places that show a picture: the grid that most of them use, or else the largest size. If
 * the drawing program has a fixed size for the picture, that size holds and the layouts stretch it.
 */
export function joinOptions(name: string, requests: PictureOptions[]): PictureOptions {
  const grids = new Map<string, number>();
  for (const { grid } of requests) if (grid) grids.set(grid.join(), (grids.get(grid.join()) ?? 0) + 1);
  const [grid] = [...grids].sort((a, b) => b[1] - a[1])[0] ?? [];
  const area = ({ w = 0, h = 0 }: PictureOptions): number => w * h;
  const [largest] = [...requests].sort((a, b) => area(b) - area(a));
  const rest = Object.assign({}, ...requests) as PictureOptions;
  delete rest.grid;
  delete rest.w;
  delete rest.h;
  if (grid) return { ...rest, grid: grid.split(',').map(Number) as unknown as PictureOptions['grid'] };
  return largest && area(largest) && !hasOneSize(name, rest) ? { ...rest, w: largest.w, h: largest.h } : rest;
}

const sheetSide = 1024;
const smallArea = 256 * 256;
const gap = 2;

/**
 * A picture that at least this many features show goes to the common sheets. Others would make those needlessly large.
 */
const FEATURES_FOR_COMMON = 4;

interface SmallPicture {
  name: string;
  width: number;
  height: number;
  options: PictureOptions;
}

/**
 * Lays pictures out on as few sheets as possible. Stretched pictures get separate sheets, because those are compressed
 * without loss, which would make the other pictures three times as large.
 */
const packed = (pictures: readonly SmallPicture[]) =>
  [false, true].flatMap((isStretched) => {
    const packer = new MaxRectsPacker(sheetSide, sheetSide, gap, {
      smart: true,
      pot: false,
      square: false,
      border: 1,
    });
    for (const { width, height, ...data } of pictures)
      if (!!data.options.grid === isStretched) packer.add(width, height, data);
    return packer.bins;
  });

/**
 * Plans every picture. Small ones are collected on sheets by feature, so that a screen needs few files, and those of
 * several features on shared sheets. `first` names the sheet for each picture that the first screen needs. Returns the
 * paths, and the frame names of each sheet for the resource map.
 */
export function planPictures(
  files: Files,
  drawings: Map<string, Drawing>,
  uses: Use[],
  artHash: string,
  first: ReadonlyMap<string, string> = new Map(),
) {
  const byName = new Map<string, Use[]>();
  for (const use of uses) byName.set(use.name, [...(byName.get(use.name) ?? []), use]);

  const paths: string[] = [];
  const sheets: Record<string, string[]> = {};
  const small = new Map<string, SmallPicture[]>();
  for (const [name, places] of [...byName].sort(([a], [b]) => (a < b ? -1 : 1))) {
    const firstSheet = first.get(name);
    if (isFont(name) && firstSheet) {
      const { width, height } = drawBitmapFont(name).page;
      small.set(firstSheet, [...(small.get(firstSheet) ?? []), { name, width, height, options: {} }]);
      continue;
    }
    if (isFont(name)) {
      paths.push(`assets/fnt/${name.slice(0, -4)}_${artHash}.fnt`);
      continue;
    }
    const options = joinOptions(
      name,
      places.map((place) => place.options),
    );
    const { w: width, h: height } = pictureSize(name, options);
    const features = new Set(places.map((place) => place.feature));
    const joint = features.size < FEATURES_FOR_COMMON ? 'shared' : 'common';
    const feature = features.size === 1 ? places[0]!.feature : joint;
    // The first screen's bars are as wide as the screen, too large for a usual sheet. They are still put on its sheets,
    // because without them the main screen would be incomplete while the field is loading.
    const [largest, longest] = firstSheet ? [2 * smallArea, sheetSide - 2 * gap] : [smallArea, sheetSide / 2];
    if (width * height <= largest && Math.max(width, height) <= longest) {
      const group = firstSheet ?? feature;
      small.set(group, [...(small.get(group) ?? []), { name, width, height, options }]);
      continue;
    }
    const drawing = { width, height, pictures: [{ name, x: 0, y: 0, options }] };
    const [, stem, extension] = /^(.+)_(\w+)$/.exec(name)!;
    const path = `assets/ui/${feature}/${stem}_${hashOf(JSON.stringify(drawing), artHash)}.${extension}`;
    drawings.set(path, drawing);
    paths.push(path);
  }

  for (const [feature, pictures] of small) {
    pictures.sort((one, two) => two.height - one.height);
    packed(pictures).forEach((bin, index) => {
      const sheet = `sheet${index || ''}_${feature}`;
      const frames: Record<string, object> = {};
      const drawing: Drawing = { width: bin.width, height: bin.height, pictures: [] };
      for (const { x, y, width: w, height: h, data } of bin.rects) {
        frames[data.name] = { x, y, w, h, offX: 0, offY: 0, sourceW: w, sourceH: h };
        drawing.pictures.push({ x, y, ...data });
      }
      const fonts = drawing.pictures
        .filter(({ name }) => isFont(name))
        .map(({ name }) => [name, drawBitmapFont(name).fnt]);
      const hash = hashOf(JSON.stringify(drawing), artHash);
      const image = `${sheet}_${hash}.png`;
      const data = {
        file: image,
        frames,
        ...(fonts.length ? { fonts: Object.fromEntries(fonts) as object } : {}),
      };
      drawings.set(`assets/ui/${image}`, drawing);
      paths.push(addHashed(files, `assets/ui/${sheet}.json`, JSON.stringify(data), hash));
      sheets[sheet] = Object.keys(frames);
    });
  }
  return { paths, sheets };
}
