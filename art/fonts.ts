import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';

/** The font file for each name in the text styles. */
const FILES = {
  serif900: ['noto-serif-sc', 900],
  sans900: ['noto-sans-sc', 900],
  sans700: ['noto-sans-sc', 700],
  bold: ['noto-sans-sc', 700],
  sans: ['noto-sans-sc', 400],
} as const;
export type Face = keyof typeof FILES;

const resolve = createRequire(import.meta.url).resolve;
const registered = new Set<string>();

/**
 * The font family for a name in the text styles. Its file is loaded when it is first needed, which takes some ten
 * milliseconds.
 */
export function fontFamily(face: Face): string {
  const [name, weight] = FILES[face];
  const family = `${name}-${weight}`;
  if (!registered.has(family)) {
    registered.add(family);
    const file = `@fontsource/${name}/files/${name}-chinese-simplified-${weight}-normal.woff2`;
    if (!GlobalFonts.registerFromPath(resolve(file), family)) throw new Error(`Cannot read the font ${file}`);
  }
  return family;
}
