// What a member with a slow phone waits for. Prints figures, judges nothing: they belong into the README.
import { spawn } from 'node:child_process';
import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as pause } from 'node:timers/promises';
import {
  buildCatalogue,
  buildForBrowser,
  exportFor,
  installedBrowser,
  installPackages,
  prepareBrowser,
  root,
} from './setup.mjs';

const RUNS = 7;
const SLOWDOWN = 4;
const PORT = process.env.PORT ?? '8142';
const address = `http://127.0.0.1:${PORT}`;

installPackages();
prepareBrowser();
buildForBrowser();
const { chromium } = await import('@playwright/test');

await serve('local/main.ts', PORT);

const browser = await chromium.launch({ executablePath: installedBrowser() });
await measureStart();
await measureStartScripts();
await measureScrolling();
await measureWall();
await measureExplore();
await browser.close();
measurePhoneBundles();
process.exit(0);

async function serve(script, port) {
  const services = spawn(join(root, 'node_modules', '.bin', 'tsx'), [script], {
    cwd: root,
    stdio: 'ignore',
    env: { ...process.env, PORT: port },
  });
  process.on('exit', () => services.kill());
  for (let i = 0; i < 100; i++) {
    if (await fetch(`http://127.0.0.1:${port}/local`).catch(() => null)) return;
    await pause(100);
  }
}

async function slowPage() {
  const context = await browser.newContext({ viewport: { width: 375, height: 812 }, hasTouch: true });
  const page = await context.newPage();
  const devtools = await context.newCDPSession(page);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  return { context, page, devtools };
}

/** From opening the address to a screen that can be used, for a phone on which nobody is signed in. */
async function measureStart() {
  const times = [];
  for (let run = 0; run < RUNS; run++) {
    const { context, page } = await slowPage();
    const start = performance.now();
    await openApp(page);
    times.push(performance.now() - start);
    await context.close();
  }
  const seconds = (ms) => `${(ms / 1000).toFixed(2)} s`;
  console.log(
    `First usable screen, CPU slowed ${SLOWDOWN} times: ${seconds(median(times))} (median of ${times.length})`,
  );
}

async function openApp(page) {
  await page.goto(address);
  await page.getByRole('button').first().waitFor();
}

/** A feature that slips into the start shows here: a new page may add its line in the route table, and no module. */
async function measureStartScripts() {
  const html = readFileSync(join(root, 'dist/index.html'), 'utf8');
  const scripts = [...html.matchAll(/<script src="([^"]+)"/g)].map(
    ([, path]) => statSync(join(root, 'dist', path)).size,
  );
  const size = scripts.reduce((sum, each) => sum + each, 0);

  const { context, page, devtools } = await slowPage();
  // Stands before the function by which a script names its modules, and counts those that run.
  await page.addInitScript(() => {
    let define;
    globalThis.modulesRun = 0;
    const count = (module) =>
      function (...parts) {
        globalThis.modulesRun++;
        return module.apply(this, parts);
      };
    Object.defineProperty(globalThis, '__d', {
      get: () => define && ((module, ...rest) => define(count(module), ...rest)),
      set: (original) => {
        define = original;
      },
    });
  });
  await devtools.send('Profiler.enable');
  await devtools.send('Profiler.startPreciseCoverage', { callCount: false, detailed: true });
  await openApp(page);
  const modules = await page.evaluate(() => globalThis.modulesRun);
  const { result } = await devtools.send('Profiler.takePreciseCoverage');
  const loaded = result.filter(({ url }) => url.startsWith(address)).map(coverage);
  await context.close();
  const total = loaded.reduce((sum, [size]) => sum + size, 0);
  const unused = loaded.reduce((sum, [, unused]) => sum + unused, 0);
  console.log(`Scripts that the page names: ${kilobytes(size)}; modules run until the first screen: ${modules}`);
  console.log(
    `JavaScript loaded until then: ${kilobytes(total)}, of which ran ${Math.round(100 - (100 * unused) / total)} %`,
  );
}

/** How evenly a list of 2,000 member rows moves at 3,000 points a second, after its first seconds. */
async function measureScrolling() {
  buildCatalogue();
  const port = `${Number(PORT) + 1}`;
  await serve('catalogue/serve.ts', port);
  const { context, page } = await slowPage();
  await page.goto(`http://127.0.0.1:${port}/?members=2000`);
  await page.getByTestId('online-dot').first().waitFor();
  console.log(`2,000 rows scrolled: ${await scrollList(page, '[data-testid="online-dot"]', 3)}`);
  await context.close();
}

