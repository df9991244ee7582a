/*
 * Draws the skill that `portModel` reports: the icon's mask and the five points follow the
 * gathered energy and are worked out anew on each energy or chronicle event. Calling `setData`
 * with `burst` set also starts a one-off effect. Its words and spark are kept in `flying` until
 * the words' tween ends, another burst begins or the view is destroyed, and `land` is what takes
 * them down in each case.
 */
import { type DisplayObject, Img, Tween } from '#engine';
import { loopMgr, MovieClip, observer } from '#pub';
import { skillRow } from '#battle/skill/rows';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { View } from '#core/views/View';
import { CHRONICLE_CHANGED } from '#module/chronicle/events';
import { SkillFamily } from '#module/goddessTips/goddessTipsAsks';
import { ENERGY_CHANGED } from './events.ts';
import { portModel } from './PortModel.ts';

const ICON = 64;
const FIRE = { url: 'fire', pos: { x: 6.5, y: 6.5 } };

/** The bonus skill of the chapters, filled from below with the energy that it has gathered. */
export class BnsPortSkillView extends View('BnsPortSkillSkin') {
  /** Words and lights of the last burst that are still flying. */
  private flying: DisplayObject[] = [];

  private get points() {
    return [this.dian1, this.dian2, this.dian3, this.dian4, this.dian5];
  }
  private get middle() {
    return { x: this.img_icon.x + ICON / 2, y: this.img_icon.y + ICON / 2 };
  }

  override onOpen(): void {
    this.clk(() => openNamed('GodDessSkillTipView', { params: [{ type: SkillFamily.stageBonus }] }), this);
    MovieClip.addDisplayMc(this, { url: 'main_changtaig', pos: this.middle }, true);
    for (const event of [ENERGY_CHANGED, CHRONICLE_CHANGED]) observer.on(event, this.setData, this);
    // Must come before `setData`, which touches only points whose visibility differs: a point that
    // was visible from the start would be skipped and get no fire.
    for (const point of this.points) point.visible = false;
    this.setData();
  }
  override destroy(): void {
    this.land();
  }

  setData(burst = false): void {
    const { id, level } = portModel.getPortSkill();
    const need = config.sceneSkill?.getCfgByProp(['skillId', 'skillLevel'], [id, level || 1])?.energy ?? 0;
    const have = portModel.energy;
    // With 25 of 100 energy, 64 * 25 / 100 gives 16 pixels. Energy beyond the need divides by
    // itself and stays at 64. Zero energy skips the division, which would be 0 / 0 if the need
    // were also 0.
    const filled = have && (ICON * have) / Math.max(need, have);
    const icon = skillRow(id, level || 1)?.icon;
    this.img_icon.source = this.imgEmpty.source = icon ? `${icon}_png` : null;
    // The mask starts lower the less is filled: 16 filled pixels put it at y 48, so just the
    // bottom strip of the icon shows.
    this.img_icon.mask = { x: 0, y: ICON - filled, width: ICON, height: ICON };
    this.points.forEach((point, i) => {
      // Energy 3 lights the points 0 to 2. Points that already match are left alone, so their
      // effect is not added again.
      if (point.visible === have > i) return;
      point.visible = have > i;
      MovieClip.addDisplayMc(point, FIRE, point.visible);
    });
    if (burst) this.burst();
  }

  private burst(): void {
    // A second burst within 1.4 seconds would otherwise lose its parts to the final call of the
    // first one's tween.
    this.land();
    const words = Object.assign(new Img('main_txt_17bnsjn_png'), {
      x: this.width + 20,
      y: -20,
      inLayout: false,
    });
    this.flying.push(this.addChild(words));
    Tween.get<DisplayObject>(words)
      .wait(400)
      .to({ y: -350, alpha: 0 }, 1000)
      .call(() => this.land());
    MovieClip.get().playAndAdd('burst_5', 1, null, this, this.middle);
    for (const { x, y } of this.points)
      MovieClip.get().playAndAdd(FIRE.url, 1, null, this, { x: x + FIRE.pos.x, y: y + FIRE.pos.y });
    // The spark starts at 300 ms and arrives at about 1000 ms, before the words finish at 1400 ms
    // and `land` clears both.
    loopMgr.once(this.sendSpark, this, 300);
  }

  /** A light rises from the icon and leaves the screen. */
  private sendSpark(): void {
    const spark = MovieClip.get(true);
    spark.playAndAdd('flyj', 0, null, this, { x: this.middle.x, y: this.img_icon.y + ICON });
    this.flying.push(spark);
    Tween.get<DisplayObject>(spark)
      .wait(200)
      .to({ y: this.globalToLocal(0, -20).y }, 500)
      .call(() => (spark.visible = false));
  }

  private land(): void {
    for (const part of this.flying.splice(0)) {
      // Tweens go first, or they would keep moving a clip that was already given back. `splice(0)`
      // has emptied the list by then, so calling `land` again does nothing.
      Tween.removeTweens(part);
      if (part instanceof MovieClip) part.recoverMc();
      else part.removeSelf();
    }
  }
}
