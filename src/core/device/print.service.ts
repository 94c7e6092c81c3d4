import { ApplicationRef, createComponent, EnvironmentInjector, inject, Injectable, type ComponentRef, type Type } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { EnvService } from '../config/env.service';
import { DoublePress } from '../dialogs/double-press';
import { PrinterPlugin } from '../plugins/printer.plugin';
import { ShellPlugin } from '../plugins/shell.plugin';
import { apellidosYNombre } from '../session/global-data';
import { GlobalService } from '../session/global.service';

/** The times after which the map is redrawn at the size of the paper, and after which the print is done. */
const [PRINT_AFTER, REMOVE_AFTER] = [1_500, 2_500];

/** Prints pages. Each printable page has a block with the class "print-page", which is visible only on paper. */
@Injectable({ providedIn: 'root' })
export class PrintService {
  private readonly envService = inject(EnvService);
  private readonly appRef = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly doublePress = inject(DoublePress);
  private readonly globalData = inject(GlobalService).globalData;
  private sheet: ComponentRef<unknown> | undefined;

  constructor() {
    // Not every browser reports the end of a print.
    inject(PersonScope).ended$.subscribe(() => this.remove());
  }

  /**
   * Prints a page that exists only on paper: creates the page, prints it and removes it. The screen does not change.
   *
   *     this.printService.printPage(CitasListPrintComponent, { citas }, 'VLM_citas_medicas.pdf');
   */
  async printPage(page: Type<unknown>, inputs: Record<string, unknown>, jobName: string): Promise<void> {
    this.doublePress.spend();
    this.remove();
    const sheet = (this.sheet = createComponent(page, { environmentInjector: this.environmentInjector }));
    const element: HTMLElement = sheet.location.nativeElement;
    for (const [name, value] of Object.entries(inputs)) sheet.setInput(name, value);
    element.classList.add('print-page');
    document.body.prepend(element);
    this.appRef.attachView(sheet.hostView);
    sheet.changeDetectorRef.detectChanges();
    element.querySelectorAll('thead').forEach((head) => this.addName(head));
    await Promise.all([...element.querySelectorAll('img')].map((imagen) => imagen.decode().catch(() => undefined)));
    // Another print has replaced this page, or the patient has left.
    if (this.sheet !== sheet) return;
    addEventListener('afterprint', () => sheet.destroy(), { once: true });
    await this.print(jobName);
    if (this.envService.isPhoneApp()) sheet.destroy();
  }

  private remove(): void {
    this.sheet?.destroy();
    this.sheet = undefined;
  }

  /** The head of a table is repeated on each sheet, so the patient's name there keeps the sheets of two people in one house apart. */
  private addName(head: HTMLTableSectionElement): void {
    const columns = [...(head.rows[0]?.cells ?? [])].reduce((sum, { colSpan }) => sum + colSpan, 0);
    const cell = head.insertRow(0).insertCell();
    Object.assign(cell, { className: 'de-quien', colSpan: columns || 1, textContent: apellidosYNombre(this.globalData()) });
  }

  /** @param jobName the name of the print on the phone, with ".pdf" */
  print(jobName: string): Promise<void> {
    this.doublePress.spend();
    if (this.envService.isPhoneApp()) return PrinterPlugin.print(phoneDocument(), jobName);
    print();
    return Promise.resolve();
  }

  /** Prints the booking receipt above the map of its centre, which is in a frame of the page. */
  printWithMap(jobName: string): Promise<void> {
    const mapa = (document.getElementById('iframeMapa') as HTMLIFrameElement | null)?.contentDocument;
    const recibo = document.getElementById('printText');
    if (this.envService.isPhoneApp() || !mapa || !recibo) return this.print(jobName);
    // The receipt of an earlier press is still being printed.
    if (mapa.getElementById('printText')) return Promise.resolve();
    const { head, body } = mapa;
    if (!head.querySelector('#papel')) head.insertAdjacentHTML('beforeend', MAP_STYLE);
    const copia = mapa.importNode(recibo, true);
    copia.removeAttribute('hidden');
    // The frame has its own address, so relative addresses of the receipt's pictures would not work there.
    copia.querySelectorAll('img').forEach((imagen, i) => (imagen.src = recibo.querySelectorAll('img')[i].src));
    copia.style.display = 'block';
    body.prepend(copia);
    setTimeout(() => mapa.defaultView?.print(), PRINT_AFTER);
    setTimeout(() => copia.remove(), REMOVE_AFTER);
    return Promise.resolve();
  }
}

/** The phone prints a separate document, with the app's style sheet. */
function phoneDocument(): string {
  const pagina = document.querySelector('.print-page')?.outerHTML ?? '';
  return `<!doctype html><html lang="${document.documentElement.lang}"><head><meta charset="utf-8"><base href="${ShellPlugin.pages()}"><link rel="stylesheet" href="styles.css"></head><body class="platform-phone-app">${pagina}</body></html>`;
}

/** The map's page does not have our style sheet. */
const MAP_STYLE = `<style id="papel">
@page { margin: 1.5cm; }
#mapa { width: 650px; height: 330px; }
#ccontainer, .tc-printable { display: none; }
#printText { font-size: 14px; }
#printText p { max-width: 700px; margin: 14px 0; padding: 0; }
#printText img { height: 55px; }
#printText table { width: 700px; max-width: 99%; border-collapse: collapse; }
#printText th, #printText td { box-sizing: border-box; padding: 6px 8px; border: 1px solid #000; text-align: start; vertical-align: top; }
#printText th { width: 350px; }
</style>`;
