import { Injectable } from '@angular/core';
import { translationMarker } from '../../texts/translation-marker';

export interface OpcionCentro {
  value: string;
  label: string;
  active: boolean;
  /** The position of the option in the sorted list. */
  order: number;
}

const opcion = (value: string, label: string, order: number, active = true): OpcionCentro => ({ value, label, active, order });

/** The centres for complaints and for requests of reports. A proper name without a Basque form stays as it is. */
@Injectable({ providedIn: 'root' })
export class MasterService {
  getCentrosPrincipales = (): OpcionCentro[] => [
    opcion('', translationMarker('Selecciona el centro'), 1),
    opcion('01', translationMarker('Hospital Universitario de Orvania'), 4),
    opcion('02', 'Hospital Comarcal de Montarbe', 6),
    opcion('03', 'Hospital Comarcal de Ansovilla', 5),
    opcion('04', 'Centros de Salud de Atención Primaria', -1, false),
    opcion('05', translationMarker('Red de Salud Mental'), 7),
    opcion('06', translationMarker('Otros'), 9),
    opcion('07', 'Urgencias Extrahospitalarias de Orvalde y Comarca', 3),
    opcion('08', translationMarker('Centros de Salud'), 2),
    opcion('09', 'Instituto de Salud Pública y Laboral', 8),
  ];

  /** The centres of the university hospital, which is "01" above. */
  getCentrosComplejoHospOrvania = (): OpcionCentro[] => [
    opcion('', translationMarker('Selecciona'), 1),
    opcion('10', 'Hospital General de Orvania', 2),
    opcion('11', 'Hospital Virgen del Robledo', 3),
    opcion('12', 'Clínica San Ginés', 4),
    opcion('13', translationMarker('Centros de Atención a la Mujer'), 5),
    opcion('14', 'Centro de Consultas Alameda', 6),
    opcion('15', 'Centro de Consultas El Molino', 7),
    opcion('16', 'Centro de Consultas Los Tilos', 8),
    opcion('17', 'Ambulatorio de Lezárriz', 9),
  ];
}
