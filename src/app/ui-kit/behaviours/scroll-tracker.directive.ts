import { AfterViewInit, DestroyRef, Directive, ElementRef, booleanAttribute, inject, input } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { EMPTY, filter, map, of, startWith, switchMap, take } from 'rxjs';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { ScrollTrackerService } from './scroll-tracker.service';

const MAX_FAILED_ATTEMPTS = 5;

/** Brings a container back to where it was scrolled to when the user returns to its page. */
@Directive({ selector: '[appScrollTracker]' })
export class ScrollTrackerDirective implements AfterViewInit {
  static readonly CLASS_NAME = 'ScrollTrackerDirective';

  readonly scrollTrackerSmoothEnabled = input(true, { transform: booleanAttribute });
  /** For pages whose content comes late: nothing scrolls until `triggerScrollById` is called. */
  readonly scrollTrackerWaitOnCustomEvent = input(false, { transform: booleanAttribute });

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly router = inject(Router);
  private readonly service = inject(ScrollTrackerService);
  private readonly destroyRef = inject(DestroyRef);
  private timer?: ReturnType<typeof setInterval>;
  private failedAttempts = 0;

  ngAfterViewInit(): void {
    if (!this.element.id.trim()) {
      const text = `${ScrollTrackerDirective.CLASS_NAME} cannot work without an element id on: ${this.element}`;
      AppLogger.warn(ScrollTrackerDirective.CLASS_NAME, text)();
      throw new Error(text);
    }
    this.destroyRef.onDestroy(() => this.stop());
    this.saveOnLeaving();
    this.restoreOnReturn();
  }

  /** While a navigation starts, the router still has the address of the page that is left. */
  private saveOnLeaving(): void {
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationStart),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe(() => {
        this.stop();
        this.service.saveScroll(this.router.url, { elementId: this.element.id, position: this.element.scrollTop });
      });
  }

  private restoreOnReturn(): void {
    const arrivals = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map((event) => this.service.getUrlForEvent(event) ?? ''),
    );
    // A page that is built anew is drawn after its navigation has ended.
    const pages = this.router.currentNavigation() ? arrivals : arrivals.pipe(startWith(this.router.url));
    pages
      .pipe(
        map((url) => this.service.getScroll(url)),
        switchMap((record) => {
          if (record?.elementId !== this.element.id) return EMPTY;
          if (!this.scrollTrackerWaitOnCustomEvent()) return of(record.position);
          return this.service.onScrollEvent$.pipe(
            filter((id) => id === record.elementId),
            take(1),
            map(() => record.position),
          );
        }),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((position) => this.scrollTo(position));
  }

  /** Content may still be loading, so the container gets a few ticks to grow tall enough. */
  private scrollTo(position: number): void {
    this.stop();
    this.timer = setInterval(() => {
      const { scrollHeight } = this.element;
      if (this.failedAttempts < MAX_FAILED_ATTEMPTS && scrollHeight < position) {
        this.failedAttempts++;
        return;
      }
      const top = this.failedAttempts < MAX_FAILED_ATTEMPTS ? position : scrollHeight;
      this.stop();
      if (scrollHeight > 0)
        this.element.scrollTo({ top, behavior: this.scrollTrackerSmoothEnabled() ? 'smooth' : 'instant' });
    }, 0);
  }

  private stop(): void {
    clearInterval(this.timer);
    this.failedAttempts = 0;
  }
}
