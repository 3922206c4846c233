/**
 * Builds the sandbox's plain HTML pages around one shared frame and style. Text has to pass
 * through escapeHtml before it enters markup and through toJson before it enters a script, as the
 * two places have different rules.
 */
const ENTITIES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' };

/**
 * Replaces all signs in one pass, so the "&" of a new entity is not escaped again. Single quotes
 * stay, so attribute values belong in double ones.
 */
export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, (sign) => ENTITIES[sign]!);

const STYLE = `
  body { font: 16px system-ui; margin: 0; padding: 32px 24px; color: #0d0d26; background: #fff }
  h1 { font-size: 22px } p { color: #555 }
  form, .actions { display: grid; gap: 12px; max-width: 360px }
  input, select, button { font: inherit; padding: 12px; border-radius: 8px; border: 1px solid #bbb }
  button { border: 0; background: #0061ff; color: #fff; cursor: pointer }
  button.plain { background: #eee; color: #0d0d26 }
  .problem { color: #c00 }
  @media (prefers-color-scheme: dark) { body { color: #fff; background: #000b1c } p { color: #bbb } a { color: #7aa5ff } }`;

/**
 * Escapes the title but inserts the content as it is, so callers escape what they put into it.
 */
export const page = (title: string, content: string): string =>
  `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(title)}</title><style>${STYLE}</style><h1>${escapeHtml(title)}</h1>${content}</html>`;

const toJson = (value: string): string => JSON.stringify(value).replaceAll('<', '\\u003c');

/**
 * Leads back to the app. Phones catch the address; a browser cannot, so there the page tells the window that
 * opened it, or the one around it.
 */
export const returnPage = (address: string): string =>
  page(
    'Back to the app',
    `<script>
      const returnAddress = ${toJson(address)};
      const app = window.opener ?? (window.parent === window ? null : window.parent);
      if (app) app.postMessage({ returnAddress }, '*');
      else location.replace(returnAddress);
    </script>`,
  );
