import type { Texture } from 'pixi.js';
import { frameTexture, type SheetFrame } from '../res/textures.ts';
import { Armature } from './Armature.ts';
import { decodeSkeleton, SkeletonFileError, type Skeleton } from './SkeletonFile.ts';

interface Entry {
  skeleton?: Skeleton;
  textures: Map<string, Texture>;
  /** The displays made from it, which end with it. */
  armatures: Set<Armature>;
}

/** The skeletons that the client has read, with the pictures of their atlases, each under a name of its choice. */
export class SkeletonRuntime {
  private readonly entries = new Map<string, Entry>();

  /** Throws a `SkeletonFileError` for a broken file; nothing is kept then. */
  addSkeleton(name: string, data: ArrayBuffer | Uint8Array): Skeleton {
    const skeleton = decodeSkeleton(data instanceof Uint8Array ? data : new Uint8Array(data));
    this.entry(name).skeleton = skeleton;
    return skeleton;
  }

  /** Adds the pictures of one atlas: its description as loaded, and its page. The page stays its owner's. */
  addAtlas(name: string, description: unknown, page: Texture): void {
    const frames = readFrames(description, page);
    const { textures } = this.entry(name);
    for (const [picture, frame] of frames) {
      textures.get(picture)?.destroy(false);
      textures.set(picture, frameTexture(page, frame));
    }
  }

  /** A new display, or null while there is no skeleton of that name. */
  build(name: string): Armature | null {
    const entry = this.entries.get(name);
    if (!entry?.skeleton) return null;
    const textures = entry.skeleton.slots.map((slot) =>
      slot.pictures.map((picture) => entry.textures.get(picture.name) ?? null),
    );
    const armature = new Armature(entry.skeleton, textures, (gone) => entry.armatures.delete(gone));
    entry.armatures.add(armature);
    return armature;
  }

  /** Forgets the skeleton and its atlases; displays still made from them are disposed first. */
  remove(name: string): void {
    const entry = this.entries.get(name);
    if (!entry) return;
    this.entries.delete(name);
    for (const armature of entry.armatures) armature.dispose();
    for (const texture of entry.textures.values()) texture.destroy(false);
  }

  /** How many names are taken, for leak checks. */
  get size(): number {
    return this.entries.size;
  }

  private entry(name: string): Entry {
    let entry = this.entries.get(name);
    if (!entry) this.entries.set(name, (entry = { textures: new Map(), armatures: new Set() }));
    return entry;
  }
}

export const skeletonRuntime = new SkeletonRuntime();

function readFrames(description: unknown, page: Texture): [string, SheetFrame][] {
  const frames = (description as { frames?: unknown } | null)?.frames;
  if (typeof frames !== 'object' || !frames) throw new SkeletonFileError('Broken atlas: it lists no frames');
  return Object.entries(frames as Record<string, Partial<SheetFrame> | null>).map(([name, frame]) => {
    const { x, y, w, h } = frame ?? {};
    const inside = x! >= 0 && y! >= 0 && w! > 0 && h! > 0 && x! + w! <= page.width && y! + h! <= page.height;
    if (!inside) throw new SkeletonFileError(`Broken atlas: "${name}" lies outside its page`);
    return [name, { x: x!, y: y!, w: w!, h: h! }];
  });
}
