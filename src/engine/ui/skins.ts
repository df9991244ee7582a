import type { SkinData } from './skin.ts';

const skins = new Map<string, SkinData>();

/** Makes layouts known by their names, as a package of them exports them; a later one replaces an earlier one. */
export function registerSkins(record: Readonly<Record<string, unknown>>): void {
  for (const name in record) {
    const data = record[name] as SkinData | undefined;
    if (data && Array.isArray(data.kids)) skins.set(name, data);
  }
}

export const hasSkin = (name: string): boolean => skins.has(name);

export function getSkin(name: string): SkinData {
  const data = skins.get(name);
  if (!data) throw new Error(`There is no layout "${name}"`);
  return data;
}
