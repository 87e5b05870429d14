export { LocationPermissionMissingDialogComponent } from './location/location-permission-missing-dialog.component';
export { LocationService } from './location/location.service';
export { type GeoTaggedAddress, UseMyLocationComponent } from './location/use-my-location.component';
export { MapComponent } from './map/map.component';
export { isSearchable } from './map/positions';
