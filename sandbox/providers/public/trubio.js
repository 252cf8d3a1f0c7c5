/**
 * Stands in for the provider that proves by camera who somebody is. Each widget has a button for everything that it can
 * tell the page. While one is there, the page's root says `data-camera="on"`, as the lamp beside a real camera would.
 */
{
  // An untouched canvas gives a valid picture without a file or a camera.
  const jpeg = document.createElement('canvas').toDataURL('image/jpeg');

  // `events` maps a button's label to the event's name and detail; `text` names the setting whose
  // words are shown.
  const widgets = {
    VDDocument: {
      title: ({ passport }) => (passport ? 'Passaporte' : 'Documento'),
      events: {
        frente: ['obverseDetection', jpeg],
        verso: ['reverseDetection', jpeg],
        'câmera ligada': ['cameraStarted'],
        'câmera com defeito': ['cameraFailure'],
      },
      text: 'infoReviewImageText',
      // A given `passport` decides alone, even when false; only null or undefined leads on to the
      // first document.
      needs: ({ passport, documents }) => passport ?? documents?.[0],
    },
    VDAlive: {
      title: () => 'Rosto',
      events: { rosto: ['faceDetection', { image: jpeg, image_alive: jpeg }] },
      text: 'fitYourFace',
      needs: () => true,
    },
  };

  for (const [name, widget] of Object.entries(widgets)) {
    let target;

    // The target is forgotten and emptied before the event goes out, so a listener may start a new
    // widget at once without losing it. With no widget there, only the camera mark is removed.
    const end = () => {
      const ended = target;
      target = undefined;
      delete document.documentElement.dataset.camera;
      ended?.replaceChildren();
      ended?.dispatchEvent(new CustomEvent(`${name}_unmounted`));
    };

    window[`make${name}Widget`] = () => (settings) => {
      if (!widget.needs(settings)) {
        throw new Error('The widget has to know which document it photographs.');
      }
      target = document.querySelector(settings.targetSelector);
      document.documentElement.dataset.camera = 'on';
      const title = document.createElement('h2');
      title.textContent = widget.title(settings);
      const text = document.createElement('p');
      text.textContent = settings[widget.text];
      // The widget's name prefixes the event, as in `VDDocument_cameraStarted`. It is sent from
      // the target element, where the page has to listen.
      const buttons = Object.entries(widget.events).map(([label, [event, detail]]) =>
        button(label, () => target.dispatchEvent(new CustomEvent(`${name}_${event}`, { detail }))),
      );
      const box = document.createElement('div');
      box.style.cssText = 'display:grid;gap:12px;max-width:360px;margin:auto;padding:16px;text-align:center';
      box.append(title, text, ...buttons, button('concluir', end));
      target.replaceChildren(box);
    };
    window[`destroy${name}Widget`] = end;
  }

  function button(label, press) {
    const element = Object.assign(document.createElement('button'), { type: 'button', textContent: label });
    element.className = 'btn btn--quiet';
    element.addEventListener('click', press);
    return element;
  }
}
