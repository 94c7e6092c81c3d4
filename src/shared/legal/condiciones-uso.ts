import { translationMarker as t } from '@core/texts/translation-marker';

/** What a patient agrees to when they sign in. The legal notice shows it, and the home page shows it after a change. */
export const condicionesUso: readonly { titulo: string; parrafos: readonly string[] }[] = [
  {
    titulo: t('Condiciones de uso de la Velmora'),
    parrafos: [
      t(
        'El uso de Velmora, en la web y en el móvil, supone que aceptas estas condiciones. Léelas con atención; si no estás de acuerdo, no la utilices.',
      ),
    ],
  },
  {
    titulo: t('Acceso a la Velmora'),
    parrafos: [
      t('El uso de Velmora es voluntario. Puedes pedir la baja cuando quieras; al hacerlo se cancelan tus datos de usuario.'),
      t(
        'Estas condiciones te obligan por el mero uso de Velmora y por tiempo indefinido. El Servicio Orvanio de Salud-Kerlatza puede modificarlas y te avisará aquí de los cambios.',
      ),
      t(
        'Solo tú respondes de la custodia de tus datos (tarjeta sanitaria, documento de identidad, teléfonos) y de tus contraseñas. No se los des a nadie.',
      ),
      t(
        'Si pierdes alguno de esos datos o crees que otra persona los ha usado sin tu permiso, comunícalo cuanto antes al Servicio Orvanio de Salud-Kerlatza.',
      ),
      t('Te comprometes a utilizar la aplicación conforme a la ley y de buena fe.'),
      t('No está permitido dañarla ni sobrecargarla, impedir que otras personas la usen, ni entrar en datos, cuentas o sistemas ajenos.'),
      t('El acceso puede suspenderse temporalmente sin previo aviso.'),
    ],
  },
  {
    titulo: t('Limitación de responsabilidad'),
    parrafos: [
      t('Los datos que facilites deben ser ciertos y estar al día. Respondes de los perjuicios que cause un dato falso.'),
      t(
        'El Servicio Orvanio de Salud-Kerlatza no responde de la información clínica que tú introduzcas. Velmora complementa la atención de tus profesionales, pero no la sustituye.',
      ),
      t('La información que se muestra es orientativa y no tiene efectos en procedimientos administrativos.'),
      t('Los contenidos pueden cambiar o desaparecer sin previo aviso.'),
      t('Hay enlaces a páginas de terceros, de cuyo contenido el Servicio Orvanio de Salud-Kerlatza no es responsable.'),
      t('No se garantiza que la aplicación esté disponible en todo momento ni que esté libre de errores.'),
    ],
  },
  {
    titulo: t('Autorización, Recogida y Tratamiento de Datos'),
    parrafos: [
      t(
        'Conforme al Reglamento (UE) 2016/679 y a la Ley Orgánica 3/2018, el Servicio Orvanio de Salud-Kerlatza, como responsable, trata tus datos en la actividad «Historia clínica y asistencia sanitaria» para gestionar tu atención. Puedes ejercer tus derechos de protección de datos por escrito en: Servicio Orvanio de Salud-Kerlatza, Calle del Olmo, 1, 20801 Orvalde.',
      ),
    ],
  },
  {
    titulo: t('Legislación aplicable y jurisdicción competente'),
    parrafos: [
      t('Se aplican estas condiciones y la legislación española. De cualquier conflicto conocerán los juzgados y tribunales de Orvania.'),
      t('Para cualquier consulta, escríbenos desde el formulario de incidencias de la aplicación.'),
    ],
  },
];
