/*
 * Lets the player leaf through the chapters of the node map, activate the next node and reset the
 * map. Both change events lead to showNext, which reads the model again, picks the chapter and has
 * showChapter redraw it. A node with one choice is requested directly, while one with several
 * opens a popup that sends the same request with the chosen number. The page does not change its
 * own state after a request; it redraws when an event arrives.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, MovieClip, observer, request } from '#pub';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { choicesOf, duanZaoModel, FORGE_RED } from './DuanZaoModel.ts';
import { FORGE_CHANGED, MASTERS_CHANGED } from './events.ts';
import { Master, SOUL } from './lines.ts';
import { iconOfProp, textOfProp } from './SoulMasterInfoView.ts';
import type { SoulNodeRow } from './tables.ts';

const ACTIVATED = 4;

/** The master of souls: a map of nodes, which the total level of souls activates one after the other. */
export class SoulMasterView extends View('SoulMasterSkin') {
  private chapter = 1;
  private activeNodes = 0;
  /** The next node at the last redraw, to tell which one has been activated since. */
  private next: SoulNodeRow | undefined;

  override onOpen(): void {
    // Counted before the first showNext, so that nodes activated earlier do not play the effect on
    // opening.
    this.activeNodes = duanZaoModel.getSoulMasterProps().length;
    // Forgetting the last node makes the first showNext go to the chapter of the next node, not to
    // the one viewed before.
    this.next = undefined;
    for (const event of [MASTERS_CHANGED, FORGE_CHANGED]) observer.on(event, this.showNext, this);
    this.btnAct.clk(this.activate, this);
    this.btnReset.clk(() => void this.reset(), this);
    this.btnLeft.clk(() => this.showChapter(this.chapter - 1), this);
    this.btnRight.clk(() => this.showChapter(this.chapter + 1), this);
    this.btnReset.data = { name: lanTxt.forgeReset, img: 'jlds_btn_cz_png' };
    this.btnComment.linkId = { menuId: Module.soul };
    this.bindRedCtrl(FORGE_RED.master, { ctrl: this.btnAct, eff: true }, Master.soul);
    this.showNext();
  }

  private showNext(): void {
    const next = duanZaoModel.getSoulWillActCfg();
    const props = duanZaoModel.getSoulMasterProps();
    this.lblSumLvl.text = duanZaoModel.getTotal(SOUL);
    this.combatView.setCombat(PropUtil.getCombat([...duanZaoModel.geAllSoulAddProps(), ...props]));
    // A next row that already has its info counts as done: the button gives way to maxView, just
    // as when there is no next row.
    this.btnAct.visible = !!next && !duanZaoModel.getSoulInfoById(next.id);
    this.maxView.visible = !this.btnAct.visible;
    // Jumps only if the next node has changed since the last redraw; otherwise an event would pull
    // the player out of the chapter he has turned to.
    this.showChapter(next && next !== this.next ? next.chapter : this.chapter);
    this.next = next;
    if (props.length > this.activeNodes) MovieClip.playViewMc({ contianer: this, playTp: ACTIVATED });
    this.activeNodes = props.length;
  }

  /** Shows a chapter. If the next node to activate is in this chapter, the map scrolls to it. */
  private showChapter(chapter: number): void {
    const { infoView, scroller, boxMap } = this;
    const { list } = config.equipSmelt;
    this.chapter = chapter;
    this.lblChapter.textFlow = fill(lanTxt.forgeChapter, chapter);
    this.btnLeft.visible = list.some((row) => row.chapter < chapter);
    this.btnRight.visible = list.some((row) => row.chapter > chapter);
    infoView.updateChapterView(chapter);
    // Needs the flags that updateChapterView has just set. Hidden nodes are skipped because they
    // keep the flag of an earlier chapter.
    const next = infoView.nodes.find((node) => node.visible && node.imgSelect.visible);
    // Centres the node: at x 900 with width 100 and a scroller of 500, the wish is 900 - 200 =
    // 700. The limit below cuts this to 600 if the map is 1100 wide.
    const wanted = next ? next.x + (next.width - scroller.width) / 2 : 0;
    scroller.stop();
    boxMap.scrollH = Math.max(0, Math.min(wanted, infoView.width - scroller.width));
  }

  private activate(): void {
    const next = duanZaoModel.getSoulWillActCfg();
    if (!next) return;
    if (!duanZaoModel.canActivateSoulNode()) ui.showMsg(lanTxt.k_347, [lanTxt.k_339, next.level]);
    else if (choicesOf(next).length > 1) ui.popup(SoulMasterSkillView, { params: [next.id] });
    else request(9511).c_9510(next.id, 1);
  }

  private async reset(): Promise<void> {
    if (!this.activeNodes) ui.showMsg(lanTxt.forgeNoNodes);
    else if (await ui.ask(lanTxt.forgeResetAsk)) request(9511).c_9512();
  }
}

/** Lets the player choose what a node gives. */
export class SoulMasterSkillView extends View('SoulMasterSkillSkin') {
  override onOpen(nodeId: number): void {
    const { lstSkill } = this;
    const node = config.equipSmelt.get(nodeId);
    this.lblTips.text = lanTxt.forgeChoose;
    lstSkill.setDataArr(node ? choicesOf(node) : []);
    lstSkill.selectedIndex = 0;
    this.btnCommon.clk(() => {
      // The request counts choices from 1, the list from 0. A node with a single choice is sent as
      // 1 by SoulMasterView.
      request(9511).c_9510(nodeId, lstSkill.selectedIndex + 1);
      this.close();
    }, this);
  }
}

export class SoulMasterSkillRender extends Row('SoulMasterSkillRenderSkin')<KVData<string, number>> {
  protected override dataChanged(): void {
    this.imgIcon.source = iconOfProp(this.data);
    this.lblProp.text = textOfProp(this.data);
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
}
