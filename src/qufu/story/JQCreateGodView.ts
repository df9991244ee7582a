/*
 * Lets the player choose one of two goddesses, and chooses at random if he takes too long.
 * `onOpen` starts the movies, makes both groups react to touches and schedules the countdown. A
 * tap and the end of the countdown both lead to `choose`, which calls the callback and then posts
 * `GODDESS_CHOSEN`. The view closes through its own listener for that event.
 */
import { Ev, Tween, type Group, type PartsOf } from '#engine';
import { CDUtil, DbCreateItem, loopMgr, observer, qufuLanTxt, SkeletonItem } from '#pub';
import { QufuComponent } from '../frame/QufuComponent.ts';
import { FIRE, ICE } from './storyTables.ts';

/** Posted when the player, or the countdown, has chosen a goddess. */
export const GODDESS_CHOSEN = 10016;
const BEFORE_COUNTDOWN_MS = 5000;
const COUNTDOWN = 10;

/** The choice of the first goddess: fire or ice. */
export interface JQCreateGodView extends PartsOf<'JQCreateGodSkin'> {}
export class JQCreateGodView extends QufuComponent {
  private chosen: (godId: number) => void = () => {};
  private movies: DbCreateItem[] = [];

  constructor() {
    super();
    this.skinName = 'JQCreateGodSkin';
  }

  override onOpen(chosen: (godId: number) => void): void {
    this.chosen = chosen;
    // With the anchor in the middle the view shrinks towards its centre, not towards its corner.
    this.setAnchor(this.width / 2, this.height / 2);
    Object.assign(this, { alpha: 0.2, scale: 1.1 });
    Tween.get(this as JQCreateGodView).to({ alpha: 1, scale: 1 }, 400);
    this.play('loading_op_xuannvshen', this.group_godDB);
    if (SkeletonItem.isSupport) {
      this.play('loading_op_anniu', this.group_fireBtnDB);
      this.play('loading_op_anniu', this.group_iceBtnDB);
    }
    this.offer(this.group_fireQiYue, FIRE);
    this.offer(this.group_iceQiYue, ICE);
    this.lbl_time.text = '';
    observer.on(GODDESS_CHOSEN, this.close, this);
    loopMgr.once(this.countDown, this, BEFORE_COUNTDOWN_MS);
  }

  private play(key: string, holder: Group): void {
    const movie = DbCreateItem.get(key, { notSupportUseImg: true });
    movie.play('idle');
    holder.addChild(movie);
    this.movies.push(movie);
  }

  private offer(group: Group, godId: number): void {
    const press = (scale: number) => (): void => {
      // A quick press and release would otherwise leave two tweens working on the same scale.
      Tween.removeTweens(group);
      Tween.get(group).to({ scale }, 50);
    };
    group.on(Ev.BEGIN, press(1.02), this);
    // The finger can also leave the group, or the touch can be cancelled. Without all three events
    // the group could stay enlarged.
    for (const end of [Ev.END, Ev.END_OUTSIDE, Ev.CANCEL]) group.on(end, press(1), this);
    group.clk(() => this.choose(godId), this);
  }

  private countDown(): void {
    CDUtil.ins.addTxt(this.lbl_time, COUNTDOWN, this.chooseAny, this, qufuLanTxt.k_145);
  }
  private chooseAny(): void {
    this.choose(Math.random() > 0.5 ? ICE : FIRE);
  }

  private choose(godId: number): void {
    // Two fingers can touch both goddesses at once. Only the first one counts.
    if (!this.stage) return;
    // The countdown goes first, so that it can't make a second choice after this one.
    CDUtil.ins.remove(this.lbl_time);
    this.chosen(godId);
    observer.post(GODDESS_CHOSEN);
  }

  override destroy(): void {
    CDUtil.ins.remove(this.lbl_time);
    // `splice(0)` empties the list as well, so a movie is disposed of once even if this runs
    // again.
    for (const movie of this.movies.splice(0)) movie.dispose();
    for (const group of [this.group_fireQiYue, this.group_iceQiYue]) Tween.removeTweens(group);
  }
}
