import { BaseRender } from '#core/views/BaseRender';

/** A lit star: the rows of lists that only show how many there are. */
export class AbyssStarRender extends BaseRender {
  override getCurrentState(): string {
    return 'light';
  }
}
