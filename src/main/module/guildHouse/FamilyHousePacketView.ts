/*
 * Lets members send red packets and take shares of them. The view draws the packets, the player's
 * winnings and the rule from `familyModel.house`, and redraws when the house changes. The two
 * buttons only send requests.
 */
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

/**
 * The amount for the texts alone; whether the player can pay is checked against the whole
 * constant.
 */
const packetPrice = (): number => costs(common(GuildConstant.packetCost))[0]?.value ?? 0;

/** Red packets: diamonds of one member that others take in random shares. */
export class FamilyHousePacketView extends View('FamilyHousePacketSkin') {
  override onOpen(): void {
    this.btnSend.clk(sendPacket, this);
    this.btnGrab.clk(takeShare, this);
    observer.on(GUILD_HOUSE_CHANGED, this.draw, this);
    this.draw();
  }

  private draw(): void {
    const { packets, packetsLeft } = familyModel.house;
    // Adds up `taken` over all listed packets: 30, 0 and 12 give 42.
    const diamondsWon = packets.reduce((sum, { taken }) => sum + taken, 0);
    this.lblState.textFlow = fill(lanTxt.guildPacketsWon, diamondsWon);
    this.lblRule.textFlow = fill(
      lanTxt.guildPacketRule,
      packetPrice(),
      common(GuildConstant.packetShares),
      packetsLeft,
    );
    this.btnGrab.showEffect = !!familyModel.house.getOpenPacket();
    // Copied first, because `reverse` works in place and would turn the model's own list around at
    // every draw.
    this.list.setDataArr([...packets].reverse());
    this.lblNo.visible = !packets.length;
  }
}

/**
 * The limit and the price are checked before the question, so nobody confirms a packet that can't
 * be sent.
 */
async function sendPacket(): Promise<void> {
  if (familyModel.house.packetsLeft <= 0) return ui.showMsg(lanTxt.guildUsedUp);
  if (!ComUtil.checkItemIsEnough(common(GuildConstant.packetCost))) return;
  if (await ui.ask(fill(lanTxt.guildPacketAsk, packetPrice()))) purchase(3243).c_3241();
}

function takeShare(): void {
  // The same call decides the button's glow, so a glowing button finds a packet unless the house
  // has changed since.
  const packet = familyModel.house.getOpenPacket();
  if (packet) request(3243).c_3242(packet.id);
  else ui.showMsg(lanTxt.guildNoPacket);
}

export class FamilyHousePacketRender extends Row('FamilyHousePacketRenderSkin')<FamilyPacket> {
  protected override dataChanged(): void {
    const { offer, name, diamonds } = this.data;
    this.lbl_des.textFlow = fill(lanTxt.k_216, familyModel.postNameOf(offer), name, diamonds);
  }
}
