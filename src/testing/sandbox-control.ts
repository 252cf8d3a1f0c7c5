import { HttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { Sandbox } from '@sandbox/start-sandbox';
import { firstValueFrom } from 'rxjs';

/** Steers the sandbox from the browser of the app under test, so that a session which it opens is the app's. */
export function control<Answer>({ address }: Sandbox, method: string, path: string, body?: object): Promise<Answer> {
  const url = `${address}/sandbox/${path}`;
  return firstValueFrom(TestBed.inject(HttpClient).request<Answer>(method, url, { body, withCredentials: true }));
}
