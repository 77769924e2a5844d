import type { Ref } from 'react'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import * as styles from './toggle-list.css'

interface Props {
  content: string
  onChange(content: string): void
  /** Enter leads on to the text. */
  onEnter(): void
  ref?: Ref<HTMLTextAreaElement>
}

/** The line that readers always see. It is as high as its words need. */
export function ToggleListHeader({ content, onChange, onEnter, ref }: Props) {
  const { translate } = useTranslations()
  return (
    <textarea
      ref={ref}
      rows={1}
      // An empty one would read from the left, whatever the placeholder's language.
      dir={content ? 'auto' : undefined}
      className={styles.line}
      aria-label={translate('Header')}
      placeholder={translate('Enter a header...')}
      value={content}
      // Pasted lines are one here.
      onChange={({ target }) => onChange(target.value.replaceAll(/\s*\n\s*/g, ' '))}
      onKeyDown={(event) => {
        if (event.key !== keyNames.enter || event.nativeEvent.isComposing) return
        event.preventDefault()
        onEnter()
      }}
    />
  )
}
