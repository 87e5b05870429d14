/*
 * Shows the benefits of the subscription and reports how far the reader scrolls. The template
 * takes the heat pump layout as soon as hasHeatPumpAndNoRooms is true, otherwise the named list
 * once isReady is true, and leaves the page empty until then. The constructor sets up the shared
 * ZvUpsellingService before it tracks the first event. The bottom shadow and the app background
 * lie outside the component, so ngOnDestroy has to undo both.
 */
import { AfterViewInit, Component, OnDestroy, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { isNoAuth } from '../../base/start-mode';
import { HomeFacade } from '../../core/home/home.facade';
import { assistDisplayName } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { BottomShadowService } from '../../ui-kit/panel/bottom-shadow.service';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { BackgroundStylingService } from './background-styling.service';
import { LayoutListHpOnlyComponent, LayoutListVariantGComponent } from './upselling-layouts';
import { ZvUpsellingService } from './zv-upselling.service';

/** The benefits of the subscription, which the phone app shows above purchase buttons of its own. */
@Component({
  selector: 'app-zv-upselling',
  imports: [LayoutListHpOnlyComponent, LayoutListVariantGComponent],
  providers: [ZvUpsellingService],
  template: `
    <main>
      @if (hasHeatPumpAndNoRooms()) {
        <app-layout-list-hp-only />
      } @else if (isReady()) {
        <h1>{{ assistName() ?? 'Sorvo' }}</h1>
        <app-layout-list-variant-g />
      }
    </main>
  `,
  styles: `
    main {
      max-width: 26rem;
      margin-inline: auto;
      padding: calc(var(--sait) + 16px) 24px var(--kvd-safe-padding-bottom);
      font: var(--kvd-text-caption);
      font-weight: 400;
    }
    h1 {
      margin-bottom: 24px;
      font: var(--kvd-text-headline);
      text-align: center;
    }
  `,
  host: { '(window:scroll)': 'reportScrolling()' },
})
export class UpsellingPageComponent implements AfterViewInit, OnDestroy {
  private readonly bottomShadow = inject(BottomShadowService);
  private readonly background = inject(BackgroundStylingService);
  private readonly upselling = inject(ZvUpsellingService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly analytics = analyticsScope('zvUpselling');
  /**
   * This flag and the next let each scroll event out once per page instance, although the browser
   * fires scroll events in bursts.
   */
  private sentScrolledEvent = false;
  private sentScrolledToBottomEvent = false;

  protected readonly assistName = assistDisplayName();
  /**
   * Undefined until the facade emits, which the template treats like false.
   */
  protected readonly hasHeatPumpAndNoRooms = toSignal(this.homeFacade.hasHeatPumpAndNoRooms$);
  /** The name depends on the home, so the page waits for one that is on its way. */
  protected readonly isReady = toSignal(this.homeFacade.firstHomeOrFailure$.pipe(map(() => true)), {
    initialValue: isNoAuth(),
  });

  constructor() {
    // Has to run before track('shown') below, which sends the user id that init() reads.
    this.upselling.init();
    inject(ColorThemeService)
      .isDark$.pipe(takeUntilDestroyed())
      .subscribe((isDark) => this.background.setAppBackground(isDark ? 'black' : 'white'));
    this.track('shown');
  }

  ngAfterViewInit(): void {
    this.bottomShadow.activate();
  }

  ngOnDestroy(): void {
    this.bottomShadow.deactivate();
    this.background.resetAppBackground();
  }

  protected reportScrolling(): void {
    // How many pixels the page can scroll: a body of 1000 in a window of 800 gives 200.
    const overhang = document.body.scrollHeight - window.innerHeight;
    // With an overhang of 10 or less scrollY cannot get past 10, so in that case the first scroll
    // event counts.
    if (!this.sentScrolledEvent && (window.scrollY > 10 || overhang < 11)) {
      this.sentScrolledEvent = true;
      this.track('scrolled', { event_label: 'SCROLLED' });
    }
    // With an overhang of 200 this holds from scrollY 191 on, since 200 - 191 is 9. On a short
    // page one scroll event can send both labels.
    if (!this.sentScrolledToBottomEvent && overhang - window.scrollY < 10) {
      this.sentScrolledToBottomEvent = true;
      this.track('scrolled', { event_label: 'REACHED_BOTTOM' });
    }
  }

  private track(action: string, parameters = {}): void {
    // user_id is spread in last, so it wins over a parameter of the same name.
    this.analytics.track(action, undefined, { ...parameters, user_id: this.upselling.userId });
  }
}
