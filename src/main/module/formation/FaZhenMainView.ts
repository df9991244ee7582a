/*
 * Hosts the pages of the module in one window and registers that window as the target of links to
 * it. Selecting a tab asks the model for the panel class at that index, closes the panel on show
 * and adds the new one to the stack. Panels are made on first use and kept until the window is
 * destroyed.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer } from '#pub';
import { moduleTaskModel } from '#core/conditions/ModuleTaskModel';
import { MODULE_CLAIMED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import { config } from '#core/tables/config';
import { ROW_SELECTED } from '#core/views/BaseRender';
import type { Component } from '#core/views/Component';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { faZhenModel } from './FaZhenModel.ts';
import { ANY_FORMATION, FORMATION_RED, isChain } from './tables.ts';

interface Tab {
  readonly label: string;
  readonly icon: string;
  /** The formation that the tab's red dot is about. */
  readonly redId?: number;
}

export class FaZhenBtnRender extends Row('FaZhenBtnRenderSkin')<Tab> {
  protected override dataChanged(): void {
    const { label, icon, redId } = this.data;
    this.lbl_name.text = label;
    this.img_icon.source = icon;
    // The old binding goes first, so a tab whose data has no `redId` isn't left with the dot of
    // earlier data.
    this.rmvRedCtrls();
    if (redId) this.bindRedCtrl(FORMATION_RED, this, redId);
  }
}

/** Two panels above a strip of tabs: the formations, and their chain. */
export class FaZhenMainView extends View('FaZhenMainSkin') {
  private readonly panels = new Map<number, Component>();
  private panel: Component | undefined;

  override onOpen(): void {
    const { list } = this;
    observer.on(MODULE_CLAIMED, this.showStrip, this);
    // The listener is in place before the first tab is selected below, so that selection can
    // already open a panel.
    list.on(ROW_SELECTED, this.showPanel, this);
    list.setDataArr([
      { label: lanTxt.k_1002, icon: 'getway_jj_png', redId: ANY_FORMATION },
      { label: lanTxt.k_2869, icon: 'getway_ls_png', redId: config.formation.list.find(isChain)?.id },
    ] satisfies Tab[]);
    list.selectedIndex = 0;
    this.showStrip();
  }
  /**
   * Only the current panel needs closing here, as `showPanel` closes the one before it on each
   * switch.
   */
  override destroy(): void {
    this.panel?.close();
    this.panel = undefined;
    this.panels.clear();
  }

  /**
   * The strip stays hidden until the module is in the open list; `MODULE_CLAIMED` runs this test
   * again.
   */
  private showStrip(): void {
    this.group_bottom.visible = moduleTaskModel.moduleIsInOpenList(Module.formation);
  }

  private showPanel(): void {
    const index = this.list.selectedIndex;
    const Panel = faZhenModel.getFaZhenPanelClassByKey(index);
    if (!Panel) return;
    const next = this.panels.get(index) ?? new Panel();
    // Without this return, selecting the current tab again would close its panel and add the same
    // object once more.
    if (next === this.panel) return;
    this.panels.set(index, next);
    this.panel?.close();
    this.panel = this.stackView.addChild(Object.assign(next, { top: -90, bottom: 0 }));
  }
}

linkModel.register(Module.formation, { openView: FaZhenMainView });
