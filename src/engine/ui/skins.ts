import type { SkinData } from './skin.ts';

const skins = new Map<string, SkinData>();

/** Makes layouts known by their names, as a package of them exports them; a later one replaces an earlier one. */
export function registerSkins(record: object): void {
  for (const [name, data] of Object.entries(record) as [string, SkinData | undefined][]) {
    if (data && Array.isArray(data.kids)) skins.set(name, data);
  }
}

export const hasSkin = (name: string): boolean => skins.has(name);

export function getSkin(name: string): SkinData {
  const data = skins.get(name);
  if (!data) throw new Error(`There is no layout "${name}"`);
  return data;
}
