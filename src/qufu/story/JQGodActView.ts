/*
 * Presents one goddess with her card, description, movie and voice. `onOpen` starts the countdown
 * and looks her up in `names.jqMgr`; if she isn't found, the scene stays empty until the time is
 * up. Taps take two ways: the hotspot makes her attack, while `tapped` watches the whole dialog
 * layer and ends the scene for a tap outside her group.
 */
import { Ev, inRect, Tween, type PartsOf, type TouchEvent } from '#engine';
import { DbCreateItem, loopMgr, qufuLanTxt, soundMgr, StringUtil } from '#pub';
import { dialogLayer } from '../frame/layers.ts';
import { names } from '../start/names.ts';
import { JQSceneView } from './JQSceneView.ts';
import type { Goddess } from './storyTables.ts';

const SECONDS = 10;
const TURN_MS = 10_000;

/** Shows the chosen goddess. When the player taps her, she attacks. */
export interface JQGodActView extends PartsOf<'JQGodActSkin'> {}
export class JQGodActView extends JQSceneView {
  private movie?: DbCreateItem;
  private secondsLeft = 0;

  constructor() {
    super();
    this.skinName = 'JQGodActSkin';
  }

  override onOpen(godId: number, done: () => void): void {
    this.done = done;
    // The countdown starts first, so that the story goes on even if something below fails.
    this.secondsLeft = SECONDS;
    loopMgr.loop(this.countDown, this, 1000, true);
    const goddess = godId > 0 ? names.jqMgr?.getGodCfg(godId) : undefined;
    if (goddess) this.present(goddess);
    else console.warn(`没有找到${godId}对应的配置`);
  }

  private present(goddess: Goddess): void {
    this.goddessItem.setData(goddess, false);
    this.lbl_about.text = goddess.des;
    this.grpBg.rotation = 0;
    Tween.get(this.grpBg, { loop: true }).to({ rotation: 360 }, TURN_MS);
    const movie = (this.movie = DbCreateItem.get(goddess.skeletonRes, { notSupportUseImg: true }));
    Object.assign(movie, { x: 250, y: 340 });
    movie.play('idle1', 1);
    this.grpGoddess.addChild(movie);
    const { voice } = goddess;
    // The random number is below 1, so the index stays within the list: 0.7 with three voices
    // gives 2. The list needs at least one voice.
    soundMgr.playOnce(voice[Math.floor(Math.random() * voice.length)]!, 1);
    this.hotspot.clk(() => this.movie?.playAttack(), this);
  }

  protected override onAdded(): void {
    super.onAdded();
    // In the next frame, because the tap that chose the goddess hasn't ended yet.
    loopMgr.doNextFrame(() => dialogLayer.onCapture(Ev.TAP, this.tapped, this), this);
  }

  private tapped({ stageX, stageY }: TouchEvent): void {
    // The tap comes in stage coordinates, so the corner of the group is converted to them as well.
    // With a corner at 100, 200 and a width of 300, a tap at x = 450 is outside.
    const { x, y } = this.grpGoddess.localToGlobal();
    const { width, height } = this.grpGoddess;
    if (!inRect({ x, y, width, height }, stageX, stageY)) this.end();
  }

  private countDown(): void {
    // The number falls before it is shown: the first call shows 9, and the tenth reaches 0 and
    // ends the scene.
    this.lbl_time.text = StringUtil.substitute(qufuLanTxt.k_149, --this.secondsLeft);
    if (!this.secondsLeft) this.end();
  }

  protected override end(): void {
    this.lbl_time.text = '';
    super.end();
  }

  override destroy(): void {
    // This tween loops without end, so nothing else would stop it.
    Tween.removeTweens(this.grpBg);
    this.movie?.dispose();
    this.movie = undefined;
    this.grpGoddess.removeChildren();
  }
}
