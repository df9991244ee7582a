/*
 * Fills the league's tab bar with its four pages and registers the hub as the view that opens for
 * Module.league. The registration is a side effect of importing the module, so it has to be loaded
 * before a link can open the league.
 */
import { Module } from '#core/jumps/modules';
import { linkModel } from '#core/jumps/LinkModel';
import { View } from '#core/views/View';
import { GodMatchLogView } from './GodMatchLogView.ts';
import { GodMatchProcessorView } from './GodMatchProcessorView.ts';
import { GodMatchShopView } from './GodMatchShopView.ts';
import { GodMatchTeamView } from './GodMatchTeamView.ts';

/** The league's hub: the matches, the player's teams, his match log and the shop. */
export class GodMatchMainView extends View('GodMatchMainSkin') {
  override moduleId = Module.league;

  override onOpen(...params: unknown[]): void {
    const pages = [GodMatchProcessorView, GodMatchTeamView, GodMatchLogView, GodMatchShopView];
    this.tabBtn.init(pages, this.stackView, this.showOpt.tab, params);
  }
}

linkModel.register(Module.league, { openView: GodMatchMainView });