/** A wall of 1,000 posts of all kinds: how evenly it moves, what a tap costs, and what is kept of fifty pages. */
async function measureWall() {
  const { context, page, devtools } = await slowPage();
  await signIn(page);
  await page.goto(`${address}/?open=HashtagWall&hashtag=marathon`);
  await page.getByRole('article').first().waitFor();
  await pause(2000);

  const tap = await page.evaluate(async () => {
    const button = document.querySelector('article [aria-label="React"]');
    const start = performance.now();
    button.click();
    while (button.ariaLabel === 'React') await new Promise(requestAnimationFrame);
    return performance.now() - start;
  });
  console.log(`1,000 posts scrolled: ${await scrollList(page, 'article', 1.5)}`);

  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const memory = async () => {
    await devtools.send('HeapProfiler.collectGarbage');
    return (await devtools.send('Runtime.getHeapUsage')).usedSize;
  };
  const before = await memory();
  await page.evaluate(async () => {
    let list = document.querySelector('article');
    while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
    // The end stays where it is once the last page is there.
    for (let end = 0, still = 0; still < 40; still = list.scrollHeight === end ? still + 1 : 0) {
      end = list.scrollHeight;
      list.scrollTop = end;
      await new Promise((resolve) => setTimeout(resolve, 50));
    }
  });
  const grown = (await memory()) - before;
  await context.close();
  console.log(`A reaction shows ${Math.round(tap)} ms after its tap; fifty pages keep ${kilobytes(grown)}`);
}

/** The cards of players in Explore, each with as much on it as a post. */
async function measureExplore() {
  const { context, page } = await slowPage();
  await signIn(page);
  await passTutorial(page);
  await page.goto(`${address}/?open=ExploreMore&initTab=PlayerList`);
  const eachCard = '[aria-label="Send a message"]';
  await page.locator(eachCard).first().waitFor({ state: 'attached' });
  await pause(2000);
  console.log(`Players in Explore scrolled: ${await scrollList(page, eachCard, 1.5)}`);
  await context.close();
}

async function signIn(page) {
  await page.goto(address);
  await page.locator('input[autocomplete=username]').fill('kestrel');
  await page.locator('input[type=password]').fill('Vantora123');
  await page.locator('input[type=password]').press('Enter');
  await page.getByRole('group', { name: '1 / 3' }).waitFor();
}

/** It lies over the tabs, and its last page leads on with the first button. */
async function passTutorial(page) {
  const buttons = page.getByRole('button');
  for (const [at, choice] of [buttons.last(), buttons.last(), buttons.first()].entries()) {
    await page.getByRole('group', { name: `${at + 1} / 3` }).waitFor();
    await choice.click();
  }
  await page.getByRole('dialog').waitFor();
  await page.keyboard.press('Escape');
}

/** Moves a list for 15 seconds, by so many points a millisecond, and tells of the frames after its first three. */
async function scrollList(page, eachRow, speed) {
  const move = async ({ eachRow, speed }) => {
    let list = document.querySelector(eachRow);
    while (!/auto|scroll/.test(getComputedStyle(list).overflowY)) list = list.parentElement;
    const start = performance.now();
    const frames = [];
    let mounted = 0;
    for (let last = start, now = start; now - start < 15_000; last = now) {
      now = await new Promise(requestAnimationFrame);
      list.scrollTop += (now - last) * speed;
      if (now - start > 3000) frames.push(now - last);
      mounted = Math.max(mounted, list.querySelectorAll(eachRow).length);
    }
    return { frames, mounted };
  };
  const { frames, mounted } = await page.evaluate(move, { eachRow, speed });
  // Frames last whole ticks of the screen, so that 50 ms are measured as a little more or less.
  const long = frames.filter((time) => time > 52).length;
  const longest = Math.round(Math.max(...frames));
  return `longest frame ${longest} ms, ${long} of ${frames.length} over 50 ms, ${mounted} mounted`;
}

/** Size of a script, and how much of it no function run so far covers. */
function coverage({ functions }) {
  const size = Math.max(...functions.flatMap(({ ranges }) => ranges.map(({ endOffset }) => endOffset)));
  // Ranges nest, the inner one holds: mark them from the outside in.
  const covered = new Uint8Array(size);
  const ranges = functions.flatMap((each) => each.ranges);
  ranges.sort((a, b) => a.startOffset - b.startOffset || b.endOffset - a.endOffset);
  for (const { startOffset, endOffset, count } of ranges) covered.fill(count > 0 ? 1 : 0, startOffset, endOffset);
  return [size, covered.reduce((unused, isCovered) => unused + (isCovered ? 0 : 1), 0)];
}

function measurePhoneBundles() {
  for (const platform of ['android', 'ios']) {
    const folder = `build/bench-${platform}`;
    // As the stores get it: line numbers for debugging lie in a file of their own.
    exportFor(platform, folder, {}, ['--source-maps']);
    const bundles = readdirSync(join(root, folder), { recursive: true }).filter((file) => file.endsWith('.hbc'));
    const size = bundles.reduce((sum, file) => sum + statSync(join(root, folder, file)).size, 0);
    console.log(`Hermes bundle for ${platform}: ${kilobytes(size)}`);
  }
}

function median(values) {
  const sorted = values.toSorted((a, b) => a - b);
  return sorted[Math.floor(sorted.length / 2)];
}

function kilobytes(bytes) {
  return `${Math.round(bytes / 1000).toLocaleString('en')} KB`;
}
