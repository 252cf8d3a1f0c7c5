import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { ProductType } from '@modules/shared/enums/product-type.enum';
import { defer, Observable } from 'rxjs';
import { DeviceTypeService } from '../../device/device-type.service';

type Params = Readonly<Record<string, string>>;

/** Requests to the headless content service. Each subscription sends one. */
@Injectable({ providedIn: 'root' })
export class CmsHeadlessApi {
  private readonly http = inject(HttpClient);
  private readonly deviceType = inject(DeviceTypeService);
  private readonly helper = inject(EnvironmentHelper);

  get<Document>(path: string, furtherParams?: Params): Observable<Document> {
    return defer(() =>
      this.http.get<Document>(this.getUrl(path), { params: { ...this.getDefaultParams(), ...furtherParams } }),
    );
  }

  /** Whatever the answer holds, it is not read. */
  post(path: string, body: object): Observable<unknown> {
    return defer(() =>
      this.http.post(this.getUrl(path), body, { params: this.getDefaultParams(), responseType: 'text' }),
    );
  }

  private getUrl(path: string): string {
    return this.helper.environment.gatewaysUrl.cmsHeadlessApiUrl + path;
  }

  private getDefaultParams(): Params {
    return {
      productType: ProductType.sportsbook,
      device: this.deviceType.device,
      locale: this.helper.config.locale,
    };
  }
}
