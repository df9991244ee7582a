import type { TextVerticalAlign } from '#engine';

/** A row of the emoji table. */
export interface EmojiRow {
  res: string;
  width: number;
  height: number;
}

let rowOf: (id: string) => EmojiRow | undefined = () => undefined;

/** Sets the function that finds emoji. The chat's tables come with the main package. */
export function setEmojiRows(find: (id: string) => EmojiRow | undefined): void {
  rowOf = find;
}

/** The parts of a code such as "12" or "[align:center;width:30;height:30]icn_dia01_png". */
export interface PictureCode {
  source: string;
  /** 0 means the picture's own size. */
  width: number;
  height: number;
  /** Where the picture stands beside the letters. */
  align?: TextVerticalAlign;
  /** Offsets from that place. */
  x?: number;
  y?: number;
}

// Players can type codes into the chat. The limits keep pictures from covering other lines or stopping a client.
const MOST = 256;
const FARTHEST = 64;
const ALIGN: Readonly<Record<string, TextVerticalAlign | undefined>> = {
  center: 'middle',
  top: 'top',
  bottom: 'bottom',
};

/**
 * Reads a code. Returns null if it doesn't name a picture or if the picture is too large for a line: then it stays
 * text.
 */
export function readPictureCode(code: string): PictureCode | null {
  const name = code.replace(/\[.*?\]/g, '');
  const row = /^\d+$/.test(name) ? rowOf(name) : undefined;
  if (!row && !/_(png|jpg)/i.test(name)) return null;
  const picture: PictureCode = {
    source: row?.res ?? name,
    width: row?.width ?? 0,
    height: row?.height ?? 0,
  };
  for (const item of (/\[(.*?)\]/.exec(code)?.[1] ?? '').split(';')) {
    const [key = '', value] = item.split(':');
    if (value === undefined) continue;
    if (key === 'align') {
      picture.align = ALIGN[value];
      continue;
    }
    const number = Number(value);
    const isSize = key === 'width' || key === 'height';
    if (!isSize && key !== 'x' && key !== 'y') continue;
    if (!(isSize ? number >= 1 && number <= MOST : Math.abs(number) <= FARTHEST)) return null;
    picture[key as 'width'] = number;
  }
  return picture;
}

/**
 * The size of a picture in a text. Without a size in the code it is the picture's own, but never too large for a line.
 */
export function pictureSize(
  { width, height }: PictureCode,
  own: { width: number; height: number } | null,
): { width: number; height: number } {
  const natural = own ?? { width: UNKNOWN, height: UNKNOWN };
  const w = width || natural.width;
  const h = height || natural.height;
  const scale = Math.min(1, MOST / w, MOST / h);
  return { width: w * scale, height: h * scale };
}

/** The side of a picture that is still loading. */
const UNKNOWN = 46;
