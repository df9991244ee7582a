/*
 * Shows, for one worn piece at a time, its attributes with what the stars add, and opens the popup
 * that feeds it. WornRing holds the selected part and calls showPart when the view has to be
 * filled. Events that can change the worn pieces redraw the ring as well; changes in the bag or
 * the star items only refresh the part shown.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { linkModel } from '#core/jumps/LinkModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { nameText } from '#common/attributes/rowTexts';
import { ABYSS_RED } from './AbyssChecks.ts';
import { abyssEquip } from './AbyssEquipModel.ts';
import { AbyssEquipStarOperateView } from './AbyssEquipStarOperateView.ts';
import { ABYSS_BAG_CHANGED, ABYSS_LOADED, ABYSS_STAR_FED, STAR_ITEMS_CHANGED } from './events.ts';
import { bonusText, type StarredProp, starredProps } from './starredProps.ts';
import { WornRing } from './WornRing.ts';

export class AbyssStarProRender extends Row('AbyssStarProRenderSkin')<StarredProp> {
  protected override dataChanged(): void {
    const { prop, star } = this.data;
    // The skin has a state of its own for an attribute without stars, so the state is set for 0
    // too.
    this.currentState = star > 0 ? 'starred' : 'plain';
    this.lblName.text = nameText(prop);
    this.lblValue.text = `+${prop.valueStr}`;
    this.txtStar.text = bonusText(this.data);
  }
}

/** What the stars add to each worn piece. */
export class AbyssStarView extends View('AbyssStarSkin') {
  private readonly ring = new WornRing(this, () => this.showPart());

  override onOpen(): void {
    for (const event of [ABYSS_LOADED, ABYSS_STAR_FED]) observer.on(event, this.fed, this);
    for (const event of [ABYSS_BAG_CHANGED, STAR_ITEMS_CHANGED]) observer.on(event, this.showPart, this);
    this.btnStar.clk(this.feed, this);
    // Opened after the listeners are set. The first filling comes from the ring's callback, as
    // onOpen does not call showPart itself.
    this.ring.open(ABYSS_RED.star, abyssEquip.getEquipPos(), this.grpInfo);
  }

  private fed(): void {
    this.ring.draw();
    this.showPart();
  }

  /**
   * The button needs a worn piece below its highest star. Its effect is a separate check on the
   * part, for whether feeding is possible now. Without a piece the list is emptied, so nothing of
   * the part before stays.
   */
  private showPart(): void {
    const { worn, pos } = this.ring;
    const isMax = abyssEquip.starIsMax(pos);
    this.grpNo1.visible = !worn;
    this.grpPros.visible = !!worn;
    this.grpNo.visible = isMax;
    this.btnStar.visible = !!worn && !isMax;
    this.btnStar.showEffect = abyssEquip.checkLvlStarPos(pos);
    this.lstPro.setDataArr(worn ? starredProps(worn) : []);
  }

  private feed(): void {
    const { worn } = this.ring;
    // worn is read at the tap, so the popup gets the piece selected at that moment.
    if (worn) ui.popup(AbyssEquipStarOperateView, { params: [worn] });
  }

  override destroy(): void {
    this.ring.close();
  }
}

linkModel.register(Module.abyssStars, { openView: AbyssStarView });
