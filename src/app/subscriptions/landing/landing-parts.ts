import { RouterOutlet } from '@angular/router';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { IsElementIntersectingDirective } from '../../ui-kit/behaviours/is-element-intersecting.directive';
import { ScrollReachedEndDirective } from '../../ui-kit/behaviours/scroll-reached-end.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { ComparisonComponent } from './comparison.component';
import { FeatureBlocksComponent } from './feature-blocks.component';
import { PriceStartingFromComponent } from './price-starting-from.component';

/** What the templates of both brands need, for `imports`. */
export const LANDING_PARTS = [
  ButtonComponent,
  ComparisonComponent,
  ExternalLinkDirective,
  FeatureBlocksComponent,
  IsElementIntersectingDirective,
  PanelBodyComponent,
  PanelComponent,
  PanelHeaderComponent,
  PriceStartingFromComponent,
  RouterOutlet,
  ScrollReachedEndDirective,
] as const;
