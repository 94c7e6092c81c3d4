// Completes a project of the installable app where the hybrid shell's own tool leaves something undone.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

export function finishProject(project, platform) {
  const folder = join(project, 'platforms', platform);
  const wanted = [...readFileSync(join(project, 'config.xml'), 'utf8').matchAll(/<plugin name="([^"]+)"/g)].map(([, name]) => name);
  const installed = JSON.parse(readFileSync(join(folder, `${platform}.json`), 'utf8')).installed_plugins;
  // The tool only warns about a plugin that it could not fetch or install.
  const missing = wanted.filter((name) => !installed[name]);
  if (missing.length) throw new Error(`${platform} lacks ${missing.join(', ')}`);
  for (const mend of MENDS[platform]) apply(mend, folder);
  console.log(`${platform}: ready with all ${wanted.length} plugins, in ${folder}`);
}

/** For each file: the text to find, its replacement, and a word that only the changed file contains. */
const MENDS = {
  android: [
    // The list of running apps shows no health record. Before Android 13, the only way to do that also forbids the patient's own screenshots.
    [
      'MainActivity.java',
      'super.onCreate(savedInstanceState);',
      `$&
        if (android.os.Build.VERSION.SDK_INT >= 33) setRecentsScreenshotEnabled(false);`,
      'setRecentsScreenshotEnabled',
    ],
  ],
  ios: [
    // The same on iOS, which takes its picture of the app once it is in the background.
    [
      'SceneDelegate.swift',
      /class SceneDelegate: CDVSceneDelegate \{\s*\}/,
      `class SceneDelegate: CDVSceneDelegate {
    private let cover = UIView()

    override func sceneDidEnterBackground(_ scene: UIScene) {
        guard let window = (scene as? UIWindowScene)?.windows.first else { return }
        cover.frame = window.bounds
        cover.backgroundColor = UIColor(red: 0.05, green: 0.23, blue: 0.34, alpha: 1)
        window.addSubview(cover)
    }

    override func sceneWillEnterForeground(_ scene: UIScene) {
        cover.removeFromSuperview()
    }
}`,
      'sceneDidEnterBackground',
    ],
    // The calendar plugin knows only the old request, which iOS 17 and later refuse without asking the patient.
    [
      'cordova-plugin-calendar/Calendar.m',
      /\[eventStoreCandidate requestAccessToEntityType:EKEntityTypeEvent completion:(\^[^}]+})\];/,
      `void (^answered)(BOOL, NSError *) = $1;
    if (@available(iOS 17.0, *)) {
      [eventStoreCandidate requestFullAccessToEventsWithCompletion:answered];
    } else {
      [eventStoreCandidate requestAccessToEntityType:EKEntityTypeEvent completion:answered];
    }`,
      'requestFullAccessToEvents',
    ],
    // The same plugin asks for the calendar as soon as it loads, also when the app only wants to know whether it may use it.
    [
      'cordova-plugin-calendar/Calendar.m',
      /(pluginInitialize \{\s*)(\[self initEventStoreWithCalendarCapabilities\];)/,
      `$1if ([EKEventStore authorizationStatusForEntityType:EKEntityTypeEvent] != EKAuthorizationStatusNotDetermined) $2`,
      'EKAuthorizationStatusNotDetermined',
    ],
  ],
};

function apply([file, found, replacement, sign], folder) {
  const name = readdirSync(folder, { recursive: true }).find((path) => path.endsWith(file));
  const source = readFileSync(join(folder, name), 'utf8');
  const mended = source.includes(sign) ? source : source.replace(found, replacement);
  if (!mended.includes(sign)) throw new Error(`${name} is not as it was known here`);
  writeFileSync(join(folder, name), mended);
}
