import { rolldown } from 'rolldown';

/** A part of a layout, as plain data. */
export interface Kid {
  readonly is?: string;
  readonly [property: string]: unknown;
}

export interface Skin {
  readonly kids?: readonly Kid[];
  readonly [property: string]: unknown;
}

export type Skins = Record<string, Skin>;

/**
 * Reads the layouts of a generated index as plain data. The thousands of files are bundled first, because importing
 * each would take much longer.
 */
export async function readSkins(index: 'qufuSkins' | 'mainSkins'): Promise<Skins> {
  const build = await rolldown({ input: `./.gen/${index}.ts`, logLevel: 'warn', treeshake: false });
  const { output } = await build.generate({ format: 'esm', codeSplitting: false });
  await build.close();
  const module = await import(`data:text/javascript,${encodeURIComponent(output[0].code)}`);
  return { ...module };
}

/** Calls `visit` for each plain record inside a layout: parts, states, properties that hold records. */
export function walk(value: unknown, visit: (record: Record<string, unknown>) => void): void {
  if (Array.isArray(value)) {
    for (const item of value) walk(item, visit);
  } else if (value && typeof value === 'object') {
    visit(value as Record<string, unknown>);
    for (const item of Object.values(value)) walk(item, visit);
  }
}
