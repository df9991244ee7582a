import { fill, lanTxt, netSender } from '#pub';
import { Surprise } from '#core/util/Surprise';
import { View } from '#core/views/View';
import { BannerQueue } from './BannerQueue.ts';
import { type Proposal, wedModel } from './WedModel.ts';

const [REFUSED, ACCEPTED] = [0, 1];

/** A proposal to the player. */
export class MakeMargeTipsView extends View('MakeMargeTipsSkin') {
  private proposal: Proposal | null = null;
  private readonly arrival = new Surprise();

  override onOpen(proposal?: Proposal): void {
    this.arrival.happens();
    this.btnAgree.clk(() => this.reply(ACCEPTED), this);
    for (const refusal of [this.lblNo, this.btnClose]) refusal.clk(() => this.reply(REFUSED), this);
    this.lblNo.textFlow = lanTxt.k_1246;
    if (proposal) this.setData(proposal);
  }
  setData(proposal: Proposal): void {
    this.proposal = proposal;
    this.lblDes.textFlow = fill(lanTxt.k_1228, proposal.targetName);
  }

  private reply(answer: number): void {
    if (this.arrival.isFresh) return;
    // While the banner fades out, the proposal has already been refused by itself.
    if (this.proposal && wedModel.popTargeInfo === this.proposal)
      netSender.c_8509(this.proposal.target, answer);
    wedModel.popTargeInfo = null;
    this.close();
  }
}

/** The queue of proposals. A proposal that the player doesn't answer in time is refused. */
export class MakeMargeView extends BannerQueue<Proposal> {
  protected readonly Banner = MakeMargeTipsView;
  protected readonly time = 10_000;

  override onOpen(proposal: Proposal): void {
    // After a reconnection the server repeats the proposals that it has no answer to.
    const shown = this.numChildren ? wedModel.popTargeInfo : null;
    if ([shown, ...this.waiting].some((known) => known?.target === proposal.target)) return;
    super.onOpen(proposal);
  }
  protected override began(proposal: Proposal): void {
    wedModel.popTargeInfo = proposal;
  }
  protected override expired(proposal: Proposal): void {
    if (wedModel.popTargeInfo !== proposal) return;
    netSender.c_8509(proposal.target, REFUSED);
    wedModel.popTargeInfo = null;
  }
}
