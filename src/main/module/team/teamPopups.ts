/*
 * Shows three popups of the team dungeon: the call for others in the chat, an invitation from
 * another player, and the ranking. The first two turn a button into a request and close
 * themselves; the ranking asks for its data on opening and draws it from `teamFbModel` once it has
 * arrived.
 */
import { fill, lanTxt, netSender, StringUtil } from '#pub';
import type { TeamRecord } from '#protocol/team';
import type { Msg } from '#protocol/wire';
import { RankPopup } from '#common/players/RankPopup';
import { fitText } from '#common/controls/texts/fitText';
import { userModel } from '#core/player/UserModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { familyModel } from '#module/guild/FamilyModel';
import { TEAM_RANKS_ARRIVED } from './events.ts';
import { teamFbModel } from './TeamFbModel.ts';

/** Asks whether to call for others in the chat. */
export class SendInviteAlertView extends View('SendInviteAlertSkin') {
  override onOpen(): void {
    const close = (): void => this.close();
    this.grpGh.visible = !!familyModel.familyInfo;
    this.checkGou.selected = false;
    this.btnChanel.clk(close, this);
    this.btnClose.clk(close, this);
    this.btnOk.clk(() => {
      // Sends 1 only if the guild's box is both shown and ticked. Without a guild the group is
      // hidden and the result is 0.
      netSender.c_11206(Number(this.grpGh.visible && this.checkGou.selected));
      this.close();
    }, this);
  }
}

/** An invitation from another player to his room for the team dungeon. */
export class TeamFbReceiveView extends View('TeamFbReceiveSkin') {
  override onOpen({ roomId, name }: Msg<11202>): void {
    // Closing by the cross or by cancel also answers the server, with 0 as refusal.
    const answer = (joins: number) => (): void => {
      netSender.c_11207(roomId, joins);
      this.close();
    };
    this.txtInfo.textFlow = fill(lanTxt.teamInvited, name);
    this.btnChanel.clk(answer(0), this);
    this.btnClose.clk(answer(0), this);
    this.btnOk.clk(answer(1), this);
  }
}

export class TeamRecordRender extends Row('TeamRecordRenderSkin')<TeamRecord> {
  protected override dataChanged(): void {
    const { name, power, layer } = this.data;
    this.randItem.setRank(this.itemIndex + 1);
    fitText(this.txtName, name, this.txtName.width);
    this.txtZl.text = StringUtil.getDigitString(power);
    this.txtValue.text = layer;
  }
}

/** The ranking of the team dungeon. */
export class TeamRankView extends View('TeamRankSkin', RankPopup) {
  override onOpen(): void {
    this.showTable(this.lstRank, {
      rows: () => teamFbModel.ranks,
      changed: TEAM_RANKS_ARRIVED,
      own: () => this.showOwn(),
    });
    // Asked for after the table has been set up, so that the arrival of the ranks finds it
    // listening.
    netSender.c_11211();
  }
  private showOwn(): string {
    const place = teamFbModel.ranks.findIndex(({ playerId }) => playerId === userModel.playerid);
    // The index counts from 0, so the first player gets place 1; -1 means he isn't in the ranking
    // and shows a text instead.
    this.lblRank.text = place < 0 ? lanTxt.k_1708 : place + 1;
    return '';
  }
}
