import { html, raw } from 'hono/html'
import { htmlDocument, type Html } from '../core/html-document'

/** What stands around each of these pages. */
export const legacyPage = (title: string, content: Html, script: string) =>
  htmlDocument({
    title,
    head: html`<style>
      ${raw(styles)}
    </style>`,
    body: html`<body>
      <h1>${title}</h1>
      ${content}
      <script>
        ${raw(script)}
      </script>
    </body>`,
  })

const styles = `
  body { margin: 0; padding: 16px; background: #fff; color: #1e293b; font: 1rem/1.45 system-ui, sans-serif }
  h1 { margin: 0 0 12px; font-size: 1.25rem }
  ul { margin: 0; padding: 0; list-style: none }
  li { padding-block: 8px; border-block-end: 1px solid #dde3ee }
  button {
    min-height: 44px; padding-inline: 20px; border: 1px solid #cbd5e1; border-radius: 99px;
    background: #fff; color: inherit; font: inherit; font-weight: 600; cursor: pointer
  }
  input:not([type=checkbox]) {
    display: block; box-sizing: border-box; width: 100%; max-width: 480px; min-height: 44px; margin-top: 8px;
    padding-inline: 12px; border: 1px solid #8293b0; border-radius: 12px; font: inherit
  }
`
