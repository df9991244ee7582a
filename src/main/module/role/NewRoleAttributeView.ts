/*
 * Shows the combat power and two lists of attributes, either the hero's current ones or a set
 * handed over on opening. showProps and showCombat redraw their own part when the matching event
 * comes.
 */
import { Module } from '#core/jumps/modules';
import { observer } from '#pub';
import { COMBAT_CHANGED, PROPS_CHANGED } from '#core/events';
import { type HeroModel, heroModel } from '#core/player/HeroModel';
import { linkModel } from '#core/jumps/LinkModel';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import { View } from '#core/views/View';
import { NewRoleAttributeDetailView } from './NewRoleAttributeDetailView.ts';
import { attributesOf } from './RoleAttributeRender.ts';

/** The page with the hero's power and attributes. */
export class NewRoleAttributeView extends View('NewRoleAttributeSkin') {
  override moduleId = Module.attributes;

  override onOpen(props?: HeroModel['playerProps']): void {
    observer.on(COMBAT_CHANGED, this.showCombat, this);
    // Attributes handed over on opening stay on the page; listening here would replace them with
    // the hero's.
    if (!props) observer.on(PROPS_CHANGED, () => this.showProps(heroModel.props), this);
    this.btnDetails.clk(() => ui.popup(NewRoleAttributeDetailView), this);
    this.showProps(props ?? heroModel.props);
    this.showCombat();
  }

  private showProps(props: HeroModel['playerProps']): void {
    // attributesOf is told only which group to list, not the attributes, so heroModel has to
    // receive them first.
    heroModel.playerProp(props);
    this.listBase.setDataArr(attributesOf(1));
    this.listHigh.setDataArr(attributesOf(2));
  }
  private showCombat(): void {
    this.combatView.setCombat(userModel.combat);
  }
}

linkModel.register(Module.attributes, { openView: NewRoleAttributeView });
