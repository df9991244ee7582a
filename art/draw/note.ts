const [CHUNK_HEAD, SIZE_AT] = [8, 4];

/** Stores a text in a WebP file, where the client reads it. It describes the parts of the picture. */
export function withNote(picture: Uint8Array, note: string): Uint8Array {
  const text = Buffer.from(note);
  const head = Buffer.alloc(CHUNK_HEAD);
  head.write('NOTE');
  head.writeUInt32LE(text.length, SIZE_AT);
  // Chunks begin at even offsets.
  const file = Buffer.concat([picture, head, text, Buffer.alloc(text.length % 2)]);
  file.writeUInt32LE(file.length - CHUNK_HEAD, SIZE_AT);
  return file;
}
