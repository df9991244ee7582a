/*
 * Writes all indexes; if `generate` throws, the process fails.
 */
import { generate } from './gen/index.ts';

generate();
