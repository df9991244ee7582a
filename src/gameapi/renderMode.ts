/** Chooses WebGL if it works. On Android 4 and 5 it loses pictures, so they use the canvas renderer. */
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
    // Phones allow only a few WebGL contexts at a time, so this one is given back.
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
