import { Directive, effect, ElementRef, inject, Pipe, type PipeTransform } from '@angular/core';
import { I18nService, type Idioma } from './i18n.service';

/** `<p translate>Texto fijo</p>` */
@Directive({ selector: '[translate]' })
export class TranslateDirective {
  constructor() {
    const i18n = inject(I18nService);
    const element: HTMLElement = inject(ElementRef).nativeElement;
    let texts: { node: Text; spanish: string }[] | undefined;
    effect(() => {
      texts ??= [...element.childNodes].filter((node) => node instanceof Text).map((node) => ({ node, spanish: node.data }));
      for (const { node, spanish } of texts) {
        const key = spanish.trim();
        if (key) node.data = spanish.replace(key, () => i18n.instant(key));
      }
    });
  }
}

/**
 * `{{ texto | translate }}`: for texts that the code chooses, or that the server sends in both languages.
 * `{{ 'Acepto' | translate: 'eu' }}`: always in this language.
 */
@Pipe({ name: 'translate', pure: false })
export class TranslatePipe implements PipeTransform {
  private readonly i18n = inject(I18nService);
  transform = (text: string | null | undefined, idioma?: Idioma) => (text ? this.i18n.translate(text, idioma) : '');
}
