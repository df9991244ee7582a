/** What a source file gives to others at run time. Types and re-exports are left out. */
export interface Exported {
  name: string;
  kind: 'class' | 'value';
  line: number;
}

const declaration =
  /^export\s+(?:(?:abstract\s+)?(class)|const|let|var|enum|(?:async\s+)?function\*?)\s+([\w$]+)/gm;

/**
 * Finds exported names by their line alone, which is all the formatter leaves to find, and a hundred times
 * faster than parsing thousands of files.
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
