/*
 * Lets the user fix the presence to HOME or AWAY, or hand it back to the phones with AUTO. A press
 * goes to the facade, which also reports the presence asked for and whether a change is under way.
 * The pressed button follows those signals and the inputs, and the component keeps no choice of
 * its own.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PresenceChoice } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { PRESENCE_LABELS } from '../presence-labels';

@Component({
  selector: 'app-geofencing-presence-switch',
  imports: [VelinoLogoComponent],
  // The buttons are not `disabled`, which would take the focus from the one that was just pressed.
  template: `
    @for (choice of choices(); track choice) {
      <button
        type="button"
        [class.is-unavailable]="!isAvailable(choice)"
        [attr.aria-pressed]="choice === shown()"
        [attr.aria-disabled]="isChanging() || !isAvailable(choice)"
        (click)="choose(choice)"
      >
        @if (choice === 'AUTO' && isVelino()) {
          <app-velino-logo size="16" />
        }
        {{ labels[choice] }}
      </button>
    }
  `,
  styleUrl: './geofencing-presence-switch.component.css',
  host: { role: 'group', '[attr.aria-label]': 'name', '[class.is-changing]': 'isChanging()' },
})
export class GeofencingPresenceSwitchComponent {
  readonly sorvoEnabled = input(false);
  readonly homeHasGeolocationInformation = input(false);
  readonly homePresenceInternal = input.required<PresenceChoice>();

  private readonly homeFacade = inject(HomeFacade);

  protected readonly name = $localize`Presence`;
  /**
   * AUTO is added only here, because it is a way of choosing and not a presence that a home can
   * have.
   */
  protected readonly labels = { ...PRESENCE_LABELS, AUTO: $localize`:Presence|Follows the phones:Auto` };
  protected readonly isVelino = toSignal(inject(VELINO_AVAILABLE));
  protected readonly isChanging = toSignal(this.homeFacade.presenceLockChangeIsLoading$);
  protected readonly choices = computed((): PresenceChoice[] =>
    this.sorvoEnabled() ? ['AUTO', 'HOME', 'AWAY'] : ['HOME', 'AWAY'],
  );

  private readonly asked = toSignal(this.homeFacade.askedPresence$);
  /**
   * The presence asked for wins while there is one. If the home is at HOME and askedPresence$
   * holds AWAY, AWAY is shown as pressed although the input still says HOME.
   */
  protected readonly shown = computed(() => this.asked() ?? this.homePresenceInternal());

  protected isAvailable(choice: PresenceChoice): boolean {
    return choice !== 'AUTO' || this.homeHasGeolocationInformation();
  }

  protected choose(choice: PresenceChoice): void {
    // The check has to be made here, since a button that is only marked with aria-disabled still
    // sends its clicks.
    if (this.isChanging() || !this.isAvailable(choice)) return;
    // AUTO is not sent as a presence: it removes the lock, while the other two set one.
    if (choice === 'AUTO') this.homeFacade.unlockHomePresence();
    else this.homeFacade.lockHomePresence(choice);
  }
}
