/*
 * Searches the models of the selected manufacturer and reads the detailed record of the one that
 * is tapped. Typed text goes out through the flow service, and the results come back from the API
 * service. The record is read before the model is handed on, because the flow service decides from
 * its fit-in data whether a controller step follows. At most one such read is under way, and its
 * row shows as loading.
 */
import { Component, DestroyRef, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Subscription, finalize } from 'rxjs';
import { BoilerApiService } from '../../../../core/care/boiler-api.service';
import { BoilerSystem } from '../../../../core/care/care';
import { ErrorModalService } from '../../../../core/http/error-modal.service';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';
import { LazyPictureDirective } from '../../../../ui-kit/media/lazy-picture.directive';
import { AddBoilerDetailsService } from './add-boiler-details.service';
import { BoilerDetailsGuideComponent } from './boiler-details-guide.component';
import { CannotFindRowComponent } from './cannot-find-row.component';
import { SearchStepComponent } from './search-step.component';

@Component({
  selector: 'app-select-boiler',
  imports: [
    BoilerDetailsGuideComponent,
    CannotFindRowComponent,
    LazyPictureDirective,
    ListComponent,
    ListItemComponent,
    SearchStepComponent,
  ],
  template: `
    <app-boiler-search-step
      #step
      i18n-titleText
      titleText="Select model"
      i18n-placeholder
      placeholder="Model name"
      [text]="flow.boilerSearchText()"
      [results]="boilers()"
      [(scrollPosition)]="flow.scrollPositions.boilers"
      (typed)="flow.onBoilerSearchInput($event)"
      (retry)="flow.onBoilerSearchInput(flow.boilerSearchText(), true)"
      (back)="back.emit()"
    >
      <app-boiler-details-guide guide i18n
        >Which {{ flow.selectedManufacturer()?.name }} model do you have?</app-boiler-details-guide
      >
      @if (boilers().length) {
        <h2 class="results-title">{{ flow.selectedManufacturer()?.name }}</h2>
        <app-list [elevationLevel]="1">
          @for (boiler of boilers(); track boiler.id) {
            <app-list-item interactive arrow [loading]="loadingId() === boiler.id" (click)="choose(boiler)">
              <img
                icon
                alt=""
                [appLazyPicture]="boiler.thumbnailUrl"
                [lazyPictureRoot]="step.scroller()?.nativeElement"
              />
              <span primary-text>{{ boiler.modelName }}</span>
            </app-list-item>
          }
        </app-list>
      } @else {
        <p class="no-results" role="status" i18n>Nothing matches your search. Try a part of the name.</p>
      }
      <app-cannot-find-row i18n (click)="canNotFindBoiler()">I cannot find my model</app-cannot-find-row>
    </app-boiler-search-step>
  `,
  styleUrl: './steps.css',
})
export class SelectBoilerComponent {
  private readonly api = inject(BoilerApiService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * The read under way, or one that has ended. It is kept so that another tap or the dialog can
   * cancel it.
   */
  private read?: Subscription;

  readonly back = output();

  protected readonly flow = inject(AddBoilerDetailsService);
  /**
   * `requireSync` rules out undefined, so the template can ask for the length without a check.
   */
  protected readonly boilers = toSignal(this.api.boilersTypeaheadResults$, { requireSync: true });
  protected readonly loadingId = signal<string | undefined>(undefined);

  /** The row that was tapped last wins. A boiler without a detailed record is offered as the search gave it. */
  protected choose(boiler: BoilerSystem): void {
    // A further tap on the row that is loading lets its read go on instead of starting it over.
    if (this.loadingId() === boiler.id) return;
    // This has to come before the new id is set, because unsubscribing runs `finalize`, which
    // clears `loadingId`. When B is tapped while A loads, A's id is cleared first and B's set
    // after it. The other way round, B would lose its loading mark at once.
    this.read?.unsubscribe();
    this.loadingId.set(boiler.id);
    // Leaving the step ends the read, so a late answer cannot move the user on from elsewhere.
    // `finalize` runs on success, failure and cancellation alike, so no row is left loading.
    this.read = this.api
      .getBoilerDataWithFitInsAndOtherNames(boiler.id)
      .pipe(
        finalize(() => this.loadingId.set(undefined)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: (details) => this.flow.selectBoiler(details ?? boiler),
        // Nothing is selected then and the step stays open, so the same row can be tapped again.
        error: (error: unknown) => this.errorModal.showHttpErrorModal(error),
      });
  }

  protected canNotFindBoiler(): void {
    // A read that finished now would move on to the next step, and that change of state would
    // close the dialog just opened.
    this.read?.unsubscribe();
    this.flow.canNotFindBoiler();
  }
}
