import { afterNextRender, ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import JsBarcode from 'jsbarcode';
import { create } from 'qrcode';

/** A code as rows of "1" for dark and "0" for light, with the light margin that a scanner needs around them. */
interface Codigo {
  filas: readonly string[];
  /** The height of a row. Each "1" or "0" in it is 1 wide. */
  alto: number;
  margen: number;
}

function qr(texto: string): Codigo {
  const { size, data } = create(texto, { errorCorrectionLevel: 'M' }).modules;
  return { filas: Array.from({ length: size }, (_, y) => data.subarray(y * size, (y + 1) * size).join('')), alto: 1, margen: 4 };
}

function barras(texto: string): Codigo {
  const codigo: { encodings?: { data: string }[] } = {};
  JsBarcode(codigo, texto, { format: 'CODE39' });
  return { filas: [codigo.encodings![0].data], alto: 50, margen: 10 };
}

/**
 * A code for a scanner: `<codigo-grafico formato="qr" [texto]="…" />`. It scrolls into view, and stays dark on light with any
 * system colours.
 */
@Component({
  selector: 'codigo-grafico',
  template: `
    <svg role="img" shape-rendering="crispEdges" [attr.aria-label]="formato() === 'qr' ? 'QR' : 'KELNU'" [attr.viewBox]="dibujo().caja">
      <path [attr.d]="dibujo().trazo" />
    </svg>
  `,
  styles: `
    svg {
      display: block;
      background: #fff;
      color: #000;
      fill: currentColor;
      forced-color-adjust: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodigoGraficoComponent {
  readonly formato = input.required<'qr' | 'barras'>();
  readonly texto = input.required<string>();

  constructor() {
    const codigo = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterNextRender(() => codigo.scrollIntoView({ block: 'nearest' }));
  }

  protected readonly dibujo = computed(() => {
    const { filas, alto, margen } = this.formato() === 'qr' ? qr(this.texto()) : barras(this.texto());
    const oscuros = filas.flatMap((fila, y) => [...fila.matchAll(/1+/g)].map(({ 0: { length }, index }) => [index, y * alto, length]));
    const [ancho, largo] = [filas[0].length, filas.length * alto].map((medida) => medida + 2 * margen);
    return {
      trazo: oscuros.map(([x, y, length]) => `M${x} ${y}h${length}v${alto}h-${length}z`).join(''),
      caja: `${-margen} ${-margen} ${ancho} ${largo}`,
    };
  });
}
