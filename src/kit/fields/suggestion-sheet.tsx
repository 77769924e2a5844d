import { Search } from 'lucide-react'
import { type InputHTMLAttributes, type ReactNode, type RefObject, useEffect, useRef } from 'react'
import { Icon } from '~/kit/icons/icon'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { bareInput, mark } from './field.css'
import { FieldBox } from './field-box'
import { round } from './search-field.css'
import { SuggestionList, type SuggestionListProps } from './suggestion-list'
import { panel } from './suggestion-list.css'
import * as styles from './suggestion-sheet.css'
import type { SuggestionRow } from './suggestions'

interface Props<Row extends SuggestionRow> {
  /** Of `useSuggestionList`. */
  inputProps: InputHTMLAttributes<HTMLInputElement>
  listProps: SuggestionListProps<Row>
  isOpen: boolean
  onClose: () => void
  /** The button that opens it, beside which it stands on a desk. */
  triggerRef?: RefObject<Element | null>
  title: ReactNode
  placeholder: string
  typed?: string
  setTyped: (typed: string) => void
  /** Stands in place of the suggestions, as long as nothing is looked for. */
  idle?: ReactNode
  /** Stands beside the search. */
  children?: ReactNode
}

/** Search and suggestions in one: on a phone, where a list below a field would hide behind the keyboard, and for buttons. */
export function SuggestionSheet<Row extends SuggestionRow>({
  isOpen,
  onClose,
  triggerRef,
  title,
  placeholder,
  typed = '',
  setTyped,
  inputProps,
  listProps,
  idle,
  children,
}: Props<Row>) {
  return (
    <FloatingPanel {...{ isOpen, onClose, triggerRef, title }} className={`${panel} ${styles.tall}`}>
      <div className={styles.search}>
        <FieldBox className={round}>
          <Icon path={Search} className={mark} />
          <FocusedInput
            {...inputProps}
            aria-label={placeholder}
            className={bareInput}
            placeholder={placeholder}
            value={typed}
            onChange={(event) => setTyped(event.target.value)}
          />
        </FieldBox>
        {children}
      </div>
      {idle ?? <SuggestionList {...listProps} />}
    </FloatingPanel>
  )
}

/** In a dialog, `autoFocus` comes too early: the dialog still holds the focus and takes it back. */
function FocusedInput(attributes: InputHTMLAttributes<HTMLInputElement>) {
  const input = useRef<HTMLInputElement>(null)
  useEffect(() => input.current?.focus(), [])
  return <input {...attributes} ref={input} />
}
