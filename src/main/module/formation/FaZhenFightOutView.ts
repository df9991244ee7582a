/*
 * Lets the player choose which active formation fights. Tapping a card sends a request for it to
 * enter battle, and the button sends one for the selected card to leave. The model's events redraw
 * the whole panel from `equipedId`, while `accepted` holds the selection to fall back on when a
 * request doesn't go out.
 */
import { Ev } from '#engine';
import { lanTxt, markup, observer, request } from '#pub';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { BATTLE_FORMATION_CHANGED, FORMATION_CHANGED } from './events.ts';
import { faZhenModel } from './FaZhenModel.ts';
import { type FormationRow, formations } from './tables.ts';

const Battle = { out: 0, in: 1 } as const;

/** The choice of the formation in battle. */
export class FaZhenFightOutView extends View('FaZhenFightOutSkin') {
  /** The last selection that wasn't refused. */
  private accepted = -1;

  override onOpen(): void {
    observer.on(FORMATION_CHANGED, this.showAll, this);
    observer.on(BATTLE_FORMATION_CHANGED, this.showAll, this);
    this.list_faZhenFight.on(Ev.ITEM_TAP, () => this.send(Battle.in, lanTxt.k_1504), this);
    this.btn_out.label = lanTxt.k_177;
    this.btn_out.clk(() => this.send(Battle.out, lanTxt.k_1505), this);
    this.showAll();
  }

  private showAll(): void {
    const rows = formations();
    const row = config.formation.get(faZhenModel.equipedId);
    this.list_faZhenFight.setDataArr(rows);
    // When no row has the id in `equipedId`, both the list and `accepted` get -1, so nothing is
    // selected.
    this.list_faZhenFight.selectedIndex = this.accepted = row ? rows.indexOf(row) : -1;
    this.faZhenZhenXing.show(faZhenModel.equipedId);
    this.group_info.visible = !!row;
    this.lbl_none.visible = !row;
    if (!row) return;
    const eye = faZhenModel.getFaZhenSkillList(row.id)?.zhenYanSkill;
    this.lbl_name.text = `${row.name} ${faZhenModel.stageOf(row.id)}${lanTxt.k_27}`;
    this.zhenYanSkill.show(eye);
    this.lbl_des.textFlow = markup((eye && faZhenModel.getSkillCfg(eye)?.desc) ?? '');
  }

  private send(operation: number, refusal: string): void {
    const list = this.list_faZhenFight;
    const row = list.selectedItem as FormationRow | undefined;
    // The tests run from left to right, so a formation without a record is not requested at all.
    if (row && faZhenModel.getFaZhenInfo(row.id) && request(9307).c_9306(operation, row.id)) {
      this.accepted = list.selectedIndex;
      return;
    }
    if (!row || !faZhenModel.getFaZhenInfo(row.id)) ui.showMsg(refusal);
    // The tap has already moved the selection, so it is put back: with card 2 accepted, a tap on
    // inactive card 4 returns to 2.
    list.selectedIndex = this.accepted;
  }
}
