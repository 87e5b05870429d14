import { Directive, computed, input } from '@angular/core';

/** The label of a swing state, which the style sheet writes in capitals. A state that nobody knows reads as it came. */
export function swingLabel(state: string): string {
  switch (state) {
    case 'OFF':
      return $localize`Off`;
    case 'ON':
      return $localize`On`;
    case 'AUTO':
      return $localize`:Swing of an air conditioning:Auto`;
    case 'UP':
      return $localize`:Swing of an air conditioning:Up`;
    case 'MID_UP':
      return $localize`:Swing of an air conditioning:Mid-up`;
    case 'MID':
      return $localize`:Swing of an air conditioning:Mid`;
    case 'MID_DOWN':
      return $localize`:Swing of an air conditioning:Mid-down`;
    case 'DOWN':
      return $localize`:Swing of an air conditioning:Down`;
    case 'LEFT':
      return $localize`:Swing of an air conditioning:Left`;
    case 'MID_LEFT':
      return $localize`:Swing of an air conditioning:Mid-left`;
    case 'MID_RIGHT':
      return $localize`:Swing of an air conditioning:Mid-right`;
    case 'RIGHT':
      return $localize`:Swing of an air conditioning:Right`;
    default:
      return state.replace('_', '-');
  }
}

interface Ray {
  path: string;
  isActive: boolean;
}

const SOURCE = { x: 5, y: 12 };
const ANGLES = [-50, -25, 0, 25, 50];

function ray(degrees: number): string {
  const angle = (degrees * Math.PI) / 180;
  const at = (radius: number): string =>
    `${(SOURCE.x + radius * Math.cos(angle)).toFixed(1)} ${(SOURCE.y + radius * Math.sin(angle)).toFixed(1)}`;
  return `M${at(6.5)}L${at(14)}`;
}

/** Air leaves its source in five directions. The flap holds one of them, or sweeps over all. */
@Directive()
export abstract class Swing {
  readonly height = input<number | string>(24);
  readonly width = input<number | string>(24);
  readonly currentSwingState = input<string>();
  readonly withLabel = input(false);

  /** The states that hold one direction, in the order of the rays. */
  protected abstract readonly directions: readonly string[];

  protected readonly label = computed(() => swingLabel(this.currentSwingState() ?? ''));
  protected readonly isOff = computed(() => this.currentSwingState() === 'OFF');
  protected readonly sweeps = computed(() => ['ON', 'AUTO'].includes(this.currentSwingState() ?? ''));
  protected readonly rays = computed((): Ray[] =>
    ANGLES.map((degrees, index) => ({
      path: ray(degrees),
      isActive: this.sweeps() || this.directions[index] === this.currentSwingState(),
    })),
  );
}
