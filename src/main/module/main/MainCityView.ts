/*
 * Fills six fixed plots with whatever buildings are registered for them and makes the gate out of
 * the same kind of view. Each building view keeps its own entry, shows its lock and red dot from
 * the module's unlock state, and renews both when conditions change. A tap opens the building's
 * module, or runs the entry's own `open` if it has one, as the gate does.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, observer, request } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { CONDITIONS_CHANGED } from '#core/events';
import { linkModel } from '#core/jumps/LinkModel';
import {
  type CityBuilding,
  cityBuildings,
  type CityPlot,
  redOfBuilding,
} from '#core/mainScreen/cityBuildings';
import { openModule } from '#core/mainScreen/openModule';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';

/** The main city from above: its buildings lead to their modules, its gate to where the players meet. */
export class MainCityView extends View('MainCitySkin') {
  override moduleId = Module.city;

  override onOpen(): void {
    const plots: Record<CityPlot, CityBuildingView> = {
      top: this.plotTop,
      upperLeft: this.plotUpperLeft,
      upperRight: this.plotUpperRight,
      left: this.plotLeft,
      middle: this.plotMiddle,
      right: this.plotRight,
    };
    // A plot without a registered building gets `undefined`, and its view hides itself.
    for (const [plot, view] of Object.entries(plots)) view.show(cityBuildings.get(plot as CityPlot));
    this.btnEnter.show({ moduleId: Module.city, picture: 'zc_panel_gc_png', open: () => this.enter() });
    // This has to follow `show`, which writes the menu's name into the same label.
    this.btnEnter.lblName.text = lanTxt.mainEnterCity;
  }

  private enter(): void {
    ui.closeAllModule();
    // Whoever is in the city already only has the modules closed; no change of play is requested.
    if (userModel.playsType !== Play.city) request(1052).c_1051(Play.city);
  }
}

export class CityBuildingView extends View('CityBuildingSkin') {
  private building: CityBuilding | undefined;

  override onOpen(): void {
    this.clk(this.enter, this);
    observer.on(CONDITIONS_CHANGED, this.showLock, this);
  }

  show(building: CityBuilding | undefined): void {
    this.building = building;
    this.visible = !!building;
    if (!building) return;
    const { moduleId, picture } = building;
    this.imgBuilding.source = picture;
    this.lblName.text = config.menu?.get(moduleId)?.name ?? '';
    this.showLock();
  }

  /** A locked building has no red dot, as nothing can be done there yet. */
  private showLock(): void {
    const { building } = this;
    // Conditions can change before `show` has given this view a building, or while its plot is
    // empty.
    if (!building) return;
    const isOpen = ModuleOpenUtil.checkModuleOpenById(building.moduleId);
    this.imgLock.visible = !isOpen;
    // While the building is locked, `undefined` is bound in place of its red dot, so the binding
    // is made anew on each change.
    const red = isOpen ? redOfBuilding(building) : undefined;
    this.bindRedCtrl(red, { ctrl: this, pos: { right: 16, top: 160 } });
  }

  private enter(): void {
    // A view without a building is invisible and gets no taps, so `building` is set here.
    const { moduleId, open } = this.building!;
    // An entry with its own `open` skips `openModule`, so its unlock state has to be checked here
    // first.
    if (!open) openModule(moduleId, true);
    else if (ModuleOpenUtil.checkModuleOpenById(moduleId, true)) open();
  }
}

/** The background of the chat while the chat is open over the main city. */
export class MainCityMaskView extends View('MainCityMaskSkin') {
  override anima = 0;
}

linkModel.register(Module.city, { openView: MainCityView });
