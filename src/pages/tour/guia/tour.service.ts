import { computed, Injectable, signal } from '@angular/core';
import { Subject } from 'rxjs';
import type { Lado } from './colocar';

export interface TourStep {
  stepId: string;
  /** The id of the element that the card points at. */
  anchorId: string;
  title: string;
  /** HTML. */
  content: string;
  /** The side of the anchor on which the card opens. The two "after" values put the card in the middle of the window. */
  placement: Lado | 'after-top' | 'after-bottom';
  /** The distance between the top of the window and the anchor. */
  offset: number;
}

/** The list of steps, and the step on screen. */
@Injectable()
export class TourService {
  private readonly steps = signal<readonly TourStep[]>([]);
  private readonly index = signal(0);

  readonly current = computed(() => this.steps().at(this.index()));
  readonly hasPrev = computed(() => this.index() > 0);
  readonly hasNext = computed(() => this.index() < this.steps().length - 1);
  /** True when the patient came to this step by going back. */
  readonly backwards = signal(false);
  readonly end$ = new Subject<void>();

  /** Takes a new list, and keeps the patient at the same step. */
  initialize = (steps: readonly TourStep[]) => this.steps.set(steps);
  start = () => this.index.set(0);
  next = () => this.move(1);
  prev = () => this.move(-1);
  end = () => this.end$.next();

  private move(steps: 1 | -1): void {
    this.backwards.set(steps < 0);
    this.index.update((index) => Math.max(0, Math.min(index + steps, this.steps().length - 1)));
  }
}
