/*
 * Shows the team above a grid of goddesses and lets the player change the team by tapping in that
 * grid. A tap passes the checks in toggle and ends in a request through goddessModel; the view
 * keeps no team of its own. The lists follow when one of the events in REDRAWS calls draw again.
 * The other controls lead to popups.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { lanTxt, observer } from '#pub';
import { drawGodGridCell } from '#common/goddess/godGridCell';
import { PROPS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { PICKERS_FREED } from '#module/garden/events';
import { GODDESS_ADDED, GODDESS_CHANGED, PLACE_OPENED } from '#module/goddess/events';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { TEAM_EVENTS } from './events.ts';
import { GodAttPropTipView, teamAttack } from './GodAttPropTipView.ts';
import { GodOutComposeView } from './GodOutComposeView.ts';
import { GodZhenRongRecommendView } from './GodZhenRongRecommendView.ts';
import { GodZhenRongView } from './GodZhenRongView.ts';
import { checkCanFight, isInGarden } from './refusals.ts';

const REDRAWS = [...TEAM_EVENTS, PLACE_OPENED, GODDESS_CHANGED, GODDESS_ADDED, PICKERS_FREED];

/** A goddess in the grid of the line-up, with her power. */
export class GodOutRender extends Row('GodOutRenderSkin')<GoddessRow> {
  protected override dataChanged(): void {
    const record = goddessModel.getGoddessByID(this.data.id);
    drawGodGridCell(this, this.data, !!record?.isPlayer);
    this.grpFlower.visible = isInGarden(this.data);
    this.grpPower.visible = !!record;
    this.fntCombat.value = Number(record?.info?.power ?? 0);
  }
}

/** The three places of the team above all goddesses. A tap on a goddess puts her into the team or takes her out. */
export class GodOutFightView extends View('GodOutFightSkin') {
  override onOpen(): void {
    for (const event of REDRAWS) observer.on(event, this.draw, this);
    // This event renews just the attack total and leaves both lists alone.
    observer.on(PROPS_CHANGED, this.showAttack, this);
    this.lstGod.on(Ev.ITEM_TAP, ({ data }) => toggle(data.item), this);
    this.img_compose.clk(this.showEffects, this);
    this.btn_presets.clk(() => ui.popup(GodZhenRongView), this);
    this.btn_recommend.clk(() => ui.popup(GodZhenRongRecommendView), this);
    this.group_attack.clk(() => ui.popup(GodAttPropTipView), this);
    this.lstGod.scrollV = 0;
    this.draw();
  }

  private draw(): void {
    const rows = goddessModel.getSortGodCfgs(1);
    // Filtering twice keeps the model's order within both groups: from 5, 7, 1 with 7 in the
    // garden comes 5, 1, 7.
    this.lstGod.setDataArr([...rows.filter((row) => !isInGarden(row)), ...rows.filter(isInGarden)]);
    this.listFightGod.setDataArr(goddessModel.getFightGodess());
    this.showAttack();
  }
  private showAttack(): void {
    this.lbl_attack.text = teamAttack().total;
  }

  private showEffects(): void {
    this.close();
    ui.popup(GodOutComposeView);
  }
}

function toggle(row: GoddessRow): void {
  // The check also comes before taking out, so a goddess in the garden gets the toast even if she
  // is in the team.
  if (!checkCanFight(row)) return;
  const { team } = goddessModel;
  const place = team.placeOf(row.id);
  // placeOf counts from 1 and is falsy for a goddess outside the team, while changeGodFightState
  // counts from 0: place 2 becomes 1.
  if (place) return goddessModel.changeGodFightState(row.id, place - 1, 0);
  // A second tap while the first one waits for its answer must do nothing.
  if (team.wanted.includes(row.id)) return;
  // The free place is sought in the wanted team, not in the confirmed one. With 4 already asked
  // for, wanted is [4, 0, 0], and a quick tap on 5 gets index 1 instead of claiming index 0 again.
  const free = team.wanted.indexOf(0);
  if (free < 0) ui.showMsg(lanTxt.k_396);
  else if (goddessModel.getGodFightPosIsOpen(free, true)) goddessModel.changeGodFightState(row.id, free, 1);
}

linkModel.register(Module.lineUp, { openView: GodOutFightView, openType: 1 });
