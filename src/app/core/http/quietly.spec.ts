import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { quietly } from '../../base/quietly';
import { ErrorModalService } from './error-modal.service';
import { httpOfflineErrorInterceptor } from './interceptors';

it('spares a request that started quietly the dialog of a gateway time-out, and no other one', () => {
  const showHttpErrorModal = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(withInterceptors([httpOfflineErrorInterceptor])),
      provideHttpClientTesting(),
      { provide: ErrorModalService, useValue: { showHttpErrorModal } },
    ],
  });
  const http = TestBed.inject(HttpClient);
  quietly(() => http.get('/quiet').subscribe({ error: () => undefined }));
  http.get('/loud').subscribe({ error: () => undefined });
  for (const { url, dialogs } of [
    { url: '/quiet', dialogs: 0 },
    { url: '/loud', dialogs: 1 },
  ]) {
    TestBed.inject(HttpTestingController).expectOne(url).flush('', { status: 504, statusText: 'Gateway Timeout' });
    expect(showHttpErrorModal).toHaveBeenCalledTimes(dialogs);
  }
});
