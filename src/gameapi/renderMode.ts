/** Anything but Android 4 and 5, whose WebGL loses pictures, unless the page has none at all. */
export function pickRenderMode(
  userAgent: string,
  hasWebGL: () => boolean = canDrawWebGL,
): 'webgl' | 'canvas' {
  const android = /android\s+(\d+)/i.exec(userAgent)?.[1];
  return android === '4' || android === '5' || !hasWebGL() ? 'canvas' : 'webgl';
}

function canDrawWebGL(): boolean {
  try {
    const context = document.createElement('canvas').getContext('webgl');
    // Phones allow few of them at a time.
    context?.getExtension('WEBGL_lose_context')?.loseContext();
    return !!context;
  } catch {
    return false;
  }
}

/** Device pixels per pixel of the page, less what the browser's canvas store brings by itself. */
export function scaleFactor(): number {
  const context = document.createElement('canvas').getContext('2d') as unknown as Record<
    string,
    number
  > | null;
  const names = ['backingStorePixelRatio', 'webkitBackingStorePixelRatio', 'mozBackingStorePixelRatio'];
  const store = names.map((name) => context?.[name]).find(Boolean) ?? 1;
  return (window.devicePixelRatio || 1) / store;
}
