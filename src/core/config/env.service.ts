import { Injectable } from '@angular/core';
import { catchError, from, map, of, type Observable } from 'rxjs';
import { environment } from '@env/environment';
import { AppVersionPlugin } from '../plugins/app-version.plugin';
import { DevicePlugin } from '../plugins/device.plugin';
import { OrigenApp } from './app-constants';
import { hostPage } from './host-page';

/** The kind of build, the device, and the addresses of the server, the pages and the identity server. */
@Injectable({ providedIn: 'root' })
export class EnvService {
  /** The last patient code that was typed at the phone's sign-in. It decides which server is used, so no address may be stored. */
  private kelnuLogin: string | null = null;
  /** Read when the page loads, because the first navigation removes it from the address. */
  private readonly publicByAddress = location.hash.endsWith('&public=true');

  getENV = () => environment.ENV;
  isProduction = () => environment.production;
  isPhoneApp = () => environment.appType === 'phoneapp';
  isPhoneAppIOS = () => this.isPhoneApp() && DevicePlugin.isIOS();
  isPhoneAppAndroid = () => this.isPhoneApp() && DevicePlugin.platform() === 'android';
  /** True for the phone app, and for its pages in a developer's browser. */
  isPhoneSide = () => this.isPhoneApp() || environment.ENV === 'phoneapp-dev';
  isAppPublic = () => this.publicByAddress || !!hostPage()?.appPublic;

  setKelnuLogin(kelnu: string): void {
    this.kelnuLogin = kelnu;
  }

  getEnvServerDomain(): string {
    const { kelnuPruebas, preproduccion, serverDomain } = environment.phoneapp;
    return this.kelnuLogin === kelnuPruebas && environment.ENV === 'phoneapp' ? preproduccion : serverDomain;
  }

  getUrlDomain = () => (this.isPhoneApp() ? this.getEnvServerDomain() : location.origin);

  getUrlApp(): string {
    if (this.isPhoneApp()) return this.getEnvServerDomain() + environment.phoneapp.serverBasePath;
    const basePath = hostPage()?.basePath;
    return basePath ? location.origin + basePath : '';
  }

  getPath = () => (this.isPhoneApp() ? this.getUrlApp() : '');
  getVirtualBasePath = () => environment.VBASEPATH;
  getUrlProduction = () => environment.phoneapp.serverDomain + '/Velmora/';

  getApiUrl(): string {
    if (environment.production && this.isPhoneApp()) return this.getUrlApp() + environment.API;
    if (environment.production && location.hostname === 'localhost') {
      return `${location.protocol}//${location.hostname}${environment.VBASEPATH}${environment.API}`;
    }
    return environment.API;
  }

  getOlvidoUrl = () => (this.isPhoneApp() || !hostPage() ? this.getUrlProduction() : this.getUrlApp()) + 'info.aspx#/verificacion/olvido';

  getZELKAEndpoint = () => (hostPage()?.zelkaUrl || environment.zelkaUrl) + '/connect/authorize';
  getZELKAClientId = () => hostPage()?.zelkaClientId || 'vlm';

  getReuniones = () => hostPage()?.reuniones || environment.reuniones;
  getReunionesScript = () => hostPage()?.reunionesScript || environment.reunionesScript;
  getCaptchaScript = () => hostPage()?.captchaScript || environment.captchaScript;

  getVersion(): Observable<string | null> {
    if (!this.isPhoneApp()) return of(environment.version);
    return from(AppVersionPlugin.number()).pipe(catchError(() => of(null)));
  }

  /** The version, with the kind of app before it. Error reports use it. */
  getVersionWithKind = () => this.getVersion().pipe(map((version) => `${this.isPhoneApp() ? 'App' : 'Web'} ${version}`));

  getAmbito(): OrigenApp {
    if (!this.isPhoneApp()) return OrigenApp.web;
    return this.isPhoneAppAndroid() ? OrigenApp.android : OrigenApp.ios;
  }
}
