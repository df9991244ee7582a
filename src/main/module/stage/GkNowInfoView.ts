/*
 * Fills one window in two ways: with a chapter's story, stages, hourly gold and link to its
 * chronicle, or with fixed texts for the main city. `onOpen` picks the way by whether it has a
 * chapter row, and both ways set `txtPass`, whose background is settled afterwards. From here the
 * player can go on to the chronicle or travel to the city.
 */
import { Module } from '#core/jumps/modules';
import { lanTxt, netSender, StringUtil } from '#pub';
import { ModuleOpenUtil } from '#core/conditions/ModuleOpenUtil';
import { Play } from '#core/play/playTypes';
import { userModel } from '#core/player/UserModel';
import { config } from '#core/tables/config';
import { ui } from '#core/views/UIMgr';
import { View } from '#core/views/View';
import { openChronicle } from './chronicleLink.ts';
import { portModel } from './PortModel.ts';
import type { ChapterRow } from './tables.ts';

/** Describes a chapter, or the main city. */
export class GkNowInfoView extends View('GkNowInfoSkin') {
  override onOpen(isCity = false, chapterId: number = portModel.chapterId): void {
    // A chapter id that is not in the table also leaves `row` undefined and so shows the city.
    const row = isCity ? undefined : config.chapter?.get(chapterId);
    this.btnClose.clk(() => this.close(), this);
    this.btnCity.clk(this.gotoCity, this);
    this.btnCity.visible = !row;
    this.grpName.visible = this.grpName.inLayout = !!row;
    if (row) this.showChapter(row);
    else this.showCity();
    // Has to follow both branches, since it depends on the text that they set.
    this.imgPassDi.visible = !!this.txtPass.text;
  }

  private showCity(): void {
    this.img_map.source = 'gqzj_map_00_jpg';
    this.imgBg.source = 'sjdt_bg_myns09_png';
    this.txtMapName.text = lanTxt.k_1902;
    this.txtStory.text = lanTxt.stageCityStory;
    this.txtInfo.text = this.txtMinMax.text = this.txtPass.text = '';
    this.grpdd.visible = false;
  }

  private showChapter(row: ChapterRow): void {
    const { id, name, chapter, groupId, godShow, mapShow, baseReward, des } = row;
    const chronicle = groupId > 0 ? config.jigsaw?.getCfgByProp('group', groupId)?.name : '';
    // Just the first entry is shown. If the list is empty, `gold` is undefined and the whole group
    // is hidden.
    const [gold] = baseReward;
    this.imgBg.source = `${godShow}_png`;
    this.img_map.source = `${mapShow}_jpg`;
    this.txtMapName.text = name;
    this.txtChapter.text = id;
    this.txtStory.text = StringUtil.getLineBreakStr(des);
    this.txtInfo.text = chronicle ? StringUtil.substitute(lanTxt.k_1895, chronicle) : '';
    this.txtMinMax.text = StringUtil.substitute(lanTxt.k_1679, ...chapter);
    this.txtGold.text = gold ? StringUtil.substitute(lanTxt.k_1683, `+${gold.value}`) : '';
    this.grpdd.visible = !!gold;
    const isPresent = id === portModel.chapterId;
    this.txtPass.text = isPresent ? StringUtil.substitute(lanTxt.k_1681, portModel.curWavePass) : '';
    this.imgBg.clk(() => this.showChronicle(row), this);
  }

  private showChronicle({ id, groupId }: ChapterRow): void {
    // Chapters beyond the present one answer with a message. A reached chapter with group 0 does
    // nothing. The window closes only if the chronicle opened and the window is still on the
    // stage, as opening may already have removed it.
    if (portModel.chapterId < id) ui.showMsg(lanTxt.k_1914);
    else if (groupId && openChronicle(groupId) && this.stage) this.close();
  }

  private gotoCity(): void {
    // Checked before anything closes, so a player who may not enter the city yet keeps the windows
    // open.
    if (!ModuleOpenUtil.checkModuleOpenById(Module.city, true)) return;
    this.close();
    ui.closeAllModule();
    // A player who is already in the city needs no request; closing the windows is enough.
    if (userModel.playsType !== Play.city) netSender.c_1051(Play.city);
  }
}
