import { Directive, computed, input } from '@angular/core';
import { swingLabel } from '../../../core/zones/ac-option-labels';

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
