import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';

/** Deletes everything that the app has in memory about a person. The data stored on the device stays. */
@Injectable({ providedIn: 'root' })
export class DeviceCacheService {
  private readonly personScope = inject(PersonScope);

  deleteCachesAndCookies(): void {
    this.personScope.end();
  }
}
