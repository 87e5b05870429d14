import { Routes } from '@angular/router';

/** The pages of a feature, by the place below which they are mounted. The table loads each of its screens lazily. */
export interface FeatureRoutes {
  /** Panels over the home screen. */
  home?: Routes;
  /** Pages beside the settings menu. */
  settings?: Routes;
  more?: Routes;
  /** Pages that only the phone app opens, outside its tabs. */
  webView?: Routes;
}
