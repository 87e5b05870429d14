/*
 * Wraps the shared message page and connects its left button to the flow service: BACK goes one
 * step back, any other value closes the flow. Projected content is passed on through ngProjectAs,
 * so that it still matches the slots of the inner page. The logo shares a container with the
 * buttons and therefore lands in their slot, after them. The page shows as loading while its own
 * input says so or while the whole flow waits.
 */
import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { TendraCoBrandingComponent } from '../branding/tendra-co-branding.component';
import { IncidentDetectionSelfFixService } from './incident-detection-self-fix.service';

/** A screen of either flow: a message page with the partner's logo at its foot. */
@Component({
  selector: 'app-flow-page',
  imports: [MessagePageComponent, TendraCoBrandingComponent],
  template: `
    <app-message-page
      [titleText]="'Tendra'"
      [heading]="heading()"
      [leftButton]="leftButton() ?? undefined"
      [rightButton]="hasMenu() ? 'ELLIPSIS' : undefined"
      [isLoading]="isLoading() || flow.isWaiting()"
      (leftBtnClick)="leftButton() === 'BACK' ? flow.goBack() : flow.closeFlowAndGoBack()"
      (rightBtnClick)="menuClick.emit()"
    >
      <ng-content select="app-more-options-dropdown" ngProjectAs="app-drop-down" />
      <ng-content select="[picture]" ngProjectAs="[picture]" />
      <ng-content />
      <ng-container ngProjectAs="button[kivoButton]">
        <ng-content select="button[kivoButton]" />
        @if (hasCoBranding()) {
          <app-tendra-co-branding />
        }
      </ng-container>
    </app-message-page>
  `,
  styleUrl: './flow-page.component.css',
  host: { '[class.is-waiting]': 'flow.isWaiting()' },
})
export class FlowPageComponent {
  protected readonly flow = inject(IncidentDetectionSelfFixService);

  readonly heading = input.required<string>();
  /**
   * Left out, it is BACK; an explicit null reaches the message page as undefined.
   */
  readonly leftButton = input<'BACK' | 'CLOSE' | null>('BACK');
  readonly hasMenu = input(false);
  readonly isLoading = input(false);
  /**
   * The transform lets the bare attribute in a template count as true.
   */
  readonly hasCoBranding = input(false, { transform: booleanAttribute });
  /**
   * Passes on the click of the right button, which is requested only with hasMenu.
   */
  readonly menuClick = output();
}
