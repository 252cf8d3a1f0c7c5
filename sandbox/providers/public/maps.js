/**
 * Stands in for the provider of maps: a grey field with markers, outlines and a box of text. It knows only what the app
 * asks of it, and its world is that of the real one: 256 pixels wide at zoom 0, and twice as wide at each further one.
 */
(() => {
  // Read while the script first runs, because `document.currentScript` is null in later callbacks.
  // The parameter names the global function that the last statement calls.
  const callback = new URL(document.currentScript.src).searchParams.get('callback');
  // Weak keys let a discarded map or marker be collected together with its handlers.
  const listeners = new WeakMap();

  const event = {
    addListener(target, name, handler) {
      const listener = { target, name, handler };
      listeners.set(target, [...(listeners.get(target) ?? []), listener]);
      return listener;
    },
    removeListener(listener) {
      listeners.set(
        listener.target,
        listeners.get(listener.target).filter((other) => other !== listener),
      );
    },
    trigger(target, name, ...details) {
      (listeners.get(target) ?? []).filter((one) => one.name === name).forEach(({ handler }) => handler(...details));
    },
  };

  class Speaker {
    addListener(name, handler) {
      return event.addListener(this, name, handler);
    }
  }

  class Size {
    constructor(width, height) {
      Object.assign(this, { width, height });
    }
  }

  class LatLng {
    constructor({ lat, lng }) {
      // Takes a plain literal or another LatLng, whose `lat` and `lng` are functions.
      this.place = lat instanceof Function ? { lat: lat(), lng: lng() } : { lat, lng };
      this.lat = () => this.place.lat;
      this.lng = () => this.place.lng;
    }
    toJSON() {
      return this.place;
    }
  }

  class LatLngBounds {
    constructor(southWest, northEast) {
      // Both corners may be absent: the bounds then start empty and grow through `extend`.
      this.corners = [southWest, northEast].filter(Boolean).map((corner) => new LatLng(corner));
    }
    extend(point) {
      this.corners.push(new LatLng(point));
      return this;
    }
    /**
     * Finds the extreme of one coordinate over all the points held, so they may come in any order.
     * Without points, `Math.min` gives Infinity and `Math.max` -Infinity.
     */
    edge(choose, field) {
      return choose(...this.corners.map((corner) => corner[field]()));
    }
    getSouthWest() {
      return new LatLng({ lat: this.edge(Math.min, 'lat'), lng: this.edge(Math.min, 'lng') });
    }
    getNorthEast() {
      return new LatLng({ lat: this.edge(Math.max, 'lat'), lng: this.edge(Math.max, 'lng') });
    }
    getCenter() {
      const [a, b] = [this.getSouthWest(), this.getNorthEast()];
      return new LatLng({ lat: (a.lat() + b.lat()) / 2, lng: (a.lng() + b.lng()) / 2 });
    }
    /**
     * Points on the edge count as inside.
     */
    contains(point) {
      const [a, b] = [this.getSouthWest(), this.getNorthEast()];
      const isBetween = (field) => a[field]() <= point[field]() && point[field]() <= b[field]();
      return isBetween('lat') && isBetween('lng');
    }
  }

  // Web Mercator, with y growing southwards: latitude 0, longitude 0 lies at (128, 128) at zoom 0
  // and at (256, 256) at zoom 1.
  const toPixels = (point, zoom) => {
    const { lat, lng } = new LatLng(point).toJSON();
    const width = 256 * 2 ** zoom;
    const height = Math.log(Math.tan(Math.PI / 4 + (lat * Math.PI) / 360));
    return { x: ((lng + 180) / 360) * width, y: ((1 - height / Math.PI) / 2) * width };
  };
  // The inverse of `toPixels` at the same zoom: (128, 128) at zoom 0 gives latitude 0, longitude 0
  // again.
  const fromPixels = ({ x, y }, zoom) => {
    const width = 256 * 2 ** zoom;
    const height = Math.PI * (1 - (2 * y) / width);
    return new LatLng({ lat: (Math.atan(Math.sinh(height)) * 180) / Math.PI, lng: (x / width) * 360 - 180 });
  };

  // Within this closure the name hides JavaScript's own `Map`. Center and zoom are altered through
  // `change`, which is what gets the shapes redrawn.
  class Map extends Speaker {
    constructor(element, { center, zoom }) {
      super();
      Object.assign(this, { element, center: new LatLng(center), zoom, shapes: new Set() });
      Object.assign(element.style, { position: 'relative', overflow: 'hidden', background: '#f5f5f5' });
      this.change();
    }
    getCenter = () => this.center;
    getZoom = () => this.zoom;
    getProjection = () => ({});
    getBounds() {
      const { x, y } = toPixels(this.center, this.zoom);
      const [halfWidth, halfHeight] = [this.element.clientWidth / 2, this.element.clientHeight / 2];
      // Pixels count downwards, so the south-west corner has the smaller x but the greater y.
      return new LatLngBounds(
        fromPixels({ x: x - halfWidth, y: y + halfHeight }, this.zoom),
        fromPixels({ x: x + halfWidth, y: y - halfHeight }, this.zoom),
      );
    }
    setCenter(center) {
      this.change({ center: new LatLng(center) });
    }
    panTo(center) {
      this.setCenter(center);
    }
    setZoom(zoom) {
      this.change({ zoom });
    }
    fitBounds(bounds) {
      const fits = (zoom) => {
        const [a, b] = [toPixels(bounds.getSouthWest(), zoom), toPixels(bounds.getNorthEast(), zoom)];
        // The bounds must leave 60 pixels spare in both directions; the south has the greater y,
        // hence `a.y - b.y`.
        return b.x - a.x < this.element.clientWidth - 60 && a.y - b.y < this.element.clientHeight - 60;
      };
      // Tries zoom 17 down to 0 and keeps the first, and so the closest, that fits. Bounds 90
      // degrees wide take 512 pixels at zoom 3 and 1024 at zoom 4, so a map 660 pixels wide
      // settles on 3 if the height allows it.
      const zoom = [...Array(18).keys()].reverse().find(fits) ?? 0;
      this.change({ center: bounds.getCenter(), zoom });
    }
    /**
     * The new state can be read at once, but drawing waits for the next frame. Cancelling the
     * pending frame turns several changes in a row into one redraw and one `idle`. The constructor
     * comes through here too, which leaves its caller time to add an `idle` listener.
     */
    change(state) {
      Object.assign(this, state);
      cancelAnimationFrame(this.frame);
      this.frame = requestAnimationFrame(() => {
        this.shapes.forEach((shape) => shape.draw());
        event.trigger(this, 'idle');
      });
    }
    /** Where a point lies in the map's element. */
    locate(point) {
      // The distance from the center in world pixels, moved to the middle of the element: in a map
      // of 400 by 300 the center itself lies at (200, 150).
      const [center, place] = [toPixels(this.center, this.zoom), toPixels(point, this.zoom)];
      return {
        x: place.x - center.x + this.element.clientWidth / 2,
        y: place.y - center.y + this.element.clientHeight / 2,
      };
    }
  }

  // Subclasses build their element first and supply `draw`. With a map in the options, `draw`
  // already runs inside this constructor, before the subclass's own fields exist, so it may rely
  // only on `options`, `element` and `map`.
  class Shape extends Speaker {
    constructor(options, element) {
      super();
      Object.assign(this, { options, element });
      this.setMap(options.map);
    }
    getMap = () => this.map;
    setMap(map) {
      // Leaving the old map first keeps a shape in one map's set at most; without a new map it is
      // simply taken away.
      this.map?.shapes.delete(this);
      this.element.remove();
      this.map = map;
      if (map) {
        map.shapes.add(this);
        map.element.append(this.element);
        this.draw();
      }
    }
  }

  class Marker extends Shape {
    static MAX_ZINDEX = 1000;
    constructor(options) {
      const { icon, label, zIndex = 1 } = options;
      const button = Object.assign(document.createElement('button'), { type: 'button', title: label?.text ?? 'Loja' });
      // The icon is either an address or an object with `url` and perhaps `scaledSize`; without a
      // size the marker is 40 by 50 pixels.
      const { width = 40, height = 50 } = icon.scaledSize ?? {};
      // The translation puts the middle of the marker's bottom edge, not its top left corner, on
      // the position.
      button.style.cssText = `position: absolute; z-index: ${zIndex}; width: ${width}px; height: ${height}px; padding: 0 0 12px;
        translate: -50% -100%; background: url('${icon.url ?? icon}') center / contain no-repeat; text-align: center;
        font: ${label?.fontWeight ?? 400} ${label?.fontSize ?? '12px'} sans-serif;`;
      button.textContent = label?.text ?? '';
      super(options, button);
      button.onclick = () => event.trigger(this, 'click', {});
    }
    getPosition = () => new LatLng(this.options.position);
    getVisible = () => true;
    draw() {
      const { x, y } = this.map.locate(this.options.position);
      Object.assign(this.element.style, { left: `${x}px`, top: `${y}px` });
    }
  }

  class Polygon extends Shape {
    constructor(options) {
      const svg = document.createElementNS('http://www.w3.org/2000/svg', 'svg');
      // The drawing covers the whole map, so it has to let presses through to what lies beneath.
      svg.style.cssText = 'position: absolute; inset: 0; width: 100%; height: 100%; pointer-events: none;';
      svg.innerHTML = `<polygon fill="none" stroke="${options.strokeColor}" stroke-opacity="${options.strokeOpacity}" stroke-width="${options.strokeWeight}" />`;
      super(options, svg);
    }
    draw() {
      const corners = this.options.paths.map((corner) => this.map.locate(corner));
      this.element.firstChild.setAttribute('points', corners.map(({ x, y }) => `${x},${y}`).join(' '));
    }
  }

  class InfoWindow {
    box = Object.assign(document.createElement('div'), { className: 'map-stand-in-info' });
    constructor() {
      this.box.style.cssText = `position: absolute; left: 8px; top: 8px; z-index: 3000; padding: 8px 12px;
        border: 1px solid #6f7b8c; border-radius: 4px; background: #fff; font: 14px sans-serif;`;
    }
    setContent(content) {
      this.box.innerHTML = content;
    }
    open(map) {
      map.element.append(this.box);
    }
    close() {
      this.box.remove();
    }
  }

  /** Others copy its methods, which must be enumerable for that. */
  function OverlayView() {}
  Object.assign(OverlayView.prototype, {
    getMap() {
      return this.map;
    },
    setMap(map) {
      this.map = map;
      // The overlay's own `onAdd` or `onRemove` runs in a later task, after `setMap` has returned
      // and `this.map` has its new value.
      setTimeout(() => (map ? this.onAdd() : this.onRemove()));
    },
    // These are world pixels at the zoom of the moment of the call, not places in the map's
    // element, which `locate` gives.
    getProjection() {
      return {
        fromLatLngToDivPixel: (point) => toPixels(point, this.map.zoom),
        fromDivPixelToLatLng: (pixels) => fromPixels(pixels, this.map.zoom),
      };
    },
  });

  window.google = { maps: { event, InfoWindow, LatLng, LatLngBounds, Map, Marker, OverlayView, Polygon, Size } };
  // Comes last because the callback may use `google.maps` at once.
  window[callback]();
})();
