import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { paginasCoronavirus } from './coronavirus.routes';

@NgModule({ imports: [RouterModule.forChild(paginasCoronavirus)] })
export class CoronavirusModule {}
