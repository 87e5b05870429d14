import { MonoTypeOperatorFunction } from 'rxjs';
import { whenNotFound } from './has-status';

/**
 * For the removal of something. What is not there any more needs no removal: somebody else was faster, or an earlier
 * attempt has succeeded and its answer was lost.
 */
export const unlessGone = (): MonoTypeOperatorFunction<unknown> => whenNotFound(null);
