import { strFromU8, unzlibSync } from 'fflate';

const unpacked = new WeakMap<ArrayBuffer, Promise<unknown>>();

async function unpack(file: ArrayBuffer): Promise<unknown> {
  // The browser's own way takes a fifth of the time, but old ones don't have it.
  if (typeof DecompressionStream === 'undefined') {
    return JSON.parse(strFromU8(unzlibSync(new Uint8Array(file)))) as unknown;
  }
  const text = new Blob([file]).stream().pipeThrough(new DecompressionStream('deflate'));
  return (await new Response(text).json()) as unknown;
}

/**
 * What a file holds as JSON that was packed with zlib; rejects when the file was cut off. It is unpacked once, however often
 * this is called for the file.
 */
export function unpackJson(file: ArrayBuffer): Promise<unknown> {
  let content = unpacked.get(file);
  if (!content) unpacked.set(file, (content = unpack(file)));
  return content;
}
