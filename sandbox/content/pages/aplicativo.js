/** Names the device that reads the page about the app. */
(() => {
  const line = document.getElementById('app-device');
  const [device] = /iPhone|iPad|Android/.exec(navigator.userAgent) ?? ['computador'];
  line?.append(` Você está num ${device}.`);
})();
