import { observer } from '#pub';
import { PROPS_CHANGED } from '#core/events';
import { type HeroModel, heroModel } from '#core/player/HeroModel';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { ExplainPlayView } from '#common/frame/ExplainPlayView';
import { attributesOf } from './RoleAttributeRender.ts';

/** The `moduleId` of the rules that the explain button opens. */
const RULES = 1;
/** The room below the lists. */
const FOOT = 50;

/** All attributes of the hero, or of the player whose record is given. */
export class RoleAttributeView extends View('RoleAttributeSkin') {
  override onOpen(props?: HeroModel['playerProps']): void {
    this.btnExplain.clk(() => ui.popup(ExplainPlayView, { params: [RULES] }), this);
    if (!props) observer.on(PROPS_CHANGED, () => this.showProps(heroModel.props), this);
    this.showProps(props ?? heroModel.props);
  }

  private showProps(props: HeroModel['playerProps']): void {
    const { list1, list2, grp_sen } = this;
    heroModel.playerProp(props);
    list1.setDataArr(attributesOf(1));
    list2.setDataArr(attributesOf(2));
    grp_sen.y = list1.y + list1.height + 16;
    list2.y = grp_sen.y + grp_sen.height + 12;
    this.height = list2.y + list2.height + FOOT;
  }
}
