/*
 * Draws a shadowless card as a placeholder: one half-width bone on top, as for a title, and below
 * it as many further bones as bodyLines asks for.
 */
import { Component, computed, input } from '@angular/core';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { CardBackground, CardComponent } from '../../ui-kit/lists/card.component';

@Component({
  selector: 'app-skeleton-card',
  imports: [CardComponent, SkeletonBoneComponent],
  template: `
    <app-card [backgroundColor]="backgroundColor()" [showShadow]="false">
      <div>
        <app-skeleton-bone width="50%" height="1.5em" borderRadius="6px" />
        @for (line of lines(); track $index) {
          <app-skeleton-bone height="1.5em" borderRadius="6px" />
        }
      </div>
    </app-card>
  `,
  styles: `
    div {
      display: grid;
      gap: 8px;
    }
  `,
})
export class SkeletonCardComponent {
  readonly backgroundColor = input<CardBackground>('secondary-lvl-0');
  readonly bodyLines = input(1);

  /**
   * The entries are all undefined; the loop needs just their number. With bodyLines at 0 the top
   * bone stands alone.
   */
  protected readonly lines = computed(() => Array.from({ length: this.bodyLines() }));
}
