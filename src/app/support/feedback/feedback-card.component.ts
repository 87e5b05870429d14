/*
 * Collects a star rating and a comment on one feature and sends them. FeedbackState decides at its
 * creation, from the date in local storage, whether the card asks at all, and moves on to thanks
 * once the answer has come. The card adds the request, the sending flag and the animation. send()
 * first collects a rating that the stars still hold back, then reads the state.
 */
import {
  AnimationCallbackEvent,
  Component,
  DestroyRef,
  ElementRef,
  computed,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { finalize } from 'rxjs';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { HomeService } from '../../core/home/home.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { StarRatingComponent } from '../../ui-kit/buttons/star-rating.component';
import { animateEnter } from '../../ui-kit/floating/animate.directive';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardBackground, CardComponent } from '../../ui-kit/lists/card.component';
import { FeedbackHistoryService } from './feedback-history.service';
import { FeedbackState } from './feedback-state';

/** Asks what the user thinks of a feature, at most once in two weeks. The question is the card's content. */
@Component({
  selector: 'app-feedback-card',
  imports: [ButtonComponent, CardBodyComponent, CardComponent, CardTitleComponent, StarRatingComponent],
  templateUrl: './feedback-card.component.html',
  styleUrls: ['./feedback-card.component.css', '../../ui-kit/feedback/comment-box.css'],
})
export class FeedbackCardComponent {
  readonly feature = input.required<string>();
  readonly backgroundColor = input<CardBackground>('secondary-lvl-0');

  private readonly history = inject(FeedbackHistoryService);
  private readonly homeService = inject(HomeService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly stars = viewChild(StarRatingComponent);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /**
   * A new feature name gives a new state with its own storage key, such as lastFeedbackDate_ESR
   * for ESR. The stored date is read at that moment and not again.
   */
  protected readonly feedback = computed(() => new FeedbackState(this.history.getLocalStorageKey(this.feature())));
  protected readonly isSending = signal(false);

  constructor() {
    // Stops a thanks timer that is still running.
    this.destroyRef.onDestroy(() => this.feedback().release());
  }

  /** A card at the end of a page grows out of sight. */
  protected unfold(event: AnimationCallbackEvent): void {
    animateEnter(event.target as HTMLElement, 'smoothVerticalEnterAndLeave', {
      target: event.target,
      animationComplete: () => {
        event.animationComplete();
        // Waits for the end of the animation, when the card has its full height. The optional call
        // allows for a DOM without layout, where elements lack this method.
        this.element.scrollIntoView?.({ block: 'end', behavior: 'smooth' });
      },
    });
  }

  /** The request outlives the card, since whoever has sent something may leave. Only on the card does a failure matter. */
  protected send(): void {
    // Must come before the rating is read: a star clicked just before sending would otherwise be
    // lost. The stars may not be rendered, hence the optional call.
    this.stars()?.reportWaiting();
    // Kept for the answer, which has to mark the state that was sent even if the feature has
    // changed meanwhile.
    const feedback = this.feedback();
    this.isSending.set(true);
    // Needs a rating to be set by now. A comment never written is null and goes out as an empty
    // string.
    this.homeService
      .sendFeedback(this.feature(), feedback.rating()!, feedback.comment() ?? '')
      .pipe(finalize(() => this.isSending.set(false)))
      .subscribe({
        // Also runs after the card has gone, so the two-week pause is stored in any case.
        next: () => feedback.markAsSent(),
        error: (error: unknown) => this.destroyRef.destroyed || this.errorModal.showHttpErrorModal(error),
      });
  }
}
