// The functions of the browser tests. A spec imports all of them from here.
export { expect, type Locator, type Page } from '@playwright/test';
export * from './accesibilidad';
export * from './averias';
export * from './calendario-reserva';
export * from './encuesta';
export * from './escaner';
export * from './ficheros';
export * from './gestos';
export * from './locators';
export * from './paseos';
export * from './primera-visita';
export * from './pulsaciones';
export * from './retener';
export * from './sin-script';
export * from './velmora';
