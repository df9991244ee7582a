/*
 * Tests whom the bus calls, how often and with what, also when listeners change during a post. The
 * tests build their own buses, so no listeners carry over and the client's shared `observer` isn't
 * touched. The fault reporter is shared, though, so the test that swaps it puts the old one back.
 */
import { dropOwner, newOwnerInfo, setReporter } from '#engine';
import { expect, test, vi } from 'vitest';
import { Observer } from './Observer.ts';

test('a listener is known by event, function and owner, and gets the posted arguments', () => {
  const bus = new Observer();
  const seen: unknown[][] = [];
  const [one, two] = [{ name: 'one' }, { name: 'two' }];
  function listen(this: { name: string }, ...args: unknown[]) {
    seen.push([this.name, ...args]);
  }
  bus.on(10, listen, one);
  // Same event, function and owner: this adds nothing, so 'one' is called once per post.
  bus.on(10, listen, one);
  // `callNow` runs the function here without arguments, hence the bare ['two'] at the front.
  bus.on(10, listen, two, true);
  // A different owner means a different listener, so nothing is removed.
  bus.off(10, listen, {});
  bus.post(10, 1, 'a');
  expect(seen).toEqual([['two'], ['one', 1, 'a'], ['two', 1, 'a']]);
});

test('a once listener that posts its own event again is not called twice', () => {
  const bus = new Observer();
  // The inner post would recurse without end if the listener still counted during its own call.
  const listen = vi.fn(() => bus.post('plt_2'));
  bus.once('plt_2', listen);
  bus.post('plt_2');
  bus.post('plt_2');
  expect(listen).toHaveBeenCalledOnce();
  expect(bus.listenerCount).toBe(0);
});

test('listeners may come and go, and fail, while an event is posted', () => {
  const bus = new Observer();
  const seen: string[] = [];
  const listener = (name: string, act?: () => void) => () => {
    seen.push(name);
    act?.();
  };
  const gone = listener('gone');
  const late = listener('late');
  const fault = vi.fn();
  const old = setReporter(fault);
  bus.on(
    1,
    listener('first', () => {
      // 'gone' is removed before its turn and skipped; 'late' joins during the walk and isn't
      // called in this post.
      bus.off(1, gone);
      bus.on(1, late);
      // The fault goes to the reporter, and the walk still reaches 'last'.
      throw new Error('fault');
    }),
  );
  bus.on(1, gone);
  bus.on(1, listener('last'));
  bus.post(1);
  setReporter(old);
  expect(seen).toEqual(['first', 'last']);
  expect(fault).toHaveBeenCalledOnce();
});

test('what a view listens to ends when it leaves the stage, on every bus', () => {
  const view = { evtObInfo: newOwnerInfo() };
  const buses = [new Observer(), new Observer()];
  const listen = vi.fn();
  for (const bus of buses) {
    bus.on(57, listen, view);
    bus.once(58, listen, view);
  }
  // One call has to clear both buses, as `on` and `once` note each bus with the owner.
  dropOwner(view);
  for (const bus of buses) bus.post(57);
  expect(listen).not.toHaveBeenCalled();
  // Leaving isn't final: the same view can listen again.
  buses[0]!.on(57, listen, view);
  buses[0]!.post(57);
  expect(listen).toHaveBeenCalledOnce();
});
