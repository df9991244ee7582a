/*
 * Checks both sources of layouts for `ThemeAdapter`, a loaded file and the `zevLayouts` global,
 * with the loader mocked. Skins stay registered in the engine, so each case uses a skin name of
 * its own.
 */
import { hasSkin, resources, stepFrame } from '#engine';
import { afterEach, expect, test, vi } from 'vitest';
import { ClientLog } from '../app/ClientLog.ts';
import { ThemeAdapter } from './ThemeAdapter.ts';

afterEach(() => void vi.restoreAllMocks());

test('a package of layouts reaches the kit; without it the player is told', async () => {
  const errors = vi.spyOn(ClientLog, 'sendError').mockImplementation(() => {});
  vi.spyOn(resources, 'load').mockImplementation(async (url) => {
    if (url.startsWith('gone')) throw new Error('down');
    return { ThemeTestSkin: { kids: [] } } as never;
  });
  const done = vi.fn();
  new ThemeAdapter().getTheme('gone.json', done);
  await vi.waitFor(() => expect(errors).toHaveBeenCalledWith('加载失败，请重新登录', true));
  new ThemeAdapter().getTheme('gameUi.json', done);
  await vi.waitFor(() => expect(hasSkin('ThemeTestSkin')).toBe(true));
  // The skins are registered as soon as the file arrives, but the callback waits for a frame,
  // which `stepFrame` supplies.
  expect(done).not.toHaveBeenCalled();
  stepFrame();
  expect(done).toHaveBeenCalledOnce();
});

test('layouts that a script left on the page count for one package', async () => {
  vi.stubGlobal('zevLayouts', { ThemeScriptSkin: { kids: [] } });
  const load = vi.spyOn(resources, 'load').mockResolvedValue({ ThemeNextSkin: { kids: [] } });
  const theme = new ThemeAdapter();
  theme.getTheme('default.thm.json', () => {});
  // Needs no waiting, because layouts from the page are registered within the call. That call also
  // removes the global, so the next package has to be loaded.
  expect([hasSkin('ThemeScriptSkin'), load.mock.calls.length]).toEqual([true, 0]);
  theme.getTheme('main.json', () => {});
  await vi.waitFor(() => expect(hasSkin('ThemeNextSkin')).toBe(true));
  vi.unstubAllGlobals();
});
