import { observer } from 'mobx-react-lite'
import { keyNames } from '~/kit/layout/key-names'
import { t } from '~/platform/texts/texts'
import * as styles from './editor.css'
import { useEditing } from './editing'

/** The headline, as large as people will read it. Enter leads on to the text. */
export const ArticleTitleField = observer(function ArticleTitleField({ onEnter }: { onEnter(): void }) {
  const { draft } = useEditing()
  return (
    <div className={styles.title}>
      <textarea
        rows={1}
        // An empty one would read from the left, whatever the placeholder's language.
        dir={draft.text.title ? 'auto' : undefined}
        className={styles.titleField}
        aria-label={t('EMPLOYEEAPP.POSTS.LABELS.TITLE', 'Title')}
        placeholder={t('EMPLOYEEAPP.POSTS.LABELS.TITLE', 'Title')}
        value={draft.text.title ?? ''}
        disabled={draft.isLocked}
        onChange={({ target }) => draft.write({ title: target.value.replaceAll('\n', ' ') })}
        onKeyDown={(event) => {
          if (event.key !== keyNames.enter || event.nativeEvent.isComposing) return
          event.preventDefault()
          onEnter()
        }}
      />
    </div>
  )
})
