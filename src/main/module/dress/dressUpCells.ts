/*
 * Draws the cells of the lists of heads, head frames and chat frames. Each row class picks its
 * picture by the entry's id, and `mark` then does what the skins have in common: the name, the
 * shade and the badge.
 */
import type { PartsOf } from '#engine';
import { ResNameUtil } from '#core/items/ResNameUtil';
import { Row } from '#core/views/Row';
import { type DressUpEntry, dressupModel } from './DressupModel.ts';

/**
 * The parts are typed by one skin; rows of the other two fit as long as they have parts of the
 * same names and types.
 */
type Marks = Pick<PartsOf<'DressKuangRenderSkin'>, 'txtName' | 'img_zz' | 'img_wear'>;

/** Shades an entry that isn't active, and puts a badge on the worn one. */
function mark({ txtName, img_zz, img_wear }: Marks, { cfg, isAct }: DressUpEntry): void {
  txtName.text = cfg.name;
  img_zz.visible = !isAct;
  img_wear.visible = dressupModel.isWorn(cfg);
}

export class DressHeadRender extends Row('DressHeadRenderSkin')<DressUpEntry> {
  protected override dataChanged(): void {
    this.img_role.source = ResNameUtil.getHeadByHead(this.data.cfg.id);
    mark(this, this.data);
  }
}

export class DressKuangRender extends Row('DressKuangRenderSkin')<DressUpEntry> {
  protected override dataChanged(): void {
    this.img_kuang.source = ResNameUtil.getHeadFrame(this.data.cfg.id);
    mark(this, this.data);
  }
}

export class DressChatRender extends Row('DressChatRenderSkin')<DressUpEntry> {
  protected override dataChanged(): void {
    this.img_kuang.source = ResNameUtil.getChatFrame(this.data.cfg.id);
    mark(this, this.data);
  }
}
