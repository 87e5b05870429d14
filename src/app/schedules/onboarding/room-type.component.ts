/*
 * Shows the kinds of room as picture buttons and hands the tapped type to the onboarding service
 * as the first answer. It keeps no answer itself; the service moves on to the next step.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { ROOM_TYPES } from './onboarding-options';
import { SmartScheduleOnboardingService } from './smart-schedule-onboarding.service';

@Component({
  selector: 'app-room-type',
  template: `
    <h2 tabindex="-1" i18n>What kind of room is this?</h2>
    <div class="rooms">
      @for (option of options; track option.type) {
        <button
          type="button"
          class="option"
          [attr.aria-label]="option.label"
          (click)="onboarding.selectRoom(option.type)"
        >
          <img
            width="72"
            height="72"
            [src]="option.iconPath + (isDark() ? '_dark' : '') + '.svg'"
            [alt]="option.label"
          />
          <span>{{ option.label }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './steps.css',
  styles: `
    .rooms {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(8.5rem, 100%), 1fr));
      gap: 10px;
    }
    .option {
      display: grid;
      gap: 8px;
      justify-items: center;
    }
  `,
})
export class RoomTypeComponent {
  /**
   * The service is not provided in root, so this component works only below a provider such as the
   * onboarding panel.
   */
  protected readonly onboarding = inject(SmartScheduleOnboardingService);
  /**
   * Undefined until the theme first emits, which counts as light: living-room.svg is drawn, and
   * living-room_dark.svg once the theme turns out to be dark.
   */
  protected readonly isDark = toSignal(inject(ColorThemeService).isDark$);
  protected readonly options = ROOM_TYPES;
}
