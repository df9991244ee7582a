/*
 * Checks the compact form of name lists and the map built from them, including the names that are
 * refused.
 */
import { expect, test } from 'vitest';
import { nameLists, resourceMap } from './resourceMap.ts';

// The cut is at the first underscore, so bag_b_c leaves b_c. A beginning with a single name, such
// as one_, saves nothing and stays whole.
test('names with a common beginning share it, and none is lost', () => {
  expect(nameLists(['bag_a', 'bag_b_c', 'one_x', 'plain'])).toEqual(['one_x,plain', 'bag_,a,b_c']);
  // Readers skip an empty part.
  expect(nameLists(['bag_', 'bag_a'])).toEqual(['bag_,bag_a']);
  expect(() => nameLists(['a,b'])).toThrow('comma');
});

test('a map lists files by folder and extension, and the frames of its sheets', () => {
  const map = resourceMap(
    ['config/netParam_3e959ab4.json', 'assets/ui/bag_525b205a.json', 'assets/ui/bag_525b205a.png'],
    { bag: ['icn_yd_png', 'icn_suo_png', 'bag_bg_jpg'] },
    { preload: ['netParam_json', 'bag_json'] },
  );
  // Frames are split at the last underscore: icn_yd_png is icn_yd under png. The empty first list
  // means that no png name stayed whole.
  expect(map).toEqual({
    groups: [{ name: 'preload', keys: 'netParam_json,bag_json' }],
    resources: {
      config: { json: ['netParam_3e959ab4'] },
      'assets/ui': { json: ['bag_525b205a'], png: ['bag_525b205a'] },
    },
    subkeyMap: { bag: { png: ['', 'icn_,yd,suo'], jpg: ['bag_bg'] } },
  });
  expect(() => resourceMap(['config/noHash.json'])).toThrow('hash');
});
