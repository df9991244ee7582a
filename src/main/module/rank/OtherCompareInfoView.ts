/*
 * Shows the power of two players side by side, part by part, with bars scaled to the higher value.
 * `setData` takes either a player's id, for which it asks the server and waits for
 * `COMPARISON_ARRIVED`, or a finished comparison, which is drawn directly. `show` turns both
 * records into rows in the order of `PARTS`, and each row sizes its own pair of bars.
 */
import { Module } from '#core/jumps/modules';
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
  [Module.goddesses, 'godPower'],
  [Module.role, 'equipPower'],
  [Module.wing, 'wingPower'],
  [Module.fashion, 'fashionPower'],
  [Module.skill, 'skillPower'],
  [Module.godBook, 'skyBookPower'],
  [Module.rune, 'runePower'],
  [Module.scripture, 'heartPower'],
  [Module.relic, 'relicPower'],
] as const satisfies readonly (readonly [number, keyof PowerParts])[];
const BAR_WIDTH = { full: 284, min: 10 };

/**
 * `compareType` is the part's place in `PARTS`, counted from 1. `linkId` is the module's id and
 * serves both for the title picture and for the jump of the button.
 */
interface ComparedPart {
  readonly compareType: number;
  readonly linkId: number;
  readonly myValue: number;
  readonly otherValue: number;
}

/** Compares the parts of the player's power with those of another player. */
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
    // Until the answer arrives, the page mustn't show the player who was compared before.
    if (compared !== this.playerId) this.grpInfo.visible = this.lblNone.visible = false;
    // Set before the request goes out, because `arrived` accepts only answers about this player.
    this.playerId = compared;
    observer.on(COMPARISON_ARRIVED, this.arrived, this);
    loopMgr.once(this.showNone, this, NO_ANSWER_MS);
    netSender.c_6605(compared);
  }
  private showNone(): void {
    // When the same player is asked for again, the earlier comparison stays visible, and then this
    // notice stays hidden.
    this.lblNone.visible = !this.grpInfo.visible;
  }

  /** Ignores late answers about a player who was compared before. */
  private arrived(comparison: Comparison): void {
    if (comparison.other?.playerId === this.playerId) this.show(comparison);
  }
  private show({ own, other }: Comparison): void {
    // An answer that lacks either record changes nothing, so the notice still appears when the
    // time is up.
    if (!own || !other) return;
    // Needed for a comparison that was passed in directly: an answer still due about somebody else
    // is then ignored.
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

/** The width of a value's bar: the higher of both values has a full bar. */
function barWidth(value: number, otherValue: number): number {
  // This test has to come first. Two zeros would otherwise count as equal and both get a full bar.
  if (value <= 0) return 0;
  if (value >= otherValue) return BAR_WIDTH.full;
  // A value of 50 against 200 gives 284 * 50 / 200 = 71. A value of 1 against 1000 rounds down to
  // 0 and is raised to 10, so that a small part can still be seen.
  return Math.max(BAR_WIDTH.min, Math.floor((BAR_WIDTH.full * value) / otherValue));
}

export class OtherCompareRender extends Row('OtherCompareRenderSkin')<ComparedPart> {
  override onToStage(): void {
    // The bars are cut by their masks, so `showSide` changes a mask's width and leaves the picture
    // unstretched.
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
  /**
   * Side 0 is the player's own, side 1 the other's; the number picks the skin parts by the end of
   * their names.
   */
  private showSide(side: 0 | 1, value: number, otherValue: number): void {
    this[`lblValue${side}`].text = value;
    // Only the lower value gets the second picture. Equal values above zero both get the picture
    // of the leader and a full bar.
    this[`imgBar${side}`].source = value < otherValue ? 'zldb_bar_02_png' : 'zldb_bar_03_png';
    this[`boxMask${side}`].width = barWidth(value, otherValue);
    this[`boxBar${side}`].visible = value > 0;
  }
}
