import { QufuComponent } from '../frame/QufuComponent.ts';

/** A scene of the story: when it is over it goes, and the story goes on. */
export class JQSceneView extends QufuComponent {
  protected done?: () => void;

  protected end(): void {
    this.close();
    this.done?.();
  }
}
