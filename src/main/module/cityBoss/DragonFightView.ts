/*
 * Extends the common fight display with the dragon's owner, its hate, wound messages and the
 * damage list. All of it is read from `bDragonModel`, whose events trigger the matching part;
 * opening draws the owner and the hate once by hand, as their events may have come earlier. A loop
 * keeps the hero attacking in automatic mode.
 */
import { fill, lanTxt, loopMgr, observer } from '#pub';
import type { Answers } from '#protocol/wire';
import { attack, heroIsIdle } from '#battle/display/targets';
import { showDamages } from '#common/battle/damages';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { map } from '#scene/world';
import { bDragonModel } from './BlackDragonModel.ts';
import { CityFightDisplay } from './CityFightDisplay.ts';
import { DragonRankView, DragonRwdView } from './damageViews.ts';
import { DragonBuyBuffView } from './DragonBuyBuffView.ts';
import {
  DRAGON_AUTO_CHANGED,
  DRAGON_HURT_CHANGED,
  DRAGON_OWNER_CHANGED,
  DRAGON_WOUNDED,
  HATE_CHANGED,
} from './events.ts';

const IDLE_CHECK_MS = 500;
/** How long the message about a heavy wound stays. */
const WOUND_MS = 3000;

/** The display of the fight against the black dragon. It also shows the dragon's owner and its hatred of the hero. */
export class DragonFightView extends View('DragonFightSkin', CityFightDisplay) {
  protected override readonly enemy = bDragonModel;

  override onOpen(): void {
    this.btnRank.clk(() => ui.popup(DragonRankView), this);
    this.btnReward.clk(() => ui.popup(DragonRwdView), this);
    this.btnSoldier.clk(() => ui.popup(DragonBuyBuffView), this);
    this.boxWound.visible = false;
    // These three events are posted on the model, the two below on the global `observer`; a
    // subscription at the other place would stay silent.
    bDragonModel.on(DRAGON_AUTO_CHANGED, this.updateAutoBtnState, this);
    bDragonModel.on(DRAGON_OWNER_CHANGED, this.showOwner, this);
    bDragonModel.on(DRAGON_WOUNDED, this.showWound, this);
    observer.on(DRAGON_HURT_CHANGED, this.updateHurt, this);
    observer.on(HATE_CHANGED, this.showHate, this);
    loopMgr.loop(this.keepFighting, this, IDLE_CHECK_MS);
    this.showOwner();
    this.showHate();
    // Also calls the overridden `updateHurt`, so the damage list is filled at opening without a
    // call of its own.
    this.begin();
  }

  protected override updateHurt(): void {
    super.updateHurt();
    showDamages(this, bDragonModel.infos);
  }

  private showOwner(): void {
    // An owner of 0 or one whose data isn't known on the map leaves the label empty.
    const name = map.units.getRoleInfo(bDragonModel.owner)?.name;
    this.lblOwner.textFlow = name ? fill(lanTxt.dragonOwner, name) : '';
  }
  private showHate(): void {
    const { hateValue = 0, hateBuffTime } = bDragonModel;
    // The end of the fury is compared with the server's time. An end in the past, or 0, hides the
    // label at once; otherwise the countdown hides it when it runs out.
    const isFurious = hateBuffTime > svrTmModel.serverTime;
    this.lblHate.textFlow = fill(lanTxt.dragonHate, hateValue);
    this.lblFury.visible = isFurious;
    if (isFurious)
      countDownTo(this.lblFury, hateBuffTime, lanTxt.dragonFury, () => (this.lblFury.visible = false));
  }
  private showWound({ name, rate }: Answers['n_4407']): void {
    this.lblWound.textFlow = fill(lanTxt.dragonWounded, name, rate);
    this.boxWound.visible = true;
    loopMgr.once(() => (this.boxWound.visible = false), this, WOUND_MS, false);
  }

  private keepFighting(): void {
    // Attacks only when the hero is idle, so a fight in progress isn't started anew every 500 ms.
    // In manual mode the loop does nothing.
    if (bDragonModel.isAuto && heroIsIdle(bDragonModel.bossId)) attack(bDragonModel.bossId);
  }
}
