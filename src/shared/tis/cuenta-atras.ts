/** 600 gives "10 min", 599 "9 min 59 seg", 59 "59 seg": the same in both languages. */
export function getCountdownString(segundos: number): string {
  const partes = [
    [Math.floor(segundos / 60), 'min'],
    [segundos % 60, 'seg'],
  ];
  return partes.flatMap(([cuantos, unidad]) => (cuantos ? `${cuantos} ${unidad}` : [])).join(' ');
}
