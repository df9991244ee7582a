/*
 * Lets the player change a mode's team and start its fight, with the team itself kept in
 * tarotRealm. A tap on a candidate goes through toggle to the model, which posts
 * TAROT_TEAM_CHANGED, and the view then redraws both the candidates and the places. The view's own
 * state is just the mode and the role filter. The start button reads the team back from the model
 * and sends it with the floor's id.
 */
import { type ComponentProps, Ev, type KindOf } from '#engine';
import { fill, lanTxt, observer, request, StringUtil } from '#pub';
import { drawGodFighter } from '#common/goddess/godGridCell';
import { showGodAvatar } from '#common/goddess/godPlace';
import { GodPropInfoView } from '#common/goddess/GodPropInfoView';
import { Play } from '#core/play/playTypes';
import { Row } from '#core/views/Row';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { goddessModel, type GoddessRecord, type GoddessRow } from '#module/goddess/GoddessModel';
import { TAROT_TEAM_CHANGED } from './events.ts';
import { TarotType } from './tables.ts';
import { tarotRealm } from './TarotRealmModel.ts';

declare module '#engine' {
  interface Kinds {
    TarotRealmOutGodRender: KindOf<TarotRealmOutGodRender, ComponentProps>;
  }
}

/** The roles of goddesses by which the player can filter the list. 0 shows all goddesses. */
const PARTS = [0, 1, 2, 3];
/**
 * The literal types let the compiler check the member names built from these numbers, such as
 * outFightGod0.
 */
const PLACES = [0, 1, 2] as const;

interface Candidate {
  readonly mode: number;
  readonly row: GoddessRow;
}

/** Here the player selects the goddesses who fight in a mode of the realm, and begins the fight. */
export class TarotRealmOutFightView extends View('TarotRealmOutFightSkin') {
  private mode = 0;
  private godType = 0;

  override onOpen(mode = 0): void {
    this.mode = mode;
    // Goes together with selectedIndex = 0 below: the filter and the marked entry must agree each
    // time the view opens.
    this.godType = 0;
    this.btnTalent.visible = this.btnTalent.inLayout = mode === TarotType.group;
    this.btnTalent.clk(() => openNamed('GodOutComposeView', { params: [Play.tarot] }), this);
    this.btnFight.clk(() => void this.fight(), this);
    this.lstTypes.setDataArr(PARTS);
    this.lstTypes.selectedIndex = 0;
    this.lstTypes.on(Ev.ITEM_TAP, ({ data }) => this.chooseType(data.item), this);
    observer.on(TAROT_TEAM_CHANGED, this.draw, this);
    this.lstGods.scrollV = 0;
    this.draw();
  }

  private chooseType(godType: number): void {
    // A second tap on the same role leaves the list where the player has scrolled it.
    if (godType === this.godType) return;
    this.godType = godType;
    this.lstGods.scrollV = 0;
    this.showGoddesses();
  }
  private draw(): void {
    this.showGoddesses();
    this.showTeam();
  }

  private showGoddesses(): void {
    const { mode } = this;
    // Chosen goddesses come first, then the higher combat value. With A chosen at 300, B free at
    // 900 and C chosen at 500, the order is C, A, B. The combat value is worked out once for each
    // row, before sorting, and not again in each comparison.
    const sorted = tarotRealm
      .getGodsByType(this.godType, true)
      .map((row) => ({
        row,
        isOut: tarotRealm.getIsOutFightById(mode, row.id),
        combat: tarotRealm.getGodTarotCombatByCfgId(row.id),
      }))
      .sort((a, b) => Number(b.isOut) - Number(a.isOut) || b.combat - a.combat);
    this.lstGods.setDataArr(sorted.map(({ row }) => ({ mode, row })));
    this.lblEmpty.visible = !sorted.length;
  }

  private showTeam(): void {
    const ids = tarotRealm.getOutGodIds(this.mode);
    let combat = 0;
    for (const place of PLACES) {
      const id = ids[place] ?? 0;
      if (id) combat += tarotRealm.getGodTarotCombatByCfgId(id);
      // Free places are assigned too; if they were skipped, a goddess who was just taken out would
      // stay on display.
      this[`outFightGod${place}`].data = goddessModel.getGoddessByID(id);
      this[`boxTips${place}`].visible = this.mode === TarotType.single;
    }
    this.lblCombat.text = StringUtil.getDigitString(combat);
    this.btnFight.showEffect = tarotRealm.checkOpenByType(this.mode) && ids.some(Boolean);
  }

  private async fight(): Promise<void> {
    const { mode } = this;
    // The level is tested first because getDungeon falls back to floor 1 when the mode's data
    // hasn't arrived. Once all floors are cleared there is no row, and nothing is sent.
    const floor = tarotRealm.getBaseInfoByType(mode)?.level && tarotRealm.getDungeon(mode);
    if (!floor) return;
    const places = tarotRealm.getMaxOutFightNum(mode);
    const count = tarotRealm.getOutGodCount(mode);
    if (!count) return ui.showMsg(lanTxt.k_325);
    // An incomplete team needs the player's consent. The mode and floor are fixed before this
    // wait, but the team is read after it, so the request carries the team as it stands then,
    // without the free places.
    if (count < places && !(await ui.ask(fill(lanTxt.k_2743, places)))) return;
    request(11356).c_11355(floor.id, tarotRealm.getOutGodIdList(mode));
  }
}

/** A goddess who can be chosen. */
export class TarotRealmGodRender extends Row('TarotRealmGodRenderSkin')<Candidate> {
  override onToStage(): void {
    // Reads this.data at the time of the tap, so the handler stays right when the row is given
    // another goddess.
    this.btnFight.clk(() => toggle(this.data), this);
    this.imgInfo.clk(() => ui.popup(GodPropInfoView, { params: [this.data.row.id] }), this);
  }
  protected override dataChanged(): void {
    const { mode, row } = this.data;
    const combat = tarotRealm.getGodTarotCombatByCfgId(row.id);
    drawGodFighter(this, row, combat, tarotRealm.getIsOutFightById(mode, row.id));
  }
}

/**
 * Membership is tested before the limit; the other way round, nobody could be taken out of a full
 * team.
 */
function toggle({ mode, row }: Candidate): void {
  if (tarotRealm.getIsOutFightById(mode, row.id)) tarotRealm.setOutGodIds(mode, row.id, 0);
  else if (tarotRealm.getOutGodCount(mode) >= tarotRealm.getMaxOutFightNum(mode)) ui.showMsg(lanTxt.k_396);
  else tarotRealm.setOutGodIds(mode, row.id, 1);
}

/** A place of the team with the goddess who stands there. */
export class TarotRealmOutGodRender extends Row('TarotRealmOutGodRenderSkin')<GoddessRecord | undefined> {
  override destroy(): void {
    // The same call as for a free place, without a goddess id.
    showGodAvatar(this.boxGod);
  }
  protected override dataChanged(): void {
    this.imgNoGod.visible = !this.data;
    showGodAvatar(this.boxGod, this.data?.configId);
  }
}
