import { ColorUtil, fill, lanTxt, StringUtil } from '#pub';
import type { BossOwner } from '#protocol/boss';
import { FailDefaultView } from '#battle/result/FailDefaultView';
import { fieldsOf, type ResultVo } from '#battle/result/ResultVo';
import { WinSubView } from '#battle/result/WinSubView';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import type { BattleWinView } from '#module/result/BattleWinView';
import type { FailSameView } from '#module/result/FailSameView';
import type { WinListView } from '#module/result/WinListView';
import { portModel } from '#module/stage/PortModel';
import { bossModel } from './BossModel.ts';

/** What a play tells the page of a boss that somebody owned. World bosses tell only the count. */
export interface BossResult {
  /** 0 for the owner's rewards, else those of a helper. */
  readonly type: number;
  /** How many times they were given. */
  readonly count: number;
  readonly ownerId: number;
  readonly ownerName: string;
  readonly ownerHead: number;
  readonly ownerHeadFrame: number;
}

const WORLD: readonly number[] = [Play.worldBoss, Play.crossWorldBoss];
/** Here the owner may be of another server. */
const CROSS: readonly number[] = [Play.crossWorldBoss, Play.crossAbyss];

function ownerOf(result: ResultVo): BossOwner | null {
  if (WORLD.includes(result.playsType)) return bossModel.ower;
  const { ownerId = 0, ownerName, ownerHead = 1, ownerHeadFrame = 0 } = fieldsOf<BossResult>(result);
  return ownerName ? { onlyId: ownerId, name: ownerName, head: ownerHead, headFrame: ownerHeadFrame } : null;
}

/** Whose the boss was, and so which rewards the player has got. */
export class WinBossView extends View('WinBossSkin', WinSubView) {
  override setData(result: ResultVo): void {
    const { playsType, rewards } = result;
    const { type = 0, count = 0 } = fieldsOf<BossResult>(result);
    const owner = ownerOf(result);
    const isWorld = WORLD.includes(playsType);
    const isMine = isWorld ? owner?.onlyId === userModel.playerid : type === 0;
    const server = owner?.onlyId && CROSS.includes(playsType) ? ComUtil.getServierId(owner.onlyId) : 0;
    this.faceView.visible = !!owner;
    if (owner) this.faceView.setHeadInfo(owner.head, owner.headFrame);
    this.txtName.text = (server ? StringUtil.substitute(lanTxt.k_1347, server) : '') + (owner?.name ?? '');
    this.txtName.textColor = isMine ? ColorUtil.GREEN : ColorUtil.RED;
    this.imgRwdType.source = isMine ? 'sjbs_txt_gsdj_png' : 'sjbs_txt_xzjl_png';
    this.txtDouble.visible = count >= 2;
    this.grpAbs.visible = !isWorld && !rewards.length;
    this.height = this.grpAbs.y + (this.grpAbs.visible ? this.grpAbs.height : 0);
  }

  protected override imgBig({ imgWin }: BattleWinView): void {
    imgWin.source = 'js_bg_ns03_png';
  }
  protected override showHidehdjl({ grp_hdjl }: WinListView): void {
    grp_hdjl.visible = false;
  }
  protected override listLayout(list: WinListView, result: ResultVo): void {
    list.setData(result, false);
  }
}

/** The boss has got away, or fell without a blow of the player's. */
export class FailBossView extends FailDefaultView {
  protected override txtStr({ txtStr }: FailSameView): void {
    const { ower } = bossModel;
    txtStr.textFlow = ower ? fill(lanTxt.bossLostTo, ower.name) : lanTxt.bossFled;
  }
}

/** The personal boss, stamped as beaten. */
export class WinPerBossView extends View('WinPerBossSkin', WinSubView) {
  override setData(): void {
    // The player may have left the boss's map by now.
    const monster = portModel.getBossCfgByGrp(bossModel.personalBossId);
    this.iconBoss.source = monster ? ResNameUtil.getMonsterHead(monster.res) : null;
    this.txtBossName.text = monster?.name ?? '';
  }
}
