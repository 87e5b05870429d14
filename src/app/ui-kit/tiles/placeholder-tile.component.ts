import { Component } from '@angular/core';

/** Bones that fill the place of a tile until it is there. */
@Component({
  selector: 'app-placeholder-widget',
  template: '<i></i><i></i>',
  styleUrl: './placeholder.css',
  styles: `
    :host {
      position: absolute;
      inset: 0;
      display: flex;
      flex-direction: column;
      gap: 4px;
      justify-content: end;
      padding: 17px 16px 20px;
    }
    i {
      width: 99px;
      height: 13px;
    }
    i + i {
      width: 76px;
      height: 10px;
    }
  `,
})
export class PlaceholderTileComponent {}
