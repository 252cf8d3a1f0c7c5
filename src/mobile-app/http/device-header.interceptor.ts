/*
 * Adds the device header, and in test mode one more, to a copy of each outgoing request. Requests
 * below the address of the headless content service go on untouched.
 */
import { HttpEvent, HttpHandler, HttpInterceptor, HttpRequest } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { DeviceTypeService } from '@modules/shared/device/device-type.service';
import { Observable } from 'rxjs';
import { isBelow } from './is-below';

/** Tells every server but the headless content service which kind of device asks. */
@Injectable()
export class DeviceHeaderInterceptor implements HttpInterceptor {
  private readonly headlessApi = inject(EnvironmentHelper).environment.gatewaysUrl.cmsHeadlessApiUrl;
  private readonly testMode = inject(EnvironmentHelper).config.httpXTestMode;
  private readonly deviceType = inject(DeviceTypeService);

  intercept(request: HttpRequest<unknown>, next: HttpHandler): Observable<HttpEvent<unknown>> {
    if (isBelow(request.url, this.headlessApi)) {
      return next.handle(request);
    }
    // Spreading false adds nothing, so the test header is absent, not "false", outside test mode.
    // Requests are immutable, hence the clone; it overwrites a header of the same name.
    const setHeaders = { device: this.deviceType.device, ...(this.testMode && { 'X-Test-Mode': 'true' }) };
    return next.handle(request.clone({ setHeaders }));
  }
}
