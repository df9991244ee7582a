import { questions } from '#core/questions';
import type { ChatInfo, ChatMsg } from '#protocol/chat';

/** How the player looks to the others in the chat. */
export type ChatLook = Pick<ChatInfo, 'head' | 'headFrame' | 'chatFrame'>;
/** A player's partner, as his lines show him. */
export type Partner = Pick<
  ChatInfo,
  'blueDiamondInfo' | 'channelId' | 'familyOrder' | 'sex' | 'vipLv' | 'vipCard'
> &
  ChatLook & { readonly name: string; readonly level: number };

/** What the chat wants to know of features, with the answer that holds while they are missing. */
export const chatAsks = {
  look: (): ChatLook => ({ head: 6, headFrame: 0, chatFrame: 0 }),
  /** The card that the player holds, 0 for none. */
  vipCard: (): number => 0,
  partner: (): Partner | null => null,
  /** The player's post in his guild, 0 without one. */
  guildPost: (): number => 0,
  inGuild: (): boolean => false,
  guildPostName: (post: number): string => ({ 4: '副会长', 5: '会长' })[post] ?? '',
  /** The room of the team across servers: its calls are for those in it. */
  teamRoom: (): { readonly fightIndex: number; readonly roomId: number } => ({ fightIndex: 0, roomId: 0 }),
  /** Lines that only guests of a wedding see. */
  isHidden: (_line: ChatMsg): boolean => false,
  /** How many players can be blocked. */
  mostBlocked: (): number => 50,
  testPay: (): void => {},
};

/** For features: `answerChat({ inGuild: () => familyModel.id > 0 })`. */
export const answerChat = questions('chat', chatAsks);
