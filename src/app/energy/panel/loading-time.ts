import { DestroyRef, inject } from '@angular/core';

const [STARTED, READY, MEASURE] = ['vlyGraphStarted', 'vlyGraphReady', 'vlyLoadingTime'];

/** Starts the clock; the function stops it and gives the seconds. The marks go with the caller's injection context. */
export function startLoadingTime(): () => number {
  performance.mark(STARTED);
  inject(DestroyRef).onDestroy(() => {
    performance.clearMeasures(MEASURE);
    for (const mark of [STARTED, READY]) performance.clearMarks(mark);
  });
  return () => {
    performance.mark(READY);
    return performance.measure(MEASURE, STARTED, READY).duration / 1000;
  };
}
