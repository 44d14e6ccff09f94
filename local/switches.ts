import type { Context, Hono } from 'hono';
import { html } from 'hono/html';
import { postOffice } from './account/mails';
import { LOCAL_PASSWORD, members } from './core/members';
import { Refusal, UNUSABLE_REQUEST } from './core/Refusal';
import { isRecord, type Received } from './core/received';
import { FAULTS, type Fault, type Services, withoutSecrets } from './core/Services';
import { expireTokens } from './core/tokens';
import { requests } from './member/contact';
import { page } from './website/page';

type Values = Record<string, unknown>;

/** What a test or a developer can tell the services while they run: `POST /local/<name>`, as JSON or from a form. */
const switches: Record<string, (services: Services, values: Values) => void> = {
  reset: (services) => services.reset(),
  'expire-tokens': (services) => expireTokens(services.world),
  'refuse-renewal': (services, { refuse }) => {
    services.refuseRenewal = refuse !== false && refuse !== 'false';
  },
  'app-version': (services, { version }) => {
    services.appVersion = String(version ?? '99.0.0');
  },
  fault: (services, values) => services.fault(readFault(values)),
};

/** A form sends texts only, also for what was left empty. */
function readFault(values: Values): Fault {
  const given = Object.entries(values).filter(([, value]) => value !== '' && value !== null);
  const read = given.map(([name, value]) => [name, ['times', 'ms', 'status'].includes(name) ? Number(value) : value]);
  return Object.fromEntries(read);
}

export function addSwitches(app: Hono, services: Services, receivedBy: (context: Context) => Received) {
  app.get('/local', (context) => context.html(overview(services)));
  app.get('/local/calls', (context) => context.json(services.calls(context.req.query('path'))));
  app.get('/local/mails', (context) => {
    const { origin } = new URL(context.req.url);
    return context.json(postOffice(services.world).readAt(origin));
  });

  app.post('/local/:switch', (context) => {
    const flip = switches[context.req.param('switch')];
    if (!flip) return context.json({ error: `there is ${Object.keys(switches).join(', ')}` }, 404);
    const { body } = receivedBy(context);
    try {
      flip(services, isRecord(body) ? body : {});
    } catch (error) {
      if (!(error instanceof Refusal) || error.status !== UNUSABLE_REQUEST) throw error;
      return context.json({ error: error.message }, 400);
    }
    const isForm = context.req.header('accept')?.includes('text/html');
    return isForm ? context.redirect('/local', 303) : context.json({ done: true });
  });
}

function overview(services: Services) {
  const { world, openFaults } = services;
  const button = (name: string, text: string, values: Record<string, string> = {}) => {
    const fields = Object.entries(values).map(
      ([key, value]) => html`<input type="hidden" name="${key}" value="${value}" />`,
    );
    return html`<form method="post" action="/local/${name}" style="display: inline">${fields}<button>${text}</button></form>`;
  };
  const people = members(world).list.filter(({ about }) => about);
  const calls = services.calls().slice(-40).reverse();
  const shown = (value: unknown) => JSON.stringify(withoutSecrets(value), null, 2);

  return page(
    'Local services',
    html`<p>They play the servers that <a href="/">the app</a> talks to. Everything lives in memory and starts afresh.</p>
      <h2>Members</h2>
      <p>All of them have the password <code>${LOCAL_PASSWORD}</code>.</p>
      <table>
        ${people.map(({ username, about }) => html`<tr><td><code>${username}</code></td><td>${about}</td></tr>`)}
      </table>
      <h2>Mails the server would have sent</h2>
      ${postOffice(world).mails.map(
        ({ to, subject, path }) => html`<a class="choice" href="${path}">${subject}<small>to ${to}</small></a>`,
      )}
      <h2>Switches</h2>
      <p>
        ${button('expire-tokens', 'Expire all access tokens')}
        ${button('refuse-renewal', services.refuseRenewal ? 'Renew tokens again' : 'Refuse to renew tokens', {
          refuse: `${!services.refuseRenewal}`,
        })}
        ${button('app-version', 'Demand a newer app')} ${button('reset', 'Begin a new world')}
      </p>
      <form method="post" action="/local/fault">
        Answer the next <input name="times" size="2" value="1" aria-label="calls" /> calls (0: all) of
        <input name="path" value="/api/" aria-label="path" /> with
        <select name="answer" aria-label="answer">${FAULTS.map((fault) => html`<option>${fault}</option>`)}</select>
        <button>Go</button>
      </form>
      ${openFaults.map(({ answer, path, times }) => html`<p>${path} answers with ${answer}, ${times || 'all'} calls.</p>`)}
      <h2>Sent to the support</h2>
      ${requests(world).map((request) => html`<pre>${shown(request)}</pre>`)}
      <h2>Last calls</h2>
      ${calls.map(
        ({ method, path, ...call }) =>
          html`<details><summary><code>${method} ${path}</code></summary><pre>${shown(call)}</pre></details>`,
      )}`,
  );
}
