import { Module } from '#core/jumps/modules';
import type { KVData } from '#core/items/costs';
import { PropUtil } from '#core/player/PropUtil';
import type { Component } from '#core/views/Component';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { duanZaoModel } from '#module/forge/DuanZaoModel';
import { thunderModel } from '#module/thunder/ThunderModel';
import { constellationModel } from './ConstellationModel.ts';

interface Total {
  readonly title: string;
  readonly listTitle?: string;
  props(): readonly KVData<string, number>[];
  /** The combat power, where it is more than the attributes are worth. */
  combat?(): number;
}

const HEIGHT = { aroundList: 260, least: 355 };

/** The set of thunder equipment that the energy page shows; undefined while the page is closed. */
function shownEffect(): number | undefined {
  const page: (Component & { curEffType?: number }) | undefined = ui.getViewByName('ThunderEnergyView');
  return page?.stage ? page.curEffType : undefined;
}

const cloth: Total = {
  title: 'xz_title_syxq_png',
  props: () => constellationModel.getStarPlaceAllProps(),
  combat: () => constellationModel.getStarPlaceAllCombat(),
};
const totals: Readonly<Partial<Record<number, Total>>> = {
  [Module.constellation]: {
    title: 'xz_title_xzxq_png',
    props: () => constellationModel.getStarMapAllProps(),
  },
  [Module.soul]: {
    title: 'jljc_title_jljc_png',
    props: () => [...duanZaoModel.geAllSoulAddProps(), ...duanZaoModel.getSoulMasterProps()],
  },
  [Module.thunderEnergy]: {
    title: 'lt_title_sxzl_png',
    listTitle: 'lt_txt_cqzsx_png',
    props: () => thunderModel.getExtrationSumProps(shownEffect()),
  },
};

/** The sum of the attributes that a feature gives, such as the saint cloth. `moduleId` names the feature. */
export class StarPropInfoView extends View('StarPropInfoSkin') {
  override onOpen(moduleId: number): void {
    const total = totals[moduleId] ?? cloth;
    const props = total.props();
    this.bgView.title = total.title;
    this.imgListTitle.source = total.listTitle ?? 'xz_txt_ydsxzl_png';
    this.list.setDataArr(PropUtil.getPropVos(props));
    this.lblNone.visible = !this.list.itemCount;
    this.combatView.setCombat(total.combat?.() ?? PropUtil.getCombat(props));
    this.height = Math.max(HEIGHT.least, this.list.height + HEIGHT.aroundList);
  }
}
