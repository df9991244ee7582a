/*
 * Draws the server's task from `abyssModel` and sends what the player does back as requests or
 * jumps. The main view holds no state of the task but the goal cells, which `onCreate` makes
 * before `onOpen` draws for the first time. After that ABYSS_TASK_CHANGED redraws the whole page,
 * while ITEMS_CHANGED renews just the icons, the counts and the ways to get the first item. The
 * popups for rewards, rules and story fill themselves once when they open. The registration at the
 * end lets links open the page.
 */
import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { DateUtil, fill, lanTxt, markup, MovieClip, netSender, observer, request, StringUtil } from '#pub';
import type { AbyssGuildScore } from '#protocol/abyssBoss';
import { jumpForItem } from '#common/tips/getWay/jumpForItem';
import { fitText } from '#common/controls/texts/fitText';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { ITEMS_CHANGED } from '#core/events';
import { costs } from '#core/items/costs';
import { gridModel } from '#core/items/GridModel';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import type { ItemRow } from '#core/tables/rows';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { cityModel } from '#module/main/CityModel';
import { abyssModel } from './AbyssBossModel.ts';
import { AbyssReachGridView } from './AbyssReachGridView.ts';
import { ABYSS_TASK_CHANGED } from './events.ts';
import type { AbyssRankRow } from './tables.ts';

/** Pixels from one goal to the next. */
const STEP = 104;
/** Width of a goal. */
const GOAL = 75;
/**
 * What `fitText` gets for a guild's name: the room it may take, and the font sizes from the
 * largest down.
 */
const NAME = { room: 170, sizes: [18, 16, 14] };

/** The task of the whole server: its goals, the ranking of the guilds, and what the player can hand in. */
export class AbyssServerBossView extends View('AbyssServerBossSkin') {
  /**
   * One cell for each goal, in the order of `reachRwdList`. `draw` joins cells and goals by their
   * index, so the two have to stay equally long.
   */
  private goals: AbyssReachGridView[] = [];

  override onCreate(): void {
    // The right edge of cell i lies at STEP * (i + 1), where the bar reaches that goal: the cells
    // begin at 29, 133, 237 and so on.
    this.goals = abyssModel.reachRwdList.map((_goal, i) =>
      this.itemGrp.addChild(Object.assign(new AbyssReachGridView(), { x: STEP * (i + 1) - GOAL })),
    );
    // One step for each goal, so four goals make a bar of 416 pixels that ends at the last cell's
    // right edge.
    this.pBar.width = STEP * this.goals.length;
  }

  override onOpen(): void {
    // From now on items to hand in light the red dot only while `submitWarn` is on.
    abyssModel.loginRed = true;
    this.btnRank.clk(() => ui.popup(AbyssBossRankRwdView), this);
    this.btnStory.clk(() => ui.popup(AbyssTaskStoryView), this);
    this.btnTarget.clk(() => ui.popup(AbyssBossOpenEndView), this);
    this.btnSubmit.clk(this.submit, this);
    this.btnGan.clk(this.challenge, this);
    this.lstWay.on(Ev.ITEM_TAP, this.followWay, this);
    // The taps are bound here and not in `showItems`, which runs again with each change of the
    // items. The id is looked up at the tap, so `submIds` may still change after the page has
    // opened.
    for (const [i, icon] of this.icons.entries()) {
      icon.clk(() => linkModel.linkItemTips(gridModel.getGridVo(abyssModel.submIds[i])), this);
    }
    this.ckTip.selected = abyssModel.submitWarn;
    this.ckTip.on(Ev.CHANGE, this.tipChanged, this);
    observer.on(ABYSS_TASK_CHANGED, this.draw, this);
    observer.on(ITEMS_CHANGED, this.showItems, this);
    this.draw();
    // Goes out after the first drawing, so the page shows what the model already holds instead of
    // waiting for an answer.
    netSender.c_4350();
  }
  /**
   * `submitWarn` is one of the conditions of the task's red dot, and the event is what has that
   * dot checked again. It redraws this page as well.
   */
  private tipChanged(): void {
    abyssModel.submitWarn = this.ckTip.selected;
    observer.post(ABYSS_TASK_CHANGED);
  }

