/*
 * Renders a message's HTML in a sandboxed iframe, fits the frame to its content and takes over the
 * taps on links. Each load runs prepare(), which adds the click listener, the styles, the theme
 * and the height. Taps arrive from that listener or, on iOS, as clicks on the host whose position
 * is looked up in the frame. Both ways meet in openLinkAround(), and openLink() then reports the
 * click and either asks the parent to dismiss the message or hands the link to the web view.
 */
import { Component, ElementRef, computed, effect, inject, input, output, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DomSanitizer } from '@angular/platform-browser';
import { AppLogger } from '../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { InAppMessage } from './in-app-message';
import { IterableStore } from './iterable.store';
import { mayOpen } from './may-open';
import { messageFrameStyles } from './message-frame-styles';

const DISMISS_LINK = 'iterable://dismiss';

/**
 * A message in a frame of its own. The frame's sandbox runs no scripts and leads nowhere; it only lets this component
 * reach the message's document, to style it and to open its links. On iOS such a sandbox also silences listeners from
 * outside (https://bugs.webkit.org/show_bug.cgi?id=218086), so there taps go to this component instead of the frame.
 */
@Component({
  selector: 'app-iterable-iframe',
  template: `
    <iframe
      #frame
      sandbox="allow-same-origin"
      i18n-title
      title="Message from kivo⁠°"
      [srcdoc]="document()"
      (load)="prepare()"
    ></iframe>
  `,
  styles: `
    :host {
      display: block;
    }
    iframe {
      display: block;
      width: 100%;
      border: 0;
    }
    :host(.takes-taps) iframe {
      pointer-events: none;
    }
  `,
  host: {
    '[class.takes-taps]': 'takesTaps',
    '(click)': 'openLinkBelow($event)',
    '(window:resize)': 'fitHeight()',
  },
})
export class IterableIframeComponent {
  private readonly CLASS_NAME = 'IterableIframeComponent';
  readonly message = input.required<InAppMessage>();
  readonly followDarkMode = input(false);
  /**
   * A CSS height for the frame, with the content's height as its minimum. Without it the frame is
   * as high as its content. The value '100%' also adds the safe areas as padding.
   */
  readonly height = input<string>();
  readonly dismiss = output();

  private readonly store = inject(IterableStore);
  private readonly webView = inject(WebViewService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly sanitizer = inject(DomSanitizer);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly isDark = toSignal(inject(ColorThemeService).isDark$, { initialValue: false });
  private readonly frame = viewChild.required<ElementRef<HTMLIFrameElement>>('frame');

  protected readonly takesTaps = this.webView.isOperatingSystem('IOS');

  // The frame's sandbox makes the message's markup harmless.
  protected readonly document = computed(() => this.sanitizer.bypassSecurityTrustHtml(this.message().content.html));

  constructor() {
    // Runs again when the theme or followDarkMode changes. It may run before the message has
    // loaded, which is why prepare() applies the theme once more.
    effect(() => this.applyTheme());
  }

  protected prepare(): void {
    try {
      const page = this.frame().nativeElement.contentDocument!;
      // A load brings a new document, so the listener and the style element have to be added each
      // time.
      page.addEventListener('click', (event) => this.handleClick(event));
      const style = page.createElement('style');
      style.textContent = messageFrameStyles({
        followDarkMode: this.followDarkMode(),
        padding: this.height() === '100%' ? this.safeAreas() : undefined,
      });
      page.head.append(style);
      this.applyTheme();
      // Comes last, because the styles and the theme can change how high the content is.
      this.fitHeight();
    } catch (error) {
      this.reporting.reportAsError(`[${this.CLASS_NAME}] Error while loading iframe content: ${error}`);
    }
  }

  protected fitHeight(): void {
    const { style, contentDocument } = this.frame().nativeElement;
    if (!contentDocument) return;
    const height = this.height();
    // A document is never lower than its frame, so it is measured in a flat one.
    style.height = style.minHeight = '0';
    // With content of 420px and no height set, the frame becomes 420px high. With '100%' it gets
    // that height and a minimum of 420px, so longer content is not cut off.
    const needed = `${contentDocument.documentElement.scrollHeight}px`;
    style.height = height ?? needed;
    style.minHeight = height ? needed : '';
  }

  private applyTheme(): void {
    const isDark = this.followDarkMode() && this.isDark();
    this.frame().nativeElement.contentDocument?.body?.classList.toggle('dark', isDark);
  }

  protected openLinkBelow({ clientX, clientY }: MouseEvent): void {
    const frame = this.frame().nativeElement;
    // The click is measured from the page's corner, while elementFromPoint counts from the
    // frame's. A tap at (120, 300) on a frame that starts at (20, 250) is looked up at (100, 50).
    const { left, top } = frame.getBoundingClientRect();
    this.openLinkAround(frame.contentDocument?.elementFromPoint(clientX - left, clientY - top));
  }

  private handleClick(event: Event): void {
    // Taps beside a link keep their default behaviour.
    if (!this.openLinkAround(event.target as Element)) return;
    event.preventDefault();
    event.stopPropagation();
  }

  private openLinkAround(element: Element | null | undefined): boolean {
    // The tap may hit an image or a piece of text inside the link, so the search goes upwards from
    // there.
    const anchor = element?.closest('a, area');
    const link = anchor?.getAttribute('href');
    if (link) this.openLink(link);
    // True for a link that is refused or has no address as well, so that handleClick() cancels the
    // browser's own reaction to it too.
    return !!anchor;
  }

  private openLink(link: string): void {
    AppLogger.log(this.CLASS_NAME, `opening Link from Iterable iFrame: ${link}`)();
    // Reported before anything opens, and also for dismiss links and for links that mayOpen()
    // refuses.
    void this.store.trackInAppClick(this.message().messageId, link);
    if (link === DISMISS_LINK) this.dismiss.emit();
    else if (mayOpen(link)) this.webView.openUrl(link);
  }

  private safeAreas(): { top: string; bottom: string } {
    // Custom properties are not inherited into the frame's document, so their values are read here
    // and written into its styles.
    const style = getComputedStyle(this.host);
    const read = (side: string): string => style.getPropertyValue(`--kvd-safe-padding-${side}`) || '0';
    return { top: read('top'), bottom: read('bottom') };
  }
}
