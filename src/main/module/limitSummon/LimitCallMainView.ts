/*
 * Connects the tabs of the limited summon to a picture hub. `limitCallMainModel` supplies tabs,
 * red dots and page classes; the view hands the hub its controls on creation, and opens and closes
 * it together with itself. On opening and at each change of the event it asks first whether there
 * are tabs left, and closes if not. Loading this code also registers the tabs as link targets.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { PictureHub } from '#common/controls/tabs/PictureHub';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { LIMIT_SUMMON_CHANGED } from './events.ts';
import { limitCallMainModel, type LimitTab } from './LimitCallMainModel.ts';
import { LIMIT_MODULES } from './tables.ts';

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

/** The limited summon with its trial, packs and shop. All tabs come and go with the event. */
export class LimitCallMainView extends View('LimitCallMainSkin') {
  override moduleId: number = Module.limitedSummon;
  override adapt = 4;
  private hub!: PictureHub<LimitTab>;

  override onCreate(): void {
    const parts = {
      list: this.listBtn,
      scroller: this.scrollerBtns,
      arrows: [this.btnLeft, this.btnRight],
      redDots: [this.imgLeftRed, this.imgRightRed],
      pages: this.gContent,
    } as const;
    this.hub = new PictureHub(parts, {
      moduleId: Module.limitedSummon,
      tabWidth: 100,
      gap: 0,
      tabs: () => limitCallMainModel.getLimitBtns(),
      redKey: ({ moduleId }) => limitCallMainModel.pointKeys[moduleId],
      // Makes a new page with each call; a tab without a page class gives undefined.
      createPage({ moduleId }) {
        const page = limitCallMainModel.getPanelByType(moduleId);
        return page && new page();
      },
    });
  }

  override onOpen(): void {
    // `hasTabs` has already closed the view in this case, so the hub must not be opened.
    if (!this.hasTabs()) return;
    if (this.backPlane instanceof BackplaneView) this.backPlane.imgTitle1.source = TITLE;
    // The check comes first: at the end of the event it closes the view, and the tabs aren't
    // updated any more.
    observer.on(LIMIT_SUMMON_CHANGED, () => this.hasTabs() && this.hub.updateTabs(), this);
    this.hub.open(this, this.showOpt.tab);
  }
  override onClose(): void {
    this.hub.close();
  }

  /** Closes the hub and returns false when the event is over. */
  private hasTabs(): boolean {
    const isRunning = limitCallMainModel.getLimitBtns().length > 0;
    if (!isRunning) this.close();
    return isRunning;
  }
}

// The module id serves as the tab's key, too.
for (const moduleId of LIMIT_MODULES) linkModel.registerTab(LimitCallMainView, moduleId, moduleId);
