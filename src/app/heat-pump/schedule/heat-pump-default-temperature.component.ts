/*
 * Keeps freshly turned target and fallback temperatures on screen and saves them after a quiet
 * moment. A turned value first lands in a local signal, which is laid over the value from
 * HeatPumpScheduleService, so the rows and their limits follow at once. The delayed save compares
 * the turned values with the service's, hands over those that differ and empties the signal, so
 * that the rows show the service's values again.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { quietSave } from '../../base/quiet-save';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { WheelRowComponent } from '../../ui-kit/lists/wheel-row.component';
import { TemperaturePickerComponent } from '../../ui-kit/pickers/temperature-picker.component';
import { celsius } from './default-schedules';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';
import { DefaultTemperature } from './read-schedule';
import { setpointText } from './setpoint-text';

type Kind = 'TARGET' | 'FALLBACK';
type Turned = Partial<Record<Kind, number>>;

const QUIET_MS = 1500;

/** The temperatures that hold for the whole week: within the time blocks, and between them. */
@Component({
  selector: 'app-heat-pump-default-temperature',
  imports: [ListComponent, TemperaturePickerComponent, WheelRowComponent],
  templateUrl: './heat-pump-default-temperature.component.html',
  host: { class: 'settings-section' },
})
export class HeatPumpDefaultTemperatureComponent {
  private readonly service = inject(HeatPumpScheduleService);
  /** What the wheels show while it waits for its quiet moment. */
  private readonly turned = signal<Turned>({});
  private readonly save = quietSave<Turned>({
    delayMs: QUIET_MS,
    onPress: 'keep',
    onDestroy: 'send',
    send: (turned) => this.send(turned),
  });

  protected readonly setpointText = setpointText;
  protected readonly selected = signal<Kind | null>(null);
  protected readonly target = computed(() => this.withTurned('TARGET', this.service.targetTemperature()));
  protected readonly fallback = computed(() => this.withTurned('FALLBACK', this.service.fallbackTemperature()));

  /** The temperatures to choose from: between the time blocks it is never warmer than within them. */
  protected readonly rows = computed(() => {
    const [target, fallback] = [this.target(), this.fallback()];
    const rows: (DefaultTemperature & { kind: Kind; label: string })[] = [];
    if (target) {
      // With a minimum of 10, a target of 20 and a fallback of 16 the choice starts at 16. If the
      // fallback is 22, it starts at 20, so the present target stays within the range. With no
      // fallback the 0 leaves the minimum at 10.
      const targetTemperatureMin = Math.max(target.min, Math.min(fallback?.value ?? 0, target.value));
      rows.push({ ...target, kind: 'TARGET', label: $localize`Comfort temperature`, min: targetTemperatureMin });
    }
    if (fallback) {
      // The same rule from the other side: with a maximum of 25, target 20 and fallback 16 give
      // 20, but a fallback of 22 gives 22. Infinity leaves the 25 when there is no target.
      const fallbackTemperatureMax = Math.min(fallback.max, Math.max(target?.value ?? Infinity, fallback.value));
      rows.push({ ...fallback, kind: 'FALLBACK', label: $localize`Setback temperature`, max: fallbackTemperatureMax });
    }
    return rows;
  });

  protected onTemperatureChange(kind: Kind, value: number | null): void {
    if (value === null) return;
    // Merging keeps the other wheel's waiting value, so one save can carry both.
    this.turned.update((turned) => ({ ...turned, [kind]: value }));
    this.save.release(this.turned());
  }

  private withTurned(kind: Kind, stored: DefaultTemperature | null): DefaultTemperature | null {
    return stored && { ...stored, value: this.turned()[kind] ?? stored.value };
  }

  private send({ TARGET: target, FALLBACK: fallback }: Turned): void {
    // A wheel that was not turned, or was turned back to the stored value, adds nothing to the
    // change.
    const isNew = (value: number | undefined, stored: DefaultTemperature | null): value is number =>
      value !== undefined && value !== stored?.value;
    const change = {
      ...(isNew(target, this.service.targetTemperature()) && { targetSetpointValue: celsius(target) }),
      ...(isNew(fallback, this.service.fallbackTemperature()) && { fallbackSetpointValue: celsius(fallback) }),
    };
    if (Object.keys(change).length) void this.service.updateHeatPumpSchedule(() => change);
    // Cleared only after the comparison and the hand-over; a value left here would go on hiding
    // later ones from the service.
    this.turned.set({});
  }
}
