import { Component, ElementRef, booleanAttribute, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { auditTime } from 'rxjs';
import { observeElementResize } from '../../base/streams';
import { HslColor } from '../../ui-kit/colors/hsl-color';
import { savedRings } from './saved-rings';
import { TemperatureInputService } from './temperature-input.service';

/** The colours of a panel; all else is mixed from them. */
export interface PanelColors {
  top: HslColor;
  bottom: HslColor;
  neon: HslColor;
}

const SMALL_PANEL_PX = 600;
/** A row of settings takes its height from the pill, so such a panel tightens earlier. */
const SMALL_PANEL_WITH_SETTINGS_PX = 740;
/** From here on there is no room for a pill between the lines. */
const LOW_PANEL_PX = 520;

/**
 * The build of every control panel: header, state, pill, action, next change. Warmth spreads from the pill's knob in
 * rings over the whole panel.
 */
@Component({
  selector: 'app-control-panel-frame',
  templateUrl: './control-panel-frame.component.html',
  styleUrl: './control-panel-frame.component.css',
  host: {
    '[class.is-small]': 'isSmall()',
    '[class.has-settings]': 'hasSettings()',
    '[class.is-low]': 'height() < LOW_PANEL_PX',
    '[style]': 'styles()',
    '[style.--panel-height]': 'height() + "px"',
    '[style.--p]': 'position()',
  },
})
export class ControlPanelFrameComponent {
  readonly colors = input<PanelColors>();
  /** A sheet lies over the panel. */
  readonly isCovered = input(false, { transform: booleanAttribute });
  /** A row of settings stands between the pill and the action. */
  readonly hasSettings = input(false, { transform: booleanAttribute });
  /** What the panel controls, as the backend knows it, and whether a change of it is on its way. */
  readonly record = input<unknown>();
  readonly isSaving = input(false);

  /** One ring runs outwards for every saved change. */
  protected readonly ring = savedRings(this.record, this.isSaving);
  protected readonly position = inject(TemperatureInputService).position.asReadonly();
  protected readonly LOW_PANEL_PX = LOW_PANEL_PX;
  protected readonly height = signal(Infinity);
  protected readonly isSmall = computed(
    () => this.height() < (this.hasSettings() ? SMALL_PANEL_WITH_SETTINGS_PX : SMALL_PANEL_PX),
  );

  protected readonly styles = computed(() => {
    const colors = this.colors();
    if (!colors) return {};
    const { top, bottom, neon } = colors;
    const ring = bottom.addLightness(15);
    return {
      '--panel-top': top.toHSLString(),
      '--panel-bottom': bottom.toHSLString(),
      '--panel-neon': neon.toHSLString(),
      '--panel-wave': neon.toHSLString(0.8),
      '--panel-wave-trail': neon.toHSLString(0.36),
      '--panel-glow': bottom.toHSLString(0.45),
      '--knob-ring-1': ring.toHSLString(0.55),
      '--knob-ring-2': ring.toHSLString(0.3),
      '--knob-ring-3': ring.toHSLString(0.12),
    };
  });

  constructor() {
    observeElementResize(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement)
      .pipe(auditTime(100), takeUntilDestroyed())
      .subscribe((box) => this.height.set(box?.height || Infinity));
  }
}
