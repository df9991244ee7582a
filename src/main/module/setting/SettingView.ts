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

const BOXES = [0, 1, 2, 3, 4, 5, 6, 7, 8, 10] as const;
/** A finger may also touch the words beside a box. */
const TOUCH = { x: 0, y: -4, width: 232, height: 44 };

/** Channels with a cache of their own, and with their own way to copy a text. */
const WITH_CACHE: readonly number[] = [7, 27];
const COPIES: readonly number[] = [7, 8, 27];
/** Write stages as digits. */
const DIGITS: readonly number[] = [11, 23];
const LOW_RENAME = 11;

/** Where the buttons behind a text stand. */
const BESIDE = 230;
const FOOT = 36;
const LIGHT = 0xfef3d3;
const GREY = 0xafb0bd;
const LANGUAGE_PAUSE = 2000;
const THUMB_RIM = 5;

const pid = (): number => Number(callPlt('pid'));

/** The player's own settings, and the way to everything around the game. */
export class SettingView extends View('SettingSkin') {
  private languageTime = -Infinity;

  override onCreate(): void {
    this.lbl_clearCache.visible = false;
    this.lbl_clearCache.text = lanTxt.k_1510;
    for (const id of BOXES) this.box(id).hitArea = TOUCH;
  }

  override onOpen(): void {
    this.createBtns();
    this.grpVolume.visible = !js_gameVars.shieldAudioVolume;
    this.lbl_clearCache.visible = WITH_CACHE.includes(pid());
    this.showLanguage();
    this.showSwitches();
    observer.on(LEVEL_CHANGED, this.showLevel, this, true);
    this.txtId.textFlow = fill(lanTxt.k_1160, userModel.playerid);
    this.lblCopy.x = this.txtId.width + BESIDE;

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

  /** The window is as high as its buttons need. */
  private createBtns(): void {
    const { listBtn } = this;
    listBtn.setDataArr(shownButtons());
    this.height = listBtn.y + listBtn.height + FOOT;
  }

  // ---- the player ----

  private baseInfoChange(): void {
    this.lbl_name.text = userModel.name;
    this.btnName.x = this.lbl_name.width + BESIDE;
    this.faceView.setHeadInfo(dressupModel.head, dressupModel.headFrame);
  }

  private showLevel(): void {
    const stage = lifeTreeModel.reinStage;
    const number = DIGITS.includes(pid()) ? stage : TypeUtil.number2ChinaNumber(stage);
    const words = stage > 0 ? `${number}${lanTxt.k_27}` : '';
    this.txtLev.textFlow = fill(
      lanTxt.k_1159,
      `${words} ${StringUtil.substitute(lanTxt.k_81, userModel.level)}`,
    );
  }

  private rename(): void {
    const layoutOffset = { horizontalCenter: 0, bottom: 200 };
    ui.popup(ReviseNameView, pid() === LOW_RENAME ? { layoutOffset } : {});
  }

  private copyIdToShearPlate(): void {
    const id = String(userModel.playerid);
    if (COPIES.includes(pid())) callPlt('setClipboardData', id);
    else if (copyText(id)) ui.showMsg(lanTxt.k_1161);
  }

  // ---- switches ----

  private box(id: (typeof BOXES)[number]): CheckBox {
    return this[`select${id}`];
  }

  /** The first box says that there is sound, its switch that there is none. */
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
  /** Whoever turns one of them up in silence wants to hear only that. */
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
    switchThumb.left = translated ? NaN : THUMB_RIM;
    switchThumb.right = translated ? THUMB_RIM : NaN;
    txtThumb1.textColor = translated ? GREY : LIGHT;
    txtThumb2.textColor = translated ? LIGHT : GREY;
  }

  private onSwitchLan(): void {
    const now = getTimer();
    if (now - this.languageTime < LANGUAGE_PAUSE) return ui.showMsg(lanTxt.k_914);
    this.languageTime = now;
    const next: Language = AppConfig.lan ? 1 : 2;
    LanSwitch.change(next);
  }

  private clearCache(): void {
    callPlt('clearCache');
    ui.showMsg(lanTxt.k_1511);
  }
}
