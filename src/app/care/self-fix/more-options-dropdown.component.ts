import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DropDownListItemComponent } from '../../ui-kit/select/drop-down-list-item.component';
import { DROP_DOWN_LIST_TRIGGER } from '../../ui-kit/select/drop-down-list-trigger.directive';
import { DropDownListComponent } from '../../ui-kit/select/drop-down-list.component';
import { DropDownComponent } from './drop-down.component';
import { MoreOption, SelfFixFlowService } from './self-fix-flow.service';

/** The menu of a step in a browser. To its list it is the trigger, which names and closes it. */
@Component({
  selector: 'app-more-options-dropdown',
  imports: [DropDownComponent, DropDownListComponent, DropDownListItemComponent],
  template: `
    @if (isOpen()) {
      <app-drop-down (backDropClick)="closeOverlay()">
        <app-drop-down-list>
          @for (option of options(); track option.text) {
            <app-drop-down-list-item [type]="option.role ? 'destructive' : 'default'" (selected)="choose(option)">
              {{ option.text }}
            </app-drop-down-list-item>
          }
        </app-drop-down-list>
      </app-drop-down>
    }
  `,
  providers: [{ provide: DROP_DOWN_LIST_TRIGGER, useExisting: MoreOptionsDropdownComponent }],
})
export class MoreOptionsDropdownComponent {
  private readonly selfFixFlowService = inject(SelfFixFlowService);

  readonly canSkip = input(false);
  readonly name = $localize`More options`;

  protected readonly isOpen = toSignal(this.selfFixFlowService.showMoreOptions$);
  protected readonly options = computed(() => this.selfFixFlowService.moreOptions(this.canSkip()));

  closeOverlay(): void {
    this.selfFixFlowService.toggleMoreOptions(false);
  }

  /** The menu closes first, and gives the focus back to its button while that still exists. */
  protected choose({ handler }: MoreOption): void {
    setTimeout(() => handler?.());
  }
}
