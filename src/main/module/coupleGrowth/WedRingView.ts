/*
 * Shows the rings of both partners and lets a married player spend items to raise the level of his
 * own. The state lives in wedModel: marriage and ring events redraw everything, while a change of
 * items redraws only the level. The present and next rows drive the upgrade part, and a missing
 * next row means the highest level. After RING_GOES_ON the view sends the next upgrade by itself,
 * following a short pause.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, loopMgr, MovieClip, observer, request } from '#pub';
import { ItemRoadTipsView } from '#common/tips/getWay/ItemRoadTipsView';
import { ITEMS_CHANGED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { wedRoom } from '#module/house/WedRoomModel';
import {
  MARRIAGE_CHANGED,
  MARRIAGE_ENDED,
  RING_CHANGED,
  RING_GOES_ON,
  RING_RAISED,
} from '#module/marriage/events';
import { type RingLevelRow, sexIcon, wedModel } from '#module/marriage/WedModel';
import { qualityOf, ringName } from './ringLook.ts';
import { showRingBuff } from './WedRingBuffView.ts';
import { WedRingUpView } from './WedRingUpView.ts';

const BAR_WIDTH = 546;
/** The most items that one upgrade can use. */
const MAX_ITEMS = 9999;
const NEXT_UPGRADE_MS = 100;
/** The quality that is shown for a player without a ring. */
const DEFAULT_QUALITY = 3;
/** The ring whose skill the couple shares, and the type of such skills in tips. */
const SHARED_SKILL = { ring: 1000, skillType: 10 };
const MIDDLE = { x: 0, y: 0 };

/** The wedding rings of both partners, and the upgrade of the player's own. */
export class WedRingView extends View('WedRingSkin') {
  override onOpen(): void {
    // The flag lives in wedModel and outlives this view, so it is cleared on opening and again in
    // destroy.
    wedModel.isKey = false;
    this.ringChange.data = { name: lanTxt.k_80, img: 'la_hj_btn_ghjz_png' };
    this.btnBuff.data = { name: lanTxt.k_83, img: 'la_hj_btn_xylx_png' };
    this.btnTip.data = { name: lanTxt.k_162, img: 'la_hj_btn_qbjj_png' };
    this.btngoto.label = lanTxt.k_1841;
    this.ringChange.clk(() => ui.popup(WedRingUpView), this);
    this.btnBuff.clk(showRingBuff, this);
    this.btnTip.clk(this.showSkill, this);
    this.btngoto.clk(() => linkModel.doLinkTo(Module.marriageWall), this);
    this.btnUp.clk(this.raise, this);
    for (const event of [MARRIAGE_CHANGED, MARRIAGE_ENDED, RING_CHANGED, RING_RAISED])
      observer.on(event, this.draw, this);
    observer.on(ITEMS_CHANGED, this.showLevel, this);
    observer.on(RING_GOES_ON, () => loopMgr.once(this.raise, this, NEXT_UPGRADE_MS), this);
    this.draw();
  }
  override destroy(): void {
    wedModel.isKey = false;
  }

  /** The rows for the ring's present and next level. */
  private get rows(): [RingLevelRow | undefined, RingLevelRow | undefined] {
    const level = wedModel.ring?.ringLevel ?? 0;
    const { marriageringLevel: levels } = config;
    return [levels.getCfgByProp('level', level), levels.getCfgByProp('level', level + 1)];
  }

  private draw(): void {
    // This has to come first, because showLevel reads the visibility of grpBottom to decide about
    // the effect on the upgrade button.
    this.showState();
    this.showRings();
    this.showLevel();
  }

  private showState(): void {
    const { target, holdWedding } = wedModel;
    // Without a partner only the way to the marriage wall is offered. A partner without a wedding
    // brings the rings and grpWed. After the wedding grpWed gives way to the upgrade part or, at
    // the highest level, to grpMax.
    const isTop = !this.rows[1];
    this.btngoto.visible = !target;
    this.grpRing.visible = !!target;
    this.grpWed.visible = !!target && !holdWedding;
    this.ringChange.visible = !!holdWedding;
    this.grpBottom.visible = !!holdWedding && !isTop;
    this.grpMax.visible = !!holdWedding && isTop;
  }

