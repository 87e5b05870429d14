/*
 * Puts the list of rooms and the page of one room under one parent, whose providers give both the
 * same service instances and so the same loaded rooms.
 */
import { Routes } from '@angular/router';
import { ClassicOwdApiService, LumoOwdApiService } from './owd-api';
import { OwdRoomDetailsComponent } from './owd-room-details.component';
import { OwdRoomListComponent } from './owd-room-list.component';
import { OwdSkillApiService } from './owd-skill-api.service';

export const openWindowRoutes: Routes = [
  {
    path: '',
    providers: [OwdSkillApiService, LumoOwdApiService, ClassicOwdApiService],
    children: [
      { path: '', component: OwdRoomListComponent },
      { path: ':roomId', component: OwdRoomDetailsComponent },
    ],
  },
];
