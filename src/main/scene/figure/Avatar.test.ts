/*
 * Plays actions on real figures in a test scene and checks what shows after each frame: the order
 * of the parts, the frame numbers and the effects. Most of it goes through `figure`, which builds
 * a dressed player, `act`, which starts an action once its sheet is there, and `shown`, which
 * records the frames that follow.
 */
import { expect, test, vi } from 'vitest';
import { FRAME, useScene } from '#test/scene';
import { Goddess } from '../unit/Goddess.ts';
import { Player } from '../unit/Player.ts';
import { map } from '../world.ts';
import { ACTION_ENDED, type Avatar } from './Avatar.ts';

const scene = useScene();

/** A figure with weapon and wings on the map, its sheets loaded. */
async function figure(): Promise<Avatar> {
  scene.enter();
  const avatarInfo = { bodyResId: 1, weaponResId: 2001, wingResId: 3001 };
  const player = Player.create({ avatarInfo, basicInfo: { id: 5, hp: 1, maxhp: 1 } });
  map.units.addMapObj(player);
  const { avatar } = player;
  await vi.waitFor(() => expect(avatar.wingPart!.maxFrame).toBe(8));
  return avatar;
}
/** Begins an action and waits for its sheets. */
async function act(avatar: Avatar, action: string): Promise<void> {
  avatar.changeAct(action);
  await vi.waitFor(() => expect(avatar.bodyPart!.maxFrame).toBe(8));
}
/** The parts from the back. */
const order = ({ bodyPart, weaponPart, wingPart }: Avatar): string =>
  bodyPart!
    .parent!.children.map((part) =>
      part === bodyPart ? 'body' : part === weaponPart ? 'weapon' : part === wingPart && 'wing',
    )
    .join(' ');
/** What the figure shows during this number of frames, each change once. */
function shown(avatar: Avatar, count: number): string {
  // Entries join action and frame, so `act11` is frame 1 of `act1`. A frame that stays for several
  // passes is kept once.
  const seen: string[] = [];
  for (let i = 0; i < count; i++) {
    scene.pass(FRAME);
    const { curFrame } = avatar.bodyPart!;
    const now = `${avatar.curAct}${curFrame}`;
    if (seen.at(-1) !== now) seen.push(now);
  }
  return seen.join(' ');
}

test('a swinging weapon passes behind the body, and wings cover a back', async () => {
  const avatar = await figure();
  expect(order(avatar)).toBe('wing body weapon');
  avatar.changeDir(0);
  expect(order(avatar)).toBe('weapon body wing');
  avatar.changeDir(7);
  expect(order(avatar)).toBe('body weapon wing');
  avatar.changeDir(4);
  await act(avatar, 'act0');
  const orders = Array.from({ length: 4 }, () => {
    scene.pass(FRAME);
    return `${avatar.bodyPart!.curFrame} ${order(avatar)}`;
  });
  // The weapon is behind the body at frame 2 and in front again at frame 3. Which of the four
  // readings shows them is left open.
  expect(orders).toContain('2 weapon body wing');
  expect(orders).toContain('3 wing body weapon');
});

test('an attack ends in standing and tells so, standing never ends, a fallen figure stays down', async () => {
  const avatar = await figure();
  const ended = vi.fn();
  avatar.on(ACTION_ENDED, ended);
  await act(avatar, 'act1');
  // Eight passes show the attack and the ninth changes to standing. The tenth sets frame 1 again,
  // because `changeAct` has already shown it, so `stand1` appears once.
  expect(shown(avatar, 10)).toBe('act11 act12 act13 act14 act15 act16 act17 act18 stand1');
  expect(ended).toHaveBeenCalledOnce();
  expect(shown(avatar, 10)).toContain('stand8 stand1');
  await act(avatar, 'die');
  expect([avatar.weaponPart!.visible, avatar.wingPart!.visible]).toEqual([false, false]);
  // A new record must not bring the weapon back: `updateInfo` leaves `complex` false while the
  // figure is dying.
  avatar.updateInfo(avatar.roleInfo!);
  expect(avatar.weaponPart!.visible).toBe(false);
  expect(shown(avatar, 30)).toMatch(/die8$/);
});

test('an action can be held at a frame, and a part of it repeated', async () => {
  const avatar = await figure();
  await act(avatar, 'act2');
  avatar.pause(true, 3, 500);
  // The hold comes before frame 3 is drawn, so the picture stays at 2 until the 500 ms are over.
  expect(shown(avatar, 4)).toBe('act21 act22');
  expect(shown(avatar, 3)).toContain('act23');
  await act(avatar, 'act0');
  avatar.loopAct('act0', 2, 1, 4);
  // After frame 4 one pass only sets the counter back to 2 and draws nothing. With 11 frames of
  // the action and `stand1`, that makes 13 passes.
  expect(shown(avatar, 13)).toBe('act01 act02 act03 act04 act02 act03 act04 act05 act06 act07 act08 stand1');
});

test('some goddesses lose their standing effect while they attack', () => {
  scene.enter();
  const hero = scene.hero();
  const effects = (id: number): number[] => {
    const goddess = Goddess.create(hero, id);
    const count = () => goddess.upLayer.numChildren + goddess.downLayer.numChildren;
    return ['stand', 'act0', 'move'].map((act) => {
      goddess.changeAct(act);
      return count();
    });
  };
  // One row for each goddess, with columns for standing, attacking and moving. Moving comes last
  // to show that the effect returns after an attack; 82 keeps hers throughout, and 5 has none.
  expect([80, 81, 82, 5].map(effects)).toEqual([
    [1, 0, 1],
    [1, 0, 1],
    [1, 1, 1],
    [0, 0, 0],
  ]);
});
