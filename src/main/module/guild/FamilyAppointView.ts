/*
 * Offers the posts a guild member could change to and sends the chosen one. Boxes and posts share
 * one index: box `i` stands for `posts[i]`, in the labels, in the room check and on confirming.
 */
import { fill, lanTxt, netSender } from '#pub';
import type { FamilyMember } from '#protocol/guild';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { familyModel, type OfferVo } from './FamilyModel.ts';
import { oneChoice } from './oneChoice.ts';

/** Row of a post that no member can be appointed to. */
const UNAVAILABLE_POST = 6;

function hasRoom({ count, hascount }: OfferVo): boolean {
  // A `count` of 0 means no limit. With a limit of 2, one holder leaves room, while two bring up
  // the message and refuse the choice.
  if (!count || hascount < count) return true;
  ui.showMsg(lanTxt.k_2768);
  return false;
}

/** Gives a member another post. */
export class FamilyAppointView extends View('FamilyAppointSkin') {
  override onOpen(member: FamilyMember): void {
    const boxes = [this.select1, this.select2, this.select3, this.select4];
    const present = familyModel.getOfferId(member.offer);
    // The member's present post is left out, since choosing it would change nothing.
    const posts = familyModel.getSetOfferVos().filter(({ id }) => id !== present && id !== UNAVAILABLE_POST);
    this.view.title = lanTxt.k_2764;
    this.lblApp.textFlow = fill(lanTxt.k_68, member.name);
    boxes.forEach((box, i) => {
      // Boxes beyond the last post get an empty label.
      const { name = '', hascount, count } = posts[i] ?? {};
      box.label = count ? `${name}(${hascount}/${count})` : name;
    });
    const choice = oneChoice(boxes, posts.length, this, (i) => hasRoom(posts[i]!));
    // `choice()` is read at the tap, so the latest selection counts.
    this.btnSure.clk(() => this.appoint(member, posts[choice()]), this);
  }

  private appoint(member: FamilyMember, post: OfferVo | undefined): void {
    // Without a chosen post nothing is sent and the view just closes.
    if (post) netSender.c_3216(member.id, post.id);
    this.close();
  }
}
