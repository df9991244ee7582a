/*
 * Shows four lines of text over a movie, then a hint that a tap goes on. `onOpen` schedules
 * everything in advance. Taps count only from `showHint` on, so the text can't be skipped before;
 * after that a tap or the timer calls `end`.
 */
import { Ev, Tween, type Label, type PartsOf } from '#engine';
import { DbCreateItem, loopMgr, qufuLanTxt } from '#pub';
import { coverScale, dialogLayer } from '../frame/layers.ts';
import { JQSceneView } from './JQSceneView.ts';

const LINE_MS = 300;
const STAY_MS = 4000;

/** Tells the legend line by line, in front of its goddesses. */
export interface JQStoryView extends PartsOf<'JQStorySkin'> {}
export class JQStoryView extends JQSceneView {
  private movie?: DbCreateItem;

  constructor() {
    super();
    this.skinName = 'JQStorySkin';
  }

  override onOpen(done: () => void): void {
    this.done = done;
    this.movie = DbCreateItem.get('loading_duihua', { notSupportUseImg: true });
    this.movie.play('idle1');
    this.movie.y = -40;
    this.group_dbEff.addChild(this.movie);
    this.group_clickNext.visible = false;
    const lines = [qufuLanTxt.k_153, qufuLanTxt.k_154, qufuLanTxt.k_155, qufuLanTxt.k_156];
    lines.forEach((text, i) => {
      this.line(i).text = '';
      // The lines start at 0, 300, 600 and 900 ms; `i` and `text` are handed on to `showLine`.
      loopMgr.once(this.showLine, this, i * LINE_MS, false, i, text);
    });
    // The hint comes at 4 * 300 = 1200 ms, so without a tap the scene ends after 5200 ms.
    loopMgr.once(this.showHint, this, lines.length * LINE_MS);
  }

  override onStageResize(): void {
    this.group_bg.scale = coverScale();
  }

  private line(i: number): Label {
    return this.part<Label>('lbl_des', i);
  }
  private showLine(i: number, text: string): void {
    const label = this.line(i);
    label.text = text;
    label.alpha = 0.3;
    Tween.get(label).to({ alpha: 1 }, 200);
  }

  private showHint(): void {
    this.group_clickNext.visible = true;
    dialogLayer.on(Ev.TAP, this.end, this);
    loopMgr.once(this.end, this, STAY_MS);
  }

  override destroy(): void {
    this.movie?.dispose();
    this.movie = undefined;
    // The 4 has to match the number of lines in `onOpen`.
    for (let i = 0; i < 4; i++) Tween.removeTweens(this.line(i));
  }
}
