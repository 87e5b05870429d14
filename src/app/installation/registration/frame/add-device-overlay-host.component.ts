import { Component, DestroyRef, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PanelLifecycleBase } from '../../../ui-kit/panel/panel-lifecycle-base';
import { RegistrationInfoStorageService } from '../codes/registration-info-storage.service';
import { AddDeviceNavigationService } from './add-device-navigation.service';

/** The panel in which all steps of adding a device stand. */
@Component({
  selector: 'app-add-device-overlay-host',
  imports: [RouterOutlet],
  template: `<ng-template
    ><div class="steps"><router-outlet /></div
  ></ng-template>`,
  styles: `
    .steps {
      height: 100%;
    }
    router-outlet + ::ng-deep * {
      display: block;
      height: 100%;
    }
  `,
})
export class AddDeviceOverlayHostComponent extends PanelLifecycleBase {
  private readonly navigation = inject(AddDeviceNavigationService);

  override closeOnBackdropClick = false;

  constructor() {
    super();
    const codes = inject(RegistrationInfoStorageService);
    inject(DestroyRef).onDestroy(() => codes.forgetRemoved());
  }

  /** A step that is busy disables its close button, and Escape follows that button. */
  override onEscapeKeydown(): void {
    if (!this.portalHost?.overlayElement.querySelector('app-message-page[aria-busy]')) super.onEscapeKeydown();
  }

  override onPanelCollapseRequest(): void {
    this.navigation.leaveFlow();
  }
}
