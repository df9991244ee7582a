/*
 * Opening the view drops the sections without items, hands the others to a list whose rows look up
 * their items in `gridModel`, and then sets its own height to fit.
 */
import { lanTxt } from '#pub';
import { gridModel } from '#core/items/GridModel';
import type { GridKey } from '#core/items/gridSource';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';

/** Rewards under a caption that says how they are won. */
export interface RewardSection {
  readonly caption: string;
  readonly items: readonly GridKey[] | string | null | undefined;
}

const [GAP, BELOW] = [12, 30];

export class RewardSectionRender extends Row('RewardSectionSkin')<RewardSection> {
  protected override dataChanged(): void {
    this.txtCaption.text = this.data.caption;
    this.rewardList.setDataArr(gridModel.getKnownGridVos(this.data.items));
  }
}

/** Lists the possible rewards of a fight. */
export class RewardPreviewView extends View('RewardPreviewSkin') {
  override onOpen(sections: readonly RewardSection[] = [], note = ''): void {
    const { sectionList, txtNote } = this;
    // Null, an empty string and an empty array all drop out here, caption included.
    const shown = sections.filter(({ items }) => items?.length);
    sectionList.setDataArr(shown);
    txtNote.text = shown.length ? note : lanTxt.k_1183;
    // Comes after the list and note are filled, since it reads both. With the list at y 80 and 200
    // high, a note 20 high gives 80 + 200 + 32 + 30 = 342; no note gives 310.
    this.height = sectionList.y + sectionList.height + (txtNote.text ? GAP + txtNote.height : 0) + BELOW;
  }
}
