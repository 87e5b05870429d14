import { Component, DestroyRef, inject } from '@angular/core';
import { BoilerSelectorComponent, HeatPumpSelectorComponent, SystemSelectorComponent } from '../selection/selectors';
import {
  CouldNotFindBoilerDialogComponent,
  CouldNotFindSystemDialogComponent,
} from '../selection/could-not-find-dialogs';
import { CompatibleScreenComponent } from '../verdicts/compatible-screen.component';
import { IncompatibleScreenComponent } from '../verdicts/incompatible-screen.component';
import { InstallationFlowService } from './installation-flow.service';

/** Shows the screen of the state that the address names. */
@Component({
  selector: 'app-installation-flow',
  imports: [
    BoilerSelectorComponent,
    CompatibleScreenComponent,
    CouldNotFindBoilerDialogComponent,
    CouldNotFindSystemDialogComponent,
    HeatPumpSelectorComponent,
    IncompatibleScreenComponent,
    SystemSelectorComponent,
  ],
  templateUrl: './installation-flow.component.html',
  styles: `
    :host,
    .screen,
    .screen > * {
      display: block;
      height: 100%;
    }
  `,
})
export class InstallationFlowComponent {
  protected readonly flow = inject(InstallationFlowService);

  constructor() {
    this.flow.states.followRoute();
    inject(DestroyRef).onDestroy(() => {
      this.flow.closeCouldNotFindDialog();
      this.flow.closeCouldNotFindBoilerDialog();
    });
  }
}
