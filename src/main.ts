import { registerLocaleData } from '@angular/common';
import es from '@angular/common/locales/es';
import eu from '@angular/common/locales/eu';
import { platformBrowser } from '@angular/platform-browser';
import { AppModule } from './app.module';
import { StorageService } from '@core/storage/storage.service';

registerLocaleData(es);
registerLocaleData(eu);

StorageService.initializeStorage()
  .then(() => platformBrowser().bootstrapModule(AppModule))
  .catch(console.error);
