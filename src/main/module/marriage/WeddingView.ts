/*
 * Leads a single player to the wall and an engaged one to the wedding, with one button for both.
 * `draw` sets that button, the partner's figure and the silhouette from the current state, on
 * opening and on each change of the marriage. The ring selected in the list is the one that `goOn`
 * checks for its cost and sends to the server. The rows draw their rings themselves.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { lanTxt, MovieClip, observer, request } from '#pub';
import { RoleSkillTipsView } from '#common/tips/skill/RoleSkillTipsView';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MARRIAGE_CHANGED, MARRIAGE_ENDED } from './events.ts';
import { showSelf, showTarget } from './partner.ts';
import { type RingRow } from './tables.ts';
import { WedBreakView } from './WedBreakView.ts';
import { wedModel } from './WedModel.ts';

const WOMAN = 1;
/** The silhouette in the place of a missing partner: picture and scale. */
const SILHOUETTE = { man: ['phb_panel_rw01_png', 0.7], woman: ['tt_wj03_png', 0.55] } as const;
const RING_SKILL = 10;
/** Rings up to this quality are plain: they have neither a skill nor a card picture of their own. */
const PLAIN = 2;
/** The rings float up and down. */
const FLOAT = { from: 91, to: 86, ms: 1000 };

/**
 * A ring without a cost entry counts as free, like one with the value 0.
 */
const priceOf = ({ cost }: RingRow): number => cost[0]?.value ?? 0;

/** The page for singles and engaged players: it leads to the wall, and then to the wedding with a chosen ring. */
export class WeddingView extends View('WeddingSkin') {
  override onOpen(): void {
    const { list } = config.marriageRing;
    this.btnCause.data = { name: lanTxt.k_84, img: 'la_hj_btn_yj_png' };
    this.btnCause.clk(this.askToPart, this);
    this.btnOk.clk(this.goOn, this);
    this.btnDetail.visible = this.changeFriend.visible = false;
    this.listRing.setDataArr(list);
    // Also taken out of the layout, so that the hidden label keeps no room.
    this.lblFree.visible = this.lblFree.inLayout = list.some((row) => !priceOf(row));
    // Selects the dearest ring in advance: prices of 0, 520 and 1314 give index 2. The leading 0
    // keeps an empty list from yielding minus infinity. If all rings are free, `findIndex` gives
    // -1, which the outer `Math.max` turns into the first row.
    const dearest = Math.max(0, ...list.map(priceOf));
    this.listRing.selectedIndex = Math.max(
      0,
      list.findIndex((row) => dearest > 0 && priceOf(row) === dearest),
    );
    this.listRing.scrollToIndex(this.listRing.selectedIndex);
    for (const event of [MARRIAGE_CHANGED, MARRIAGE_ENDED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { myRole, myName, myLvl, imgMySex, otherRole, otherName, otherLvl, imgOtherSex, imgNoRole } = this;
    showSelf({ figure: myRole, name: myName, level: myLvl, sex: imgMySex });
    const hasPartner = showTarget({ figure: otherRole, name: otherName, level: otherLvl, sex: imgOtherSex });
    this.grpOtherInfo.visible = this.btnCause.visible = hasPartner;
    imgNoRole.visible = !hasPartner;
    // The silhouette has the sex opposite to the player's.
    const [picture, scale] = userModel.sex === WOMAN ? SILHOUETTE.man : SILHOUETTE.woman;
    imgNoRole.source = picture;
    imgNoRole.scale = scale;
    this.fntCombat.value = userModel.combat;
    this.btnOk.label = hasPartner ? lanTxt.k_1835 : lanTxt.k_1263;
    // The effect draws attention to the wedding while it is still to be held.
    this.btnOk.showEffect = hasPartner && !wedModel.holdWedding;
  }

  private goOn(): void {
    if (!wedModel.target) return void linkModel.doLinkTo(Module.marriageWall);
    // The same button led to the wall a moment ago, so a tap right after the engagement must not
    // pay for a ring.
    if (wedModel.engagement.isFresh) return;
    const ring = this.listRing.selectedItem;
    if (!ring) return ui.showMsg(lanTxt.k_1272);
    if (ComUtil.checkItemIsEnough(ring.cost)) request(8520).c_8519(ring.id);
  }
  private askToPart(): void {
    if (wedModel.target) ui.popup(WedBreakView);
    else ui.showMsg(lanTxt.k_1280);
  }
}

/** A ring for the wedding. */
export class WeddingRender extends Row('WeddingRenderSkin')<RingRow> {
  override onToStage(): void {
    this.grpEff.clk(this.showSkill, this);
    this.grpEff.y = FLOAT.from;
    Tween.get(this.grpEff, { loop: true }).to({ y: FLOAT.to }, FLOAT.ms).to({ y: FLOAT.from }, FLOAT.ms);
    this.showRing();
  }
  override destroy(): void {
    // The tween loops without end and would go on moving the group.
    Tween.removeTweens(this.grpEff);
  }

  protected override dataChanged(): void {
    const { prop, quality } = this.data;
    this.listProp.setDataArr(PropUtil.getPropVos(prop));
    this.imgBg1.source = `la_bg_0${quality - PLAIN}_png`;
    this.lblGold.text = priceOf(this.data);
    this.showRing();
  }
  /**
   * Needs both the stage and the data. Each of the two callers may come first, and the later one
   * draws the ring.
   */
  private showRing(): void {
    if (!this.stage || !this.data) return;
    const url = `lovering_${this.data.quality}_2`;
    MovieClip.addDisplayMc(this.grpEff, { url, scale: 0.6 }, true);
  }
  private showSkill(): void {
    const { id, quality } = this.data;
    if (quality > PLAIN) ui.popup(RoleSkillTipsView, { params: [id, RING_SKILL] });
  }
}

linkModel.register(Module.marriage, { openView: WeddingView });
