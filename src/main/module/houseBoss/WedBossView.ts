/*
 * Runs the screen of the fight: the boss with his hit points, the gauge for strikes, the damage
 * that floats up and the ranking. `checkInfoHide` chooses between the buttons and the gauge, and
 * sets the `meter.isOn` on which the display of the buff depends. The figures stay in
 * `wedBossModel`; events tell the view when to read them again. A fall disposes of the skeleton
 * and shows `imgJiSha`, which then marks the boss as defeated until a record with hit points
 * arrives.
 */
import { Module } from '#core/jumps/modules';
import { type Container, type DisplayObject, Tween } from '#engine';
import { CDUtil, ColorUtil, DbCreateItem, fill, lanTxt, observer } from '#pub';
import { getBuffCFG } from '#battle/skill/rows';
import { MODULE_TITLE } from '#common/frame/BackplaneView';
import { fitText } from '#common/controls/texts/fitText';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { CURRENCY_CHANGED } from '#core/events';
import { itemModel } from '#core/items/ItemModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { getLvstring } from '#core/player/levelText';
import { powerText } from '#core/player/powerText';
import { serverIdOf } from '#core/player/serverNames';
import { userModel } from '#core/player/UserModel';
import { common, commonNum, config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { HouseBossHurt } from '#protocol/houseBoss';
import { gfKfModel } from '#module/friend/GoodFriendKfModel';
import { wedRoom } from '#module/house/WedRoomModel';
import { HOUSE_BOSS_CHANGED, HOUSE_BOSS_HURT, HOUSE_BOSS_STRUCK } from './events.ts';
import { PowerMeter } from './PowerMeter.ts';
import { BossConst } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';
import { WedBossQuickView } from './WedBossQuickView.ts';
import { WedBossRwdView } from './WedBossRwdView.ts';
import { WedXieZhuView } from './WedXieZhuView.ts';
import { WedYaoQingView } from './WedYaoQingView.ts';

const HP_BAR_WIDTH = 359;
const FADE_MS = 500;
/** The buttons that choose between the player's own boss and others slide between these heights. */
const BUTTONS_Y = { shown: 20, hidden: 122 } as const;
const METER_HEIGHT = 342;
/** The place of the boss's feet in its group. */
const FEET = { x: 200, y: 425 } as const;
/** The damage rises from the boss in steps of `stepMs`. */
const DAMAGE_TEXT = { fromY: 517, y: 507, stepMs: 400 } as const;
/** Each further step: how far above `y` the damage is, and its alpha. */
const DAMAGE_STEPS = [
  [10, 0.8],
  [30, 0.7],
  [50, 0.5],
  [70, 0.1],
] as const;

/** The room for a name in the damage ranking, beside a server or without one. */
const NAME = { beside: 112, alone: 160, sizes: [16, 14, 12] };

export class WedBossHurtRankRender extends Row('WedBossHurtRankRenderSkin')<HouseBossHurt> {
  protected override dataChanged(): void {
    const { id, name, hurt } = this.data;
    const server = gfKfModel.checkIsKfFriend(id) ? `S.${serverIdOf(id)}` : '';
    this.lblSvr.text = server;
    // Taken out of the layout as well as hidden, so that an empty label leaves no gap before the
    // name.
    this.lblSvr.visible = this.lblSvr.inLayout = !!server;
    fitText(this.lbl_name, `${name}:`, server ? NAME.beside : NAME.alone, NAME.sizes);
    this.lbl_level.text = hurt;
  }
}

/** The fight against the boss of a house. At home the player first chooses between his own boss and helping friends. */
export class WedBossView extends View('WedBossSkin') {
  override moduleId = Module.houseBoss;
  private meter!: PowerMeter;
  /**
   * Null until the skeleton is made and again after the boss has fallen. `updateBossAvaror` makes
   * a new one when it finds null here.
   */
  private boss: DbCreateItem | null = null;
  /** Whether the player has chosen his own boss. */
  private attacks = false;

  override onCreate(): void {
    this.meter = new PowerMeter(this);
  }

  override onOpen(): void {
    observer.post(MODULE_TITLE, `module_title_${Module.houseBoss}_png`);
    this.attacks = false;
    // `checkInfoHide` takes visible buttons as a sign that the gauge must wait for them, so they
    // have to start hidden.
    this.imgJiSha.visible = this.grpBtns.visible = false;
    this.fntCombat.alpha = this.grpDoubleBat.alpha = 0;
    this.grpBtns.alpha = this.grpPlay.alpha = 0;
    this.meter.open();

    this.btnXieZhu.clk(() => ui.popup(WedXieZhuView), this);
    this.btnAtt.clk(this.attack, this);
    this.btnYQ.clk(() => ui.popup(WedYaoQingView), this);
    this.btnTap.clk(this.toggleRank, this);
    this.grpCost.clk(() => ui.popup(WedBossQuickView), this);
    this.btnExplin.clk(() => ui.popup(ExplainPlayView, { params: [Module.houseBoss] }), this);
    this.grpRwd.clk(() => ui.popup(WedBossRwdView), this);
    observer.on(HOUSE_BOSS_STRUCK, this.showDamage, this);
    observer.on(HOUSE_BOSS_CHANGED, this.recordChanged, this);
    observer.on(HOUSE_BOSS_HURT, this.hurt, this);
    // The cost label shows how many of the item the player owns, so it has to follow his
    // belongings as well as the boss.
    observer.on(CURRENCY_CHANGED, this.updateBossData, this);

    this.updateBossAvaror();
    this.updateBossData();
    this.checkInfoHide();
    // Has to come after `checkInfoHide`, which sets the `meter.isOn` that is read here.
    this.updateDoubleBuff();
    const { visitInfo } = wedRoom;
    this.lblRoomName.textFlow = visitInfo ? fill(lanTxt.k_2464, visitInfo.name) : '';
    this.showRank();
  }

  // ---- choice and attack ----

  private get isHome(): boolean {
    // Without a `visitInfo` this is false, and the view then shows the gauge without the choice.
    return wedRoom.visitInfo?.playerId === userModel.playerid;
  }
  private attack(): void {
    this.attacks = true;
    this.checkInfoHide();
  }
  /** Shows the buttons for the choice, or the gauge for strikes. */
  checkInfoHide(): void {
    const { grpBtns, grpPlay, meter } = this;
    // In another player's house the gauge is on at once. At home it stays off until `attack` has
    // set `attacks`.
    const isOn = (meter.isOn = this.attacks || !this.isHome);
    this.grpRank.visible = isOn;
    this.btnYQ.visible = isOn && this.isHome;
    // A slide still running from an earlier call would go on changing the same positions and
    // alphas.
    for (const part of [grpBtns, grpPlay]) Tween.removeTweens(part);
    grpPlay.alpha = 0;
    grpPlay.visible = isOn;
    if (isOn) {
      // The gauge comes after the buttons have gone.
      const delay = grpBtns.visible ? FADE_MS : 0;
      // After a tap on `btnAtt` the buttons fade for 500 ms, and the gauge is in place after 1000
      // ms. If they were hidden, the gauge starts without delay.
      if (delay) slide(grpBtns, BUTTONS_Y.shown, BUTTONS_Y.hidden, 0);
      meter.hideNeedle();
      // The gauge starts its whole height below its place and rises to 0.
      grpPlay.bottom = -METER_HEIGHT;
      Tween.get(grpPlay).wait(delay).to({ alpha: 1, bottom: 0 }, FADE_MS);
      meter.showBow();
      this.updateDoubleBuff();
    } else {
      slide(grpBtns, BUTTONS_Y.hidden, BUTTONS_Y.shown, 1);
      meter.dropBow();
      this.grpBuff.visible = false;
    }
  }

  // ---- the boss ----

  private recordChanged(): void {
    // A new boss has come while the player was waiting here.
    if (wedBossModel.bossHp > 0 && this.imgJiSha.visible) {
      // `imgJiSha` has to be hidden again, or `hurt` would pass over the fall of the new boss. The
      // skeleton went with the old one, so it is made anew.
      this.imgJiSha.visible = false;
      this.updateBossAvaror();
    }
    this.updateBossData();
    this.updateDoubleBuff();
  }
  private hurt(): void {
    this.showRank();
    // The picture also serves as a flag: once it is visible, further messages about the same fall
    // bring no second toast.
    if (wedBossModel.bossHp <= 0 && !this.imgJiSha.visible) {
      ui.showMsg(lanTxt.k_2429);
      this.imgJiSha.visible = true;
      this.meter.hideNeedle();
      this.dropBoss();
    }
    this.updateBossData();
  }

  private updateBossData(): void {
    const { bossHp, lifeShare, strikePrice } = wedBossModel;
    const { height } = this.imgBar;
    // The bar is cut off, not squeezed: a `lifeShare` of 0.5 leaves the left 179.5 of 359.
    this.imgBar.scrollRect = { x: 0, y: 0, width: lifeShare * HP_BAR_WIDTH, height };
    this.lblBarNum.text = `${bossHp}/${common(BossConst.fullHp)}`;
    // While there is no price, item and amount both count as 0.
    const { key = 0, value = 0 } = strikePrice ?? {};
    const owned = itemModel.getCountById(key);
    this.lblCostNum.textFlow = fill(lanTxt.k_2362, owned, value, ColorUtil.compareBackColor(owned, value));
  }
  private updateBossAvaror(): void {
    const row = config.monster.get(commonNum(BossConst.monster));
    this.txtName.text = row?.name;
    this.txtLevel.text = row?.lv ? getLvstring(row.lv) : '';
    this.imgIcon.source = row ? ResNameUtil.getMonsterHead(row.res) : null;
    // Name, level and head are written at each call, but a skeleton that is already there is kept,
    // so its entrance doesn't play twice.
    if (this.boss || !DbCreateItem.isSupport) return;
    const options = { notSupportUseImg: true, showTween: true };
    const skeleton = common(BossConst.skeleton);
    if (!skeleton) return;
    this.boss = this.grpBoss.addChild(DbCreateItem.get(skeleton, options));
    Object.assign(this.boss, FEET);
    this.act('chuchang');
  }
  /** Plays an animation once, and then the idle animation again. */
  private act(animation: string): void {
    // The callback looks at `this.boss` again, because `dropBoss` may have cleared it while the
    // animation was running.
    this.boss?.play(animation, 1, () => this.boss?.play('idle'));
  }
  private dropBoss(): void {
    this.boss?.dispose();
    this.boss = null;
  }

  // ---- damage ----

  private showDamage(): void {
    const { grpDoubleBat, fntDoubleBat, fntCombat } = this;
    const { isDouble, damage } = wedBossModel;
    const text = `-${powerText(damage)}`;
    // A double strike moves the whole group around its text, a plain one the text itself. The
    // other of the two is hidden, so the two numbers don't overlap.
    const [shown, hidden] = isDouble ? [grpDoubleBat, fntCombat] : [fntCombat, grpDoubleBat];
    (isDouble ? fntDoubleBat : fntCombat).text = text;
    // One run takes 2400 ms, so the next strike can come in the middle of it. Without this, the
    // old run would go on and its last call would hide the new number.
    for (const part of [shown, hidden]) Tween.removeTweens(part);
    hidden.alpha = shown.alpha = 0;
    shown.y = DAMAGE_TEXT.fromY;
    const float = Tween.get<Container | DisplayObject>(shown)
      .to({ y: DAMAGE_TEXT.y, alpha: 0.9 }, DAMAGE_TEXT.stepMs)
      .wait(DAMAGE_TEXT.stepMs);
    // After the rise to 507 and the pause, the text passes 497, 477, 457 and 437, and its alpha
    // falls from 0.8 to 0.1.
    for (const [up, alpha] of DAMAGE_STEPS) float.to({ y: DAMAGE_TEXT.y - up, alpha }, DAMAGE_TEXT.stepMs);
    float.call(() => (shown.alpha = hidden.alpha = 0));
    this.act('hit');
    this.updateDoubleBuff();
  }

  private updateDoubleBuff(): void {
    const { isDouble, doubleEndTime } = wedBossModel;
    // Beside the buttons for the choice the buff isn't shown, even while it lasts.
    this.grpBuff.visible = isDouble && this.meter.isOn;
    this.imgDouble.visible = isDouble;
    this.lblBuffName.text = getBuffCFG(commonNum(BossConst.double))?.name;
    // A countdown left over from an earlier buff would keep writing to the label.
    if (!isDouble) return CDUtil.ins.remove(this.lblBuffTime);
    // Both times are in milliseconds and the countdown wants whole seconds: 30,500 ms left become
    // 30.
    const seconds = Math.floor((doubleEndTime - svrTmModel.serverTime) / 1000);
    CDUtil.ins.addTxt(this.lblBuffTime, seconds, this.doubleEnded, this, lanTxt.k_63);
  }
  /**
   * Hides the signs of the buff when the countdown runs out, without waiting for a message.
   * `wedBossModel` isn't changed here.
   */
  private doubleEnded(): void {
    this.grpBuff.visible = this.imgDouble.visible = false;
  }

  private showRank(): void {
    const { hurtInfo } = wedBossModel.bossInfo;
    // `toSorted` returns a new array, so the order in the model stays as it was. The highest
    // damage comes first.
    this.list_rank.setDataArr(hurtInfo.toSorted((a, b) => b.hurt - a.hurt));
    this.lblNoHurt.visible = !hurtInfo.length;
  }
  private toggleRank(): void {
    const { grpList } = this;
    grpList.visible = !grpList.visible;
    if (grpList.visible) this.showRank();
  }

  override destroy(): void {
    // The countdown and the tweens hold parts of this view and would go on changing them after it
    // is gone.
    CDUtil.ins.remove(this.lblBuffTime);
    for (const part of [this.grpBtns, this.grpPlay, this.fntCombat, this.grpDoubleBat])
      Tween.removeTweens(part);
    this.meter.clear();
    this.dropBoss();
  }
}

/** Slides the buttons for the choice in or out. Afterwards, hidden ones take no taps. */
function slide(buttons: Container, from: number, to: number, alpha: number): void {
  buttons.y = from;
  // Has to be visible during the slide even if it ends hidden. The last call then decides by the
  // target alpha.
  buttons.visible = true;
  Tween.get(buttons)
    .to({ y: to, alpha }, FADE_MS)
    .call(() => (buttons.visible = alpha > 0));
}

// The link goes through `goToOwn` instead of opening the view, since it can be used from the field
// or from a friend's house.
linkModel.register(Module.houseBoss, { fun: () => wedBossModel.goToOwn() });
