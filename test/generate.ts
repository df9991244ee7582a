import { generate } from '../tools/gen/index.ts';

/** The generated indexes are made before any test loads them. */
export default function setup(): void {
  generate();
}
