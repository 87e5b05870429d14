/*
 * Draws an empty block in the size and rounding that its inputs give.
 */
import { Component, OnInit, input } from '@angular/core';

/** A block that stands where content will be. */
@Component({
  selector: 'app-skeleton-bone',
  template: '',
  styleUrls: ['./skeletons.css'],
  styles: `
    :host {
      display: inline-block;
      max-width: 100%;
      background: var(--color-bone);
    }
  `,
  host: { 'aria-hidden': 'true', '[style]': 'shape' },
})
export class SkeletonBoneComponent implements OnInit {
  readonly width = input('100%');
  readonly height = input('18px');
  readonly borderRadius = input('12px');
  protected shape: Record<string, string> = {};

  ngOnInit(): void {
    // Inputs have their bound values here, but not yet in the constructor. The shape is built
    // once, so later input changes do not alter it.
    this.shape = { width: this.width(), height: this.height(), 'border-radius': this.borderRadius() };
  }
}