  private draw(): void {
    const { serverScore, ownScore, ownGuildPlace, ranks, reachRwdList, nextFlushTime, endTime } =
      abyssModel.task;
    this.txtServerScore.text = StringUtil.getDigitString(serverScore);
    for (const [i, cell] of this.goals.entries()) cell.setData(reachRwdList[i]!);
    // The bar counts goals, not points, so goals with uneven scores still lie evenly spaced along
    // it.
    this.pBar.setValue(reachedOf(serverScore), this.goals.length, false, false);
    this.txtScore.textFlow = fill(lanTxt.abyssOwnScore, StringUtil.getDigitString(ownScore));
    // A place of 0 stands for no place, and `||` puts the text for that in its stead.
    this.txtMyRank.textFlow = fill(lanTxt.abyssOwnRank, ownGuildPlace || lanTxt.abyssNoRank);
    // The place comes from the order of the guilds: index 0 becomes rank 1.
    this.rankLst.setDataArr(ranks.map((score, i) => ({ ...score, rank: i + 1 })));
    countDownTo(this.txtTime, endTime, lanTxt.abyssTaskEnds, () => {});
    // A time means that the boss is still away; 0 means that he stands in the city and can be
    // challenged. The end of a countdown changes nothing by itself: the page waits for the model's
    // next event.
    if (nextFlushTime) countDownTo(this.txtOpenTxt, nextFlushTime, lanTxt.abyssBossComes, () => {});
    else this.txtOpenTxt.textFlow = markup(lanTxt.abyssBossStands);
    this.btnGan.enabled = !nextFlushTime;
    this.showItems();
  }

  /** The icons of the items that can be handed in. */
  private get icons() {
    // The order matters: icons, cost texts and `submIds` are joined by index.
    return [this.imgIcon1, this.imgIcon2, this.imgIcon3];
  }
  /**
   * Goes through the three icons and not through the ids, so a shorter list empties the slots left
   * over: with two ids the third icon gets null and its count ''.
   */
  private showItems(): void {
    const counts = [this.txtCost1, this.txtCost2, this.txtCost3];
    const ids = abyssModel.submIds;
    for (const [i, icon] of this.icons.entries()) {
      const id = ids[i];
      icon.source = id ? ResNameUtil.getItemIconById(id) : null;
      counts[i]!.text = id ? String(itemModel.getCountById(id)) : '';
    }
    // The ways belong to the first item alone. Without ids, or without a row for the first,
    // `first` is undefined and the list is emptied.
    const [first] = ids.map((id) => config.item.get(id) as ItemRow | undefined);
    const ways = first ? itemModel.getItemAccessRoadsById(first) : [];
    this.lstWay.setDataArr(ways.map(({ link }) => ({ moduleId: link })));
  }

  /**
   * Names the first item to the jump because `showItems` has listed the ways of that one. With
   * nothing selected `moduleId` is undefined and the tap does nothing.
   */
  private followWay(): void {
    const { moduleId } = this.lstWay.selectedItem ?? {};
    if (moduleId) jumpForItem(moduleId, abyssModel.submIds[0]!);
  }
  /**
   * With an empty bag no request goes out. Otherwise 4351 brings the new state: its handler in the
   * task's model stores it and posts the event that redraws the page.
   */
  private submit(): void {
    if (abyssModel.task.hasToSubmit) request(4351).c_4352();
    else ui.showMsg(lanTxt.abyssNothingToSubmit);
  }
  /**
   * Asks the model again although `draw` disables the button while the boss is away. Popups and
   * modules close before the hero sets out, so they don't cover the city.
   */
  private challenge(): void {
    if (abyssModel.nextFlushTime) return ui.showMsg(lanTxt.abyssBossAway);
    ui.closeAllPopup();
    ui.closeAllModule();
    cityModel.gotoAtkCity();
  }
}

