/*
 * Drives the showcase, gathering and robbery views through the UI manager on one shared stage,
 * with a few table rows set up once for all tests. Frames are advanced by hand with run, so
 * closing delays pass without waiting. Sending and linking are replaced by spies whose recorded
 * arguments are compared, while reqCollected is watched but still runs.
 */
import { Stage, stepFrame } from '#engine';
import { app, fillTexts, lanTxt, netSender, observer } from '#pub';
import { afterAll, afterEach, beforeAll, expect, test, vi } from 'vitest';
import { texts } from '#host/content/texts/main';
import { setConfig } from '#core/tables/config';
import { linkModel } from '#core/jumps/LinkModel';
import { svrTmModel } from '#core/time/SvrTmModel';
import { ui } from '#core/views/UIMgr';
import { userModel } from '#core/player/UserModel';
import '../controls/ScaleButton.ts';
import '../cells/GridTipsItemView.ts';
import { AlertBigImgView } from './AlertBigImgView.ts';
import { gathering, GatherView } from '../battle/GatherView.ts';
import { type RobNotice, RevengeTipsView } from '../notices/RevengeTipsView.ts';
import { ShowKind } from './showcases.ts';

/**
 * A copy, because fillTexts writes into lanTxt itself; afterAll puts these texts back.
 */
const before = { ...lanTxt };
const stage = new Stage();
beforeAll(() => {
  fillTexts(lanTxt, texts);
  // There is no goddess table, so the goddess showcase falls back to an empty row and opens
  // without a name.
  const tables = {
    item: [{ id: 7, name: '灵石', quality: 2, itemType: 2, icon: '' }],
    sysMSG: [{ id: 61001, type: 1, des: '{0}抢走了你的货物' }],
    title: [{ id: 3, itemId: 7, showRes: 'title_3', name: '晨星' }],
    fashion: [{ id: 5, type: 1, showRes: 10008, name: '星海礼装' }],
  };
  setConfig({ tables } as never);
  app.start(stage);
  ui.start(stage);
});
afterEach(() => {
  ui.closeAllPopup();
  vi.restoreAllMocks();
});
afterAll(() => fillTexts(lanTxt, before));

/**
 * Splits the time into frames of at most 50 ms, the remainder last: run(120) steps 50, 50 and 20.
 */
const run = (ms: number): void => {
  for (; ms > 0; ms -= 50) stepFrame(Math.min(ms, 50));
};
const shown = () => ui.getViewByName(AlertBigImgView)!;

test('the button of a new title puts it on; that of a new fashion leads to where it is worn', () => {
  const wear = vi.spyOn(netSender, 'c_1604').mockReturnValue();
  const link = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  AlertBigImgView.show(ShowKind.title, { data: 3 });
  expect(shown().lblName.text).toBe('晨星');
  shown().btnGo.post('touchTap');
  AlertBigImgView.show(ShowKind.fashion, { data: { fashionId: 5 } });
  shown().btnGo.post('touchTap');
  // The title sends its id 3 and opens no module; the fashion, of type 1, links to module 9. No
  // popups left means that both taps also closed the view.
  expect([wear.mock.calls, link.mock.calls, ui.popups]).toEqual([[[3]], [[9]], []]);
});

test('a tap beside what is shown closes it, one on it does not, and it goes after ten seconds', () => {
  AlertBigImgView.show(ShowKind.goddess, { data: 1 });
  run(500);
  stage.touch.tap(320, 500);
  expect(ui.popups).toHaveLength(1);
  stage.touch.tap(20, 500);
  expect(ui.popups).toEqual([]);
  AlertBigImgView.show(ShowKind.goddess, { data: 1 });
  // 9900 ms is just short of the ten seconds, and the next 200 ms pass them.
  run(9900);
  expect(ui.popups).toHaveLength(1);
  run(200);
  expect(ui.popups).toEqual([]);
});

test.each([
  ['late', -5000, 1000],
  ['usual', 2000, 3000],
])('a %s gathering ends with one request, a second after its time', (_, left, ms) => {
  // With 2000 ms left the request is due at 3000 ms; a time already 5000 ms past counts as zero,
  // so it is due at 1000 ms. Progress is 180 halfway in both cases.
  const collected = vi.spyOn(gathering, 'reqCollected');
  const view = ui.addTo(GatherView, { params: ['77', svrTmModel.serverTime + left] }, 4);
  run(ms / 2);
  expect(Math.round(view.progress)).toBe(180);
  expect(collected).not.toHaveBeenCalled();
  run(ms / 2 + 50);
  expect([collected.mock.calls, view.stage]).toEqual([[['77']], null]);
});

test('who is disturbed has gathered nothing', () => {
  const collected = vi.spyOn(gathering, 'reqCollected');
  const view = ui.addTo(GatherView, { params: ['77', svrTmModel.serverTime + 2000] }, 4);
  // Neither a 1 for the own player nor a 0 for somebody else ends the gathering; it takes the own
  // id together with 0.
  observer.post(19, userModel.playerid, 1);
  observer.post(19, 'somebody', 0);
  expect(view.stage).toBe(stage);
  observer.post(19, userModel.playerid, 0);
  // Runs past the 3000 ms at which the request would have been due, to show that closing cancelled
  // it.
  run(4000);
  expect([collected.mock.calls, view.stage]).toEqual([[], null]);
});

test('a robbery tells who it was and what is gone, and leads to where one can strike back', () => {
  const link = vi.spyOn(linkModel, 'doLinkTo').mockReturnValue(true);
  // The two entries of robEquip become two items in the list. The tag in the name must appear as
  // plain text.
  const notice: RobNotice = { type: 2, name: '<u>行者', robEquip: '7:1,7:2' };
  const view = ui.popup(RevengeTipsView, { params: [notice] });
  expect([view.height, view.grp.visible, view.lstItem.itemCount]).toEqual([255, true, 2]);
  expect(view.lblDesc.text).toBe('<u>行者抢走了你的货物');
  view.btnRevenge.post('touchTap');
  expect(link).toHaveBeenCalledWith(51, false, [109]);
  ui.popup(RevengeTipsView, { params: [{ type: 2, name: '暗夜行者' }] });
  expect([view.height, view.grp.visible]).toEqual([173, false]);
});
