import { CDUtil, ColorUtil, fill, lanTxt, markup, observer, StringUtil } from '#pub';
import type { CrossBossInfo } from '#protocol/crossBoss';
import { countDownTo } from '#common/controls/texts/countDownTo';
import { fitText } from '#common/controls/texts/fitText';
import { config } from '#core/tables/config';
import { svrTmModel } from '#core/time/SvrTmModel';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { answerScene } from '#scene/asks';
import type { Monster } from '#scene/unit/Monster';
import type { Role } from '#scene/unit/Role';
import { map } from '#scene/world';
import { crossBossModel } from './CrossBossModel.ts';
import { CAMPS_CHANGED } from './events.ts';
import { Mode } from './ids.ts';

/** Name colours of the great bosses and of the others. */
const [GREAT, LESSER] = [0xf65c20, 0xff0c0c];
const NAME = { room: 150, sizes: [18, 16, 14] };
/** Pixels between a boss's head and the title over it. */
const ABOVE_BOSS = 30;

/** Whether the list shows a boss's name in the colour of great bosses. That depends on his place in the list. */
function standsOut({ campId }: CrossBossInfo, index: number): boolean {
  if (campId || crossBossModel.crossPk.activityType === Mode.great) return index < 2;
  return index < 1 || index > 2;
}

/** A boss in the display's list: a tap sends the hero there, or the time tells when it rises. */
export class CrossBossStateRender extends Row('CrossBossStateRenderSkin')<CrossBossInfo> {
  private _canGo = false;

  override onToStage(): void {
    this.txtState.clk(this.onGan, this);
  }

  protected override dataChanged(): void {
    const { txtBoss, txtState, data } = this;
    fitText(txtBoss, config.monster.get(data.boosId)?.name ?? '', NAME.room, NAME.sizes);
    txtBoss.textColor = standsOut(data, this.itemIndex) ? GREAT : LESSER;
    CDUtil.ins.remove(txtState);
    this._canGo = !data.status;
    if (this._canGo)
      txtState.textFlow = fill(`<font color='{1}'>{0}</font>`, markup(lanTxt.k_836), ColorUtil.GREEN_S);
    else {
      // A countdown that is over writes nothing, so the old link has to go first.
      txtState.text = '';
      countDownTo(txtState, data.rebirthTime, `<font color='${ColorUtil.RED_S}'>{0}</font>`, () => {});
    }
  }

  private onGan(): void {
    if (!this._canGo) return;
    const { id, x, y } = this.data;
    map.touch.resetOpTime();
    if (map.units.getRole(id)) map.touch.touchUnitId = id;
    else map.touch.setPositionUnit(x, y, id);
  }
}

/** The title over a fallen boss, with the time until its revival. */
export class CrossMonDieView extends View('CrossMonDieSkin') {
  override anima = 0;
  ower: Role | null = null;

  static create(): CrossMonDieView {
    return new CrossMonDieView();
  }

  setData({ boosId, rebirthTime }: Pick<CrossBossInfo, 'boosId' | 'rebirthTime'>): void {
    const { name = '', level } = config.monster.get(boosId) ?? {};
    this.txtBossName.text = level ? StringUtil.substitute(lanTxt.crossBossLevel, name, level) : name;
    const seconds = (rebirthTime - svrTmModel.serverTime) / 1000;
    this.txtBossState.text = '';
    CDUtil.ins.addTxt(this.txtBossState, seconds, null, null, lanTxt.k_1616);
  }

  override destroy(): void {
    CDUtil.ins.remove(this.txtBossState);
    this.ower = null;
  }
}

answerScene({
  campBattle: () => {
    const { curCampId: camp, gradeLv: rank } = crossBossModel.crossPk;
    return { kind: map.arpg.crossBattleType, camp, rank };
  },
  fallenBoss: (unitId) => crossBossModel.crossPk.getBossInfo(unitId) ?? null,
  fallenTitle(boss) {
    const info = crossBossModel.crossPk.getBossInfo(boss.onlyId!);
    if (!info) return null;
    const title = CrossMonDieView.create();
    title.ower = boss;
    title.x = -title.width / 2;
    title.y = -(boss as Monster).roleInfo.avatarHeight - ABOVE_BOSS;
    boss.avatar.addChild(title);
    title.setData(info);
    return { destroy: () => title.removeSelf() };
  },
});

/** The scores of both camps. */
export class CrossBossGradeView extends View('CrossBossGradeSkin') {
  override onOpen(): void {
    observer.on(CAMPS_CHANGED, this.showCamps, this, true);
  }

  private showCamps(): void {
    const { camps, curCampId } = crossBossModel.crossPk;
    const scores = [1, 2].map((camp) => camps.find(({ campId }) => campId === camp)?.score ?? 0);
    for (const camp of [1, 2] as const) {
      const [own = 0, other = 0] = camp === 1 ? scores : scores.toReversed();
      const leads = own > other;
      this[`txtScore${camp}`].text = StringUtil.getDigitString(own);
      this[`txtVectory${camp}`].visible = this[`imgVectroy${camp}`].visible = leads;
      this[`imgMine${camp}`].visible = curCampId === camp;
    }
  }
}
