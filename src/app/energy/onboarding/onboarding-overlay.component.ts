/*
 * Lays at most one onboarding series over the panel and remembers when it was closed. The
 * constructor reads the three stored entries, screen hands them to chooseOnboarding with the data
 * of the home, and the template renders the series it names. When that series closes, its date is
 * stored and the overlay stays empty for the rest of the component's life.
 */
import { AnimationCallbackEvent, Component, computed, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { now } from '../../base/time/date-time';
import { HomeFacade } from '../../core/home/home.facade';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { playAnimation } from '../../ui-kit/floating/play-animation';
import { OnboardingKind, SeenOnboardings, chooseOnboarding } from './choose-onboarding';
import { ComplementaryOnboardingComponent } from './complementary-onboarding.component';
import { PrimaryOnboardingComponent } from './primary-onboarding.component';

/**
 * These strings address what is already stored on devices. With a changed key the old entry is no
 * longer found, and a series that was closed long ago counts as unseen.
 */
const KEYS: Record<keyof SeenOnboardings, string> = {
  legacy: 'vlyDetailsOnboardingShown',
  primary: 'vlyPrimaryOnboardingDate',
  complementary: 'vlyComplementaryOnboardingDate',
};

/** What is new in Valtry, once for each home and account. The overlay covers the nearest positioned element. */
@Component({
  selector: 'app-onboarding-overlay',
  imports: [ComplementaryOnboardingComponent, PrimaryOnboardingComponent],
  template: `
    @switch (screen()) {
      @case ('primary') {
        <app-primary-onboarding
          class="layer"
          (animate.leave)="slideOut($event)"
          (onClose)="closeOnboarding('primary')"
        />
      }
      @case ('complementary') {
        <app-complementary-onboarding
          class="layer"
          (animate.leave)="slideOut($event)"
          [hasDomesticHotWater]="hasDomesticHotWater()"
          (onClose)="closeOnboarding('complementary')"
        />
      }
    }
  `,
  styles: `
    .layer {
      position: absolute;
      inset: 0;
      z-index: 1001;
      outline: none;
      animation: slide-in var(--kvd-duration-sheet) var(--kvd-ease-out);
    }
    @keyframes slide-in {
      from {
        transform: translateY(100%);
      }
    }
    @media (prefers-reduced-motion: reduce) {
      .layer {
        animation: none;
      }
    }
  `,
})
export class OnboardingOverlayComponent {
  /** Absent while the panel has no overview. */
  readonly hasDomesticHotWater = input.required<boolean | undefined>();

  private readonly storage = inject(PersistedStorageService);
  private readonly home = toSignal(inject(HomeFacade).home$);
  /**
   * Needed because closing does not update seen: without this flag screen would go on choosing the
   * series that was just closed.
   */
  private readonly wasClosed = signal(false);
  /** Nothing is chosen before the storage has answered, or the first series would flash up at every opening. */
  private readonly seen = signal<SeenOnboardings | undefined>(undefined);

  /**
   * Runs again when the storage, the home or the hot water input changes. A first visit gets the
   * primary series even before the home is known, as chooseOnboarding decides that case from the
   * stored entries alone.
   */
  readonly screen = computed(() => {
    const seen = this.seen();
    if (!seen || this.wasClosed()) return undefined;
    const home = { dateCreated: this.home()?.dateCreated, hasDomesticHotWater: this.hasDomesticHotWater() };
    return chooseOnboarding(seen, home, now());
  });

  constructor() {
    // Promise.all keeps the order of the keys, so the destructured names must stand in the same
    // order. seen is set once all three reads have succeeded.
    void Promise.all([KEYS.legacy, KEYS.primary, KEYS.complementary].map((key) => this.storage.getItem(key))).then(
      ([legacy, primary, complementary]) => this.seen.set({ legacy, primary, complementary }),
    );
  }

  /**
   * Stores the moment of closing, not of opening, so the 48 hours before the complementary series
   * count from here.
   */
  protected closeOnboarding(kind: OnboardingKind): void {
    this.storage.setItem(KEYS[kind], new Date().toISOString());
    this.wasClosed.set(true);
  }
  protected slideOut({ target, animationComplete }: AnimationCallbackEvent): void {
    const down = [{ transform: 'none' }, { transform: 'translateY(100%)' }];
    // Angular holds the leaving element in the page until animationComplete is called, so the
    // series stays visible while it slides down.
    playAnimation(target, down, { duration: 300 }).onDone(animationComplete);
  }
}
