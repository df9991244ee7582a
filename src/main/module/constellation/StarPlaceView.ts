/*
 * Lists the places and shows the attributes, cost and lock of the one in `chosen`, which `onOpen`
 * must set before anything is drawn. A tap on the list goes through `select`, which replaces
 * `chosen`. The button sends a request for that place, and the answer arrives as
 * `CONSTELLATION_CHANGED`, after which `draw` refills the view and selects the same place again.
 */
import { Ev } from '#engine';
import { fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { CONSTELLATION_RED, constellationModel } from './ConstellationModel.ts';
import { CONSTELLATION_CHANGED } from './events.ts';
import type { StarPalaceRow } from './tables.ts';

const Effect = { raised: 1, activated: 4 } as const;

/** The places of the saint cloth, and the skills that their levels bring. */
export class StarPlaceView extends View('StarPlaceSkin') {
  private chosen!: StarPalaceRow;

  override onOpen(): void {
    const { lstPlace } = this;
    const { places } = constellationModel;
    // Opens on the first place that can be raised now, or else on the first of the table.
    const chosen = places.find(({ starId }) => constellationModel.canRaise(starId)) ?? places[0];
    if (!chosen) return this.close();
    this.chosen = chosen;
    lstPlace.on(Ev.ITEM_TAP, () => this.select(lstPlace.selectedItem ?? this.chosen), this);
    this.btnUp.clk(this.raise, this);
    this.btnAll.clk(() => ui.popup(StarPlaceDetailView), this);
    observer.on(CONSTELLATION_CHANGED, this.raised, this);
    this.draw();
  }

  private raised(hasGrown: boolean): void {
    // The model holds the new levels before it posts the event, so level 1 here is read as a fresh
    // activation and a higher one as a raise.
    const isNew = constellationModel.levelOf(this.chosen.starId) === 1;
    this.draw();
    if (hasGrown) MovieClip.playViewMc({ contianer: this, playTp: isNew ? Effect.activated : Effect.raised });
  }

  private draw(): void {
    this.combatView.setCombat(constellationModel.getStarPlaceAllCombat());
    this.lstSkill.setDataArr(constellationModel.skills);
    this.lstPlace.setDataArr(constellationModel.places);
    this.lstPlace.selectedItem = this.chosen;
    this.select(this.chosen);
  }

  private select(place: StarPalaceRow): void {
    const { starId, name } = place;
    const level = constellationModel.levelOf(starId);
    const cost = constellationModel.costOf(starId);
    const isFree = constellationModel.isWhole(starId);
    // At level 3 the cost comes from row 4 and `next` is worked out for level 4. At the highest
    // level there is no cost row, so `next` stays undefined and the list gets the present
    // attributes alone.
    const next = cost && constellationModel.propsOf(place, level + 1);
    this.chosen = place;
    this.lblName.textFlow = fill(lanTxt.constellationPlace, name, level);
    this.lstPro.setDataArr(PropUtil.getPropVos(constellationModel.propsOf(place), next));
    this.lblLocked.visible = !isFree;
    this.lblLocked.textFlow = fill(lanTxt.constellationLocked, name);
    this.maxView.visible = !cost;
    this.grpNext.visible = isFree && !!cost;
    this.costItem.setData(cost);
    this.btnUp.label = level ? lanTxt.constellationRaise : lanTxt.constellationActivate;
    // The one button serves whichever place is chosen, so its red dot is bound again with that
    // place as parameter.
    this.bindRedCtrl(CONSTELLATION_RED.cloth, { ctrl: this.btnUp, eff: true }, starId);
  }

  private raise(): void {
    const { starId } = this.chosen;
    if (ComUtil.checkItemIsEnough(constellationModel.costOf(starId))) purchase(15101).c_15103(starId);
  }
}

/** Lists all places of the saint cloth with their levels. */
export class StarPlaceDetailView extends View('StarPlaceDetailSkin') {
  override onOpen(): void {
    this.list.setDataArr(constellationModel.places);
  }
}
