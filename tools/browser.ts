import { accessSync, constants } from 'node:fs';
import { join } from 'node:path';
import type { LaunchOptions } from 'playwright-core';

const names = ['chromium', 'chromium-browser', 'google-chrome'];

function findChromium(): string {
  for (const folder of (process.env['PATH'] ?? '').split(':')) {
    for (const name of names) {
      try {
        accessSync(join(folder, name), constants.X_OK);
        return join(folder, name);
      } catch {
        // Try the next one.
      }
    }
  }
  throw new Error('There is no Chromium on the PATH; npm test installs one on Debian.');
}

/** Software rendering gives the same pixels on every machine. */
const drawing = {
  webgl: ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'],
  canvas: ['--disable-3d-apis'],
};

export type Drawing = keyof typeof drawing;

export const launchOptions = (mode: Drawing): LaunchOptions => ({
  executablePath: findChromium(),
  args: [
    ...drawing[mode],
    '--disable-quic',
    '--no-first-run',
    '--disable-background-networking',
    '--disable-component-update',
    '--disable-sync',
  ],
});

/** A common phone, in the pixels of the page. */
export const phone = { width: 360, height: 780 };
