/*
 * Lists the three places of the team for one goddess and lets the player put her in or take her
 * out. The view pairs each place index with the goddess's id, and the rows read the current holder
 * from `goddessModel` whenever they draw. A tap only passes the change to the model; the list is
 * rebuilt when `TEAM_CHANGED` arrives.
 */
import { lanTxt, observer } from '#pub';
import { config } from '#core/tables/config';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { TEAM_CHANGED } from '#core/events';
import { goddessModel } from './GoddessModel.ts';

interface Place {
  readonly place: number;
  /** Who is to take it. */
  readonly godId: number;
}

/** A place beside the hero, with who stands there. */
export class GodTeamPlaceRender extends Row('GodTeamPlaceRenderSkin')<Place> {
  override onToStage(): void {
    this.btn_take.clk(this.take, this);
  }
  /**
   * The same button works as a toggle: state 0 if this goddess already holds the place, otherwise
   * 1, even when another goddess stands there.
   */
  private take(): void {
    const { place, godId } = this.data;
    if (!goddessModel.getGodFightPosIsOpen(place, true)) return;
    const leaves = goddessModel.team.slots[place]?.godId === godId;
    goddessModel.changeGodFightState(godId, place, leaves ? 0 : 1);
  }

  protected override dataChanged(): void {
    const { place, godId } = this.data;
    const held = goddessModel.team.slots[place]?.godId ?? 0;
    const row = config.goddess.get(held);
    const isOpen = goddessModel.getGodFightPosIsOpen(place);
    this.img_place.source = `nscz_txt_${place + 1}_png`;
    this.img_cell.source = ResNameUtil.getItemColorById(row?.quality ?? 0);
    this.img_head.source = row?.headPortraitRes ?? null;
    this.lbl_name.text = row?.name ?? (isOpen ? lanTxt.goddessPlaceEmpty : lanTxt.goddessPlaceLocked);
    // For goddess 5, a place held by 5 offers rest, one held by 7 gets `k_107`, and an empty one,
    // where `held` is 0, gets `k_93`.
    this.btn_take.label = held === godId ? lanTxt.goddessRest : held ? lanTxt.k_107 : lanTxt.k_93;
    this.btn_take.enabled = isOpen;
  }
}

/** The player chooses a place for a goddess: `ui.popup(GodPlacesView, { params: [goddessId] })`. */
export class GodPlacesView extends View('GodPlacesSkin') {
  override onOpen(godId = 0): void {
    const draw = () => this.list_places.setDataArr([0, 1, 2].map((place) => ({ place, godId })));
    observer.on(TEAM_CHANGED, draw, this);
    draw();
  }
}
