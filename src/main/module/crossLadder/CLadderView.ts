/*
 * Holds the three pages of the ladder behind tabs, ties red dots to two of the tabs, and registers
 * itself as the target of links to the module.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { CLadderDwRwdView } from './CLadderDwRwdView.ts';
import { CLadderKingView } from './CLadderKingView.ts';
import { CLadderPvpView } from './CLadderPvpView.ts';
import { CrossRed } from './tables.ts';

/** The ladder across servers: matches, the best players, and what divisions give. */
export class CLadderView extends View('CLadderSkin') {
  override moduleId = Module.crossLadder;

  override onOpen(...params: unknown[]): void {
    const { tabBtn, stackView, showOpt } = this;
    // Tabs are addressed by position: 0 and 2 must match the places of the matches and divisions
    // pages in the list given to `init`.
    this.bindRedCtrl(CrossRed.matches, tabBtn.getTabBtn(0)!);
    this.bindRedCtrl(CrossRed.divisions, tabBtn.getTabBtn(2)!);
    tabBtn.init([CLadderPvpView, CLadderKingView, CLadderDwRwdView], stackView, showOpt.tab, params);
  }
}

linkModel.register(Module.crossLadder, { openView: CLadderView });
