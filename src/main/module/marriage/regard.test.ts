/*
 * Drives the marriage popups by taps and checks what reaches the models and labels: the regard
 * gift, roses given and answered, the partner's name in a record, and the refusal when no rose is
 * left.
 */
import { expect, test } from 'vitest';
import { roleOf } from '#host/server/login';
import { personOf } from '#host/world/people';
import { lanTxt, netSender } from '#pub';
import { useGame } from '#test/game';
import { guest } from '#test/guest';
import { itemModel } from '#core/items/ItemModel';
import { ui } from '#core/views/UIMgr';
import { marriageRechargeModel } from './MarriageRechargeModel.ts';
import { MarriageRecordView } from './MarriageRecordView.ts';
import { MarriageRegardView } from './MarriageRegardView.ts';
import { MarriageSendChangeView } from './MarriageSendChangeView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
const ROSE = 1210;

test('the gift of regard comes once a day, roses go to the partner, who sends one back', () => {
  const view = ui.popup(MarriageRegardView);
  // Later counts are differences from this one: 5 from the gift, 5 - 3 = 2 after giving, then 2 +
  // 1 = 3 once the partner answers.
  const before = itemModel.getCountById(ROSE);
  game.tap(view.btnGet);
  expect([itemModel.getCountById(ROSE) - before, view.btnGet.visible, view.imgGet.visible]).toEqual([
    5,
    false,
    true,
  ]);
  game.tap(view.btn);
  const give = ui.getViewByName(MarriageSendChangeView)!;
  give.numChoose.curVal = 3;
  game.tap(give.btnUse);
  expect(itemModel.getCountById(ROSE) - before).toBe(2);
  // The partner's rose is not there right after giving, so the game has to run on before the count
  // can rise.
  game.frames(4000);
  expect(itemModel.getCountById(ROSE) - before).toBe(3);
  expect(view.lblCount.text).toBe('63/99');
  // The newest record comes first: the rose received is at 0, the earlier giving, of type 0, at 1.
  const [received, given] = [0, 1].map((i) => marriageRechargeModel.records[i]!.type);
  expect([received !== 0, given]).toEqual([true, 0]);
  const { lblGetNum, lblSendNum, grpNo } = ui.popup(MarriageRecordView);
  expect([lblGetNum.text, lblSendNum.text, grpNo.visible]).toEqual(['3朵', '4朵', false]);
});

test('the record of a rose names the partner as he is called now', () => {
  const bo = guest('Bo', 100).player;
  roleOf(game.player).partner = personOf(bo);
  roleOf(bo).name = 'Bob';
  // The rename precedes this request, so the check fails if a record keeps the old name.
  netSender.c_8576(1);
  expect(marriageRechargeModel.records[0]!.name).toBe('Bob');
});

test('without a rose there is nothing to give', () => {
  const view = ui.popup(MarriageRegardView);
  game.player.send(1112, { itemDataInfo: [{ itemId: ROSE, count: 0, lastUseTime: 0 }] });
  game.tap(view.btn);
  expect([game.toasts, ui.getViewByName(MarriageSendChangeView)?.stage ?? null]).toEqual([
    [lanTxt.k_2340],
    null,
  ]);
});
