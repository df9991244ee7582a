/** The chunk's name. Other programs don't know it and skip the chunk. */
const NAME = 'NOTE';
const [CHUNK_HEAD, FILE_HEAD] = [8, 12];

/**
 * The description that a WebP file contains of its own picture, such as the places of an animation's frames. It is
 * stored in a chunk behind the picture, which saves the request for a separate file.
 */
export function noteIn(content: ArrayBuffer): string | undefined {
  const file = new DataView(content);
  const text = (at: number, length: number): string =>
    new TextDecoder().decode(new Uint8Array(content, at, length));
  if (content.byteLength < FILE_HEAD || text(0, 4) !== 'RIFF' || text(8, 4) !== 'WEBP') return undefined;
  for (let at = FILE_HEAD; at + CHUNK_HEAD <= content.byteLength;) {
    const [start, size] = [at + CHUNK_HEAD, file.getUint32(at + 4, true)];
    if (start + size > content.byteLength) break;
    if (text(at, 4) === NAME) return text(start, size);
    at = start + size + (size % 2);
  }
  return undefined;
}
