import { Pictures, resources } from '#engine';
import { ImageCache } from './ImageCache.ts';

/** Gives displays their pictures and keeps count of what they show. */
export class AssetAdapter extends Pictures {
  constructor() {
    super(resources);
  }

  override use(source: string, target: object, on: boolean): void {
    ImageCache.ins.signSource(source, target, on);
    if (on) ImageCache.ins.imgUseInfo(source);
  }
}
