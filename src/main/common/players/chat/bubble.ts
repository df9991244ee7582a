import type { Group, Img, Label } from '#engine';
import { ResNameUtil } from '#core/items/ResNameUtil';

/** How a text stands in its bubble: the plain one, and those that players choose. */
const plain = { grid: [24, 30, 49, 27], top: 34, left: 22, minW: 95, w: 45, minH: 75, h: 68 } as const;
const chosen = { grid: [45, 39, 1, 1], top: 30, left: 32, minW: 85, w: 64, minH: 93, h: 60 } as const;
const FACE = { side: 15, room: 105, own: 100 } as const;

/** The parts of a row that shows what somebody said. */
interface SpokenLine {
  readonly group_role: Group;
  readonly group_name: Group;
  readonly group_msg: Group;
  readonly img_bg: Img;
  readonly lbl_content: Label;
}
interface BubbleOptions {
  /** The player's own lines stand at the right. */
  readonly isOwn: boolean;
  /** The bubble that the speaker has chosen. */
  readonly chatFrame?: number;
  /** From this width on the text breaks into lines. */
  readonly widest?: number;
}

/** Fits the bubble to its text, puts head, name and bubble on the speaker's side, and gives the row's height. */
export function layOutBubble(
  line: SpokenLine,
  { isOwn, chatFrame = 0, widest = 400 }: BubbleOptions,
): number {
  const { lbl_content, img_bg, group_msg, group_name, group_role } = line;
  const look = chatFrame ? chosen : plain;
  lbl_content.width = lbl_content.height = NaN;
  if (lbl_content.measuredWidth > widest) lbl_content.width = widest;
  const { width: textWidth, height: textHeight, size } = lbl_content;
  const width = Math.max(look.minW, textWidth + look.w);
  img_bg.source = ResNameUtil.getChatFrame(chatFrame);
  img_bg.grid = look.grid;
  img_bg.width = width;
  img_bg.height = Math.max(look.minH, Math.max(size, textHeight) + look.h);
  lbl_content.x = width === look.minW ? (width - textWidth) / 2 : look.left;
  lbl_content.y = look.top;

  group_role.left = isOwn ? NaN : FACE.side;
  group_role.right = isOwn ? FACE.side : NaN;
  group_name.left = isOwn ? NaN : FACE.room;
  group_name.right = isOwn ? FACE.own : NaN;
  group_msg.left = isOwn ? NaN : FACE.room - 8;
  group_msg.right = isOwn ? FACE.own - 3 : NaN;
  group_msg.width = width;
  return group_msg.y + img_bg.y + img_bg.height;
}
