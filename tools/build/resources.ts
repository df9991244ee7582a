import type { Content } from '#host/Content';
import { layoutFile } from '#protocol/layoutFile';
import type { SheetData } from '../../src/engine/res/SpriteSheet.ts';
import type { MergedSheet } from '../../src/pub/res/processors.ts';
import { gather, packTables, splitTexts } from './content.ts';
import { read } from '../gen/files.ts';
import { addHashed, type Files } from './files.ts';
import type { Site } from './index.ts';
import { planPictures, type Use } from './pictures.ts';
import { resourceMap } from './resourceMap.ts';
import type { Skins } from './skins.ts';
import { picturesInCode, picturesInContent, picturesInSkins } from './uses.ts';

type Own = Record<string, string | Uint8Array>;
type Modules = Record<string, Content>;
type PlaceOf = (skin: string) => string;

/** `config/netParam_3e959ab4.json` is the resource `netParam_json`. */
const keyOf = (path: string): string => path.replace(/^(?:.*\/)?([^/]+)_[0-9a-f]{8}\.(\w+)$/, '$1_$2');

/**
 * The sheets for pictures that the main screen shows at the start, whichever feature they belong to.
 * `npm run bench -- pictures` updates the list. The digits of fights have a sheet of their own, which is loaded a
 * moment later.
 */
const firstSheets = new Map<string, string>();
for (const name of JSON.parse(read('tools/build/firstPictures.json')) as string[])
  firstSheets.set(name, 'first');
firstSheets.set('js_numb_fnt', 'first');
for (const font of 'zd_numb zd_numb1 fight_hurt fight_self fight_crit fight_cure fight_miss'.split(' '))
  firstSheets.set(`${font}_fnt`, 'fight');
const EARLY_SHEETS = /\/sheet\d*_(first|fight|reconnect)_[0-9a-f]{8}\.json$/;
const FIGHT_SHEETS = /\/sheet\d*_fight_/;
const ALL_SHEETS = /\.json$/;

/** A sheet's description in the form in which resource maps contain it: a list of numbers for each frame. */
function merged(description: string | Uint8Array): MergedSheet {
  const { frames, ...rest } = JSON.parse(String(description)) as SheetData;
  const numbers = Object.entries(frames).map(
    ([name, { x, y, w, h, offX = 0, offY = 0, sourceW = w, sourceH = h }]) => [
      name,
      [x, y, w, h, offX, offY, sourceW, sourceH],
    ],
  );
  return { ...rest, frames: Object.fromEntries(numbers) as MergedSheet['frames'] };
}

/**
 * Adds the files and pictures that one package finds through its resource map. Sheets that match `early` are loaded
 * before the package starts, except those of fights, which follow right after. All others are loaded when a screen
 * needs them. Returns the map's file name.
 */
function addPackage(
  site: Site,
  folder: string,
  own: Own,
  uses: Use[],
  early: RegExp,
  first?: ReadonlyMap<string, string>,
): string {
  const files: Files = new Map();
  const drawings: Site['drawings'] = new Map();
  const config = Object.entries(own).map(([path, content]) => addHashed(files, path, content));
  const byPattern = uses.map((use) => ({ ...use, options: site.patterns(use.name) }));
  const { paths, sheets } = planPictures(files, drawings, [...byPattern, ...uses], site.artHash, first);
  const earlySheets = paths.filter((path) => early.test(path));
  const fight = earlySheets.filter((path) => FIGHT_SHEETS.test(path));
  const preload = [...config, ...earlySheets.filter((path) => !fight.includes(path))];
  const groups = { preload: preload.map(keyOf), ...(fight.length ? { fight: fight.map(keyOf) } : {}) };
  const map = {
    ...resourceMap([...config, ...paths], sheets, groups),
    mergedSheets: Object.fromEntries(
      earlySheets.map((path) => [`$${keyOf(path)}`, merged(files.get(path)!)]),
    ),
  };
  for (const [path, content] of files) site.files.set(`${folder}/${path}`, content);
  for (const [path, drawing] of drawings) site.drawings.set(`${folder}/${path}`, drawing);
  return addHashed(site.files, `${folder}/res.json`, JSON.stringify(map)).slice(folder.length + 1);
}

const jsonFiles = (files: Record<string, unknown>): Own =>
  Object.fromEntries(
    Object.entries(files).map(([name, value]) => [`config/${name}.json`, JSON.stringify(value)]),
  );

export function addLoginResources(site: Site, content: Modules, skins: Skins, placeOf: PlaceOf): string {
  const lanJson = gather(content, 'loginTexts');
  const netParam = layoutFile(['login']);
  return addPackage(
    site,
    'res/qufuResource',
    jsonFiles({ lanJson, netParam, ...gather(content, 'loginFiles') }),
    [...picturesInSkins(skins, placeOf), ...picturesInCode(['src/qufu', 'src/pub'])],
    ALL_SHEETS,
  );
}

export function addMainResources(site: Site, content: Modules, skins: Skins, placeOf: PlaceOf): string {
  const folder = 'res/mainResource';
  for (const [id, text] of Object.entries(gather(content, 'longTexts'))) {
    site.files.set(`${folder}/config/longText/${id}.json`, text);
  }
  const files = jsonFiles({
    lanJson: splitTexts(content).numbered,
    netParam: layoutFile(),
    ...gather(content, 'files'),
  });
  return addPackage(
    site,
    folder,
    { ...files, 'config/config.zzp': packTables(content, site.version) },
    [
      ...picturesInSkins(skins, placeOf),
      ...picturesInCode(['src/main']),
      ...picturesInContent(content),
      // The code puts some of these names together at run time, so they are found nowhere else.
      ...[...firstSheets.keys()].map((name) => ({ name, feature: 'main', options: {} })),
    ],
    EARLY_SHEETS,
    firstSheets,
  );
}
