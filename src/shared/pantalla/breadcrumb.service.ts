import { computed, Injectable, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { StorageService } from '@core/storage/storage.service';

export interface BreadcrumbItem {
  /** In Spanish: the component that shows it translates it. */
  label: string;
  params: Params;
  /** The path from the root to this level. */
  url: string;
}

const KEY = 'prefixedBreadcrumbs';

/** The path from the home page to the current page. */
@Injectable({ providedIn: 'root' })
export class BreadcrumbService {
  private readonly breadcrumbs = signal<readonly BreadcrumbItem[]>([]);
  /** Entries at the start of every path. They survive a restart. */
  private readonly prefixedBreadcrumbs = signal(guardados());

  /** The whole trail, as a signal. */
  readonly get = computed(() => [...this.prefixedBreadcrumbs(), ...this.breadcrumbs()]);

  store(breadcrumbs: readonly BreadcrumbItem[]): void {
    this.breadcrumbs.set(breadcrumbs);
  }

  storePrefixed(breadcrumb: BreadcrumbItem): void {
    if (this.prefixedBreadcrumbs().some(({ url }) => url === breadcrumb.url)) return;
    this.prefixedBreadcrumbs.update((items) => [...items, breadcrumb]);
    void StorageService.setItem(KEY, JSON.stringify(this.prefixedBreadcrumbs()));
  }

  /** For a page that learns its name only from its data. */
  changeLabelBreadcrumb(oldLabel: string, newLabel: string): void {
    const index = this.breadcrumbs().findIndex(({ label }) => label === oldLabel);
    if (index >= 0) this.breadcrumbs.update((items) => items.map((item, i) => (i === index ? { ...item, label: newLabel } : item)));
  }
}

/** A damaged entry in the storage must not stop the app from starting. */
function guardados(): readonly BreadcrumbItem[] {
  try {
    const items = StorageService.getObjectArray<BreadcrumbItem>(KEY);
    return Array.isArray(items) ? items : [];
  } catch {
    return [];
  }
}
