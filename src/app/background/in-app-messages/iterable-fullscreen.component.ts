/*
 * Opens one message in a modal pane once no dialog is in the way, and animates it in and out. The
 * markup is a template that open() hands to the pane as a portal. close() reports the closing,
 * plays the way out and then closes the pane. Through the leaving output the parent learns how
 * long it has to keep this component, because the store may drop the message while it is still
 * moving.
 */
import { TemplatePortal } from '@angular/cdk/portal';
import {
  Component,
  DestroyRef,
  ElementRef,
  TemplateRef,
  ViewContainerRef,
  afterNextRender,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { take } from 'rxjs';
import { ScreenSizeService } from '../../base/screen-size.service';
import { IconButtonComponent } from '../../ui-kit/buttons/icon-button.component';
import { DialogService } from '../../ui-kit/dialog/dialog.service';
import { FloatingPane, OpenPane } from '../../ui-kit/floating/floating-pane.service';
import { playAnimation } from '../../ui-kit/floating/play-animation';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { InAppMessage } from './in-app-message';
import { IterableIframeComponent } from './iterable-iframe.component';
import { IterableStore } from './iterable.store';

const BELOW: Keyframe = { transform: 'translateY(100%)', opacity: 0 };
const IN_PLACE: Keyframe = { transform: 'none', opacity: 1 };
const MOTION = { duration: 300, easing: 'cubic-bezier(0.2, 0.8, 0.2, 1)' };

/** One message over the whole page; on a large screen, a card in its middle. */
@Component({
  selector: 'app-iterable-fullscreen',
  imports: [IconButtonComponent, IterableIframeComponent, SvgSymbolDirective],
  templateUrl: './iterable-fullscreen.component.html',
  styleUrl: './iterable-fullscreen.component.css',
})
export class IterableFullscreenOverlayComponent {
  readonly message = input.required<InAppMessage>();
  /** True while the message is on its way out. */
  readonly leaving = output<boolean>();

  private readonly store = inject(IterableStore);
  private readonly panes = inject(FloatingPane);
  private readonly views = inject(ViewContainerRef);
  private readonly screenSize = inject(ScreenSizeService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly template = viewChild.required<TemplateRef<unknown>>('content');
  private readonly section = viewChild<ElementRef<HTMLElement>>('section');
  private pane?: OpenPane;
  /**
   * Lets close() run once per opening: a second tap or Escape during the way out would otherwise
   * report the message again.
   */
  private isOpen = false;

  constructor() {
    // Whoever reads a dialog is not idle, though the address says so.
    const free$ = inject(DialogService).afterAllClosed$.pipe(take(1), takeUntilDestroyed());
    // The template query has a result only after the first render, and open() needs it. If the
    // component is destroyed while a dialog is still open, the subscription ends and nothing
    // opens.
    afterNextRender(() => free$.subscribe(() => this.open()));
    // The parent can remove this component without close(), for instance when a navigation starts,
    // and the pane has to go with it.
    this.destroyRef.onDestroy(() => this.pane?.close());
  }

  protected close(): void {
    if (!this.isOpen) return;
    this.isOpen = false;
    const { messageId } = this.message();
    // Comes before the consume request, whose success takes the message out of the store. The
    // parent holds on to the message from here on, so the animation can finish.
    this.leaving.emit(true);
    void this.store.trackInAppMessageClose(messageId);
    void this.store.trackInAppConsume(messageId);
    this.pane?.overlay.detachBackdrop();
    this.animate(IN_PLACE, BELOW)?.onDone(() => {
      this.pane?.close();
      this.leaving.emit(false);
    });
  }

  private open(): void {
    const pane = this.panes.openModal(new TemplatePortal(this.template(), this.views), { escape: () => this.close() });
    this.pane = pane;
    this.isOpen = true;
    void this.store.trackInAppOpen(this.message().messageId);
    // Follows the screen while the message is open: full size below 500px, otherwise a card 500
    // wide and as high as its content. The DestroyRef is passed because open() runs outside an
    // injection context.
    this.screenSize.$isBelow500px.pipe(takeUntilDestroyed(this.destroyRef)).subscribe((isSmall) => {
      pane.overlay.updateSize(isSmall ? { width: '100%', height: '100%' } : { width: 500, height: 'auto' });
      pane.overlay.updatePosition();
    });
    // Renders the pane's content now, so that animate() finds the section; without an element it
    // plays nothing.
    pane.content.detectChanges();
    this.animate(BELOW, IN_PLACE);
  }

  private animate(from: Keyframe, to: Keyframe): ReturnType<typeof playAnimation> | undefined {
    const section = this.section()?.nativeElement;
    return section && playAnimation(section, [from, to], MOTION);
  }
}
