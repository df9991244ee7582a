/*
 * Connects the model of a city enemy with the widgets of its fight. Subclasses name the enemy and
 * call `begin`, which subscribes to scene and battle events, draws everything once and resumes the
 * automatic mode. Afterwards events drive single parts of the display, while taps on the boss's
 * picture go the other way, into the model and the map's target.
 */
import type { Container, Img, Label } from '#engine';
import { fill, lanTxt, MovieClip, observer, StringUtil } from '#pub';
import type { FightHit } from '#protocol/scene';
import type { BossHpBarView } from '#battle/display/BossHpBarView';
import { FightDisplay } from '#battle/display/FightDisplay';
import { HERO_HITS } from '#battle/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { topBarGrowth } from '#core/mainScreen/topBar';
import { config } from '#core/tables/config';
import { FALLEN, TARGET_CHANGED } from '#scene/events';
import { map, myPlayer } from '#scene/world';
import type { CityEnemyModel } from './CityEnemyModel.ts';

/** Layers of the boss's life bar. */
const BARS = 5;

/**
 * The base of the displays of a fight in the city: the boss's life, the player's damage, and the switch of the
 * automatic mode.
 */
export abstract class CityFightDisplay extends FightDisplay {
  /**
   * `declare` states the types without creating fields; real ones could reset parts that the base
   * constructor has already filled in.
   */
  declare bossBar: BossHpBarView;
  declare lblMyHurt: Label;
  declare boxMc: Container;
  declare imgBoss: Img;
  declare imgTips: Img;
  protected abstract readonly enemy: CityEnemyModel;

  override onToStage(): void {
    super.onToStage();
    this.top = topBarGrowth();
  }
  /** Call this in `onOpen`. */
  protected begin(): void {
    this.imgBoss.clk(this.autoStateChange, this);
    observer.on(FALLEN, this.updateDiedView, this);
    observer.on(TARGET_CHANGED, this.targetChange, this);
    observer.on(HERO_HITS, this.meAtkOther, this);
    this.updateView();
    this.autoFight();
  }
  /** The display may have been hidden: the next opening shows it. */
  override destroy(): void {
    this.visible = true;
  }

  protected updateView(): void {
    this.targetChange();
    this.updateBossHpView();
    this.updateAutoBtnState();
    this.updateHurt();
  }
  protected updateHurt(): void {
    this.lblMyHurt.textFlow = fill(lanTxt.k_541, StringUtil.getDigitString(this.enemy.hurt));
  }
  private updateBossHpView(): void {
    const { unit } = this.enemy;
    // With no unit on the map the bar is hidden, and the picture stays as it was.
    this.bossBar.visible = !!unit;
    if (!unit) return;
    this.bossBar.follow(unit, BARS);
    const row = config.monster.get(unit.roleInfo.basicInfo.id);
    this.imgBoss.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
  }

  // ---- the automatic mode ----

  protected updateAutoBtnState(): void {
    MovieClip.addDisplayMc(this.boxMc, { url: 'welfare_qfbtn' }, this.enemy.isAuto);
  }
  private autoStateChange(): void {
    const { enemy } = this;
    // The mode is flipped before it is read again, so the lines below see the new one: switching
    // on targets the boss, switching off halts the hero and clears the target.
    enemy.setAuto(!enemy.isAuto);
    if (!enemy.isAuto) myPlayer?.stopMove();
    map.touch.touchUnitId = enemy.isAuto ? enemy.bossId : 0;
  }
  private autoFight(): void {
    // A display that opens while the mode is still on has to take up the target again.
    if (this.enemy.isAuto) map.touch.touchUnitId = this.enemy.bossId;
  }

  // ---- the fight ----

  private updateDiedView(deadId: number): void {
    if (deadId === this.enemy.bossId) this.close();
  }
  private targetChange(id?: number): void {
    // A call with a unit's id changes nothing here. The first draw, which passes no id, and a
    // cleared target, with id 0, show the tip just if a unit is still targeted.
    if (!id) this.imgTips.visible = !!map.touch.touchUnit;
  }
  private meAtkOther(hits: readonly FightHit[]): void {
    // The last hit of a batch decides: one on another unit followed by one on the boss shows the
    // boss's picture. An empty batch leaves the tip alone.
    const last = hits.at(-1);
    if (!last) return;
    const isBoss = last.target === this.enemy.bossId;
    this.imgTips.source = isBoss ? 'hllx_txt_gjbossz_png' : 'hllx_txt_gjwjz_png';
    this.imgTips.visible = true;
  }
}
