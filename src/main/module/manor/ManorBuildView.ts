/*
 * Shows one building's posts and the goddesses who may work in them, and turns taps on either list
 * into requests. The rows change nothing themselves: they call manorModel, and when the model
 * takes in new state it posts MANOR_CHANGED, which makes the view fill both lists again. Filling
 * the goddess list also refreshes the model's record of the weakest goddess in the building, which
 * a tap on a goddess relies on later.
 */
import { coloured, ColorUtil, lanTxt, MovieClip, observer } from '#pub';
import { BRIEF, Surprise } from '#core/util/Surprise';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { config } from '#core/tables/config';
import { GODDESS_LEVEL } from '#module/goddess/events';
import { goddessModel, type GoddessRow } from '#module/goddess/GoddessModel';
import { TRAVELS_CHANGED } from '#module/goddessTravel/events';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { MANOR_CHANGED } from './events.ts';
import { ManorPreAView, ManorPreBView } from './ManorPreViews.ts';
import { type Candidate, HALL, manorModel, type ManorPostRow } from './ManorModel.ts';

const Colour = { free: '#fce09d', peerage: '#fef3d3', locked: '#ff0c0c' } as const;
const Ground = { open: 'nsld_swdt_icn_zt_png', locked: 'nsld_swdt_icn_zt1_png' } as const;
const UNLOCK_EFFECT = { url: 'manor_open1_eff', pos: { x: 83, y: 130 } };

const nameOf = ({ name, quality }: GoddessRow) =>
  coloured(name, ColorUtil.COLOR_STR[quality] ?? ColorUtil.NORMAL_S);
/**
 * The bonus is kept in hundredths of a percent, so 250 is shown as +2.5%.
 */
const bonusText = (jzid: number, goddessId: number): string =>
  `+${manorModel.getoneGoddessAdd(jzid, goddessId) / 100}%`;

/** The inside of a building: its posts, and the goddesses who may work there. */
export class ManorBuildView extends View('ManorBuildSkin') {
  /**
   * Kept because the observers call draw without a building.
   */
  private buildingId = HALL;

