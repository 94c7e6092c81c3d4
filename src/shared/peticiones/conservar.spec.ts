/*
 * Checks `conservar` mostly by identity: unchanged data must come back as the old object itself,
 * not as an equal copy. `structuredClone` plays the part of a fresh reply, with the same content
 * in new objects.
 */
import { conservar } from './conservar';

describe('data that is read again keeps the old records where nothing has changed', () => {
  // The two Leos have equal content but are separate objects, which shows whether one old record
  // gets used twice.
  const [ana, leo, leoOtra] = [
    { id: 1, n: 'Ana' },
    { id: 2, n: 'Leo' },
    { id: 2, n: 'Leo' },
  ];

  it('in a list, even if new records come before them', () => {
    const antes = [ana, leo, leoOtra];
    // Mia has no old record, hence -1. The clones lead back to positions 0, 1 and 2; if an old
    // record could be matched twice, the second Leo would give 1 again.
    const ahora = conservar(antes, [{ id: 3, n: 'Mia' }, ...structuredClone(antes)]);
    expect(ahora.map((fila) => antes.indexOf(fila))).toEqual([-1, 0, 1, 2]);
    expect(conservar(antes, structuredClone(antes))).toBe(antes);
    // A shorter list cannot be the old array, so here only the content is compared.
    expect(conservar(antes, [structuredClone(ana)])).toEqual([ana]);
  });

  it('in the parts of a record', () => {
    const antes = { citas: [ana], total: 1 };
    // The changed total forces a new outer record, while the list inside it is still the old
    // array.
    const ahora = conservar(antes, { citas: [structuredClone(ana)], total: 2 });
    expect([ahora.citas === antes.citas, ahora.total]).toEqual([true, 2]);
    expect(conservar(antes, structuredClone(antes))).toBe(antes);
    // A null in place of the list is taken over as it is, and the missing `total` is not carried
    // over from the old record.
    expect(conservar(antes, { citas: null })).toEqual({ citas: null });
  });
});
