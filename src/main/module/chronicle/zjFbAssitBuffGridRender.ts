import { Ev, Shape, Tween } from '#engine';
import { CDUtil, loopMgr } from '#pub';
import type { AssistState } from '#protocol/chronicle';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { zjfbModel } from './ZjFbModel.ts';
import { ZjFbSelectInfoView } from './ZjFbSelectInfoView.ts';

const LONG_PRESS_MS = 500;
/** The cooldown is drawn as a sector that grows clockwise from the top. Angles are in degrees. */
const SECTOR_RADIUS = 60;
const SECTOR_START = -90;
const FULL_CIRCLE = 360;
/** Added to the cooldown, as the server's clock may be a little behind. */
const CLOCK_TOLERANCE_MS = 1000;

/** An assist in a scene with its cooldown. A tap calls it, a long press opens its description. */
export class zjFbAssitBuffGridRender extends Row('zjFbAssitBuffGridRenderSkin')<AssistState> {
  private sector: Shape | null = null;
  /** Angle of the sector. It is public because a tween changes it. */
  turned = 0;
  /** The last touch was a long press, so its end is no tap. */
  private wasHeld = false;

  override onToStage(): void {
    this.on(Ev.BEGIN, this.pressed, this);
    for (const event of [Ev.END, Ev.END_OUTSIDE, Ev.CANCEL]) this.on(event, this.released, this);
    this.clk(() => this.wasHeld || this.sector || zjfbModel.callAssist(this.data.id), this);
  }
  override destroy(): void {
    this.released();
    this.ready();
  }

  private pressed(): void {
    this.wasHeld = false;
    loopMgr.once(this.held, this, LONG_PRESS_MS);
  }
  private released(): void {
    loopMgr.clear(this.held, this);
  }
  private held(): void {
    this.wasHeld = true;
    ui.popup(ZjFbSelectInfoView, { params: [this.data.id, false] });
  }

  protected override dataChanged(): void {
    const { id, cd } = this.data;
    const row = config.biographyAssist.get(id);
    this.imgSkill.source = row ? `${row.icon}_png` : null;
    this.ready();
    const remaining = cd ? cd - svrTmModel.serverTime + CLOCK_TOLERANCE_MS : 0;
    if (row && remaining > 0) this.showCooldown(row.cd, remaining);
  }

  private showCooldown(full: number, remaining: number): void {
    const { imgMask } = this;
    const elapsed = svrTmModel.serverTime - (this.data.cd - full);
    const sector = (this.sector = this.addChild(new Shape()));
    sector.x = imgMask.x + imgMask.width / 2;
    sector.y = imgMask.y + imgMask.height / 2;
    imgMask.mask = sector;
    imgMask.visible = true;
    this.turned = Math.max(0, Math.min(1, elapsed / full)) * FULL_CIRCLE;
    this.drawSector();
    Tween.get<zjFbAssitBuffGridRender>(this, { onChange: this.drawSector, onChangeObj: this }).to(
      { turned: FULL_CIRCLE },
      remaining,
    );
    CDUtil.ins.addTxt(this.txtCd, remaining / 1000, this.ready, this);
  }
  private drawSector(): void {
    this.sector?.clear().fillPie(0, 0, SECTOR_RADIUS, SECTOR_START, SECTOR_START + this.turned);
  }
  private ready(): void {
    Tween.removeTweens(this);
    CDUtil.ins.remove(this.txtCd);
    this.txtCd.text = '';
    this.imgMask.mask = null;
    this.imgMask.visible = false;
    this.sector?.removeSelf();
    this.sector = null;
  }
}
