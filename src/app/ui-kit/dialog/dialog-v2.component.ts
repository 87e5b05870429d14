/*
 * Shows the slots projected into it in a modal pane, from the moment its view is ready until it is
 * destroyed. A click on the backdrop is only passed on, so the parent decides whether to remove
 * the dialog.
 */
import { TemplatePortal } from '@angular/cdk/portal';
import {
  AfterViewInit,
  Component,
  OnDestroy,
  TemplateRef,
  ViewContainerRef,
  inject,
  output,
  viewChild,
} from '@angular/core';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';

/** A dialog that is open for as long as it exists: its parent shows and hides it by a condition. */
@Component({
  selector: 'app-dialog-v2',
  template: `
    <ng-template #dialog>
      <div class="app-dialog" role="dialog" aria-modal="true">
        <ng-content select="app-dialog-v2-header, [app-dialog-v2-header]" />
        <ng-content select="app-dialog-v2-body, [app-dialog-v2-body]" />
        <ng-content select="app-dialog-v2-footer, [app-dialog-v2-footer]" />
      </div>
    </ng-template>
  `,
})
export class DialogV2Component implements AfterViewInit, OnDestroy {
  private readonly panes = inject(FloatingPane);
  private readonly container = inject(ViewContainerRef);
  private readonly dialog = viewChild.required<TemplateRef<unknown>>('dialog');
  /**
   * Unset until the view is ready, so a component destroyed before that has nothing to close.
   */
  private pane?: OpenPane;

  readonly backdropClick = output<MouseEvent>();

  /**
   * The template can be read only once the view exists, hence not in the constructor.
   */
  ngAfterViewInit(): void {
    this.pane = this.panes.openModal(new TemplatePortal(this.dialog(), this.container), { maxWidth: '100%' });
    this.pane.backdropClick.subscribe((click) => this.backdropClick.emit(click));
  }

  ngOnDestroy(): void {
    // The pane lives outside this component's element and would stay on screen without this.
    this.pane?.close();
  }
}
