import { NgModule } from '@angular/core';
import type { Routes } from '@angular/router';
import { featureRoutes } from '@core/routing/feature-routes';
import { LoginComponent } from './login.component';

const routes: Routes = [{ path: '', component: LoginComponent }];

@NgModule({ providers: [featureRoutes(routes)] })
export class LoginModule {}
