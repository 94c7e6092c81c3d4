import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { GlobalService } from './global.service';

/** Forgets everything that the app holds in memory about a person. What is stored on the device stays. */
@Injectable({ providedIn: 'root' })
export class DeviceCacheService {
  private readonly personScope = inject(PersonScope);
  private readonly globalService = inject(GlobalService);

  deleteCachesAndCookies(): void {
    this.personScope.end();
    this.globalService.deleteGlobalData();
  }
}
