import { HttpParameterCodec } from '@angular/common/http';

/** Escapes everything that means something in an address; the framework's own codec leaves "@", ":", "/" and others. */
export class HttpUserManagerUrlCodec implements HttpParameterCodec {
  encodeKey(key: string): string {
    return encodeURIComponent(key);
  }

  encodeValue(value: string): string {
    return encodeURIComponent(value);
  }

  decodeKey(key: string): string {
    return decodeURIComponent(key);
  }

  decodeValue(value: string): string {
    return decodeURIComponent(value);
  }
}
