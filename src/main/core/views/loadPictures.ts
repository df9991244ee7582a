import { findClass, getSkin, hasSkin, LAZY, resources } from '#engine';

/** Classes made by `View` and `Row` carry the name of their layout. */
interface Dressed {
  layout?: string;
}

/** The pictures that a layout names, with those of the layouts, parts and rows in it. */
function gather(data: unknown, names: Set<string>): void {
  if (typeof data === 'string') {
    if (/_(png|jpg)$/.test(data)) names.add(data);
    // A layout, or a class that wears one. One that was there already has all its pictures among the names.
    const layout = hasSkin(data) ? data : (findClass(data) as Dressed | undefined)?.layout;
    if (!layout || !hasSkin(layout) || names.has(layout)) return;
    names.add(layout);
    gather(getSkin(layout), names);
  } else if (data && typeof data === 'object') {
    for (const part of Object.values(data)) gather(part, names);
  }
}

/** Loads the pictures of a view that will soon be opened for the first time, while nobody waits for anything else. */
export function loadPicturesOf(view: object): void {
  const names = new Set<string>();
  gather((view as Dressed).layout, names);
  const files = new Set(
    [...names].filter((name) => resources.hasRes(name)).map((name) => resources.fileOf(name)),
  );
  // Pictures that fail to load are requested again when the view opens.
  for (const file of files) resources.load(file, { priority: LAZY }).catch(() => {});
}
