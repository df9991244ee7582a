import { type CheckBox, Ev, getTimer } from '#engine';
import {
  AppConfig,
  callPlt,
  fill,
  type Language,
  lanTxt,
  LanSwitch,
  observer,
  StringUtil,
  TypeUtil,
} from '#pub';
import { BASE_INFO_CHANGED, LEVEL_CHANGED } from '#core/events';
import { userModel } from '#core/player/UserModel';
import { openPopup } from '#core/mainScreen/openModule';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { DRESS_UP_RED, dressupModel } from '#module/dress/DressupModel';
import { DRESS_UP_CHANGED } from '#module/dress/events';
import { lifeTreeModel } from '#module/life/LifeTreeModel';
import { copyText } from './copyText.ts';
import type { HSliderView } from './HSliderView.ts';
import { ReviseNameView } from './ReviseNameView.ts';
import { shownButtons } from './settingButtons.ts';
import { Switch } from '#core/player/switches';
import { settingModel, Volume } from './SettingModel.ts';

/** The switches that have a check box, by their id. */
const BOXES = [0, 1, 2, 3, 4, 5, 6, 7, 8, 10] as const;
/** The touch area of a check box. It includes the text beside the box. */
const BOX_AREA = { x: 0, y: -4, width: 232, height: 44 };

/** Channels whose app has a cache that the player can clear. */
const CHANNELS_WITH_CACHE: readonly number[] = [7, 27];
/** Channels that copy a text by a function of their own. */
const CHANNELS_WITH_COPY: readonly number[] = [7, 8, 27];
/** Channels that show the rebirth stage in digits instead of Chinese numerals. */
const CHANNELS_WITH_DIGITS: readonly number[] = [11, 23];
/** A channel where the popup for a new name stands lower. */
const LOW_RENAME_CHANNEL = 11;

/** From the left edge to a button behind a text, without the text's width. */
const BUTTON_X = 230;
/** Space below the buttons. */
const BOTTOM_SPACE = 36;
/** Colors of the chosen and of the other language. */
const CHOSEN_COLOR = 0xfef3d3;
const OTHER_COLOR = 0xafb0bd;
/** The time until the language can be switched again. */
const LANGUAGE_PAUSE_MS = 2000;
/** Distance of the language switch's thumb from the edge. */
const THUMB_MARGIN = 5;

const pid = (): number => Number(callPlt('pid'));

/** The player's settings, with buttons for support, account, notices and other services of the channel. */
export class SettingView extends View('SettingSkin') {
  private languageTime = -Infinity;

  override onCreate(): void {
    this.lbl_clearCache.visible = false;
    this.lbl_clearCache.text = lanTxt.k_1510;
    for (const id of BOXES) this.box(id).hitArea = BOX_AREA;
  }

  override onOpen(): void {
    this.createBtns();
    this.grpVolume.visible = !js_gameVars.shieldAudioVolume;
    this.lbl_clearCache.visible = CHANNELS_WITH_CACHE.includes(pid());
    this.showLanguage();
    this.showSwitches();
    observer.on(LEVEL_CHANGED, this.showLevel, this, true);
    this.txtId.textFlow = fill(lanTxt.k_1160, userModel.playerid);
    this.lblCopy.x = this.txtId.width + BUTTON_X;

    this.yinYue.on(Ev.CHANGE, this.onYyChange, this);
    this.yinXiao.on(Ev.CHANGE, this.onYxChange, this);
    for (const event of [BASE_INFO_CHANGED, DRESS_UP_CHANGED]) observer.on(event, this.baseInfoChange, this);
    this.lbl_clearCache.clk(this.clearCache, this);
    this.btnName.visible = !AppConfig.isMerkaPlt;
    this.btnName.clk(this.rename, this);
    this.lblCopy.clk(this.copyIdToShearPlate, this);
    this.btnSwitch.clk(this.onSwitchLan, this);
    this.btnDressUp.clk(() => openPopup('DressUpView'), this);
    this.bindRedCtrl(DRESS_UP_RED, this.btnDressUp);
    this.baseInfoChange();
  }

  /** Shows the channel's buttons, and makes the window as high as they need. */
  private createBtns(): void {
    const { listBtn } = this;
    listBtn.setDataArr(shownButtons());
    this.height = listBtn.y + listBtn.height + BOTTOM_SPACE;
  }

