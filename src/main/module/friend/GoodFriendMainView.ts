import { Module } from '#core/jumps/modules';
import { lanTxt, netSender, observer } from '#pub';
import { PageButtonRender, PagedPopup } from '#common/frame/PagedPopup';
import { linkModel } from '#core/jumps/LinkModel';
import type { ViewClass } from '#core/views/ShowOpt';
import { View } from '#core/views/View';
import { PRIVATE_LINES_ARRIVED, UNREAD_CHANGED } from './events.ts';
import { CHAT_BUTTON, FriendPage, gfModel, LookedFrom } from './GoodFriendModel.ts';

/** The popup with friends, recommendations, the block list and the private chat. */
export class GoodFriendMainView extends View('GoodFriendMainSkin', PagedPopup) {
  override onOpen(key: number = FriendPage.friends): void {
    gfModel.gfType = LookedFrom.nowhere;
    observer.on(PRIVATE_LINES_ARRIVED, this.markRead, this);
    netSender.c_8700();
    const buttons = [
      { name: lanTxt.k_2632, img: 'getway_gz_png' },
      { name: lanTxt.k_2633, img: 'getway_tjgz_png' },
      { name: lanTxt.k_857, img: 'getway_hmd_png' },
    ];
    this.openPages(buttons, key);
  }

  protected override pageClassOf(key: number): ViewClass | undefined {
    return gfModel.getPanelClassByKe(key);
  }
  /** Shows the private chat instead of the wanted page while there are unread messages. */
  override showPage(wanted: number): void {
    const key = gfModel.getBtnRed(CHAT_BUTTON) ? FriendPage.chat : wanted;
    if (key !== FriendPage.chat) gfModel.privateChatVo = null;
    super.showPage(key);
    this.markRead();
    const title = gfModel.titleImgs[key];
    this.bgView.title = title && `${title}_png`;
  }
  private markRead(): void {
    if (this.pageKey === FriendPage.chat) gfModel.isRed = false;
  }
}

/** A page's button. The first one has a red dot for unread messages; a tap on any button leads to them. */
export class GoodMainRender extends PageButtonRender {
  override onToStage(): void {
    observer.on(UNREAD_CHANGED, this.showRed, this);
    this.showRed();
  }
  protected override dataChanged(): void {
    super.dataChanged();
    this.showRed();
  }
  private showRed(): void {
    this.imgRed.visible = this.itemIndex === FriendPage.friends && gfModel.getBtnRed(CHAT_BUTTON);
  }
}

linkModel.register(Module.friend, { openView: GoodFriendMainView, openType: 1 });
