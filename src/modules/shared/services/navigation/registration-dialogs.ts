/** Old addresses of the registration, which the web-components bundle has taken over. */
export const REGISTRATION_DIALOGS = ['register-two-steps', 'register-five-steps', 'register-short'];
