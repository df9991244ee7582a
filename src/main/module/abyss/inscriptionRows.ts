/*
 * Draws the two kinds of rows on the inscription page: the holes of a part, and the entries of the
 * selected hole with a link to washing. Rows get their content through `dataChanged`, which must
 * set everything anew, as a list can give a row other data.
 */
import { Module } from '#core/jumps/modules';
import type { TouchEvent } from '#engine';
import { MovieClip } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ABYSS_RED } from './AbyssChecks.ts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { explainEntry } from './AbyssMaxProView.ts';
import { isAtMax } from './entries.ts';
import { entryText, holeTypeText } from './entryTexts.ts';
import { drawHole, isNextToOpen, typeOf } from './holes.ts';
import type { AbyssEntry, AbyssHoleRow } from './records.ts';

/** A hole on the inscription page. */
export class AbyssMwGridEquipRender extends Row('AbyssMwGridEquipRenderSkin')<AbyssHoleRow> {
  override onToStage(): void {
    // A row can come on stage before it has data; `dataChanged` then binds the dot.
    if (this.data) this.bindRed();
  }
  protected override dataChanged(): void {
    const { data } = this;
    drawHole(this, data);
    this.lblCanOpen.visible = !data.info && isNextToOpen(data);
    this.txtType.text = data.info ? '' : holeTypeText(typeOf(data));
    this.imgselected.visible = !!data.select;
    this.bindRed();
  }
  private bindRed(): void {
    // The key contains the page in use, the part and the hole, so the dot is bound again whenever
    // the data change.
    this.bindRedCtrl(ABYSS_RED.hole, this, abyssEquip.getUsePageIndex(), this.data.pos, this.data.holeIndex);
  }
  playSocket(): void {
    MovieClip.playViewMc({ contianer: this, playTp: 'us_skill_dk', pos: { x: 42, y: 41 } });
  }
}

export interface AbyssEntryRow {
  /** The place of the inscription in its bag. */
  readonly bagIndex: number;
  readonly info: AbyssEntry;
}

const SKILL_GREEN = 0x6eb84a;
const CAPTION = 0xfce09d;
/** The floating tip stands above the finger. */
const TIP_ABOVE = 100;

/** An entry of the selected hole, with the way to wash it. */
export class AbyssMwProRender extends Row('AbyssMwProRenderSkin')<AbyssEntryRow> {
  override onToStage(): void {
    const { txtPro } = this;
    // The handlers read `this.data` at the time of the tap, so they stay right when the row shows
    // another entry.
    txtPro.clk(
      (tap: TouchEvent) => explainEntry(this.data.info, txtPro, tap, -txtPro.height - TIP_ABOVE),
      this,
    );
    this.btnLink.clk(() => linkModel.doLinkTo(Module.inscriptionWashing, false, [this.data.bagIndex]), this);
  }
  protected override dataChanged(): void {
    const { info } = this.data;
    this.txtPro.textColor = info.skillId ? SKILL_GREEN : CAPTION;
    this.txtPro.textFlow = entryText(info, { spaced: true, underlined: true });
    // An entry at its limit has nothing to gain from washing.
    this.btnLink.visible = !isAtMax(info);
  }
}
