import type { Container } from '#engine';
import { DbCreateItem } from '#pub';

const MIDDLE = 320;

/** Fireworks or petals in a view. Devices that don't support skeletons show nothing. */
export class Celebration {
  private item: DbCreateItem | null = null;

  constructor(private readonly key: 'love_yanhua' | 'love_huaban') {}

  play(holder: Container): void {
    this.end();
    if (!DbCreateItem.isSupport) return;
    this.item = holder.addChild(DbCreateItem.get(this.key));
    this.item.x = MIDDLE;
    this.item.play();
  }
  end(): void {
    this.item?.removeSelf();
    this.item?.dispose();
    this.item = null;
  }
}
