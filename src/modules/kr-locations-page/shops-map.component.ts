/*
 * Draws the map once the library signal has a value and the view is rendered, and keeps what it
 * has built in `drawn`. Until then show() and the resize handler do nothing, so a city asked for
 * too early isn't shown later. The shops from `locations` become markers that the clusterer
 * groups, while the shop chosen through show() gets a separate marker that the next call takes
 * away. A press on a shop's marker opens the shared info window and tells the parent through
 * markerClick.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { GridAlgorithm, MarkerClusterer } from '@googlemaps/markerclusterer';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { AssetsSrcService } from '@modules/shared/assets-src/assets-src.service';
import { cleanHtml } from '@modules/shared/helpers/clean-html';
import { wantsLessMotion } from '@modules/shared/helpers/wants-less-motion';
import { fromEvent } from 'rxjs';
import { GoogleMapsService, MapsLibrary } from './google-maps.service';
import { borderPath, borderStrokes, mapStyle } from './map-look';
import { CityEntry, StreetEntry } from './shop-location';

const COUNTRY = { center: { lat: 51.9358375, lng: 19.2579392 }, zoom: 5 };
const CITY_ZOOM = 11;
const SHOP_ZOOM = 15;
/** Shops that lie so near to each other, in pixels, share a marker. */
const CLUSTER_SIZE = 60;

/** What stands on the page once the library is there. */
interface Drawn {
  readonly maps: MapsLibrary;
  readonly map: google.maps.Map;
  readonly infoWindow: google.maps.InfoWindow;
}

/** The operator's shops on a map. It joins the page whenever its provider answers. */
@Component({
  selector: 'shops-map',
  imports: [LoadStateComponent],
  template: `
    <div #map class="map"></div>
    @if (!library()) {
      <load-state failedText="Não foi possível carregar o mapa." />
    }
  `,
  styleUrl: './shops-map.component.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopsMapComponent {
  readonly locations = input.required<readonly CityEntry[]>();
  /** The visitor has pressed a shop on the map. */
  readonly markerClick = output<void>();

  private readonly assets = inject(AssetsSrcService);
  private readonly googleMaps = inject(GoogleMapsService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly mapElement = viewChild.required<ElementRef<HTMLElement>>('map');

  /**
   * Undefined until the library has come, which keeps the load state on the page and the effect
   * below idle.
   */
  protected readonly library = toSignal(inject(Loader).follow(() => this.googleMaps.fetchGoogleMapsApi()));

  private drawn?: Drawn;
  private pickedMarker?: google.maps.Marker;

  constructor() {
    afterRenderEffect(() => {
      const maps = this.library();
      if (maps) {
        // draw() reads `locations`. Tracked, a new list would run the effect again and build a
        // second map in the same element; so the markers stay those of the list at the time of
        // drawing.
        untracked(() => this.draw(maps));
      }
    });
    fromEvent(window, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.keepCenter());
  }

  /** Brings a city to the middle, or one of its shops, which gets a marker of its own. */
  show(city: CityEntry, street?: StreetEntry): void {
    if (!this.drawn) {
      return;
    }
    const { map, infoWindow } = this.drawn;
    const { lat, lng } = street ?? city;
    map.panTo({ lat, lng });
    map.setZoom(street ? SHOP_ZOOM : CITY_ZOOM);
    infoWindow.close();
    // Without this the marker of the shop shown before would stay on the map. When only a city is
    // asked for, no new one takes its place.
    this.pickedMarker?.setMap(null);
    this.pickedMarker = street && this.createMarker(this.drawn, city, street);
    this.host.scrollIntoView({ behavior: wantsLessMotion() ? 'instant' : 'smooth' });
  }

  private draw(maps: MapsLibrary): void {
    const map = new maps.Map(this.mapElement().nativeElement, { ...COUNTRY, scrollwheel: true, styles: mapStyle });
    const drawn = { maps, map, infoWindow: new maps.InfoWindow({ pixelOffset: new maps.Size(0, 0) }) };
    this.drawn = drawn;
    // A city without streets adds no marker: cities with 3 and 0 streets give 3 markers.
    const markers = this.locations().flatMap((city) =>
      city.streets.map((street) => this.createMarker(drawn, city, street)),
    );
    new MarkerClusterer({
      map,
      markers,
      algorithm: new GridAlgorithm({ gridSize: CLUSTER_SIZE }),
      renderer: { render: ({ count, position }) => this.createClusterMarker(maps, count, position) },
    });
    // One polygon for each stroke, on the same path and in the order of the list. They aren't
    // clickable, so that presses within the border reach the map.
    borderStrokes.forEach((stroke) => new maps.Polygon({ map, paths: borderPath, clickable: false, ...stroke }));
  }

  private createMarker({ maps, map, infoWindow }: Drawn, city: CityEntry, street: StreetEntry): google.maps.Marker {
    // readLocations converts the coordinates of a city but only casts its streets, so a shop's may
    // still be text here: '18.6' becomes 18.6.
    const marker = new maps.Marker({
      map,
      position: { lat: Number(street.lat), lng: Number(street.lng) },
      icon: this.assets.resolve('img/map-marker-logo.png'),
    });
    marker.addListener('click', () => {
      // setContent reads a string as HTML, and the street may carry markup, so the whole text goes
      // through cleanHtml first.
      infoWindow.setContent(cleanHtml(`<div><b>${city.city ?? ''}</b></div><div>${street.street ?? ''}</div>`));
      infoWindow.open(map, marker);
      map.setCenter(marker.getPosition()!);
      map.setZoom(SHOP_ZOOM);
      this.markerClick.emit();
    });
    return marker;
  }

  /**
   * The zIndex lifts a group above the single markers, and a larger group above a smaller one: 12
   * shops lie over 5.
   */
  private createClusterMarker(maps: MapsLibrary, count: number, position: google.maps.LatLng): google.maps.Marker {
    return new maps.Marker({
      position,
      icon: { url: this.assets.resolve('img/map-marker.png'), scaledSize: new maps.Size(50, 60) },
      label: { text: String(count), color: '#000', fontSize: '18px', fontWeight: 'bold' },
      zIndex: Number(maps.Marker.MAX_ZINDEX) + count,
    });
  }

  private keepCenter(): void {
    if (this.drawn) {
      const { maps, map } = this.drawn;
      // Read before the resize event and set again after it, so that the same place stays in the
      // middle of the map in its new size.
      const center = map.getCenter();
      maps.event.trigger(map, 'resize');
      if (center) {
        map.setCenter(center);
      }
    }
  }
}
