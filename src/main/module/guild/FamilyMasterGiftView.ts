import { ColorUtil, fill, coloured, lanTxt, observer } from '#pub';
import { costs } from '#core/items/costs';
import { common } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { FOUNDER_GIFT_CHANGED } from './events.ts';
import { familyModel } from './FamilyModel.ts';
import { GuildConstant } from './tables.ts';

const ON_JOIN_SCREEN = 1;

/** The gift for the players who found the server's first guilds. */
export class FamilyMasterGiftView extends View('FamilyMasterGiftSkin') {
  override onOpen(): void {
    this.listRwd.setDataArr(costs(common(GuildConstant.founderGift)));
    this.img_close.clk(() => this.close(), this);
  }
}

/** The button that opens the founders' gift, with the number of gifts that are left. */
export class FamilyBtnMasterGiftView extends View('FamilyBtnMasterGiftSkin') {
  private kind = ON_JOIN_SCREEN;

  override onOpen(): void {
    this.clk(() => ui.popup(FamilyMasterGiftView), this);
    observer.on(FOUNDER_GIFT_CHANGED, this.draw, this);
  }

  /** `kind` is 1 on the join screen, where the button stays when the gifts are over, and 2 in the war's preview. */
  setData(kind: number): void {
    this.kind = kind;
    this.draw();
    familyModel.requestMasterGift();
  }

  private draw(): void {
    const { endTime = 0, left = 0 } = familyModel.masterGift ?? {};
    const runs = left > 0 && endTime > svrTmModel.serverTime;
    this.visible = runs || this.kind === ON_JOIN_SCREEN;
    this.lblState.textFlow = runs
      ? fill(lanTxt.guildGiftsLeft, left)
      : coloured(lanTxt.guildGiftOver, ColorUtil.GRAY);
  }
}
