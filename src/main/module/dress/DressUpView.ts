import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { DRESS_UP_RED } from './DressupModel.ts';
import { DressChatView, DressHeadKuangView, DressHeadView } from './dressUpTabs.ts';

/** Heads, head frames and chat frames, each on a tab. `childTab` is the index of the entry to select. */
export class DressUpView extends View('DressUpSkin') {
  override onOpen(): void {
    const { tabBtn, stackView, showOpt } = this;
    const pages = [DressHeadView, DressHeadKuangView, DressChatView];
    tabBtn.init(pages, stackView, showOpt.tab, null, showOpt.childTab);
    for (const tab of tabBtn.items) this.bindRedCtrl(DRESS_UP_RED, tab, tab.tag + 1);
  }
}

linkModel.register(Module.dressUp, { openView: DressUpView, openType: 1 });
