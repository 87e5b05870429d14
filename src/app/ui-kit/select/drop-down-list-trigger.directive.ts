import { TemplatePortal } from '@angular/cdk/portal';
import {
  DestroyRef,
  Directive,
  ElementRef,
  EmbeddedViewRef,
  InjectionToken,
  Injector,
  TemplateRef,
  ViewContainerRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';

/** Lets the items of a list close it. */
export const DROP_DOWN_LIST_TRIGGER = new InjectionToken<DropDownListTriggerDirective>('drop-down-list-trigger');

/** A click on the element opens the fragment, normally an `app-drop-down-list`, just below it. */
@Directive({
  selector: '[appDropDownListTriggerFor]',
  host: {
    '(click)': 'onClick()',
    '[attr.aria-haspopup]': 'appDropDownListTriggerFor() ? "listbox" : null',
    '[attr.aria-expanded]': 'appDropDownListTriggerFor() ? !!pane() : null',
  },
})
export class DropDownListTriggerDirective {
  readonly appDropDownListTriggerFor = input<TemplateRef<unknown> | null>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly injector = inject(Injector);
  private readonly floatingPane = inject(FloatingPane);
  protected readonly pane = signal<OpenPane<EmbeddedViewRef<unknown>> | undefined>(undefined);

  constructor() {
    inject(DestroyRef).onDestroy(() => this.closeOverlay());
  }

  /** Names the list for screen readers. */
  get name(): string | null {
    const inner = this.element.querySelector('[aria-label]');
    const text = this.element.textContent.trim();
    return this.element.getAttribute('aria-label') ?? (text || (inner?.getAttribute('aria-label') ?? null));
  }

  openOverlay(): void {
    const fragment = this.appDropDownListTriggerFor();
    if (!fragment) return;
    this.closeOverlay();
    const injector = Injector.create({
      parent: this.injector,
      providers: [{ provide: DROP_DOWN_LIST_TRIGGER, useValue: this }],
    });
    const portal = new TemplatePortal(fragment, this.viewContainer, undefined, injector);
    const pane = this.floatingPane.openAnchored(portal, this.focusable());
    pane.closed.subscribe(() => this.pane.update((open) => (open === pane ? undefined : open)));
    this.pane.set(pane);
  }

  closeOverlay(): void {
    this.pane()?.close();
  }

  protected onClick(): void {
    this.openOverlay();
  }

  /** A trigger that only wraps a button cannot take the focus back itself. */
  private focusable(): HTMLElement {
    return this.element.tabIndex < 0 ? (this.element.querySelector('button') ?? this.element) : this.element;
  }
}
