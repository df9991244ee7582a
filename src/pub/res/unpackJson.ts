import { strFromU8, unzlibSync } from 'fflate';

const unpacked = new WeakMap<ArrayBuffer, Promise<unknown>>();

async function unpack(file: ArrayBuffer): Promise<unknown> {
  // The browser's own function takes a fifth of the time, but old browsers don't have it.
  if (typeof DecompressionStream === 'undefined') {
    return JSON.parse(strFromU8(unzlibSync(new Uint8Array(file)))) as unknown;
  }
  const text = new Blob([file]).stream().pipeThrough(new DecompressionStream('deflate'));
  return (await new Response(text).json()) as unknown;
}

/**
 * The JSON content of a file that was packed with zlib. Rejects if the file is incomplete. Each file is unpacked only
 * once.
 */
export function unpackJson(file: ArrayBuffer): Promise<unknown> {
  let content = unpacked.get(file);
  if (!content) unpacked.set(file, (content = unpack(file)));
  return content;
}
