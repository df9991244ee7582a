/*
 * Turns a requested path into a drawing job and the one file of its result that is wanted.
 * Pictures planned by the build are looked up first, then names ending in _png or _jpg are planned
 * on the spot, and the remaining paths go through a table of patterns. Painter caches and runs
 * what comes out.
 */
import type { Site } from '../../tools/build/index.ts';
import type { Drawing } from '../../tools/build/pictures.ts';
import { pictureSize, type PictureOptions } from '../index.ts';
import type { Job } from './jobs.ts';

export interface Wanted {
  job: Job;
  /** Which of the job's files is requested. */
  file: string;
}

/**
 * The file has to equal the job's kind, because runJob names its only file after that kind.
 */
const pictures = (drawing: Drawing, kind: string): Wanted => ({
  job: { is: 'pictures', drawing, kind: kind === 'jpg' ? 'jpg' : 'png' },
  file: kind,
});

function plan(name: string, options: PictureOptions): Drawing {
  const { w, h } = pictureSize(name, options);
  return { width: w, height: h, pictures: [{ name, x: 0, y: 0, options }] };
}

const PICTURE = /([\w+%-]+_(png|jpg))$/;

/**
 * The first match wins, so special patterns stand before general ones: the clip pattern would also
 * take the puppet, still and map files under avatarres.
 */
const rules: [RegExp, (...parts: string[]) => Wanted][] = [
  [
    /^avatarres\/db(?:_fanyi)?\/([^/]+)_ske\.\w+$/,
    (name) => ({ job: { is: 'puppet', name }, file: 'dbbin' }),
  ],
  [/^avatarres\/db(?:_fanyi)?\/([^/]+)_dbimg\.png$/, (name) => ({ job: { is: 'still', name }, file: 'png' })],
  [
    /^avatarres\/db(?:_fanyi)?\/([^/]+)_tex(?:_(\d))?\.(json|png)$/,
    (name, page, kind) => ({ job: { is: 'puppet', name }, file: `${page || 0}.${kind}` }),
  ],
  [/^avatarres\/map\/([^/]+)\/overview\.jpg$/, (map) => ({ job: { is: 'overview', map }, file: 'jpg' })],
  [
    /^avatarres\/map\/([^/]+)\/(?:[^/]+_)?(\d+)_(\d+)\.jpg$/,
    (map, row, column) => ({
      job: { is: 'tile', map, row: Number(row), column: Number(column) },
      file: 'jpg',
    }),
  ],
  [/^(avatarres\/.+)\.(json|png)$/, (path, file) => ({ job: { is: 'clip', path }, file })],
  [/([^/]+)[._](mp3)$/, (name, file) => ({ job: { is: 'sound', name }, file })],
  [/([^/]+)[._](fnt)$/, (name, file) => ({ job: { is: 'font', name }, file })],
  // The picture of a bitmap font, which its description names.
  [/([^/]+)\.png$/, (name) => ({ job: { is: 'font', name }, file: 'png' })],
];

/**
 * Finds out what to draw for an address. The build lists planned pictures. All others follow from their names, so that
 * every picture that the client requests exists.
 */
export function findDrawing(
  path: string,
  { drawings, patterns, artHash }: Pick<Site, 'drawings' | 'patterns' | 'artHash'>,
): Wanted | undefined {
  // Planned pictures are looked up by the full path, before the hash is removed.
  const drawing = drawings.get(path);
  if (drawing) return pictures(drawing, path.slice(-3));
  const plain = path.replaceAll(`_${artHash}`, '');
  const [, name, kind] = PICTURE.exec(plain) ?? [];
  if (name) return pictures(plan(name, patterns(name)), kind!);
  for (const [pattern, make] of rules) {
    const match = pattern.exec(plain);
    // A group that took no part in the match is undefined and becomes an empty string. For
    // x_tex.png the page is thus empty and the file is 0.png, while x_tex_1.json gives 1.json.
    if (match) return make(...match.slice(1).map((part) => part ?? ''));
  }
  return undefined;
}
