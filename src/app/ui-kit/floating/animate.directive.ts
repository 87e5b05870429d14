/*
 * Animates elements as they are inserted and removed, either through the directive or through two
 * functions. Both look up a named set of steps, play it between a hidden and a shown state, and
 * tell Angular when it is over.
 */
import { AnimationCallbackEvent, Directive, ElementRef, inject, input } from '@angular/core';
import { playAnimation } from './play-animation';

/** How an element comes and goes. */
export type EnterAndLeave = 'smoothVerticalEnterAndLeave' | 'opacityEnterLeaveAnimation' | 'bannerAnimation';

interface Steps {
  /**
   * Delays and duration are in milliseconds.
   */
  enterDelay: number;
  leaveDelay: number;
  duration: number;
  hidden: Keyframe;
  /**
   * A function, since the shown state may depend on the element's size at that moment.
   */
  shown: (element: HTMLElement) => Keyframe;
}

const ANIMATIONS: Record<EnterAndLeave, Steps> = {
  smoothVerticalEnterAndLeave: {
    enterDelay: 500,
    leaveDelay: 200,
    duration: 300,
    hidden: { height: '0', padding: '0', margin: '0', opacity: 0, overflow: 'hidden' },
    // CSS does not animate towards an automatic height, so the present one is measured in pixels.
    // Leaving takes 200 + 300 = 500 ms, entering 500 + 300 = 800 ms.
    shown: (element) => {
      const { padding, margin } = getComputedStyle(element);
      return { height: `${element.offsetHeight}px`, padding, margin, opacity: 1, overflow: 'hidden' };
    },
  },
  opacityEnterLeaveAnimation: {
    enterDelay: 0,
    leaveDelay: 0,
    duration: 300,
    hidden: { opacity: 0 },
    shown: () => ({ opacity: 1 }),
  },
  bannerAnimation: {
    enterDelay: 0,
    leaveDelay: 0,
    duration: 500,
    hidden: { maxHeight: '0', opacity: 0, marginBottom: '0', overflow: 'hidden' },
    // Nothing is measured here: while this runs, an element taller than 200px is cut off.
    shown: () => ({ maxHeight: '200px', opacity: 1, marginBottom: '16px', overflow: 'hidden' }),
  },
};

/** For components that animate their own host. */
export function animateEnter(element: HTMLElement, name: EnterAndLeave, event: AnimationCallbackEvent): void {
  const { hidden, shown, enterDelay: delay, duration } = ANIMATIONS[name];
  playAnimation(element, [hidden, shown(element)], { delay, duration }).onDone(event.animationComplete);
}

/**
 * The same two states in reverse order. Angular keeps the element in the page until
 * `animationComplete` is called.
 */
export function animateLeave(element: HTMLElement, name: EnterAndLeave, event: AnimationCallbackEvent): void {
  const { hidden, shown, leaveDelay: delay, duration } = ANIMATIONS[name];
  playAnimation(element, [shown(element), hidden], { delay, duration }).onDone(event.animationComplete);
}

/** `<div appAnimate="bannerAnimation">` lets an element grow in when it is inserted and shrink out when it is removed. */
@Directive({
  selector: '[appAnimate]',
  host: { '(animate.enter)': 'enter($event)', '(animate.leave)': 'leave($event)' },
})
export class AnimateDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly appAnimate = input.required<EnterAndLeave>();
  /** With `disableInitialAnimation()`, what is there from the start does not grow in. */
  readonly appAnimateDisabled = input(false);

  protected enter(event: AnimationCallbackEvent): void {
    if (this.appAnimateDisabled()) return event.animationComplete();
    animateEnter(this.element, this.appAnimate(), event);
  }

  protected leave(event: AnimationCallbackEvent): void {
    // Completing at once lets the element go without delay. The input thus turns off leaving as
    // well as entering.
    if (this.appAnimateDisabled()) return event.animationComplete();
    animateLeave(this.element, this.appAnimate(), event);
  }
}
