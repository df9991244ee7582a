/** One file of the content server. */
export interface ResourceItem {
  name: string;
  type: string;
  /** Relative to `root`. */
  url: string;
  /** The folder of the files of its resource map; empty for a file that is asked for by its address. */
  root: string;
  /** The frames of a sheet, each with a comma before it. */
  subkeys?: string;
}

/** Files by name. */
export type FileTable = Record<string, ResourceItem>;
/** Further names of sheet frames: each leads to "sheet#frame". */
export type AliasTable = Record<string, string>;

/** A table without inherited names such as "constructor". */
export const newTable = <T>(): Record<string, T> => Object.create(null) as Record<string, T>;

const types: Record<string, string | undefined> = {
  png: 'image',
  jpg: 'image',
  fnt: 'font',
  mp3: 'sound',
  zzp: 'bin',
  bin: 'bin',
  dbbin: 'bin',
};

/** The kind of a file by its extension; kinds without a rule are named like it. */
export const getResType = (extension: string): string =>
  Object.hasOwn(types, extension) ? types[extension]! : extension;

/** The kind of something that no map names: by what follows its last point, or underscore as in "icn_yd_png". */
export function typeOfUrl(url: string): string {
  const file = /([^/]*?)(?:[?#].*)?$/.exec(url)![1]!;
  return getResType(/[._]([A-Za-z0-9]+)$/.exec(file)?.[1]?.toLowerCase() ?? '');
}
