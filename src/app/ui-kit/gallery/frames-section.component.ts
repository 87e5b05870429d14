/*
 * Holds the state behind the gallery's frame examples, while the markup of the section lies in its
 * template. The signal open names the example on show, whereas openError and openAppRequired go
 * through the dialog service. The small retry dialog hands its answer to its DialogRef, and
 * openError writes that answer to a signal for the page. Loading is only played, with a timer.
 */
import { DialogRef } from '@angular/cdk/dialog';
import { Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { ButtonComponent } from '../buttons/button.component';
import { IconButtonComponent } from '../buttons/icon-button.component';
import { LoadingSpinnerComponent } from '../buttons/loading-spinner.component';
import { NewBadgeComponent } from '../buttons/new-badge.component';
import { RadiocheckComponent } from '../buttons/radiocheck.component';
import { SkeletonBoneContainerComponent } from '../buttons/skeleton-bone-container.component';
import { SkeletonBoneComponent } from '../buttons/skeleton-bone.component';
import { SkeletonListItemComponent } from '../buttons/skeleton-list-item.component';
import { StarRatingComponent } from '../buttons/star-rating.component';
import { ToggleSwitchComponent } from '../buttons/toggle-switch.component';
import { WidgetComponent } from '../buttons/widget.component';
import { AppRequiredDialogComponent } from '../dialog/app-required-dialog.component';
import { DIALOG_V2_SLOTS } from '../dialog/dialog-v2-slots';
import { DialogV2Component } from '../dialog/dialog-v2.component';
import { DialogComponent } from '../dialog/dialog.component';
import { DialogService } from '../dialog/dialog.service';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { BottomOverlayComponent } from '../panel/bottom-overlay.component';
import { InfoIconButtonComponent } from '../panel/info-icon-button.component';
import { PanelBodyComponent } from '../panel/panel-body.component';
import { PanelFooterComponent } from '../panel/panel-footer.component';
import { PanelHeaderComponent } from '../panel/panel-header.component';
import { PanelComponent } from '../panel/panel.component';
import { InFormDirective } from '../select/in-form.directive';
import { SplitViewComponent } from '../tabs/split-view.component';
import { TabGroupComponent } from '../tabs/tab-group.component';
import { TabComponent, TabLabelDirective } from '../tabs/tab.component';

/**
 * Closes with 'retry' or with no result at all, so whoever opens it has to read undefined as
 * Cancel. It knows only its DialogRef, not its opener.
 */
@Component({
  selector: 'app-gallery-retry-dialog',
  imports: [...DIALOG_V2_SLOTS, ButtonComponent],
  template: `
    <app-dialog-v2-header>Error</app-dialog-v2-header>
    <app-dialog-v2-body>Changes could not be applied.</app-dialog-v2-body>
    <app-dialog-v2-footer>
      <button type="button" kivoButton="secondary" (click)="dialog.close()">Cancel</button>
      <button type="button" kivoButton (click)="dialog.close('retry')">Retry</button>
    </app-dialog-v2-footer>
  `,
})
export class GalleryRetryDialogComponent {
  /**
   * The class serves as the injection token and carries no result type, so string is stated here.
   * It has to agree with the type that openError gives to open.
   */
  protected readonly dialog = inject<DialogRef<string>>(DialogRef);
}

/** Buttons, panels, dialogs, sheets and tabs in their states. */
@Component({
  selector: 'app-gallery-frames',
  imports: [
    FormsModule,
    InFormDirective,
    ButtonComponent,
    IconButtonComponent,
    LoadingSpinnerComponent,
    NewBadgeComponent,
    RadiocheckComponent,
    SkeletonBoneContainerComponent,
    SkeletonBoneComponent,
    SkeletonListItemComponent,
    StarRatingComponent,
    ToggleSwitchComponent,
    WidgetComponent,
    AppRequiredDialogComponent,
    ...DIALOG_V2_SLOTS,
    DialogV2Component,
    DialogComponent,
    SvgSymbolDirective,
    BottomOverlayComponent,
    InfoIconButtonComponent,
    PanelBodyComponent,
    PanelFooterComponent,
    PanelHeaderComponent,
    PanelComponent,
    SplitViewComponent,
    TabGroupComponent,
    TabComponent,
    TabLabelDirective,
  ],
  templateUrl: './frames-section.component.html',
  styleUrl: './frames-section.component.css',
})
export class FramesSectionComponent {
  private readonly dialogs = inject(DialogService);
  /**
   * One value serves four examples, so at most one is named at a time and naming another replaces
   * it. Undefined means none.
   */
  protected readonly open = signal<'dialog' | 'older' | 'app' | 'sheet' | undefined>(undefined);
  protected readonly answer = signal<string | undefined>(undefined);
  protected readonly isLoading = signal(false);
  /**
   * A plain field, unlike the signals around it: a computed value that read it would not be
   * renewed when it changes.
   */
  protected isOn = true;

  protected openError(): void {
    // Cancel closes without a value and is stored as 'none', Retry is stored as 'retry'. This
    // keeps a cancelled dialog apart from the undefined that stands for no answer yet.
    this.dialogs
      .open<string>(GalleryRetryDialogComponent, { disableClose: true })
      .closed.subscribe((answer) => this.answer.set(answer ?? 'none'));
  }

  protected load(): void {
    this.isLoading.set(true);
    // Ends the loading state after two seconds; no request lies behind it.
    setTimeout(() => this.isLoading.set(false), 2000);
  }

  /**
   * Passes no options and does not listen for the result, since nothing in this class depends on
   * how the dialog ends.
   */
  protected openAppRequired(): void {
    this.dialogs.open(AppRequiredDialogComponent);
  }
}
