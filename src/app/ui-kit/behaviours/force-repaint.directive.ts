/*
 * Takes the host out of the layout for one timer turn and then shows it again. In an iOS web view
 * this runs once when the view is ready; a template can also ask for it through the exported name.
 */
import { AfterViewInit, Directive, ElementRef, inject } from '@angular/core';
import { WebViewService } from '../../host/bridge/web-view.service';

/** iOS web views sometimes leave a new element unpainted until its box is built anew. */
@Directive({ selector: '[appForceRepaint]', exportAs: 'appForceRepaint' })
export class ForceRepaintDirective implements AfterViewInit {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly webView = inject(WebViewService);

  ngAfterViewInit(): void {
    if (this.webView.isWebView && this.webView.isOperatingSystem('IOS')) this.forceRepaint();
  }

  forceRepaint(): void {
    // Read before hiding, since afterwards it would be 'none'.
    const { display } = getComputedStyle(this.element);
    this.element.style.display = 'none';
    setTimeout(() => (this.element.style.display = display));
  }
}
