/*
 * Runs the main board of the treasure hunt: eleven reward cells, the luck bar, the hunt buttons
 * and the reward messages. The view keeps no hunt data of its own: the buttons call
 * `lotteryModel`, the model updates itself from the server's messages and posts events, and the
 * handlers bound here redraw the parts concerned. `onOpen` binds those events, draws everything
 * once from what the model already holds and then starts the entrance. `destroy` stops the
 * animation again.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, netSender, observer } from '#pub';
import type { BonusData } from '#protocol/item';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { titleOf } from '#common/frame/moduleDress';
import { TAB_CHANGED } from '#common/controls/tabs/TabBar';
import { VIEW_OPENED } from '#core/events';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { common, commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { openNamed } from '#core/views/openNamed';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { HUNT_KIND_CHANGED, HUNT_TIPS_CHANGED, HUNTED, LUCK_CHANGED, TEN_OUT_CHANGED } from './events.ts';
import { HuntEntrance } from './HuntEntrance.ts';
import { ItemHouseView } from './ItemHouseView.ts';
import { ItemRwdView } from './ItemRwdView.ts';
import { LotteryLookView } from './LotteryLookView.ts';
import { HUNT_RED, lotteryModel } from './LotteryModel.ts';
import { LotteryShopView } from './LotteryShopView.ts';
import { CAPACITY, HUNT } from './tables.ts';

/** Row of `common` with the backgrounds for merged servers. Each merge moves on to the next one. */
const MERGED_GROUNDS = 1404;
const BAR_WIDTH = 382;
/** Puts a button's label below its picture. */
const LABEL_BELOW = { scale: 1.1, verticalCenter: 46 };
const DOT = { top: 10, right: 10 };
/** Up to this job stage, the player is reminded of unclaimed items when he leaves. */
const BEGINNER_STAGE = 1;
const Tab = { everybody: 0, own: 1 } as const;

/** The lucky reward that comes next. */
function luckyReward() {
  const rewards = config.lotteryType.get(HUNT)?.lucky ?? [];
  // The index wraps around: with 3 rewards, index 4 picks the entry at 1. Without rewards the
  // remainder is NaN and the result undefined, which `showLuck` handles.
  return rewards[(lotteryModel.luckyIndex[HUNT] ?? 0) % rewards.length];
}

/** The board of the treasure hunt. */
export class LotteryItemView extends View('LotteryItemSkin') {
  /**
   * The skin numbers these parts from 1: `equip1` is the middle, and `equip2` to `equip11` fly out
   * from it.
   */
  private readonly cells = Array.from({ length: 11 }, (_, i) =>
    this.part<typeof this.equip1>('equip', i + 1),
  );
  /**
   * Has to come after `cells`, because fields are set in order and the entrance copies the cells'
   * positions when it is built.
   */
  private readonly entrance = new HuntEntrance(this, this.cells);

  override onCreate(): void {
    // Rewards are looked up by this place number, and the entrance times the flights by it, so it
    // must be set before either happens.
    this.cells.forEach((cell, i) => (cell.pos = i + 1));
    this.txtLook.textFlow = fill('<u>{0}</u>', lanTxt.k_200);
    this.txtRate.textFlow = fill('<u>{0}</u>', lanTxt.k_1071);
    for (const button of [this.btnShop, this.btnWarehouse]) {
      button.iconDisplay!.scale = 0.85;
      Object.assign(button.labelDisplay!, LABEL_BELOW);
    }
  }

