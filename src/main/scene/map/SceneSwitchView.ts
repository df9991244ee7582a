import { getTimer, type Img, Tween } from '#engine';
import { app, loopMgr, MovieClip } from '#pub';
import type { Component } from '#core/views/Component';
import { isReport } from '#core/play/currentPlay';
import { LAYER, ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { map } from '../world.ts';

/** The clouds. They must be loaded before the map changes, else the new one is seen first. */
export const CLOUD = 'cloud_png';
const MS = 900;
/** Milliseconds between two checks whether the new ground is there. */
const CHECK_MS = 100;
/** After this time the view of the new map opens even without its ground. */
const LONGEST_WAIT_MS = 2500;
/** The scale of the smallest clouds. */
const SIZE = 6;
const TINTS = [0xffffff, 0xe9e0fb, 0xd6cbf0];
const GOLDEN = Math.PI * (3 - Math.sqrt(5));
const DARK = 0x140d24;

/** Runs `open` when the ground of the new map can be seen, or after a while. */
function whenGroundIsThere(view: Component, open: () => void): void {
  const until = getTimer() + LONGEST_WAIT_MS;
  const look = (): void => {
    if (!map.scene.bgScene.isThere && !map.bottom.isThere && getTimer() < until) return;
    loopMgr.clear(look, view);
    open();
  };
  loopMgr.loop(look, view, CHECK_MS);
}

/** Clouds that lie over the field and drift apart as another map appears. */
export class SceneSwitchCloudView extends View('SceneSwitchCloudSkin') {
  override anima = 0;
  private share = 0;

  override onOpen(): void {
    this.drift = 0;
    whenGroundIsThere(this, () =>
      Tween.get<SceneSwitchCloudView>(this)
        .to({ drift: 1 }, MS, 'quadIn')
        .call(() => this.close()),
    );
  }

  /** From 0, all closed, to 1. */
  get drift(): number {
    return this.share;
  }
  set drift(share: number) {
    this.share = share;
    const { stageWidth, stageHeight } = app;
    const { children } = this.group_cloud;
    children.forEach((cloud, i) => {
      // The clouds are arranged like the seeds of a sunflower, which leaves no gaps. The outer ones are below the
      // others.
      const place = children.length - 1 - i;
      const angle = place * GOLDEN;
      const away = Math.sqrt((place + 0.5) / children.length) * (0.55 + 1.5 * share);
      cloud.scale = SIZE + (i % 3);
      cloud.setAnchor(cloud.width / 2, cloud.height / 2);
      cloud.x = Math.cos(angle) * away * stageWidth;
      cloud.y = Math.sin(angle) * away * stageHeight;
      cloud.alpha = 1 - share ** 3;
      (cloud as Img).tint = TINTS[i % 3]!;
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
    whenGroundIsThere(this, () => {
      MovieClip.playViewMc({ contianer: this.group_eff, playTp: 'scene_switch_burst' });
      Tween.get<SceneSwitchDBEffectView>(this)
        .to({ gap: 1 }, MS, 'cubicIn')
        .call(() => this.close());
    });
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

/** Covers the field while one map replaces another. */
export function showSceneChange(): void {
  if (isReport()) ui.addTo(SceneSwitchDBEffectView, null, LAYER.weather);
  else ui.addTo(SceneSwitchCloudView, null, LAYER.weather);
}
