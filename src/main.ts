import { registerLocaleData } from '@angular/common';
import es from '@angular/common/locales/es';
import eu from '@angular/common/locales/eu';
import { importProvidersFrom } from '@angular/core';
import { bootstrapApplication } from '@angular/platform-browser';
import { AppComponent } from './app.component';
import { AppModule } from './app.module';
import { StorageService } from '@core/storage/storage.service';

registerLocaleData(es);
registerLocaleData(eu);

// The script is here and the line is free: the first page is to find its fonts, and be laid out once.
document.fonts.forEach((font) => font.style === 'normal' && font.load().catch(() => undefined));

StorageService.initializeStorage()
  .then(() => bootstrapApplication(AppComponent, { providers: [importProvidersFrom(AppModule)] }))
  .catch(console.error);