/** How many goals the score has reached, and as a fraction how near the next one is. */
function reachedOf(score: number): number {
  // `before` is the score of the goal last reached. With goals at 100 and 300 a score of 150 gives
  // 1 + 50 / 200 = 1.25, and a score of exactly 100 gives 1. The goals have to be sorted by rising
  // `needNumber`.
  let before = 0;
  for (const [i, { needNumber }] of abyssModel.reachRwdList.entries()) {
    if (score < needNumber) return i + (score - before) / (needNumber - before);
    before = needNumber;
  }
  // At or beyond the last goal the bar is full, whatever the surplus; without goals the result is
  // 0.
  return abyssModel.reachRwdList.length;
}

export class AbyssBossServerRankRender extends Row('AbyssBossServerRankRenderSkin')<
  AbyssGuildScore & { readonly rank: number }
> {
  protected override dataChanged(): void {
    const { rank, name, score } = this.data;
    this.rankItem.setRank(rank);
    fitText(this.txtIndex, name, NAME.room, NAME.sizes);
    this.txtScore.text = StringUtil.getDigitString(score);
  }
}

/** The rewards of the guilds by their places. */
export class AbyssBossRankRwdView extends View('AbyssBossRankRwdSkin') {
  override onOpen(): void {
    const { endTime } = abyssModel.task;
    this.rwdList.setDataArr(config.abyssTaskRank.list);
    // The task begins anew every few days, and ends at midnight.
    const lastDay = DateUtil.passDay(svrTmModel.serverOpenTime, endTime - 1) + 1;
    // The last millisecond before the end still belongs to the task's last day, hence `endTime -
    // 1`. The opening day counts as day 1, hence the 1 added: 16 days passed make day 17.
    this.lblNote.text = StringUtil.substitute(lanTxt.abyssTaskNote, lastDay);
    countDownTo(this.txtTime, endTime, lanTxt.abyssTaskEnds, () => {});
  }
}

export class AbyssbossRwdRender extends Row('AbyssbossRwdRenderSkin')<AbyssRankRow> {
  protected override dataChanged(): void {
    const { rank, titleId, reward } = this.data;
    // A span of places is written with a comma, which the image's name has as an underscore:
    // '4,10' leads to `qftf_txt_rank4_10_png`.
    this.imgIndex.source = `qftf_txt_rank${rank.replace(',', '_')}_png`;
    const url = config.title.get(titleId)?.showEffect;
    // Either the clip or the still picture stands for the title. Both are set at each change, one
    // of them to null, because a row can be given other data.
    MovieClip.addDisplayMc(this.grpEff, url ? { url, pos: { x: 0, y: 0 } } : null, true);
    this.icon.source = url ? null : `title_${titleId}_png`;
    this.lstRwd.setDataArr(costs(reward));
  }
}

/** Explains how the task begins and ends. */
export class AbyssBossOpenEndView extends View('AbyssBossOpenEndSkin') {
  override onOpen(): void {
    this.txtPro1.textFlow = markup(lanTxt.abyssTaskOpening);
    this.txtPro2.textFlow = markup(lanTxt.abyssTaskEnding);
  }
}

export class AbyssTaskStoryView extends View('AbyssTaskStorySkin') {
  override onOpen(): void {
    this.lbl_desc.textFlow = markup(lanTxt.abyssTaskStory);
    // Starts the story at its top, wherever the group was scrolled to before.
    this.desc_grp.scrollV = 0;
  }
}

// Runs when the module is loaded, so something has to import it before a link to the task can
// work.
linkModel.register(Module.abyssTask, { openView: AbyssServerBossView, openType: 1 });
