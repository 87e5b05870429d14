import { Component, Signal, booleanAttribute, computed, effect, inject, input, untracked } from '@angular/core';
import { Router, RouterLink, isActive } from '@angular/router';

export type SegmentSize = 'small' | 'medium' | 'large';

/** What a segment needs of the control that holds it. */
export abstract class SegmentControl {
  abstract readonly size: Signal<SegmentSize>;
  abstract readonly activeItem: Signal<SegmentControlItemComponent | undefined>;
  abstract setActive(segment: SegmentControlItemComponent): void;
  /** Takes over a segment that starts as the active one. */
  abstract startWith(segment: SegmentControlItemComponent): void;
}

@Component({
  selector: 'app-segment-control-item',
  template: `
    <button type="button" [disabled]="disabled()" [class.active]="isActive()" [attr.aria-pressed]="isActive()">
      <ng-content select="[appSvgSymbol]" />
      <span class="content"><ng-content /></span>
    </button>
  `,
  styleUrl: './segment-control-item.component.css',
  host: { '[class]': 'control.size()', '[attr.tabindex]': '-1', '(click)': 'onClick()' },
})
export class SegmentControlItemComponent {
  readonly disabled = input(false, { transform: booleanAttribute });

  protected readonly control = inject(SegmentControl);
  private readonly router = inject(Router);
  /** A segment that is a link is active while its page is open. */
  private readonly link = inject(RouterLink, { self: true, optional: true });
  private readonly isLinkActive = computed(() => !!this.link && isActive(this.link.urlTree!, this.router)());
  protected readonly isActive = computed(() => (this.link ? this.isLinkActive() : this.control.activeItem() === this));

  constructor() {
    effect(() => {
      if (this.isLinkActive()) untracked(() => this.control.setActive(this));
    });

    let isFirst = true;
    effect(() => {
      const active = this.active();
      untracked(() => {
        if (active && isFirst) this.control.startWith(this);
        else if (active) this.control.setActive(this);
      });
      isFirst = false;
    });
  }

  protected onClick(): void {
    if (!this.disabled()) this.control.setActive(this);
  }

  // Nothing binds what follows yet.

  readonly active = input(false, { transform: booleanAttribute });
}
