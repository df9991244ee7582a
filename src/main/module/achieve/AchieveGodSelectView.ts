import { lanTxt, request } from '#pub';
import { namePicture, pictureOf, Portrait, SHORT_NAMES } from '#common/goddess/portraits';
import { common, config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import type { NewGodRow } from '#scene/unit/rows';
import type { ActiveRewardRow } from './tables.ts';

/** The three goddesses that a newcomer chooses from. */
const OFFERED = 2002;
/** By the head's place. */
const NAMES = Object.values(SHORT_NAMES).map(namePicture);

/** The choice of the goddess that a stage of the points gives. They can be looked at before it is reached. */
export class AchieveGodSelectView extends View('AchieveGodSelectSkin') {
  private readonly heads = [this.god_head0, this.god_head1, this.god_head2];
  private readonly portrait = new Portrait(this.com_god);
  private rows: NewGodRow[] = [];
  private index = 0;

  override onOpen(stage: ActiveRewardRow, reached: boolean): void {
    const ids = common(OFFERED).split(',').slice(0, this.heads.length);
    this.rows = ids.flatMap((id) => config.newGod?.get(id) ?? []);
    this.heads.forEach((head, at) => {
      head.setData(this.rows[at]);
      head.clk(() => this.select(at), this);
    });
    this.img_left.clk(() => this.select(this.index - 1), this);
    this.img_right.clk(() => this.select(this.index + 1), this);
    this.btnActive.clk(() => (reached ? this.choose(stage) : ui.showMsg(lanTxt.k_788)), this);
    this.select(0);
  }

  private select(at: number): void {
    const { rows } = this;
    const index = (this.index = (at + rows.length) % rows.length || 0);
    const row = rows[index];
    this.heads.forEach((head, place) => (head.select = place === index));
    this.imgTro1.source = pictureOf(row?.introduce1);
    this.imgTro2.source = pictureOf(row?.introduce2);
    this.img_name.source = NAMES[index]!;
    this.portrait.show(row?.skeletonRes);
  }

  private choose(stage: ActiveRewardRow): void {
    if (this.rows[this.index]) request(6509).c_6503(stage.id, this.index);
    this.close();
  }

  override destroy(): void {
    this.portrait.clear();
  }
}
