/*
 * Lays out a search step and decides what its body shows: the guide, placeholder rows, an error
 * with a retry button, or the results projected by the owner. The owner supplies the text and
 * results and sends the queries, while the pending and error states are read from the API service.
 * Each keystroke or retry also goes into `keys`, which bridges the debounce time, when a search is
 * due but no request is pending yet.
 */
import { Component, ElementRef, computed, inject, input, model, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Subject, map, startWith, switchMap, timer } from 'rxjs';
import { BoilerApiService, TYPEAHEAD_DEBOUNCE_MS } from '../../../../core/care/boiler-api.service';
import { ScrollPositionDirective } from '../../../../ui-kit/behaviours/scroll-position.directive';
import { SkeletonListItemComponent } from '../../../../ui-kit/buttons/skeleton-list-item.component';
import { PanelBodyComponent } from '../../../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../../../ui-kit/panel/panel.component';
import { ErrorAndRetryComponent } from '../../../../ui-kit/search/error-and-retry.component';
import { SearchBarComponent } from '../../../../ui-kit/search/search-bar.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';

/** The frame of the two searches. It shows what is marked `guide` while the field is empty, and else the results. */
@Component({
  selector: 'app-boiler-search-step',
  imports: [
    ErrorAndRetryComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    ScrollPositionDirective,
    SearchBarComponent,
    SkeletonListItemComponent,
  ],
  template: `
    <kivo-panel>
      <app-panel-header
        leftButton="BACK"
        [titleText]="titleText()"
        [isLoading]="isPending() || isUpdating()"
        (leftBtnClick)="back.emit()"
      />
      <app-search-bar
        [inputPlaceholder]="placeholder()"
        [inputText]="text()"
        [disableInput]="isUpdating()"
        (inputTextChange)="typed.emit($event); keys.next()"
      />
      <kivo-panel-body [attr.aria-busy]="isUpdating()" [(appScrollPosition)]="scrollPosition">
        @if (error()) {
          <app-error-and-retry (retryClick)="retry.emit(); keys.next()" />
        }
        @if (!text()) {
          <ng-content select="[guide]" />
        } @else if (isAwaited()) {
          <div><app-skeleton-list-item /><app-skeleton-list-item /></div>
        } @else if (!error() && results()) {
          <ng-content />
        }
      </kivo-panel-body>
    </kivo-panel>
  `,
  styleUrl: '../busy.css',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    app-search-bar {
      margin: 8px var(--kvd-padding);
    }
    kivo-panel > kivo-panel-body {
      gap: 12px;
    }
  `,
})
export class SearchStepComponent {
  private readonly api = inject(BoilerApiService);

  readonly titleText = input.required<string>();
  readonly placeholder = input.required<string>();
  readonly text = input.required<string>();
  /**
   * Only its presence and length matter here. While it is undefined the projected content stays
   * hidden, whereas an empty array shows it, along with the owner's message that nothing matches.
   * Results already there stay visible while the next search runs.
   */
  readonly results = input.required<readonly unknown[] | undefined>();
  readonly scrollPosition = model.required<number>();
  readonly typed = output<string>();
  readonly retry = output();
  readonly back = output();
  /**
   * The element of the panel body, for an owner that needs it as the root of its lazy pictures.
   * Without `read` the query would give the component instance.
   */
  readonly scroller = viewChild<unknown, ElementRef<HTMLElement>>(PanelBodyComponent, { read: ElementRef });

  protected readonly isUpdating = inject(AddBoilerDetailsService).isUpdating;
  protected readonly isPending = toSignal(this.api.isTypeaheadRequestPending$, { requireSync: true });
  /**
   * Without an initial value this is undefined until the stream emits, which the template takes as
   * no error.
   */
  protected readonly error = toSignal(this.api.typeaheadError$);
  protected readonly keys = new Subject<void>();
  /**
   * True at once on a key, and false when the debounce time and 50 ms have passed without another.
   * `switchMap` drops the former timer, so with a second key after 100 ms the wait counts from
   * there. The margin lets the request become pending before typing ends, or the placeholders
   * could give way for a moment to the message that nothing matches. It is undefined before the
   * first key, which counts as not typing.
   */
  private readonly isTyping = toSignal(
    this.keys.pipe(
      switchMap(() =>
        timer(TYPEAHEAD_DEBOUNCE_MS + 50).pipe(
          map(() => false),
          startWith(true),
        ),
      ),
    ),
  );
  /** Until the first results are there, "I cannot find…" would stand alone, just where they are about to appear. */
  protected readonly isAwaited = computed(
    () => !this.error() && !this.results()?.length && (this.isTyping() || this.isPending()),
  );
}
