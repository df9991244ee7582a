/*
 * Shows the room in which a team gathers, and lets its captain look for players, throw them out
 * and start the fight. The members come in through `setData`, and the base class turns them into
 * places and may start or stop the countdown on the way. Its `timing` then calls the hooks that
 * are overridden here. The rows only post their taps, and the view answers them.
 */
import { Tween } from '#engine';
import { coloured, fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { TeamMember } from '#protocol/team';
import { userModel } from '#core/player/UserModel';
import { loadServerName } from '#core/player/serverNames';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { SLOT_TAPPED } from './events.ts';
import { RoomPanel, type Slot, Timing } from './RoomPanel.ts';
import { TEAM_SIZE } from './tables.ts';
import { teamFbModel } from './TeamFbModel.ts';
import { TeamInviteView } from './TeamInviteView.ts';
import { SendInviteAlertView } from './teamPopups.ts';

const SlotButton = { chat: 0, invite: 1, kick: 2 } as const;
const POP = { scale: 6, ms: 120 };
const POWER = '#fef3d3';

/** The room in which a team gathers for its dungeon. */
export class TeamPlayersView extends View('TeamPlayersSkin', RoomPanel) {
  override onOpen(members?: readonly TeamMember[] | null): void {
    this.btnMatch.clk(this.toggleMatch, this);
    // Only starts the countdown; the request for the fight goes out in `countdownEnded`.
    this.btnFight.clk(() => (this.timing = Timing.countdown), this);
    // The cross sets `leaves`, so it also takes the player out of the room. A plain `close` only
    // takes away the view.
    this.bgView.onCross = () => this.close(1, undefined, true, true);
    observer.on(SLOT_TAPPED, this.slotTapped, this);
    // The setter of `timing` ignores an unchanged value, so an idle room would get no label
    // without this call.
    this.timingChanged(this.timing);
    this.setData(members);
  }
  /** Closes the invitations to the room, too. */
  override onClose(): void {
    ui.closeByName(TeamInviteView);
    ui.closeByName(SendInviteAlertView);
  }
  override destroy(): void {
    // Stops the loops of the base class, which would go on calling a view that is gone.
    this.timing = Timing.idle;
    this.lbl_match.text = '';
  }

  setData(members?: readonly TeamMember[] | null): void {
    const { myIsCaptain } = teamFbModel;
    this.btnMatch.visible = this.btnFight.visible = myIsCaptain;
    this.lblWaits.visible = !myIsCaptain;
    // `slotsOf` also moves the timing: a full room starts the countdown for everybody, not just
    // for the captain.
    this.lst.setDataArr(this.slotsOf(members ?? [], myIsCaptain));
  }

  levelRoom(): void {
    if (teamFbModel.roomId) netSender.c_11203(teamFbModel.roomId);
  }
  beforeBack(): void {
    this.levelRoom();
  }
  override close(result?: number | null, data?: unknown, flag = true, leaves = false): void {
    if (leaves) this.levelRoom();
    super.close(result, data, flag);
  }

  private slotTapped(button: number, { id }: Slot): void {
    if (button === SlotButton.chat) ui.popup(SendInviteAlertView);
    else if (button === SlotButton.invite) ui.popup(TeamInviteView);
    else if (!id) return;
    else netSender.c_11204(id);
    // Ends a running match or countdown, so that the fight doesn't start while the captain is
    // still changing the team.
    this.timing = Timing.idle;
  }

  // ---- match and countdown ----

  protected override timingChanged(timing: number): void {
    this.btnMatch.label = timing === Timing.matching ? lanTxt.k_2399 : lanTxt.k_2398;
  }
  protected override showMatch(seconds: number | null): void {
    this.lbl_match.textFlow = seconds === null ? '' : fill(lanTxt.k_2385, `${seconds}S`);
  }
  protected override showCountdown(seconds: number | null): void {
    const { lbl_Time } = this;
    // The pop of the number before must not pull at the scale that is set below.
    Tween.removeTweens(lbl_Time);
    lbl_Time.text = seconds ?? '';
    if (seconds === null) return;
    lbl_Time.scale = POP.scale;
    Tween.get(lbl_Time).to({ scale: 1 }, POP.ms);
  }
  protected override askMatch(): void {
    netSender.c_11213();
  }
  protected override countdownEnded(): void {
    // The countdown runs for every member of a full room, but only the captain may send the
    // request.
    if (!teamFbModel.myIsCaptain) return;
    teamFbModel.reqStartFight(0);
    this.close();
  }
}

/** A place in the room. Only the last place has buttons to invite others, while it is free. */
export class TeamPlayerRender extends Row('TeamPlayerRenderSkin')<Slot> {
  override onToStage(): void {
    // The record is read at the time of the tap, since the row can be given another place after
    // the buttons were set up.
    const post = (button: number) => (): void => observer.post(SLOT_TAPPED, button, this.data);
    this.btnChat.clk(post(SlotButton.chat), this);
    this.btnInvite.clk(post(SlotButton.invite), this);
    this.btnGun.clk(post(SlotButton.kick), this);
  }

  protected override dataChanged(): void {
    const { id, head = 1, headFrame = 0, power = 0 } = this.data;
    const isFirst = this.itemIndex === 0;
    this.imgBg.source = isFirst ? '2ji_bg02ts_png' : '2ji_bg02_png';
    this.imgLeader.visible = isFirst;
    this.btnGun.visible = teamFbModel.myIsCaptain && !!id && id !== userModel.playerid;
    // Members fill the places from the front, so the last one stays free until the room is full.
    this.btnChat.visible = this.btnInvite.visible = !id && this.itemIndex === TEAM_SIZE - 1;
    this.face.visible = !!id;
    this.headNo.visible = !id;
    // The name can arrive late, and the row must not show the former player's until then.
    this.lbl_name.text = '';
    this.lbl_zdl.textFlow = id ? fill(lanTxt.k_61, coloured(StringUtil.getDigitString(power), POWER)) : '';
    if (!id) return;
    this.face.setHeadInfo(head, headFrame);
    void this.showName(this.data as TeamMember);
  }

  private async showName(member: TeamMember): Promise<void> {
    const { id, name, robot, serverId } = member;
    const server = robot ? StringUtil.substitute(lanTxt.k_1347, serverId) : await loadServerName(id);
    // While the server's name was loading, the row may have got another record; the late name is
    // then dropped.
    if (this.data === member) this.lbl_name.text = server + name;
  }
}
