import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { classic } from '@editions/classic';
import { phoneBrowser } from '@editions/phone-browser';
import { startSandbox } from '@sandbox/start-sandbox';
import { provideSandbox } from '@testing/provide-sandbox';
import { SettingsService } from './settings.service';

describe('SettingsService', () => {
  it.each([phoneBrowser, classic])('reads the settings from the server of its edition (%o)', async (edition) => {
    const sandbox = await startSandbox({ port: 0 });
    TestBed.configureTestingModule({ providers: [provideSandbox(sandbox, edition)] });
    const service = TestBed.inject(SettingsService);
    const frames: string[] = [];
    service.getBetbuilderIframeSrc().subscribe((address) => frames.push(address));

    expect((await service.getSettings()).betslip?.defaultCurrency).toBe('BRL');
    expect(frames).toEqual([expect.stringContaining('/op/providers/bet-builder.html')]);
    await sandbox.stop();
  });

  describe('asks', () => {
    let service: SettingsService;
    let server: HttpTestingController;
    const url = 'http://localhost/op/system/system/settings/';

    beforeEach(() => {
      vi.useFakeTimers();
      TestBed.configureTestingModule({ providers: [provideHttpClientTesting()] });
      service = TestBed.inject(SettingsService);
      server = TestBed.inject(HttpTestingController);
    });
    afterEach(() => vi.useRealTimers());

    it('once for all who wait, and again when told to', async () => {
      const loaded = vi.fn();
      service.getSettingsLoaded().subscribe(loaded);
      const waiting = [service.getSettings(), service.getSettings()];
      server.expectOne(url).flush({ oddsFormat: 'american' });

      expect(await Promise.all([...waiting, service.getSettings()])).toEqual(Array(3).fill({ oddsFormat: 'american' }));
      expect(loaded).toHaveBeenCalledWith(true);
      server.expectNone(url);
      const again = service.getSettings(true);
      expect(service.settings).toEqual({ oddsFormat: 'american' });
      server.expectOne(url).flush({ oddsFormat: 'fraction' });
      expect(await again).toEqual({ oddsFormat: 'fraction' });
    });

    it('again for all when told to while an answer is on its way: the older one counts no more', async () => {
      const first = service.getSettings();
      const older = server.expectOne(url);
      const again = service.getSettings(true);
      server.expectOne(url).flush({ oddsFormat: 'fraction' });
      await again;
      older.flush({ oddsFormat: 'american' });
      expect([await first, service.settings]).toEqual(Array(2).fill({ oddsFormat: 'fraction' }));
    });

    it('again every five seconds while the server fails, and nobody who waits learns of it', async () => {
      const waiting = [service.getSettings(), service.getSettings()];
      const failed = service.requestPromise;
      for (let count = 0; count < 3; count++) {
        server.expectOne(url).flush('', { status: 500, statusText: '' });
        await vi.advanceTimersByTimeAsync(4900);
        server.expectNone(url);
        await vi.advanceTimersByTimeAsync(100);
      }
      server.expectOne(url).flush({ oddsFormat: 'decimal' });

      await expect(failed).rejects.toContain('500');
      expect(await Promise.all(waiting)).toEqual(Array(2).fill({ oddsFormat: 'decimal' }));
    });
  });
});
