import { Module } from '#core/jumps/modules';
import { Ev } from '#engine';
import { observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { ScrollerListArrow } from '#common/controls/lists/ScrollerListArrow';
import { BottomBar } from '#common/controls/tabs/BottomBar';
import { linkModel } from '#core/jumps/LinkModel';
import { redMgr } from '#core/red/RedMgr';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LIMIT_SUMMON_CHANGED } from './events.ts';
import { limitCallMainModel, type LimitPage, type LimitTab } from './LimitCallMainModel.ts';
import { LIMIT_MODULES } from './tables.ts';

const TAB_WIDTH = 100;
const TITLE = 'xxszh_title_xszh_png';

export class LimitCallBtnRender extends Row('LimitCallBtnRenderSkin')<LimitTab> {
  override onToStage(): void {
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { icon, moduleId } = this.data;
    const key = limitCallMainModel.pointKeys[moduleId];
    this.imgIcon.source = icon;
    this.lblName.text = config.menu.get(moduleId)?.name;
    this.bindRedCtrl(key, { ctrl: this, pos: { right: 4, top: 4 } });
  }
  protected override updateSelected(): void {
    this.imgSelect.visible = this.selected;
  }
}

/** The limited summon with its trial and its economy; all tabs come and go with the event. */
export class LimitCallMainView extends View('LimitCallMainSkin') {
  override moduleId: number = Module.limitedSummon;
  override adapt = 4;
  private arrows!: ScrollerListArrow;
  private readonly pages = new Map<number, LimitPage>();
  private shown = 0;

  override onCreate(): void {
    this.arrows = Object.assign(new ScrollerListArrow(this.scrollerBtns), { enableUseVisible: true });
  }

  override onOpen(): void {
    const { listBtn, btnLeft, btnRight, imgLeftRed, imgRightRed } = this;
    if (this.backPlane instanceof BackplaneView) this.backPlane.imgTitle1.source = TITLE;
    this.arrows.bindList(listBtn, btnLeft, btnRight, TAB_WIDTH, 0, null, imgLeftRed, imgRightRed);
    listBtn.on(Ev.CHANGE, this.showPage, this);
    observer.on(LIMIT_SUMMON_CHANGED, this.updateTabs, this);
    this.shown = 0;
    this.updateTabs();
  }
  override onClose(): void {
    this.dropPage();
    this.arrows.unBind();
  }

  /** The asked tab, else the first one with something to do. */
  private firstTab(tabs: readonly LimitTab[]): number {
    const { tab } = this.showOpt;
    const asked = tabs.findIndex(({ moduleId }) => moduleId === tab);
    if (asked >= 0 && tab !== Module.limitedSummon) return asked;
    const hasDot = ({ moduleId }: LimitTab): boolean => {
      const key = limitCallMainModel.pointKeys[moduleId];
      return key !== undefined && redMgr.getKeyState(key);
    };
    return Math.max(0, tabs.findIndex(hasDot));
  }

  private updateTabs(): void {
    const tabs = limitCallMainModel.getLimitBtns();
    if (!tabs.length) return this.close();
    const { listBtn, scrollerBtns, shown } = this;
    const width = tabs.length * TAB_WIDTH;
    listBtn.setDataArr(tabs);
    scrollerBtns.width = Math.min(BottomBar.MAXWIDTH, width + 2);
    scrollerBtns.horizontal = width > BottomBar.MAXWIDTH ? 'on' : 'off';
    listBtn.selectedIndex = shown
      ? Math.max(
          0,
          tabs.findIndex(({ moduleId }) => moduleId === shown),
        )
      : this.firstTab(tabs);
    this.arrows.refushListBtnState();
    this.showPage();
  }

  private showPage(): void {
    const tab = limitCallMainModel.getLimitBtns()[this.listBtn.selectedIndex];
    if (!tab || tab.moduleId === this.shown) return;
    this.dropPage();
    const { moduleId } = tab;
    const cls = limitCallMainModel.getPanelByType(moduleId);
    if (!cls) return;
    const page = this.pages.get(moduleId) ?? new cls();
    this.pages.set(moduleId, page);
    this.shown = moduleId;
    page.top = page.bottom = page.horizontalCenter = 0;
    this.gContent.addChild(page);
    page.setData();
  }
  private dropPage(): void {
    this.pages.get(this.shown)?.close();
    this.shown = 0;
  }
}

for (const moduleId of LIMIT_MODULES) linkModel.registerTab(LimitCallMainView, moduleId, moduleId);
