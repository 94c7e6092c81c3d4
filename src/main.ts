import { storedData } from '@core/start/stored-data';
import { registerLocaleData } from '@angular/common';
import es from '@angular/common/locales/es';
import eu from '@angular/common/locales/eu';
import { importProvidersFrom } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app.component';
import { AppModule } from './app.module';

registerLocaleData(es);
registerLocaleData(eu);

// banner.js listens to uncaught errors, and tells the patient when something fails here.
void storedData.then(() => bootstrapApplication(AppComponent, { providers: [importProvidersFrom(AppModule)] }));
