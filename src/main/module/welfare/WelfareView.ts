/*
 * A hub whose tabs come from `welfareModel.getShowList` and whose buttons, arrows, red dots and
 * pages are run by a `PictureHub`. That hub is made once in `onCreate`, then opened and closed
 * along with the view. While the view is open, each event in CHANGES makes it update its tabs. At
 * load, each module in `hubModules` is registered as a tab here, so that links to it open this
 * view.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, netSender, observer } from '#pub';
import { BackplaneView } from '#common/frame/BackplaneView';
import { PictureHub } from '#common/controls/tabs/PictureHub';
import { linkModel } from '#core/jumps/LinkModel';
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

const COMMENT_THEME = 5;
const TITLE = 'fldt_txt_fldt_png';
const GROUND = 'fldt_bg_diku_png';
/**
 * Events after which the set of tabs may differ. A tab that depends on something else needs its
 * event added here.
 */
const CHANGES = [SIGN_IN_CHANGED, LOGIN_DAYS_CHANGED, PREVIEW_CHANGED, PRAYER_CHANGED, RED_PACKETS_CHANGED];

/** A tab of the hub. */
export class WelfareBtnRender extends Row('WelfareBtnRenderSkin')<WelfareTab> {
  /**
   * Draws again if the data was set before the row reached the stage. Without the check, a row
   * that has no data yet would fail on destructuring.
   */
  override onToStage(): void {
    if (this.data) this.dataChanged();
  }
  protected override dataChanged(): void {
    const { btnImg, redKey, moduleId } = this.data;
    this.imgIcon.source = btnImg;
    // The sign-in tab shares its module id with the whole hub, so it takes a label of its own
    // instead of the menu's name.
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
  private hub!: PictureHub<WelfareTab>;

  override onCreate(): void {
    const parts = {
      list: this.listBtn,
      scroller: this.scroller,
      arrows: [this.btnLeft, this.btnRight],
      redDots: [this.img_leftRed, this.img_rightRed],
      pages: this.stackView,
    } as const;
    this.hub = new PictureHub(parts, {
      moduleId: Module.welfare,
      tabWidth: 108,
      gap: 14,
      // A function, so that the hub can fetch the current list at each update instead of keeping
      // the one from creation.
      tabs: () => welfareModel.getShowList(),
      redKey: ({ redKey }) => redKey,
      // Tabs name their page class by a string, which is resolved only when the page is made.
      createPage: ({ cls }) => new (resolveClass<new () => Component>(cls))(),
    });
  }

  override onOpen(): void {
    netSender.c_3920();
    // The title and ground pictures exist only on this kind of frame, so another kind is left as
    // it is.
    if (this.backPlane instanceof BackplaneView) {
      this.backPlane.imgTitle1.source = TITLE;
      this.backPlane.imgBg1.source = GROUND;
    }
    // The wrapper keeps the event's arguments from reaching `updateTabs`.
    for (const event of CHANGES) observer.on(event, () => this.hub.updateTabs(), this);
    this.hub.open(this, this.showOpt.tab);
    commentModel.send_107(COMMENT_THEME);
  }
  override onClose(): void {
    this.hub.close();
  }
}

for (const moduleId of hubModules) linkModel.registerTab(WelfareView, moduleId, moduleId);
