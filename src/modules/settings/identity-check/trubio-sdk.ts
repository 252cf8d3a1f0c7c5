/** What the scripts of the identity provider put on the page. */
interface TrubioWidgets {
  /**
   * Optional, because window has none of these functions until the provider's scripts have run.
   * Each maker returns a second function, and that one takes the settings.
   */
  readonly makeVDDocumentWidget?: () => (settings: object) => void;
  readonly makeVDAliveWidget?: () => (settings: object) => void;
  readonly destroyVDDocumentWidget?: () => void;
  readonly destroyVDAliveWidget?: () => void;
}

/**
 * Gives window itself under another type, not a copy. Every call therefore sees what is there at
 * that moment, and a caller that keeps a single function keeps it even if the page replaces it
 * later.
 */
export function trubioWidgets(): TrubioWidgets {
  return window as Window & TrubioWidgets;
}

/** Both scripts have loaded, and have done what they promise. */
export function isTrubioReady(): boolean {
  // Looks at the makers themselves, since a script's load event says that it ran, not that it
  // defined anything. One maker without the other counts as not ready. The destroy functions are
  // not looked at, so true says nothing about them.
  const { makeVDDocumentWidget, makeVDAliveWidget } = trubioWidgets();
  return !!makeVDDocumentWidget && !!makeVDAliveWidget;
}

/**
 * Spread first into both settings below, so a key repeated further down in one of them would win
 * there. Both widgets get the same selector: the page has to hold an element with the id
 * sdk-target.
 */
const common = { targetSelector: '#sdk-target', detectionTimeout: 60_000, infoAlertShow: true };

/**
 * For the pictures of a document's front and back or of a passport. Some keys, such as repeatText
 * and infoUserSliderButtonText, also stand in livenessSettings with other words, so they can't
 * move to the common part without changing one of the two widgets.
 */
export const documentSettings = {
  ...common,
  docLibHelperPath: '/js/docLibHelper',
  displayDetectionCanvas: false,
  infoUserDocumentTitle: 'A frente e o verso do documento serão fotografados',
  infoUserSliderButtonText: 'continuar',
  obverseNotFoundText: 'Ajuste a FRENTE',
  reverseNotFoundText: 'Ajuste o VERSO do documento',
  passportNotFoundText: 'Ajuste o passaporte no campo especificado',
  infoReviewBlurImageText: 'A foto não está nítida o suficiente. Repita o processo, por favor.',
  infoReviewImageText: 'Verifique se a foto está visível e com foco',
  repeatText: 'Repetir',
  continueText: 'Continuar',
  infoAlertSingleSidedDocument: 'Será tirada uma foto da FRENTE',
  infoAlertTwoSidedDocument: 'A FRENTE e o VERSO do documento devem ser fotografados',
  permissionRefused:
    'Você deve permitir o acesso à câmera do seu dispositivo para fazer as fotos e verificar o documento e os dados do usuário',
  videoErrorConstraint:
    'Pedimos gentilmente que verifique se o seu dispositivo tem uma câmera de resolução mínima de 640 x 480.',
  videoErrorConstraintActionLabel: 'Repetir',
  videoErrorDefault: 'Desculpe, tivemos um problema ao iniciar a câmera',
  videoErrorDefaultActionLabel: 'Repetir',
  videoErrorNotFound: 'Verifique se o dispositivo tem uma câmera',
  videoErrorNotFoundActionLabel: 'Repetir',
  videoErrorPermission: 'Permita que a página acesse a câmera',
  videoErrorPermissionActionLabel: 'Repetir',
  videoErrorUnavailable: 'Verifique se a câmera do dispositivo está sendo utilizada por outro programa',
  videoErrorUnavailableActionLabel: 'Repetir',
};

/**
 * For the selfie. The paths start at the root of the site, so the page's own host has to serve the
 * models and images there.
 */
export const livenessSettings = {
  ...common,
  pathModels: '/js/models/',
  ngas_images_path: '/js/gifs/',
  infoModalShow: false,
  reviewImage: true,
  // Its events hold the photos.
  logEventsToConsole: false,
  displayDetectionCanvas: false,
  fitYourFace: 'Centralize o seu rosto no formato oval',
  infoReviewImageText: 'Verifique se o rosto está totalmente inserido no formato e com expressão natural',
  smileRequestSerious: 'Não sorria',
  smileRequestSmile: 'orria',
  infoAlertPhotoSelfie: 'Selfie automática: centralize seu rosto no formato oval.',
  message_finish_challenge: 'Ótimo',
  repeatText: 'QUERO REPETIR.',
  infoUserSliderButtonText: 'Iniciar',
  webrtcUnsupportedText:
    'WebRTC não funciona. Isso pode ocorrer com certas configurações (por exemplo, o navegador Chrome no iPhone) ou com navegadores mais antigos. Tente com outro navegador.',
};
