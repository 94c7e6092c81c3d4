/*
 * Checks that `carga()` can stand in a field initializer whose request uses a field declared
 * further down in the class.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { carga } from './carga';

it("a reply that is there at once waits until the page's last field is set", async () => {
  class Pagina {
    /**
     * Fields are set from top to bottom, so `despues` is still undefined here. The request
     * succeeds only because `carga` calls this function a microtask later.
     */
    readonly carga = carga(() => of(this.despues()));
    readonly despues = () => 'datos';
  }
  // `carga` injects its services, so the page has to be created inside an injection context.
  const pagina = TestBed.runInInjectionContext(() => new Pagina());
  await vi.waitFor(() => expect(pagina.carga.datos()).toBe('datos'));
});
