/** The keys read from the remote configuration. Every value is a text. */
export enum RemoteConfigKey {
  pwaNotificationTimestamp = 'pwa_notification_timestamp',
  androidAppVersion = 'android_app_version',
  androidAppGooglePlayVersion = 'android_app_google_play_version',
  registrationBlockage = 'registration_blockage',
  /**
   * Compared as texts, '10' comes before '9', so a number has to be converted first.
   */
  mobileAppCSSCacheControlMaxAge = 'mobile_app_css_cache_control_max_age',
  mobileAppNewVersionNotificationTimestamp = 'mobile_app_new_version_notification_timestamp',
  /**
   * As text even 'false' is truthy, so a flag has to be compared or parsed.
   */
  krPointsLPEnabled = 'kr_points_lp_enabled',
  christmasCalendarLPEnabled = 'christmas_calendar_lp_enabled',
  mobileAppAccessRestrictions = 'mobile_app_access_restrictions',
}
