// Expo 57 gathers everything that two screens share in one file, which the page loads before its first screen: each new
// screen makes it larger. Here it is cut in parts: what sign-in needs stays, what the main tabs need besides comes with
// them, and the rest with the first screen that uses it. Goes when Expo loads shared code on demand.
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Each part, and the screens whose needs it holds as far as no part before it does. */
const PARTS = { common: ['SignIn-'], tabs: ['Main-', 'Home-'], later: [''] };
const SCRIPTS = '/_expo/static/js/web/';
/** How a module ends: its number, and those it requires. What it imports later has an address under `paths`. */
const MODULE_END = /,(\d+),(\[[^[\]]*\]|\{[^{}]*(?:\{[^{}]*\}[^{}]*)?\})\);$/;

export function deferSharedCode(folder) {
  const names = readdirSync(join(folder, SCRIPTS)).filter((name) => name.endsWith('.js'));
  const sharedName = names.find((name) => name.startsWith('__common-'));
  if (!sharedName) throw new Error('Expo no longer writes the code that screens share to a file "__common-…".');
  const page = readFileSync(join(folder, 'index.html'), 'utf8');
  const shared = readModules(join(folder, SCRIPTS, sharedName));
  const others = names.filter((name) => name !== sharedName);
  const needs = new Map(others.map((name) => [name, reach(readModules(join(folder, SCRIPTS, name)), shared)]));

  const taken = new Set();
  const users = {};
  for (const [part, screens] of Object.entries(PARTS)) {
    const isFirst = part === 'common';
    const belongs = (name) => (isFirst && page.includes(name)) || screens.some((screen) => name.startsWith(screen));
    const wanted = new Set(others.filter(belongs).flatMap((name) => [...needs.get(name)]));
    const ids = [...wanted].filter((id) => !taken.has(id));
    for (const id of ids) taken.add(id);
    const partName = sharedName.replace('common', part);
    writeFileSync(join(folder, SCRIPTS, partName), ids.map((id) => shared.get(id).code).join('\n'));
    if (isFirst) continue;
    const usesPart = (name) => ids.some((id) => needs.get(name).has(id));
    users[SCRIPTS + partName] = others.filter(usesPart).map((name) => SCRIPTS + name);
  }
  const loader = `(${loadPartsFirst})(${JSON.stringify(users)})`;
  writeFileSync(join(folder, 'index.html'), page.replace('<script src=', `<script>${loader}</script><script src=`));
}

/** Runs in the page: puts itself before the function that loads a screen's script. */
function loadPartsFirst(users) {
  let load;
  const arriving = {};
  const arrive = (part) =>
    new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.src = part;
      script.onload = resolve;
      script.onerror = () => {
        delete arriving[part];
        script.remove();
        reject(new Error('The shared code could not be loaded.'));
      };
      document.head.append(script);
    });
  Object.defineProperty(globalThis, '__loadBundleAsync', {
    get: () => load,
    set: (original) => {
      load = async (path) => {
        const parts = Object.keys(users).filter((part) => users[part].includes(path));
        await Promise.all(
          parts.map((part) => {
            arriving[part] ??= arrive(part);
            return arriving[part];
          }),
        );
        return original(path);
      };
    },
  });
}

/** A script's modules by number. */
function readModules(path) {
  const modules = new Map();
  for (const text of readFileSync(path, 'utf8').split(/\n(?=__d\()/)) {
    if (!text.startsWith('__d(')) continue; // The bundler's own few lines.
    const code = text.replace(/\n(\/\/# |__r\().*/g, '').trim();
    const [, id, list] = MODULE_END.exec(code) ?? [];
    // What is left out here would be missing in the app.
    if (!id) throw new Error(`The end of a module in ${path} reads differently than before: ${code.slice(-200)}`);
    const { paths = {}, ...required } = JSON.parse(list);
    modules.set(Number(id), {
      code,
      uses: Object.values(required).filter((each) => each !== null && !(each in paths)),
    });
  }
  return modules;
}

/** What these modules need of the shared ones, directly or through one another. */
function reach(modules, shared) {
  const reached = new Set();
  const open = [...modules.values()].flatMap(({ uses }) => uses);
  while (open.length > 0) {
    const id = open.pop();
    if (reached.has(id) || !shared.has(id)) continue;
    reached.add(id);
    open.push(...shared.get(id).uses);
  }
  return reached;
}
