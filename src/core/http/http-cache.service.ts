import type { HttpResponse } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';

interface Entry {
  lastUpdated: Date;
  data: HttpResponse<unknown>;
}

/** Replies of the signed-in person, kept in memory until somebody else is shown. Whoever sorts or changes a reply copies it first. */
@Injectable({ providedIn: 'root' })
export class HttpCacheService {
  private readonly cachedData = inject(PersonScope).own(() => new Map<string, Entry>());

  getCacheData = (address: string) => this.cachedData().get(address)?.data;

  setCacheData(address: string, data: HttpResponse<unknown>, lastUpdated = new Date()): void {
    this.cachedData().set(address, { lastUpdated, data });
  }

  clearCache(address: string): void {
    this.cachedData().delete(address);
  }

  /** Forgets everything, or only what is as old as the date. Kept for its given name: `PersonScope` empties the cache by itself. */
  cleanCache(date?: Date): void {
    for (const [address, entry] of this.cachedData()) if (!date || entry.lastUpdated <= date) this.clearCache(address);
  }
}
