import { Module } from '#core/jumps/modules';
import { Ev, SpareRows } from '#engine';
import { lanTxt, netSender, observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { BottomBar } from '#common/controls/tabs/BottomBar';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { resolveClass } from '#core/views/classes';
import type { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LOGIN_DAYS_CHANGED } from '#activity/events';
import { commentModel } from '#module/comment/CommentModel';
import { PRAYER_CHANGED } from '#module/prayer/events';
import { RED_PACKETS_CHANGED } from '#module/redPacket/events';
import { PREVIEW_CHANGED, SIGN_IN_CHANGED } from './events.ts';
import { welfareModel } from './WelfareModel.ts';
import { hubModules, type WelfareTab } from './welfareTabs.ts';

const TAB_WIDTH = 108;
const ARROW_GAP = 14;
const SCROLL_TIME = 120;
const COMMENT_THEME = 5;
const TITLE = 'fldt_txt_fldt_png';
const GROUND = 'fldt_bg_diku_png';
const CHANGES = [SIGN_IN_CHANGED, LOGIN_DAYS_CHANGED, PREVIEW_CHANGED, PRAYER_CHANGED, RED_PACKETS_CHANGED];

/** A tab of the hub. */
export class WelfareBtnRender extends Row('WelfareBtnRenderSkin')<WelfareTab> {
  override onToStage(): void {
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { btnImg, redKey, moduleId } = this.data;
    this.imgIcon.source = btnImg;
    this.lblName.text =
      moduleId === Module.welfare ? lanTxt.welfareSignIn : (config.menu.get(moduleId)?.name ?? '');
    this.bindRedCtrl(redKey, { ctrl: this, pos: { x: 77, y: 9 } });
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
}

/** What the player gets for free, each kind on a page of its own. */
export class WelfareView extends View('WelfareSkin') {
  override moduleId: number = Module.welfare;
  override adapt = 4;
  private arrows!: ScrollerListArrow;
  /** By the tab's key: the list may change while the hub is open. */
  private readonly panels = new Map<number, Component>();
  /** Each opening begins with new panels; the calendar's days needn't be made again for that. */
  private readonly spareRows = new SpareRows();
  private shown: WelfareTab | undefined;

  override onCreate(): void {
    this.arrows = Object.assign(new ScrollerListArrow(this.scroller), { enableUseVisible: true });
  }

  override onOpen(): void {
    netSender.c_3920();
    const { listBtn, btnLeft, btnRight, img_leftRed, img_rightRed } = this;
    if (this.backPlane instanceof BackplaneView) {
      this.backPlane.imgTitle1.source = TITLE;
      this.backPlane.imgBg1.source = GROUND;
    }
    this.arrows.bindList(listBtn, btnLeft, btnRight, TAB_WIDTH, ARROW_GAP, null, img_leftRed, img_rightRed);
    this.stackView.on(Ev.RESIZE, this.fitPanel, this);
    listBtn.on(Ev.CHANGE, this.drawPanel, this);
    for (const event of CHANGES) observer.on(event, this.updateButtons, this);
    this.updateButtons();
    const first = this.firstIndex();
    listBtn.selectedIndex = first;
    listBtn.scrollToIndex(first, SCROLL_TIME);
    this.drawPanel();
    commentModel.send_107(COMMENT_THEME);
  }

  private firstIndex(): number {
    const { tab } = this.showOpt;
    const tabs = welfareModel.getShowList();
    const wanted =
      tab && tab !== Module.welfare
        ? tabs.findIndex(({ moduleId }) => moduleId === tab)
        : tabs.findIndex(({ redKey }) => redMgr.getKeyState(redKey));
    return Math.max(0, wanted);
  }

  /** The chosen tab stays chosen wherever it is now. When it has gone, the first one takes its place. */
  private updateButtons(): void {
    const { listBtn, scroller, shown } = this;
    const tabs = welfareModel.getShowList();
    const { scrollH } = listBtn;
    const width = tabs.length * (TAB_WIDTH + ARROW_GAP) - ARROW_GAP;
    const scrolls = width > BottomBar.MAXWIDTH;
    listBtn.setDataArr(tabs);
    scroller.horizontal = scrolls ? 'on' : 'off';
    scroller.width = scrolls ? BottomBar.MAXWIDTH : width + 2;
    listBtn.scrollH = Math.min(scrollH, Math.max(0, width - scroller.width));
    this.arrows.refushListBtnState();
    if (!shown) return;
    listBtn.selectedIndex = Math.max(
      0,
      tabs.findIndex(({ key }) => key === shown.key),
    );
    this.drawPanel();
  }

  private drawPanel(): void {
    const tab = welfareModel.getShowList()[this.listBtn.selectedIndex];
    if (tab?.key === this.shown?.key) return;
    this.dropPanel();
    this.shown = tab;
    if (!tab) return;
    let panel = this.panels.get(tab.key);
    if (!panel) {
      panel = new (resolveClass<new () => Component>(tab.cls))();
      this.panels.set(tab.key, panel);
      this.spareRows.giveTo(panel);
    }
    this.stackView.addChild(panel);
    this.fitPanel();
  }
  private get panel(): Component | undefined {
    return this.shown && this.panels.get(this.shown.key);
  }
  private fitPanel(): void {
    const { panel, stackView } = this;
    if (!panel) return;
    panel.width = stackView.width;
    panel.height = stackView.height;
  }
  private dropPanel(): void {
    this.panel?.close();
    this.shown = undefined;
  }

  override onClose(): void {
    this.dropPanel();
    for (const panel of this.panels.values()) this.spareRows.takeFrom(panel);
    this.panels.clear();
    this.arrows.unBind();
    this.listBtn.stopScroll();
    this.listBtn.selectedIndex = 0;
  }
}

for (const moduleId of hubModules) linkModel.registerTab(WelfareView, moduleId, moduleId);
