import { QufuComponent } from '../frame/QufuComponent.ts';

/** The base of the story's scenes. When a scene ends, it closes and the story goes on. */
export class JQSceneView extends QufuComponent {
  protected done?: () => void;

  protected end(): void {
    this.close();
    this.done?.();
  }
}
