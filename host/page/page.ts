import { readFileSync } from 'node:fs';
import type { Site } from '../../tools/build/index.ts';
import { report, settings, switches } from './settings.ts';

const readPageFile = (file: string): string => readFileSync(new URL(file, import.meta.url), 'utf8');

/** The page, with the settings and scripts of a build. */
export function renderPage({ scripts, stand, channel, otherChannels, vars }: Site): string {
  const preload = scripts.map(
    (script) => `<link rel="preload" as="script" crossorigin href="${script}?v=0">`,
  );
  // "</" in a text would end the script, so "<" is escaped.
  const data = JSON.stringify({
    scripts,
    stand,
    channel,
    otherChannels,
    report,
    switches,
    settings: { ...settings, ...vars },
  }).replaceAll('<', '\\u003c');
  return readPageFile('index.html')
    .replace('<!--preload-->', () => preload.join('\n    '))
    .replace('/*settings*/', () => `var pageData = ${data};`);
}

export const pageScript = (): string => readPageFile('page.js');
