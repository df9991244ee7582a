/*
 * Checks how resource maps are expanded, addresses are built, files are stored locally, stage
 * sizes are calculated and devices are recognised. Settings come from the global js_gameVars,
 * which is replaced before each test and put back afterwards. The merged sheets and the database
 * handle are shared by the whole module, so tests that set the handle reset it in a finally block.
 */
import { newTable, type ResourceItem } from '#engine';
import { strToU8, zlibSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DBUtils, type FileRecord } from './DBUtils.ts';
import { __tempCache, BinaryProcessor, JsonProcessor, TextProcessor } from './processors.ts';
import { transResourceMap } from './transResourceMap.ts';
import { UDSceneAdapter, UDSceneAdapterWX } from './UDSceneAdapter.ts';
import { UserAgent } from './UserAgent.ts';
import { VersionController } from './VersionController.ts';

let vars: typeof js_gameVars;
beforeEach(() => {
  vars = globalThis.js_gameVars;
  globalThis.js_gameVars = {};
});
afterEach(() => {
  globalThis.js_gameVars = vars;
  vi.restoreAllMocks();
});

test('a compact map gives files and two further names for each frame', () => {
  const aliases = newTable<string>();
  const files = newTable<ResourceItem>();
  const { resources: list, ...rest } = transResourceMap(
    {
      groups: [],
      resources: {
        'assets/ui': { json: ['bag_525b205a', '', 'role_,a_11111111,b_b_22222222'] },
        'assets/ui/big': { png: ['', 'qufubb_icn_,dwicn_b279f07e,x_33333333'], jpg: [''] },
        config: { json: ['netParam_3e959ab4'], zzp: ['config_f2971801'], dbbin: ['lamu_ske_44444444'] },
        'assets/sound': { mp3: ['qufulogin_bgm_cd71af9b'], cfg: ['x_1'] },
      },
      subkeyMap: { bag: { png: ['one,two', '', 'icn_,yd,hd'] } },
      mergedSheets: { $bag_json: { file: 'bag_525b205a.png', frames: {} } },
    },
    aliases,
    files,
    'login/',
  );
  // The frame names and merged sheets must be gone from the map: the former are now aliases, the
  // latter lie in __tempCache.
  expect(rest).toEqual({ groups: [] });
  expect(__tempCache['$bag_json']!.file).toBe('bag_525b205a.png');
  // Empty lists add nothing, so jpg has no entry. In the third json list "role_" is the common
  // beginning, and the hash is cut at the last underscore: "role_" and "b_b_22222222" give the
  // name role_b_b_json.
  expect(list.map(({ name, type, url }) => `${name} ${type} ${url}`)).toEqual([
    'bag_json sheet assets/ui/bag_525b205a.json',
    'role_a_json json assets/ui/role_a_11111111.json',
    'role_b_b_json json assets/ui/role_b_b_22222222.json',
    'qufubb_icn_dwicn_png image assets/ui/big/qufubb_icn_dwicn_b279f07e.png',
    'qufubb_icn_x_png image assets/ui/big/qufubb_icn_x_33333333.png',
    'netParam_json json config/netParam_3e959ab4.json',
    'config_zzp bin config/config_f2971801.zzp',
    'lamu_ske_dbbin bin config/lamu_ske_44444444.dbbin',
    'qufulogin_bgm_mp3 sound assets/sound/qufulogin_bgm_cd71af9b.mp3',
    'x_cfg cfg assets/sound/x_1.cfg',
  ]);
  // Only bag has frames in the map, which turns its type from json into sheet. Each frame name has
  // a comma before it, also the first.
  expect(files['bag_json']).toMatchObject({
    root: 'login/',
    subkeys: ',one_png,two_png,icn_yd_png,icn_hd_png',
  });
  expect(aliases['icn_yd_png']).toBe('bag_json#icn_yd_png');
  expect(aliases['bag_json.icn_yd_png']).toBe('bag_json#icn_yd_png');
});

// Each row has a title, the settings, the address and the wanted result. The other art is used
// only together with cacheClear, because passCaches does the replacing. Its "?ver=" also keeps
// "?v=2.0" from being added.
test.each<[string, typeof js_gameVars, string, string | RegExp]>([
  ['relative', {}, 'assets/ui/bag_525b205a.json', 'cdn/assets/ui/bag_525b205a.json?v=2.0'],
  ['with a query', {}, 'a.json?x=1', 'cdn/a.json?x=1'],
  ['login package', {}, 'qufuResource/a.png', 'qufuResource/a.png?v=2.0'],
  ['http anywhere', {}, 'a/http/b.png', 'a/http/b.png?v=2.0'],
  ['own content', {}, 'data:image/png;base64,AA', 'data:image/png;base64,AA'],
  ['cacheClear', { cacheClear: 1 }, 'avatarres/a.json', /^cdn\/avatarres\/a\.json\?ver=\d+$/],
  ['other art', { cacheClear: 1, usefhx: 1 }, 'avatarres/a.json', /^cdn\/avatarres_fhx\/a\.json\?ver=\d+$/],
  ['other art alone', { usefhx: 1 }, 'avatarres/a.json', 'cdn/avatarres/a.json?v=2.0'],
  ['debugger', { debugger: 1 }, 'res/mainResource/c.zzp', 'res/mainResource/c.zzp'],
  ['debugger elsewhere', { debugger: 1 }, 'avatarres/a.json', 'cdn/avatarres/a.json?v=2.0'],
])('virtual address: %s', (_title, settings, url, wanted) => {
  globalThis.js_gameVars = { resRoot: 'cdn/', ...settings };
  const control = new VersionController();
  const first = control.getVirtualUrl(url);
  if (typeof wanted === 'string') expect(first).toBe(wanted);
  else expect(first).toMatch(wanted);
  // With cacheClear the number is random, but it is kept for each address, so a second call must
  // give the same result.
  expect(control.getVirtualUrl(url)).toBe(first);
});

