import { observer, type GameVars } from '#pub';
import { afterEach, expect, test, vi } from 'vitest';
import { useGame } from '#test/game';
import { BUTTON_ADD, BUTTON_REMOVE } from '#core/mainScreen/buttons';
import { MAIN_VIEW_READY } from '#core/events';
import { PltModule, pltRelateModel } from './PltRelatedModel.ts';

const game = useGame(import.meta.dirname);
const model = pltRelateModel!;

const vars = js_gameVars;
afterEach(() => void (globalThis.js_gameVars = vars));

interface Page {
  plt: { platform: { call(name: string, ...args: unknown[]): unknown } };
}
/** The game runs on a channel whose adapter has these members. */
function onChannel(members: Record<string, unknown>, settings: GameVars = {}): void {
  const { platform } = (globalThis as unknown as Page).plt;
  vi.spyOn(platform, 'call').mockImplementation((name, ...args) => {
    const member = members[name];
    return typeof member === 'function' ? (member as (...args: unknown[]) => unknown)(...args) : member;
  });
  globalThis.js_gameVars = { ...js_gameVars, channel: `local${String(members['pid'])}`, ...settings };
}

/** The modules whose buttons show, from the moment that the main view is there. */
function buttons(): ReadonlySet<number> {
  const shown = new Set<number>();
  observer.on(BUTTON_ADD, (id: number) => shown.add(id), game);
  observer.on(BUTTON_REMOVE, (id: number) => shown.delete(id), game);
  observer.post(MAIN_VIEW_READY);
  return shown;
}

const offers = { getHasGuanZhu: true, getHasShare: true, getHasSVIP: true, getHasUserMove: true };

test('grouped modules share a button, and an account is bound before anything is bookmarked', () => {
  onChannel({ pid: 16, ...offers }, { channel: '' });
  const shown = buttons();
  const ownButtons = () => [PltModule.group, PltModule.bind, PltModule.bookmark].map((id) => shown.has(id));
  expect(ownButtons()).toEqual([true, true, false]);
  expect(model.showModuleIds).toContain(PltModule.members);
  expect(model.showModuleIds).not.toContain(PltModule.phone);

  game.player.send(8305, { info: { id: PltModule.bind, status: 2 } });
  expect(ownButtons()).toEqual([true, false, true]);
});
