import { Signal, afterNextRender, computed, signal } from '@angular/core';

/**
 * The block behind the chosen one of several equal columns. Bind it to an element of the class `sliding-highlight`
 * that lies in the same box as the columns. It moves by its own width, so it fits at every size without measuring.
 */
export function slidingHighlight(index: Signal<number>, count: Signal<number>) {
  const isPlaced = signal(false);
  // The first placement is no movement.
  afterNextRender(() => setTimeout(() => isPlaced.set(true)));
  return {
    /** In per cent of the row. */
    width: computed(() => 100 / Math.max(1, count())),
    transform: computed(() => `translateX(${100 * index()}%)`),
    /** Bind to the class `is-placed`: only then the block glides. */
    isPlaced: isPlaced.asReadonly(),
  };
}
