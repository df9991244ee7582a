import { readSkins } from '../tools/build/skins.ts';
import { writeChanged } from '../tools/gen/files.ts';
import { generate } from '../tools/gen/index.ts';

/** Writes the generated indexes and the layouts before any test loads them. */
export default async function setup(): Promise<void> {
  generate();
  const skins = { ...(await readSkins('qufuSkins')), ...(await readSkins('mainSkins')) };
  writeChanged('.gen/skins.json', JSON.stringify(skins));
}
