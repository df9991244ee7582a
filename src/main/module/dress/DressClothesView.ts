import { Module } from '#core/jumps/modules';
import { lanTxt, observer, purchase } from '#pub';
import { showTimeLeft, stopTimeLeft } from '#common/appearance/timeLeft';
import { WardrobePage } from '#common/appearance/WardrobePage';
import { ITEMS_CHANGED, LOOK_CHANGED } from '#core/events';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { PropUtil } from '#core/player/PropUtil';
import { LookKind, shownLookModel } from '#core/player/ShownLookModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { CROSS_WAR_STATE_ARRIVED } from '#module/guildWar/events';
import { dressAsks } from './dressAsks.ts';
import { dressModel, DressRed, DressStep } from './DressModel.ts';
import { FashionChange, FASHIONS_CHANGED } from './events.ts';
import { DressType } from './tables.ts';
import type { TypeFashion } from './TypeFashion.ts';

/** The fashion of the winners of the guild war across servers. It ends together with the rewards of that war. */
const CROSS_WAR_FASHION = 32_051;

// The differences between the page of clothes and the page of weapons.
const BODIES = {
  type: DressType.FASHION,
  resource: 'bodyResId',
  icons: { on: 'cs_icn_hh_1_1_png', off: 'cs_icn_xx_1_1_png' },
} as const;
const WEAPONS = {
  type: DressType.EQUIP,
  resource: 'weaponResId',
  icons: { on: 'cs_icn_hh_1_png', off: 'cs_icn_xx_1_png' },
} as const;

/** The fashions for the body. The player can preview, activate, raise and wear them. */
export class DressClothesView extends View('DressClothesSkin', WardrobePage) {
  override isSingle = false;
  protected readonly kind: typeof BODIES | typeof WEAPONS = BODIES;

  override onOpen(): void {
    this.btnWear.clk(this.wear, this);
    this.btnUp.clk(this.raise, this);
    observer.on(FASHIONS_CHANGED, (change: number) => this.refresh(change === FashionChange.raised), this);
    observer.on(LOOK_CHANGED, () => this.refresh(false), this);
    observer.on(ITEMS_CHANGED, this.showStep, this);
    observer.on(CROSS_WAR_STATE_ARRIVED, this.crossWarArrived, this);
    this.begin(dressModel.fashionCfgList.filter(({ type }) => type === this.kind.type));
  }

  /** The selected fashion. */
  private get fashion(): TypeFashion | undefined {
    return this.chosen as TypeFashion | undefined;
  }

  protected override showChosen(isChange: boolean): void {
    const { fashion, kind } = this;
    if (!fashion) return;
    const { id, cfg, hasActive } = fashion;
    const star = hasActive ? fashion.myLvl : 1;
    const props = PropUtil.getPropVos(fashion.propsAt(star), star > 1 ? fashion.propsAt(star - 1) : null);
    const look = ResNameUtil.getShowAvatarInfo(null, true);
    this.showHead(cfg, fashion.shownStar, dressModel.getDressPower(id));
    this.showProps(props, isChange, hasActive ? undefined : dressModel.getNoDressPower(id));
    this.showWear(hasActive, fashion.isShown, kind.icons);
    this.grpRole.showLook({ ...look, wingResId: 0, [kind.resource]: Number(cfg.showRes) });
    this.grpCenter.visible = !hasActive && !!cfg.desc;
    this.lblDes.textFlow = cfg.desc ?? '';
    this.bindRedCtrl(DressRed.one, { ctrl: this.btnUp, eff: true }, kind.type, id);
    this.showStep();
    this.showTime(fashion);
  }

  /** Shows the cost of activation or next star. While the player can't pay, the button leads to what he lacks. */
  private showStep(): void {
    const { fashion, btnUp, cost } = this;
    if (!fashion) return;
    const step = dressModel.opType(fashion.id);
    const price = dressModel.getUpCost(fashion.id);
    const canPay = dressModel.checkRed(fashion.type, fashion.id);
    this.grpMax.visible = step === DressStep.none;
    cost.setData(price);
    cost.visible = btnUp.showEffect = canPay;
    btnUp.visible = !!price;
    if (canPay) btnUp.label = step === DressStep.activate ? lanTxt.k_167 : lanTxt.k_1053;
    else btnUp.label = lanTxt.k_1124;
  }

  private showTime(fashion: TypeFashion): void {
    const end = endOf(fashion);
    this.grpTm.visible = end !== undefined;
    if (end === undefined) stopTimeLeft(this.leftTm);
    else showTimeLeft(this.leftTm, end - svrTmModel.serverTime);
  }
  private crossWarArrived(): void {
    if (this.fashion?.id === CROSS_WAR_FASHION) this.showTime(this.fashion);
  }

  private wear(): void {
    const { fashion } = this;
    if (fashion) shownLookModel.toggle(fashion.part, LookKind.fashion, fashion.id);
  }
  private raise(): void {
    const { fashion } = this;
    if (!fashion || !ComUtil.checkItemIsEnough(dressModel.getUpCost(fashion.id))) return;
    if (fashion.hasActive) purchase(1609).c_1610(fashion.id);
    else purchase(1609).c_1608(fashion.id);
  }
}

export class DressWeaponView extends DressClothesView {
  protected override readonly kind = WEAPONS;
}

/** The server time at which a fashion ends; `undefined` if it doesn't, or while the server hasn't answered yet. */
function endOf({ id, cfg, myInfo }: TypeFashion): number | undefined {
  if (!myInfo) return undefined;
  if (id !== CROSS_WAR_FASHION) return cfg.duration ? myInfo.getTime + cfg.duration * 1000 : undefined;
  const end = dressAsks.crossWarRewardEnd();
  if (end === undefined) dressAsks.askCrossWar();
  // 0 is an answer as well: the player has no reward. Only `undefined` means that the server must be asked.
  return end || undefined;
}

linkModel.register(Module.fashion, { openView: DressClothesView });
linkModel.register(Module.weapon, { openView: DressWeaponView });
