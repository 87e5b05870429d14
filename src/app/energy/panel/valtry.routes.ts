import { Routes } from '@angular/router';

/** The pages below "valtry" of the home screen. Each is a panel of its own. */
export const valtryPanelRoutes: Routes = [
  // The month

  // Its details, the cost simulator and the savings report

];
