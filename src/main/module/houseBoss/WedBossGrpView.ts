/*
 * Draws the boss's name, life bar and figure from `wedBossModel`, and draws them again after each
 * change or hit that the model posts. A tap opens nothing by itself: it sends the house owner's
 * id, and the model opens the popup when 9169 arrives for the house it still holds.
 */
import { request, observer } from '#pub';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { userModel } from '#core/player/UserModel';
import { commonNum, config } from '#core/tables/config';
import { View } from '#core/views/View';
import { uiAvatarMgr } from '#scene/figure/UIAvatarMgr';
import { answerHouse } from '#module/house/houseAsks';
import { wedRoom } from '#module/house/WedRoomModel';
import { HOUSE_BOSS_CHANGED, HOUSE_BOSS_HURT } from './events.ts';
import { BossConst } from './tables.ts';
import { wedBossModel } from './WedBossModel.ts';

const HP_BAR_WIDTH = 97;
/** The place of the boss's feet in the group that takes the taps. */
const FEET = { x: 103, y: 220 } as const;

/** The boss on the map of the house. */
export class WedBossGrpView extends View('WedBossGrpSkin') {
  override anima = 0;

  override onOpen(): void {
    for (const event of [HOUSE_BOSS_CHANGED, HOUSE_BOSS_HURT]) observer.on(event, this.show, this);
    this.grpMoster.clk(this.goThere, this);
    this.show();
  }
  private goThere(): void {
    if (wedRoom.visitInfo) request(9169).c_9168(wedRoom.visitInfo.playerId);
  }

  private show(): void {
    const row = config.monster.get(commonNum(BossConst.monster));
    // `lifeShare` is clamped to 0 to 1, so half the hit points give a width of 48.5, and excess
    // ones still 97.
    this.imgBar.width = wedBossModel.lifeShare * HP_BAR_WIDTH;
    this.lblName.text = row?.name;
    if (!row) return;
    const bodyUrl = ResNameUtil.getResPath(row.res, userModel.sex)
      .replace('{0}', 'stand')
      .replace('{1}', '4');
    // The last three fields must follow the spread, or its own values would replace the monster's
    // body.
    const look = { ...ResNameUtil.getShowAvatarInfo(null, true), weaponResId: 0, wingResId: 0, bodyUrl };
    const figure = uiAvatarMgr.show(look, this.grpMoster, false, userModel.sex, row.scale || 1);
    Object.assign(figure, FEET);
  }
  override destroy(): void {
    uiAvatarMgr.rmv(this.grpMoster);
  }
}

// Importing the module registers a factory; the view itself is made only when that is called.
answerHouse({ bossFigure: () => new WedBossGrpView() });
