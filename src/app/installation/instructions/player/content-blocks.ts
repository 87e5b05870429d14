import { Component, DestroyRef, computed, inject, input, signal } from '@angular/core';
import { InfoBoxType } from '../../../ui-kit/notices/info-box-type';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { Block } from '../data/instruction-flow-step';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { activeStates } from './device-property-matcher';
import { MarkdownComponent } from './markdown.component';
import { secureAddress } from './step-rules';

@Component({
  selector: 'app-instruction-step-content-text',
  imports: [MarkdownComponent],
  template: `<app-markdown [text]="content().text" (click)="tracker.flowTraversalTextClick(content().text)" />`,
})
export class TextBlockComponent {
  protected readonly tracker = inject(InstallationDatadogRumService);
  readonly content = input.required<Block<'Text'>>();
}

@Component({
  selector: 'app-instruction-step-content-picture',
  template: `
    @if (address() && !hasFailed()) {
      <img alt="" draggable="false" [src]="address()" (error)="hasFailed.set(true)" />
    } @else {
      <p i18n>The picture for this step could not be loaded.</p>
    }
  `,
  styles: `
    img {
      display: block;
      max-width: 100%;
      max-height: 300px;
      margin-inline: auto;
    }
    p {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
  `,
})
export class PictureBlockComponent {
  readonly content = input.required<Block<'Picture'>>();

  protected readonly address = computed(() => secureAddress(this.content().pictureURL ?? ''));
  protected readonly hasFailed = signal(false);
}

@Component({
  selector: 'app-instruction-step-content-alert',
  imports: [InfoBoxComponent, MarkdownComponent],
  template: `
    <app-info-box [infoBoxType]="content().type?.name === 'warn' ? Type.Warning : Type.Info">
      <app-markdown [text]="content().alert" (click)="tracker.flowTraversalAlertClick(content().alert)" />
    </app-info-box>
  `,
  styles: 'app-info-box { margin: 0; }',
})
export class AlertBlockComponent {
  protected readonly tracker = inject(InstallationDatadogRumService);
  protected readonly Type = InfoBoxType;
  readonly content = input.required<Block<'Alert'>>();
}

/** Keeps the flow's device current for as long as the panel exists. */
abstract class DevicePanel {
  protected readonly flow = inject(InstallationFlowService);
  protected readonly Type = InfoBoxType;

  constructor() {
    this.flow.startPeriodicalDeviceUpdate();
    inject(DestroyRef).onDestroy(() => this.flow.stopPeriodicalDeviceUpdate());
  }
}

@Component({
  selector: 'app-instruction-step-content-connection-panel',
  imports: [InfoBoxComponent, MarkdownComponent],
  template: `
    <app-info-box hideBackground [infoBoxType]="flow.isDeviceConnected() ? Type.Success : Type.Loading">
      <app-markdown [text]="flow.isDeviceConnected() ? content().connectedText : content().notConnectedText" />
    </app-info-box>
  `,
  styles: 'app-info-box { margin: 0; }',
  host: { role: 'status' },
})
export class ConnectionPanelBlockComponent extends DevicePanel {
  readonly content = input.required<Block<'ConnectionPanel'>>();

  constructor() {
    super();
    // The devices of the Lumo line are not paired with a bridge.
    if (!this.flow.isLineLumo()) this.flow.startPairingModeOnBridge();
  }
}

@Component({
  selector: 'app-instruction-step-content-device-property-panel',
  imports: [InfoBoxComponent, MarkdownComponent],
  template: `
    @for (state of states(); track state) {
      <app-info-box hideBackground [infoBoxType]="state.type === 'success' ? Type.Success : Type.Loading">
        <app-markdown [text]="state.text" />
      </app-info-box>
    }
  `,
  styles: 'app-info-box { margin: 0; }',
  host: { role: 'status' },
})
export class DevicePropertyPanelBlockComponent extends DevicePanel {
  readonly content = input.required<Block<'DevicePropertyPanel'>>();
  protected readonly states = computed(() => activeStates(this.content(), this.flow.currentDevice()));
}
