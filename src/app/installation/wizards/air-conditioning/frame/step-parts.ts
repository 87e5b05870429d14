import { ExternalLinkDirective } from '../../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../../ui-kit/buttons/button.component';
import { StepNoticeComponent } from '../../shared/step-notice.component';
import { FrimStepComponent } from './frim-step.component';
import { UnreachableNoticeComponent } from './waiting';

/** What the templates of the steps are made of. */
export const STEP_PARTS = [
  ButtonComponent,
  ExternalLinkDirective,
  FrimStepComponent,
  StepNoticeComponent,
  UnreachableNoticeComponent,
];
