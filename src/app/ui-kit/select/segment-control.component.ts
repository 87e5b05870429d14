import { Component, computed, contentChildren, input, linkedSignal, output } from '@angular/core';
import { SegmentControl, SegmentControlItemComponent, SegmentSize } from './segment-control-item.component';
import { slidingHighlight } from './sliding-highlight';

/** A row of segments of which one is active. */
@Component({
  selector: 'app-segment-control',
  template: `
    <div class="segments">
      <div
        class="sliding-highlight"
        [class.is-placed]="highlight.isPlaced()"
        [style.width.%]="highlight.width()"
        [style.transform]="highlight.transform()"
      ></div>
      <ng-content />
    </div>
  `,
  styleUrl: './segment-control.component.css',
  host: { '[class]': 'size()', role: 'group' },
  providers: [{ provide: SegmentControl, useExisting: SegmentControlComponent }],
})
export class SegmentControlComponent implements SegmentControl {
  readonly activeSegment = input(0);
  readonly size = input<SegmentSize>('medium');
  readonly activeSegmentChange = output<number>();

  private readonly segments = contentChildren(SegmentControlItemComponent);
  private readonly chosen = linkedSignal(() => this.activeSegment());
  /** The first segment stands in for one that does not exist. */
  private readonly index = computed(() => (this.segments()[this.chosen()] ? this.chosen() : 0));
  readonly activeItem = computed(() => this.segments().at(this.index()));
  protected readonly highlight = slidingHighlight(
    this.index,
    computed(() => this.segments().length),
  );

  setActive(segment: SegmentControlItemComponent): void {
    const index = this.segments().indexOf(segment);
    if (index < 0 || index === this.index()) return;
    this.chosen.set(index);
    this.activeSegmentChange.emit(index);
  }

  startWith(segment: SegmentControlItemComponent): void {
    this.chosen.set(this.segments().indexOf(segment));
  }
}
