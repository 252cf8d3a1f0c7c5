import { DOCUMENT, inject, Injectable } from '@angular/core';
import type { LiveChatSettings } from '@environments';
import { EnvironmentHelper } from '@environments/environment-helper';
import { createScript } from '@modules/shared/services/scripts/create-script';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { createLiveChatScript, LiveChatParams } from './live-chat-script';

export interface LoadedScript {
  /** Its name. */
  readonly script: string;
  readonly loaded: boolean;
  readonly status: 'Already Loaded' | 'Loaded' | 'Error';
}

interface RegisteredScript {
  readonly src: string;
  readonly text: string;
  loaded: boolean;
  /** While it loads, whoever asks for it waits for the same answer. */
  loading?: Promise<LoadedScript>;
}

/** Scripts that are registered by name and loaded by name, each once. The brands' live chats are there from the start. */
@Injectable({ providedIn: 'root' })
export class ScriptService {
  private readonly document = inject(DOCUMENT);
  private readonly authorization = inject(AuthorizationService);
  private readonly scripts = new Map<string, RegisteredScript>();
  private readonly addedNames = new Set<string>();

  constructor() {
    for (const chat of inject(EnvironmentHelper).environment.liveChats) {
      this.scripts.set(chat.name, {
        src: '',
        text: createLiveChatScript(this.getLoadChatParams(chat)),
        loaded: false,
      });
    }
  }

  /** The first script of a name stays. */
  addScript(name: string, src: string, text = ''): void {
    if (!this.addedNames.has(name)) {
      this.addedNames.add(name);
      if (!this.scripts.get(name)?.loaded) {
        this.scripts.set(name, { src, text, loaded: false });
      }
    }
  }

  /** The answers stand in the order of the names. Fails for a name that nobody has registered. */
  load(...names: string[]): Promise<LoadedScript[]> {
    return Promise.all(names.map((name) => this.loadScript(name)));
  }

  async loadScript(name: string): Promise<LoadedScript> {
    const entry = this.scripts.get(name);
    if (!entry) {
      throw new Error(`No script is registered as "${name}".`);
    }
    if (entry.loaded) {
      return { script: name, loaded: true, status: 'Already Loaded' };
    }
    entry.loading ??= this.insert(name, entry).finally(() => (entry.loading = undefined));
    return entry.loading;
  }

  getLoadChatParams({ chatId, chatScriptUrl, loggedInChatId }: LiveChatSettings): LiveChatParams {
    const userDetailsUrl = this.authorization.getDetailsUrl();
    return { chatId, scriptUrl: chatScriptUrl, userDetailsUrl, loggedInChatId };
  }

  private async insert(name: string, entry: RegisteredScript): Promise<LoadedScript> {
    const script = entry.src ? createScript(this.document, entry.src) : this.document.createElement('script');
    if (!script) {
      return { script: name, loaded: false, status: 'Error' };
    }
    script.type = 'text/javascript';
    script.text = entry.text;
    return new Promise((resolve) => {
      script.onload = () => {
        entry.loaded = true;
        resolve({ script: name, loaded: true, status: 'Loaded' });
      };
      script.onerror = () => {
        script.remove();
        resolve({ script: name, loaded: false, status: 'Error' });
      };
      this.document.head.append(script);
      if (entry.text) {
        // The browser runs a text at once and reports nothing.
        resolve({ script: name, loaded: true, status: 'Loaded' });
      }
    });
  }
}
