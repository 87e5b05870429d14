import { DestroyRef, Directive, booleanAttribute, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { onPageHide } from '../../../base/page-hide';
import { AcRoom, abilitiesOf } from '../ac-room';
import { AcRoomService } from '../ac-room.service';
import { ScrollableSelectorOption } from './scrollable-selector-option';

/** One setting of air conditioning: a button that toggles between two options or opens a sheet with all of them. */
@Directive()
export abstract class AcSettingSelector {
  protected readonly acRooms = inject(AcRoomService);

  readonly room = input.required<AcRoom>();
  readonly isDisabled = input(false, { transform: booleanAttribute });

  protected abstract readonly name: string;
  protected abstract readonly description: string;
  /** The button's text follows the strip. */
  protected readonly followsStrip: boolean = true;

  protected abstract readonly options: () => ScrollableSelectorOption[];
  protected abstract current(): string | undefined;
  protected abstract save(value: string): void;

  protected readonly abilities = computed(() => abilitiesOf(this.room()));

  protected readonly displaySelection = signal(false);
  /** As the sheet was opened, or last saved. */
  private before?: string;
  /** Follows the room, but not under the finger. */
  protected readonly selected = linkedSignal<{ current?: string; isOpen: boolean }, string | undefined>({
    source: () => ({ current: this.current(), isOpen: this.displaySelection() }),
    computation: ({ current, isOpen }, previous) => (isOpen && previous ? previous.value : current),
  });
  protected readonly shownOption = computed((): ScrollableSelectorOption => {
    const id = this.followsStrip ? this.selected() : this.current();
    return this.options().find((option) => option.id === id) ?? { id: id ?? '', label: id ?? '–' };
  });

  constructor() {
    // Every way out of the sheet saves, also when the panel or the page goes with it.
    const stopListening = onPageHide(() => this.saveIfOpen());
    inject(DestroyRef).onDestroy(() => {
      stopListening();
      this.saveIfOpen();
    });
  }

  protected onTap(): void {
    const options = this.options();
    if (options.length === 2) return this.save(options.find(({ id }) => id !== this.current())!.id);
    this.before = this.current();
    this.acRooms.cancelSettingsUpdate();
    this.displaySelection.set(true);
  }

  protected onClosed(): void {
    this.saveIfOpen();
    this.displaySelection.set(false);
  }

  private saveIfOpen(): void {
    if (!this.displaySelection()) return;
    const selected = this.selected();
    // Who only looked has asked for nothing, and keeps what has been set meanwhile.
    if (selected === undefined || selected === this.before) return this.acRooms.resumeSettingsUpdate();
    this.before = selected;
    this.save(selected);
  }
}
