import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';

/** Forgets everything that the app holds in memory about a person. What is stored on the device stays. */
@Injectable({ providedIn: 'root' })
export class DeviceCacheService {
  private readonly personScope = inject(PersonScope);

  deleteCachesAndCookies(): void {
    this.personScope.end();
  }
}
