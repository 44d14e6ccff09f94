import type { Context, Hono } from 'hono';
import { html, raw } from 'hono/html';
import { members } from '../core/members';
import type { Services } from '../core/Services';
import { ownerOf } from '../core/tokens';
import type { World } from '../core/World';
import { teams } from '../team/teams';
import { languageOf, page, withoutLocale } from '../website/page';
import { bracketsOf } from './endpoints';
import { type Words, wordsIn } from './pageWords';
import { rulesOf } from './programme';
import {
  datesOf,
  entrantWith,
  isUnderWay,
  nameOf,
  register,
  statusOf,
  type Tournament,
  tournaments,
} from './tournaments';

/** The pages of a tournament that the app shows inside its own: on its ground, in its type, without a frame. */
const STYLE = `
  :root { color-scheme: dark } * { box-sizing: border-box } body { margin: 0; background: transparent; color: #FFF; font: 14px/20px system-ui, sans-serif }
  #root { padding: 16px } h2 { margin: 0 0 12px; font-size: 20px; line-height: 26px } section { margin-bottom: 32px }
  p { margin: 0 } dl { margin: 0 } dl div { display: flex; justify-content: space-between; padding: 6px 0 }
  dd { margin: 0; color: #ABADB8 } a { color: #60A5FA }
  .bracket { display: flex; gap: 34px; align-items: center; overflow-x: auto } .round { display: grid; gap: 16px }
  .match { width: 150px; border-radius: 8px; background: #191338 } .match div { display: flex; justify-content: space-between; padding: 5px 10px }
  .match .lost { color: #ABADB8 } .match b { color: #0FE498 }
  ol { margin: 0; padding: 0; list-style: none; counter-reset: place }
  li { display: flex; gap: 16px; padding: 12px 0; border-bottom: 1px solid rgba(185, 180, 255, 0.12); counter-increment: place }
  li::before { content: counter(place); color: #ABADB8; width: 20px } li:first-child::before { color: #FFC978 }`;

type Content = ReturnType<typeof html> | ReturnType<typeof html>[];

const shown = (title: string, content: Content) =>
  html`<!doctype html><html lang="en"><head><meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>${title}</title><style>${raw(STYLE)}</style></head><body><div id="root">${content}</div></body></html>`;

const time = (date: string) => html`<dd>${date.slice(0, 16).replaceAll('-', '/').replace('T', ' ')} UTC</dd>`;

/** Grows a little later, as pages do that load what they show. */
function overview(tournament: Tournament, words: Words) {
  const { opensAt, closesAt } = datesOf(tournament);
  const rules = rulesOf(tournament).map((rule, at) => html`<p>${at + 1}. ${rule}</p>`);
  return html`<section><h2>${words.about}</h2><p>${tournament.description}</p></section>
    <section><h2>${words.schedule}</h2><dl>
      <div><dt>${words.opens}</dt>${time(opensAt)}</div>
      <div><dt>${words.closes}</dt>${time(closesAt)}</div>
      <div><dt>${words.firstMatch}</dt>${time(tournament.startAt)}</div></dl></section>
    <section id="rules" hidden><h2>${words.rules}</h2>${rules}<p><a href="https://example.com/rules">${words.allRules}</a></p></section>
    <script>setTimeout(() => { document.getElementById('rules').hidden = false }, 600)</script>`;
}

/** Those who are ranked, then all others; whoever joined a moment ago hasn't won anything yet, and comes last. */
function namesOf({ standing, entrants }: Tournament): string[] {
  const byEntry = [...entrants].sort((one, other) => one.id - other.id);
  return [...new Set([...standing, ...byEntry.map(nameOf)])];
}

const hasBegun = (tournament: Tournament) => tournament.standing.length > 0 || isUnderWay(tournament);

const notYet = (tournament: Tournament, title: string, words: Words, text: string) =>
  html`<section><h2>${title}</h2><p>${text}</p><dl><div><dt>${words.firstMatch}</dt>${time(tournament.startAt)}</div></dl></section>`;

/** Four of them, who have met once while it is under way, and to the end when it is over. */
function bracket(tournament: Tournament, title: string, words: Words) {
  if (!hasBegun(tournament)) return notYet(tournament, title, words, words.notDrawn);
  const [first = '–', second = '–', third = '–', fourth = '–'] = namesOf(tournament);
  const match = (winner: string, loser: string, lost = 0) =>
    html`<div class="match"><div>${winner} <b>2</b></div><div class="lost">${loser} <span>${lost}</span></div></div>`;
  const final = isUnderWay(tournament)
    ? html`<div class="match"><div>${first}</div><div>${second}</div></div>`
    : match(first, second, 1);
  return html`<section><h2>${title}</h2>
    <div class="bracket"><div class="round">${match(first, third)}${match(second, fourth, 1)}</div>${final}</div></section>`;
}

const standing = (tournament: Tournament, title: string, words: Words) =>
  hasBegun(tournament)
    ? html`<section><h2>${title}</h2>
        <ol>${namesOf(tournament)
          .slice(0, 16)
          .map((name) => html`<li>${name}</li>`)}</ol></section>`
    : notYet(tournament, title, words, words.notPlayed);

const WEBVIEW = /^\/tournamentWebview\/(overview|bracket|standing)\/([^/]+)(?:\/([^/]+))?$/;
const REGISTRATION = /^\/tournament\/join\/([^/]+)\/embd$/;

function webview(world: World, path: string, words: Words) {
  const [, kind, first, second] = WEBVIEW.exec(path) ?? [];
  if (kind === 'overview') {
    const tournament = tournaments(world).find(({ serial }) => serial === first);
    return tournament && shown(tournament.name, overview(tournament, words));
  }
  for (const tournament of tournaments(world)) {
    const found = bracketsOf(tournament).find(({ t8t_bracket_id }) => String(t8t_bracket_id) === second);
    if (found) return shown(found.name, (kind === 'bracket' ? bracket : standing)(tournament, found.name, words));
  }
  return undefined;
}

/** Where the app hands a member over to register. The team that a member leads comes with all that are needed. */
function registration(world: World, context: Context, words: Words) {
  const [, serial] = REGISTRATION.exec(withoutLocale(context.req.path)) ?? [];
  const tournament = tournaments(world).find((each) => each.serial === serial);
  const member = ownerOf(world, 'access', context.req.query('token') ?? '');
  if (!tournament || !member) return context.html(page('Tournament', html`<p>This link is unknown.</p>`), 404);
  if (context.req.method === 'POST' && !entrantWith(tournament, member)) {
    const isTeam = tournament.format === 'TvT';
    const team = (isTeam && teams(world).find(({ leader }) => leader === member.id)) || null;
    const players = team ? members(world).list.filter(({ id }) => team.members.has(id)) : [member];
    register(
      tournament,
      member,
      team,
      players,
      players.slice(0, tournament.starters).map(({ id }) => id),
    );
  }
  const content = entrantWith(tournament, member)
    ? html`<p>${words.joined}</p>`
    : statusOf(tournament) === 'registration_opened'
      ? html`<p>${member.nickname}</p><form method="post"><button>${words.register}</button></form>`
      : html`<p>${words.notOpen}</p>`;
  return context.html(page(tournament.name, content));
}

export function addTournamentPages(app: Hono, services: Services) {
  app.on(['GET', 'POST'], '*', (context, next) => {
    const path = withoutLocale(context.req.path);
    const words = wordsIn(languageOf(context.req.path));
    if (REGISTRATION.test(path)) return registration(services.world, context, words);
    const content = WEBVIEW.test(path) && webview(services.world, path, words);
    return content ? context.html(content) : next();
  });
}
