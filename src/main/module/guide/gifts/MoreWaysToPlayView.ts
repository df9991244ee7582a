/*
 * Shows the features as pages of a horizontal list, with arrows and a strip of small pictures to
 * turn them. `page` is an index into `gifts`, and the arrows, the strip and the scroll position
 * all derive from it. `turnTo` changes the page, while `draw` refreshes rows and marks after gifts
 * or conditions change and leaves the page alone.
 */
import { Module } from '#core/jumps/modules';
import { Tween } from '#engine';
import { fill, lanTxt, markup, observer } from '#pub';
import { CONDITIONS_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { MODULE_GIFTS_CHANGED } from '../events.ts';
import { BOOK, moduleGiftModel } from '../ModuleGiftModel.ts';
import type { ModuleGiftRow } from '../tables.ts';
import { ModuleGiftBoxTipsView } from './ModuleGiftBoxTipsView.ts';

/**
 * The width of one page in the list: page 3 begins at a scroll position of 1920.
 */
const PAGE = 640;
const TURN = 250;
/** Small pictures below the page. The present page is in their middle, except near both ends. */
const THUMBS = 5;

const isReady = ({ id }: ModuleGiftRow): boolean => moduleGiftModel.checkShowRedById(id);

/** A feature's page: what it is, what opens it, and its gift. */
export class MoreWaysRender extends Row('MoreWaysRenderSkin')<ModuleGiftRow> {
  override onToStage(): void {
    this.btn_open.clk(() => ui.popup(ModuleGiftBoxTipsView, { params: [this.data] }), this);
  }

  protected override dataChanged(): void {
    const { id, moduleId, desc } = this.data;
    const { btn_open } = this;
    const isClaimed = !!moduleGiftModel.getInfo(id)?.isReward;
    // The template keeps only the coloured text of each condition and drops its name and number.
    const conditions = moduleGiftModel.getConditionDesArray(moduleId, '{2}');
    this.img_bg0.source = this.img_bg1.source = `gdwf_bg_${id}_1_jpg`;
    this.img_bg2.source = `gdwf_bg_${id}_2_jpg`;
    this.img_feature.source = `gdwf_pic_${id}_png`;
    this.txt_name.text = config.menu?.get(moduleId)?.name ?? '';
    this.txt_des.textFlow = markup(desc);
    this.txt_contidion.textFlow = fill(lanTxt.giftOpensAt, markup(conditions.join(lanTxt.k_792)));
    this.imgHasGet.visible = isClaimed;
    btn_open.visible = !isClaimed;
    btn_open.showEffect = isReady(this.data);
    btn_open.label = isReady(this.data) ? lanTxt.giftClaim : lanTxt.giftLook;
  }
}

export class MoreWaysThumbRender extends Row('MoreWaysThumbRenderSkin')<ModuleGiftRow> {
  protected override dataChanged(): void {
    this.imgIcon.source = ResNameUtil.getBtnIconById(this.data.moduleId);
    this.imgRed.visible = isReady(this.data);
    this.updateSelected();
  }
}

/** The book of features, in the order in which they open. */
export class MoreWaysToPlayView extends View('MoreWaysToPlaySkin') {
  override anima = 0;
  private gifts: readonly ModuleGiftRow[] = [];
  private page = 0;

  /** Without a page it opens at the next feature to come. */
  override onOpen(page?: number): void {
    const { list, grp_imgs } = this;
    // The order must be that of `listPlay`, because `checkGiftOpen` passes an index into that same
    // order as the page.
    this.gifts = moduleGiftModel.listPlay().map(({ id }) => config.moduleGift.get(id)!);
    const { id: next } = moduleGiftModel.getCurShowVo();
    // Page 0 is a valid argument, so only a missing one leads to the search. When all features are
    // open, the search finds the last one, and if nothing is found, -1 becomes 0.
    this.page =
      page ??
      Math.max(
        0,
        this.gifts.findIndex(({ id }) => id === next),
      );
    this.btn_left.clk(() => this.turnTo(this.page - 1), this);
    this.btn_right.clk(() => this.turnTo(this.page + 1), this);
    // The strip holds only a section of the gifts, so the tapped picture's page has to be looked
    // up in the full list.
    grp_imgs.clk(() => this.turnTo(this.gifts.indexOf(grp_imgs.selectedItem!)), this);
    this.btnBack.clk(() => this.close(), this);
    for (const event of [MODULE_GIFTS_CHANGED, CONDITIONS_CHANGED]) observer.on(event, this.draw, this);
    this.draw();
    list.settle();
    list.scrollH = this.page * PAGE;
  }
  override destroy(): void {
    Tween.removeTweens(this.list);
  }

  private draw(): void {
    this.list.setDataArr(this.gifts);
    this.showNeighbours();
  }

  private turnTo(page: number): void {
    const { list } = this;
    // Covers both ends of the book as well as the -1 of a picture that wasn't found.
    if (!this.gifts[page]) return;
    // A turn that is still running would pull the list towards its old target.
    Tween.removeTweens(list);
    // Pages that are only passed would load their pictures for nothing.
    if (Math.abs(page - this.page) > 1) list.scrollH = page * PAGE;
    else Tween.get<{ scrollH: number }>(list).to({ scrollH: page * PAGE }, TURN, 'quadOut');
    // Set at once and not at the end of the movement, so a quick second tap counts on from the new
    // page. It must follow the distance test above, which needs the old page.
    this.page = page;
    this.showNeighbours();
  }

  private showNeighbours(): void {
    const { gifts, page, grp_imgs } = this;
    // Centres the section on the page and then keeps it within the list. With 12 gifts, page 6
    // gives min(4, 7) = 4, so pictures 4 to 8 are shown. Page 0 gives -2, raised to 0, and page 11
    // gives min(9, 7) = 7. With fewer than five gifts the upper limit is negative and the section
    // starts at 0.
    const first = Math.max(0, Math.min(page - Math.floor(THUMBS / 2), gifts.length - THUMBS));
    this.btn_left.visible = page > 0;
    this.btn_right.visible = page < gifts.length - 1;
    // Each arrow's mark covers all pages on its side, including those outside the strip.
    this.img_leftRed.visible = gifts.slice(0, page).some(isReady);
    this.img_rightRed.visible = gifts.slice(page + 1).some(isReady);
    grp_imgs.setDataArr(gifts.slice(first, first + THUMBS));
    // The index counts within the section: page 11 of 12 is picture 4.
    grp_imgs.selectedIndex = page - first;
  }
}

linkModel.register(Module.unlockGifts, { openView: MoreWaysToPlayView, openType: 1, showOpt: BOOK });
