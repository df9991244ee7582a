/** What came from a picture file; the renderer uploads it. */
export interface PictureData {
  width: number;
  height: number;
}

/** The way to the content server. Tests put their own in its place. */
export interface Net {
  /** `fresh` asks past the browser's cache. */
  text(url: string, fresh: boolean): Promise<string>;
  bytes(url: string, fresh: boolean): Promise<ArrayBuffer>;
  picture(url: string, fresh: boolean): Promise<PictureData>;
}

/** The server has said no; asking again changes nothing. */
export class RefusedError extends Error {}

/** Throws unless the server has what was asked for. */
async function ask(url: string, how?: RequestInit): Promise<Response> {
  const answer = await fetch(url, how);
  if (answer.ok) return answer;
  const { status } = answer;
  const final = status >= 400 && status < 500 && status !== 408 && status !== 429;
  throw new (final ? RefusedError : Error)(`${url}: the server answered ${status}`);
}

const get = (url: string, fresh: boolean): Promise<Response> =>
  ask(url, fresh ? { cache: 'reload' } : undefined);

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

  picture: (url, fresh) =>
    new Promise((resolve, reject) => {
      const image = new Image();
      // Pixel hits read the picture, and WebGL takes none that it may not read.
      image.crossOrigin = 'anonymous';
      // Decoding ahead spares the frame that first draws it.
      image.onload = () => {
        const done = () => resolve(image);
        if (image.decode) image.decode().then(done, () => reject(new Error(`${url}: the picture is broken`)));
        else done();
      };
      // An element doesn't tell why it failed; a missing picture need not be asked for again.
      image.onerror = () => {
        const broken = () => reject(new Error(`${url}: the picture could not be loaded`));
        ask(url, { method: 'HEAD' }).then(broken, reject);
      };
      const again = fresh && !/^(data|blob):/.test(url);
      image.src = again ? `${url}${url.includes('?') ? '&' : '?'}again=${Date.now()}` : url;
    }),
};
