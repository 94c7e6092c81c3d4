/*
 * Edits a copy of a contact and hands back only what differs from the original. Each field starts
 * from anterior through a signal made by copia; enviar checks the form, compares each field with
 * anterior again and passes the differences to guardar. When nothing differs, guardar still gets
 * an empty object, and the caller decides what to do with it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { AmbitoContactoCoronavirus } from '@core/api/coronavirus/coronavirus.records';
import { Ventana } from '@core/dialogs/dialog.types';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { telefono } from '@shared/formularios/escritura';
import { formulario } from '@shared/formularios/formulario';
import { esTelefono } from '@shared/formularios/validadores';
import { nombreAmbito, type Contacto } from './contactos-estrechos';

/**
 * The loop in enviar uses these names to index formContactos, so each name here needs a field of
 * the same name there.
 */
const DATOS = ['nombre', 'apellido1', 'apellido2', 'telefono', 'ambito'] as const;

/**
 * Text made only of spaces becomes an empty, falsy string, so it does not count as a name.
 */
const conTexto = (texto: string) => texto.trim();

/** Asks for a contact's name, and where the two people met. The given record stays unchanged. */
@Component({
  selector: 'modal-nuevo-contacto',
  templateUrl: './modal-nuevo-contacto.component.html',
  imports: [CampoComponent, CampoControlDirective, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalNuevoContactoComponent {
  readonly contacto = input.required<Contacto>();
  readonly ambitosCoronavirus = input.required<readonly AmbitoContactoCoronavirus[]>();
  /** Gets the fields that the patient has changed. It closes the window when they are saved. */
  readonly guardar = input.required<(cambios: Contacto) => void>();

  protected readonly ventana = inject(Ventana);
  private readonly i18nService = inject(I18nService);

  /**
   * Entries without an id are dropped, because the rule for ambito below accepts a choice by its
   * id.
   */
  protected readonly ambitos = computed(() =>
    this.ambitosCoronavirus().flatMap((ambito) => (ambito.id ? { id: ambito.id, nombre: nombreAmbito(ambito, this.i18nService) } : [])),
  );

  /**
   * The same value fills the field and is compared in enviar, so a phone number that leer rewrites
   * does not look like a change made by the patient. A missing field counts as empty text.
   */
  private readonly anterior = (dato: (typeof DATOS)[number]) => {
    const registrado = this.contacto()[dato] ?? '';
    return dato === 'telefono' ? telefono.leer(registrado) : registrado;
  };
  /**
   * The signal can be written to, and starts over if the contacto input changes. It reads the
   * input only on demand, which matters because a required input has no value yet during
   * construction.
   */
  private readonly copia = (dato: (typeof DATOS)[number]) => linkedSignal(() => this.anterior(dato));

  protected readonly formContactos = formulario({
    nombre: campo(this.copia('nombre'), exige(t('Debes indicar un nombre'), conTexto)),
    apellido1: campo(this.copia('apellido1'), exige(t('Debes indicar un apellido'), conTexto)),
    apellido2: campo(this.copia('apellido2')),
    telefono: campo(this.copia('telefono'), exige(t('Debes indicar un teléfono válido'), esTelefono)),
    ambito: campo(
      this.copia('ambito'),
      exige(t('Debes indicar un ámbito de contagio'), (elegido) => this.ambitos().some(({ id }) => id === elegido)),
    ),
  });

  protected enviar(): void {
    if (!this.formContactos.comprobar()) return;
    const cambios: Contacto = {};
    for (const dato of DATOS) {
      // Both sides are trimmed, so "Ana " against "Ana" is no change. Clearing a second surname
      // does count, and is passed on as empty text.
      const escrito = this.formContactos[dato].valor().trim();
      if (escrito !== this.anterior(dato).trim()) cambios[dato] = escrito;
    }
    this.guardar()(cambios);
  }
}
