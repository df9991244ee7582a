import type { ComponentProps, KindOf } from '#engine';
import { CDUtil, fill, lanTxt, MovieClip, request } from '#pub';
import type { Dart } from '#protocol/escort';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { View } from '#core/views/View';
import { dragonColour } from './dragons.ts';
import { robDragon } from './robDragon.ts';

declare module '#engine' {
  interface Kinds {
    EscortDragonView: KindOf<EscortDragonView, ComponentProps>;
  }
}

const PLATE = { around: 40, withGuild: 54, alone: 30 };
/** The number of a dragon's clip is its quality plus this. */
const CLIPS = 98;

/** A dragon on the race field. A tap robs it. */
export class EscortDragonView extends View('EscortDragonSkin') {
  private dart: Dart | null = null;

  override onOpen(): void {
    this.clk(() => this.dart && robDragon(this.dart), this);
  }
  override destroy(): void {
    CDUtil.ins.remove(this.lblTm);
  }

  /** Without a dragon the place is empty. */
  setData(dart: Dart | undefined): void {
    this.dart = dart ?? null;
    this.visible = !!dart;
    if (!dart) return CDUtil.ins.remove(this.lblTm);
    const { playerId, playerName, familyName, dartId, spareRobCount, expireTime } = dart;
    const row = config.dragonGame.get(dartId);
    const isOwn = playerId === userModel.playerid;
    const { lblName, lblFamily, img } = this;
    this.lblCnt.textFlow = fill(lanTxt.k_547, spareRobCount);
    this.group.visible = !isOwn;
    lblName.text = isOwn ? lanTxt.k_919 : playerName;
    lblName.bold = isOwn;
    lblName.stroke = isOwn ? 1 : 0;
    lblName.textColor = dragonColour(row);
    lblFamily.visible = !!familyName;
    lblFamily.text = lanTxt.k_920 + familyName;
    img.height = familyName ? PLATE.withGuild : PLATE.alone;
    img.width = Math.max(lblName.width, familyName ? lblFamily.width : 0) + PLATE.around;
    this.lblTm.y = img.y + img.height + 2;
    // By a slower server clock a dragon may arrive expired: it is asked about after a second, not at once.
    const left = Math.max(1, (expireTime - svrTmModel.serverTime) / 1000);
    CDUtil.ins.addTxt(this.lblTm, left, this.expired, this, '{0}');
    const clip = row && { url: `${row.quality + CLIPS}_move_2`, pos: { x: 0, y: 0 } };
    MovieClip.addDisplayMc(this.grpMC, clip, !!clip);
  }

  /** Dragons that expire together cause only one request. */
  private expired(): void {
    this.lblTm.text = lanTxt.k_921;
    request(3103).c_3100();
  }
}
