/*
 * Holds the popups that start a revenge, ask the guild for help and list the rewards. A revenge
 * takes one of three ways: the player's own fight, a fight for a guild member when an invitation
 * id is given, or a request to the player's master. The kind is passed on as a position in
 * `revengeModel.btnList`, whose keys lead to the rows of `config.revengeKind`.
 */
import { fill, lanTxt, request } from '#pub';
import type { RevengeLog } from '#protocol/pvp';
import { gridModel } from '#core/items/GridModel';
import { Play } from '#core/play/playTypes';
import { config } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { teacherModel } from '#module/teacher/TeacherModel';
import { mayDuel } from '../mayDuel.ts';
import { revengeModel } from '../RevengeModel.ts';
import { POTION, type RevengeKindRow } from '../tables.ts';

const MAX_POTIONS = 10;

/**
 * Decides whether the number box may take a value. 1 passes without a look into the bag, so the
 * box can be reset with no potions left; 2 to 10 must be in stock; 11 is refused with a message.
 */
function mayTake(potions: number): boolean {
  if (potions <= 1) return true;
  if (potions <= MAX_POTIONS) return ComUtil.checkItemIsEnough(POTION, potions);
  ui.showMsg(lanTxt.k_1096);
  return false;
}

/** Starts a revenge, with or without potions: the player's own, or that of a guild member who has asked for help. */
export class RevengeAlertView extends View('RevengeAlertSkin') {
  override onCreate(): void {
    this.numChoose.maxVal = MAX_POTIONS;
    this.numChoose.onNumChangeCheck = mayTake;
  }

  override onOpen(kind: number, enemyId: number, time: number, invitationId = 0): void {
    // A call for help is always fought by the player himself, even if he has a master.
    const asksMaster = teacherModel.hasMaster && !invitationId;
    const strike = (potions: number): void => {
      // Checked before the popup closes, so a refusal leaves it open with its choice. With 0
      // potions the stock isn't checked.
      if (!mayDuel() || (potions && !ComUtil.checkItemIsEnough(POTION, potions))) return;
      this.close();
      if (invitationId) revengeModel.reqAssistRevenge(kind, invitationId, enemyId, time, potions);
      else revengeModel.reqRevenge(kind, enemyId, time, potions);
    };
    const askMaster = (): void => {
      this.close();
      request(3450).c_3460(kind, enemyId, time);
    };
    this.itemView.data = { key: POTION, value: 1 };
    this.checkFight.setPlay(Play.revenge);
    this.btnRevenge.label = asksMaster ? lanTxt.k_2161 : lanTxt.k_2160;
    this.btnRevenge.clk(() => (asksMaster ? askMaster() : strike(0)), this);
    this.btnYaoShui.clk(() => strike(this.numChoose.curVal), this);
  }
  /** Resets the number of potions: the player may have fewer the next time. */
  override destroy(): void {
    this.numChoose.curVal = 1;
  }
}

/** Asks the guild for help. */
export class RevengeInvitationView extends View('RevengeInvitationSkin') {
  override onOpen({ id, name, time }: RevengeLog): void {
    const { btnList, curShowType } = revengeModel;
    // The current kind may be negative while none is chosen; the first one is used then.
    const kind = Math.max(0, curShowType);
    this.list_items.setDataArr(gridModel.getGridVoList(config.revengeKind.get(btnList[kind])?.reward));
    this.lbl_des.textFlow = fill(lanTxt.pvpInvitation, name);
    this.btnInviation.clk(() => {
      this.close();
      request(3462).c_3461(kind, id, time);
    }, this);
  }
}

export class RevengeRewardView extends View('RevengeRewardSkin') {
  override onOpen(): void {
    // A key without a row in the table adds nothing to the list.
    this.list_reward.setDataArr(revengeModel.btnList.flatMap((key) => config.revengeKind.get(key) ?? []));
  }
}

export class RevengeRewardRender extends Row('RevengeRewardRenderSkin')<RevengeKindRow> {
  protected override dataChanged(): void {
    this.lblName.text = this.data.name;
    // The picture follows from the row's id: 3 gives `btn_fun_3_png`.
    this.img_icon.source = `btn_fun_${this.data.id}_png`;
    this.list_items.setDataArr(gridModel.getGridVoList(this.data.reward));
  }
}
