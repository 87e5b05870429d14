import { inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { TemperatureInputService } from './temperature-input.service';

/** The phone ticks with every new value under the finger. */
export function sliderHaptics({ offIsImpact }: { offIsImpact: boolean }): void {
  const webView = inject(WebViewService);
  const temperature = inject(TemperatureInputService);
  if (!inject(CompatibilityService).supportsHapticFeedback()) return;
  temperature.moved$
    .pipe(takeUntilDestroyed())
    .subscribe(
      () => void webView.triggerHapticFeedback(offIsImpact && temperature.isAtOffValue() ? 'impact' : 'selection'),
    );
}
