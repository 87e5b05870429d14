import { Directive, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { CanGoBackService } from '../../host/navigation/can-go-back.service';
import { injectLeave } from '../../host/navigation/leave';

/** "whenPossible" is for the pages of the menu, which have no back button while the menu stands beside them. */
export type BackButtonRule = 'always' | 'whenPossible' | 'never';

/** What the frames of settings pages share: the way back, and what stands in for content that has not loaded. */
@Directive({ host: { class: 'page-frame' } })
export abstract class PageFrameDirective {
  private readonly backClicks = new Subject<void>();
  private readonly canGoBack = inject(CanGoBackService).createCanGoBackSignal();
  private readonly leave = injectLeave(() => this.backTo());

  readonly titleText = input('');
  /** The page that the back button opens where there are no stacks. Without it the history leads back. */
  readonly backTo = input<string>();
  /** Bones stand in place of the content. */
  readonly skeleton = input(false, { transform: booleanAttribute });
  /** A message with "Try again" stands in place of the content, also while `skeleton` is set. */
  readonly failed = input(false, { transform: booleanAttribute });

  /** A page that listens leaves by itself. Otherwise the frame does. */
  readonly backClick = outputFromObservable(this.backClicks);
  readonly retry = output();

  protected readonly hasContent = computed(() => !this.skeleton() && !this.failed());

  protected showsBack(rule: BackButtonRule): boolean {
    return rule === 'always' || (rule === 'whenPossible' && this.canGoBack());
  }

  protected goBack(): void {
    if (this.backClicks.observed) this.backClicks.next();
    else this.leave();
  }
}
