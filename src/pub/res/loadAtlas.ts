import { noteOf, type Texture } from '#engine';

/** Loads a picture with the description of its parts, which stands in the picture itself or in a file beside it. */
export async function loadAtlas<T>(
  load: <Content>(file: string, type?: string) => Promise<Content>,
  description: string,
  picture: string,
): Promise<[T, Texture]> {
  const texture = await load<Texture>(picture, 'image');
  const note = noteOf(texture);
  return [note ? (JSON.parse(note) as T) : await load<T>(description, 'json'), texture];
}
