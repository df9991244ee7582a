/**
 * Chooses WebGL, except on Android 4 and 5, where it loses pictures. The engine itself falls back to canvas if there is
 * no WebGL; a check here would make every start wait for one more WebGL context.
 */
export function pickRenderMode(userAgent: string): 'webgl' | 'canvas' {
  const android = /android\s+(\d+)/i.exec(userAgent)?.[1];
  return android === '4' || android === '5' ? 'canvas' : 'webgl';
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
