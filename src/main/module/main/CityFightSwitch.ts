import { lanTxt, MovieClip, observer } from '#pub';
import { HIT_BY_PLAYER } from '#battle/events';
import { CITY_FIGHT_CHANGED } from '#core/events';
import { CITY_FIGHTS_DUE, cityFights } from '#core/mainScreen/cityFights';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { FIGHT_MODE, SAFE_CHANGED } from '#scene/events';
import { cityModel } from './CityModel.ts';
import { CITY_LAYOUT_CHANGED, HERO_ATTACKED } from './events.ts';
import { MainOtherListView } from './MainOtherListView.ts';
import type { MainView } from './MainView.ts';
import { slide } from './slides.ts';

/** Posted with true when the list of other players opens, and with false when it closes. */
const OTHERS_SHOWN = 456;
/** Distance of the list of other players from the top: the buttons at the left begin there, too. */
const OTHERS_TOP = 180;

/**
 * The main city's switch between peace and fight. In a fight the other players are listed where the buttons were, and
 * an enemy of the whole city takes the place of the buttons at the right.
 */
export class CityFightSwitch {
  private others: MainOtherListView | null = null;
  private areOthersShown = false;
  private isAttackMarked = false;

  constructor(private readonly view: MainView) {}

  private get isInCity(): boolean {
    return userModel.playsType === Play.city;
  }

  open(): void {
    const { view } = this;
    view.btnState.clk(this.turn, view);
    for (const event of [HERO_ATTACKED, HIT_BY_PLAYER]) observer.on(event, this.heroAttacked, view);
    for (const event of [CITY_FIGHT_CHANGED, CITY_FIGHTS_DUE, SAFE_CHANGED])
      observer.on(event, this.showCityFights, view);
    observer.on(FIGHT_MODE, this.turnTo, view);
  }

  /** The player comes into the city, ready to fight. */
  enter(): void {
    cityModel.setFightState(1);
    this.turn();
  }
  /** Ends the fights with the city's enemies, whose displays would stay over the next play. */
  leave(): void {
    this.showOthers(false);
    for (const fight of cityFights.values) fight.leave();
  }

  private readonly turn = (): void => {
    const { view } = this;
    const fights = cityModel.fightState === 1;
    cityModel.setFightState(fights ? 0 : 1);
    this.markAttack(false);
    view.showButtons(!fights, true);
    view.btnState.label = fights ? lanTxt.mainFight : lanTxt.mainPeace;
    this.showOthers(fights);
    observer.post(CITY_LAYOUT_CHANGED);
    if (fights) this.showCityFights();
    else for (const fight of cityFights.values) fight.leave();
  };
  /** The player has chosen to attack somebody, or to stop. */
  private readonly turnTo = (fight: boolean): void => {
    if (this.isInCity && fight === (cityModel.fightState === 1)) this.turn();
  };

  private readonly showCityFights = (): void => {
    const { view } = this;
    if (!this.isInCity || !view.areButtonsAway) return;
    const absent = cityFights.values.filter((fight) => !fight.enter());
    for (const fight of absent) fight.leave();
    slide(view.rightView, 'right', 0, absent.length === cityFights.values.length);
  };

  /** In peace the list of other players is hidden, so the switch shows that somebody attacks the hero. */
  private readonly heroAttacked = (): void => {
    if (this.isInCity && !this.view.areButtonsAway) this.markAttack(true);
  };
  /** Swords clash on the switch until the player turns to the fight. */
  markAttack(on: boolean): void {
    if (on === this.isAttackMarked) return;
    this.isAttackMarked = on;
    MovieClip.addDisplayMc(this.view.btnState, { url: 'effect_gongji' }, on);
  }

  private showOthers(show: boolean): void {
    if (show === this.areOthersShown) return;
    this.areOthersShown = show;
    const others = (this.others ??= new MainOtherListView());
    if (show && !others.parent) {
      others.top = OTHERS_TOP;
      others.left = -others.width;
      this.view.addChild(others);
    }
    slide(others, 'left', 0, show, () => others.removeSelf());
    observer.post(OTHERS_SHOWN, show);
  }
}
