import { type ComponentProps, Ev, type KindOf } from '#engine';
import { coloured, ColorUtil, fill, lanTxt, MovieClip } from '#pub';
import type { GoddessInfo, PlayGodInfo } from '#protocol/goddess';
import { tableOf } from '#core/tables/config';
import { ComUtil } from '#core/util/ComUtil';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { goddessFacts, type GoddessRow } from './goddessFacts.ts';
import { placeCondition, showGodAvatar, talentText } from './godPlace.ts';
import { drawGodSkill, type GodSkillInfo, openGodSkillTip } from './godSkillCell.ts';

declare module '#engine' {
  interface Kinds {
    GodOutFightGodItemView: KindOf<GodOutFightGodItemView, ComponentProps>;
  }
}

/** Animations under the feet of some goddesses, by their ids. */
const GROUND_EFFECTS: Readonly<Record<number, string>> = {
  80: 'bzhw_daiji_eff',
  81: 'mgydn_xunh_eff',
  82: 'bqbh_daiji_eff',
};

type Standing = Pick<GoddessInfo, 'configId'> | null | undefined;

export class GodOutFightSkillRender extends Row('GodOutFightSkillRenderSkin')<GodSkillInfo> {
  override onToStage(): void {
    this.clk(() => openGodSkillTip(this.data), this);
  }
  protected override dataChanged(): void {
    drawGodSkill(this, this.data);
  }
}

/** A place beside the hero: shows the goddess there with her skills, or what unlocks the place. */
export class GodOutFightGodItemView extends View('GodOutFightGodItemSkin') {
  private ground: MovieClip | undefined;

  override onOpen(): void {
    this.lbl_noneTips.on(Ev.LINK, ComUtil.handleDoTextLink, this);
  }
  override destroy(): void {
    this.ground?.destroy();
    this.ground = undefined;
    showGodAvatar(this.group_god);
  }

  /** `place` counts from 0. Without it, the place is shown as unlocked. */
  setData(record: Standing, place?: number): void {
    const row = record ? goddessFacts.row(record.configId) : undefined;
    this.destroy();
    this.group_godInfo.visible = !!row;
    this.group_none.visible = !row;
    if (row) return this.showGoddess(row);
    const condition = place === undefined ? undefined : placeCondition(place);
    this.currentState = condition ? 'locked' : 'open';
    this.lbl_noneTips.textFlow = condition
      ? fill(lanTxt.k_1315, coloured(condition, '#ff0000'))
      : fill(lanTxt.k_1311);
  }

  private showGoddess(row: GoddessRow): void {
    const { id, name, quality, godType } = row;
    const effect = GROUND_EFFECTS[id];
    if (effect) this.ground = MovieClip.get(true).playAndAdd(effect, 0, null, this.group_god);
    showGodAvatar(this.group_god, id);
    this.lbl_godName.text = name;
    this.lbl_godName.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.img_godType.source = `ns_type_${godType}_png`;
    this.lbl_hurtNum.text = talentText(row) || lanTxt.k_134;
    const isCast = ({ skillId }: GodSkillInfo) =>
      tableOf('skill')?.getCfgByProp(['skillId', 'skillLevel'], [skillId, 1]);
    this.list_skill.setDataArr(goddessFacts.skills(id).filter(isCast));
  }
}

/** A place of the team, or one of the garden with the record of whom it shows. */
export type ChosenPlace =
  | PlayGodInfo
  | { readonly isWedFlower: true; readonly godInfo: Standing }
  | undefined;

export class GodOutFightTopRender extends Row('GodOutFightTopRenderSkin')<ChosenPlace> {
  /** The card drops its figure when it leaves the stage, so it is drawn again. */
  override onToStage(): void {
    this.dataChanged();
  }

  protected override dataChanged(): void {
    const { data } = this;
    if (data && 'isWedFlower' in data) return this.godItem.setData(data.godInfo);
    const configId = data?.godId ?? 0;
    this.godItem.setData(goddessFacts.record(configId) && { configId }, this.itemIndex);
  }
}
