/*
 * Shows what a goddess has at her exploration level beside what the next level asks and gives, and
 * lets the player raise her. draw takes both levels from the travel model and gives each kind of
 * bonus a row, which GodTravelPropRender lays out with one value or two. The button either sends
 * the request or leads to what she still lacks. At the highest level there is no next row, so the
 * comparison and the button are hidden.
 */
import { ColorUtil, fill, lanTxt, observer, request } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { Module } from '#core/jumps/modules';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GODDESS_CHANGED } from '#module/goddess/events';
import { TRAVELS_CHANGED } from './events.ts';
import { showGoddessCell } from './goddessCells.ts';
import { goddessTravelModel } from './GoddessTravelModel.ts';
import { bonusKinds } from './texts.ts';

/**
 * Power is divided by a hundredth of this, floored, and divided by 100 again, which keeps two
 * decimals: 99,999 becomes 999 and then 9.99, where rounding would show 10.
 */
const TEN_THOUSAND = 10_000;

interface BonusLine {
  readonly name: string;
  readonly now: number;
  /** The bonus at the next exploration level; `undefined` at the highest level. */
  readonly next: number | undefined;
}

/** Compares a goddess's exploration level with the next one: bonuses, requirements, and a button to reach it. */
export class GodTravelHelpView extends View('GodTravelHelpSkin') {
  private goddessId = 0;

  override onOpen(goddessId = 1): void {
    this.goddessId = goddessId;
    this.btnLink.clk(this.goOn, this);
    // goOn draws nothing after its request, so a raised level shows when one of these events
    // arrives.
    for (const event of [TRAVELS_CHANGED, GODDESS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { goddessId } = this;
    const { level, hours } = goddessTravelModel.explorerOf(goddessId);
    const now = goddessTravelModel.bonusOf(goddessId);
    const next = goddessTravelModel.nextLevelOf(goddessId);
    const power = goddessTravelModel.powerOf(goddessId);
    this.panelBg.title = config.goddess.get(goddessId)?.name;
    this.lblDesc.textFlow = next
      ? fill(
          '{0}\n{1}',
          fill(lanTxt.k_518, hours, next.hours, ColorUtil.compareBackColor(hours, next.hours)),
          fill(
            lanTxt.k_519,
            inTenThousands(power),
            inTenThousands(next.power),
            ColorUtil.compareBackColor(power, next.power),
          ),
        )
      : lanTxt.goddessTravelHighest;
    // There is a line for every kind, even at 0, so that the two levels can be compared line by
    // line.
    this.listProp.setDataArr(
      bonusKinds.map(([kind, name]): BonusLine => ({
        name: lanTxt[name],
        now: now[kind],
        next: next?.[kind],
      })),
    );
    // Both cells show the same goddess; only the level differs, and the id of the next row serves
    // as that level.
    showGoddessCell(this.curItem, goddessId, level);
    this.grpNext.visible = this.btnLink.visible = !!next;
    if (next) showGoddessCell(this.nextItem, goddessId, next.id);
    // Label and effect use the same check as goOn, so the button announces what a tap will do.
    const canRaise = goddessTravelModel.canRaise(goddessId);
    this.btnLink.label = canRaise ? lanTxt.goddessTravelRaise : lanTxt.goddessTravelToRaise;
    this.btnLink.showEffect = canRaise;
  }

  /**
   * Raises the goddess's level. If she lacks power, leads to where she gets it; if she lacks hours of travel, to the
   * realms.
   */
  private goOn(): void {
    const { goddessId } = this;
    const next = goddessTravelModel.nextLevelOf(goddessId);
    if (!next) return;
    if (goddessTravelModel.canRaise(goddessId)) return void request(11_717).c_11716(goddessId);
    // The popups have to go before the jump, or they would cover the place it leads to.
    ui.closeAllPopup();
    // Power is checked first, so a goddess who lacks both power and hours leads to the goddess
    // module.
    if (goddessTravelModel.powerOf(goddessId) < next.power)
      linkModel.doLinkTo(Module.goddess, true, [goddessId]);
    else linkModel.doLinkTo(Module.goddessTravel);
  }
}

/** Rounded down, so that a missing point of power shows. */
const inTenThousands = (power: number): number => Math.floor(power / (TEN_THOUSAND / 100)) / 100;

export class GodTravelPropRender extends Row('GodTravelPropRenderSkin')<BonusLine> {
  protected override dataChanged(): void {
    const { name, now, next } = this.data;
    // Compared with `undefined` and not by truth, because a next level with a bonus of 0 still has
    // to show both values.
    const hasNext = next !== undefined;
    this.curBox.visible = this.nextBox.visible = hasNext;
    this.oneBox.visible = !hasNext;
    this.lblCurStr.text = this.lblOneStr.text = name;
    this.lblCurProp.text = this.lblOneProp.text = `${now}%`;
    this.lblnextProp.text = `${next}%`;
  }
}