  // ---- the player ----

  private baseInfoChange(): void {
    this.lbl_name.text = userModel.name;
    this.btnName.x = this.lbl_name.width + BUTTON_X;
    this.faceView.setHeadInfo(dressupModel.head, dressupModel.headFrame);
  }

  private showLevel(): void {
    const stage = lifeTreeModel.reinStage;
    const number = CHANNELS_WITH_DIGITS.includes(pid()) ? stage : TypeUtil.number2ChinaNumber(stage);
    const words = stage > 0 ? `${number}${lanTxt.k_27}` : '';
    this.txtLev.textFlow = fill(
      lanTxt.k_1159,
      `${words} ${StringUtil.substitute(lanTxt.k_81, userModel.level)}`,
    );
  }

  private rename(): void {
    const layoutOffset = { horizontalCenter: 0, bottom: 200 };
    ui.popup(ReviseNameView, pid() === LOW_RENAME_CHANNEL ? { layoutOffset } : {});
  }

  private copyIdToShearPlate(): void {
    const id = String(userModel.playerid);
    if (CHANNELS_WITH_COPY.includes(pid())) callPlt('setClipboardData', id);
    else if (copyText(id)) ui.showMsg(lanTxt.k_1161);
  }

  // ---- switches ----

  private box(id: (typeof BOXES)[number]): CheckBox {
    return this[`select${id}`];
  }

  /**
   * Shows the state of the switches. The first box is ticked when sound is on, while its switch is on when sound is
   * off.
   */
  private showSwitches(): void {
    for (const id of BOXES) {
      const box = this.box(id);
      box.selected = settingModel.getSetting(id) !== (id === Switch.mute);
      box.on(Ev.CHANGE, () => this.handleSelectChange(id), this);
    }
    this.showVolumes();
  }

  private handleSelectChange(id: (typeof BOXES)[number]): void {
    const { selected } = this.box(id);
    settingModel.setSetting(id, selected !== (id === Switch.mute));
    if (id === Switch.mute) this.showVolumes();
    if (id !== Switch.all) return;
    for (const other of BOXES) {
      if (other <= Switch.all || this.box(other).selected === selected) continue;
      this.box(other).selected = selected;
      this.handleSelectChange(other);
    }
  }

  // ---- volumes ----

  private showVolumes(): void {
    const { selected } = this.select0;
    this.yinYue.val = selected ? settingModel.getNumSet(Volume.music) : 0;
    this.yinXiao.val = selected ? settingModel.getNumSet(Volume.effects) : 0;
  }

  private onYyChange(): void {
    this.changeVolume(this.yinYue, Volume.music, this.yinXiao, Volume.effects);
  }
  private onYxChange(): void {
    this.changeVolume(this.yinXiao, Volume.effects, this.yinYue, Volume.music);
  }
  /** Stores a volume. If sound was off, turning one slider up switches it on, with the other volume at 0. */
  private changeVolume(slider: HSliderView, id: number, other: HSliderView, otherId: number): void {
    const { val } = slider;
    if (val > 0 && !this.select0.selected) {
      settingModel.setNumSet(otherId, 0);
      settingModel.setNumSet(id, val);
      this.select0.selected = true;
      settingModel.setSetting(Switch.mute, false);
      other.val = 0;
      return;
    }
    settingModel.setNumSet(id, val);
  }

  // ---- language and cache ----

  private showLanguage(): void {
    const { switchGrp, switchThumb, txtThumb1, txtThumb2 } = this;
    switchGrp.visible = AppConfig.openLanSwitch;
    const translated = AppConfig.lan;
    switchThumb.left = translated ? NaN : THUMB_MARGIN;
    switchThumb.right = translated ? THUMB_MARGIN : NaN;
    txtThumb1.textColor = translated ? OTHER_COLOR : CHOSEN_COLOR;
    txtThumb2.textColor = translated ? CHOSEN_COLOR : OTHER_COLOR;
  }

  private onSwitchLan(): void {
    const now = getTimer();
    if (now - this.languageTime < LANGUAGE_PAUSE_MS) return ui.showMsg(lanTxt.k_914);
    this.languageTime = now;
    const next: Language = AppConfig.lan ? 1 : 2;
    LanSwitch.change(next);
  }

  private clearCache(): void {
    callPlt('clearCache');
    ui.showMsg(lanTxt.k_1511);
  }
}
