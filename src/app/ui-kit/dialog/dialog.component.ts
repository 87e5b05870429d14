import { TemplatePortal } from '@angular/cdk/portal';
import {
  AfterViewInit,
  Component,
  OnDestroy,
  TemplateRef,
  ViewContainerRef,
  computed,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { LoadingSpinnerComponent } from '../buttons/loading-spinner.component';
import { FloatingPane, OpenPane } from '../floating/floating-pane.service';
import { DIALOG_OPENS_MS, shield } from '../floating/shield';
import { describeDialog, nameDialog } from './name-dialog';

/** A dialog with a loading state. It is open for as long as it exists; Escape and the backdrop ask to close it. */
@Component({
  selector: 'app-dialog',
  imports: [LoadingSpinnerComponent],
  templateUrl: './dialog.component.html',
  styleUrl: './dialog.component.css',
})
export class DialogComponent implements AfterViewInit, OnDestroy {
  private readonly panes = inject(FloatingPane);
  private readonly container = inject(ViewContainerRef);
  private readonly dialog = viewChild.required<TemplateRef<unknown>>('dialog');
  private pane?: OpenPane;

  readonly isLoading = input(false);
  readonly disableWhileLoading = input(false);
  readonly width = input<string>();
  readonly minWidth = input<string>();
  // eslint-disable-next-line @angular-eslint/no-output-native -- its owners listen for this name
  readonly close = output();

  protected readonly isBlocked = computed(() => this.isLoading() && this.disableWhileLoading());

  ngAfterViewInit(): void {
    const dismiss = (): void => {
      if (!this.isBlocked()) this.close.emit();
    };
    this.pane = this.panes.openModal(new TemplatePortal(this.dialog(), this.container), {
      escape: dismiss,
      behindOthers: this.isBehindCdkOverlayContainer(),
    });
    shield(this.pane.overlay, DIALOG_OPENS_MS);
    this.pane.backdropClick.subscribe(dismiss);
    const { overlayElement } = this.pane.overlay;
    const dialog = overlayElement.querySelector('[role="dialog"]');
    nameDialog(dialog, overlayElement.querySelector('.dialog-title'));
    describeDialog(dialog, overlayElement.querySelector('.dialog-content p'));
  }

  ngOnDestroy(): void {
    this.pane?.close();
  }

  // Nothing binds what follows yet.

  /** Everything else that floats then covers this dialog. */
  readonly isBehindCdkOverlayContainer = input(false);
}
