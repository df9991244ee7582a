/*
 * Drops a loss's title into place by tweening the whole layer while ResultEffect plays the clips
 * inside it.
 */
import { type Container, Tween } from '#engine';
import { type ResultClip, ResultEffect } from './ResultEffect.ts';

const CLIPS: readonly ResultClip[] = [
  { url: 'lose_fram', mirrored: true },
  { url: 'lose_fram' },
  { url: 'lose_title' },
];

/** The title of a loss falls into a view's `grpEffect`. */
export class FailEffect {
  private readonly layer: Container;
  private readonly clips: ResultEffect;

  constructor({ grpEffect }: { readonly grpEffect: Container }) {
    this.layer = grpEffect;
    this.clips = new ResultEffect(grpEffect);
  }

  play(): void {
    const { layer } = this;
    // Clears the clips and tweens of an earlier run, which would otherwise go on moving the layer.
    this.dispose();
    this.clips.play(CLIPS);
    layer.y = layer.alpha = 0;
    Tween.get(layer).to({ alpha: 1 }, 150);
    // Runs alongside the fade: the layer overshoots to 160, then settles at 132 after 340 ms.
    Tween.get(layer).to({ y: 160 }, 250, 'sineIn').to({ y: 132 }, 90, 'sineOut');
  }
  dispose(): void {
    Tween.removeTweens(this.layer);
    this.clips.dispose();
  }
}
