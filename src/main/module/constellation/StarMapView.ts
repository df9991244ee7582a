/*
 * Draws one constellation of the star map and lets the player page through the others or light the
 * next star. A tap on the button sends the request; the view redraws when the model posts
 * `CONSTELLATION_CHANGED`. `draw` fills the parts that depend on the next star, while `showSky`
 * fills those of the constellation on view and is the place where `at` changes.
 */
import { ColorRect, Img } from '#engine';
import { ColorUtil, fill, lanTxt, MovieClip, observer, purchase } from '#pub';
import { PropUtil } from '#core/player/PropUtil';
import { ComUtil } from '#core/util/ComUtil';
import { View } from '#core/views/View';
import { CONSTELLATION_RED, constellationModel } from './ConstellationModel.ts';
import { CONSTELLATION_CHANGED } from './events.ts';
import type { StarMapRow } from './tables.ts';

const STAR = 44;
const LINE = { width: 3, lit: 0xffde87, dark: 0x6a6496 };

function starAt(star: StarMapRow): Img {
  const filters = constellationModel.isLit(star) ? null : ColorUtil.FILTER_GRAY;
  // A row's x and y mark the centre of the star, so half of its size comes off: x = 100 puts the
  // left edge at 78.
  const place = { x: star.x - STAR / 2, y: star.y - STAR / 2, width: STAR, height: STAR };
  return Object.assign(new Img('xz_icn_star_png'), place, { filters });
}

/**
 * The line is a flat rectangle turned about its start: from (0, 0) to (30, 40) it is 50 long and
 * turned by about 53 degrees. Its colour depends on the star at its end.
 */
function lineBetween(from: StarMapRow, to: StarMapRow): ColorRect {
  const [across, down] = [to.x - from.x, to.y - from.y];
  return Object.assign(new ColorRect(constellationModel.isLit(to) ? LINE.lit : LINE.dark), {
    x: from.x,
    y: from.y,
    width: Math.hypot(across, down),
    height: LINE.width,
    rotation: (Math.atan2(down, across) * 180) / Math.PI,
  });
}

/** One constellation at a time, and the star that is lit next. */
export class StarMapView extends View('StarMapSkin') {
  /** The constellation that is shown, by its place in the table. */
  private at = 0;

  override onOpen(): void {
    this.btnUp.clk(this.light, this);
    this.btnLeft.clk(() => this.showSky(this.at - 1), this);
    this.btnRight.clk(() => this.showSky(this.at + 1), this);
    this.bindRedCtrl(CONSTELLATION_RED.map, { ctrl: this.btnUp, eff: true });
    observer.on(CONSTELLATION_CHANGED, this.lit, this);
    this.draw();
    this.showNext();
  }

  private lit(hasGrown: boolean): void {
    this.draw();
    // A message without growth keeps the constellation that the player has paged to; growth moves
    // on to that of the next star.
    if (!hasGrown) return this.showSky(this.at);
    this.showNext();
    MovieClip.playViewMc({ contianer: this, playTp: 'cs_dltitle' });
  }

  private draw(): void {
    const { nextStar } = constellationModel;
    this.combatView.setCombat(PropUtil.getCombat(constellationModel.getStarMapAllProps()));
    this.grpNext.visible = !!nextStar;
    this.maxView.visible = !nextStar;
    this.lstPro.setDataArr(PropUtil.getPropVos(nextStar?.prop));
    this.costItem.setData(nextStar?.cost);
  }
  /** The constellation of the next star. */
  private showNext(): void {
    const { nextStar, places } = constellationModel;
    this.showSky(nextStar ? places.findIndex(({ starId }) => starId === nextStar.starId) : places.length - 1);
  }

  private showSky(at: number): void {
    const { nextStar, places } = constellationModel;
    const { grpStars, grpMark } = this;
    const place = places[at];
    // An index outside the table leaves the view and `at` as they were.
    if (!place) return;
    const stars = constellationModel.starsOf(place.starId);
    const lit = stars.filter((star) => constellationModel.isLit(star)).length;
    this.at = at;
    this.btnLeft.visible = at > 0;
    this.btnRight.visible = at < places.length - 1;
    this.imgIcon.source = `${place.icon}_png`;
    this.lblName.textFlow = fill(lanTxt.constellationLit, place.name, lit, stars.length);
    grpStars.removeChildren();
    // `slice(1)` shifts the index by one, so `stars[i]` is the star before `star`: six stars give
    // five lines. The lines go in before the stars, which therefore lie on top.
    stars.slice(1).forEach((star, i) => grpStars.addChild(lineBetween(stars[i]!, star)));
    for (const star of stars) grpStars.addChild(starAt(star));
    const isHere = nextStar?.starId === place.starId;
    MovieClip.addDisplayMc(grpMark, { url: 'main_btn1', pos: { x: 0, y: 0 } }, isHere);
    if (isHere) Object.assign(grpMark, { x: nextStar.x, y: nextStar.y });
  }

  private light(): void {
    if (ComUtil.checkItemIsEnough(constellationModel.nextStar?.cost)) purchase(15101).c_15102();
  }
}
