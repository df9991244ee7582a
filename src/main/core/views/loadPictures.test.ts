/*
 * Checks which files `loadPicturesOf` requests for a view, using small made-up layouts and a
 * stubbed resource table, so nothing is really loaded.
 */
import { LAZY, registerSkins, resources, type SkinName } from '#engine';
import { expect, test, vi } from 'vitest';
import { loadPicturesOf } from './loadPictures.ts';
import { Row } from './Row.ts';
import { View } from './View.ts';

test('the pictures of a view, of its parts and of its rows are loaded ahead, a sheet of several once', () => {
  // The first kid names its own layout, so the walk ends only because a visited layout is skipped.
  const skins = {
    AheadSkin: {
      kids: [
        { is: 'AheadSkin', src: 'ground_png' },
        { is: 'button', skin: 'AheadButtonSkin', icon: 'icon_png' },
        { is: 'list', rowClass: 'AheadRender' },
      ],
    },
    AheadButtonSkin: { kids: [{ is: 'image', src: 'button_png' }] },
    AheadRenderSkin: {
      kids: [
        { is: 'image', src: 'row_jpg' },
        { is: 'image', src: 'unknown_png' },
      ],
    },
  };
  registerSkins(skins);
  vi.stubGlobal('zev', { AheadRender: Row('AheadRenderSkin' as SkinName) });
  vi.spyOn(resources, 'hasRes').mockImplementation(
    (name) => /_(png|jpg)$/.test(name) && name !== 'unknown_png',
  );
  // `button_png` and `icon_png` both map to `sheet_json`, which must be requested once.
  vi.spyOn(resources, 'fileOf').mockImplementation((name) =>
    /^(icon|button)/.test(name) ? 'sheet_json' : name,
  );
  // The loader chains `catch` on the result, so the mock has to return a promise.
  const load = vi.spyOn(resources, 'load').mockResolvedValue(null);
  loadPicturesOf(View('AheadSkin' as SkinName));
  expect(load.mock.calls).toEqual(
    ['ground_png', 'sheet_json', 'row_jpg'].map((file) => [file, { priority: LAZY }]),
  );
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
