// What the hybrid shell's own tool leaves undone in a project of the installable app.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export function finishProject(project, platform) {
  const folder = join(project, 'platforms', platform);
  const wanted = [...readFileSync(join(project, 'config.xml'), 'utf8').matchAll(/<plugin name="([^"]+)"/g)].map(([, name]) => name);
  const installed = JSON.parse(readFileSync(join(folder, `${platform}.json`), 'utf8')).installed_plugins;
  // For that tool a plugin that it could not fetch or install is only a warning.
  const missing = wanted.filter((name) => !installed[name]);
  if (missing.length) throw new Error(`${platform} lacks ${missing.join(', ')}`);
  if (platform === 'ios') askForFullCalendarAccess(folder);
  console.log(`${platform}: ready with all ${wanted.length} plugins, in ${folder}`);
}

const OLD_REQUEST = /\[eventStoreCandidate requestAccessToEntityType:EKEntityTypeEvent completion:(\^[^}]+})\];/;
const NEW_REQUEST = `void (^answered)(BOOL, NSError *) = $1;
    if (@available(iOS 17.0, *)) {
      [eventStoreCandidate requestFullAccessToEventsWithCompletion:answered];
    } else {
      [eventStoreCandidate requestAccessToEntityType:EKEntityTypeEvent completion:answered];
    }`;

/** The calendar's plugin knows only a request that iOS 17 and later refuse without asking the patient. */
function askForFullCalendarAccess(folder) {
  const name = readdirSync(folder, { recursive: true }).find((file) => file.endsWith('cordova-plugin-calendar/Calendar.m'));
  const source = readFileSync(join(folder, name), 'utf8').replace(OLD_REQUEST, NEW_REQUEST);
  if (!source.includes('requestFullAccessToEvents')) throw new Error(`${name} asks for the calendar in a way that is not known here`);
  writeFileSync(join(folder, name), source);
}
