import { Injectable, OnDestroy } from '@angular/core';
import { Subscription, fromEvent, merge } from 'rxjs';

/** Shows a shadow above the bottom of a page that goes on below it. */
@Injectable({ providedIn: 'root' })
export class BottomShadowService implements OnDestroy {
  private readonly moves = merge(fromEvent(window, 'resize'), fromEvent(window, 'scroll'));
  private subscription?: Subscription;

  static toggleBottomShadow(): void {
    const left = document.body.scrollHeight - window.scrollY - window.innerHeight;
    document.body.classList.toggle('bottom-shadow', left >= 5);
  }

  activate(): void {
    this.deactivate();
    BottomShadowService.toggleBottomShadow();
    this.subscription = this.moves.subscribe(() => BottomShadowService.toggleBottomShadow());
  }

  /** Stops following the page. The shadow stays as it is. */
  deactivate(): void {
    this.subscription?.unsubscribe();
  }

  ngOnDestroy(): void {
    this.deactivate();
  }
}
