import { layoutFile } from '#protocol/layoutFile';
import { findKindFaults } from '../build/pictureKinds.ts';
import { readSkins } from '../build/skins.ts';
import { picturesInSkins } from '../build/uses.ts';

/** Finds a message whose type is valid TypeScript but can't be encoded. */
export function messageFault(): string {
  try {
    layoutFile();
    return '';
  } catch (error) {
    return `src/protocol: ${(error as Error).message}`;
  }
}

/** Finds layouts that need one picture in different forms. `places` has the file of each layout. */
export async function pictureFaults(places: ReadonlyMap<string, string>): Promise<string> {
  const uses = picturesInSkins(await readSkins('mainSkins'), (skin) => places.get(skin) ?? '');
  return findKindFaults(uses).join('\n');
}