  override onOpen(): void {
    const { tabBtn } = this;
    // The draws below don't wait for an answer. They use what the model holds now, and events
    // repeat them later.
    netSender.c_3806(HUNT);
    tabBtn.init(null, null, this.showOpt.tab);
    // A negative index means that no tab is selected yet. No views are passed to `init`, because
    // these tabs just switch the list in `showTips`.
    if (tabBtn.selectIndex < 0) tabBtn.selectIndex = Tab.everybody;
    lotteryModel.setInitRed();
    this.btnOne.clk(() => void lotteryModel.startLottery(HUNT, 1), this);
    this.btnTen.clk(() => void lotteryModel.startLottery(HUNT, 10), this);
    this.btnWarehouse.clk(() => ui.popup(ItemHouseView, { params: [HUNT] }), this);
    this.btnShop.clk(() => ui.popup(LotteryShopView), this);
    this.txtLook.clk(() => ui.popup(LotteryLookView), this);
    this.txtRate.clk(() => openNamed('GodCallRatePreView', { params: [Module.treasureHunt] }), this);
    this.btnExplain.clk(() => openNamed('ExplainPlayView', { params: [Module.treasureHunt] }), this);
    this.img_lucky.clk(() => linkModel.linkItemTips(gridModel.getGridVo(luckyReward())), this);
    // The model itself posts HUNTED, with the rewards and the score. The hunt's other events go
    // through `observer` and carry no data.
    lotteryModel.on(HUNTED, this.showResult, this);
    observer.on(LUCK_CHANGED, this.showLuck, this);
    observer.on(HUNT_TIPS_CHANGED, this.showTips, this);
    observer.on(TEN_OUT_CHANGED, this.showTenOut, this);
    observer.on(HUNT_KIND_CHANGED, this.kindChanged, this);
    // The frame sets the module's usual title after the view has opened.
    observer.on(VIEW_OPENED, this.setTitle, this);
    tabBtn.on(TAB_CHANGED, this.showTips, this);
    this.bindRedCtrl(HUNT_RED.warehouse, { ctrl: this.btnWarehouse, pos: DOT }, HUNT);
    this.showCosts();
    this.showBoard();
    this.showLuck();
    this.showTips();
    this.showTenOut();
    this.setTitle();
    this.playViewAni();
  }
  override destroy(): void {
    this.remAllTween();
    for (const cell of this.cells) cell.dim();
    const isWaiting = lotteryModel.getHouseByType(HUNT).length > 0;
    if (isWaiting && userModel.reinStage <= BEGINNER_STAGE) ui.showMsg(lanTxt.k_1073);
  }

  playViewAni(): void {
    this.entrance.playViewAni();
  }
  remAllTween(): void {
    this.entrance.remAllTween();
  }

  /** Title and background depend on whether the hunt is that of merged servers. */
  setTitle(): void {
    const isMerged = lotteryModel.isXunBaoActRun;
    const names = common(MERGED_GROUNDS).split(',');
    // With 3 names, 1 merge gives index 2, and 2 merges wrap around to index 0.
    const merged = names[(svrTmModel.mergeCount + 1) % names.length]!;
    const usual = lotteryModel.lifeLuckyOut[HUNT] ? 'xb_txt_xyz2' : 'xb_txt_xyz';
    observer.post(MODULE_TITLE, isMerged ? 'hfxb_title_png' : titleOf(Module.treasureHunt));
    this.imgBg.source = `${isMerged ? merged : usual}_png`;
  }
  private kindChanged(): void {
    this.setTitle();
    // The cells are dimmed before their rewards change and shine again afterwards, so that the
    // effect starts anew on the new content.
    for (const cell of this.cells) cell.dim();
    this.showBoard();
    for (const cell of this.cells) cell.shine();
  }

  private showBoard(): void {
    for (const cell of this.cells) {
      const entry = lotteryModel.getShowItmesByshow(cell.pos);
      // Just the first item of an entry is shown. A place without an entry gets null.
      cell.setData(gridModel.getGridVoList(entry?.item)?.[0] ?? null, cell.pos, entry?.bpShow);
    }
  }

  private showCosts(): void {
    const row = config.lotteryType.get(HUNT);
    this.costOne.setCostKVData(row?.costDiamond1, row?.costItem);
    this.costTen.setCostKVData(row?.costDiamond10, row?.costItem10);
  }

  private showLuck(): void {
    const reward = luckyReward();
    const luck = lotteryModel.luckyValue[HUNT] ?? 0;
    this.img_lucky.source = reward ? ResNameUtil.getItemIconById(reward.key) : null;
    // Luck beyond the goal doesn't widen the bar further: 50 of 200 gives a width of 95.5, and 250
    // of 200 stays at 382.
    this.img_bar.width = reward ? BAR_WIDTH * Math.min(1, luck / reward.value) : 0;
    this.txtCount.text = reward ? `${luck}/${reward.value}` : '';
    this.fntVaule.text = luck;
    // `lifeLuckyOut` arrives in the same message as the luck and chooses the usual background, so
    // that is redrawn here, too.
    this.setTitle();
  }

  /** Shows the players' rewards and the number of items in the warehouse. */
  private showTips(): void {
    const isOwn = this.tabBtn.selectIndex === Tab.own;
    const notices = isOwn ? lotteryModel._singleNotices : lotteryModel._outLists;
    this.lstMsg.setDataArr(notices[HUNT] ?? []);
    this.lblTips.textFlow = fill(
      lanTxt.huntWarehouse,
      lotteryModel.getHouseByType(HUNT).length,
      commonNum(CAPACITY),
    );
    this.todayView.textFlow = fill(lanTxt.huntToday, lotteryModel.getTodayCountByType(HUNT));
  }

  private showTenOut(): void {
    this.tenOut.setData(lotteryModel._tenOut[HUNT] ?? 0);
  }

  private showResult(bonus: readonly BonusData[], score: number): void {
    ui.popup(ItemRwdView, { params: [bonus, score] });
  }
}
