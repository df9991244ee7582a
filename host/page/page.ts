import { readFileSync } from 'node:fs';
import type { Site } from '../../tools/build/index.ts';
import { report, settings, switches } from './settings.ts';

const readPageFile = (file: string): string => readFileSync(new URL(file, import.meta.url), 'utf8');

/**
 * The page, with the settings and scripts of a build. It contains `page.js`, because that script retries all others, and
 * nothing would retry it.
 */
export function renderPage({ scripts, stand, channel, otherChannels, vars }: Site): string {
  const preload = scripts.map(
    (script) => `<link rel="preload" as="script" crossorigin href="${script}?v=0">`,
  );
  const data = JSON.stringify({
    scripts,
    stand,
    channel,
    otherChannels,
    report,
    switches,
    settings: { ...settings, ...vars },
  });
  const script = `var pageData = ${data};\n${readPageFile('page.js')}`;
  return (
    readPageFile('index.html')
      .replace('<!--preload-->', () => preload.join('\n    '))
      // In a text or comment of the script, "</script" would end it, and "<!--" could hide its end.
      .replace('/*script*/', () => script.replace(/<(?=\/script|!--)/gi, '\\x3c'))
  );
}
