import { HttpErrorResponse } from '@angular/common/http';
import { MessageBaseService } from './message-base.service';

describe('MessageBaseService', () => {
  it('reaches everybody who listens, and keeps nothing', () => {
    const bus = new MessageBaseService<string>();
    const heard: string[] = [];
    bus.sendMessage('early');
    bus.getMessage().subscribe((message) => heard.push(`a ${message}`));
    bus.getMessage().subscribe((message) => heard.push(`b ${message}`));
    bus.sendMessage('now');
    expect(heard).toEqual(['a now', 'b now']);
  });

  it.each([
    [{ code: 7 }, { code: 7 }],
    [new TypeError('no network'), 'no network'],
  ])('fails with what a failed request brought: %j', (error, reason) => {
    const failed = vi.fn();
    new MessageBaseService().handleError(new HttpErrorResponse({ error })).subscribe({ error: failed });
    expect(failed).toHaveBeenCalledWith(reason);
  });
});
