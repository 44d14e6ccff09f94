import { html, raw } from 'hono/html';

type Content = ReturnType<typeof html>;

const STYLE = `
  :root { color-scheme: dark; font: 16px/1.5 system-ui, sans-serif; background: #06001E; color: #F4F2FF }
  body { max-width: 46rem; margin: 0 auto; padding: 1.5rem 1rem 4rem }
  h1 { font-size: 1.5rem } h2 { font-size: 1.1rem; margin-top: 2rem }
  a { color: #A79DFF } small { color: #ABADB8; margin-left: .6rem }
  .choice { display: block; padding: .8rem 1rem; margin: .5rem 0; background: #191338; border-radius: .5rem; text-decoration: none; color: inherit }
  .button, button { font: inherit; padding: .5rem 1rem; margin: .2rem .3rem .2rem 0; border: 1px solid #5E55FF; border-radius: .5rem; background: none; color: inherit; cursor: pointer; text-decoration: none; display: inline-block }
  input, select { font: inherit; padding: .3rem; background: #191338; color: inherit; border: 1px solid #5E55FF; border-radius: .3rem }
  img { width: 100%; border-radius: .5rem }
  table { border-collapse: collapse; width: 100% } td, th { text-align: left; padding: .35rem .8rem .35rem 0; border-bottom: 1px solid #241C62; vertical-align: top }
  code, pre { font: .85rem/1.4 ui-monospace, monospace } pre { overflow: auto; white-space: pre-wrap }`;

/** A small page of the local site. */
export function page(title: string, content: Content) {
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width, initial-scale=1" />
        <title>${title}</title>
        <style>${raw(STYLE)}</style>
      </head>
      <body><h1>${title}</h1>${content}</body>
    </html>`;
}

/** Most pages also have a country and a language in front of their path: "/TW/zh/support". */
const LOCALE = /^\/[A-Z]+\/([a-z]{2})(?=\/)/;
export const withoutLocale = (path: string) => path.replace(LOCALE, '');
export const languageOf = (path: string) => LOCALE.exec(path)?.[1] ?? 'en';
