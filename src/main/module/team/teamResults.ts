import { coloured, fill, lanTxt, StringUtil } from '#pub';
import type { BonusData } from '#protocol/item';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { gridModel } from '#core/items/GridModel';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import type { FailSameView } from '#battle/result/FailSameView';
import type { WinListView } from '#battle/result/WinListView';
import { teamFbModel } from './TeamFbModel.ts';

/** The best player's distance from the middle of the page when a further reward is shown beside him. */
const MVP_ASIDE = -175;
const Colour = { server: '#ffb739', name: '#fef3d3' } as const;

/** The result of a run: the layer that the team has reached, the best player, and the layer's further reward. */
export class WinTeamView extends View('WinTeamSkin', WinSubView) {
  override setData(): void {
    const { layer, isPaid, myHurtInfo } = teamFbModel;
    const mvp = teamFbModel.getMvpInfo();
    const extra = isPaid ? ComUtil.convertFormulaKVData(teamFbModel.getCFG(layer)?.extraReward) : [];
    this.grp_Mvp.visible = !!mvp;
    if (mvp) {
      const server = StringUtil.substitute(lanTxt.k_1347, mvp.serverId);
      this.myTeamHead.setHeadInfo(mvp.head, mvp.headFrame);
      this.lbl_TeamName.textFlow = fill(
        '{0}{1}',
        coloured(server, Colour.server),
        coloured(mvp.name, Colour.name),
      );
    }
    this.rwdTeamList.setDataArr(gridModel.getGridVoList(extra));
    this.txtUnpaid.textFlow = isPaid ? '' : lanTxt.teamUnpaid;
    this.grp_Mvp.horizontalCenter = extra.length || !isPaid ? MVP_ASIDE : 0;
    this.lbl_Tport.text = layer;
    this.lbl_Tprofit.textFlow = fill(lanTxt.k_541, StringUtil.getDigitString(myHurtInfo?.hurt ?? 0));
  }

  protected override showHidehdjl({ grp_hdjl }: WinListView): void {
    grp_hdjl.visible = false;
  }
  protected override listBgIcon({ imgListBg }: WinListView): void {
    imgListBg.source = 'js_bg_txdb_png';
  }
  protected override listLayout(list: WinListView, result: ResultVo): void {
    list.setData(result, false);
  }
}

/** The page after a victory over the boss across servers: the usual rewards, and those for the kill. */
export class WinKFTeamView extends View('WinKFTeamSkin', WinSubView) {
  override setData(result: ResultVo): void {
    const { killRewards } = fieldsOf<{ killRewards: readonly BonusData[] }>(result);
    this.list_kfTeamReward.setDataArr(gridModel.getGridVoList(result.rewards));
    this.list_kfTeamKillReward.setDataArr(gridModel.getGridVoList(killRewards));
    const isPaid = result.rewards.length > 0;
    this.grpRewards.visible = isPaid;
    this.txtUnpaid.textFlow = isPaid ? '' : lanTxt.teamUnpaid;
  }
  protected override showHideList(list: WinListView): void {
    list.visible = false;
  }
}

/** The page after a defeat by the boss across servers. The player still gets rewards for the challenge. */
export class FailKFTeamView extends View('FailKFTeamSkin', FailDefaultView) {
  override setData(result: ResultVo): void {
    super.setData(result);
    this.list_kfTeamReward.setDataArr(gridModel.getGridVoList(result.rewards));
    this.txtUnpaid.textFlow = result.rewards.length ? '' : lanTxt.teamUnpaid;
  }
  /** Passes no rewards on, because this page has its own list of them. */
  protected override subViewDis(body: FailSameView, result: ResultVo): void {
    super.subViewDis(body, { ...result, rewards: [] });
    body.grp_Des.visible = false;
  }
}
