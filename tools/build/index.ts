import type { Content } from '#host/Content';
import type { GameVars } from '../../src/pub/app/gameVars.ts';
import { everyFile, read } from '../gen/files.ts';
import { generate, writeOwnTexts } from '../gen/index.ts';
import { bundleInSteps, bundleLibrary, bundlePackage } from './bundle.ts';
import { findSkinFaults } from './checkSkins.ts';
import { splitTexts, tablesOf } from './content.ts';
import { addHashed, hashOf, type Files } from './files.ts';
import { patternsOf, type Patterns } from './patterns.ts';
import type { Drawing } from './pictures.ts';
import { addLoginResources, addMainResources } from './resources.ts';
import { readSkins } from './skins.ts';

/** All files of the content server, and what the page has to know about them. */
export interface Site {
  files: Files;
  /** Planned pictures by their addresses. Each is drawn when it is requested. */
  drawings: Map<string, Drawing>;
  patterns: Patterns;
  /**
   * Changes with the drawing program and with the way pictures are encoded. It is part of the addresses of drawn files.
   */
  artHash: string;
  /** Scripts of the page in the order of loading. */
  scripts: string[];
  /** The script that shows single screens instead of the game. */
  stand: string;
  /** The channel's script, which is one of `scripts`, and the script that replaces it for other channels. */
  channel: string;
  otherChannels: string;
  /** The settings that name built files. */
  vars: GameVars;
  /** The client's version, which the game server has to send at the login. */
  version: string;
}

const nameOf = (path: string): string => path.slice(path.lastIndexOf('/') + 1);

const EFFECTS_OF_SKILLS = { first: 9000, last: 9099 };

/**
 * Folders whose files are in no resource map. The client adds the hash to the folder's name, and the browser then
 * caches the files for good.
 */
function drawnFolders(content: Record<string, Content>): string[] {
  const { map = [], resBody = [] } = tablesOf(content) as Record<
    string,
    { res?: number; resMenu?: string }[]
  >;
  const folders = ['db', 'db_fanyi', 'effect', 'body', 'fabao'];
  for (const { res } of map) folders.push(`map/${res}`);
  for (const { resMenu } of resBody) folders.push(resMenu!);
  for (let id = EFFECTS_OF_SKILLS.first; id <= EFFECTS_OF_SKILLS.last; id++) folders.push(`skills/${id}`);
  return [...new Set(folders)];
}

/**
 * Builds the client and plans all content; nothing is drawn yet. A process that runs the TypeScript sources itself
 * passes `withScripts: false`.
 */
export async function build({ withScripts = true } = {}): Promise<Site> {
  const index = generate();
  const { version } = JSON.parse(read('package.json')) as { version: string };
  const key = version.split('.', 2).join('_');
  const artHash = hashOf(...everyFile('art').map(read));
  const site: Site = {
    files: new Map(),
    drawings: new Map(),
    patterns: () => ({}),
    artHash,
    scripts: [],
    stand: '',
    channel: '',
    otherChannels: '',
    vars: {},
    version,
  };
  const { files } = site;
  const { content } = (await import('../../.gen/content.ts')) as { content: Record<string, Content> };
  writeOwnTexts(splitTexts(content).own);

  const script = (input: string, path: string, name: string) =>
    withScripts ? bundlePackage(files, { input, path, name }) : Promise.resolve('');
  const [scripts, mainScript, stand, otherChannels, loginSkins, mainSkins] = await Promise.all([
    Promise.all([
      script('./src/gameapi/index.ts', 'gameapi/ud_sdk.js', 'ud'),
      script('./src/plts/local/index.ts', 'plts/local/plt.js', 'plt'),
      withScripts ? bundleLibrary(files, './tools/build/publish.ts', 'pub') : Promise.resolve([]),
      script('./.gen/qufu.ts', 'qufu/qufu.js', 'zev'),
    ]),
    withScripts ? bundleInSteps(files, { input: './.gen/main.ts', path: `vers/${key}/main/main.js` }) : '',
    script('./host/stand/index.ts', 'host/stand.js', 'stand'),
    script('./src/plts/standIn/index.ts', 'host/channels.js', 'plt'),
    readSkins('qufuSkins'),
    readSkins('mainSkins'),
  ]);
  site.scripts = scripts.flat();
  site.stand = stand;
  site.channel = scripts[1];
  site.otherChannels = otherChannels;
  site.patterns = patternsOf(content);

  const placeOf = (skin: string): string => index.skins.get(skin) ?? '';
  const classes = new Set([...index.kinds, ...index.classes.keys()]);
  const faults = findSkinFaults({ skins: { ...loginSkins, ...mainSkins }, classes, placeOf });
  if (faults.length) throw new Error(faults.join('\n'));

  const versions = {
    avatarres: Object.fromEntries(drawnFolders(content).map((folder) => [folder, artHash])),
  };
  const add = (path: string, value: unknown): string => nameOf(addHashed(files, path, JSON.stringify(value)));
  // A page that isn't a release (`?isFlag=0`) requests the login's layouts by this name.
  files.set('res/qufuResource/gameUi.json', JSON.stringify(loginSkins));
  site.vars = {
    verName: key,
    version: key,
    resQufuVerName: addLoginResources(site, content, loginSkins, placeOf),
    qufuThemeVerJs: add(`vers/${key}/qufu/gameUi.json`, loginSkins),
    versions: {
      [key]: {
        version: key,
        main_ver: nameOf(mainScript),
        resVerName: addMainResources(site, content, mainSkins, placeOf),
        themeVersJs: add(`vers/${key}/main/layouts.json`, mainSkins),
        version_file: add('res/version.json', versions),
      },
    },
  };
  return site;
}
