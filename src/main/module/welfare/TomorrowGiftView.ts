/*
 * Advertises the login-day row that `welfareModel.cfg14Day` currently holds. The row's id picks
 * the layout: 37 shows a weapon on the player's figure, 38 a goddess, and with another id or no
 * row both layouts stay hidden. The item id in `showImage` is the key from which `showWeapon` and
 * `showGoddess` look up their pictures and texts. Both buttons end in `leave`, which reads the row
 * again to find the box to fly into.
 */
import { fill, lanTxt, MovieClip } from '#pub';
import { goddessOf } from '#common/appearance/tables';
import { previewBigSkill } from '#common/goddess/previewBigSkill';
import { flyInto } from '#core/effect/flyInto';
import { looks } from '#core/player/looks';
import { PropUtil } from '#core/player/PropUtil';
import { config, tableOf } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { welfareModel } from './WelfareModel.ts';

/** Rows of the login days that bring a weapon and a goddess. */
const [WEAPON_DAY, GODDESS_DAY] = [37, 38];
/** The goddess that the login days bring. */
const PREVIEWED_GODDESS = 2;
/** The paths of these days' boxes in the activity hall. */
const BOXES: Readonly<Record<number, string>> = {
  [WEAPON_DAY]: 'zev.ActivityLobbyView:panel:day1',
  [GODDESS_DAY]: 'zev.ActivityLobbyView:panel:day2',
};

/** Shows what tomorrow's login brings, after the player has claimed today's gift. */
export class TomorrowGiftView extends View('TomorrowGiftSkin') {
  override anima = 2;

  override onOpen(): void {
    const { cfg } = welfareModel.cfg14Day;
    // Without a row this is NaN, which then goes unused, because both flags below are false.
    const itemId = Number.parseInt(cfg?.showImage ?? '');
    const isWeapon = cfg?.id === WEAPON_DAY;
    const isGoddess = cfg?.id === GODDESS_DAY;
    this.grp.visible = isWeapon;
    this.grp_name.visible = this.grp_yl.visible = isGoddess;
    this.img_des.visible = isWeapon || isGoddess;
    if (isWeapon) this.showWeapon(itemId);
    if (isGoddess) this.showGoddess(itemId);
    MovieClip.addDisplayMc(this.grpEff_left, { url: 'gift_mrhltitle2', scale: 0.5 }, isGoddess);
    MovieClip.addDisplayMc(this.grpEff_top, { url: 'gift_mrhltitle' }, true);
    MovieClip.addDisplayMc(this.grpEff_center, { url: 'gift_mrhlbg', scale: 1.5 }, true);
    this.btnAoe.clk(() => previewBigSkill(PREVIEWED_GODDESS), this);
    for (const button of [this.btnClose, this.btnKnow]) button.clk(this.leave, this);
  }

  /**
   * Goes from the item to its fashion and from there to a star row. The attributes are worked out
   * with FASHION_STAR set to 1, and list and combat power both come from that one result. Without
   * a star row the list stays empty.
   */
  private showWeapon(itemId: number): void {
    this.img_des.source = 'dlhl_gg_02_png';
    const fashion = config.fashion?.getCfgByProp('itemId', itemId);
    const star = config.fashionStar?.getCfgByProp('fashionId', fashion?.id ?? 0);
    const props = star ? ComUtil.convertFormulaKVDatas(star.prop, star.param, { FASHION_STAR: 1 }) : [];
    this.listProp.setDataArr(PropUtil.getPropVos(props));
    this.txtPower.textFlow = fill(lanTxt.k_1523, PropUtil.getCombat(props));
    const look = looks.of(null, true, true);
    // Spreading makes a new object, so the changed weapon and the removed wings don't alter the
    // look that `looks` returned.
    this.grpRole.showLook({ ...look, weaponResId: fashion?.showRes ?? 0, wingResId: 0 });
  }
  /**
   * The headline is set before the lookup, so it appears even if the item belongs to no goddess.
   * The type icon is found through the goddess's talent skill in `passiveskill`, and is cleared if
   * any link of that chain is missing.
   */
  private showGoddess(itemId: number): void {
    this.img_des.source = 'dlhl_gg_01_png';
    const goddess = goddessOf(itemId);
    if (!goddess) return;
    this.img_name.source = `gs_name_s_${goddess.id}_png`;
    const talent = config.goddess?.get(goddess.id)?.talentSkill;
    const icon = tableOf('passiveskill')?.getCfgByProp('skillId', talent ?? 0)?.['icon'];
    this.img_type.source = icon ? `${String(icon)}_png` : null;
    if (goddess.skeletonRes) this.grpRole.showGoddess(goddess.skeletonRes);
  }

  /** The popup shrinks into the box of the gift that it has advertised. */
  private leave(): void {
    // No row gives the key 0, which BOXES lacks, so the popup then simply closes.
    const path = BOXES[welfareModel.cfg14Day.cfg?.id ?? 0];
    if (path) flyInto(this, { path, wait: 100, flight: 400, into: () => 30 });
    else this.close();
  }
}
