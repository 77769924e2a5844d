import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'

/** A text as its page will look. An empty sandbox lets nothing in it run, send or open anything. */
export const ClmRichtextEditorPreview = ({ text }: { text: string }) => (
  <iframe
    className={styles.page}
    title={t('LIBRARY.TABS.PREVIEW', 'Preview')}
    sandbox=""
    srcDoc={`<style>body { font-family: sans-serif }</style>${text}`}
  />
)
