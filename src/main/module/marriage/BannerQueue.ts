import { Tween } from '#engine';
import { loopMgr, objPool } from '#pub';
import { Component } from '#core/views/Component';
import { wedModel } from './WedModel.ts';

const SIZE = { width: 640, height: 246 };
const [GROW_MS, SHRINK_MS] = [200, 1000];

/**
 * Shows banners one after the other, each for some time. Opening the view again adds a record to the queue. The banners
 * are for singles, so the queue closes once the player has a partner.
 */
export abstract class BannerQueue<T> extends Component {
  override anima = 0;
  override autoHideBackground = false;
  /** The view of a banner. It opens with a record as its parameter. */
  protected abstract readonly Banner: new () => Component;
  /** Milliseconds for which each banner is shown. */
  protected abstract readonly time: number;
  protected waiting: T[] = [];
  private shown: Component | null = null;
  /** The owner of the timers. It can't be the view: its timers end whenever another record opens it again. */
  private readonly timers = {};

  override onCreate(): void {
    Object.assign(this, SIZE);
    this.touchThrough = true;
  }
  override onOpen(record: T): void {
    this.waiting.push(record);
    this.showNext();
  }

  protected began(_record: T): void {}
  protected expired(_record: T): void {}

  protected showNext(): void {
    if (this.shown) return;
    const record = this.waiting.shift();
    if (record === undefined || wedModel.target) return this.close();
    const banner = objPool.pop(this.Banner);
    this.shown = banner;
    this.began(record);
    banner.showOpt = { params: [record] };
    banner.setAnchor(banner.width / 2, banner.height / 2);
    Object.assign(banner, { x: SIZE.width / 2, y: SIZE.height / 2, scale: 0.5, alpha: 0 });
    this.addChild(banner);
    Tween.get(banner).to({ scale: 1, alpha: 1 }, GROW_MS, 'backOut');
    loopMgr.once(() => this.fade(banner, record), this.timers, this.time);
  }
  private fade(banner: Component, record: T): void {
    Tween.get(banner).to({ scale: 0, alpha: 0 }, SHRINK_MS);
    loopMgr.once(() => this.end(record), this.timers, SHRINK_MS);
  }
  private end(record: T): void {
    this.expired(record);
    this.dropBanner();
    this.showNext();
  }

  private dropBanner(): void {
    const { shown } = this;
    this.shown = null;
    if (!shown) return;
    shown.removeSelf();
    shown.alpha = 1;
    objPool.push(shown);
  }
  override destroy(): void {
    loopMgr.clearAll(this.timers);
    this.dropBanner();
    this.waiting = [];
  }
}
