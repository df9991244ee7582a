import { pictureKind } from '#art/index';
import { joinOptions, type Use } from './pictures.ts';

/**
 * Reports picture names that layouts use in different forms. Some pictures are drawn as a strip, a row, a well or a
 * panel, depending on their size. Each name has only one picture, so the layout with the largest size would change the
 * others.
 */
export function findKindFaults(uses: readonly Use[]): string[] {
  const asked = new Map<string, Map<string, string>>();
  for (const { name, feature, options } of uses) {
    const { w, h, grid } = options;
    const kind = (grid || (w && h)) && pictureKind(name, joinOptions(name, [options]));
    if (!kind) continue;
    if (!asked.has(name)) asked.set(name, new Map());
    asked.get(name)!.set(kind, `a ${kind} in ${feature} (${grid ? `grid ${grid.join()}` : `${w} x ${h}`})`);
  }
  return [...asked]
    .filter(([, kinds]) => kinds.size > 1)
    .map(
      ([name, kinds]) =>
        `${name} is ${[...kinds.values()].join(' and ')}: in the newer layout take another name, \`well\` or \`rowGround\``,
    );
}
