/*
 * Checks with a fake clock that refreshAgain makes refreshAction$ emit once at ten seconds, and
 * not at nine.
 */
import { TestBed } from '@angular/core/testing';
import { AuthServiceJWT } from './auth-jwt.service';

afterEach(() => vi.useRealTimers());

it('tries a renewal that has not reached the server again after ten seconds, and not before', () => {
  vi.useFakeTimers();
  const jwt = TestBed.inject(AuthServiceJWT);
  const ahora = Date.now() / 1000;
  // The token lasts an hour, so its regular renewal is due after 29 minutes at the earliest and
  // can't be what emits here.
  jwt.saveAccessToken({ token: `x.${btoa(JSON.stringify({ nbf: ahora, exp: ahora + 3600 }))}.x` });
  const due = vi.fn();
  jwt.refreshAction$.subscribe(due);
  jwt.refreshAgain();
  vi.advanceTimersByTime(9_000);
  expect(due).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1_000);
  expect(due).toHaveBeenCalledOnce();
  // The renewal interval never completes by itself; logout unsubscribes from it.
  jwt.logout();
});
