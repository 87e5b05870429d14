import { OverlayRef } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import { Location } from '@angular/common';
import { AfterViewInit, Directive, Injector, OnDestroy, TemplateRef, inject, signal, viewChild } from '@angular/core';
import { ActivatedRoute, NavigationExtras, Router } from '@angular/router';
import { Observable, Subscription, map, take, tap } from 'rxjs';
import { isDemo } from '../../base/start-mode';
import { unsubscribeAll } from '../../base/streams';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { NavigationService } from '../../host/navigation/navigation.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DialogService } from '../dialog/dialog.service';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';
import { AnimationHandle } from '../floating/play-animation';
import { PanelAnimationService } from './panel-animation.service';
import { PanelHostComponent, panelContents } from './panel-host.component';
import { PanelStateService } from './panel-state.service';

/**
 * Base of the route components that open a panel over the page. They draw nothing where they stand: their first
 * `ng-template` is the panel's content. A panel that has to wait overrides `ngAfterViewInit` and calls `openOnce`
 * later. A collapse request lets the panel collapse and leaves the route; leaving the route by other ways removes the
 * panel at once.
 */
@Directive({ host: { '(window:resize)': 'onResize()' } })
export abstract class PanelLifecycleBase implements AfterViewInit, OnDestroy {
  protected readonly route = inject(ActivatedRoute);
  protected readonly router = inject(Router);
  protected readonly animationService = inject(PanelAnimationService);
  protected readonly panelStateService = inject(PanelStateService);
  protected readonly navigationService = inject(NavigationService);
  protected readonly stackRouter = inject(StackRouter);
  private readonly location = inject(Location);
  private readonly injector = inject(Injector);
  private readonly panes = inject(FloatingPane);
  private readonly dialogs = inject(DialogService);

  closeOnBackdropClick = true;
  closeOnEsc = true;
  /** Classes of the pane: "wide-panel" for lists and charts, "horizontal-panel" for reports. */
  panelClasses: string[] = [];
  /** "query": animated when the address says so. */
  readonly animateOnOpen: 'query' | 'never' | 'always' = 'query';
  /** While something is being sent, neither Escape nor the backdrop closes the panel. */
  readonly busy = signal(false);

  protected animateOnClose?: boolean;
  protected isCloseTriggered?: boolean;
  protected readonly subscriptions: Record<string, Subscription | undefined> = {};
  private readonly content = viewChild.required(TemplateRef);
  private pane?: OpenPane;
  private collapse?: AnimationHandle;
  private hasOpened = false;

  constructor() {
    this.subscriptions['collapseRequest'] = this.panelStateService
      .getPanelCollapseRequestObservable()
      .subscribe(() => this.onPanelCollapseRequest());
  }

  protected get portalHost(): OverlayRef | undefined {
    return this.pane?.overlay;
  }

  ngAfterViewInit(): void {
    this.openOnce();
  }

  /** Opens the panel the first time it is called. */
  protected openOnce(): void {
    if (this.hasOpened) return;
    this.hasOpened = true;
    if (this.animateOnOpen !== 'query') return this.openOverlay(this.content(), this.animateOnOpen === 'always');
    this.subscriptions['open'] = this.shouldAnimateOnOpen()
      .pipe(take(1))
      .subscribe((animated) => this.openOverlay(this.content(), animated));
  }

  /** Also takes the query out of the visible address, so that a reload does not animate again. */
  protected shouldAnimateOnOpen(): Observable<boolean> {
    return this.route.queryParams.pipe(
      map((parameters) => !!parameters['animate']),
      tap((animated) => {
        if (animated) this.location.replaceState(this.router.url.split('?')[0], '', this.location.getState());
      }),
    );
  }

  protected openOverlay(template: TemplateRef<unknown>, animated: boolean, forceBackdrop = false): void {
    // The panel would cover an open dialog, such as that of a failed start, so it waits for the answer.
    this.subscriptions['dialogs'] = this.dialogs.afterAllClosed$.pipe(take(1)).subscribe(() => {
      if (this.pane || this.isCloseTriggered) return;
      this.attachOverlay(template, animated, forceBackdrop);
      this.animationService.expandAnimation(this.pane!.overlay, !animated);
      this.panelStateService.publishPanelOpenState(true);
    });
  }

  protected attachOverlay(template: TemplateRef<unknown>, animated: boolean, forceBackdrop: boolean): void {
    this.pane = this.panes.openModal(this.getPanelPortal(template), {
      backdropClass: [
        'panel-backdrop',
        ...(animated ? [] : ['panel-backdrop--instant']),
        ...(forceBackdrop ? [] : ['panel-backdrop--wide']),
      ],
      panelClass: ['panel-pane', ...this.panelClasses],
      focus: 'hidden',
      escape: () => this.onEscapeKeydown(),
    });
    this.pane.backdropClick.subscribe(() => {
      if (this.closeOnBackdropClick && !this.busy()) this.panelStateService.publishPanelCollapseRequest();
    });
  }

  /** The content sees every service that the lifecycle's route provides. */
  protected getPanelPortal(template: TemplateRef<unknown>): ComponentPortal<PanelHostComponent> {
    const injector = Injector.create({
      parent: this.injector,
      providers: [{ provide: panelContents, useValue: template }],
    });
    return new ComponentPortal(PanelHostComponent, null, injector);
  }

  /** Override it to ask about unsaved changes first or to leave by another way. */
  onPanelCollapseRequest(extras?: NavigationExtras): void {
    this.animateOnClose = true;
    this.closeOverlay(extras);
  }

  closeOverlay(extras?: NavigationExtras): void {
    if (this.isCloseTriggered) return;
    this.isCloseTriggered = true;
    this.panelStateService.publishPanelOpenState(false);
    if (!this.animateOnClose) return this.pane?.close();
    const leave = (): void => {
      this.pane?.close();
      this.navigateBack(extras);
    };
    if (!this.pane) return leave();
    this.collapse = this.animationService.collapseAnimation(this.pane.overlay);
    this.collapse.onDone(leave);
  }

  onEscapeKeydown(): void {
    if (this.closeOnEsc && !this.busy()) this.panelStateService.publishPanelCollapseRequest();
  }

  onResize(): void {
    if (this.pane && !this.isCloseTriggered) this.animationService.expandAnimation(this.pane.overlay, true);
  }

  ngOnDestroy(): void {
    this.closeOverlay();
    // The route was left while the panel still collapsed: nothing is left to go back from.
    this.collapse?.cancel();
    this.pane?.close();
    unsubscribeAll(this.subscriptions);
  }

  private navigateBack(extras?: NavigationExtras): void {
    if (!this.stackRouter.active()) void this.navigationService.goTo.home(extras);
    else if (this.stackRouter.canPop()) void this.stackRouter.popAll();
    // Only in the demo can the stack begin with a panel, which was opened by its address.
    else if (isDemo()) void this.stackRouter.replaceRoute([this.injector.get(NavigationHelper).homePath()]);
    else this.stackRouter.reportCantPopErrorAndHardReset();
  }
}
