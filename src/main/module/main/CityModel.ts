import { observer } from '#pub';
import { BaseModel } from '#core/BaseModel';
import { config } from '#core/tables/config';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { CONDITIONS_CHANGED } from '#core/events';
import { LIFE_RED } from '#core/jumps/moduleLinks';
import { RED_CHECKED, redMgr } from '#core/red/RedMgr';
import type { MenuRow } from '#core/tables/rows';
import {
  BUTTON_ADD,
  BUTTON_ICON,
  BUTTON_REMOVE,
  BUTTON_TIME,
  BUTTONS_CHANGED,
  type MainButton,
  secondsLeft,
  type TmInfo,
} from '#core/mainScreen/buttons';
import { cityBuildings, redOfBuilding } from '#core/mainScreen/cityBuildings';
import { Play } from '#core/play/playTypes';
import { TRAVEL_RED } from '#module/goddessTravel/events';
import { cityWalk } from './CityWalk.ts';

/** Red keys that stand for several others: those of the bottom bar and of the main screen's buttons. */
const RED_TREE: Readonly<Record<number, readonly number[]>> = {
  84: [52, 87, 78, 172, 287, 57, 180, 199, 291, 378, 379, 381],
  19: [LIFE_RED, 84, 100],
  79: [80, 81, 284, 325],
  92: [13, 91, 90, 153],
  97: [67, 171, 339, 243],
  117: [195, 244, 417, 308, 426, TRAVEL_RED.module],
  375: [341, 219, 222, 183, 88, 116, 247, 96, 108, 42, 4, 128, 399],
};

/** Red keys: one of the city's open buildings has a dot; one of the buttons behind "more" has. */
export const CITY_RED = 7610;
const MORE_RED = 423;

/** The idle stage, the main city, the stage's boss and encounters on the field. */
const OPEN_PLAYS: readonly number[] = [Play.stage, Play.city, Play.stageBoss, Play.encounter];

/** The buttons that features put on the main screen, and which plays leave it bare. */
export class CityModel extends BaseModel {
  /** Plays with screens of their own, where the main screen hides its buttons. */
  readonly hidePlays: readonly number[] = Array.from({ length: 64 }, (_, play) => play).filter(
    (play) => !OPEN_PLAYS.includes(play),
  );
  /** Plays that show the tracker of the main quest although they are in `hidePlays`. */
  readonly showOtherPlays: readonly number[] = [Play.novice];
  /** What the next tap on the city's switch arranges: 1 the fight, 0 peace. */
  fightState = 0;
  private readonly buttons = new Map<number, MainButton>();
  /** Modules whose feature has taken their button off, although the table of modules gives them one. */
  private readonly removed = new Set<number>();
  private more: readonly MainButton[] = [];
  /** The number of buttons in the top area. The columns beside the field begin below them. */
  topCount = 0;

  constructor() {
    super();
    observer.on(BUTTON_ADD, this.addShowBtn, this);
    observer.on(BUTTON_REMOVE, this.removeShowBtn, this);
    observer.on(BUTTON_TIME, this.updateBtnTmChange, this);
    observer.on(BUTTON_ICON, this.updateBtnIcon, this);
  }

  override bindRedCheck(): void {
    for (const [key, parts] of Object.entries(RED_TREE)) redMgr.bindCheck(Number(key), parts);
    redMgr.bindCheck(CITY_RED, [CONDITIONS_CHANGED], () =>
      cityBuildings.values.some(
        (building) =>
          ModuleOpenUtil.checkModuleOpenById(building.moduleId) &&
          redMgr.getKeyState(redOfBuilding(building)),
      ),
    );
    redMgr.bindCheck(MORE_RED, [], () =>
      this.foldedReds.some(({ key, params = [] }) => redMgr.getKeyState(key, ...params)),
    );
    redMgr.on(RED_CHECKED, this.redChecked, this);
  }

  setFightState(state: number): void {
    this.fightState = state;
  }

  /** The hero goes to the enemy who attacks the city, or to the black dragon, wherever he is now. */
  gotoAtkCity(): void {
    cityWalk.gotoAtkCity();
  }
  gotoDragon(): void {
    cityWalk.gotoDragon();
  }

  // ---- buttons ----

  /** The buttons of features, in the order in which they were added. */
  get registered(): MainButton[] {
    return [...this.buttons.values()];
  }
  isRemoved(moduleId: number): boolean {
    return this.removed.has(moduleId);
  }

  /**
   * Adds the button of a feature. `row` describes it, unless the table of modules has a row with a place on the main
   * screen.
   */
  private addShowBtn(moduleId: number, row?: MenuRow | null, tmInfo?: TmInfo | null): void {
    if (this.buttons.has(moduleId) || !ModuleOpenUtil.checkModuleOpenById(moduleId, false, true)) return;
    const own = config.menu?.get(moduleId);
    const cfg = own?.areaType ? own : row;
    if (!cfg?.areaType) return;
    this.removed.delete(moduleId);
    this.change({ moduleId, cfg, tmInfo: tmInfo ?? undefined });
  }
  private removeShowBtn(moduleId: number): void {
    if (this.isRemoved(moduleId)) return;
    this.removed.add(moduleId);
    this.buttons.delete(moduleId);
    observer.post(BUTTONS_CHANGED);
  }
  private updateBtnTmChange(moduleId: number, tmInfo: TmInfo): void {
    const button = this.known(moduleId);
    if (button) this.change({ ...button, tmInfo });
  }
  private updateBtnIcon(moduleId: number, resIcon: string, name: string): void {
    const button = this.known(moduleId);
    if (button) this.change({ ...button, cfg: { ...button.cfg, resIcon, name } });
  }
  /**
   * The button to which a change applies: one that a feature has added, or else the one from the table of modules. A
   * button that was removed stays away.
   */
  private known(moduleId: number): MainButton | undefined {
    if (this.isRemoved(moduleId)) return undefined;
    const cfg = config.menu?.get(moduleId);
    return this.buttons.get(moduleId) ?? (cfg?.areaType ? { moduleId, cfg } : undefined);
  }
  private change(button: MainButton): void {
    // Starts the countdown now, even if the button is drawn later.
    secondsLeft(button.tmInfo);
    this.buttons.set(button.moduleId, button);
    observer.post(BUTTONS_CHANGED);
  }

  // ---- what the top area has no room for ----

  updateMainMoreIds(buttons: readonly MainButton[]): void {
    this.more = buttons;
    redMgr.resetRed(MORE_RED);
  }
  getMainMoreIds(): readonly MainButton[] {
    return this.more;
  }

  private get foldedReds() {
    return this.more.map(({ moduleId }) => linkModel.bindMainButtonRed(moduleId));
  }
  private redChecked(checked: number): void {
    if (cityBuildings.values.some((building) => redOfBuilding(building) === checked))
      redMgr.resetRed(CITY_RED);
    if (this.foldedReds.some(({ key }) => key === checked)) redMgr.resetRed(MORE_RED);
  }
}

export const cityModel = new CityModel();
