const [CHUNK_HEAD, SIZE_AT] = [8, 4];

/** Writes what a picture has to say of its parts into its WebP file, where the client finds it. */
export function withNote(picture: Uint8Array, note: string): Uint8Array {
  const text = Buffer.from(note);
  const head = Buffer.alloc(CHUNK_HEAD);
  head.write('NOTE');
  head.writeUInt32LE(text.length, SIZE_AT);
  // Chunks begin at even places.
  const file = Buffer.concat([picture, head, text, Buffer.alloc(text.length % 2)]);
  file.writeUInt32LE(file.length - CHUNK_HEAD, SIZE_AT);
  return file;
}