test("a file's own version counts before its folder's, and only the first table counts", () => {
  const control = new VersionController();
  expect(control.getFileUrl('avatarres/effect/a.json')).toBe('');
  // An empty call doesn't count as the first one, so the table after it is still accepted.
  control.setVersionCfg(null);
  // A key with a dot is a file, and its version goes before the first dot. A key without one is a
  // folder: "goddess/204" is stored as "avatarres/goddess/204/" and serves files in it that have
  // no entry of their own.
  control.setVersionCfg({
    avatarres: {
      'effect/DPSeffect.json': '33039_1dbcc439',
      'goddess/204': '1_x',
      'goddess/204/b.png': '2_y',
    },
  });
  // If this table counted, effect/other.json would get a versioned folder below instead of an
  // empty result.
  control.setVersionCfg({ avatarres: { effect: 'late' } });
  expect(
    ['effect/DPSeffect.json', 'goddess/204/204.json', 'goddess/204/b.png', 'effect/other.json'].map((path) =>
      control.getFileUrl(`avatarres/${path}`),
    ),
  ).toEqual([
    'avatarres/effect/DPSeffect_33039_1dbcc439.json',
    'avatarres/goddess/204_1_x/204.json',
    'avatarres/goddess/204/b_2_y.png',
    '',
  ]);
});

test('files come from the local database until their address changes; a broken one is replaced', async () => {
  const records = new Map<string, FileRecord>();
  vi.spyOn(DBUtils, 'ready').mockResolvedValue(undefined);
  vi.spyOn(DBUtils, 'get').mockImplementation((id, callback) => callback(records.get(id)));
  vi.spyOn(DBUtils, 'add').mockImplementation((record) => void records.set(record.id, record));
  // Any object will do, since it only has to be truthy: the functions that would use it are
  // replaced.
  DBUtils.db = {} as typeof DBUtils.db;
  let version = 'v1';
  let body = '<html>';
  const asked: string[] = [];
  const download = async (url: string): Promise<never> => {
    asked.push(url);
    return body as never;
  };
  const host = {
    // The version is part of the virtual address, which is stored with the record. Changing it
    // makes the record outdated while its id stays the same.
    virtualUrl: (url: string) => url + version,
    text: download,
    bytes: download,
    texture: download,
    load: (item: ResourceItem, _type: string, fresh: boolean) => new TextProcessor().load(host, item, fresh),
  };
  const item = { name: 'a_json', type: 'json', root: 'main/', url: 'config/a_3e959ab4.json' };
  const json = new JsonProcessor();
  try {
    // The text is stored before it is parsed, so the broken content is now in the database.
    await expect(json.load(host, item, false)).rejects.toThrow('JSON');
    body = '[1]';
    // A fresh load passes over the record and overwrites it. The next load is answered from there,
    // so three loads make two downloads.
    expect(await json.load(host, item, true)).toEqual([1]);
    expect(await json.load(host, item, false)).toEqual([1]);
    expect(asked).toEqual(['main/config/a_3e959ab4.json', 'main/config/a_3e959ab4.json']);
    version = 'v2';
    // The stored address ends in v1, so the record is ignored and the file is downloaded a third
    // time.
    await new BinaryProcessor().load(host, item, false);
    expect(asked).toHaveLength(3);
    // Without a hash in its address nobody could tell that a file changed.
    await json.load(host, { ...item, url: 'config/a.json' }, false);
    await json.load(host, { ...item, url: 'config/a.json' }, false);
    expect(asked).toHaveLength(5);
    expect([...records.keys()]).toEqual(['main/config/a_3e959ab4.json']);

    globalThis.js_gameVars = { mergeUIJson: 1 };
    __tempCache['$bag_json'] = { file: 'bag.png', frames: { x_png: [1, 2, 3, 4, 5, 6, 7, 8] } };
    const sheet = { ...item, name: 'bag_json', type: 'sheet', url: 'ui/bag.json' };
    const namesake = { ...sheet, url: 'ui/bag_3e959ab4.json' };
    // The merged file bag.png stands for "/bag.json", which this address doesn't end with. So the
    // file is downloaded, and the merged sheet stays for its owner.
    expect(await json.load(host, namesake, false)).toEqual([1]);
    expect(await json.load(host, sheet, false)).toEqual({
      file: 'bag.png',
      frames: { x_png: { x: 1, y: 2, w: 3, h: 4, offX: 5, offY: 6, sourceW: 7, sourceH: 8 } },
    });
    expect(asked).toHaveLength(6);
    // The merged sheet was removed when it was used, so this time the file itself is downloaded.
    expect(await json.load(host, sheet, false)).toEqual([1]);
  } finally {
    DBUtils.db = null;
  }
});

