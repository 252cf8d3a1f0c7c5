/*
 * Builds the name and the parameters of a push message event, and leaves the sending to the
 * caller.
 */
import { Device } from '@modules/shared/enums/device.enum';
import type { PushNotification } from '@modules/shared/phone-bridge/push-messages';

export type PushEvent = 'push_notification_click' | 'push_notification_foreground_receive';

/** A terminal has no part of its own. */
const deviceParts: Readonly<Partial<Record<Device, string>>> = {
  [Device.pwa]: 'pwa',
  [Device.mobileApp]: 'app',
  [Device.mobile]: 'web',
  [Device.web]: 'web',
};

/** Each kind of device has an event of its own: "push_notification_click_ios_app". */
export function pushEventName(event: PushEvent, isAndroid: boolean, device: Device): string {
  // The filter drops a missing device part, so a terminal gives "push_notification_click_android"
  // without a trailing underscore. Whatever isn't Android counts as ios.
  return [event, isAndroid ? 'android' : 'ios', deviceParts[device]].filter(Boolean).join('_');
}

/**
 * The first title that isn't null or undefined wins, so an empty one ends the search.
 */
export function pushParameters(event: PushEvent, { title, gcm, aps, url }: PushNotification): Record<string, string> {
  return {
    message_title: title ?? gcm?.title ?? aps?.alert?.title ?? '',
    message_url: url ?? '',
    message_device_utc_time: new Date().toUTCString(),
    message_background: String(event === 'push_notification_click'),
  };
}
