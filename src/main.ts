import { registerLocaleData } from '@angular/common';
import es from '@angular/common/locales/es';
import eu from '@angular/common/locales/eu';
import { importProvidersFrom } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app.component';
import { AppModule } from './app.module';
import { DE_SESION } from '@core/auth/auth-jwt.service';
import { ESTANCIA } from '@core/session/estancia';
import { StorageService } from '@core/storage/storage.service';

registerLocaleData(es);
registerLocaleData(eu);

// What fails here is told by banner.js, which hears whatever nobody has caught.
void StorageService.initializeStorage([...DE_SESION, ESTANCIA]).then(() =>
  bootstrapApplication(AppComponent, { providers: [importProvidersFrom(AppModule)] }),
);
