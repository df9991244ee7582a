/*
 * Shows, in a popup, the attribute bonuses that the stages of the current job give, and marks
 * those the player has reached. onOpen filters and sorts the skill tree rows, proList hands each
 * to a PassiveAddRender, and both the view and its rows decide with isActive, which reads
 * userModel.reinStage. Closing tweens the popup towards the button known to ItemFlyTo, and the
 * inherited close runs only when that tween ends.
 */
import { Tween } from '#engine';
import { ColorUtil, fill, lanTxt, loopMgr, MovieClip } from '#pub';
import { ItemFlyTo } from '#core/effect/ItemFlyTo';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { jobPictures } from './jobs.ts';
import { skillModel } from './SkillModel.ts';
import type { SkillTreeRow } from './tables.ts';

const SWEEP = { delay: 300, from: -50, time: 700 };
const SHRINK_MS = 300;
const ACTIVE = 0xfce09d;

/**
 * A row without a zslevel counts as stage 0. At reinStage 2, rows with zslevel 0, 1 and 2 are
 * active and one with 3 is not.
 */
const isActive = ({ zslevel = 0 }: SkillTreeRow): boolean => userModel.reinStage >= zslevel;

/** The bonus attributes of the job, by the job stages that give them. */
export class PassiveAddProView extends View('PassiveAddProSkin') {
  /**
   * Keeps a second tap during the 300 ms of shrinking from starting another tween and closing
   * twice.
   */
  private isShrinking = false;

  /** With `sweeps` a light runs over the latest bonus. */
  override onOpen(sweeps = false): void {
    const { transId: job } = skillModel;
    const rows = config.skilltree.list
      .filter(({ skillType }) => skillType === job)
      .sort((a, b) => a.id - b.id);
    // A shrink leaves the scale at 0.1 and the flag set, so both are reset before the view shows
    // again.
    this.destroy();
    this.btnClose.clk(() => this.close(), this);
    this.imgZz.source = jobPictures(job).bonusTitle;
    this.proList.setDataArr(rows);
    const latest = () => this.proList.rowAt(rows.findLastIndex(isActive)) as PassiveAddRender | undefined;
    if (sweeps) loopMgr.once(() => latest()?.sweep(), this, SWEEP.delay);
  }

  /** Shrinks into the button that opened the popup. */
  override close(result?: number | null): void {
    if (this.isShrinking) return;
    const button = ItemFlyTo.getPassivePoint();
    if (!button || !this.parent) return super.close(result);
    const { x, y } = this.parent.globalToLocal(button.x, button.y);
    const from = { x: this.x, y: this.y };
    // Centring constraints would let the layout pull the view back while it moves, so they are
    // cleared; x and y are read beforehand and written back as the start of the tween.
    Object.assign(this, { isShrinking: true, horizontalCenter: NaN, verticalCenter: NaN }, from);
    Tween.get<PassiveAddProView>(this)
      .to({ x, y, scale: 0.1 }, SHRINK_MS)
      .call(() => super.close(result));
  }
  override destroy(): void {
    this.isShrinking = false;
    this.scale = 1;
  }
}

export class PassiveAddRender extends Row('PassiveAddRenderSkin')<SkillTreeRow> {
  private light: MovieClip | null = null;

  protected override dataChanged(): void {
    const { name = '', prop } = this.data;
    const active = isActive(this.data);
    const props = PropUtil.getFormatPropStr(prop, PropUtil.format_5, '\n', '\t');
    this.txtPro.textFlow = fill(lanTxt.k_1577, name, active ? ColorUtil.NORMAL_S : ColorUtil.GRAY_S, props);
    this.txtPro.textColor = active ? ACTIVE : ColorUtil.GRAY;
    this.imgActive.visible = active;
  }

  sweep(): void {
    // Gives back a light that is still running, so that a row holds one clip at most.
    this.destroy();
    this.light = MovieClip.get(true).playAndAdd('us_jdt1', 0, null, this, [SWEEP.from, this.height / 2]);
    Tween.get(this.light).to({ x: this.width }, SWEEP.time).call(this.destroy, this);
  }
  override destroy(): void {
    this.light?.recoverMc();
    this.light = null;
  }
}
