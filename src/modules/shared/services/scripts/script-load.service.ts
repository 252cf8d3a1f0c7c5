import { DOCUMENT, inject, Injectable } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Observable, ReplaySubject } from 'rxjs';

export enum ScriptLoadResult {
  Error = 0,
  Completed = 1,
}

/** Adds outside scripts to the page, each only once, and tells every caller whether it has loaded. */
@Injectable({ providedIn: 'root' })
export class ScriptLoadService {
  private readonly document = inject(DOCUMENT);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly results = new Map<string, Observable<ScriptLoadResult>>();

  loadStatscoreEmbeder(): Observable<ScriptLoadResult> {
    return this.loadScriptInBody(this.environment.providerScripts.statscore);
  }

  loadScriptInBody(address: string): Observable<ScriptLoadResult> {
    return this.results.get(address) ?? this.addScript(address);
  }

  private addScript(address: string): Observable<ScriptLoadResult> {
    const result$ = new ReplaySubject<ScriptLoadResult>(1);
    this.results.set(address, result$);
    const finish = (result: ScriptLoadResult) => {
      result$.next(result);
      result$.complete();
    };

    const script = this.document.createElement('script');
    script.src = address;
    script.onload = () => finish(ScriptLoadResult.Completed);
    script.onerror = () => finish(ScriptLoadResult.Error);
    this.document.body.append(script);
    return result$;
  }
}
