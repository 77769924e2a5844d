import { Search, X } from 'lucide-react'
import type { Ref } from 'react'
import { Button } from 'react-aria-components/Button'
import { Input } from 'react-aria-components/Input'
import { SearchField as AriaSearchField } from 'react-aria-components/SearchField'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { bareInput, boxButton, mark } from './field.css'
import { FieldBox } from './field-box'
import * as styles from './search-field.css'

export interface SearchFieldProps {
  value: string
  /** Gets the text with every key; Escape and the cross give an empty one. */
  onChange: (text: string) => void
  /** On Enter, which never reaches the form around. */
  onSubmit?: (text: string) => void
  /** When people go on to something else. */
  onBlur?: () => void
  /** Says what can be found: "Name, place or channel". */
  placeholder?: string
  disabled?: boolean
  autoFocus?: boolean
  className?: string
  'aria-label'?: string
  /** The <input>. */
  ref?: Ref<HTMLInputElement>
}

/** The round field: it finds things and stores nothing. */
export function SearchField({
  placeholder,
  disabled,
  className = '',
  'aria-label': ariaLabel,
  ref,
  onSubmit = () => {},
  ...field
}: SearchFieldProps) {
  const { translate } = useTranslations()
  const label = ariaLabel ?? placeholder ?? translate('Search')
  return (
    // With an `onSubmit`, Enter stays here: whoever searches in a dialog isn't done with it.
    <AriaSearchField {...field} onSubmit={onSubmit} aria-label={label} isDisabled={disabled} className={className}>
      {({ isEmpty }) => (
        <FieldBox className={styles.round} disabled={disabled}>
          <Icon path={Search} className={mark} />
          <Input ref={ref} placeholder={placeholder ?? translate('Search')} className={bareInput} />
          <Button
            className={boxButton}
            aria-label={translate('Clear search')}
            style={isEmpty ? { display: 'none' } : {}}
          >
            <Icon path={X} />
          </Button>
        </FieldBox>
      )}
    </AriaSearchField>
  )
}
