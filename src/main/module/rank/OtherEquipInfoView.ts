import { fill, lanTxt, loopMgr, observer } from '#pub';
import { showCards, showVip } from '#common/players/playerMarks';
import { getLvstring } from '#core/player/levelText';
import { looks } from '#core/player/looks';
import { PropUtil } from '#core/player/PropUtil';
import { config } from '#core/tables/config';
import { View } from '#core/views/View';
import { PLAYER_DETAILS_ARRIVED } from './events.ts';
import { otherModel } from './OtherModel.ts';

/** Equipment up to this position stands left of the figure, all other pieces right of it. */
const LAST_LEFT = 4;
/** If the server hasn't answered by then, the page says that nothing is known about the player. */
const NO_ANSWER_MS = 2000;

/** Another player's figure, equipment and attributes. */
export class OtherEquipInfoView extends View('OtherEquipInfoSkin') {
  private playerId = 0;

  override onOpen(playerId: number): void {
    this.playerId = playerId;
    this.combatView.isShowDatail = false;
    observer.on(PLAYER_DETAILS_ARRIVED, this.show, this);
    this.lblUnknown.visible = false;
    this.show();
    if (!this.grpInfo.visible)
      loopMgr.once(() => (this.lblUnknown.visible = !this.grpInfo.visible), this, NO_ANSWER_MS);
  }

  private show(): void {
    const { playerId } = this;
    const info = otherModel.getOtherPlayInfo(playerId);
    this.grpInfo.visible = !!info;
    if (!info) return;
    this.lblUnknown.visible = false;
    // Some servers send only looks and attributes.
    for (const part of [this.grpName, this.lblFacts, this.combatView]) part.visible = !!info.name;
    this.lblName.text = info.name;
    showVip(this.vip_bg, this.fntVip, info.vipLv);
    showCards(this.imgCard, this.imgZun, info.vipCard);
    this.lblFacts.textFlow = fill(
      lanTxt.rankPlayerFacts,
      getLvstring(info.level),
      info.guildName || lanTxt.rankNoGuild,
    );
    this.figure.showLook(looks.of(info, false, true), info.sex);
    const worn = (info.equips ?? []).filter(({ equipId }) => equipId).sort((a, b) => a.pos - b.pos);
    this.lstLeft.setDataArr(worn.filter(({ pos }) => pos <= LAST_LEFT));
    this.lstRight.setDataArr(worn.filter(({ pos }) => pos > LAST_LEFT));
    this.combatView.setCombat(info.power);
    const props = config.propertytype.list.map(({ key, id }) => ({
      key,
      value: otherModel.getOtherProp(playerId, id),
    }));
    this.lstProps.setDataArr(PropUtil.getPropVos(props.filter(({ value }) => value)));
  }
}
