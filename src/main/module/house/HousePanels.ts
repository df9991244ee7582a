import { type PartsOf, Tween } from '#engine';
import { openByName } from '#core/views/openNamed';
import type { ShowOpt } from '#core/views/ShowOpt';
import { wedBossModel } from '#module/houseBoss/WedBossModel';
import { standOnMap } from './standOnMap.ts';
import { WedLogIconView } from './WedLogIconView.ts';

type Screen = Pick<
  PartsOf<'WedRoomMainSkin'>,
  | 'grpBtoom'
  | 'grpDinner'
  | 'grpRight'
  | 'grprightBottom'
  | 'grpShape'
  | 'grpTop'
  | 'grpVisitInfo'
  | 'grpWedBoss'
>;

/** On entering the house, the box stands beside the buttons at the right. */
const LOG_ICON = { x: 1745, y: 1520 } as const;
/** The placement screen and the housekeepers open at the bottom, so that the house stays in view above. */
const atBottom: ShowOpt = {
  layoutOffset: { horizontalCenter: 0, bottom: 0 },
  hideMask: true,
  hideCloseImg: true,
};
const FADE_MS = 300;

/** Shows and hides the groups of buttons over the house: they depend on whose house it is, and on open panels. */
export class HousePanels {
  private logIcon: WedLogIconView | null = null;

  constructor(private readonly screen: Screen) {}

  /** Hides everything but the level of the house, while the player enters. */
  hideAll(): void {
    const { grpBtoom, grpRight, grpTop, grprightBottom, grpVisitInfo, grpDinner, grpWedBoss } = this.screen;
    for (const panel of [grpBtoom, grpRight, grpTop, grprightBottom, grpVisitInfo, grpDinner, grpWedBoss])
      Object.assign(panel, { visible: false, alpha: 1 });
    this.screen.grpShape.visible = true;
    this.showLogIcon(false);
  }
  /** Shows the buttons of the own house. With `false`, they give way to the owner's card of another house. */
  showOwn(shows: boolean): void {
    const { grpBtoom, grpRight, grpTop, grprightBottom, grpVisitInfo, grpDinner, grpWedBoss, grpShape } =
      this.screen;
    for (const panel of [grpBtoom, grpRight, grpTop, grprightBottom, grpDinner, grpShape])
      panel.visible = shows;
    grpVisitInfo.visible = !shows;
    grpWedBoss.visible = shows && wedBossModel.isBossOpen;
    this.showLogIcon(shows);
  }
  /** Fades the buttons in after the ceremony of the first visit. */
  fadeIn(): void {
    this.showOwn(true);
    const { grpRight, grpBtoom, grprightBottom, grpWedBoss } = this.screen;
    for (const panel of [grpRight, grpBtoom, grprightBottom, grpWedBoss]) {
      panel.alpha = 0;
      Tween.get(panel).to({ alpha: 0.5 }, FADE_MS).to({ alpha: 1 }, FADE_MS);
    }
  }

  /** Opens a panel in the place of the buttons. */
  openInstead(name: string): void {
    if (!openByName(name, atBottom)) return;
    const { grpBtoom, grprightBottom, grpRight, grpWedBoss, grpDinner } = this.screen;
    for (const panel of [grpBtoom, grprightBottom, grpRight, grpWedBoss, grpDinner]) panel.visible = false;
  }
  /** Shows the buttons again after such a panel has closed. */
  showAgain(): void {
    const { grpBtoom, grprightBottom, grpRight, grpDinner, grpWedBoss } = this.screen;
    for (const panel of [grpBtoom, grprightBottom, grpRight, grpDinner]) panel.visible = true;
    grpWedBoss.visible = wedBossModel.isBossOpen;
  }

  private showLogIcon(shows: boolean): void {
    if (shows && !this.logIcon) standOnMap((this.logIcon = new WedLogIconView()), LOG_ICON);
    if (shows) return;
    this.logIcon?.removeSelf();
    this.logIcon = null;
  }
  clear(): void {
    const { grpRight, grpBtoom, grprightBottom, grpWedBoss } = this.screen;
    for (const panel of [grpRight, grpBtoom, grprightBottom, grpWedBoss]) Tween.removeTweens(panel);
    this.showLogIcon(false);
  }
}
