import { Directive, ElementRef, inject, output } from '@angular/core';

/** One output for a click and for the release of the Enter key. */
@Directive({
  selector: '[appEnterOrClick]',
  host: { '(click)': 'appEnterOrClick.emit($event)', '(keyup.enter)': 'onEnter($event)' },
})
export class EnterOrClickDirective {
  readonly appEnterOrClick = output<Event>();

  // Buttons and links turn Enter into a click by themselves; counting both would act twice.
  private readonly clicksByItself =
    inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.matches('button, a[href]');

  protected onEnter(event: Event): void {
    if (!this.clicksByItself) this.appEnterOrClick.emit(event);
  }
}
