/*
 * Leads a player from the announcement of the boss across servers, through the choice of a grade,
 * into a room, and shows invitations to such rooms. The views keep little state of their own:
 * room, members and captaincy are read from `kfTeamModel`, and the views listen for its change
 * events. What the player does goes out as `netSender` requests. In the room, the `timing` of
 * `RoomPanel` tells idle, matching and countdown apart, and the hooks overridden here supply the
 * texts and the requests for it.
 */
import { Module } from '#core/jumps/modules';
import { fill, lanTxt, netSender, observer, StringUtil } from '#pub';
import type { TeamMember } from '#protocol/team';
import type { Msg } from '#protocol/wire';
import { PlayEntryPopup } from '#common/frame/PlayEntryPopup';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { RewardPreviewView } from '#common/rewards/RewardPreviewView';
import { fitText } from '#common/controls/texts/fitText';
import { Ev } from '#engine';
import { LimitType } from '#core/mainScreen/limitedEntries';
import { linkModel } from '#core/jumps/LinkModel';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { gridModel } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { limitPlayModel } from '#module/limitPlay/LimitPlayModel';
import { KF_LEFT_CHANGED, KF_TEAM_CHANGED } from './events.ts';
import { KFTeamInviteView } from './KFTeamInviteView.ts';
import { kfTeamModel } from './KFTeamModel.ts';
import { RoomPanel, type Slot, Timing } from './RoomPanel.ts';
import { type TeamBossRow } from './tables.ts';

const SIZES = [18, 16, 14];

/** Announces that the boss across servers can be fought. A button leads to the choice of a grade. */
export class KFTeamLimitEnterView extends View('KFTeamLimitEnterSkin', PlayEntryPopup) {
  /**
   * The type selects just the description; the button leads to the same module whatever type is
   * given.
   */
  override onOpen(type: number = LimitType.crossTeam): void {
    this.invite(limitPlayModel.describe(type), () => linkModel.doLinkTo(Module.crossTeamBoss));
  }
}

/**
 * Shared by the preselection, the lock on a row and the check before a room is asked for, so that
 * the three follow one rule. The combat value is read on each call, so a row already drawn keeps
 * its old lock until its data is set again.
 */
const canJoin = (row: TeamBossRow): boolean => kfTeamModel.isInPower(row, userModel.combat);

/** The grades of the boss across servers. */
export class KFTeamGradeView extends View('KFTeamGradeSkin') {
  override moduleId = Module.crossTeamBoss;

  override onOpen(): void {
    const { lstGrade } = this;
    const rows = config.teamBoss.list;
    lstGrade.on(Ev.ITEM_TAP, this.choose, this);
    lstGrade.setDataArr(rows);
    // Preselects the last grade in table order that the player may join: if rows 0 and 1 fit, row
    // 1. If none fits, `findLastIndex` gives -1 and the first row is taken, though it is locked.
    lstGrade.selectedIndex = Math.max(0, rows.findLastIndex(canJoin));
    this.btnTeam.clk(this.openRoom, this);
    this.btnReward.clk(this.showRewards, this);
    this.btnWen.clk(() => ui.popup(ExplainPlayView, { params: [Module.crossTeamBoss] }), this);
    // Nothing has been tapped yet, so the details of the preselected grade are filled in by hand.
    // This has to follow the setting of `selectedIndex`.
    this.choose();
    observer.on(KF_LEFT_CHANGED, this.showLeft, this, true);
  }
  private showLeft(): void {
    this.txtLeft.textFlow = fill(lanTxt.teamLeft, kfTeamModel.left);
  }
  private get grade(): TeamBossRow | undefined {
    return this.lstGrade.selectedItem as TeamBossRow | undefined;
  }

  private choose(): void {
    const { grade } = this;
    if (!grade) return;
    const { minPower, maxPower, monsterId, name, reward, killReward } = grade;
    // A `maxPower` of 0 is falsy and gives the text for no limit; otherwise the range would end at
    // 0.
    const most = maxPower ? StringUtil.getDigitString(maxPower) : lanTxt.kfTeamNoLimit;
    this.txtGrade.text = name;
    this.txtPower.textFlow = fill(lanTxt.kfTeamPower, StringUtil.getDigitString(minPower), most);
    this.figure.showLook({ bodyResId: config.monster?.get(monsterId)?.res ?? 0 });
    this.lstReward.setDataArr(gridModel.getGridVoList(reward));
    this.lstKillReward.setDataArr(gridModel.getGridVoList(killReward));
  }
  private showRewards(): void {
    const { grade } = this;
    const sections = [
      { caption: lanTxt.kfTeamReward, items: grade?.reward },
      { caption: lanTxt.kfTeamKillReward, items: grade?.killReward },
    ];
    ui.popup(RewardPreviewView, { params: [sections] });
  }
  /**
   * The first case that applies wins. A room is checked before the opening time and the power, so
   * it can be reached again after the play has closed or with another grade selected. With no
   * grade selected nothing happens.
   */
  private openRoom(): void {
    const { grade } = this;
    // A player who is in a room already goes back to it.
    if (kfTeamModel.roomId) ui.popup(KFTeamMatchView, { closeOnClick: false });
    else if (!limitPlayModel.isRunning(LimitType.crossTeam)) ui.showMsg(lanTxt.k_204);
    else if (grade && !canJoin(grade)) ui.showMsg(lanTxt.kfTeamWrongPower);
    else if (grade) netSender.c_12100(grade.id);
  }
}
// Runs when the module is loaded; the link in the announcement needs this entry to find the view.
linkModel.register(Module.crossTeamBoss, { openView: KFTeamGradeView });

