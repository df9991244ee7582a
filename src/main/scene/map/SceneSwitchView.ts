import { Tween } from '#engine';
import { app, MovieClip } from '#pub';
import { isReport } from '../../core/playTypes.ts';
import { LAYER, ui } from '../../core/UIMgr.ts';
import { View } from '../../core/View.ts';

const MS = 900;
/** Clouds of a row, and how large each one is. */
const ROW = 4;
const SIZE = 4.2;
const DARK = 0x140d24;

/** Clouds that lie over the field and drift apart as another map appears. */
export class SceneSwitchCloudView extends View('SceneSwitchCloudSkin') {
  override anima = 0;
  private share = 0;

  override onOpen(): void {
    this.drift = 0;
    Tween.get<SceneSwitchCloudView>(this)
      .to({ drift: 1 }, MS, 'quadIn')
      .call(() => this.close());
  }

  /** From 0, all closed, to 1. */
  get drift(): number {
    return this.share;
  }
  set drift(share: number) {
    this.share = share;
    const { stageWidth, stageHeight } = app;
    this.group_cloud.children.forEach((cloud, i) => {
      const [col, row] = [(i % ROW) - 1.5, Math.floor(i / ROW) - 1.5];
      cloud.scale = SIZE;
      cloud.setAnchor(cloud.width / 2, cloud.height / 2);
      cloud.x = (col + (row % 2) * 0.25) * (stageWidth / 3) * (1 + 1.7 * share);
      cloud.y = row * (stageHeight / 3.4) * (1 + 1.2 * share);
      cloud.alpha = 1 - share;
    });
  }
}

/** A dark curtain that opens on a fight. */
export class SceneSwitchDBEffectView extends View('SceneSwitchDBEffectSkin') {
  override anima = 0;
  private share = 0;

  override onOpen(): void {
    const { stageWidth: width, stageHeight: height } = app;
    for (const half of [this.rect_bg_a, this.rect_bg_b])
      Object.assign(half, { width, height: height / 2, tint: DARK });
    this.rect_bg.visible = false;
    this.gap = 0;
    MovieClip.get().playAndAdd('scene_switch_burst', 1, null, this.group_eff);
    Tween.get<SceneSwitchDBEffectView>(this)
      .wait(200)
      .to({ gap: 1 }, MS - 200, 'cubicIn')
      .call(() => this.close());
  }

  get gap(): number {
    return this.share;
  }
  set gap(share: number) {
    this.share = share;
    const half = app.stageHeight / 2;
    this.rect_bg_a.y = -share * half;
    this.rect_bg_b.y = half + share * half;
  }
}

/** Hides for a moment that another map takes the place of the last one. */
export function showSceneChange(): void {
  if (isReport()) ui.addTo(SceneSwitchDBEffectView, null, LAYER.weather);
  else ui.addTo(SceneSwitchCloudView, null, LAYER.weather);
}
