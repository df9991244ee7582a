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

/** Beside the buttons at the right, as seen by a hero who has just entered. */
const LOG_ICON = { x: 1745, y: 1520 } as const;
/** The placement screen and the housekeepers lie over the lower part of the house. */
const anchored: ShowOpt = {
  layoutOffset: { horizontalCenter: 0, bottom: 0 },
  hideMask: true,
  hideCloseImg: true,
};
const FADE = 300;

/** Which groups of buttons the screen of the house shows: at home, at others', and beside an open panel. */
export class HousePanels {
  private logIcon: WedLogIconView | null = null;

  constructor(private readonly screen: Screen) {}

  /** Somebody comes in: only the level of the house shows. */
  hideAll(): void {
    const { grpBtoom, grpRight, grpTop, grprightBottom, grpVisitInfo, grpDinner, grpWedBoss } = this.screen;
    for (const panel of [grpBtoom, grpRight, grpTop, grprightBottom, grpVisitInfo, grpDinner, grpWedBoss])
      Object.assign(panel, { visible: false, alpha: 1 });
    this.screen.grpShape.visible = true;
    this.showLogIcon(false);
  }
  /** The buttons of the own house, or another's owner in their place. */
  showOwn(shows: boolean): void {
    const { grpBtoom, grpRight, grpTop, grprightBottom, grpVisitInfo, grpDinner, grpWedBoss, grpShape } =
      this.screen;
    for (const panel of [grpBtoom, grpRight, grpTop, grprightBottom, grpDinner, grpShape])
      panel.visible = shows;
    grpVisitInfo.visible = !shows;
    grpWedBoss.visible = shows && wedBossModel.isBossOpen;
    this.showLogIcon(shows);
  }
  /** Lets the panels appear slowly, as the first visit's ceremony is over. */
  fadeIn(): void {
    this.showOwn(true);
    const { grpRight, grpBtoom, grprightBottom, grpWedBoss } = this.screen;
    for (const panel of [grpRight, grpBtoom, grprightBottom, grpWedBoss]) {
      panel.alpha = 0;
      Tween.get(panel).to({ alpha: 0.5 }, FADE).to({ alpha: 1 }, FADE);
    }
  }

  /** Opens a panel that needs the room of the buttons. */
  giveWay(name: string): void {
    if (!openByName(name, anchored)) return;
    const { grpBtoom, grprightBottom, grpRight, grpWedBoss, grpDinner } = this.screen;
    for (const panel of [grpBtoom, grprightBottom, grpRight, grpWedBoss, grpDinner]) panel.visible = false;
  }
  /** It has closed again. */
  comeBack(): void {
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
