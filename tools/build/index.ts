import type { Content } from '../../host/Content.ts';
import { layoutFile } from '../../src/protocol/layoutFile.ts';
import type { GameVars } from '../../src/pub/app/gameVars.ts';
import { everyFile, read } from '../gen/files.ts';
import { generate, skinPlaces } from '../gen/index.ts';
import { bundleLibrary, bundlePackage } from './bundle.ts';
import { gather, packTables } from './content.ts';
import { addHashed, hashOf, type Files } from './files.ts';
import { planPictures, type Drawing, type Use } from './pictures.ts';
import { resourceMap } from './resourceMap.ts';
import { readSkins } from './skins.ts';
import { picturesInCode, picturesInContent, picturesInSkins } from './uses.ts';

/** Everything that the content server holds, and what the page has to know of it. */
export interface Site {
  files: Files;
  /** Pictures by address, drawn when they are asked for. */
  drawings: Map<string, Drawing>;
  /** Changes with the drawing program; it stands in the addresses of drawn files. */
  artHash: string;
  /** Scripts of the page in the order of loading. */
  scripts: string[];
  /** The settings that name files. */
  vars: GameVars;
  /** The client's version, as the game server has to name it. */
  version: string;
}

const json = (value: unknown): string => JSON.stringify(value);
/** `config/netParam_3e959ab4.json` is the resource `netParam_json`. */
const keyOf = (path: string): string => path.replace(/^(?:.*\/)?([^/]+)_[0-9a-f]{8}\.(\w+)$/, '$1_$2');

/** What one package reads through its resource map: its own files and its pictures. Returns the map's name. */
function addResources(
  site: Site,
  folder: string,
  own: Record<string, string | Uint8Array>,
  uses: Use[],
): string {
  const files: Files = new Map();
  const drawings: Site['drawings'] = new Map();
  const config = Object.entries(own).map(([path, content]) => addHashed(files, path, content));
  const { paths, sheets } = planPictures(files, drawings, uses, site.artHash);
  const preload = [...config, ...paths.filter((path) => path.endsWith('.json'))].map(keyOf);
  const map = resourceMap([...config, ...paths], sheets, { preload });
  for (const [path, content] of files) site.files.set(`${folder}/${path}`, content);
  for (const [path, drawing] of drawings) site.drawings.set(`${folder}/${path}`, drawing);
  return addHashed(site.files, `${folder}/res.json`, json(map)).slice(folder.length + 1);
}

const configFiles = (files: Record<string, unknown>): Record<string, string> =>
  Object.fromEntries(Object.entries(files).map(([name, value]) => [`config/${name}.json`, json(value)]));

/** Builds the client and plans all content; nothing is drawn yet. */
export async function build(): Promise<Site> {
  generate();
  const { version } = JSON.parse(read('package.json')) as { version: string };
  const key = version.split('.', 2).join('_');
  const artHash = hashOf(...everyFile('host/art').map(read));
  const site: Site = { files: new Map(), drawings: new Map(), artHash, scripts: [], vars: {}, version };
  const { files } = site;

  const script = (input: string, path: string, name: string) => bundlePackage(files, { input, path, name });
  const [scripts, mainScript, loginSkins, mainSkins, { content }] = await Promise.all([
    Promise.all([
      script('./src/gameapi/index.ts', 'gameapi/ud_sdk.js', 'ud'),
      script('./src/plts/local/index.ts', 'plts/local/plt.js', 'plt'),
      bundleLibrary(files, './tools/build/publish.ts', 'pub'),
      script('./.gen/qufu.ts', 'qufu/qufu.js', 'zev'),
    ]),
    script('./.gen/main.ts', `vers/${key}/main/main.js`, 'zev'),
    readSkins('qufuSkins'),
    readSkins('mainSkins'),
    import('../../.gen/content.ts') as Promise<{ content: Record<string, Content> }>,
  ]);
  site.scripts = scripts.flat();

  const places = skinPlaces();
  const fileOf = (skin: string): string => places.get(skin) ?? '';
  const login = addResources(
    site,
    'res/qufuResource',
    {
      ...configFiles({ lanJson: gather(content, 'loginTexts'), ...gather(content, 'loginFiles') }),
      'config/netParam.json': json(layoutFile(['login'])),
    },
    [...picturesInSkins(loginSkins, fileOf), ...picturesInCode(['src/qufu', 'src/pub'])],
  );
  const main = addResources(
    site,
    'res/mainResource',
    {
      ...configFiles({ lanJson: gather(content, 'texts'), ...gather(content, 'files') }),
      'config/netParam.json': json(layoutFile()),
      'config/config.zzp': packTables(content),
    },
    [...picturesInSkins(mainSkins, fileOf), ...picturesInCode(['src/main']), ...picturesInContent(content)],
  );
  for (const [id, text] of Object.entries(gather(content, 'longTexts'))) {
    files.set(`res/mainResource/config/longText/${id}.json`, text);
  }
  const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1);
  const record = {
    version: key,
    main_ver: nameOf(mainScript),
    resVerName: main,
    themeVersJs: nameOf(addHashed(files, `vers/${key}/main/layouts.json`, json(mainSkins))),
    version_file: nameOf(addHashed(files, 'res/version.json', json(versionTable(artHash)))),
  };
  site.vars = {
    verName: key,
    version: key,
    versions: { [key]: record },
    resQufuVerName: login,
    qufuThemeVerJs: nameOf(addHashed(files, `vers/${key}/qufu/gameUi.json`, json(loginSkins))),
  };
  return site;
}

/** Hashed folders of what has no resource map: the client puts the hash behind the folder's name. */
const versionTable = (hash: string): Record<string, Record<string, string>> => ({
  avatarres: Object.fromEntries(['db', 'db_fanyi', 'effect'].map((folder) => [folder, hash])),
});