  private showRings(): void {
    const { target, ring, targetRing } = wedModel;
    const [own, others] = [ring, targetRing].map((one) => qualityOf(one) ?? DEFAULT_QUALITY) as [
      number,
      number,
    ];
    // Parts with number 1 belong to the partner and those with 2 to the player, here and for the
    // names and sexes below.
    MovieClip.addDisplayMc(this.grpEff1, { url: `lovering_${others}_1`, pos: MIDDLE }, true);
    MovieClip.addDisplayMc(this.grpEff2, { url: `lovering_${own}_2`, pos: MIDDLE }, true);
    // Qualities below 3 use the name image of 3, while the effects above keep the real quality.
    const name = (quality: number): string => ringName(Math.max(DEFAULT_QUALITY, quality));
    this.imgType.source = target ? name(own) : null;
    this.imgRingName1.source = name(others);
    this.imgRingName2.source = name(own);
    // The partner is shown with the opposite sex of the player, not with one read from the
    // partner's data.
    this.imgSex1.source = sexIcon(userModel.sex ? 0 : 1);
    this.imgSex2.source = sexIcon(userModel.sex);
  }

  private showLevel(): void {
    const { ringLevel = 0, ringStage = 0 } = wedModel.ring ?? {};
    const [row, next] = this.rows;
    if (!row) return;
    // At level 0 the present values are those of the next level set to zero, so the list still has
    // entries to compare with.
    const now = ringLevel
      ? PropUtil.getPropDict(row.prop)
      : PropUtil.switchPropValueZero(PropUtil.getPropKvDatas(next?.prop));
    const need = row.cost || 0;
    this.ringStage.text = ringLevel;
    this.listProp.setDataArr(PropUtil.getPropVos(now, next?.prop));
    // With 30 of 120 the bar fills a quarter, 136.5 of 546. It stays full beyond the need, and
    // also without a next level or a cost, which avoids a division by 0.
    this.imgBar.width = BAR_WIDTH * (next && need ? Math.min(1, ringStage / need) : 1);
    this.lblCount.text = `${ringStage}/${need}`;
    this.fntCombat.setCombat(ringLevel ? PropUtil.getCombat(row.prop) : 0);
    // Shows what is still missing: with 30 of 120 that is 90, and never less than 0.
    if (next) this.costItem.setData(row.item, Math.max(0, need - ringStage));
    this.btnUp.showEffect = this.grpBottom.visible && itemModel.getCountById(row.item) > 0;
  }

  private raise(): void {
    // Checked again here because RING_GOES_ON also leads to this method, after a pause in which
    // the level or the marriage can have changed.
    const [row, next] = this.rows;
    if (!row || !next || !wedModel.holdWedding) return;
    const held = itemModel.getCountById(row.item);
    // Without items there is nothing to send, so the player sees where to get them. This also ends
    // a series of upgrades.
    if (held < 1) return void ui.popup(ItemRoadTipsView, { params: [gridModel.getGridVo(row.item)!] });
    // The smallest of the three limits wins: with 12000 items held and 500 from getMaxItemNum, 500
    // are used.
    request(8524).c_8521(Math.min(held, MAX_ITEMS, wedRoom.getMaxItemNum()));
  }

  /**
   * The skill comes from one fixed ring, whichever the player wears, and is shown at level 1. If
   * that ring has no skill, nothing opens.
   */
  private showSkill(): void {
    const skillId = config.marriageRing.get(SHARED_SKILL.ring)?.skillid;
    if (!skillId) return;
    openNamed('RingAlertView', { params: [{ skillId, level: 1, type: SHARED_SKILL.skillType }] });
  }
}

linkModel.register(Module.weddingRing, { openView: WedRingView });
