import { Injectable } from '@angular/core';

/** The device's cameras. A stream's promise fails when the user or the device refuses. */
@Injectable({ providedIn: 'root' })
export class UserMediaService {
  getRearCamera(): Promise<MediaStream> {
    return this.getStream({ video: { facingMode: 'environment' } });
  }

  async getStream(constraints: MediaStreamConstraints): Promise<MediaStream> {
    return navigator.mediaDevices.getUserMedia(constraints);
  }

  /** Constraints for the camera that the device lists last: on phones a rear one. */
  async getDeviceForQrScanner(): Promise<MediaStreamConstraints> {
    const devices = await navigator.mediaDevices.enumerateDevices();
    const camera = devices.filter(({ kind }) => kind === 'videoinput').at(-1);
    // A camera has an empty id until the user has once allowed its use.
    return { audio: false, video: { deviceId: { exact: camera?.deviceId || undefined } } };
  }
}
