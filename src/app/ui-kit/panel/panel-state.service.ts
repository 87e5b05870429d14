import { Injectable, inject } from '@angular/core';
import { Observable, ReplaySubject, Subject, merge } from 'rxjs';
import { WebViewService } from '../../host/bridge/web-view.service';

/** Where panels and the rest of the application meet: who is open, and who asks to close. */
@Injectable({ providedIn: 'root' })
export class PanelStateService {
  private readonly webView = inject(WebViewService);
  private readonly panelExpanded = new ReplaySubject<boolean>(1);
  private readonly panelCollapseRequest = new Subject<void>();

  getOpenPanelObservable(): Observable<boolean> {
    return this.panelExpanded.asObservable();
  }

  publishPanelOpenState(open: boolean): void {
    this.panelExpanded.next(open);
  }

  getPanelCollapseRequestObservable(): Observable<void> {
    return merge(this.panelCollapseRequest, this.webView.closePanel$);
  }

  /** Asks every open panel to close. */
  publishPanelCollapseRequest(): void {
    this.panelCollapseRequest.next();
  }
}