  override onOpen(buildingId: number = HALL): void {
    this.buildingId = buildingId;
    this.bgView.title = `${config.manorbuild.get(buildingId)?.title ?? ''}_png`;
    this.btnExplain.clk(
      () => (buildingId === HALL ? ui.popup(ManorPreAView) : ui.popup(ManorPreBView)),
      this,
    );
    // Levels affect the order and the bonuses, and a goddess on a journey can't be sent, so these
    // events change the lists as much as the manor's own event does.
    for (const event of [MANOR_CHANGED, GODDESS_LEVEL, TRAVELS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
  }

  private draw(): void {
    // This call also rewrites the building's entry in weakestOnGodMap, or removes it if none of
    // the listed goddesses has a post.
    const candidates = manorModel.getCanGoddess(this.buildingId);
    this.listPost.setDataArr(manorModel.postsOf(this.buildingId));
    this.listGod.setDataArr(candidates);
    this.txtEmpty.visible = !candidates.length;
  }
}

/** A post, with the goddess who works there, or with what unlocks it. */
export class ManorSoltRender extends Row('ManorSoltRenderSkin')<ManorPostRow> {
  /** The post that this row showed last, if it was locked. The unlock effect plays when the same post is open. */
  private lockedPost = '';

  override onToStage(): void {
    // A goddess id of 0 calls back whoever works at the post.
    this.btnClose.clk(() => manorModel.pqgod(0, this.data.jzid, this.data.kwid), this);
    this.xysp.clk(this.tapped, this);
  }
  override destroy(): void {
    uiAvatarMgr.rmv(this.boxGod);
    this.lockedPost = '';
  }

  setData(row: ManorPostRow): void {
    this.data = row;
  }
  playOpenLock(): void {
    MovieClip.addDisplayMc(this.boxOpenLock, UNLOCK_EFFECT, true);
  }

  /**
   * A row can go from one state to another, so every optional part is hidden first and the chosen
   * show method turns on just what its state needs.
   */
  protected override dataChanged(): void {
    const { jzid, kwid } = this.data;
    const post = manorModel.getPosInfo(jzid, kwid);
    const name = `${jzid} ${kwid}`;
    this.imgBg.source = Ground.open;
    for (const part of [
      this.imgNoGod,
      this.btnClose,
      this.imgType,
      this.boxGod,
      this.lblAdd,
      this.imgAsk,
      this.imgLock,
    ])
      part.visible = false;
    uiAvatarMgr.rmv(this.boxGod);
    const goddess = config.goddess.get(post?.goddessConfigId);
    if (goddess) this.showGoddess(goddess);
    else if (post) this.showFree();
    else this.showLocked();
    // This must run before the next line overwrites lockedPost. If post 3 of building 2 was
    // locked, the field holds "2 3"; when the same post is drawn open, the effect plays and the
    // field is emptied, so the next redraw doesn't repeat it. A row that moves to another post
    // finds a different name and stays still.
    if (post && this.lockedPost === name) this.playOpenLock();
    this.lockedPost = post ? '' : name;
  }

  private showGoddess(goddess: GoddessRow): void {
    const { btnClose, imgType, boxGod, lblAdd, lblTips } = this;
    btnClose.visible = imgType.visible = boxGod.visible = lblAdd.visible = true;
    imgType.source = `goddess_${goddess.godType}_png`;
    const bodyResId = goddessModel.getGodShowRes(goddess, goddessModel.getGoddessByID(goddess.id));
    uiAvatarMgr.show({ bodyResId }, boxGod);
    lblTips.textFlow = nameOf(goddess);
    lblAdd.textFlow = coloured(bonusText(this.data.jzid, goddess.id), ColorUtil.GREEN_S);
  }
  private showFree(): void {
    this.imgNoGod.visible = this.imgAsk.visible = true;
    this.lblTips.textFlow = coloured(lanTxt.k_2576, Colour.free);
  }
  private showLocked(): void {
    this.imgBg.source = Ground.locked;
    // The label that otherwise holds the bonus names the peerage that the post needs.
    this.imgNoGod.visible = this.imgLock.visible = this.lblAdd.visible = true;
    this.lblAdd.textFlow = coloured(manorModel.peerageText(this.data), Colour.peerage);
    this.lblTips.textFlow = coloured(lanTxt.k_2316 + this.data.kwid, Colour.locked);
  }

  /** Of the locked posts only the first can be bought. */
  private tapped(): void {
    // An open post only answers a tap when it is empty, with a hint; one with a goddess is left
    // alone. A locked post beyond the first just names the peerage it needs.
    const { data } = this;
    const { jzid, kwid } = data;
    const firstLocked = manorModel.getFirstDKQId(jzid);
    if (manorModel.isPosOpen(data)) {
      if (!manorModel.getPosGodessId(jzid, kwid)) ui.showMsg(lanTxt.k_2575);
    } else if (kwid === firstLocked) void manorModel.buyPos(jzid, kwid);
    else ui.showMsg(manorModel.peerageText(data));
  }
}

/** A goddess who may be sent to the building, or who works there. */
export class ManorDispatchRender extends Row('ManorDispatchRenderSkin')<Candidate> {
  /** A tap sends a goddess or calls her back. A double tap mustn't do both. */
  private readonly change = new Surprise(BRIEF);

  override onToStage(): void {
    this.clk(this.send, this);
  }

  protected override dataChanged(): void {
    const { red, jzid, goddessCfg } = this.data;
    const { id, name, quality, godType } = goddessCfg;
    this.imgBg.source = `ns_nsbg_${quality}_png`;
    this.imgIcon.source = `godHead_${id}_png`;
    this.imgType.source = `goddess_${godType}_png`;
    this.lblName.text = name;
    this.lblLvl.text = (goddessModel.getGoddessByID(id)?.level ?? 0) + lanTxt.k_698;
    this.lblAdd.text = bonusText(jzid, id);
    this.imgOn.visible = !!manorModel.getGoddessOn(id);
    // The key joins the goddess and whether she is at work, so it differs both when the row gets
    // another goddess and when she is sent or called back.
    this.change.shows(`${id} ${this.imgOn.visible}`);
    this.imgRed.visible = red;
  }

  private send(): void {
    if (this.change.isFresh) return;
    const { red, jzid, goddessCfg } = this.data;
    // A goddess who has a post is called back from it, whatever else is true, so the cases below
    // deal only with those who are free.
    const place = manorModel.goddessPosMap.get(goddessCfg.id);
    if (place) return manorModel.pqgod(0, place.jzid, place.posId);
    // Above 0 this is an empty open post, 0 means that all open posts are taken, and -1 that none
    // is open.
    const free = manorModel.getFirstPosId(jzid);
    const weakest = manorModel.weakestOnGodMap.get(jzid);
    // An empty post is used first. If all are taken, only a goddess with a red dot may ask for the
    // weakest one's post: with two posts held by levels 40 and 30, a free goddess of level 50 is
    // red and asks for the post of the one at 30. The rest get a message.
    if (free > 0) manorModel.pqgod(goddessCfg.id, jzid, free);
    else if (red && weakest) manorModel.pqgod(goddessCfg.id, jzid, weakest.kwid);
    else ui.showMsg(free === 0 ? lanTxt.k_2563 : lanTxt.k_2564);
  }
}
