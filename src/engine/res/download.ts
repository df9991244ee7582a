import { noteIn } from './note.ts';

/** The content of a picture file, ready for the renderer. */
export interface PictureData {
  width: number;
  height: number;
  /** The decoded picture. Decoding runs outside the main thread; the bitmap can be uploaded only once. */
  pixels?: ImageBitmap;
  /** The description of the picture's parts in the file itself: see `noteIn`. */
  note?: string;
}

/** The way to the content server. Tests put their own in its place. */
export interface Net {
  /** `fresh` asks past the browser's cache. */
  text(url: string, fresh: boolean): Promise<string>;
  bytes(url: string, fresh: boolean): Promise<ArrayBuffer>;
  picture(url: string, fresh: boolean): Promise<PictureData>;
}

/** The error for a file that the server doesn't have. Requesting it again is useless. */
export class RefusedError extends Error {}

/** Throws unless the server sends the file. */
async function ask(url: string, how?: RequestInit): Promise<Response> {
  const answer = await fetch(url, how);
  if (answer.ok) return answer;
  const { status } = answer;
  const final = status >= 400 && status < 500 && status !== 408 && status !== 429;
  throw new (final ? RefusedError : Error)(`${url}: the server answered ${status}`);
}

const get = (url: string, fresh: boolean): Promise<Response> =>
  ask(url, fresh ? { cache: 'reload' } : undefined);

let forCard = false;

/** Lets pictures be decoded in the background from now on. Only a graphics card can use such pixels. */
export function decodeForCard(): void {
  forCard = typeof createImageBitmap === 'function';
}

async function imageOf(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  const url = URL.createObjectURL(file);
  try {
    await new Promise((done, fail) => {
      image.onload = done;
      image.onerror = () => fail(new Error('the picture is broken'));
      image.src = url;
    });
  } finally {
    URL.revokeObjectURL(url);
  }
  return image;
}

export const webNet: Net = {
  text: async (url, fresh) => (await get(url, fresh)).text(),

  async bytes(url, fresh) {
    const answer = await get(url, fresh);
    // Some networks answer with a page of their own.
    if (/^text\/html/i.test(answer.headers.get('content-type') ?? '')) {
      throw new Error(`${url}: the server answered with a page`);
    }
    return answer.arrayBuffer();
  },

  async picture(url, fresh) {
    const file = await (await get(url, fresh && !/^(data|blob):/.test(url))).blob();
    // Otherwise the frame that first draws the picture would have to decode it.
    const decoded = forCard ? createImageBitmap(file).catch(() => undefined) : undefined;
    const [image, note] = await Promise.all([imageOf(file), file.arrayBuffer().then(noteIn)]);
    const pixels = await decoded;
    // Image elements accept more files than `createImageBitmap`: a picture that they can show isn't broken.
    if (!pixels) await image.decode?.();
    return Object.assign(image, { pixels, note });
  },
};
