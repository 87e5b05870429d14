export const prefersLessMotion = (): boolean => window.matchMedia('(prefers-reduced-motion: reduce)').matches;

/** Whether the frame shows the element gone or moved out, not in its place. */
const isAway = ({ opacity, transform }: Keyframe): boolean => opacity === 0 || (!!transform && transform !== 'none');

export interface AnimationHandle {
  /** Calls back once, when the animation has ended. */
  onDone(callback: () => void): void;
  cancel(): void;
}

/**
 * Animates an element. The end is counted by a timer, because a page in the background draws no frames and would never
 * report it. Who asked for less motion sees a short fade.
 */
export function playAnimation(
  element: Element,
  keyframes: Keyframe[],
  options: { duration: number; delay?: number; easing?: string },
): AnimationHandle {
  const callbacks: (() => void)[] = [];
  let isDone = false;
  let animation: Animation | undefined;
  let duration = options.duration + (options.delay ?? 0);
  if (typeof element.animate !== 'function') duration = 0;
  else if (prefersLessMotion()) {
    duration = 150;
    animation = element.animate({ opacity: isAway(keyframes[0]) ? [0, 1] : [1, 0] }, { duration, fill: 'both' });
  } else {
    animation = element.animate(keyframes, { easing: 'ease-in-out', fill: 'both', ...options });
  }
  const timer = setTimeout(() => {
    isDone = true;
    for (const callback of callbacks) callback();
    animation?.cancel();
  }, duration);
  return {
    onDone: (callback) => (isDone ? callback() : void callbacks.push(callback)),
    cancel: () => {
      clearTimeout(timer);
      animation?.cancel();
    },
  };
}
