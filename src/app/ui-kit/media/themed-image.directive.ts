import { Directive, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ColorThemeService } from '../theme/color-theme.service';

/** "picture.png" has its twin for the dark theme in "picture-dark.png". */
export const darkPath = (path: string): string => path.replace(/\.[^.]*$/, '-dark$&');

@Directive({ selector: 'img[appThemedImage]', host: { '[attr.src]': 'path()' } })
export class ThemedImageDirective {
  readonly src = input.required<string>();

  private readonly isDark = toSignal(inject(ColorThemeService).isDark$, { initialValue: false });
  protected readonly path = computed(() => (this.isDark() ? darkPath(this.src()) : this.src()));
}
