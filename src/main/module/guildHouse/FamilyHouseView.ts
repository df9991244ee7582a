/*
 * Joins the storehouse's pages in one popup with a button for each. The page's number ties
 * everything together: it picks the button, the class of the page and the red dot. The view also
 * opens from a small tip on the main screen.
 */
import { lanTxt, observer } from '#pub';
import { PageButtonRender, PagedPopup } from '#common/frame/PagedPopup';
import { littleTipKinds } from '#core/mainScreen/littleTips';
import type { ViewClass } from '#core/views/ShowOpt';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_HOUSE_CHANGED, GUILD_MEMBERS_CHANGED } from '#module/guild/events';
import { HELP_GIFT_TIP } from '#module/guild/FamilyAddFunctionModel';
import { familyModel, HousePage } from '#module/guild/FamilyModel';
import { SHARED_GIFT_GONE, SHARED_GIFTS_CHANGED } from '#module/sharedGift/events';

/** The guild's storehouse: gifts of members, boxes to hand out, red packets and the log. */
export class FamilyHouseView extends View('FamilyHouseSkin', PagedPopup) {
  override onOpen(page: number = HousePage.help): void {
    familyModel.btnIdx = 1;
    this.bgView.title = 'gh_ghck_title_ghck_png';
    // The order must follow `HousePage`: help 0, boxes 1, packets 2, log 3. A moved entry would
    // open another page than its button names.
    const buttons = [
      { name: lanTxt.k_2652, img: 'gh_btn_hz_png' },
      { name: lanTxt.k_2653, img: 'gh_btn_bx_png' },
      { name: lanTxt.k_2654, img: 'gh_btn_hb_png' },
      { name: lanTxt.k_2655, img: 'gh_btn_jl_png' },
    ];
    this.openPages(buttons, page);
  }

  protected override pageClassOf(page: number): ViewClass | undefined {
    return familyModel.getHousePanelClassByKey(page);
  }
}

/** The button of a page, with the page's red dot. */
export class FamilyBtnRender extends PageButtonRender {
  override onToStage(): void {
    for (const event of [
      SHARED_GIFTS_CHANGED,
      SHARED_GIFT_GONE,
      GUILD_HOUSE_CHANGED,
      GUILD_MEMBERS_CHANGED,
    ]) {
      // The dot covers several pages' news, so each button listens to all these events and asks
      // only for its own page.
      observer.on(event, this.showRed, this);
    }
  }
  protected override dataChanged(): void {
    super.dataChanged();
    // The dot depends on the button's index, so new data calls for a new check even without an
    // event.
    this.showRed();
  }
  private showRed(): void {
    this.imgRed.visible = familyModel.getHousRedByType(this.itemIndex);
  }
}

littleTipKinds.add(HELP_GIFT_TIP, {
  icon: 'gh_btn_hz_png',
  // Opened without a page, so it starts at the help page.
  open: () => void ui.popup(FamilyHouseView),
  stays: true,
});
