import { comportamiento } from '@shared/pantalla/desplazar';

const DURACION = 900;

/** The scroll position at a given time. The movement starts and ends slowly. */
export function efectoScroll(tiempo: number, inicio: number, cambio: number, duracion: number): number {
  const p = tiempo / (duracion / 2);
  const q = p - 1;
  return p < 1 ? inicio + (cambio / 2) * p * p : inicio - (cambio / 2) * (q * (q - 2) - 1);
}

/**
 * Scrolls the page slowly to a height. For a patient who has asked their device for less motion, it jumps. The wheel and the
 * keys do not stop it; the returned function does.
 */
export function deslizar(destino: number): () => void {
  const [inicio, salida] = [scrollY, performance.now()];
  let cuadro = 0;
  const avanzar = () => {
    const tiempo = comportamiento() === 'instant' ? DURACION : Math.min(performance.now() - salida, DURACION);
    scrollTo(0, efectoScroll(tiempo, inicio, destino - inicio, DURACION));
    if (tiempo < DURACION) cuadro = requestAnimationFrame(avanzar);
  };
  avanzar();
  return () => cancelAnimationFrame(cuadro);
}
