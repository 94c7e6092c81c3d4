import { Subscription, timer } from 'rxjs';

/** Tasks that end together. After that, new tasks can be added. */
export class Tareas {
  private todas = new Subscription();
  add = (tarea: Subscription | (() => void)) => this.todas.add(tarea);

  luego(milisegundos: number, hacer: () => unknown): Subscription {
    const espera = timer(milisegundos).subscribe(hacer);
    this.add(espera);
    return espera;
  }

  terminar(): void {
    this.todas.unsubscribe();
    this.todas = new Subscription();
  }
}
