/*
 * Lists the rows of the limited summon's pool with their chances. Each row is turned into a
 * concrete item by itemOf, which the drawing and the tap handler share, so the tip matches the
 * picture. Card and shard rows depend on the current wish in newLimitCallModel.
 */
import { ColorUtil, MovieClip } from '#pub';
import { gridModel, GridType } from '#core/items/GridModel';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { linkModel } from '#core/jumps/LinkModel';
import { config, type Pair, tableOf } from '#core/tables/config';
import { Row } from '#core/views/Row';
import { View } from '#core/views/View';
import { newLimitCallModel } from './NewLimitCallModel.ts';
import { type LimitPoolRow, PoolType } from './tables.ts';

/**
 * The lowest quality that can get the shine around the icon.
 */
const SHINES_FROM = 3;
const MIDDLE = { x: 45, y: 45 };
const TAGGED_TITLE = 'bq_jb_png';

/** The item of a pool's row; the current wish has its own card and shard. */
function itemOf({ type, item, num }: LimitPoolRow): Pair | undefined {
  // The wish supplies which item it is, the pool row how many. A shard row with num 10 gives 10 of
  // the wish's shard. Without a wish, card and shard rows give undefined.
  const { wish } = newLimitCallModel;
  if (type === PoolType.other) return item[0];
  const own = (type === PoolType.card ? wish?.card : wish?.piece)?.[0];
  return own && { key: own.key, value: num };
}

export class NewRwdRender extends Row('NewRwdRenderSkin')<LimitPoolRow> {
  override onToStage(): void {
    this.clk(() => linkModel.linkItemTips(gridModel.getGridVo(itemOf(this.data))), this);
  }

  protected override dataChanged(): void {
    const item = itemOf(this.data);
    const vo = item && gridModel.getGridVo(item);
    // Written on every change, so a row hidden for lack of an item or config appears again when it
    // gets valid data.
    this.visible = !!vo?.cfg;
    if (!vo?.cfg) return;
    const { quality = 1, icon, subscriptIcon } = vo.cfg;
    // Applies to titles whose table row has tag 1; they get a fixed chip in place of the item's
    // own.
    const isTagged = vo.type === GridType.title && tableOf('title')?.get(vo.id)?.['tag'] === 1;
    // The weight is in hundredths of a percent: 150 is shown as 1.5%.
    this.lblRate.text = `${this.data.showWeight / 100}%`;
    this.lblRate.textColor = ColorUtil.COLOR_NUM[quality]!;
    this.lblNum.text = item!.value;
    this.imgIcon.source = icon ? ResNameUtil.getItemIconByIcon(icon) : null;
    this.imgBg.source = `xin_color_${quality}_png`;
    this.imgChip.source = isTagged
      ? TAGGED_TITLE
      : subscriptIcon
        ? ResNameUtil.getItemChipByIcon(subscriptIcon)
        : null;
    this.boxEquip.visible = false;
    // Needs both a high enough quality and an effect on the item. The flag is passed on in either
    // case, so the call is also made for rows that do not shine.
    const shines = quality >= SHINES_FROM && !!vo.eff;
    MovieClip.addDisplayMc(this.boxMc, { url: `us_item_dk${quality}`, pos: MIDDLE }, shines);
  }
}

/** All that a limited summons can bring, and how likely each is. */
export class NewLimitRwdInfoView extends View('NewLimitRwdInfoSkin') {
  override onOpen(): void {
    this.listRwd.setDataArr(config.LimitSummon.list);
  }
}
