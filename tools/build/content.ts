import { deflateSync } from 'node:zlib';
import type { Content } from '#host/Content';

type Modules = Record<string, Content>;
type Tables = Readonly<Record<string, readonly { readonly id: number }[] | undefined>>;
type TableFiles = Record<string, { tables?: Tables; fallbacks?: Tables }>;
type Kind = Exclude<keyof Content, 'tables' | 'fallbacks'>;

/**
 * Collects one kind of content from all files. A key that two files define is an error, unless both give the same text.
 */
export function gather<K extends Kind>(modules: Modules, kind: K): NonNullable<Content[K]> {
  const whole: Record<string, unknown> = {};
  const owner: Record<string, string> = {};
  for (const [file, module] of Object.entries(modules)) {
    for (const [key, value] of Object.entries(module[kind] ?? {})) {
      if (owner[key] && !(typeof value === 'string' && value === whole[key]))
        throw new Error(`host/content/${file}.ts: ${kind}.${key} stands in ${owner[key]}.ts too`);
      owner[key] = file;
      whole[key] = value;
    }
  }
  return whole as NonNullable<Content[K]>;
}

const NUMBERED = /^k_\d+$/;

/**
 * The main package's texts. A language file has the numbered ones. The others are known to this client alone, so they come
 * with its code, and a language file may still give them other words.
 */
export function splitTexts(modules: Modules): Record<'numbered' | 'own', Record<string, string>> {
  const texts = Object.entries(gather(modules, 'texts'));
  const isNumbered = ([key]: [string, string]): boolean => NUMBERED.test(key);
  return {
    numbered: Object.fromEntries(texts.filter(isNumbered)),
    own: Object.fromEntries(texts.filter((entry) => !isNumbered(entry))),
  };
}

function freeze<T>(value: T): T {
  if (value && typeof value === 'object')
    for (const part of Object.values(Object.freeze(value))) freeze(part);
  return value;
}

/**
 * All configuration tables. Several files may add rows to a table, and `fallbacks` add the rows whose ids are missing.
 * The rows are frozen, so a test that changes one fails.
 */
export function tablesOf(modules: TableFiles): Record<string, { readonly id: number }[]> {
  const tables: Record<string, { readonly id: number }[]> = {};
  const owner = new Map<string, string>();
  for (const [file, module] of Object.entries(modules)) {
    for (const [table, rows] of Object.entries(module.tables ?? {})) {
      for (const row of rows ?? []) {
        const key = `${table} ${row.id}`;
        const other = owner.get(key);
        if (other) throw new Error(`host/content/${file}.ts: row ${key} stands in ${other}.ts too`);
        owner.set(key, file);
        (tables[table] ??= []).push(row);
      }
    }
  }
  for (const { fallbacks } of Object.values(modules)) {
    for (const [table, rows = []] of Object.entries(fallbacks ?? {})) {
      (tables[table] ??= []).push(...rows.filter(({ id }) => !owner.has(`${table} ${id}`)));
    }
  }
  return freeze(tables);
}

/** The tables as one packed file. `version` is what the client shows as the tables' version. */
export function packTables(modules: TableFiles, version = ''): Uint8Array {
  const build = { time: version, address: 'local' };
  return deflateSync(JSON.stringify({ build, tables: tablesOf(modules) }), { level: 9 });
}
