/**
 * Returns the new data, but keeps the old objects of all records that have not changed. So a page redraws only what is new,
 * and an unchanged row keeps the finger and the focus on it.
 */
export function conservar<T>(antes: unknown, ahora: T): T {
  if (Object.is(antes, ahora)) return ahora;
  if (Array.isArray(antes) && Array.isArray(ahora)) {
    // Each old record is used only once, so two equal rows stay two rows.
    const quedan = antes.map((registro) => ({ registro, texto: JSON.stringify(registro) }));
    const lista = ahora.map((registro) => {
      const texto = JSON.stringify(registro);
      const i = quedan.findIndex((otro) => otro.texto === texto);
      return i < 0 ? registro : quedan.splice(i, 1)[0].registro;
    });
    return (lista.length === antes.length && lista.every((registro, i) => registro === antes[i]) ? antes : lista) as T;
  }
  if (!esRegistro(antes) || !esRegistro(ahora)) return ahora;
  const registro = Object.fromEntries(Object.entries(ahora).map(([campo, valor]) => [campo, conservar(antes[campo], valor)]));
  const campos = Object.keys(registro);
  const igual = campos.length === Object.keys(antes).length && campos.every((campo) => registro[campo] === antes[campo]);
  return (igual ? antes : registro) as T;
}

const esRegistro = (valor: unknown): valor is Record<string, unknown> =>
  typeof valor === 'object' && valor !== null && Object.getPrototypeOf(valor) === Object.prototype;
