import { expect, test } from 'vitest';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { map } from '#scene/world';
import { FaZhenNameShowView } from './FaZhenNameShowView.ts';

const game = useGame(import.meta.dirname, { profile: 'late' });
useField();

test('the formation in battle tells its name for a moment when a field is entered', () => {
  map.units.createLeader();
  userModel.playsType = Play.stage;
  game.frames(100);
  const banner = ui.getViewByName(FaZhenNameShowView)!;
  expect([!!banner.stage, banner.img_name.source]).toEqual([true, 'fa_txt_2_png']);
  game.frames(2500);
  expect(banner.stage).toBeFalsy();
});
