/*
 * Lets the player pick goddesses for the trial and start the fight. The team itself lives in
 * limitGodslModel: a tap goes through toggle, which asks the model for the change, and draw
 * rebuilds both lists from the model when either trial event is posted. The view keeps no copy of
 * the team.
 */
import { Ev } from '#engine';
import { lanTxt, markup, observer } from '#pub';
import { drawGodGridCell } from '#common/goddess/godGridCell';
import { placeCondition } from '#common/goddess/godPlace';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { TRIAL_LINE_UP_CHANGED, TRIAL_TEAM_SET } from './events.ts';
import { limitGodslModel } from './LimitGodShiLianModel.ts';
import { LimitOutComposeView } from './LimitOutComposeView.ts';
import { TEAM } from './tables.ts';

/**
 * Compares ids because the team's entries and the table's rows need not be the same objects.
 */
const isChosen = ({ id }: GoddessRow): boolean => limitGodslModel.fightGodInfo.some((one) => one.id === id);

export class LimitFightRender extends Row('LimitFightRenderSkin')<GoddessRow> {
  protected override dataChanged(): void {
    drawGodGridCell(this, this.data, isChosen(this.data));
  }
}

/** Chooses the trial's team. Its places unlock with those beside the hero. */
export class LimitOutFightView extends View('LimitOutFightSkin') {
  override onOpen(): void {
    for (const event of [TRIAL_LINE_UP_CHANGED, TRIAL_TEAM_SET]) observer.on(event, this.draw, this);
    this.listGod.on(Ev.ITEM_TAP, ({ data }) => toggle(data.item), this);
    this.imgBonus.clk(() => ui.popup(LimitOutComposeView), this);
    this.btnFight.clk(() => void this.fight(), this);
    this.listGod.scrollV = 0;
    // Must come before draw, which reads the team from the model.
    limitGodslModel.takeTeam();
    this.draw();
  }

  private draw(): void {
    const { fightGodInfo: team } = limitGodslModel;
    this.listTop.setDataArr(Array.from({ length: TEAM }, (_, i) => team[i]));
    this.listGod.setDataArr(
      goddessModel.getSortGodCfgs(1).filter(({ id }) => goddessModel.getGoddessByID(id)),
    );
    // Places count from 0 and the first has no lock label, so label i belongs to place i + 1.
    [this.lblLock1, this.lblLock2].forEach((label, i) => {
      const place = i + 1;
      // A place with a goddess in it counts as unlocked, whatever the position check says.
      const isLocked = !team[place] && !goddessModel.getGodFightPosIsOpen(place);
      label.textFlow = (isLocked && placeCondition(place)) || markup('');
      label.parent!.visible = isLocked;
    });
  }

  private async fight(): Promise<void> {
    // The view stays open when challenge gives a falsy result, so the team can still be changed.
    if (await limitGodslModel.challenge()) this.close();
  }
}

/**
 * Removal is tested first, so a chosen goddess can be taken out even when the team is full.
 * Otherwise the team's length is also the index of the next free place: with two chosen, place 2
 * must be open before a third can join.
 */
function toggle(row: GoddessRow): void {
  const { length } = limitGodslModel.fightGodInfo;
  if (isChosen(row)) limitGodslModel.changeGodFightState(row, false);
  else if (length >= TEAM) ui.showMsg(lanTxt.k_396);
  else if (goddessModel.getGodFightPosIsOpen(length, true)) limitGodslModel.changeGodFightState(row, true);
}
