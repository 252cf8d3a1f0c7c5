import { Provider } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ValueEncryptionService } from '@modules/shared/services/converters/value-encryption.service';
import { SignInDialogService } from '../sign-in-dialog.service';
import { biometricAuthProviderFactory } from './biometric-panel/biometric-auth-provider.factory';
import { BiometricAuthService } from './biometric-panel/biometric-auth.service';
import { BIOMETRIC_AUTH_TOKEN } from './biometric-panel/biometric-auth.tokens';
import { LoginMobileService } from './login-mobile.service';
import { PinService } from './pin-panel/pin.service';
import { TranslationsService } from './translations.service';
import { UiService } from './ui.service';
import { WebauthnService } from './webauthn-panel/webauthn.service';

/** Everything that a screen needs to sign in, or set up a sign-in, by PIN, finger, face or WebAuthn. */
export const QUICK_SIGN_IN_PROVIDERS: Provider[] = [
  BiometricAuthService,
  LoginMobileService,
  PinService,
  SignInDialogService,
  TranslationsService,
  UiService,
  WebauthnService,
  {
    provide: BIOMETRIC_AUTH_TOKEN,
    useFactory: biometricAuthProviderFactory,
    deps: [ValueEncryptionService, EnvironmentHelper],
  },
];
