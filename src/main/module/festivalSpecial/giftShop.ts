/*
 * Registers a shop panel that lists an activity's packs under a countdown, and a popup that
 * previews the outfit named by the first pack. The panel hands over the node that heads the active
 * list at the moment of the click. The popup turns that node's `res` into table rows, and these
 * rows feed the standing figure, the fight and the attribute list alike. Opening starts the figure
 * and the fight, and `destroy` takes both down.
 */
import { Ev } from '#engine';
import { lanTxt } from '#pub';
import { ActivityBasePanel } from '#activity/ActivityBasePanel';
import { ActivityChecker } from '#activity/ActivityChecker';
import type { ActivityNode } from '#activity/records/ActivityNode';
import type { DataActivity } from '#activity/records/DataActivity';
import type { NodeCfg } from '#activity/records/rows';
import { countDown } from '#activity/timeLabel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { PropUtil } from '#core/player/PropUtil';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { AttackShow } from '#battle/skill/AttackShow';

/** A pack; the first one names the outfit that the shop advertises. */
export interface OutfitCfg extends NodeCfg {
  /** The fashions of body and weapon, and the wing: "4,8,3". */
  readonly res?: string;
}

/** The packs of the national day. */
export class ActivityNationalDayGiftShopView extends View(
  'ActivityNationalDayGiftShopSkin',
  ActivityBasePanel,
) {
  override onOpen(): void {
    this.lbl_des.textFlow = lanTxt.k_1901;
    this.lbl_des.on(Ev.LINK, ComUtil.handleDoTextLink, this);
    this.lblShowFashion.clk(
      () => ui.popup(ActivityNationalFashionShowView, { params: [this.activity?.activeNodeList[0]] }),
      this,
    );
  }
  protected override draw(activity: DataActivity): void {
    this.list.setDataArr(activity.activeNodeList);
    countDown(this.lblLimitTime, activity.getLeastTime(), lanTxt.k_1609);
  }
}
ActivityChecker.addPanel('DirectBuyGiftNation', ActivityNationalDayGiftShopView);

/**
 * One object serves the rows of both star tables, so the preview counts with star 1 whatever the
 * player has reached.
 */
const FIRST_STAR = { FASHION_STAR: 1, WING_STAR: 1 };

/** Previews an outfit: the player's figure, a fight, and the attributes that the outfit gives. */
export class ActivityNationalFashionShowView extends View('ActivityNationalFashionShowSkin') {
  private readonly fight = new AttackShow(this.mainAvatar, this.monsterAvatar);

  override onOpen(pack?: ActivityNode<OutfitCfg>): void {
    // With "4,8,3" the body is 4, the weapon 8 and the wing 3. A row that isn't found stays
    // undefined, which the steps below allow for.
    const [bodyId, weaponId, wingId] = (pack?.cfg.res ?? '').split(',').map(Number);
    const [body, weapon] = [config.fashion?.get(bodyId), config.fashion?.get(weaponId)];
    const wing = config.wing?.get(wingId);
    // The same rows hold two sets of resource ids: `showRes` for the standing figure and `res` for
    // the fight. A missing row gives 0.
    const look = (column: 'res' | 'showRes') => ({
      bodyResId: body?.[column] ?? 0,
      weaponResId: weapon?.[column] ?? 0,
      wingResId: wing?.[column] ?? 0,
    });
    const stars = [
      body && config.fashionStar?.getCfgByProp('fashionId', body.id),
      weapon && config.fashionStar?.getCfgByProp('fashionId', weapon.id),
      wing && config.wingStar?.getCfgByProp('wingId', wing.id),
    ];
    const props = stars.flatMap((row) => ComUtil.convertFormulaKVDatas(row?.prop, row?.param, FIRST_STAR));
    this.lstProp0.setDataArr(PropUtil.getPropVos(props));
    // The outfit is spread last so that its ids replace the player's own; a piece the outfit lacks
    // becomes 0.
    const standing = { ...ResNameUtil.getShowAvatarInfo(null, true), ...look('showRes') };
    uiAvatarMgr.show(standing, this.avatarBox, false, userModel.sex);
    this.fight.start(look('res'));
  }
  override destroy(): void {
    uiAvatarMgr.rmv(this.avatarBox);
    this.fight.clear();
  }
}
