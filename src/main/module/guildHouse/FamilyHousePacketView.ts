import { fill, lanTxt, observer, purchase, request } from '#pub';
import type { FamilyPacket } from '#protocol/guild';
import { costs } from '#core/items/costs';
import { common } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { GUILD_HOUSE_CHANGED } from '#module/guild/events';
import { familyModel, GuildConstant } from '#module/guild/FamilyModel';

const price = (): number => costs(common(GuildConstant.packetCost))[0]?.value ?? 0;

/** Red packets: diamonds that a member shares out by chance. */
export class FamilyHousePacketView extends View('FamilyHousePacketSkin') {
  override onOpen(): void {
    this.btnSend.clk(send, this);
    this.btnGrab.clk(grab, this);
    observer.on(GUILD_HOUSE_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { packets, packetsLeft } = familyModel;
    const won = packets.reduce((sum, { taken }) => sum + taken, 0);
    this.lblState.textFlow = fill(lanTxt.guildPacketsWon, won);
    this.lblRule.textFlow = fill(
      lanTxt.guildPacketRule,
      price(),
      common(GuildConstant.packetShares),
      packetsLeft,
    );
    this.btnGrab.showEffect = !!familyModel.getOpenPacket();
    this.list.setDataArr([...packets].reverse());
    this.lblNo.visible = !packets.length;
  }
}

async function send(): Promise<void> {
  if (familyModel.packetsLeft <= 0) return ui.showMsg(lanTxt.guildUsedUp);
  if (!ComUtil.checkItemIsEnough(common(GuildConstant.packetCost))) return;
  if (await ui.ask(fill(lanTxt.guildPacketAsk, price()))) purchase(3243).c_3241();
}

function grab(): void {
  const packet = familyModel.getOpenPacket();
  if (packet) request(3243).c_3242(packet.id);
  else ui.showMsg(lanTxt.guildNoPacket);
}

export class FamilyHousePacketRender extends Row('FamilyHousePacketRenderSkin')<FamilyPacket> {
  protected override dataChanged(): void {
    const { offer, name, diamonds } = this.data;
    this.lbl_des.textFlow = fill(lanTxt.k_216, familyModel.postNameOf(offer), name, diamonds);
  }
}
