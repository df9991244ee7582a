/*
 * Checks two views that must go away by themselves: the banner of the formation in battle and the
 * preview of an effect. Each test looks once while the view is up and once well after its time.
 */
import { expect, test } from 'vitest';
import { setEffects } from '#test/effects';
import { useField } from '#test/field';
import { useGame } from '#test/game';
import { MovieClip } from '#pub';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { ui } from '#core/views/UIMgr';
import { map } from '#scene/world';
import { FaZhenNameShowView } from './FaZhenNameShowView.ts';
import { PreSkillFullScreenView } from './PreSkillFullScreenView.ts';

/**
 * The profile has formation 3 in battle. Name pictures are numbered one below the id, hence
 * `fa_txt_2_png`.
 */
const game = useGame(import.meta.dirname, { profile: 'late' });
useField();

test('the formation in battle tells its name for a moment when a field is entered', () => {
  map.units.createLeader();
  userModel.playsType = Play.stage;
  game.frames(100);
  const banner = ui.getViewByName(FaZhenNameShowView)!;
  expect([!!banner.stage, banner.img_name.source]).toEqual([true, 'fa_txt_2_png']);
  // The ground clip's tween takes 400 + 1000 + 400 = 1800, and its end closes the banner.
  game.frames(2500);
  expect(banner.stage).toBeFalsy();
});

test('the preview draws its effect beside the copy of the hero, and closes after it', () => {
  map.units.createLeader();
  setEffects({ 94: [{ layer: 3, disInfo: { data: '9002', loop: 0 }, endType: 2, endParam: '1800' }] });
  const preview = ui.popup(PreSkillFullScreenView, { params: [94] });
  game.frames(300);
  expect(preview.group_role.children.some((child) => child instanceof MovieClip)).toBe(true);
  game.frames(5000);
  expect(preview.stage).toBeFalsy();
});
