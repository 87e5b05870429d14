import { ActivatedRoute } from '@angular/router';
import { ValtrySkillComponent } from './valtry-skill.component';

/** The route of Valtry's settings page, wherever that is mounted, for a page that is open over it. */
export const settingsRouteOf = (route: ActivatedRoute): ActivatedRoute | undefined =>
  route.pathFromRoot.find(({ component }) => component === ValtrySkillComponent);
