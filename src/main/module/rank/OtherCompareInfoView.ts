import { loopMgr, MovieClip, netSender, observer } from '#pub';
import type { PowerParts } from '#protocol/rank';
import { fitText } from '#common/controls/texts/fitText';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { COMPARISON_ARRIVED } from './events.ts';
import { type Comparison, NO_ANSWER_MS } from './OtherModel.ts';

/** The parts of the combat power, each with the module that raises it. */
const PARTS = [
  [20, 'godPower'],
  [1, 'equipPower'],
  [18, 'wingPower'],
  [9, 'fashionPower'],
  [11, 'skillPower'],
  [64, 'skyBookPower'],
  [6, 'runePower'],
  [13, 'heartPower'],
  [12, 'relicPower'],
] as const satisfies readonly (readonly [number, keyof PowerParts])[];
const BAR = { full: 284, least: 10 };

interface ComparedPart {
  readonly compareType: number;
  readonly linkId: number;
  readonly myValue: number;
  readonly otherValue: number;
}

/** The player's combat power beside another's, part by part. */
export class OtherCompareInfoView extends View('OtherCompareInfoSkin') {
  private playerId = 0;

  override onCreate(): void {
    this.boxMask.mask = this.rectMask;
  }
  override onOpen(playerId?: number): void {
    if (playerId) this.setData(playerId);
  }

  setData(compared: number | Comparison): void {
    MovieClip.addDisplayMc(this.boxMc, { url: 'role_powervs' }, true);
    if (typeof compared !== 'number') return this.show(compared);
    // The one who was compared before must not stand in for him.
    if (compared !== this.playerId) this.grpInfo.visible = this.lblNone.visible = false;
    this.playerId = compared;
    observer.on(COMPARISON_ARRIVED, this.arrived, this);
    loopMgr.once(this.showNone, this, NO_ANSWER_MS);
    netSender.c_6605(compared);
  }
  private showNone(): void {
    this.lblNone.visible = !this.grpInfo.visible;
  }

  /** That of a player whom he has looked at before may come late. */
  private arrived(comparison: Comparison): void {
    if (comparison.other?.playerId === this.playerId) this.show(comparison);
  }
  private show({ own, other }: Comparison): void {
    if (!own || !other) return;
    this.playerId = other.playerId;
    this.grpInfo.visible = true;
    this.lblNone.visible = false;
    fitText(this.lblMyName, own.name, 190, [22, 18]);
    fitText(this.lblOtherName, other.name, 190, [22, 18]);
    this.faceViewLeft.setHeadInfo(own.head, own.headFrame);
    this.faceViewRight.setHeadInfo(other.head, other.headFrame);
    this.lstCompare.setDataArr(
      PARTS.map(([linkId, part], i) => ({
        compareType: i + 1,
        linkId,
        myValue: own[part] ?? 0,
        otherValue: other[part] ?? 0,
      })),
    );
  }
}

/** The length of a value's bar beside that of its rival. */
function barWidth(value: number, rival: number): number {
  if (value <= 0) return 0;
  return value >= rival ? BAR.full : Math.max(BAR.least, Math.floor((BAR.full * value) / rival));
}

export class OtherCompareRender extends Row('OtherCompareRenderSkin')<ComparedPart> {
  override onToStage(): void {
    this.boxBar0.mask = this.boxMask0;
    this.boxBar1.mask = this.boxMask1;
    this.btnUp.clk(() => linkModel.doLinkTo(this.data.linkId), this);
  }

  protected override dataChanged(): void {
    const { linkId, myValue, otherValue } = this.data;
    this.imgName.source = `zldb_${linkId}_png`;
    this.showSide(0, myValue, otherValue);
    this.showSide(1, otherValue, myValue);
  }
  private showSide(side: 0 | 1, value: number, rival: number): void {
    this[`lblValue${side}`].text = value;
    this[`imgBar${side}`].source = value < rival ? 'zldb_bar_02_png' : 'zldb_bar_03_png';
    this[`boxMask${side}`].width = barWidth(value, rival);
    this[`boxBar${side}`].visible = value > 0;
  }
}
