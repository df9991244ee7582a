/** A value that a source file exports. Types and re-exports are left out. */
export interface Exported {
  name: string;
  kind: 'class' | 'value';
  line: number;
}

const declaration =
  /^export\s+(?:(?:abstract\s+)?(class)|const|let|var|enum|(?:async\s+)?function\*?)\s+([\w$]+)/gm;

/**
 * Finds exported names with a pattern for single lines. The formatter keeps exports in that form, and parsing thousands
 * of files would take a hundred times as long.
 */
export function findExports(source: string): Exported[] {
  const found: Exported[] = [];
  let line = 1;
  let last = 0;
  for (const match of source.matchAll(declaration)) {
    for (let i = last; i < match.index; i++) if (source.charCodeAt(i) === 10) line++;
    last = match.index;
    found.push({ name: match[2]!, kind: match[1] ? 'class' : 'value', line });
  }
  return found;
}