export class KTTeamGradeRender extends Row('KTTeamGradeRenderSkin')<TeamBossRow> {
  protected override dataChanged(): void {
    const isOpen = canJoin(this.data);
    const res = config.monster?.get(this.data.monsterId)?.res;
    // Without a monster row the source becomes null, so no head from earlier data stays.
    this.img_head.source = res ? ResNameUtil.getMonsterHead(res) : null;
    // The lock is just a picture: a locked grade can still be selected and looked at, and
    // `openRoom` turns it down with a message.
    this.img_mask.visible = this.img_lock.visible = !isOpen;
    this.updateSelected();
  }
}

/** The room of a team across servers. */
export class KFTeamMatchView extends View('KFTeamMatchSkin', RoomPanel) {
  override onOpen(): void {
    this.btnClose.clk(() => this.close(), this);
    // Sends nothing yet. The request to fight goes out in `countdownEnded`.
    this.btn_fight.clk(() => (this.timing = Timing.countdown), this);
    this.btn_match.clk(this.toggleMatch, this);
    this.list_teamer.on(Ev.ITEM_TAP, this.slotTapped, this);
    observer.on(KF_TEAM_CHANGED, this.showTeam, this);
    this.timingChanged(this.timing);
    // The listener hears later changes only, so the present team is drawn by hand.
    this.showTeam();
  }
  /** Leaves the room, so that the others don't wait for somebody who has closed it. A fight keeps its team. */
  override onClose(): void {
    if (!kfTeamModel.fightIndex) kfTeamModel.leaveRoom();
    ui.closeByName(KFTeamInviteView);
  }
  override destroy(): void {
    this.timing = Timing.idle;
  }

  private showTeam(): void {
    const { roomId, members, myIsCaptain } = kfTeamModel;
    // Without a room there is nothing to draw; this also closes the view when the room is lost
    // while it is open.
    if (!roomId) return this.close();
    this.btn_fight.visible = this.btn_match.visible = myIsCaptain;
    this.lblWaits.visible = !myIsCaptain;
    this.list_teamer.setDataArr(this.slotsOf(members, myIsCaptain));
  }
  /** An empty place asks whom to invite. */
  private slotTapped(): void {
    const slot = this.list_teamer.selectedItem as Slot | undefined;
    if (!slot || slot.id) return;
    // Stops a match or countdown first, or the fight could start while the player is still
    // choosing whom to invite.
    this.timing = Timing.idle;
    ui.popup(KFTeamInviteView);
  }

  protected override timingChanged(timing: number): void {
    const isMatching = timing === Timing.matching;
    this.lbl_cancleMatch.visible = isMatching;
    this.btn_match.label = isMatching ? '' : lanTxt.k_2398;
  }
  /**
   * Shares its label with `showCountdown`. A null from either clears it, so the one that ends has
   * to be cleared before the other writes its first number. 0 is still shown as a number.
   */
  protected override showMatch(seconds: number | null): void {
    this.lbl_matchTime.textFlow = seconds === null ? '' : fill(lanTxt.k_2385, `${seconds}S`);
  }
  protected override showCountdown(seconds: number | null): void {
    this.lbl_matchTime.textFlow = seconds === null ? '' : fill(lanTxt.kfTeamStarts, seconds);
  }
  protected override askMatch(): void {
    netSender.c_12102();
  }
  protected override countdownEnded(): void {
    // The captain alone asks, so that a room sends one request and not one for each member.
    if (kfTeamModel.myIsCaptain) netSender.c_12103();
  }
}

export class KFTeamMatchRender extends Row('KFTeamMatchRenderSkin')<Slot> {
  protected override dataChanged(): void {
    // An empty place has no id, so the fields of a member are optional here and get defaults.
    const { id, name = '', head = 1, headFrame = 0, power = 0 } = this.data as Partial<TeamMember>;
    this.faceView.visible = !!id;
    this.img_add.visible = !id;
    // The leader is known by his place alone, so the list must have the captain first.
    this.img_leader.visible = !!id && this.itemIndex === 0;
    if (id) this.faceView.setHeadInfo(head, headFrame);
    fitText(this.lbl_name, name, this.lbl_name.width, SIZES);
    this.lbl_power.text = id ? StringUtil.getDigitString(power) : '';
  }
}

/** An invitation from a player of any server to his team. */
export class KFTeamReceiveView extends View('TeamFbReceiveSkin') {
  override onOpen({ roomId, name, gradeId }: Msg<12106>): void {
    // Makes the handler for a button. Cancel and cross both send a 0 as refusal before closing; OK
    // sends 1.
    const answer = (joins: number) => (): void => {
      netSender.c_12104(roomId, joins);
      this.close();
    };
    this.txtInfo.textFlow = fill(lanTxt.kfTeamInvited, name, config.teamBoss.get(gradeId)?.name ?? '');
    this.btnChanel.clk(answer(0), this);
    this.btnClose.clk(answer(0), this);
    this.btnOk.clk(answer(1), this);
  }
}
