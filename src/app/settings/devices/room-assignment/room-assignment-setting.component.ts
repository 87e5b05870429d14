/*
 * Holds the choices of the room page, a selected room, a new name for the present room or the name
 * of a new room, and carries out the one the user confirms. `plan` works out from the first two
 * whether there is a move, a rename or nothing to do, while a new room goes straight to `move`. A
 * move that would empty the present room is first parked in `moveToConfirm` and needs a second
 * call with `deletesRoom` set. `isLoading` is shared by moves and renames, so only one request
 * runs at a time, and success leaves the page.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { firstValueFrom } from 'rxjs';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { isNonRoomDevice } from '../../../core/devices/device-models';
import { RoomsAndDevicesApiService } from '../../../core/devices/rooms-and-devices-api.service';
import { RoomsAndDevicesFacade } from '../../../core/devices/rooms-and-devices.facade';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { RoomFacade } from '../../../core/rooms/room.facade';
import { injectLeave } from '../../../host/navigation/leave';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { FormFieldInputDirective } from '../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../ui-kit/lists/form-field.component';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { OverviewLoader } from '../../rooms-and-devices/overview-loader';
import { MAX_ROOM_NAME_LENGTH, isRoomName } from '../../rooms-and-devices/room-name';
import { onlyForDevices } from '../page/only-for-devices';
import { ShownDevice } from '../page/shown-device.service';
import { injectReloadAfterChange } from '../reload-after-change';
import { Move, canMove, isAssignable, plannedChange } from './assignment-rules';
import { SelectRoomDialogConfirmationComponent } from './select-room-dialog-confirmation.component';

/** Renames the room of a device, or moves the device to another room or a new one. */
@Component({
  selector: 'app-room-assignment-setting',
  imports: [
    ButtonComponent,
    ChoiceListComponent,
    ConfirmDialogComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    ListComponent,
    ListItemComponent,
    SelectRoomDialogConfirmationComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
    ThemedImageDirective,
  ],
  templateUrl: './room-assignment-setting.component.html',
  styles: `
    img {
      align-self: center;
    }
    .new-room {
      font-weight: 600;
      color: var(--color-accent);
    }
    .in-dialog {
      text-align: start;
    }
  `,
  host: { class: 'page-frame' },
})
export class RoomAssignmentSettingComponent {
  private readonly shown = inject(ShownDevice);
  private readonly overview = inject(OverviewLoader).overview;
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly backend = inject(RoomsAndDevicesApiService);
  private readonly rooms = inject(RoomFacade);
  private readonly sync = inject(WebViewSyncService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly reloadData = injectReloadAfterChange();
  private readonly goBack = injectLeave();
  /**
   * An empty string stands in while no device is known.
   */
  private readonly type = computed(() => this.shown.device()?.type ?? '');

  protected readonly isRoomName = isRoomName;
  protected readonly maxLength = MAX_ROOM_NAME_LENGTH;
  protected readonly room = this.shown.room;
  protected readonly canMove = computed(() => canMove(this.type()));
  /**
   * Rooms that cannot take the device stay in the list but are disabled. The present room is never
   * disabled.
   */
  protected readonly availableRooms = computed(() =>
    (this.overview()?.roomsAndDevices ?? []).map((room) => ({
      value: room.roomId,
      label: room.roomName,
      disabled: !isAssignable(this.type(), room, this.room()),
    })),
  );
  /**
   * `every` is true for an empty list, so until the overview has rooms this depends on `canMove`
   * alone.
   */
  protected readonly isCurrentDeviceAssignableToEveryRoom = computed(
    () => this.canMove() && this.availableRooms().every(({ disabled }) => !disabled),
  );

  // Through `computed`, a refresh of the overview that changes neither value leaves the user's input alone.
  protected readonly selectedRoomId = linkedSignal(computed(() => this.room()?.roomId));
  /**
   * Typing overrides this value until the room's name changes, for instance when the device turns
   * up in another room.
   */
  protected readonly renamedRoomName = linkedSignal(computed(() => this.room()?.roomName ?? ''));
  protected readonly newRoomName = signal('');
  /**
   * In room 3 with room 3 selected, a changed valid name gives a rename with the spaces around it
   * trimmed. With room 5 selected the result is a move to 5, and the typed name is ignored.
   */
  protected readonly plan = computed(() => plannedChange(this.room(), this.selectedRoomId(), this.renamedRoomName()));

  protected readonly isLoading = signal(false);
  protected readonly displayNewRoomDialog = signal(false);
  /** The move that waits for the user to accept that it deletes the present room. */
  protected readonly moveToConfirm = signal<Move | undefined>(undefined);

  constructor() {
    // Keeps the page to devices that can belong to a room.
    onlyForDevices(({ type }) => !isNonRoomDevice(type));
  }

  protected completeRoomAssignment(): void {
    const plan = this.plan();
    // The two kinds of plan are told apart by their key. Without a plan, confirming does nothing.
    if (plan) void ('move' in plan ? this.move(plan.move) : this.rename(plan.rename));
  }

  protected saveNewRoom(): void {
    // Trimmed before the check, so a name is tested in the form in which it is sent.
    const roomName = this.newRoomName().trim();
    if (isRoomName(roomName)) void this.move({ roomName });
  }

  protected cancelNewRoomCreation(): void {
    this.displayNewRoomDialog.set(false);
    this.newRoomName.set('');
  }

  /**
   * Moves the device to an existing or a new room. `deletesRoom` says that the user has accepted
   * the loss of the present room, and it is passed on to the backend.
   */
  protected async move(move: Move, deletesRoom = false): Promise<void> {
    if (this.isLoading()) return;
    // With one device in the room nothing is sent yet: the move is only remembered, and the page
    // is not marked as loading. A call with `deletesRoom` set passes this check, otherwise the
    // question would come back for ever.
    if (!deletesRoom && this.room()?.devices.length === 1) return this.moveToConfirm.set(move);
    const { api } = this.backend;
    const { serialNumber } = this.shown.device()!;
    this.isLoading.set(true);
    try {
      await firstValueFrom(
        'roomId' in move
          ? api.moveDeviceToRoom(move.roomId, serialNumber, deletesRoom)
          : api.moveDeviceToNewRoom(move.roomName, serialNumber, deletesRoom),
      );
    } catch (error) {
      // The classic backend says so when the other devices of the room have gone meanwhile.
      const isLastDevice = !deletesRoom && (error as HttpErrorResponse).status === 412;
      // A failed request has three outcomes. A 412 for a move not yet accepted asks for
      // confirmation, without loading the overview. Any other failure is checked against a fresh
      // overview: if the device has moved after all, the code goes on as after a success, and if
      // not, the error is shown.
      if (isLastDevice || !(await this.hasMoved(move))) {
        if (!isLastDevice) this.errorModal.showHttpErrorModal(error);
        // Opens the question for a 412, and closes it when an accepted move has failed.
        this.moveToConfirm.set(isLastDevice ? move : undefined);
        return this.isLoading.set(false);
      }
    }
    // Waits for the fresh overview before leaving. `isLoading` stays set meanwhile, so no second
    // move can start.
    await this.reloadData();
    this.goBack();
  }

  /** Only the answer may have been lost, and another attempt would then make a second room of that name. */
  private async hasMoved(move: Move): Promise<boolean> {
    // Has to be read before the overview is loaded, because `room` may point to the new room
    // afterwards.
    const before = this.room()?.roomId;
    // Without a fresh overview nothing is proven, so the move counts as failed.
    if (!(await firstValueFrom(this.facade.loadOverview()))) return false;
    const room = this.room();
    // An unchanged room rules out success, even if it bears the wanted name already.
    if (!room || room.roomId === before) return false;
    // For a move from room 3 to room 7, only finding the device in 7 counts. A new room has no
    // known id yet, so its name is compared.
    return 'roomId' in move ? room.roomId === move.roomId : room.roomName === move.roomName;
  }

  private async rename(name: string): Promise<void> {
    if (this.isLoading()) return;
    this.isLoading.set(true);
    // The room is there, because `plannedChange` gives a rename only for a present room.
    const isSaved = await firstValueFrom(this.facade.renameRoom(this.room()!.roomId, name));
    this.isLoading.set(false);
    // A rename that was not saved leaves the page open with the typed name.
    if (!isSaved) return;
    // The room list here and the home web view each hold the old name, so both are told to load
    // again.
    this.rooms.loadAllRooms();
    this.sync.triggerHomeReloadRooms();
    this.goBack();
  }
}
