import type { Router } from '@angular/router';
import { routeConfigPath } from '../../base/paths';

/** Names the open page by its route pattern, without ids, also for code outside the container. */
export class ActivePage {
  private static router?: Router;

  static init(router: Router): void {
    this.router = router;
  }

  static get name(): string {
    return this.router ? routeConfigPath(this.router.routerState.snapshot.root) : '/';
  }
}
