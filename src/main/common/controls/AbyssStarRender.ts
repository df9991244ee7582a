import { BaseRender } from '#core/views/BaseRender';

/** A lit star as a list row. Lists of it show a number of stars by having that many rows. */
export class AbyssStarRender extends BaseRender {
  override getCurrentState(): string {
    return 'light';
  }
}
