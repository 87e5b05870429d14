import { createGlobalPositionStrategy } from '@angular/cdk/overlay';
import { TemplatePortal } from '@angular/cdk/portal';
import {
  AfterViewInit,
  Directive,
  ElementRef,
  Injector,
  OnDestroy,
  TemplateRef,
  ViewContainerRef,
  inject,
  input,
  model,
  output,
  viewChild,
} from '@angular/core';
import { Subscription, fromEvent } from 'rxjs';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';
import { AnimationHandle, playAnimation } from '../floating/play-animation';
import { shield } from '../floating/shield';
import { PanelAnimationService } from './panel-animation.service';
import { PanelHeaderButtonType } from './panel-header-button-type';

const isWide = (): boolean => window.innerWidth > PanelAnimationService.EXPANDED_WIDTH;

/** Decided once, like the place of the header button. */
const SLIDE_MS = isWide() ? 300 : 250;

/**
 * A sheet that slides up over its panel, or over the page, as soon as it exists. Its owner removes it when it reports
 * `closed`, which is after it has slid out.
 */
@Directive()
export abstract class BottomSheetBase implements AfterViewInit, OnDestroy {
  private readonly panes = inject(FloatingPane);
  private readonly injector = inject(Injector);
  private readonly container = inject(ViewContainerRef);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly sheet = viewChild.required<TemplateRef<unknown>>('sheet');
  private pane?: OpenPane;
  private resizes?: Subscription;
  private slideOut?: AnimationHandle;

  readonly titleText = input('');
  readonly headerButton = input<PanelHeaderButtonType>('CLOSE');
  /** The content may switch it on itself. */
  readonly isLoading = model(false);
  readonly closed = output();

  protected readonly isButtonLeft = isWide();

  ngAfterViewInit(): void {
    this.pane = this.panes.openModal(new TemplatePortal(this.sheet(), this.container), {
      panelClass: 'sheet-pane',
      backdropClass: 'sheet-backdrop',
      escape: () => this.close(),
    });
    this.pane.backdropClick.subscribe(() => this.close());
    this.place();
    this.resizes = fromEvent(window, 'resize').subscribe(() => this.place());
    shield(this.pane.overlay, SLIDE_MS);
    playAnimation(this.pane.overlay.overlayElement.firstElementChild!, [{ transform: 'translateY(100%)' }, {}], {
      duration: SLIDE_MS,
      easing: 'ease-out',
    });
  }

  ngOnDestroy(): void {
    this.resizes?.unsubscribe();
    this.slideOut?.cancel();
    this.pane?.close();
  }

  /** Slides out and reports it. */
  close(): void {
    if (this.slideOut || !this.pane) return;
    const { overlay } = this.pane;
    overlay.backdropElement?.classList.remove('cdk-overlay-backdrop-showing');
    shield(overlay, SLIDE_MS);
    this.slideOut = playAnimation(overlay.overlayElement.firstElementChild!, [{}, { transform: 'translateY(100%)' }], {
      duration: SLIDE_MS,
      easing: 'ease-in',
    });
    this.slideOut.onDone(() => {
      this.pane?.close();
      this.returnFocus();
      this.closed.emit();
    });
  }

  /** Focus is already back where it was when the sheet opened. */
  protected returnFocus(): void {}

  /** Over the panel that holds the sheet's owner, else at the bottom of the window. */
  private place(): void {
    const { overlay } = this.pane!;
    const panel = this.host.closest('.b-panel');
    const position = createGlobalPositionStrategy(this.injector);
    if (panel) {
      const { left, top, width, height } = panel.getBoundingClientRect();
      position.left(`${left}px`).top(`${top}px`);
      overlay.updateSize({ width, height });
      overlay.overlayElement.style.borderRadius = getComputedStyle(panel).borderRadius;
    } else {
      position.centerHorizontally().bottom('0');
    }
    overlay.updatePositionStrategy(position);
  }
}
