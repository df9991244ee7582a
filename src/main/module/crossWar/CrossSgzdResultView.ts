/*
 * Shows the best three guilds of a season on banners that drop in one after another, with effects
 * around them. `showPodium` fills in the guilds first, then `enter` hides the parts and starts
 * their tweens. The resting heights are saved once at creation, since `enter` moves the banners.
 * Tweens and landing effects are cleaned up by `clear`, both before an entrance and on
 * destruction.
 */
import { Tween } from '#engine';
import { DbCreateItem, MovieClip, netSender } from '#pub';
import type { Msg } from '#protocol/wire';
import { View } from '#core/views/View';
import { sgzdModel, WarRanks } from '#module/guildWar/SgzdModel';
import { showPodium } from './podium.ts';

const Effect = { burst: 'kfsyend_eff1', glow: 'kfsyend_eff2', landing: 'kuafushenyupaihang' } as const;
/** A banner starts this many pixels above its place, and slows down at `slow`. */
const FALL = { from: 300, slow: 40 };
/**
 * Delays add up per banner: the third waits 2 × 400 = 800 ms, falls until 1200, settles until
 * 1500, and its names are visible at 1600. Its landing effect starts at 1100, shortly before the
 * fast fall ends.
 */
const TIMES_MS = { next: 400, fall: 400, settle: 300, appear: 340, names: 100, landing: 300 };
/** How far below a banner's middle the landing effect plays. */
const LANDING_OFFSET = 20;

/** The result of the season: the banners of its best three guilds fall down one after the other. */
export class CrossSgzdResultView extends View('CrossSgzdResultSkin') {
  private homes: readonly number[] = [];
  private glow: MovieClip | null = null;
  private landings: DbCreateItem[] = [];

  override onCreate(): void {
    this.touchThrough = true;
    this.homes = this.places.map(({ banner }) => banner.y);
  }
  override onOpen({ rankVos }: Msg<13018>): void {
    this.btnRank.clk(() => sgzdModel.showRanks(WarRanks.last), this);
    showPodium(this.places, rankVos);
    this.enter();
  }
  /** Closing the result in any way leaves the war. */
  override onClose(): void {
    netSender.c_13012();
  }
  override destroy(): void {
    this.glow?.destroy();
    this.glow = null;
    this.clear();
  }

  private get places() {
    return [
      { banner: this.img1, server: this.txt_sq1, name: this.txt_fa1, vacant: this.img_no1 },
      { banner: this.img2, server: this.txt_sq2, name: this.txt_fa2, vacant: this.img_no2 },
      { banner: this.img3, server: this.txt_sq3, name: this.txt_fa3, vacant: this.img_no3 },
    ];
  }
  private clear(): void {
    for (const place of this.places) for (const part of Object.values(place)) Tween.removeTweens(part);
    // `splice(0)` empties the list while handing over its effects, so a second call cannot dispose
    // of one twice.
    for (const one of this.landings.splice(0)) {
      one.removeSelf();
      one.dispose();
    }
  }

  private enter(): void {
    this.clear();
    MovieClip.get().playAndAdd(Effect.burst, 1, () => this.startGlow(), this.eftGrp);
    this.places.forEach(({ banner, server, name, vacant }, i) => {
      const end = this.homes[i]!;
      const delay = i * TIMES_MS.next;
      for (const part of [banner, server, name, vacant]) part.alpha = 0;
      banner.y = end - FALL.from;
      // The three tweens of a banner run side by side: one moves it, one fades it in, and one
      // waits to start the landing effect.
      Tween.get(banner)
        .wait(delay)
        .to({ y: end - FALL.slow }, TIMES_MS.fall)
        .to({ y: end }, TIMES_MS.settle)
        .call(() => {
          for (const part of [server, name, vacant]) Tween.get(part).to({ alpha: 1 }, TIMES_MS.names);
        });
      Tween.get(banner).wait(delay).to({ alpha: 1 }, TIMES_MS.appear);
      // The effect is placed from `end`, not from `banner.y`, because the banner is still falling
      // at that moment.
      Tween.get(banner)
        .wait(delay + TIMES_MS.landing)
        .call(() => this.land(banner.x + banner.width / 2, end + banner.height / 2 + LANDING_OFFSET));
    });
  }
  private startGlow(): void {
    // The burst may finish after the view has left the stage, and then no glow is made. `??=`
    // keeps an existing glow from being doubled.
    if (this.stage) this.glow ??= MovieClip.get(true).playAndAdd(Effect.glow, 0, null, this.eftGrp);
  }
  private land(x: number, y: number): void {
    // Below the banners, so that the names stay readable.
    const landing = this.addChildAt(Object.assign(DbCreateItem.get(Effect.landing), { x, y }), 0);
    // Keeps the effect from catching taps.
    landing.touchEnabled = landing.touchChildren = false;
    this.landings.push(landing);
  }
}
