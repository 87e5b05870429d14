import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router, RouterLink, isActive } from '@angular/router';
import { DeviceProblemService } from '../../core/devices/device-problem.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { StackRouterTab } from '../../host/navigation/stack-state';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';

/** Home, settings and more. Inside the phone app the tabs keep their own way back; in a browser they are links. */
@Component({
  selector: 'app-tab-bar',
  imports: [RouterLink, SvgSymbolDirective],
  templateUrl: './tab-bar.component.html',
  styleUrl: '../../../styles/tab-bar.css',
})
export class TabBarComponent {
  private readonly router = inject(Router);
  private readonly stackRouter = inject(StackRouter);
  private readonly helper = inject(NavigationHelper);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);

  /** A web view that began on a panel gets its stacks later. */
  protected readonly usesStacks = computed(() => this.stackRouter.active());
  protected readonly hasIssues = toSignal(inject(DeviceProblemService).anyDeviceHasIssues$, { initialValue: false });

  protected readonly tabs = [
    { tab: 'HOME', symbol: 'nav-bar-home', label: $localize`:screen|:Home`, path: this.helper.homePath() },
    { tab: 'SETTINGS', symbol: 'nav-bar-settings', label: $localize`Settings`, path: this.helper.settingsPath() },
    { tab: 'MORE', symbol: 'nav-bar-more', label: $localize`More`, path: this.helper.morePath() },
  ] as const;

  protected readonly activeTab = computed(() =>
    this.usesStacks() ? this.stackRouter.activeTab() : this.tabs.find(({ path }) => isActive(path, this.router)())?.tab,
  );

  protected async activateTab(tab: StackRouterTab): Promise<void> {
    if (!this.stackRouter.active()) return;
    const isNew = tab !== this.activeTab();
    // The open tab's button takes back the choice of another one that is still on its way.
    await this.stackRouter.setActiveTab(tab);
    if (isNew && this.compatibility.supportsHapticFeedback()) void this.webView.triggerHapticFeedback('impact');
  }
}
