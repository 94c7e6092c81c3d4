const KEY = 'codigoEnviado';

/** The security code that was sent last. This is neither the code nor a proof: only what the step needs in which the patient types the code. */
export interface CodigoEnviado {
  /** The wizard that has sent it. */
  asistente: string;
  /** The signed-in patient, if there is one. */
  titular: string | null;
  /** The patient code that was typed, and what the server asks about this patient. */
  kelnu?: string;
  dato?: number;
  metodo: string;
  destino: string;
  /** The instant at which the code expires. */
  fin: number;
}

export const guardarCodigo = (enviado: CodigoEnviado) => sessionStorage.setItem(KEY, JSON.stringify(enviado));
export const olvidarCodigo = () => sessionStorage.removeItem(KEY);

/**
 * The code that was sent before the browser closed the page, if it is still valid: a phone with little memory closes the page
 * while the patient reads the SMS. A new visit starts from the beginning, because it may be somebody else's.
 */
export function recuperarCodigo(asistente: string, titular: string | null): CodigoEnviado | null {
  const [carga] = performance.getEntriesByType('navigation') as PerformanceNavigationTiming[];
  const enviado: CodigoEnviado | null = JSON.parse(sessionStorage.getItem(KEY) ?? 'null');
  if (carga?.type !== 'navigate' && enviado?.asistente === asistente && enviado.titular === titular && Date.now() < enviado.fin) return enviado;
  olvidarCodigo();
  return null;
}
