/*
 * Gathers what a gallery template shows of icons, colours, pictures and room tiles. Palettes,
 * picture paths and inline icons are ready at once, while sprite names and tile colours arrive
 * later through signals that begin as empty lists. Both services are injected in the first fields,
 * because the initialisers of sprites and tiles use them while the instance is being built.
 */
import { Component, Type, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NgComponentOutlet } from '@angular/common';
import { combineLatest, from, map } from 'rxjs';
import { ColorPalette } from '../colors/color-palette';
import { ColoredRoomType, RoomColorService, RoomColorState } from '../colors/room-color.service';
import { StateColor } from '../colors/state-color';
import { TileColorsDirective } from '../colors/tile-colors.directive';
import * as inlineIcons from '../icons/inline/all-icons';
import { SpriteAddresses, iconsSpriteMap } from '../icons/sprite-addresses.service';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import type { SvgSpriteFile, SymbolName } from '../icons/symbol-names';
import { TemperatureDisplayComponent } from '../temperature/temperature-display.component';

/**
 * A room before its colours are known; state and type are what the colours are calculated from,
 * and tiles adds the result as colors.
 */
interface Tile {
  name: string;
  caption: string;
  type: ColoredRoomType;
  state: RoomColorState;
  inside?: number;
  picture?: SymbolName;
  isHeating?: boolean;
}

/**
 * Builds a heating tile that is switched on, then lays more over it. The spread comes last and is
 * shallow, so a given state replaces the whole default: Office passes 21 as target but ends up
 * with just { isWindowOpen: true }.
 */
const room = (name: string, inside: number, target: number, more: Partial<Tile> = {}): Tile => ({
  name,
  caption: `Set to ${target}°`,
  type: 'HEATING',
  state: { setting: { power: 'ON', temperature: { value: target } } },
  inside,
  ...more,
});

/**
 * Paths relative to assets/images/, which the pictures field puts in front.
 */
const PICTURES = [
  'products/tavra/BZ.png',
  'products/tavra/QNL.png',
  'products/tavra/NV.png',
  'products/tavra/DQ.png',
  'products/tavra/LQ.png',
  'products/tavra/HN.png',
  'products/tavra/MF.png',
  'products/tavra/AC.png',
  'products/lineLumo/BZ.png',
  'products/lineLumo/QNL.png',
  'products/lineLumo/NV.png',
  'products/lineLumo/VLM.png',
  'products/lineLumo/FZ.png',
  'products/lineLumo/JT.png',
  'installation/products/RTxhdpi.black.png',
  'installation/products/QNLxhdpi.eco.png',
  'installation/products/QNLxhdpi.vertical.png',
];

/** Icons with their names, palettes, product pictures, temperatures and warm tiles. */
@Component({
  selector: 'app-gallery-pictures',
  imports: [NgComponentOutlet, SvgSymbolDirective, TemperatureDisplayComponent, TileColorsDirective],
  templateUrl: './pictures-section.component.html',
  styleUrl: './pictures-section.component.css',
})
export class PicturesSectionComponent {
  private readonly addresses = inject(SpriteAddresses);
  private readonly roomColors = inject(RoomColorService);

  protected readonly stateColors = Object.entries(StateColor);
  protected readonly palette = Object.entries(ColorPalette);
  protected readonly pictures = PICTURES.map((path) => `assets/images/${path}`);
  protected readonly iconSizes = [20, 24, 40, 78];
  /**
   * Takes every runtime export of the module as a component, so a newly exported icon joins
   * without a change here, and an export of another kind would not fit.
   */
  protected readonly icons: Type<unknown>[] = Object.values(inlineIcons);

  /**
   * Stays empty until all files are read, then fills in one go. If reading fails, toSignal throws
   * the error when the signal is read.
   */
  protected readonly sprites = toSignal(from(this.readSprites()), { initialValue: [] });

  /**
   * combineLatest waits until each tile has its first colours, then emits the whole list again
   * whenever one changes; the order stays that of the array.
   */
  protected readonly tiles = toSignal(
    combineLatest(
      [
        room('Living room', 20.8, 21.5, { isHeating: true, caption: 'Heating to 21.5°' }),
        room('Kitchen', 21.4, 21),
        room('Bath', 23.2, 25, { isHeating: true, caption: 'Heating to 25°' }),
        room('Bedroom', 17.6, 17),
        room('Cellar', 11.4, 8),
        room('Sauna', 27.9, 30, { isHeating: true, caption: 'Heating to 30°' }),
        room('Studio', 24.5, 22, {
          type: 'AIR_CONDITIONING',
          picture: 'air-conditioning-widget-cool',
          caption: 'Cooling to 22°',
        }),
        room('Office', 18.9, 21, {
          state: { isWindowOpen: true },
          picture: 'open-window',
          caption: 'Window open',
        }),
        room('Guest room', 15.2, 5, { state: { setting: { power: 'OFF' } }, picture: 'power-off', caption: 'Off' }),
      ].map((tile) =>
        this.roomColors
          .calculateWidgetBaseAndGradientColor(tile.state, tile.type)
          .pipe(map((colors) => ({ ...tile, colors }))),
      ),
    ),
    { initialValue: [] },
  );

  /** The names stand in the sprite files alone, so that no bundle carries a list of them. */
  private readSprites(): Promise<{ file: SvgSpriteFile; names: SymbolName[] }[]> {
    // Reads the files in parallel, yet Promise.all keeps the order of the map's keys. One rejected
    // fetch rejects the whole result.
    return Promise.all(
      (Object.keys(iconsSpriteMap) as SvgSpriteFile[]).map(async (file) => {
        const text = await (await fetch(this.addresses.of(file))).text();
        // For <symbol id="timer" the match yields 'timer'; the id must directly follow the tag
        // name. The cast isn't checked at run time.
        return { file, names: Array.from(text.matchAll(/<symbol id="([^"]+)"/g), ([, name]) => name as SymbolName) };
      }),
    );
  }
}
