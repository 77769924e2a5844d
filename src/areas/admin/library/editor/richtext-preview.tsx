import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'

/** A text as its page will look. An empty sandbox lets nothing in it run, send or open anything. */
export const ClmRichtextEditorPreview = ({ text }: { text: string }) => (
  <iframe
    className={styles.page}
    title={t('LIBRARY.TABS.PREVIEW', 'Preview')}
    sandbox=""
    srcDoc={`<style>body { font-family: sans-serif }</style>${withoutScripts(text || hint())}`}
  />
)

const hint = () =>
  `<p style="opacity: 0.7">${escapeHtml(t('LIBRARY.LABELS.TEXT_SHOWS_HERE', 'What you write shows here.'))}</p>`

/** They wouldn't run, but browsers complain about each that tries. */
function withoutScripts(html: string): string {
  const { documentElement } = new DOMParser().parseFromString(html, 'text/html')
  documentElement.querySelectorAll('script').forEach((script) => script.remove())
  for (const element of documentElement.querySelectorAll('*')) {
    for (const name of element.getAttributeNames()) if (/^on/i.test(name)) element.removeAttribute(name)
  }
  return documentElement.innerHTML
}
