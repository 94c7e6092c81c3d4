import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';

/** Says that the account was deleted. In Basque, the date is inside the sentence. */
@Component({
  selector: 'inicio-reactivar',
  template: `
    @if (i18nService.getCurrentLanguage() === 'eu') {
      <p lang="eu">
        Zure erabiltzailea eta haren datuak ezabatzeko prozesua
        <strong>{{ fecha() | dateTimeZone: 'yyyy/MM/dd' }}</strong> datan egin duzula erregistratu dugu.
      </p>
    } @else {
      <p lang="es">
        Hemos registrado que has realizado el proceso de eliminación de tu usuario y sus datos en la fecha
        <strong>{{ fecha() | dateTimeZone: 'dd/MM/yyyy' }}</strong>
      </p>
    }
    <p translate>¿Deseas activar tu usuario de nuevo?</p>
  `,
  imports: [TranslateDirective, DateTimeZonePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReactivarComponent {
  readonly fecha = input.required<number>();
  protected readonly i18nService = inject(I18nService);
}

@Component({
  selector: 'inicio-menor16',
  template: `
    <p translate>Debido a que vas a alcanzar la edad de 16 años, vas a poder hacer uso de tu Velmora sin necesidad de representación.</p>
    <p>
      <span translate>Durante los próximos</span>
      <strong> {{ dias() }} <span translate>días</span></strong>
      <span translate>
        podrás acceder con la contraseña actual. Pasado este tiempo, deberás acreditarte personalmente en tu Centro de Salud presentando el DNI o
        documento oficial que acredite tu identidad para seguir utilizando la aplicación.
      </span>
    </p>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Menor16Component {
  readonly dias = input.required<number>();
}

@Component({
  selector: 'inicio-menor16-cambio-pass',
  template: `
    <p translate>
      El acceso mediante KELNU + contraseña lo tienes bloqueado debido a que su uso estaba asociado a tus representantes (padre/madre/tutor legal).
      Puedes restablecer tu contraseña en la sección "Cambiar contraseña".
    </p>
    <p translate>Esta contraseña, además te permite usar la aplicación móvil de Velmora.</p>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class Menor16CambioPassComponent {}

@Component({
  selector: 'inicio-notificaciones',
  template: `
    <p translate>
      A partir de ahora podrás estar informado de tus nuevos informes, próximas citas y mucho más mediante notificaciones. Podrás modificarlo también
      en la sección de Configuración.
    </p>
    <p translate>¿Deseas recibir estos avisos?</p>
  `,
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotificacionesComponent {}
