import type { HttpResponse } from '@angular/common/http';
import { Injectable } from '@angular/core';

interface Entry {
  lastUpdated: Date;
  data: HttpResponse<unknown>;
}

/** Replies of the signed-in person, kept in memory until somebody else is shown. Whoever sorts or changes a reply copies it first. */
@Injectable({ providedIn: 'root' })
export class HttpCacheService {
  private readonly cachedData = new Map<string, Entry>();

  /** Rises whenever everything is forgotten. What was asked for before that belongs to somebody else, and is dropped. */
  generation = 0;

  getCacheData = (address: string) => this.cachedData.get(address)?.data;

  setCacheData(address: string, data: HttpResponse<unknown>, lastUpdated = new Date()): void {
    this.cachedData.set(address, { lastUpdated, data });
  }

  clearCache(address: string): void {
    this.cachedData.delete(address);
  }

  /** Forgets everything, or only what is as old as the date. */
  cleanCache(date?: Date): void {
    if (date) {
      for (const [address, entry] of this.cachedData) if (entry.lastUpdated <= date) this.cachedData.delete(address);
    } else {
      this.cachedData.clear();
      this.generation++;
    }
  }
}
