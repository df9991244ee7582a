import { getSkin, type Kid, type SkinName } from '#engine';

interface Tab {
  readonly moduleId?: number;
  readonly tag?: number;
  readonly kids?: readonly Kid[];
}

/** The modules behind the tabs of a layout, each with its tab. */
export function moduleTabs(layout: SkinName): [moduleId: number, tab: number][] {
  const find = (kids: readonly Kid[]): [number, number][] =>
    kids.flatMap((kid) => {
      const { moduleId, tag = 0, kids: inner = [] } = kid as Tab;
      return moduleId ? [[moduleId, tag]] : find(inner);
    });
  return find(getSkin(layout).kids);
}
