/** Stands in for the statistics widgets: each is a grey box that names its match. */
(() => {
  const MOUNT_DELAY = 100;

  class WidgetGroup extends EventTarget {
    constructor(element, configurationId, { eventId, language }) {
      super();
      this.box = document.createElement('div');
      this.box.style.cssText =
        'display:grid;place-items:center;aspect-ratio:16/9;background:var(--kv-well, #232a36);font:var(--kv-type-small, 40px sans-serif)';
      this.box.textContent = `${eventId} (${configurationId}, ${language})`;
      element.append(this.box);
      // As the provider's own do, they never let go of the window.
      window.addEventListener('resize', () => this.box.offsetWidth);
      this.timer = setTimeout(() => this.dispatchEvent(new Event('mount')), MOUNT_DELAY);
    }

    on(name, handler) {
      this.addEventListener(name, handler);
    }

    off(name, handler) {
      this.removeEventListener(name, handler);
    }

    destroy() {
      clearTimeout(this.timer);
      this.box.remove();
    }
  }

  window.STATSCOREWidgets = { WidgetGroup, onLoad: (callback) => callback() };
})();
