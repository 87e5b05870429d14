/*
 * Shows projected content in a floating pane that opens after the view is ready and closes when
 * the component is destroyed. The box sits in an ng-template that is handed over as a portal, so
 * the host itself stays empty and serves only to find the anchor. When the pane reports that it
 * was closed, the parent is told and has to remove this component.
 */
import { TemplatePortal } from '@angular/cdk/portal';
import {
  AfterViewInit,
  Component,
  ElementRef,
  OnDestroy,
  TemplateRef,
  ViewContainerRef,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { Subscription } from 'rxjs';
import { FloatingPane, OpenPane } from '../../ui-kit/floating/floating-pane.service';

/** A box that hangs below the header button beside which it stands, for as long as it exists. */
@Component({
  selector: 'app-drop-down',
  template: `
    <ng-template>
      <div class="box" [style.--min-width.px]="minWidth()" [style.--max-width.px]="maxWidth()"><ng-content /></div>
    </ng-template>
  `,
  styles: `
    :host {
      position: absolute;
    }
    .box {
      position: relative;
      min-width: min(var(--min-width), 100vw - 16px);
      max-width: min(var(--max-width), 100vw - 16px);
      margin-top: 3px;
    }
    .box::before {
      content: '';
      position: absolute;
      top: -5px;
      right: 16px;
      width: 12px;
      height: 12px;
      border-radius: 2px;
      background: var(--color-background-secondary-lvl-1);
      rotate: 45deg;
    }
  `,
})
export class DropDownComponent implements AfterViewInit, OnDestroy {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly container = inject(ViewContainerRef);
  private readonly panes = inject(FloatingPane);
  private readonly box = viewChild.required(TemplateRef);
  private pane?: OpenPane;
  private closing?: Subscription;

  readonly minWidth = input(280);
  readonly maxWidth = input(480);
  /** Emits for a click beside the box and for the Escape key. */
  readonly backDropClick = output();

  ngAfterViewInit(): void {
    // Takes the first button inside the nearest positioned ancestor, so the header needs a
    // position of its own. Without such an ancestor or button, the box hangs from the host.
    const anchor = this.host.offsetParent?.querySelector('button') ?? this.host;
    this.pane = this.panes.openAnchored(new TemplatePortal(this.box(), this.container), anchor);
    this.closing = this.pane.closed.subscribe(() => this.backDropClick.emit());
  }

  ngOnDestroy(): void {
    // Unsubscribing comes first, so that closing the pane from here cannot reach the parent as a
    // click beside the box.
    this.closing?.unsubscribe();
    this.pane?.close();
  }
}
