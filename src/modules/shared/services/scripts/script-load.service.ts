import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { map, Observable, of, ReplaySubject } from 'rxjs';
import { createScript } from './create-script';

export enum ScriptLoadResult {
  Error = 0,
  Completed = 1,
}

/** Adds outside scripts to the page, each only once, and tells every caller whether it has loaded. */
@Injectable({ providedIn: 'root' })
export class ScriptLoadService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(EnvironmentHelper).environment;
  /** Without those that failed: they may be asked for again. */
  private readonly results = new Map<string, Observable<ScriptLoadResult>>();

  loadStatscoreEmbeder(): Observable<ScriptLoadResult> {
    return this.loadScriptInBody(this.environment.providerScripts.statscore);
  }

  loadScriptInBody(address: string): Observable<ScriptLoadResult> {
    return this.results.get(address) ?? this.addScript(address);
  }

  /** For a page that can't do without the script: fails when it can't be loaded. */
  requireScript(address: string): Observable<true> {
    return this.loadScriptInBody(address).pipe(
      map((result) => {
        if (result === ScriptLoadResult.Error) {
          throw new Error(`A script can't be loaded: ${address}`);
        }
        return true;
      }),
    );
  }

  private addScript(address: string): Observable<ScriptLoadResult> {
    const script = createScript(this.document, address);
    if (!script) {
      return of(ScriptLoadResult.Error);
    }
    const result$ = new ReplaySubject<ScriptLoadResult>(1);
    const finish = (result: ScriptLoadResult) => {
      result$.next(result);
      result$.complete();
    };
    this.results.set(address, result$);
    script.onload = () => finish(ScriptLoadResult.Completed);
    script.onerror = () => {
      this.results.delete(address);
      script.remove();
      finish(ScriptLoadResult.Error);
    };
    this.document.body.append(script);
    return result$;
  }
}