test('packed tables that arrive cut off count as a failed load, and are not stored', async () => {
  vi.spyOn(DBUtils, 'ready').mockResolvedValue(undefined);
  vi.spyOn(DBUtils, 'get').mockImplementation((_id, callback) => callback());
  const add = vi.spyOn(DBUtils, 'add').mockImplementation(() => {});
  const whole = zlibSync(strToU8(JSON.stringify(Array.from({ length: 500 }, (_, id) => ({ id })))));
  const item = { name: 'config_zzp', type: 'bin', root: 'main/', url: 'config/config_3e959ab4.zzp' };
  const load = (length: number) => {
    // slice copies the bytes, so the buffer has exactly the given length. A subarray would share
    // the whole buffer, and nothing would be cut off.
    const host = { virtualUrl: (url: string) => url, bytes: async () => whole.slice(0, length).buffer };
    return new BinaryProcessor().load(host as never, item, false);
  };
  DBUtils.db = {} as typeof DBUtils.db;
  try {
    // Unpacking fails inside the download step, before the record would be added.
    await expect(load(whole.length >> 1)).rejects.toThrow();
    expect(add).not.toHaveBeenCalled();
    await load(whole.length);
    expect(add).toHaveBeenCalledOnce();
  } finally {
    DBUtils.db = null;
  }
});

const size = (...sizes: number[]) => sizes.join(' ');

// The four wanted numbers are the stage's width and height, then the displayed width and height.
// Fractions go up to an even number: the phone's 640 * 2340 / 1080 = 1386.67 becomes 1388. The
// tablet would get 960, but the stage is 1040 high, so the picture is only 998 wide.
test.each<[string, boolean, typeof js_gameVars, [number, number], string]>([
  ['phone', true, {}, [1080, 2340], size(640, 1388, 1080, 2340)],
  ['tablet', true, {}, [1080, 1620], size(640, 1040, 998, 1620)],
  ['very tall phone', true, {}, [1080, 2700], size(640, 1536, 1080, 2592)],
  ['desktop', false, { minStageH: 1040 }, [1920, 1080], size(1850, 1040, 1920, 1080)],
  [
    'desktop with a fixed width',
    false,
    { minStageH: 1040, setStageW: 1280 },
    [1920, 1080],
    size(1280, 1040, 1330, 1080),
  ],
  ['page without a size', false, {}, [0, 0], size(640, 1136, 640, 1136)],
])('stage size: %s', (_title, mobile, settings, [width, height], wanted) => {
  globalThis.js_gameVars = settings;
  // The getter is replaced so that the result doesn't depend on the navigator of the test
  // environment.
  vi.spyOn(UserAgent, 'isMobile', 'get').mockReturnValue(mobile);
  const got = new UDSceneAdapter().calculateStageSize('showAll', width, height, 640, 1136);
  expect(size(got.stageWidth, got.stageHeight, got.displayWidth, got.displayHeight)).toBe(wanted);
});

test('the mini-game fills its screen', () => {
  const fit = (width: number, height: number) => {
    const got = new UDSceneAdapterWX().calculateStageSize('showAll', width, height, 640, 1136);
    return size(got.stageWidth, got.stageHeight, got.displayWidth, got.displayHeight);
  };
  expect(fit(1080, 2340)).toBe(size(640, 1388, 1080, 2340));
  // Here the stage grows wider instead of leaving the sides free as on the tablet above: 1136 *
  // 1080 / 1620 = 757.33 becomes 758.
  expect(fit(1080, 1620)).toBe(size(758, 1136, 1080, 1620));
});

// Only the listed fields are compared. "X500" has no maker, because that takes a word of letters
// followed by a space and more text.
test.each([
  [
    'Mozilla/5.0 (Linux; Android 10; Abc Note 8 Build/QKQ1; wv) AppleWebKit/537.36',
    { device_type: 'phone', device_os: 'Android 10', factory: 'Abc', model: 'Abc Note 8' },
  ],
  ['Mozilla/5.0 (Linux; Android 5.1; X500)', { device_os: 'Android 5.1', factory: undefined, model: 'X500' }],
  ['Mozilla/5.0 (iPhone; CPU iPhone OS 14_2_1 like Mac OS X)', { device_os: 'iOS 14.2.1', model: 'iPhone' }],
  ['Mozilla/5.0 (Windows NT 10.0; Win64; x64)', { device_type: 'pc', device_os: 'Windows NT 10.0' }],
])('device of %s', (agent, wanted) => expect(UserAgent.getUA(agent)).toMatchObject(wanted));

test('an unknown browser gives no device record', () => expect(UserAgent.getUA('node')).toBeNull());
